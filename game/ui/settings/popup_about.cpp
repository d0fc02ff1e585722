#include "game/ui/settings/popup_about.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

static std::string AboutHeading(std::string_view key) {
    return Format("<color=#6DF3EC><size=5.5>{0}</color></size>\n", UpperCase(Say(key)));
}

static std::string AboutList(std::string_view key, const std::vector<std::string>& names) {
    std::string text = "\n" + AboutHeading(key);
    for (const std::string& name : names) text += name + "\n";
    return text;
}

void Popup_About::Started() {
    textAbout->SetText(AboutHeading("txt_productmanager") + productManager + "\n" + AboutList("txt_gamedesigner", {gameDesigner}) +
                       AboutList("txt_gameprogramer", gameProgramers) + AboutList("txt_gameartist", gameArtists) +
                       AboutList("txt_gamebalance", {gameBalance}) + AboutList("txt_soundsources", gameSoundSources));
}

}  // namespace orbitfall
