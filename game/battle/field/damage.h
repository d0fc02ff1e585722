// How battle objects hurt each other: the hitter says how much, the target alone decides what becomes of it.
//   Hurt(struck, 12);                        // whatever was struck, if it can be hurt
//   if (Obj_Collider* hit = Obj_Collider::Of(shape.node)) hit->GetIStun()->Stun(0.6f);
#pragma once

#include "engine/contact/shape.h"
#include "engine/scene/signal.h"
#include "game/framework/pooling_manager.h"

namespace orbitfall {

struct Damager {
    float damage = 0;           // before the target's own reductions
    Call<Ref<Node>> killEvent;  // told the victim, if this hit kills it
};

class IDamageable {
public:
    virtual ~IDamageable() = default;
    virtual void TakeDamage(const Damager& damager, bool ignoreInvincible) = 0;
    virtual void Destroyed() = 0;  // at once, whatever its health
};

class IHealth {
public:
    virtual ~IHealth() = default;
    virtual float GetStartHealth() const = 0;
    virtual float GetCurrentHealth() const = 0;
    virtual void GainHealth(float amount) = 0;
    virtual void GainHealth(float amount, float addOverTime, float addTime) = 0;
};

class IAlive {
public:
    virtual ~IAlive() = default;
    virtual bool IsAlive() const = 0;
    virtual void SetDieCallback(const Call<Ref<Node>>& dieCallback) = 0;
};

class IBurn {
public:
    virtual ~IBurn() = default;
    virtual void Burn(const Damager& damager, float burnDamage, float duration) = 0;  // damage factor of each tick
};

class IStun {
public:
    virtual ~IStun() = default;
    virtual void Stun(float duration) = 0;
};

class IInvisible {
public:
    virtual ~IInvisible() = default;
    virtual void SetInvisible(Ref<Node> zone, bool invisible, bool heal) = 0;
};

class ICanAttack {
public:
    virtual ~ICanAttack() = default;
    virtual bool IsCanAttack() const = 0;
    virtual void SetIsCanAttack(bool on) = 0;
};

// The base of every pooled battle object.
class Sub_Object : public Component, public IPooling {
public:
    int GetID() const override;
};

// The base of everything with health.
class Sub_Character : public Sub_Object, public IHealth, public IAlive, public IDamageable {};

// On each hit box: whom it belongs to.
class Obj_Collider : public Component {
public:
    Obj_Collider() = default;
    explicit Obj_Collider(Node& root) : rootTransform(root) {}
    Ref<Node> rootTransform;  // changed later on, it counts only after Init(true)

    static Obj_Collider* Of(const Node& struck) { return struck.Get<Obj_Collider>(); }

    void Init(bool forceinit);
    Node* GetRootTransform() { return Found().rootTransform.Get(); }
    IDamageable* GetIDamageable() { return Found().damageable.Get(); }
    IHealth* GetIHealth() { return Found().health.Get(); }
    IAlive* GetIAlive() { return Found().alive.Get(); }
    IBurn* GetIBurn() { return Found().burn.Get(); }
    IStun* GetIStun() { return Found().stun.Get(); }
    IInvisible* GetIInvisible() { return Found().invisible.Get(); }
    int GetId() { return Found().id; }

private:
    Obj_Collider& Found() {
        Init(false);
        return *this;
    }
    Ref<IDamageable> damageable;
    Ref<IHealth> health;
    Ref<IAlive> alive;
    Ref<IBurn> burn;
    Ref<IStun> stun;
    Ref<IInvisible> invisible;
    int id = 0;
    bool init = false;
};

// False if there is nothing that can be hurt.
bool Hurt(const Node* struck, const Damager& damager, bool ignoreInvincible = false);
inline bool Hurt(const Node* struck, float damage, bool ignoreInvincible = false) { return Hurt(struck, Damager{damage, {}}, ignoreInvincible); }

}  // namespace orbitfall
