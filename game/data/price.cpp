#include "game/data/price.h"

#include "game/data/game_datas.h"
#include "game/data/ships/drone_saved_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/base/events.h"

namespace orbitfall {

static const SavedAmount* FindStock(int kind) {
    switch (kind) {
        case 0: return &GameDatas::Coins;
        case 1: return &GameDatas::Gems;
        case 6: return &GameDatas::OverDrive;
        case 7: return &GameDatas::Energy;
        case 16: return &GameDatas::KeyCount0;
        case 17: return &GameDatas::KeyCount1;
        case 18: return &GameDatas::KeyCount2;
        case 19: return &GameDatas::WingCoins;
        case 20: return &GameDatas::VipPoints;
        case 21: return &GameDatas::TimeRewards;
        case 22: return &GameDatas::ArenaMedal;
        case 23: return &GameDatas::PvPMedal;
    }
    return nullptr;
}

int Stock::Count(int kind) {
    if (const SavedAmount* amount = FindStock(kind)) return *amount;
    if (kind >= 2 && kind <= 5) return Stage_Datas::GetItemCount(kind - 2);
    return kind == 13 ? Drone_Saved_Datas::GetDroneExp() : 0;
}

void Stock::Add(int kind, int more) {
    if (const SavedAmount* amount = FindStock(kind)) *amount += more;
    else if (kind >= 2 && kind <= 5) Stage_Datas::SetItemCount(kind - 2, SafeSum(Stage_Datas::GetItemCount(kind - 2), more));
    else if (kind == 13) Drone_Saved_Datas::SetDroneExp(SafeSum(Drone_Saved_Datas::GetDroneExp(), more));
    if (kind == 0) Post<EventID::GRUpdate>(TypeResource::Coins);
    if (kind == 1) Post<EventID::GRUpdate>(TypeResource::Gems);
    if (kind == 7) Post<EventID::GRUpdate>(TypeResource::Energy);
}

bool CanPay(const Shop_Pack& price) {
    for (int kind = 0; kind < Shop_Pack::KindCount; ++kind)
        if (const int part = Shop_Pack::GetValueByIndex(price, kind); part < 0 || (part > 0 && Stock::Count(kind) < part)) return false;
    return true;
}

bool Pay(const Shop_Pack& price) {
    if (!CanPay(price)) return false;
    for (int kind : Shop_Pack::GetListIndexRewards(price)) Stock::Add(kind, -Shop_Pack::GetValueByIndex(price, kind));
    return true;
}

}  // namespace orbitfall
