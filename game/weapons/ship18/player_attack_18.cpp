/*
 * Fires sets of bullets, staggered arcs of shells and a particle spray that does damage. Volley
 * picks one of four barrel layouts, the shells report to OnShellCollided, and the spray runs
 * between Begin and Cease and reports what it touches to OnHeartCollision. AddShip18 builds the
 * spray and hands it to the weapon, and Created attaches the hit callback, so the spray must be in
 * place before Created runs.
 */
#include "engine/draw/particles.h"
#include "engine/time/random.h"
#include "game/bullets/bullet_linearly.h"
#include "game/framework/audio_manager.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// Hearts that beat, an arc of plasma, and a trail of small hearts that hurt whom they touch.
class Player_Attack_18 : public Player_Gun {
public:
    Own<Particles> heartSpawner;

    void Created() override {
        Player_Attack::Created();
        heartSpawner->onHit.Add(*this, &Player_Attack_18::OnHeartCollision);
    }

protected:
    void Begin() override { heartSpawner->Play(); }
    void Cease() override { heartSpawner->Stop(); }

    void Volley(int set) override {
        static constexpr Barrel pair[] = {{{-0.7f, 0.9f, 0}, -1}, {{0.7f, 0.9f, 0}, 1}};
        static constexpr Barrel three[] = {{{-0.7f, 0.9f, 0}, -1}, {{0, 1.6f, 0}, 0}, {{0.7f, 0.9f, 0}, 1}};
        static constexpr Barrel four[] = {{{-0.3f, 1.25f, 0}, -1}, {{0.3f, 1.25f, 0}, 1}, {{-0.9f, 0.75f, 0}, -1}, {{0.9f, 0.75f, 0}, 1}};
        static constexpr Barrel five[] = {{{0, 1.5f, 0}, 0}, {{0.6f, 1.1f, 0}, 1}, {{-0.6f, 1.1f, 0}, -1}, {{1.2f, 0.5f, 0}, 2},
                                          {{-1.2f, 0.5f, 0}, -2}};
        static constexpr std::span<const Barrel> sets[] = {pair, three, four, five};
        // Sets 0 to 3 give 2 to 5 barrels and higher ones stay at 5; set must not be negative.
        FireBarrels(sets[std::min(set, 3)]);
    }

    // The outer ones leave later.
    void FireMainCannon() override {
        // Places, and delays.
        static constexpr Vec3 shells[] = {{0, 4.6f, 0}, {-2, 4.1f, 0.1f}, {2, 4.1f, 0.1f}, {-4, 3, 0.2f}, {4, 3, 0.2f}, {-6, 1.6f, 0.3f},
                                          {6, 1.6f, 0.3f}};
        constexpr float narrow = 0.6f;  // all of them leave on the field
        // Takes the first 3, 5 or 7 shells, so the list has to keep left and right partners
        // together, from the middle outwards. The outermost stand 6 * 0.6 = 3.6 from the middle.
        const int count = 3 + 2 * RankStep();
        for (int i = 0; i < count; ++i) {
            Bullet_Object* shell = Shoot({.bullet = rank > 3 ? 88035 : 88034,
                                          .from = MuzzlePosition({Vec3{shells[i].x, shells[i].y, 0} * narrow}), .angle = 0,
                                          .speed = Player_Get_Datas::p18_speedMainCannonBlt,
                                          .lifetime = 6, .onCollision = {*this, &Player_Attack_18::OnShellCollided},
                                          .throughShield = PassesShields()});
            // The cast gives null for a failed shot as well as for another kind of bullet, so
            // neither is delayed. The sound goes with the last shell alone, so a salvo isn't heard
            // once per shell.
            if (Bullet_Linearly* delayed = dynamic_cast<Bullet_Linearly*>(shell))
                delayed->SetDelay(shells[i].z, i == count - 1 && !demo ? AllClipName::Sfx_EnemyShoot30 : AllClipName::None);
        }
    }

private:
    void OnShellCollided(Ref<Node> struck, Vec3) {
        if (!struck) return;
        // Flash and blast are placed at the enemy's own position, not at the point of contact that
        // is passed in.
        const Vec2 at = struck->Position();
        ShowBlast(Effect::Flash, at);
        Blast(at, 2.5f, Random::Int(Effect::SmallBlast, Effect::LargeBlast + 1), [this](Node& near) { MainHit(&near); });
        MainHit(struck.Get());
    }
    void OnHeartCollision(Shape& struck, Vec2) { Hurt(&struck.node, {3 * GetWingCannonDamage(), {*this, &Player_Attack_18::OnHeartKill}}); }
    void OnHeartKill(Ref<Node> victim) {
        if (victim) ShowBlast(Effect::Flash, victim->Position());
    }
};

void AddShip18() {
    AddShip(ShipId::Ember, [](Node& node) {
        Player_Attack_18& weapon = BuildShip<Player_Attack_18>(node, ShipId::Ember);
        Spray hearts{.picture = "shot_ember", .rate = 5, .life = {1.4f, 2}, .speed = {2.5f, 4}, .size = {0.35f, 0.5f}, .turn = {-25, 25},
                     .spin = {-30, 30}, .angle = 90, .spread = 40, .radius = 0.5f};
        hearts.isLight = true;
        hearts.endSize = 0.6f;
        hearts.hits = MaskOf(EnemyLayer);
        Particles& spawner = Holder(node, {0, 0.3, 0.2}).Add<Particles>(hearts);
        // Leaves the start to Begin, so showing the ship doesn't make it shed hearts before it
        // fires.
        spawner.playsWhenShown = false;
        weapon.heartSpawner = spawner;
    });
}

}  // namespace orbitfall
