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

protected:
    virtual std::string Text() const;

private:
    void SetText();
};

// A text whose signs < and > stand for the pieces of a list, in their order.
class LanguageTextFormats : public LanguageText {
public:
    using LanguageText::LanguageText;
    std::vector<std::string> allFormatTexts;  // none: the signs stay
    mutable int countFormat = 0;              // the signs of the last text

protected:
    std::string Text() const override;
};

std::string LevelText(const TextValue& level);  // "Lvl 12"

}  // namespace orbitfall
