// What the odd enemies are put together from.
#pragma once

#include <optional>

#include "game/enemies/enemy_controller.h"
#include "game/enemies/enemy_rows.h"
#include "game/enemies/gun_warning.h"

namespace orbitfall {

// Behind each odd idea: what it may ask about its enemy.
class Enemy_Trick : public Component {
public:
    bool IsIn() const { return node.Get<ICanAttack>()->IsCanAttack(); }  // on the screen
    void Cue() { Gun().Cue(); }

protected:
    Enemy_Movement& Movement() const { return *node.Get<Enemy_Movement>(); }
    Gun_Warning& Gun() const { return *node.Get<Gun_Warning>(); }        // its first
    static Node* Ship();
    Vec2 WayToShip() const;                                              // straight down if there is none
    Routine Tremble(Ref<Node> part, float seconds);
    void Burst(int effect) const;
};

// Looks where it flies, however it was released.
class Enemy_Heading : public Enemy_Trick {
public:
    static void Add(const EnemyMade& made) { made.node.Add<Enemy_Heading>().body = made.body; }
    Own<Node> body;
    void Shown() override;
    void Frame() override;

private:
    Vec2 last{};
    bool isFirst = true;
};

// Flies beside its way.
class Enemy_Aside : public Enemy_Trick {
public:
    void Shown() override { aside = {}; }

protected:
    void MoveAside(Vec2 to);
    Vec2 aside{};
};

// Swings round its way; a gun on cue fires at the turning points, at the tops or at the lowest places.
class Enemy_Weave : public Enemy_Aside {
public:
    enum Figure { Zigzag, Hops, Loops, Curves };
    Enemy_Weave(Figure figure, Vec2 reach, float period) : figure(figure), reach(reach), period(period) {}
    void Shown() override;
    void Frame() override;

private:
    Vec2 At(float turn) const;
    Figure figure;
    Vec2 reach;
    float period, turn = 0;
    double again = 0;  // the gun rests until then
};

// What its body does while a gun lights up.
struct Strain {
    Vec2 size{1, 1};
    float tilt = 0, shake = 0;
    float pace = 1;                  // 0: it stops to aim
    float kick = 0;                  // how far the shot throws it back
};
class Enemy_Strain : public Enemy_Trick {
public:
    static void Add(const EnemyMade& made, const Strain& most) { made.node.Add<Enemy_Strain>(most).art = made.art; }
    explicit Enemy_Strain(const Strain& most) : most(most) {}
    Own<Node> art;
    void Shown() override { strain = recoil = 0, wasLit = false; }
    void Frame() override;

private:
    Strain most;
    float strain = 0, recoil = 0;
    bool wasLit = false;
};

// Draws the ship to itself, all the time or while its gun lights up.
class Enemy_Pull : public Enemy_Trick {
public:
    static void Add(const EnemyMade& made, Vec2 mouth, float speed, float reach, bool always);
    Own<Node> rings;
    float speed = 0, reach = 0;
    bool always = false;
    void Frame() override;
};

// Neither flashes nor can be hurt while it is shut.
class Enemy_Shell : public Enemy_Trick {
public:
    void Open() { SetShut(false); }
    void Shut() { SetShut(true); }
    void Shown() override { Shut(); }

private:
    void SetShut(bool on);
    std::vector<Ref<Sprite>> spared;
    bool isShut = false;
};

// A piece with a health of its own, a share of the enemy's. Whoever owns it shows it again.
class Enemy_Piece : public Sub_Character {
public:
    static Enemy_Piece& Add(Node& node, std::string_view picture, At at, float radius, float share);
    Ref<Node> owner;
    float share = 0;
    Own<Sprite> picture;
    Signal<> onBroken;

    float GetStartHealth() const override;
    float GetCurrentHealth() const override { return health; }
    void GainHealth(float) override {}
    void GainHealth(float, float, float) override {}
    bool IsAlive() const override { return health > 0 && node.IsActive(); }
    void SetDieCallback(const Call<Ref<Node>>&) override {}
    void TakeDamage(const Damager& damager, bool ignoreInvincible) override;
    void Destroyed() override { Break(); }
    void Shown() override;

private:
    void Break();
    void DarkAgain() { picture->look.flash = 0; }
    float health = 0;
    double flashAgain = 0;
};

// Another enemy comes out of it: on its own, or first there and then down.
void LetOut(int kind, Vec2 from, std::optional<Vec2> to = {});

// What it leaves to others when it dies.
class Enemy_Heirs : public Enemy_DeathPart {
public:
    Enemy_Heirs(int kind, int count) : kind(kind), count(count) {}

protected:
    void OnDestroyed() override;

private:
    int kind, count;
};

template <class T>  // for rows whose kind has a trick and nothing more
void Give(const EnemyMade& made) { made.node.Add<T>(); }

void AddRocking(Node& body, float degrees, float seconds);

}  // namespace orbitfall
