/*
 * Arms the three droids and builds their nodes for the pool. Two of them fire timed salvos through
 * a shared gun whose subclasses decide what a hit does, and the third burns enemies with
 * particles. Damage and upgrades are looked up by droid number, and kill callbacks travel with the
 * damage so that a death can set off a burst. The builders also join each weapon to its movement
 * component, which turns the barrels or draws the tether.
 */
#include <algorithm>

#include "engine/contact/contacts.h"
#include "engine/draw/line.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/bullet.h"
#include "game/data/ships/droid_data_balance.h"
#include "game/data/tech/item_rules.h"
#include "game/framework/audio_manager.h"
#include "game/weapons/contact_parts.h"
#include "game/weapons/droids/droid_movement.h"
#include "game/weapons/flame_particles.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// These are slot numbers whose meaning depends on the droid, hence the repeated values: slot 2 is
// Critical for 101 but Blasts for 102 and 103, and slot 3 is Faster for 101 but OwnShield for 102.
enum DroidStat { Critical = 2, Blasts = 2, Faster = 3, OwnShield = 3, Stuns = 4 };
static bool HasStat(int droid, int stat) { return ItemRules::GetStatPoints(droid, stat) >= 1; }

// Salvos from all barrels, six in a row, then a rest.
class Droid_Gun : public Component {
public:
    int droid = 0, bltId = 0;
    float bltSpeed = 18;
    std::vector<Ref<Node>> parentBarrels;
    float timeReload = 0.5f, timeRounds = 2;
    int countMags = 6;

    // Damage and timing are worked out again at each showing, so a reused droid starts with
    // current stats, a full salvo count and a second of delay.
    void Shown() override {
        constexpr float timeStart = 1, soonest = 0.05f;
        damage = Droid_Data_Balance::GetBaseDamage(droid);
        // A stat value of 20 gives a factor of 0.8, so 0.5 s between salvos becomes 0.4 and the
        // rest of 2 s becomes 1.6. Values of 100 or more would give zero or less, which the
        // soonest limit catches.
        const float faster = HasStat(droid, Faster) && droid == 101 ? 1 - ItemRules::GetStatValue(droid, Faster) / 100 : 1;
        reload = std::max(timeReload * faster, soonest);
        rest = std::max(timeRounds * faster, soonest);
        timeToShot = Time::Now() + timeStart;
        countOfMags = 0;
    }
    void Step() override {
        if (Time::Now() < timeToShot) return;
        for (const Ref<Node>& barrel : parentBarrels) {
            Fire({.bullet = bltId, .from = barrel->Position(), .angle = barrel->Angle(), .speed = bltSpeed, .lifetime = 5,
                  .force = BulletForceType::Ally, .onCollision = {*this, &Droid_Gun::OnHit}});
            // The guard's barrels also sit below a Clips, but that one only has "Bob", so the clip
            // is looked for before it is played.
            if (Clips* clips = barrel->GetAbove<Clips>(); clips && clips->Has("Kick")) clips->Play("Kick");
        }
        AudioManager::PlayOneShot(AllClipName::Sfx_Shot2, 0.3f);
        const bool isLast = ++countOfMags >= countMags;
        if (isLast) countOfMags = 0;
        // The rest replaces the usual gap after the last salvo. With 0.5 and 2 s, six salvos go
        // off at 0 to 2.5 s and the next row begins at 4.5. The pause is never shorter than a
        // normal gap.
        timeToShot = Time::Now() + (isLast ? std::max(rest, reload) : reload);
    }

protected:
    // Called when a bullet lands, so the hit uses the droid's damage at that moment and not at the
    // time of firing.
    virtual void OnHit(Ref<Node> struck, Vec3) = 0;
    float damage = 0;

private:
    float reload = 0.5f, rest = 2;
    double timeToShot = 0;
    int countOfMags = 0;
};

class Droid_Attack_1 : public Droid_Gun {
    void OnHit(Ref<Node> struck, Vec3) override {
        HurtByChance(struck.Get(), damage, HasStat(droid, Critical) ? ItemRules::GetStatValue(droid, Critical) : 0);
    }
};

// Whoever it kills bursts among the others; those do not burst again.
class Droid_Attack_3 : public Droid_Gun {
    void OnHit(Ref<Node> struck, Vec3) override { Hurt(struck.Get(), {damage, {*this, &Droid_Attack_3::OnKill}}); }
    // The burst reaches 3 units and its damage carries no kill callback, which is what stops a
    // chain. With damage 100 and a stat value of 20, each enemy takes (100 + 500) * 1.2 = 720.
    void OnKill(Ref<Node> victim) {
        if (!victim || !HasStat(droid, Blasts)) return;
        const Vec2 at = victim->Position();
        if (Node* blast = PoolingManager::GetObject(Effect::Burst, {at, GameLayer::layerItem})) blast->Show();
        for (Shape& shape : Contacts::InCircle(at, 3, MaskOf(EnemyLayer)))
            if (Obj_Collider* hit = Obj_Collider::Of(shape.node); hit && hit->GetIHealth())
                Hurt(&shape.node, (damage + 500) * (1 + ItemRules::GetStatValue(droid, Blasts) / 100));
    }
};

