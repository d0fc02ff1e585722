#pragma once

#include <span>

#include "game/framework/base/language_manager.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/popup.h"

namespace orbitfall {

struct ItemLanguage {
    Language language;
    std::string_view strLanguage;  // as its speakers call it
    std::string_view flag;
};

// One row of the list.
class Language_Behaviour : public Component {
public:
    Own<Sprite> barRenderer, flagRenderer;
    Own<Label> textLanguage;

    void SetLanguageBar(std::string_view flag, std::string_view strLang);
    void SetColor(Colour colour) { barRenderer->look.tint = colour; }
    void OnPressed();
};

// The list of languages; a new one counts when it is applied, and starts the scene anew.
class Popup_ChangeLanguages : public PopupPanel {
public:
    Own<Node> parentItems;         // its first child is the pattern for all rows
    Own<ScrollView> scrollView;
    Colour activeColor, deactiveColor;
    std::span<const ItemLanguage> listItemLanguage;
    Ref<Language_Behaviour> btnCurrent;
    Language defaultLanguage = Language::English;  // the chosen one
    bool isApplying = false;

    void OnPressedButtonChooseLanguage(Language_Behaviour& btn);
    void OnPressedButtonApplyLanguage();
    void OnPressedButtonBack();
    void OnPressedButtonExit() override { OnPressedButtonBack(); }

    void Shown() override;

private:
    void Reload();
};

void BuildPopupChangeLanguages(Node& node);

}  // namespace orbitfall
