/*
 * Declares the row for one mission slot, together with its builder and its size, for use by the
 * board that lists the missions.
 */
#pragma once

#include "game/data/passes/pass_missions.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// One mission of the points pass.
class Tab_BattlePassMission : public Component {
public:
    Own<Sprite> tabBg, boxRend, iconRend;
    Own<Label> textName, textInfo, textNumber, textProcess;
    Own<ProgressBar> processBar;
    Own<Node> lockObject, doneObject, blackCover;
    Own<Node> buttonCollect, buttonGo, buttonUnlock, buttonChange;
    Own<Label> textPrice;

    void Show(int newSlot, bool isNext);  // the first that can be collected
    int Slot() const { return slot; }
    void OnPressedButtonClaim();
    void OnPressedButtonGo();
    void OnPressedButtonUnlock();
    void OnPressedButtonChange();

private:
    // Set by Show and sent with each press that concerns one mission.
    int slot = 0;
};

// The board also takes its cell size, line height and heading width from this.
constexpr Vec2 missionSize{10.32f, 1.78f};
void BuildMissionRow(Node& node);
std::string PictureOfMission(int slot);

}  // namespace orbitfall