// Licks of fire from both poles, which burn on.
class Droid_Attack_2 : public Component {
public:
    Own<Particles> flames;
    Own<Node> shieldObject;
    // Needs flames set and a FlameParticles on the same node. BuildMagnet supplies both only after
    // adding this component, so this must not run before the builder is done.
    void Created() override { flames->node.Get<FlameParticles>()->collisionCallback.Add(*this, &Droid_Attack_2::OnFlame); }
    void Shown() override {
        damage = Droid_Data_Balance::GetBaseDamage(102);
        shieldObject->Show(HasStat(102, OwnShield));
    }

private:
    static void Burn(const Node* struck, const Damager& damager) {
        Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
        if (IBurn* burning = hit ? hit->GetIBurn() : nullptr) burning->Burn(damager, 0.6f, 3);
    }
    void OnFlame(Ref<Node> struck) {
        const Damager damager{damage, {*this, &Droid_Attack_2::OnKill}};
        // The burn is laid on before the direct hit, which may already kill. Both carry OnKill, so
        // a later death by fire can burst too.
        Burn(struck.Get(), damager);
        Hurt(struck.Get(), damager);
    }
    void OnKill(Ref<Node> victim) {
        if (!victim || !HasStat(102, Blasts)) return;
        const Vec2 at = victim->Position();
        if (Node* blast = PoolingManager::GetObject(Effect::Burst, {at, GameLayer::layerItem})) blast->Show();
        for (Shape& shape : Contacts::InCircle(at, 3, MaskOf(EnemyLayer))) {
            // The empty callback keeps enemies that die of this spread fire from bursting in turn.
            // Its strength is the droid's damage raised by the stat, so 100 with a value of 20
            // burns at 120.
            Burn(&shape.node, {damage * (1 + ItemRules::GetStatValue(102, Blasts) / 100), {}});
            Obj_Collider* hit = Obj_Collider::Of(shape.node);
            if (IStun* stunned = hit && HasStat(102, Stuns) ? hit->GetIStun() : nullptr) stunned->Stun(4);
        }
    }
    float damage = 0;
};

// --- how they look

static void Bob(Node& body) {
    Clips& clips = body.Add<Clips>();
    clips.first = "Bob";
    // The first and last keys are the same, so the loop closes without a jump.
    clips.Add("Bob", 1.2f).Move(body, {{0, {0, -0.05f}}, {0.6f, {0, 0.05f}, Ease::InOutSine}, {1.2f, {0, -0.05f}, Ease::InOutSine}}).Loop();
}

static void BuildGuard(Node& node) {
    Droid_Movement2& movement = node.Add<Droid_Movement2>();
    Node& body = Holder(node);
    // The whole body is the turret here, and the barrels hang below it, so they turn with the aim.
    movement.parentRotates.push_back(body);
    Picture(body, "droid_guard", {0, 0});
    Bob(body);
    Droid_Attack_1& gun = node.Add<Droid_Attack_1>();
    gun.droid = 101, gun.bltId = 86101;
    for (const float x : {-0.15f, 0.15f}) gun.parentBarrels.push_back(Holder(body, {x, 0.55}));
}

static void BuildMagnet(Node& node) {
    Droid_Movement1& movement = node.Add<Droid_Movement1>();
    Node& body = Holder(node);
    Picture(body, "droid_magnet", {0, 0});
    Bob(body);
    Spray lick{.picture = "fx_lick", .rate = 40, .life = 0.5f, .speed = {3, 4.5f}, .size = {0.4f, 0.6f}, .spin = {-200, 200}, .angle = 90,
               .spread = 12, .radius = 0.35f, .endSize = 3};
    lick.isLight = true;
    lick.hits = MaskOf(EnemyLayer);
    lick.colour = {ShipLight::Mint, ShipLight::Teal.Faded(0)};
    Node& poles = Holder(body, {0, 0.5});
    Droid_Attack_2& flamer = node.Add<Droid_Attack_2>();
    flamer.flames = poles.Add<Particles>(lick);
    poles.Add<FlameParticles>();
    // Shield and tether hang on the node itself and not on the body, so they don't bob.
    flamer.shieldObject = Light(node, "fx_bell", {0, 0, -0.1}, {}, ShipLight::Teal.Faded(0.7f)).node;
    AddShield(*flamer.shieldObject).SetCircle(0.9f);
    Node& link = Holder(node, {0, 0, 0.3});
    Line& tether = link.Add<Line>("beam_magnet", 0.4f);
    // Scales the picture's height along with its width, so it isn't stretched: 64 by 128 at a
    // width of 0.4 repeats every 0.8.
    tether.repeat = tether.picture->size.y * tether.width / tether.picture->size.x;
    tether.look.isLight = true;
    Line_Connect& connect = link.Add<Line_Connect>();
    connect.lineRenderer = tether;
    // Only the droid's end is fixed here. Droid_Movement1 sets the other end at each frame.
    connect.pointA = node;
    movement.tether = connect;
}

static void BuildWarden(Node& node) {
    Droid_Movement2& movement = node.Add<Droid_Movement2>();
    Node& body = Holder(node);
    Picture(body, "droid_warden", {0, 0});
    Bob(body);
    Droid_Attack_3& gun = node.Add<Droid_Attack_3>();
    gun.droid = 103, gun.bltId = 86103;
    for (const float x : {-0.46f, 0.46f}) {
        Node& turret = Holder(body, {x, 0.06, -0.1});
        Node& barrel = Holder(turret);
        Picture(barrel, "tool_warden", {0, 0}).node.SetLocalScale(0.9f);
        turret.Add<Clips>().Add("Kick", 0.2f).Move(barrel, {{0, {0, -0.08f}}, {0.2f, {0, 0}, Ease::OutQuad}});
        movement.parentRotates.push_back(turret);
        // The muzzle hangs on the turret beside the moving barrel, so the kick doesn't shift where
        // bullets start. Each turret has its own Clips, so each kicks by itself.
        gun.parentBarrels.push_back(Holder(turret, {0, 0.4}));
    }
}

void AddDroids() {
    AddPooled(101, BuildGuard);
    AddPooled(102, BuildMagnet);
    AddPooled(103, BuildWarden);
}

}  // namespace orbitfall
