// A small battle without end: a ship under the finger, three kinds of enemies, coins.
#pragma once

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/motion/flight_path.h"
#include "game/framework/events.h"
#include "game/ui/popup.h"

namespace orbitfall {

// Whatever can be shot.
class FlightTarget : public Component {
public:
    int health = 1, fullHealth = 1;
    Signal<> onDie;
    void Hurt(int damage);
    void Shown() override { health = fullHealth; }

private:
    void OffHitEffect();
};

class FlightBullet : public Component {
public:
    Vec2 velocity{};
    int damage = 1;
    void Fire(Vec2 from, float angle, float speed);
    void Frame() override;
    void Touched(Shape& other) override;
};

class FlightShip : public Component {
public:
    Own<Node> body;
    Own<Sprite> flames[2];
    int shots = 0;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void Touched(Shape& other) override;

private:
    void OnTouchDown(Vec3 finger);
    void OnTouchMove(Vec3 finger);
    void OnTouchUp() { isHeld = false; }
    void OnDie();
    void Return();
    Routine Shoot();

    bool isHeld = false;
    Vec2 grip{}, target{0, -6};
};

class FlightEnemy : public Component {
public:
    enum Kind { Nipper, Wasp, Lancer };
    Kind kind = Nipper;
    FlightPath path;
    float speed = 4;

    void Created() override;
    void Shown() override;
    void Frame() override;

private:
    void OnDie();
    Routine Attack();
    float travelled = 0;
};

class FlightCoin : public Component {
public:
    Vec2 velocity{};
    void Frame() override;
};

class FlightGround : public Component {
public:
    Own<Sprite> sheets[3];
    void Frame() override;
};

class FirstFlight : public Component {
public:
    Own<Label> textCoins, textKills;
    Own<Sprite> healthBar;
    Own<Popup> pause;
    Own<Node> ship;
    int coins = 0, kills = 0;

    static Ref<FirstFlight> instance;
    static void Register();

    void Created() override;
    void Started() override;
    void Frame() override;
    void Focus(bool hasFocus) override;
    void Escape();
    void OnPressedButtonPause();
    void OnResumed();
    void AddCoin();
    void AddKill() { ++kills; }
    bool IsPaused() const { return pause->node.IsShown(); }

private:
    Routine Waves();
    void Send(FlightEnemy::Kind kind, const FlightPath& path, float speed);
    float shownCoins = 0;
};

}  // namespace orbitfall
