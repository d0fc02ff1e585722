/*
 * Puts the language popup together: a panel with a scroll list, a single pattern row and an apply
 * button. The rows' contents come from the table below, which the popup only views through a span,
 * so the table has to live as long as the popup does; static storage sees to that.
 */
#include "game/ui/settings/popup_change_languages.h"

namespace orbitfall {

// The names are fixed text in their own script, not translation keys, so speakers find their
// language whatever is set now.
static constexpr ItemLanguage languageItems[] = {
    {Language::English, "English", "flag_gb"},
    {Language::Vietnamese, "Tiếng Việt", "flag_vn"},
    {Language::Russian, "Русский", "flag_ru"},
    {Language::Spanish, "Español", "flag_es"},
    {Language::French, "Français", "flag_fr"},
    {Language::Portuguese, "Português", "flag_pt"},
    {Language::Arabic, "العربية", "flag_ae"},
    {Language::Indonesian, "Bahasa Indonesia", "flag_id"},
    {Language::Thai, "ไทย", "flag_th"},
    {Language::Romanian, "Română", "flag_ro"},
    {Language::Italian, "Italiano", "flag_it"},
    {Language::Japanese, "日本語", "flag_jp"},
    {Language::German, "Deutsch", "flag_de"},
    {Language::Czech, "Čeština", "flag_cz"},
    {Language::Dutch, "Nederlands", "flag_nl"},
    {Language::SerboCroatian, "Srpskohrvatski", "flag_rs"},
    {Language::Korean, "한국어", "flag_kr"},
    {Language::Turkish, "Türkçe", "flag_tr"},
    {Language::ChineseSimplified, "简体中文", "flag_cn"},
};
// Compares numbers only, 19 rows now: a language added to the manager needs a row here, and no
// language may stand twice.
static_assert(std::size(languageItems) == LanguageManager::Count);

static void BuildLanguageRow(Node& node) {
    Language_Behaviour& row = node.Add<Language_Behaviour>();
    ButtonEvents& bar = Button(node, "ui_button_blue", {0, 0}, {8.2, 1.45}, &Language_Behaviour::OnPressed);
    row.barRenderer = *bar.node.Get<Sprite>();
    row.flagRenderer = Picture(bar.node, "flag_gb", {-3.1, 0.05, -0.1});
    row.textLanguage = Text(bar.node, "", {0.75, 0.05, -0.1}, 0.46f);
    row.textLanguage->box = {6, 1};
    row.textLanguage->side = Label::Side::Left;
}

void BuildPopupChangeLanguages(Node& node) {
    Popup_ChangeLanguages& popup = node.Add<Popup_ChangeLanguages>();
    popup.activeColor = White;
    popup.deactiveColor = Colour(0x5a5aa0u);
    popup.listItemLanguage = languageItems;
    Node& panel = BuildPopup(node, {9.4, 15}, "txt_language");
    // The order matters from here on: the list must exist before the holder can hang in its moving
    // part, and the pattern row must be the holder's first child.
    ScrollView& list = ScrollList(panel, {0, 0.75, -0.1}, {8.6, 12});
    popup.scrollView = list;
    popup.parentItems = Holder(*list.parentView, {0, -0.8});
    popup.parentItems->Make(BuildLanguageRow, {0, 0, -0.1});
    TextButton(panel, "btn_apply", "txt_apply", "gold", {0, -6.4, -0.3}, {4.8, 1.5}, &Popup_ChangeLanguages::OnPressedButtonApplyLanguage);
}

}  // namespace orbitfall
