#include "game/data/price.h"

#include "game/data/game_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/ships/player_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"

namespace orbitfall {

static const SavedAmount* FindStock(int kind) {
    switch (kind) {
        case Reward::Coins: return &GameDatas::Coins;
        case Reward::Gems: return &GameDatas::Gems;
        case Reward::Overdrive: return &GameDatas::OverDrive;
        case Reward::Energy: return &GameDatas::Energy;
        case Reward::Key0: return &GameDatas::KeyCount0;
        case Reward::Key1: return &GameDatas::KeyCount1;
        case Reward::Key2: return &GameDatas::KeyCount2;
        case Reward::WingCoins: return &GameDatas::WingCoins;
        case Reward::VipPoint: return &GameDatas::VipPoints;
        case Reward::TimeRewards: return &GameDatas::TimeRewards;
        case Reward::ArenaMedal: return &GameDatas::ArenaMedal;
        case Reward::PvPMedal: return &GameDatas::PvPMedal;
        case Reward::EventCoins: return &GameDatas::CoinEvent1;
    }
    return nullptr;
}

int Stock::Count(int kind, int id) {
    if (const SavedAmount* amount = FindStock(kind)) return *amount;
    if (Reward::IsItem(kind)) return Stage_Datas::GetItemCount(kind - Reward::Item0);
    if (kind == Reward::DroneExp) return Drone_Saved_Datas::GetDroneExp();
    if (!Reward::IsCards(kind) || !id) return 0;
    return kind == Reward::DroneCards ? Drone_Saved_Datas::GetDroneCards(id) : Player_Saved_Datas::GetPlayerCards(id);
}

void Stock::Add(int kind, int more, int id) {
    const int sum = SafeSum(Count(kind, id), more);
    if (const SavedAmount* amount = FindStock(kind)) *amount = sum;
    else if (Reward::IsItem(kind)) Stage_Datas::SetItemCount(kind - Reward::Item0, sum);
    else if (kind == Reward::DroneExp) Drone_Saved_Datas::SetDroneExp(sum);
    else if (kind == Reward::DroneCards) Drone_Saved_Datas::SetDroneCards(id, sum);
    else if (kind == Reward::PlayerCards) Player_Saved_Datas::SetPlayerCards(id, sum);
    if (kind == Reward::Coins) Post<EventID::GRUpdate>(TypeResource::Coins);
    if (kind == Reward::Gems) Post<EventID::GRUpdate>(TypeResource::Gems);
    if (kind == Reward::Energy) Post<EventID::GRUpdate>(TypeResource::Energy);
}

bool CanPay(const Shop_Pack& price, int id) {
    for (int kind = 0; kind < Shop_Pack::KindCount; ++kind)
        if (const int part = Shop_Pack::GetValueByIndex(price, kind); part < 0 || (part > 0 && Stock::Count(kind, id) < part)) return false;
    return true;
}

bool Pay(const Shop_Pack& price, int id) {
    if (!CanPay(price, id)) return false;
    for (int kind : Shop_Pack::GetListIndexRewards(price)) Stock::Add(kind, -Shop_Pack::GetValueByIndex(price, kind), id);
    return true;
}

}  // namespace orbitfall
