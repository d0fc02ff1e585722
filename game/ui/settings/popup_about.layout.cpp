#include "game/ui/screen/title.h"
#include "game/ui/settings/popup_about.h"

namespace orbitfall {

void BuildPopupAbout(Node& node) {
    Popup_About& popup = node.Add<Popup_About>();
    popup.productManager = "Orbitfall Flight Deck";
    popup.gameDesigner = "Orbitfall Mission Planning";
    popup.gameProgramers = {"Orbitfall Engine Room", "Orbitfall Flight Systems"};
    popup.gameArtists = {"Orbitfall Plate Works"};
    popup.gameBalance = "Orbitfall Test Range";
    popup.gameSoundSources = {"Orbitfall Signal Room"};
    Node& panel = BuildPopup(node, {9.2, 14.6}, "txt_about");
    Node& title = Holder(panel, {0, 5, -0.1});
    title.SetLocalScale(0.72f);
    BuildTitle(title, {});
    popup.textAbout = Paragraph(panel, "", {0, -1.6, -0.1}, {8.2, 10.6}, 0.4f);
}

}  // namespace orbitfall
