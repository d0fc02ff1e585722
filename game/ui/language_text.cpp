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

std::string LanguageText::Text() const {
    const std::string found = LanguageManager::GetText(key);
    return toUpper ? UpperCase(found) : found;
}

void LanguageText::SetText() {
    if (!text) text = node.Get<Label>();
    if (text) text->SetText(Text());
    else std::fprintf(stderr, "MISSING:%s\n", key.c_str());
}

std::string LanguageTextFormats::Text() const {
    countFormat = 0;
    const std::string found = LanguageText::Text();
    if (allFormatTexts.empty()) return found;
    std::string filled;
    for (char c : found) {
        if (c != '<' && c != '>') filled += c;
        else if (size_t(countFormat++) < allFormatTexts.size()) filled += allFormatTexts[size_t(countFormat - 1)];
    }
    return filled;
}

std::string LevelText(const TextValue& level) { return LanguageManager::GetText("txt_lvl") + " " + level.text; }

}  // namespace orbitfall
