#include "game/ui/language_text.h"

#include <cstdio>

#include "engine/draw/text_language.h"

namespace orbitfall {

void LanguageText::Created() {
    LanguageManager::onChangeLanguage.AddOnce(*this, &LanguageText::SetText);
    SetText();
}

void LanguageText::SetKey(std::string_view newKey) {
    key = newKey;
    SetText();
}

void LanguageText::SetText() {
    if (!text) text = node.Get<Label>();
    if (!text) return void(std::fprintf(stderr, "MISSING:%s\n", key.c_str()));
    const std::string found = LanguageManager::GetText(key);
    text->SetText(toUpper ? UpperCase(found) : found);
}

std::string LevelText(const TextValue& level) { return LanguageManager::GetText("txt_lvl") + " " + level.text; }

}  // namespace orbitfall
