#include "game/battle/hud/gp_display.h"
#include "game/battle/hud/gp_display_items.h"
#include "game/bullets/bullet.h"
#include "game/data/game_mode.h"
#include "game/data/pickups.h"
#include "game/data/ships/player_get_datas.h"
#include "game/data/tech/item_rules.h"
#include "game/framework/base/layers.h"
#include "game/framework/pooling_manager.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/player_ingame.h"
#include "tests/game/stage.h"

namespace orbitfall {

struct PickUpsTest : StageTest {
    using Row = GP_Display::Row;
    static GP_Display& Hud() { return *Scenes::Root().GetBelow<GP_Display>(); }
    static Node& Ship() { return *GP_Datas::Instance()->player; }
    static IHealth& Health() { return *Ship().Get<IHealth>(); }
    static void BeginHeld(Driver& driver, int stage = 12) {
        Begin(driver, stage);
        Ask(driver, "touch 540 1500");  // a held ship keeps the time going
        Ask(driver, "frames 120");
    }
    static int Flying(int id) {
        int count = 0;
        for (const ObjectPool* pooled : Scenes::Root().AllBelow<ObjectPool>()) count += pooled->id == id && pooled->node.IsActive();
        return count;
    }
};

TEST_F(PickUpsTest, WhatIsCollectedHelpsWhenItArrives) {
    Driver driver(Options());
    BeginHeld(driver);
    const float full = Health().GetStartHealth();
    Ship().Get<IDamageable>()->TakeDamage({full / 2, {}}, true);
    const int level = Player_Ingame::Level(), charges = GP_Datas::countOverdrive;
    Post<EventID::OnGetItemHp>(Ship().Position());
    Post<EventID::OnGetItemLvUp>(Ship().Position());
    Post<EventID::OnGetItemOverdrive>(Ship().Position());
    Ask(driver, "frames 5");
    EXPECT_EQ(Flying(FlyingIcon::Overdrive) + Flying(FlyingIcon::Health) + Flying(FlyingIcon::PowerLevel), 3);
    EXPECT_EQ(Player_Ingame::Level(), level);
    EXPECT_EQ(GP_Datas::countOverdrive, charges);
    EXPECT_FLOAT_EQ(Health().GetCurrentHealth(), full / 2);
    Ask(driver, "frames 90");
    EXPECT_EQ(Flying(FlyingIcon::Overdrive) + Flying(FlyingIcon::Health) + Flying(FlyingIcon::PowerLevel), 0);
    EXPECT_EQ(Player_Ingame::Level(), level + 1);
    EXPECT_EQ(GP_Datas::countOverdrive, charges + 1);
    EXPECT_GE(Health().GetCurrentHealth(), full / 2 + Player_Get_Datas::GetGainHpItem());
    EXPECT_TRUE(Hud().itemTimers[Row::Heal].node->IsShown());
}

TEST_F(PickUpsTest, ALostShipIsNotHealedAndAFullOneGetsNoLevel) {
    Driver driver(Options());
    BeginHeld(driver);
    while (Player_Ingame::Level() < Player_Get_Datas::GetMaxPowerUpPoints()) Player_Ingame::Instance()->currentPlayer->LevelUp();
    Post<EventID::OnGetItemLvUp>(Ship().Position());
    EXPECT_EQ(Flying(FlyingIcon::PowerLevel), 0);
    Post<EventID::OnGetItemHp>(Ship().Position());
    LoseShip();
    Ask(driver, "frames 140");
    EXPECT_EQ(Flying(FlyingIcon::Health), 0);
    EXPECT_LE(Health().GetCurrentHealth(), 0);
}

TEST_F(PickUpsTest, CardsLandWhereTheirBoxAppears) {
    Driver driver(Options());
    BeginHeld(driver);
    GP_Datas::luckyStar = true;
    Post<EventID::OnGetLuckyStar>({Ship().Position(), 0});
    Ask(driver, "frames 120");
    const GP_Display::Timer& cards = Hud().itemTimers[Row::DroneCards];
    const Vec2 place = Hud().GetPosition(Row::DroneCards);
    GP_Datas::countDroneCard = 2;
    Post<EventID::OnGetDroneCard>({Ship().Position(), 0});
    Ask(driver, "frames 30");
    EXPECT_FALSE(cards.node->IsShown());
    Ask(driver, "frames 90");
    EXPECT_TRUE(cards.node->IsShown());
    EXPECT_EQ(cards.count->Text(), "2");
    EXPECT_NEAR(Distance(cards.node->Position(), place), 0, 1e-3f);
    EXPECT_NEAR(place.y, 5.6f, 1e-3f);
}

TEST_F(PickUpsTest, ADroppedAbilityHelpsAtOnce) {
    Driver driver(Options());
    BeginHeld(driver);
    Ask(driver, "frames 120");
    const float full = Health().GetStartHealth();
    const auto dots = [] {
        int shown = 0;
        for (const Ref<Node>& dot : Hud().parentPointLv->Children()) shown += dot->IsShown();
        return shown;
    };
    const int most = dots();
    struct { int ability; float health; int charges, level, dots; } steps[] = {
        {1, 100, 1, 0, most}, {2, 100, 3, 0, most}, {3, 100, 3, 3, most}, {0, full, 3, 3, most}, {12, full, 3, 3, most + 1}, {13, full, 3, 3, most + 3}};
    GP_Datas::countOverdrive = 0;
    Ship().Get<IDamageable>()->TakeDamage({full - 100, {}}, true);
    for (const auto& step : steps) {
        Post<EventID::OnGetDropAbility>(step.ability);
        EXPECT_FLOAT_EQ(Health().GetCurrentHealth(), step.health) << step.ability;
        EXPECT_EQ(GP_Datas::countOverdrive, step.charges) << step.ability;
        EXPECT_EQ(Player_Ingame::Level(), step.level) << step.ability;
        EXPECT_EQ(dots(), step.dots) << step.ability;
        EXPECT_EQ(GP_Datas::GetNumberAbility(step.ability), 1);
    }
}

TEST_F(PickUpsTest, AnUpgradedHealthItemTurnsEnemyBulletsIntoCoins) {
    Driver driver(Options());
    for (const int points : {0, 1}) {
        BeginHeld(driver);
        ItemRules::SetStatPoints(3, 4, points);
        const auto bullet = [](int id, Vec2 at, BulletForceType force) {
            Node& node = *PoolingManager::GetObject(id, Vec3(at, GameLayer::layerBullet));
            node.Get<IBullet>()->SetBullet(force, {}, 0, 0.1f, 9, 0, {}, {}, false);
            node.Show();
            return Live<Node>(node);
        };
        const Live<Node> hostile = bullet(80038, {4, 8}, BulletForceType::Enemy), own = bullet(80001, {-4, 8}, BulletForceType::Ally);
        Ask(driver, "frames 1");
        const int coins = Flying(Pickup::Coin);
        Post<EventID::OnGetItemHp>(Ship().Position());
        EXPECT_EQ(bool(hostile), points == 0);
        EXPECT_TRUE(own);
        EXPECT_EQ(Flying(Pickup::Coin) - coins, points);
    }
}

TEST_F(PickUpsTest, UpgradedItemsComeWithEveryBoss) {
    Driver driver(Options());
    BeginHeld(driver);
    ItemRules::SetStatPoints(2, 2, 1);
    ItemRules::SetStatPoints(3, 1, 1);
    Node& enemy = Scenes::Root().AddChild("enemy");
    ObjectPool& kind = enemy.Add<ObjectPool>(30001);
    struct { int id, gifts; } spawned[] = {{30001, 0}, {38002, 0}, {37000, 0}, {39005, 1}};
    for (const auto& [id, gifts] : spawned) {
        kind.id = id;
        Post<EventID::OnSpawnEnemy>(Ref<Node>(enemy));
        EXPECT_EQ(Flying(Pickup::SuperPower), gifts) << id;
    }
    Ask(driver, "frames 60");
    EXPECT_EQ(Flying(Pickup::Health), 0);
    Ship().Get<IDamageable>()->TakeDamage({100, {}}, true);
    Ask(driver, "frames 20");
    EXPECT_EQ(Flying(Pickup::Health), 0);
    Ask(driver, "frames 20");
    EXPECT_EQ(Flying(Pickup::Health), 1);
}

}  // namespace orbitfall
