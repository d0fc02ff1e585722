/*
 * Fires a centre row and two side rows of bullets, and throws heavier shots in timed pairs. Late
 * swings the two side barrels in mirror image, and Volley reads their current angles, so
 * successive volleys sweep. The main cannon is a routine that waits between pairs, so the ship can
 * move while they leave.
 */
#include <algorithm>

#include "game/ui/screen/vibrate_camera.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Rows of nails, the outer ones from barrels that swing, and heavy heads that leave in pairs to all sides.
class Player_Attack_17 : public Player_Gun {
public:
    std::array<Own<Node>, 2> barrels;  // left and right

    void Shown() override {
        Player_Gun::Shown();
        swing = widest, rises = true;
    }
    void Late() override {
        constexpr float turnsAt = 7;
        const float step = 0.1f * Time::Delta() / Time::FrameLength;
        swing = rises ? std::min(swing + step, turnsAt) : std::max(swing - step, 0.f);
        // std::min and std::max return the limit itself, so the exact comparison works. With swing
        // between 0 and 7, the left barrel goes from 6 to -1 degrees and the right one mirrors it.
        if (swing == turnsAt || swing == 0) rises = !rises;
        barrels[0]->SetLocalAngle(widest - swing);
        barrels[1]->SetLocalAngle(swing - widest);
    }

protected:
    void Volley(int) override {
        const int level = Player_Ingame::Level();
        const bool isSuper = IsSuperPower();
        // The centre count goes 1, 2, 1, 2 over levels 0-1, 2-3, 4-5 and 6-7, then stays at 3. At
        // level 4, where it drops back to 1, the side rows grow to 2.
        const int centre = isSuper ? 4 : level < 8 ? 1 + level / 2 % 2 : 3, side = isSuper || level >= 4 ? 2 : 1;
        const float step = 0.8f * node.Scale().x;
        const auto row = [&](Vec2 middle, float angle, int count) {
            for (int i = 0; i < count; ++i) FireBullet(middle + Vec2{(float(i) - float(count - 1) / 2) * step, 0}, angle);
        };
        row(Vec2(node.Position()) + Vec2{0, 1}, 0, centre);
        for (const Own<Node>& barrel : barrels) row(barrel->Position(), barrel->Angle(), side);
    }
    void FireMainCannon() override { Start(ThrowHeads()); }

private:
    Routine ThrowHeads() {
        static constexpr Vec2 ways[] = {{-1, 2}, {1, 2}, {-2, 1.2f}, {2, 1.2f}, {-0.4f, 2.4f}, {0.4f, 2.4f}, {-2.4f, 0}, {2.4f, 0}};
        const Vec2 start = node.Position();  // they fly through places beside it, wherever the ship is by then
        // Rank steps 0 to 2 throw 4, 6 or 8 heads, and 8 is all that ways holds.
        for (int i = 0; i < 4 + 2 * RankStep(); ++i) {
            // If the ship has moved 1 to the right, the way {-1, 2} becomes {-2, 2} from there,
            // and the head leaves 45 degrees to the left.
            Shoot({.bullet = 88029, .from = node.Position(), .angle = AngleOf(start + ways[i] - Vec2(node.Position())) - 90,
                   .speed = Player_Get_Datas::p17_speedMainCannonBlt, .lifetime = 8,
                   .onCollision = {*this, &Player_Attack_17::OnHeadCollided}, .throughShield = !demo});
            if (i % 2) co_await Seconds(0.2f);
        }
    }
    void OnHeadCollided(Ref<Node> struck, Vec3 at) {
        MainHit(struck.Get());
        Blast(at, 2.5f, Effect::Burst, [this](Node& near) { MainHit(&near); });
        VibrateCamera::ActionVibrateStatic(4, 0.04f);
    }
    static constexpr float widest = 6;
    float swing = widest;
    bool rises = true;
};

void AddShip17() {
    AddShip(ShipId::Mallet, [](Node& node) {
        Player_Attack_17& weapon = BuildShip<Player_Attack_17>(node, ShipId::Mallet);
        for (const int side : {0, 1}) weapon.barrels[size_t(side)] = Holder(node, {side ? 1.5 : -1.5, 0.4});
    });
}

}  // namespace orbitfall
