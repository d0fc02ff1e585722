#include "game/battle/hud/gp_display_items.h"

#include "game/battle/gp_datas.h"
#include "game/battle/hud/gp_display.h"
#include "game/battle/player/player_ingame.h"
#include "game/data/player_get_datas.h"
#include "game/ui/camera_scaler.h"
#include "game/ui/make.h"
#include "game/weapons/player_attack.h"

namespace orbitfall {

void GP_Display_Items::Created() {
    Listen<EventID::OnGetItemHp>(*this, &GP_Display_Items::OnGetItemHp);
    Listen<EventID::OnGetItemLvUp>(*this, &GP_Display_Items::OnGetItemLvUp);
    Listen<EventID::OnGetItemOverdrive>(*this, &GP_Display_Items::OnGetItemOverdrive);
    Listen<EventID::OnGetDropAbility>(*this, &GP_Display_Items::OnGetDropAbility);
}

void GP_Display_Items::OnGetItemHp(Vec3 at) { Start(FlyIn(at, Gauge::Health)); }
void GP_Display_Items::OnGetItemOverdrive(Vec3 at) { Start(FlyIn(at, Gauge::Overdrive)); }
void GP_Display_Items::OnGetItemLvUp(Vec3 at) {
    if (Player_Ingame::Level() < Player_Get_Datas::GetMaxPowerUpPoints()) Start(FlyIn(at, Gauge::Level));
}

Routine GP_Display_Items::FlyIn(Vec3 from, Gauge gauge) {
    constexpr std::string_view pictures[] = {"pickup_heal", "pickup_power", "pickup_overdrive"};
    const Ref<Node> icon = Picture(node, pictures[int(gauge)], {from.x, from.y, -2}).node;
    const Vec2 hang{0, CameraScaler::Size() - 9.6f};  // the battle's camera hangs from its top edge
    const Ref<Node> goals[] = {*display->hpBar, *display->parentPointLv, *display->skillButton}, goal = goals[int(gauge)];
    for (float t = 0; t < 1; t += 1 / 28.f) {
        if (!icon || !goal) co_return;
        const Vec2 there = Vec2(goal->Position()) - hang, bent = (Vec2(from) + there) * 0.5f + Vec2{1.5f, 0}, start = from;
        const float s = t * t;
        icon->SetPosition((start * (1 - s) + bent * s) * (1 - s) + (bent * (1 - s) + there * s) * s);
        icon->SetLocalScale(1.2f - 0.6f * s);
        co_await NextFrame();
    }
    if (icon) icon->Destroy();
    Apply(gauge);
}

void GP_Display_Items::Apply(Gauge gauge) {
    const GP_Datas* datas = GP_Datas::Instance();
    IAlive* ship = datas && datas->player ? datas->player->Get<IAlive>() : nullptr;
    if (gauge == Gauge::Overdrive) return Post<EventID::OnPlayerAddOverdrive>(1);
    if (!ship || !ship->IsAlive()) return;
    if (gauge == Gauge::Level) return LevelUp();
    datas->player->Get<IHealth>()->GainHealth(Player_Get_Datas::GetGainHpItem(), Player_Get_Datas::GetGainHpItemAddOverTime(), Player_Get_Datas::GetGainHpItemAddTime());
}

void GP_Display_Items::LevelUp() {
    const Player_Ingame* ship = Player_Ingame::Instance();
    if (!ship || !ship->currentPlayer || Player_Ingame::Level() >= Player_Attack::maxLv()) return;
    ship->currentPlayer->LevelUp();
    Post<EventID::OnPlayerUpdateLevel>(Player_Ingame::Level());
}

void GP_Display_Items::OnGetDropAbility(int ability) {
    GP_Datas::Instance()->TakeAbility(ability);
    if (ability == 12 || ability == 13) display->ShowPointsLv();
}

}  // namespace orbitfall
