#include "engine/time/random.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A fence of rails that grows with its power. From rank S on needles swing out beside the ship and pick their prey.
class Player_Attack_3 : public Player_Gun {
public:
    std::array<Own<Node>, 4> mainCannonPoints;  // where needles gather

protected:
    void Volley(int set) override {
        static constexpr Barrel one[] = {{{-0.7f, 0.9f, 0}, 0}, {{0, 1.6f, 0}, 0}, {{0.7f, 0.9f, 0}, 0}};
        static constexpr Barrel two[] = {{{-0.3f, 1.25f, 0}, 0}, {{0.3f, 1.25f, 0}, 0}, {{-0.9f, 0.75f, 0}, 1}, {{0.9f, 0.75f, 0}, -1}};
        static constexpr Barrel three[] = {{{0, 1.5f, 0}, 0}, {{0.6f, 1.1f, 0}, -1}, {{-0.6f, 1.1f, 0}, 1}, {{1.2f, 0.5f, 0}, -2},
                                           {{-1.2f, 0.5f, 0}, 2}};
        static constexpr Barrel four[] = {{{0.3f, 1.4f, 0}, -0.5f}, {{-0.3f, 1.4f, 0}, 0.5f}, {{0.9f, 1, 0}, -1.5f}, {{-0.9f, 1, 0}, 1.5f},
                                          {{1.5f, 0.5f, 0}, -2.5f}, {{-1.5f, 0.5f, 0}, 2.5f}};
        static constexpr Barrel five[] = {{{0, 1.4f, 0}, 0}, {{0.5f, 1.2f, 0}, -1}, {{-0.5f, 1.2f, 0}, 1}, {{1, 1, 0}, -2},
                                          {{-1, 1, 0}, 2}, {{1.5f, 0.5f, 0}, -3}, {{-1.5f, 0.5f, 0}, 3}};
        static constexpr Barrel six[] = {{{0.2f, 1.3f, 0}, -0.5f}, {{-0.2f, 1.3f, 0}, 0.5f}, {{0.6f, 1.1f, 0}, -1.5f},
                                         {{-0.6f, 1.1f, 0}, 1.5f},
                                         {{1, 0.5f, 0}, -2.5f}, {{-1, 0.5f, 0}, 2.5f}, {{1.4f, 0.5f, 0}, -3.5f}, {{-1.4f, 0.5f, 0}, 3.5f}};
        static constexpr Barrel seven[] = {{{0, 1.4f, 0}, 0}, {{0.4f, 1.2f, 0}, -1}, {{-0.4f, 1.2f, 0}, 1}, {{0.8f, 1, 0}, -2},
                                           {{-0.8f, 1, 0}, 2},
                                           {{1.2f, 0.5f, 0}, -3}, {{-1.2f, 0.5f, 0}, 3}, {{1.6f, 0.5f, 0}, -4}, {{-1.6f, 0.5f, 0}, 4}};
        static constexpr Barrel super[] = {{{0.1f, 1.4f, 0}, -1}, {{-0.1f, 1.4f, 0}, 1}, {{0.3f, 1.2f, 0}, -3}, {{-0.3f, 1.2f, 0}, 3},
                                           {{0.5f, 1, 0}, -5}, {{-0.5f, 1, 0}, 5},
                                           {{0.7f, 0.8f, 0}, -7}, {{-0.7f, 0.8f, 0}, 7}, {{0.9f, 0.6f, 0}, -9}, {{-0.9f, 0.6f, 0}, 9},
                                           {{1.2f, 0.4f, 0}, -11}, {{-1.2f, 0.4f, 0}, 11}};
        static constexpr std::span<const Barrel> sets[] = {one, two, three, four, five, six, seven, super};
        FireBarrels(sets[set]);
    }

    void FireMainCannon() override {
        Shoot({.bullet = 80009, .from = MuzzlePosition({{0, 1, 0}}), .angle = HeadingAngle(),
               .speed = Player_Get_Datas::p3_speedMainCannonBlt, .lifetime = 2, .onCollision = MainCall()});
        for (int i = 0; i < 2 * RankStep(); ++i) {
            Node& point = *mainCannonPoints[size_t(i)];
            Shoot({.bullet = 88001, .from = node.Position(), .angle = AngleOf(Vec2(point.Position() - node.Position())) - 90, .speed = 24,
                   .lifetime = 6,
                   .target = point, .onCollision = {*this, &Player_Attack_3::OnNeedleCollided}, .throughShield = PassesShields()});
        }
    }

private:
    void OnNeedleCollided(Ref<Node> struck, Vec3 at) {
        ShowBlast(Random::Int(Effect::SmallBlast, Effect::LargeBlast + 1), at);
        MainHit(struck.Get(), 5);
    }
};

void AddShip3() {
    AddShip(ShipId::Picket, [](Node& node) {
        Player_Attack_3& weapon = BuildShip<Player_Attack_3>(node, ShipId::Picket);
        constexpr Vec2 points[] = {{1.3f, 0.3f}, {-1.3f, 0.3f}, {1.1f, -0.9f}, {-1.1f, -0.9f}};
        for (size_t i = 0; i < 4; ++i) weapon.mainCannonPoints[i] = Holder(node, {points[i].x, points[i].y});
    });
}

}  // namespace orbitfall
