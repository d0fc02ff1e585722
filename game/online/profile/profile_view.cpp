/*
 * Fills a pilot's view from a Profile. SetProfile keeps a copy, then writes the details at the top
 * and lays out the five sections; the fill methods that Created hooks to the lists read that same
 * copy by index, so it has to be in place before a list is given its count. SetNobody hides what a
 * profile would fill. The arena rank is not part of the profile and comes separately through
 * SetArenaRank.
 */
#include "game/online/profile/profile_view.h"

#include "engine/draw/text_language.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/unit_rules.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/hangar/lab/stat_upgrade.h"
#include "game/ui/language_text.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// --- tiles

void Profile_Display::Show(const Profile::Unit& unit) {
    // One cell serves ships and drones: ids from Spike on are drones, and each kind counts its
    // pictures from its own first id.
    cell->Show({.picture = unit.id >= DroneId::Spike ? DataShopPack::listSpriteDrones[size_t(unit.id - DroneId::Spike)]
                                                     : DataShopPack::listSpritePlayers(unit.id - ShipId::Kestrel),
                .rank = unit.rank,
                .stars = unit.isOwned ? UnitRules::GetStars(unit.id) : 0,
                .isLegendary = UnitRules::IsLegendary(unit.id),
                .level = unit.isOwned ? std::to_string(unit.level) : "",
                .isOwned = unit.isOwned,
                .isLocked = !unit.isOwned});
    // The tile may be shown again while its stars are still coming. Without the stop, an earlier
    // run could go on writing its count over a unit that is not owned.
    stars.Stop();
    if (unit.isOwned) stars = Start(IESetStars(UnitRules::GetStars(unit.id)));
}

// With 3 stars the cell shows 0, 1 and 2 for a tenth of a second each, then 3. With none the loop
// is skipped.
Routine Profile_Display::IESetStars(float star) {
    for (float shown = 0; shown < star; ++shown) {
        cell->stars->count = shown;
        co_await RealSeconds(0.1f);
    }
    // Set outside the loop so that the exact number stands at the end, even if it has a fraction.
    cell->stars->count = star;
}

void ProfileView::FillStat(Node& tile, int index) {
    const Profile::Stat& stat = pilot.stats[size_t(index)];
    Sprite &frame = *tile.Get<Sprite>(), &icon = *tile.Child(0).Get<Sprite>();
    // The lock is asked first, so a locked talent has the same frame as a locked basic stat.
    frame.picture = &Pictures::Get(!stat.isUnlocked ? "ui_slot_c" : stat.stat >= Tech_Talent::startIndex ? "ui_slot_s" : "ui_slot_a");
    Fit(icon, PictureOfStat(stat.stat), 1.1f);
    // Every look is written for both cases, so nothing depends on what the tile showed before.
    icon.look.grey = stat.isUnlocked ? 0.f : 1.f;
    icon.look.tint.a = stat.isUnlocked ? 1 : 0.45f;
    Label& text = *tile.GetBelow<Label>();
    text.SetText(stat.isUnlocked ? LevelText(stat.level)
                 : Say("txt_locked"));
    text.look.tint = stat.isUnlocked ? White : Colour(0xaab6eau);
    ShowLock(tile, !stat.isUnlocked);
}

// The picture is chosen by position but the name by the item's number, so pilot.items has to keep
// the order of DataShopPack::listItems.
void ProfileView::FillItem(Node& tile, int index) {
    const Profile::Item& item = pilot.items[size_t(index)];
    tile.Child(0).Get<Sprite>()->picture = &Pictures::Get(RankPicture("ui_slot_", item.stat));
    Fit(*tile.Child(0).Child(0).Get<Sprite>(), DataShopPack::listItems[size_t(index)], 0.86f);
    tile.GetBelow<Label>()->SetText(ItemRules::GetItemName(item.item));
}

void ProfileView::FillDevice(Node& tile, int index) {
    const Profile::Gear& gear = pilot.devices[size_t(index)];
    // The pointer leads into the view's own copy of the profile, not into the caller's.
    tile.GetBelow<DeviceCell>()->Show(&gear.device, gear.ship);
}

// --- all of it

void ProfileView::Created() {
    // ShowSections only tells the lists how many tiles they have, so these hooks must be set
    // before the first profile arrives.
    allTabs[Tech].parentItems->fill = {*this, &ProfileView::FillStat};
    allTabs[Ships].parentItems->fill = {*this, &ProfileView::FillShip};
    allTabs[Drones].parentItems->fill = {*this, &ProfileView::FillDrone};
    allTabs[Items].parentItems->fill = {*this, &ProfileView::FillItem};
    allTabs[Devices].parentItems->fill = {*this, &ProfileView::FillDevice};
}

void ProfileView::SetProfile(const Profile& profile) {
    pilot = profile;
    ShowContent(true);
    ShowUserInfo();
    ShowSections();
    scrollView->SetPosition({});
}

