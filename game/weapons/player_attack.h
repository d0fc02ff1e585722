// The weapon of a ship: one component on each ship object. This base fires at the right times, counts and hurts; a ship says how its
// wing guns and its main cannon fire, and what else is its own. What differs in numbers alone stands in a table in the .cpp.
#pragma once

#include "engine/contact/contacts.h"
#include "game/battle/field/game_frames.h"
#include "game/bullets/bullet.h"

namespace orbitfall {

class AudioSource;
class Player_Ingame;
struct ChainBolts;

struct Barrel {
    Vec3 position{};  // from the ship, before its scale
    float angle = 0;  // added to the ship's heading
};

class Player_Attack : public Component {
public:
    int id = 0;                // of the ship, 10001 to 10024
    bool demo = false;         // a ship shown in the hangar
    static inline bool IsHpBelow30 = false;  // of the ship
    bool IsVictory = false;
    unsigned targetLayer;
    Ref<Node> heading;         // turned the way the ship looks

    Player_Attack();

    // --- damage of one hit
    float GetWingCannonDamage() const;
    float GetWingCannonMaxPowerDamage() const;     // during a super power-up
    float GetMainCannonDamage() const;

    // --- what the battle tells a weapon
    void SetPlayerRank(int newRank);
    void StartAttack(bool isStart);                // true: the main cannon fires at once
    void StopAttack();
    void SkillOn(bool touchAbility);               // most ships pause for skills; for the touch ability all do
    void SkillOff(bool touchAbility);
    void ResumeAttack();
    void LevelUp();
    void SuperPowerUp();
    void OnResetSuperPowerUp() { Tune(); }
    void UnlockSpecialCannon() { maincannonActived = true; }
    bool IsInvisible() const;                      // hits pass through it
    bool SetInvisible();                           // from rank X, for a moment after a hit
    int Rank() const { return rank; }
    bool IsMelee() const;

    static int maxLv();
    Player_Ingame* playerIngameScript() const;

    void Created() override;
    void Shown() override;
    void Hidden() override;
    void Frame() override;
    void Step() override;

protected:
    // --- what a ship adds
    virtual void ReadDatas() {}                    // at the start and with every new rank; device bonuses are known
    virtual void Tune() {}                         // after every change of power
    virtual void FireWings() {}                    // each 1/60 s of game time while it attacks, or each physics step
    virtual void FireMainCannon() {}
    virtual int MoreVolleys() const;               // of the main cannon, 0.2 s apart
    virtual void Begin() {}                        // it attacks from now on
    virtual void Cease() {}                        // and no more: beams, saws and sounds end. Also when the ship goes.

    int Index() const { return id - 10001; }
    double Clock() const { return clock; }         // the moment that is being fired, whatever the pace of the game
    bool IsSuperPower() const;
    int RankStep() const { return rank < 3 ? 0 : rank == 3 ? 1 : 2; }
    float Growth() const { return 1 + 0.5f * float(RankStep()); }  // of shots that ranks S and SS enlarge
    float HeadingAngle() const { return heading ? heading->Angle() : node.Angle(); }
    Vec3 MuzzlePosition(const Barrel& barrel) const;

    // One shot of the ship. It hits like its wing guns unless it says otherwise.
    Bullet_Object* Shoot(Shot shot) const;
    BulletCall WingCall() { return {*this, &Player_Attack::OnWingHit}; }
    BulletCall MainCall() { return {*this, &Player_Attack::OnMainHit}; }

    // --- what a hit does; `share` is the part of the full damage
    void WingHit(const Node* struck, float share = 1) const;
    void MainHit(const Node* struck, float share = 1) const { Hurt(struck, share * MainDamage()); }
    float MainDamage() const;                      // of one hit, which may be critical
    float WingDamage() const { return Strengthened(PlainWingDamage()); }
    float Strengthened(float damage) const;        // by devices and kills; it may be critical, too
    float Finished(float damage, Obj_Collider& hit) const;  // weak enemies may be finished at once
    float PlainWingDamage() const { return IsSuperPower() ? GetWingCannonMaxPowerDamage() : GetWingCannonDamage(); }
    template <class Hit>
    void Blast(Vec2 at, float radius, int effect, Hit hit) const;  // hit(node) for each that can be hurt; effect 0: unseen

    // --- whom it strikes by itself
    using Targets = std::vector<Ref<Node>>;
    Ref<Node> FindTarget(Vec2 centre, float radius, const Targets& but = {}) const;  // the nearest that is worth it
    static bool IsStruck(const Ref<Node>& target); // there and alive
    // Along the way from here to a target. A shield between them takes a fifth of it, and stops all that comes after: false.
    bool StrikeAlong(Vec2 from, const Ref<Node>& target, float share, Vec2& end) const;
    void StrikeMany(ChainBolts& bolts, float range) const;

    bool maincannonActived = false, stopAttack = false;
    int rank = 0;
    float addPowerByDevice = 0, addRangeByDevice = 0, addSpeedByDevice = 0, addRateByDevice = 0, addCritByDevice = 0;
    float timeRateMainCannon = 3;
    double timeToShot = 0;                         // of the wing guns

private:
    struct Rules;
    const Rules& OwnRules() const;
    static float dmgTechItem0();
    void GetDeviceAddPowerPercent();
    void CheckResetSuperPowerUp();
    bool MayFire();                                // now; also ends everything at a victory
    bool IsAttacking() const;
    void Fire();
    bool IsSalvoDue();
    bool IsLost() const;
    void OnWingHit(Ref<Node> struck, Vec3) { WingHit(struck.Get()); }
    void OnMainHit(Ref<Node> struck, Vec3) { MainHit(struck.Get()); }
    void ResetInvisible();
    Routine IEInvisible();

    mutable Ref<Player_Ingame> playerIngame;
    Ref<AudioSource> hum;                          // of weapons that never pause: heard as long as they attack
    double clock = 0;
    GameFrames frames;
    float late = 0;                                // how long ago within this frame the step being fired was
    double timeInvisible = -1, timeCanInvisible = -1;
    Running invisibleCoroutine;
    double timeToShotMainCannon = 0, timeToShotMainCannonDelay = 0, timeDemo = 0;
    int turnMainCannonCount = 0;
};

void ShowBlast(int effect, Vec2 at);

template <class Hit>
void Player_Attack::Blast(Vec2 at, float radius, int effect, Hit hit) const {
    if (effect) ShowBlast(effect, at);
    for (Shape& shape : Contacts::InCircle(at, radius, targetLayer))
        if (Obj_Collider* near = Obj_Collider::Of(shape.node); near && near->GetIDamageable()) hit(shape.node);
}

}  // namespace orbitfall
