// The pictures of rewards, by the numbers that the rest of the game uses for them.
#pragma once

#include <algorithm>
#include <array>
#include <string>
#include <string_view>

#include "game/data/shop_pack.h"

namespace orbitfall {

struct DataShopPack {
    static constexpr std::array<std::string_view, Shop_Pack::KindCount> allSpriteRewards{
        "icon_coin", "icon_gem", "icon_booster_0", "icon_booster_1", "icon_booster_2", "icon_booster_3", "icon_overdrive", "icon_energy",
        "icon_chest_c", "icon_chest_b", "icon_chest_a", "icon_chest_s", "icon_chest_ss",
        "icon_drone_exp", "icon_drone_card", "icon_ship_card", "icon_key_0", "icon_key_1", "icon_key_2", "icon_wing_coin", "icon_vip",
        "icon_time", "icon_medal_arena", "icon_medal_pvp", "icon_drone_trial", "icon_ship_trial", "icon_premium", "icon_event_coin"};
    static constexpr std::array<std::string_view, 7> allRankSprites{
        "ui_slot_c", "ui_slot_b", "ui_slot_a", "ui_slot_s", "ui_slot_ss", "ui_slot_x", "ui_slot_xs"};

    static std::string_view listSpritePlayers(int index);  // ship id - 10001
    static std::string PictureOfShip(int id);              // of the player's, in the skin that it wears now
    static std::string PictureOfUnit(int id);              // the same, also of drones
    // By drone id - 20001.
    static constexpr std::array<std::string_view, 12> listSpriteDrones{
        "drone_spike", "drone_orbit", "drone_pair", "drone_prism", "drone_fan", "drone_keg",
        "drone_tower", "drone_broom", "drone_claw", "drone_trident", "drone_bloom", "drone_triplet"};
    // Each comes with a ship, in the order of the ships. Indices from saves and from other players may lie outside.
    static constexpr std::array<std::string_view, 24> listAvatars{
        "avatar_0", "avatar_1", "avatar_2", "avatar_3", "avatar_4", "avatar_5", "avatar_6", "avatar_7",
        "avatar_8", "avatar_9", "avatar_10", "avatar_11", "avatar_12", "avatar_13", "avatar_14", "avatar_15",
        "avatar_16", "avatar_17", "avatar_18", "avatar_19", "avatar_20", "avatar_21", "avatar_22", "avatar_23"};
    static std::string_view Avatar(int index) { return listAvatars[size_t(std::clamp(index, 0, int(listAvatars.size()) - 1))]; }
    // In the order of ItemRules::items.
    static constexpr std::array<std::string_view, 6> listItems{
        "pickup_power", "pickup_super", "pickup_heal", "droid_guard", "droid_magnet", "droid_warden"};
    static constexpr std::string_view cardPlayerRandomSprite = "icon_ship_card", cardDroneRandomSprite = "icon_drone_card";
    static constexpr std::string_view itemRandomSprite = "icon_gift";

    // Of what was granted: cards show their drone or ship. Without a known id, the sign of the kind.
    static std::string IconOf(int kind, int id);
    // The frame behind a kind of reward.
    static std::string_view GetBoxSpriteGeneral(int indexReward);
    // By device id, such as 1011; empty if there is no such device.
    static std::string allDeviceIcons(int id);
};

}  // namespace orbitfall
