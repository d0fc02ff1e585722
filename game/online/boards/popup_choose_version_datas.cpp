/*
 * Sets two saves side by side and hands the player's pick to a callback. Setup comes first: it
 * keeps the callback, writes both cards and shows the popup. Choose then passes the choice on and
 * plays the clip in which the other card falls. Side 0 is the server's save and side 1 the
 * device's throughout.
 */
#include "game/online/boards/popup_choose_version_datas.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/game_datas.h"
#include "game/data/offers/vip_rules.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

// The larger one of a pair is green: what the choice costs is seen at a glance.
static void CompareSaves(Label& text, Label& other, const DataStruct& datas, const DataStruct& others, const std::string& key) {
    // Runs once for each side with the roles swapped. 500 against 300 makes the 500 green; equal
    // amounts both stay white. A save without the key shows "..." in white, and a known amount
    // beats a missing one.
    const auto write = [&](Label& label, const DataStruct& save, const DataStruct& rival) {
        const auto mine = save.ResourceDatas.find(key), its = rival.ResourceDatas.find(key);
        const bool isKnown = mine != save.ResourceDatas.end(), isBetter = isKnown && (its == rival.ResourceDatas.end() || mine->second > its->second);
        label.SetText(isKnown ? Resource_Bar::GetLongNumber(mine->second) : "...");
        label.look.tint = isBetter ? Colour(0x86f2b4u) : White;
    };
    write(text, datas, others);
    write(other, others, datas);
}

static int VipLevelOf(const DataStruct& save) {
    const auto points = save.ResourceDatas.find("VipPoints");
    return GameDatas::GetVipLevel(points == save.ResourceDatas.end() ? 0 : points->second);
}

void Popup_ChooseVersionDatas::Setup(const DataStruct& serverDatas, const DataStruct& deviceDatas, const Call<int>& newCallback) {
    callback = newCallback;
    auto& [server, device] = sides;
    CompareSaves(*server.textGems, *device.textGems, serverDatas, deviceDatas, "Gems");
    CompareSaves(*server.textCoins, *device.textCoins, serverDatas, deviceDatas, "GCoins");
    CompareSaves(*server.textStars, *device.textStars, serverDatas, deviceDatas, "StarCount");
    const std::array levels{VipLevelOf(serverDatas), VipLevelOf(deviceDatas)};
    for (size_t i = 0; i < sides.size(); ++i) {
        const Side& side = sides[i];
        side.card->SetLocalPosition(Vec3{});  // it may have fallen out of the screen before
        side.card->SetLocalAngle(0);
        side.textVersion->SetText((i ? deviceDatas : serverDatas).VersionProfile);
        side.textVipLvl->SetText("VIP " + std::to_string(levels[i]));
        side.textVipLvl->look.tint = levels[i] > levels[1 - i] ? Colour(0x86f2b4u) : White;
        // The picture stops at VipRules::Levels, while the text beside it gives the level as
        // counted.
        side.badge->picture = &Pictures::Get(Key("vip_", std::min(levels[i], VipRules::Levels)));
        if (levels[i] > 0) side.badge->node.Get<Clips>()->Play("Action");
    }
    node.Show();
}

void Popup_ChooseVersionDatas::Choose(Choice choice) {
    if (!callback) return;
    sides[choice == Server ? 0 : 1].card->SetLocalPosition(Vec3{0, 0, -1});  // in front of the one that falls
    // Emptied before it is called: a second press while the card still falls finds no callback and
    // returns above.
    std::exchange(callback, {})(choice);
    anim->Play(choice == Server ? "LoseDevice" : "LoseServer");
}

}  // namespace orbitfall