// The stored pilot is left as he was, so ShownProfile still returns the last profile that was set.
// A later SetProfile brings the hidden parts and the colours back.
void ProfileView::SetNobody(std::string_view name) {
    ShowContent(false);
    avatarRenderer->picture = &Pictures::Get("avatar_0_big");
    textUserName->SetText(name);
}

void ProfileView::ShowContent(bool on) {
    for (Node* part : {&*parentVipPlayers, &*parentProgress, &scrollView->node}) part->Show(on);
    avatarRenderer->look.grey = on ? 0.f : 1.f;
    avatarRenderer->look.tint = on ? White : Colour(0x5c57b8u);
}

// Puts the avatar where `from` stands and gives it that size; "Arrive" has no key at its start, so
// it sets out from there. Only the x scale is taken over, for both directions.
void ProfileView::FlyAvatar(const Node& from) {
    Node& avatar = avatarRenderer->node;
    avatar.SetPosition(Vec2(from.Position()));
    avatar.SetLocalScale(from.LocalScale().x);
    avatar.Get<Clips>()->Play("Arrive");
}

void ProfileView::ShowUserInfo() {
    constexpr float widestCrown = 2.9f;  // the last ones have wings
    avatarRenderer->picture = &Pictures::Get(std::string(DataShopPack::Avatar(pilot.avatar)) + "_big");
    vipRenderer->picture = &Pictures::Get(Key("vip_", pilot.vip));
    const Vec2 crown = vipRenderer->picture->size;
    // Shrinks wide crowns in proportion and never enlarges: one 3.6 wide is scaled by 2.9 / 3.6,
    // about 0.81, while one 2 wide stays as it is.
    vipRenderer->size = crown * std::min(1.f, widestCrown / crown.x);
    if (pilot.vip > 0) vipRenderer->node.Get<Clips>()->Play("Action");
    textVipLvl->SetText(Format("VIP {0}", pilot.vip));
    textStageTarget->SetText(std::to_string(pilot.stageTarget));
    textStars->SetText(Resource_Bar::GetLongNumber(pilot.stars));
}

void ProfileView::SetArenaRank(int rank) {
    // Numbers outside the range still find a picture and a name: -1 is shown as 0, and 12 as 9.
    const int known = std::clamp(rank, 0, 9);
    iconRankArena->picture = &Pictures::Get(Key("arena_", known));
    textRankArena->SetText(UpperCase(Say(Key("txt_arena_level_name", known))));
}

// Each begins where the one above it ends.
void ProfileView::ShowSections() {
    constexpr float toHeading = 0.5f, toTiles = 0.37f, noDevices = 3.5f;
    const auto owned = [](const std::vector<Profile::Unit>& units) {
        return Format("<color=#6ff0b0>{0}</color><color=#aab6ea>/{1}</color>", Profile::CountOwned(units), int(units.size()));
    };
    const std::string lab = Say("txt_techlablvl");
    // Lab levels count from zero but are shown from one, hence the 1 added to the level and to the
    // maximum alike.
    allTabs[Tech].textCount->SetText(
        Format("<color=white>{0}:</color> <color=#ff9c1c>{1}/{2}</color>", lab, pilot.labLevel + 1, Tech_Datas::MAX_LV_TECHLAB + 1));
    allTabs[Ships].textCount->SetText(owned(pilot.ships));
    allTabs[Drones].textCount->SetText(owned(pilot.drones));

    // In the order of ProfileView::Section, since one index serves this array and allTabs.
    const size_t counts[] = {pilot.stats.size(), pilot.ships.size(), pilot.drones.size(), pilot.items.size(), pilot.devices.size()};
    float y = 0;
    for (size_t i = 0; i < allTabs.size(); ++i) {
        const Profile_Tab& tab = allTabs[i];
        // Rounds up to whole rows: 13 tiles in 6 columns give (13 + 5) / 6 = 3, and no tiles give
        // 0.
        const int rows = (int(counts[i]) + tab.parentItems->columns - 1) / tab.parentItems->columns;
        tab.Heading().SetLocalPosition(Vec2{0, y - toHeading});
        tab.parentItems->node.SetLocalPosition(Vec2{0, y - toHeading - toTiles});
        tab.parentItems->SetCount(int(counts[i]));
        // y is where the next section starts and falls with each one. Two rows of cells 1.78 high
        // take 0.37 + 3.56 + 0.5 - 0.1 = 4.33.
        y -= toTiles + float(rows) * tab.parentItems->cellSize.y + toHeading - 0.1f;
    }
    const bool isBare = pilot.devices.empty();
    // Devices are the last section, so the note can stand under their heading, in the middle of
    // the 3.5 kept free for it.
    textObjNoUse->node.Show(isBare);
    textObjNoUse->node.SetLocalPosition(Vec2{0, y - noDevices / 2});
    // y is negative by now, so subtracting it gives the length: at y = -20 the content is 20.4
    // long, or 23.5 with the note.
    scrollView->SetContent((isBare ? noDevices : 0.4f) - y);
}

}  // namespace orbitfall
