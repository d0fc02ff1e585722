#include "game/ui/rewards/data_shop.h"

#include <algorithm>

#include "game/data/ships/player_get_datas.h"
#include "game/data/ships/player_saved_datas.h"

namespace orbitfall {

std::string_view DataShopPack::listSpritePlayers(int index) { return Player_Get_Datas::GetListPlayers()[size_t(index)].Sprite; }

std::string DataShopPack::PictureOfShip(int id) {
    std::string picture(listSpritePlayers(id - ShipId::Kestrel));
    picture.back() = char('0' + std::clamp(Player_Saved_Datas::GetPlayerSkin(id), 1, 5));
    return picture;
}

std::string_view DataShopPack::GetBoxSpriteGeneral(int indexReward) {
    static constexpr std::array<int, 19> ranks{3, 4, 0, 0, 0, 0, 0, 4, 0, 1, 2, 3, 4, 1, 3, 3, 2, 3, 4};
    return allRankSprites[indexReward >= 0 && indexReward < int(ranks.size()) ? size_t(ranks[size_t(indexReward)]) : 4];
}

std::string DataShopPack::PictureOfUnit(int id) { return id >= DroneId::Spike ? IconOf(Reward::DroneCards, id) : PictureOfShip(id); }

std::string DataShopPack::IconOf(int kind, int id) {
    const size_t drone = size_t(id - DroneId::Spike), ship = size_t(id - ShipId::Kestrel);
    if (kind == Reward::DroneCards && drone < listSpriteDrones.size()) return std::string(listSpriteDrones[drone]);
    if (kind == Reward::PlayerCards && ship < Player_Get_Datas::GetListPlayers().size()) return std::string(listSpritePlayers(int(ship)));
    const std::string device = Reward::IsDevice(kind) ? allDeviceIcons(id) : "";
    return device.empty() ? std::string(allSpriteRewards[size_t(kind)]) : device;
}

std::string DataShopPack::allDeviceIcons(int id) {
    static constexpr std::array<std::string_view, 5> ranks{"c", "b", "a", "s", "ss"};
    const int type = id / 1000, rank = id % 1000 - 11;
    if (type < 1 || type > 5 || rank < 0 || rank >= int(ranks.size())) return {};
    return "icon_device_" + std::to_string(type) + "_" + std::string(ranks[size_t(rank)]);
}

}  // namespace orbitfall
