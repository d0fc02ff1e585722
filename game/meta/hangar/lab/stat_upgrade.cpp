/*
 * Fills the row of one tech stat and names the pictures of stats and abilities. SetInfo asks
 * LabRules what can come next for the stat and derives from that one answer whether the row shows
 * a lock, a price or a button. Show does the same and then slides the button in for a chosen row.
 */
#include "game/meta/hangar/lab/stat_upgrade.h"

#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

std::string PictureOfStat(int stat) {
    // Talents count from startIndex, so the stat startIndex + 3 has the picture icon_talent_3.
    if (stat >= Tech_Talent::startIndex) return "icon_talent_" + std::to_string(stat - Tech_Talent::startIndex);
    return stat == TechStat::Overdrive ? "icon_overdrive" : "icon_tech_" + std::to_string(stat);
}

// Twelve signs serve all fifty.
std::string PictureOfAbility(int stat, int ability) {
    // The stat must be a basic one and the ability from 0 to 9, as neither is checked. Stat 1 with
    // ability 2 gives icon_tech_ability_eye.
    constexpr std::string_view signs[LabRules::NumberBasics][10] = {
        {"shell", "repair", "repair", "shell", "repair", "shell", "shell", "repair", "shell", "shell"},
        {"loader", "loader", "eye", "loader", "eye", "eye", "loader", "eye", "loader", "eye"},
        {"cornered", "cornered", "finish", "cornered", "finish", "finish", "cornered", "finish", "cornered", "finish"},
        {"sparks", "sparks", "wind", "sparks", "wind", "sparks", "wind", "wind", "sparks", "wind"},
        {"wide", "burn", "twin", "wide", "burn", "wide", "burn", "triple", "burn", "burn"}};
    return "icon_tech_ability_" + std::string(signs[stat][ability]);
}

void Stat_Upgrade::SetInfo(bool isChosen) {
    const LabRules::Next next = LabRules::NextOf(statIndex);
    // A stat behind a VIP level counts as not owned here, even if Tech_Datas has it unlocked.
    const bool isLocked = next == LabRules::Next::Vip, isOwned = Tech_Datas::IsStatUnlocked(statIndex) && !isLocked;
    frame->picture = &Pictures::Get(isChosen ? "ui_row_ready" : "ui_row");
    slot->picture = &Pictures::Get(isOwned && Tech_Datas::GetTechStatPoints(statIndex) ? "ui_slot_a" : "ui_slot_c");
    icon->look.grey = isLocked;
    textName->look.tint = isLocked ? Colour(0x96ade3u) : White;
    // The 0.26 is the height that AddStatRow gives the name; change both together.
    textName->node.SetLocalPosition(Vec2{textName->node.LocalPosition().x, isLocked ? 0 : 0.26f});  // alone, or over its points
    points->node.Show(!isLocked);
    points->count = float(isOwned ? LabRules::PointsShown(statIndex) : 0);
    textLevel->node.Show(!isLocked);
    textLevel->SetText(Format("<color=#aab6ea><size=2.8>{0}</size></color> {1}", Say("txt_lvl"),
                              isOwned ? Tech_Datas::GetStringStatLevel(statIndex) : "0"));
    lock->Show(isLocked);
    textVip->SetText(Format("VIP {0}", int(Tech_Talent::GetVipUnlock(statIndex))));

    const int cost = LabRules::GetPrice(statIndex);
    const std::string hint = Say("txt_tipuplvtech");
    // The pill tells the price in a row that is not chosen, the button in the chosen one. Neither
    // shows if the next step is something other than a point or a lab level.
    priceParent->Show(!isChosen && (next == LabRules::Next::Point || next == LabRules::Next::Lab));
    textPrice->SetText(next == LabRules::Next::Lab ? hint : cost == 0 ? Say("txt_free")
                       : Format("<sprite=icon_coin> {0}", Resource_Bar::GetLongNumber(cost)));
    btnUpgrade->Show(isChosen && (next == LabRules::Next::Point || next == LabRules::Next::Lab));
    if (next == LabRules::Next::Lab) price->SetPrice({}, hint);
    else price->SetPrice({.Gcoins = cost});
}

// SetInfo comes first because it shows the button that the clip moves. Called alone, it refreshes
// a row without the slide.
void Stat_Upgrade::Show(bool isChosen) {
    SetInfo(isChosen);
    if (isChosen) anim->Play("Choose");
}

}  // namespace orbitfall
