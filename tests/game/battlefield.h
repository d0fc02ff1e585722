#pragma once

#include <algorithm>

#include "game/battle/field/gp_datas.h"
#include "game/battle/items/items.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/game_mode.h"
#include "game/data/stages/stage_datas.h"
#include "game/enemies/barriers/barriers.h"
#include "game/enemies/enemies.h"
#include "game/enemies/enemy_sub.h"
#include "game/enemies/gear/gear.h"
#include "game/enemies/lands/lands.h"
#include "game/framework/base/layers.h"
#include "tests/engine/picture.h"

namespace orbitfall {

// A battlefield with nothing but a ship that cannot die.
class Battlefield : public PictureWorld {
protected:
    struct Target : Sub_Character {
        float taken = 0;
        int hits = 0, silenced = 0;
        void Created() override { Listen<EventID::EMPAttack>(*this, &Target::Silence); }
        void Silence() { ++silenced; }
        float GetStartHealth() const override { return 1000; }
        float GetCurrentHealth() const override { return 1000; }
        void GainHealth(float) override {}
        void GainHealth(float, float, float) override {}
        bool IsAlive() const override { return true; }
        void SetDieCallback(const Call<Ref<Node>>&) override {}
        void TakeDamage(const Damager& damager, bool) override { taken += damager.damage, ++hits; }
        void Destroyed() override {}
    };
    Battlefield() {
        AddBullets();
        AddItems();
        AddEnemies();
        AddGear();
        AddLandEnemies();
        AddBarriers();
        root.AddChild("pool").Add<PoolingManager>();
        Node& ship = root.AddChild("ship", {0, -6, 3});
        ship.layer = PlayerLayer;
        ship.Add<Shape>().SetCircle(0.2f);
        ship.Add<Obj_Collider>(ship);
        target = ship.Add<Target>();
        GP_Datas& battle = root.AddChild("battle").Add<GP_Datas>();
        battle.player = ship;
        GP_Datas::allAbilities.clear();
        Stage_Datas::StageCurrent = 0;
    }
    ~Battlefield() override {
        GP_Datas::allAbilities.clear();
        GameMode::playMode = PlayMode::Normal;
        Stage_Datas::ModeCurrent = Stage_Datas::LevelCurrent = Stage_Datas::StageCurrent = 0;
        Stage_Datas::IsBranch = false;
    }
    Enemy_Sub& Place(int id, Vec2 at) {
        Enemy_Sub& enemy = *PoolingManager::GetObject(id)->Get<Enemy_Sub>();
        enemy.SetPosition({at, GameLayer::layerEnemy});
        enemy.SetIsCanAttack(true);
        return enemy;
    }
    static int BulletsOut() {
        return int(std::ranges::count_if(Scenes::Root().AllBelow<Bullet_Object>(), [](Bullet_Object* b) { return b->node.IsActive(); }));
    }
    Ref<Target> target;
};

}  // namespace orbitfall
