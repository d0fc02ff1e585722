/*
 * Declares the talent board: a fixed set of entries, each tying a talent index to its button,
 * pictures and label, and the larger parts that show the chosen one. The layout code fills these
 * references before the board is shown.
 */
#pragma once

#include <array>

#include "game/data/tech/tech_datas.h"
#include "game/ui/marker.h"
#include "game/ui/popup.h"
#include "game/ui/screen/talent_demo.h"
#include "game/ui/widgets/land_window.h"

namespace orbitfall {

// Where the player chooses the talent for the next battles.
class Board_Talents : public PopupPanel, public TalentChoice {
public:
    static std::string PictureOf(int talent);
    // Index 5 is column 1 of row 1: x = 2.48 * (1 - 1.5) = -1.24 and y = -2.16 - 2.54 = -4.7.
    static Vec2 PlaceOf(int index) { return {2.48f * (float(index % 4) - 1.5f), -2.16f - 2.54f * float(index / 4)}; }  // in rows of four

    struct Entry {
        int talent = None;
        Ref<Node> node;
        Ref<Sprite> frame, icon;
        Ref<Label> name;
    };
    // One more than Count, for the choice of no talent.
    std::array<Entry, Count + 1> entries;
    Own<Node> parentTopUiTalent, parentBotUiTalent, talentSelect;
    Own<Label> textTalentSelectedName, textTalentSelectedInfo;
    Own<LandWindow> land;
    Own<Sprite> ship;
    Own<TalentDemo> demo;
    Call<> onExit;

    void Shown() override;
    void OnClickTalent(int talent);
    void OnPressedButtonExit() override;

private:
    static bool IsAvailable(int talent);
    void Choose(const Entry& entry);
    void ShowLesson();
    Marker efxFocusButton{Marker::ButtonGlow};
};

Board_Talents& BuildBoardTalents(Node& under, At at, float exitHeight);  // of its way out

}  // namespace orbitfall
