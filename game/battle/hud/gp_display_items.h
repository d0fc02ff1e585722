#pragma once

#include "game/battle/hud/gp_display_buttons.h"

namespace orbitfall {

class GP_Display;

// What flies to the display, by its number in the pool.
struct FlyingIcon {
    static constexpr int Overdrive = 90017, Health = 90018, PowerLevel = 90019, SuperPower = 93005, DroneCard = 93008, Droid = 93009,
        LuckyStar = 93012, EventCoin = 93013;
};

// Flies what the ship collects to its place on the display; most of it takes effect when it is there.
class GP_Display_Items : public Component {
public:
    Own<GP_Display> display;

    void Created() override;

private:
    using Row = GP_Display_Buttons::Row;

    // --- into the column at the left edge
    void OnPlayerSupperUp(Vec3AndFloat ship) { Start(FlyToColumn(Row::SuperPower, ship)); }
    void OnCallDroid1(Vec3AndFloat ship) { Start(FlyToColumn(Row::DroidShield, ship)); }
    void OnGetDroneCard(Vec3AndFloat ship) { Start(FlyToColumn(Row::DroneCards, ship)); }
    void OnGetCoinEvent1(Vec3AndFloat ship) { Start(FlyToColumn(Row::EventCoins, ship)); }
    void OnGetLuckyStar(Vec3AndFloat ship) { Start(FlyToColumn(Row::LuckyStar, ship)); }
    Routine FlyToColumn(Row row, Vec3AndFloat ship);
    void ShowBoxes();

    // --- to a gauge or button
    void OnGetItemHp(Vec3 item) { Start(TakeHealth(item)); }
    void OnGetItemLvUp(Vec3 item) { Start(TakeLevel(item)); }
    void OnGetItemOverdrive(Vec3 item) { Start(TakeOverdrive(item)); }
    Routine TakeHealth(Vec3 item);
    Routine TakeLevel(Vec3 item);
    Routine TakeOverdrive(Vec3 item);
    Routine MoveToTarget(int id, Vec3 from, Ref<Node> target);
    Routine Burst(Live<Node> icon);
    void OnGetDropAbility(int ability);

    // --- what upgraded items bring
    static void CheckBulletTransformCoins();
    void OnSpawnEnemy(Ref<Node> enemy);
    Routine WaitForDropItemHeal();
};

void AddPickUps();

}  // namespace orbitfall
