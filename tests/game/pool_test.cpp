#include "game/framework/pooling_manager.h"

#include "engine/scene/templates.h"
#include "engine/time/time.h"
#include "game/battle/field/sub_effect.h"
#include "tests/engine/world.h"

namespace orbitfall {

class PoolTest : public World {
protected:
    PoolTest() {
        Templates::Add(PoolingManager::PathOf(7), [](Node& node) { node.AddChild("part").Add<ObjectPool>(8); });
        Templates::Add(PoolingManager::PathOf(8), [](Node&) {});
        pool = root.AddChild().Add<PoolingManager>();
    }
    Ref<PoolingManager> pool;
};

TEST_F(PoolTest, HandsOutTheLongestWaitingHidden) {
    Ref<Node> a = PoolingManager::GetObject(7), b = PoolingManager::GetObject(7, {1, 2, 3}, 90);
    EXPECT_FALSE(a->IsShown());
    EXPECT_TRUE(IsSamePoint(a->Position(), {-255, -255, -255}));
    EXPECT_TRUE(IsSamePoint(b->Position(), {1, 2, 3}));
    PoolingManager::PoolObject(a.Get());
    PoolingManager::PoolObject(b.Get());
    PoolingManager::PoolObject(a.Get());
    EXPECT_EQ(pool->FreeCount(7), 2);
    EXPECT_EQ(PoolingManager::GetObject(7), a.Get());
    EXPECT_EQ(PoolingManager::GetObject(7), b.Get());
    a->Destroy();
    PoolingManager::PoolObject(b.Get());
    EXPECT_EQ(PoolingManager::GetObject(7), b.Get());
}

TEST_F(PoolTest, BorrowedThingsGoBackFirstAndPartsStay) {
    Ref<Node> carrier = PoolingManager::GetObject(7), effect = PoolingManager::GetObject(8);
    Ref<Node> part = carrier->Child(0);
    effect->MoveUnder(*part);
    carrier->Show();
    effect->Show();
    PoolingManager::PoolObject(carrier.Get());
    EXPECT_EQ(pool->FreeCount(8), 1);
    EXPECT_EQ(effect->Parent(), &pool->node);
    EXPECT_EQ(part->Parent(), carrier.Get());
}

TEST_F(PoolTest, StopsAtANumberThatNobodyKnowsOrThatTwoClaim) {
    GTEST_FLAG_SET(death_test_style, "threadsafe");
    EXPECT_DEATH(PoolingManager::GetObject(9999), "no number 9999");
    const Builder again([](Node&, int) {}, 1), other([](Node&, int) {}, 2);
    Templates::Add(PoolingManager::PathOf(9), again);
    Templates::Add(PoolingManager::PathOf(9), again);
    EXPECT_DEATH(Templates::Add(PoolingManager::PathOf(9), other), "two templates PoolingObjects/9");
}

TEST_F(PoolTest, AnEffectEndsAfterItsTimeOrBelowTheField) {
    Templates::Add(PoolingManager::PathOf(5), [](Node& node) { node.Add<Effect_Timer>(); });
    Effect_Timer& effect = *PoolingManager::GetObject(5, {0, 0, 0})->Get<Effect_Timer>();
    const auto lasts = [&](float y) {
        float seconds = 0;
        effect.node.SetPosition(Vec2{0, y});
        for (effect.node.Show(); effect.node.IsActive() && seconds < 5; seconds += 0.1f) RunFor(0.1f);
        return seconds;
    };
    EXPECT_NEAR(lasts(-13), 2, 0.11f);
    effect.SetLifeTime(1);
    EXPECT_NEAR(lasts(0), 1, 0.11f);
    Time::SetScale(0.25f);
    EXPECT_NEAR(lasts(0), 4, 0.11f);
    effect.unscaledTime = true;
    EXPECT_NEAR(lasts(0), 1, 0.11f);
    Time::SetScale(1);
    effect.poolType = Effect_Timer::PoolTypes::Border;
    EXPECT_GE(lasts(-11.9f), 5);
    EXPECT_LT(lasts(-12.1f), 0.11f);
}

// A hit may pool the bullet and fire the next one before the bullet's own handler has ended.
TEST_F(PoolTest, WhatReturnsInAFrameIsHandedOutFromTheNextOn) {
    struct Bullet : Component {
        Ref<Node> next;
        void Frame() override {
            if (next) return;
            PoolingManager::PoolObject(&node);
            next = PoolingManager::GetObject(8);
        }
    };
    Ref<Node> bullet = PoolingManager::GetObject(8);
    Ref<Bullet> flight = bullet->Add<Bullet>();
    bullet->Show();
    Run();
    EXPECT_TRUE(flight->next && flight->next != bullet);
    Run();
    EXPECT_EQ(PoolingManager::GetObject(8), bullet.Get());
}

}  // namespace orbitfall
