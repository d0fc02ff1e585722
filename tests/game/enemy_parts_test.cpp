#include "engine/motion/skeleton.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/data/enemies/enemy_ids.h"
#include "game/enemies/enemy_behaviours.h"
#include "game/enemies/enemy_destroy.h"
#include "game/enemies/enemy_shields.h"
#include "tests/game/battlefield.h"

namespace orbitfall {

// Parts that an enemy may be given; today's battles have none with them.
class EnemyPartsTest : public Battlefield {
protected:
    Node& Hidden(Vec2 at = {}) {
        Node& node = root.AddChild("part", {at.x, at.y});
        node.Hide();
        return node;
    }
    std::vector<Vec2> Fire() {
        std::vector<Vec2> places;
        for (const Bullet_Object* bullet : root.AllBelow<Bullet_Object>(false)) places.push_back(bullet->node.Position());
        return places;
    }
};

TEST_F(EnemyPartsTest, ClipsAreSwitchedOnInTheirTurn) {
    Node& node = Hidden();
    std::vector<Ref<Clips>> clips;
    for (int i = 0; i < 3; ++i) clips.push_back(node.AddChild().Add<Clips>());
    const auto on = [&] { return std::ranges::count_if(clips, [](const Ref<Clips>& one) { return one->IsEnabled(); }); };

    AutoActiveAnimator& inARow = node.Add<AutoActiveAnimator>();
    inARow.allAnimators = clips;
    node.Show();
    for (const int expected : {1, 2, 3}) {
        EXPECT_EQ(on(), expected);
        RunFor(0.52f);
    }
    node.Hide();
    inARow.Enable(false);

    AutoActiveAnimator1& each = node.Add<AutoActiveAnimator1>();
    each.allAnimators = clips;
    each.allTimeDelay = {0.2f, 0.6f};
    node.Show();
    EXPECT_EQ(on(), 1) << "the last one has no time, and stays as it was";
    RunFor(0.3f);
    EXPECT_TRUE(clips[0]->IsEnabled() && !clips[1]->IsEnabled());
    RunFor(0.4f);
    EXPECT_EQ(on(), 3);

    Node& late = Hidden();
    DelayAnimator& delayed = late.Add<DelayAnimator>();
    delayed.animator = late.Add<Clips>();
    delayed.animator->Add("Active", 5);
    delayed.resetRotation = true;
    late.SetAngle(40);
    late.Show();
    EXPECT_EQ(late.Angle(), 0);
    RunFor(1.9f);
    EXPECT_FALSE(delayed.animator->IsEnabled());
    RunFor(0.2f);
    EXPECT_EQ(delayed.animator->Playing(), "Active");
}

TEST_F(EnemyPartsTest, APartTurnsItsLowerSideToTheShip) {
    Enemy_Attack& part = root.AddChild().Add<Enemy_Attack>();
    part.parentRotate = part.node.AddChild();
    part.parentRotate->SetAngle(30);
    RunFor(1);
    EXPECT_EQ(part.parentRotate->Angle(), 30) << "only when it may";
    part.rotateToTarget = true;
    const struct { Vec2 ship; float angle; } cases[] = {{{0, -6}, 0}, {{6, 0}, 90}, {{0, -6}, 0}, {{-6, 0}, -90}};
    for (const auto& c : cases) {
        target->node.SetPosition(c.ship);
        RunFor(1.5f);
        EXPECT_NEAR(TurnBetween(part.parentRotate->Angle(), c.angle), 0, 0.1f) << c.ship.x;
    }
}

TEST_F(EnemyPartsTest, FlamesScorchAndABeamIsDeadly) {
    Node& flamer = Hidden({0, -6});
    Spray spray{.burst = 1, .speed = 0};
    spray.hits = MaskOf(PlayerLayer);
    flamer.Add<Flamer_Attack>().flameParticles = {flamer.Add<Particles>(spray)};
    flamer.Show();
    Run(2);
    EXPECT_FLOAT_EQ(target->taken, Enemy_Get_Datas::GetDamage(50));
    flamer.Destroy();

    target->taken = 0;
    for (const Layer layer : {EnemyLayer, PlayerLayer}) {
        Node& beam = root.AddChild("beam", {0, -6});
        beam.Add<Shape>().SetBox({1, 4}).mask = MaskOf(PlayerLayer);
        beam.Add<Laser_Physics>().layerMask = MaskOf(layer);
        RunSteps(3);
        beam.Destroy();
        EXPECT_EQ(target->taken >= target->GetStartHealth(), layer == PlayerLayer);
    }

    AutoLaser& beam = root.AddChild().Add<AutoLaser>();
    beam.line = beam.node.Add<Line>("fx_way", 1);
    beam.alpha = 0.4f;
    Run();
    EXPECT_EQ(beam.line->look.tint.a, 0.4f);
}

TEST_F(EnemyPartsTest, ADeathLeavesABlastAndTakesThingsAlong) {
    Node& node = *PoolingManager::GetObject(Enemy::Hauler);
    node.Add<Enemy_BombDie>().shockwave = [](Node& blast) { blast.name = "blast"; };
    Node& lamp = root.AddChild("lamp");
    node.Add<Enemy_OffObjectWhenDestroy>().offObjects = {lamp};
    for (int deaths = 1; deaths <= 2; ++deaths) {
        lamp.Show();
        Enemy_Sub& enemy = *node.Get<Enemy_Sub>();
        enemy.SetPosition({2, 3, GameLayer::layerEnemy});
        enemy.SetIsCanAttack(true);
        Run();
        EXPECT_TRUE(lamp.IsShown());
        Hurt(&node, 1e9f);
        EXPECT_FALSE(lamp.IsShown());
        int blasts = 0;
        for (const Ref<Node>& one : root.AllBelow<PoolingManager>().front()->node.Children()) blasts += one->name == "blast";
        EXPECT_EQ(blasts, deaths);
        Run(2);
    }
}

TEST_F(EnemyPartsTest, ABarStaysLevelAndATestEnemyTellsWhatItTook) {
    Enemy_Sub& enemy = Place(Enemy::Hauler, {0, 5});
    Enemy_Hp_Bar& bar = enemy.node.AddChild().Add<Enemy_Hp_Bar>();
    bar.hpProgressBarRenderer = bar.node.Add<Sprite>("fx_glow");
    enemy.node.SetAngle(50);
    bar.SetHpBar(0.5f);
    Test_Enemy& test = enemy.node.Add<Test_Enemy>();
    test.textHp = root.AddChild().Add<Label>("?", 1.f);
    test.textTime = root.AddChild().Add<Label>("?", 1.f);
    Run(2);
    EXPECT_EQ(bar.node.Angle(), 0);
    EXPECT_EQ(bar.hpProgressBarRenderer->size, Vec2(0.075f, 0.15f));
    EXPECT_EQ(test.textHp->Text(), "");
    Hurt(&enemy.node, 12.5f);
    RunFor(2);
    EXPECT_EQ(test.textHp->Text(), "DMG: 12");
    EXPECT_EQ(test.textTime->Text(), "TIME: 2.0 s");
    Hurt(&enemy.node, 1);
    Run();
    EXPECT_EQ(test.textHp->Text(), "DMG: 14");
}

TEST_F(EnemyPartsTest, ShieldsGoUpAndDownByTheirClips) {
    Shield_Events& events = root.AddChild().Add<Shield_Events>();
    const auto add = [&] {
        Node& node = root.AddChild();
        node.Add<Shape>().SetCircle(1);
        return Ref<Shield_Sub>(node.Add<Shield_Sub>());
    };
    events.shield1 = add(), events.shield2 = add();
    const auto up = [&] { return 10 * events.shield1->node.Get<Shape>()->IsEnabled() + events.shield2->node.Get<Shape>()->IsEnabled(); };
    events.ShieldsOff();
    EXPECT_EQ(up(), 0);
    events.ShieldOn2();
    EXPECT_EQ(up(), 1);
    events.ShieldsOn();
    events.ShieldOff2();
    EXPECT_EQ(up(), 10);
}

TEST_F(EnemyPartsTest, SomePiecesOfASkeletonFlashForAMoment) {
    static constexpr RigPart parts[] = {{"body", 0, 0, 2, 0}, {"claw", 1, 0, 1, 30, "left", "body"}};
    Enemy_Sub& enemy = Place(Enemy::Hauler, {0, 5});
    Skeleton& rig = enemy.node.AddChild().Add<Skeleton>();
    rig.Build(parts);
    SkeletonFlash& own = enemy.node.Add<Enemy_HitSkeletonRenderer>();
    own.skeleton = rig;
    own.slotNames = {"left"};
    Node& limb = rig.Bone("left");
    limb.Add<Obj_Collider>(limb);
    Skeleton_SubObj& hit = limb.Add<Skeleton_SubObj>();
    hit.flash = own;
    const auto glow = [&](const char* piece) { return rig.Piece(piece)->look.flash; };
    for (const Node* struck : {&enemy.node, &limb}) {
        Hurt(struck, 1);
        EXPECT_TRUE(glow("left") == 1 && glow("body") == 0);
        RunFor(0.05f);
        EXPECT_EQ(glow("left"), 0);
    }
}

TEST_F(EnemyPartsTest, GunsFireVolleysAndWhatTheyThrowBursts) {
    const auto mount = [&](Turn_Gun& gun) {
        gun.parentBarrels = gun.node.AddChild();
        for (const float x : {-1.f, 1.f}) gun.parentBarrels->AddChild({}, {x, 0}).SetLocalAngle(180);
        gun.idBlt = EnemyBullet::Orb, gun.bltSpeed = 2, gun.bulletLifetime = 0.3f;
        gun.isAttack = true, gun.shotRate = 9;
        gun.node.Show();
    };
    Node& lasers = Hidden({0, 5});
    mount(lasers.Add<Enemy_Laser_Gun>());
    RunFor(0.1f);
    EXPECT_EQ(Fire().size(), 2u);
    lasers.Destroy();
    RunFor(0.5f);

    Node& rockets = Hidden({0, 5});
    mount(rockets.Add<Enemy_Rocket_Attack>());
    RunFor(2.9f);
    EXPECT_TRUE(Fire().empty()) << "they wait";
    RunFor(0.2f);
    EXPECT_EQ(Fire().size(), 2u);
    rockets.Destroy();
    RunFor(0.5f);

    Node& bombs = Hidden({0, 5});
    Machine_Gun_Attack& gun = bombs.Add<Machine_Gun_Attack>();
    Burst_Fragments& pieces = bombs.Add<Burst_Fragments>();
    pieces.idFragment = EnemyBullet::Piece, pieces.numberFragment = 5, pieces.bltSpeed = 1;
    gun.delayShoot = 0;
    mount(gun);
    RunFor(0.5f);
    EXPECT_EQ(Fire().size(), 10u);
}

}  // namespace orbitfall
