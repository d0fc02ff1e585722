#include "game/ui/settings/popup_change_languages.h"

#include "game/ui/screen/fade_screen.h"

namespace orbitfall {

void Language_Behaviour::SetLanguageBar(std::string_view flag, std::string_view strLang) {
    flagRenderer->picture = &Pictures::Get(flag);
    textLanguage->SetText(strLang);
}

void Language_Behaviour::OnPressed() {
    if (Popup_ChangeLanguages* popup = node.GetAbove<Popup_ChangeLanguages>()) popup->OnPressedButtonChooseLanguage(*this);
}

void Popup_ChangeLanguages::Shown() {
    isApplying = false;
    defaultLanguage = LanguageManager::language();
    constexpr float distance = 1.6f;
    const Vec2 first = parentItems->Child(0).LocalPosition();
    for (size_t i = 0; i < listItemLanguage.size(); ++i) {
        const ItemLanguage& item = listItemLanguage[i];
        Node& row = ListEntry(*parentItems, int(i));
        row.SetLocalPosition(Vec3{0, first.y - float(i) * distance, -0.1f});
        Language_Behaviour& bar = *row.Get<Language_Behaviour>();
        bar.SetLanguageBar(item.flag, item.strLanguage);
        bar.SetColor(item.language == defaultLanguage ? activeColor : deactiveColor);
        if (item.language == defaultLanguage) btnCurrent = bar;
    }
    scrollView->SetContent(float(listItemLanguage.size()) * distance);
    if (btnCurrent) scrollView->MoveToPosition({0, -btnCurrent->node.LocalPosition().y, 0});
}

void Popup_ChangeLanguages::OnPressedButtonChooseLanguage(Language_Behaviour& btn) {
    const Language chosen = listItemLanguage[size_t(btn.node.Index())].language;
    if (isApplying || chosen == defaultLanguage) return;
    defaultLanguage = chosen;
    if (btnCurrent) btnCurrent->SetColor(deactiveColor);
    btn.SetColor(activeColor);
    btnCurrent = btn;
}

void Popup_ChangeLanguages::OnPressedButtonApplyLanguage() {
    if (std::exchange(isApplying, true)) return;
    LanguageManager::SetLanguage(defaultLanguage);
    if (FadeScreen::instance) FadeScreen::instance->FadeOut({*this, &Popup_ChangeLanguages::Reload});
    else Reload();
}

void Popup_ChangeLanguages::OnPressedButtonBack() {
    if (!isApplying) PlayHide();
}

void Popup_ChangeLanguages::Reload() { ScenesManager::ReloadScene(); }

}  // namespace orbitfall
