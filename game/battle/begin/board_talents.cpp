/*
 * Fills the talent board when it is shown and handles the player's choice. Shown draws each entry
 * as open or locked, lays out the visible ones, then sends the saved choice through OnClickTalent,
 * the same path a tap takes. An available talent goes on to Choose, which writes GetTalentIndex
 * and updates the ring, the demo and the texts, while a locked one only shakes its lock. The
 * tutorial marker follows from the choice, so ShowLesson runs after it.
 */
#include "game/battle/begin/board_talents.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/data/data_tutorials.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/data/waves/lands.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

std::string Board_Talents::PictureOf(int talent) { return talent < 0 || talent >= Count ? "icon_talent_none" : "icon_talent_" + std::to_string(talent); }

static std::string TalentText(const char* kind, int talent) {
    // Talents count from 0 on this board, but text keys and tech stats count from startIndex, so
    // it is added before each lookup. A negative talent gives txt_none whatever the kind.
    return Say(talent < 0 ? std::string_view("txt_none") : Key(kind, talent + Tech_Talent::startIndex));
}

bool Board_Talents::IsAvailable(int talent) {
    const int stat = talent + Tech_Talent::startIndex;
    // Going without a talent is open to everybody; a real one must pass both unlock checks.
    return talent == None || (Tech_Datas::IsStatUnlocked(stat) && Tech_Talent::IsUnlocked(stat));
}

void Board_Talents::Shown() {
    land->lands = {&Pictures::Get("world_" + std::string(Land::GroundOf(Stage_Datas::StageCurrent).ground) + "_far")};
    ship->picture = &Pictures::Get(DataShopPack::PictureOfShip(Player_Saved_Datas::GetPlayerUsed(0)));
    int shown = 0;
    for (const Entry& entry : entries) {
        const bool isOpen = IsAvailable(entry.talent);
        const int vip = int(Tech_Talent::GetVipUnlock(entry.talent + Tech_Talent::startIndex));
        const std::string locked = Format("{0} {1}", Say("txt_unlockatvip"), vip);
        entry.frame->picture = &Pictures::Get(!isOpen ? "ui_slot_none" : entry.talent == None ? "ui_slot_c" : "ui_slot_s");
        entry.icon->look.grey = isOpen ? 0.f : 1.f;
        entry.icon->node.opacity = isOpen ? 1 : 0.6f;
        ShowLock(*entry.node, !isOpen);
        entry.name->SetText(isOpen ? TalentText("txt_techstat_label_", entry.talent) : "<sprite=icon_vip> " + locked);
        entry.name->look.tint = isOpen ? White : Colour(0xff947eu);
        entry.node->Show(entry.talent != None || DataTutorials::IndexTutorial() > 2);  // a new player is to try one
        // Only visible entries use up a place, so when the empty choice is hidden the first talent
        // moves to place 0 and leaves no gap.
        if (entry.node->IsShown()) entry.node->SetLocalPosition(PlaceOf(shown++));
    }
    // Must follow the placing above, because Choose copies the position of the entry to the ring.
    OnClickTalent(GetTalentIndex);
    ShowLesson();
    if (Store::Get("FirstOpenTalentBoard", 0) == 0) Store::Set("First_TutClickBtnTalent", 1);
}

// A beginner is led to the rockets, and then out.
void Board_Talents::ShowLesson() {
    constexpr int rockets = 1;
    if (DataTutorials::IsTutTouchSkillDone()) return efxFocusButton.Hide();
    // Entries must hold talent 1, since the result is used directly while nothing is chosen.
    const auto first = std::ranges::find(entries, rockets, &Entry::talent);
    efxFocusButton.PutOn(GetTalentIndex == None ? *first->node : *btnExit, {0, 0, -0.5});
}

void Board_Talents::OnClickTalent(int talent) {
    for (const Entry& entry : entries)
        if (entry.talent == talent) IsAvailable(talent) ? Choose(entry) : ShakeLock(*entry.node);
    ShowLesson();
}

void Board_Talents::OnPressedButtonExit() {
    efxFocusButton.Hide();
    if (DataTutorials::IsFirstStages()) Store::Set("First_ClickBtnExitTalent", 1);
    onExit();
}

void Board_Talents::Choose(const Entry& entry) {
    // Written before OnClickTalent calls ShowLesson, which reads it to move the marker from the
    // rockets to the exit.
    GetTalentIndex = entry.talent;
    talentSelect->SetPosition(Vec2(entry.node->Position()));
    // Compares addresses, so the argument must be an element of entries; a copy would leave them
    // all dimmed.
    for (const Entry& other : entries) other.node->opacity = &other == &entry ? 1 : 0.7f;
    demo->Play(entry.talent);
    textTalentSelectedName->SetText(UpperCase(TalentText("txt_techstat_label_", entry.talent)));
    TypeText(*textTalentSelectedInfo, entry.talent == None ? "" : TalentText("txt_techstat_desc_", entry.talent));
    if (!DataTutorials::IsFirstStages()) return;
    Store::Set("First_ClickBtnSelectTalent", 1);
    if (entry.talent != None && !DataTutorials::IsTutTouchSkillDone()) Store::Set("First_TutClickBtnExitTalent", 1);
}

}  // namespace orbitfall
