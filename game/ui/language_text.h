#pragma once

#include "engine/draw/label.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

// Keeps a label in the player's language.
class LanguageText : public Component {
public:
    LanguageText() = default;
    explicit LanguageText(std::string_view key) : key(key) {}

    std::string key;
    Ref<Label> text;       // none: that of its own node
    bool toUpper = false;

    void SetKey(std::string_view newKey);
    void Created() override;

private:
    void SetText();
};

std::string LevelText(const TextValue& level);  // "Lvl 12"

}  // namespace orbitfall
