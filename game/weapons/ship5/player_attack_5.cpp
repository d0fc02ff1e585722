#include "engine/draw/line.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Three strings of beads that sway into braids, and a braid of light over the ship.
class Player_Attack_5 : public Player_Gun {
protected:
    static constexpr int slim = 80104, wide = 80105;

    void Volley(int pattern) override {
        struct Columns {
            int outer, centre;               // bullets
            float outerSwings, centreSwings;
        };
        static constexpr Columns patterns[] = {{slim, slim, 0, 0}, {slim, wide, 0, 0}, {wide, wide, 0, 0}, {slim, wide, 0.75f, 0},
                                               {slim, slim, 0.75f, 3}, {wide, wide, 0.75f, 3}};
        const Columns& columns = patterns[std::min(pattern, 6) - 1];
        const bool isSuper = IsSuperPower();
        for (int column = -1; column <= 1; ++column) {
            const bool isCentre = column == 0;
            const Vec2 from = Vec2(node.Position()) + Vec2{float(column) * (isSuper ? 1 : 0.8f), isCentre ? 1.5f : 0.75f};
            const float narrowness = isSuper ? (isCentre ? 4 : 2) : isCentre ? 7 : 5;
            for (int row = 0; row < (isSuper ? 2 : 1); ++row)
                for (const float side : {-1.f, 1.f})
                    FireBullet(from, side * narrowness * (row ? 4 : 1), isCentre ? columns.centreSwings : columns.outerSwings, isCentre
                               ? columns.centre : columns.outer);
        }
    }

    void FireMainCannon() override {
        Node* lasers = PoolingManager::GetObject(90036);
        if (!lasers) return;
        lasers->PutUnder(*node.Parent(), {node.LocalPosition().x, node.LocalPosition().y, 0.1});
        lasers->SetLocalScale(1);
        for (int level = 0; level < lasers->ChildCount(); ++level) lasers->Child(level).Show(level <= RankStep());
        for (Physics_Laser* laser : lasers->AllBelow<Physics_Laser>()) laser->SetDamage(MainDamage());
        lasers->Show();
        burning.Add(*lasers);
    }
    void Cease() override {
        burning.CallBack([](Node& lasers) { PoolingManager::PoolObject(&lasers); });
    }

private:
    SentOut burning;
};

// A group of beams for each step of the rank.
static void BuildLasers(Node& node) {
    node.Add<Sub_Effect>().life = 1.2f;
    for (int level = 0; level < 3; ++level) {
        Node& group = Holder(node);
        for (const float side : {-1.f, 1.f}) {
            if (level == 0 && side > 0) continue;
            Node& beam = Holder(group, {0, 0.7});
            beam.layer = PlayerBulletLayer;
            beam.SetLocalAngle(side * 9 * float(level));
            beam.Add<Physics_Laser>();
            AddBeam(beam, "beam_triad", level ? 0.55f : 0.75f, 20, 6);
            beam.Add<Shape>().SetBox({0.6, 20}, {0, 10}).mask = MaskOf(EnemyLayer, EnemyBulletLayer);
        }
    }
    Light(node, "fx_flare", {0, 0.7, -0.1}, {2, 2}, ShipLight::Teal);
    Clips& clips = node.Add<Clips>();
    clips.first = "Burn";
    clips.Add("Burn", 1.2f).Stretch(node, {{0, {0.1f, 1}}, {0.12f, {1, 1}, Ease::OutQuad}, {1, {1, 1}}, {1.2f, {0, 1}, Ease::InQuad}});
}

void AddShip5() {
    AddShip(ShipId::Triad, [](Node& node) { BuildShip<Player_Attack_5>(node, ShipId::Triad); });
    AddPooled(90036, BuildLasers);
}

}  // namespace orbitfall
