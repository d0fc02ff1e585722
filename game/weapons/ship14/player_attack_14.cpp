/*
 * Scatters bullets from three muzzles at random angles and sends out turrets that aim and fire by
 * themselves. FireMainCannon takes turrets from the pool, gives them the hit callback and a post
 * beside the ship, and keeps them in allMainBullets. Serve carries a turret through flight, stay
 * and return, while Frame aims it and shoots as long as isAttack is set. When the weapon is
 * hidden, the turrets in that list are called back early.
 */
#include <algorithm>

#include "engine/time/random.h"
#include "game/bullets/aim.h"
#include "game/weapons/gun.h"
#include "game/weapons/ship.h"

namespace orbitfall {

// A turret that takes its post beside the ship, fires for a while, and comes home.
class Player14_Clone : public Component {
public:
    Own<Node> parentRotate;
    std::array<Own<Node>, 2> barrels;
    BulletCall onHit;

    void Deploy(Node& ship, Vec2 post) { Start(Serve(ship, post)); }
    void Recall(Node& ship) {
        // Serve has to stop first, or two routines would move the turret and both would hand it to
        // the pool.
        StopRoutines();
        Start(GoHome(ship));
    }
    // Clears the flag for a turret that is hidden while still firing, so it doesn't come out of
    // the pool shooting before Deploy.
    void Hidden() override { isAttack = false; }
    void Frame() override {
        const Ref<Node> target = Nearest(Contacts::InBox({0, 0}, {10.8f, 24}, 0, MaskOf(EnemyLayer)), node.Position(), 1e9f,
                                         IsWorthAMissile);
        const float now = parentRotate->Angle(), aim = target ? AngleOf(Vec2(target->Position() - node.Position())) - 90 : 0;
        // Closes a share of the remaining turn: at 0.02 s a frame that is 16%, or 8 of 50 degrees.
        // The clamp keeps a long frame from swinging past the aim.
        parentRotate->SetAngle(now + TurnBetween(now, aim) * std::clamp(8 * Time::Delta(), 0.f, 1.f));
        if (!isAttack || Time::Now() < timeToShot) return;
        // Counted from now, so a turret that has been idle fires one salvo and not the ones it
        // missed.
        timeToShot = Time::Now() + 0.25;
        node.Get<Clips>()->Play("Kick");
        for (const Own<Node>& barrel : barrels)
            Fire({.bullet = 88018, .from = barrel->Position(), .angle = barrel->Angle(), .speed = 18, .lifetime = 2,
                  .force = BulletForceType::Ally, .onCollision = onHit, .scale = 0.8f});
    }

private:
    Routine Serve(Ref<Node> ship, Vec2 post) {
        isAttack = true;
        // The post is measured from the ship again in each frame, so the turret follows a moving
        // ship. Once within 0.5 it stays where it is, even if the ship moves on. If the ship is
        // gone, the flight is cut short and the 5.5 s still pass before it leaves.
        while (ship && Distance(node.Position(), Vec2(ship->Position()) + post) > 0.5f) {
            node.SetPosition(Toward(Vec2(node.Position()), Vec2(ship->Position()) + post, 6 * Time::Delta()));
            co_await NextFrame();
        }
        co_await Seconds(5.5f);
        co_await GoHome(ship);
    }
    Routine GoHome(Ref<Node> ship) {
        isAttack = false;
        while (ship && Distance(node.Position(), ship->Position()) > 0.5f) {
            node.SetPosition(Toward(Vec2(node.Position()), Vec2(ship->Position()), 12 * Time::Delta()));
            co_await NextFrame();
        }
        PoolingManager::PoolObject(&node);
    }
    bool isAttack = false;
    double timeToShot = 0;
};

// Chicks that flutter off to all sides, and turrets that hatch.
class Player_Attack_14 : public Player_Gun {
public:
    std::array<Own<Node>, 3> barrel;

    void Hidden() override {
        Player_Attack::Hidden();
        Player_Ingame* home = playerIngameScript();
        allMainBullets.CallBack([home](Node& turret) {
            if (home) turret.Get<Player14_Clone>()->Recall(home->node);
            else PoolingManager::PoolObject(&turret);
        });
    }

protected:
    void Volley(int) override {
        const bool isSuper = IsSuperPower();
        const float widest = isSuper ? 86 : 68;
        for (const Own<Node>& muzzle : barrel) {
            const float turn = Random::Float(-widest, widest), aside = Random::Float(0, isSuper ? 0.2f : 0.1f);
            FireBullet(Vec2(muzzle->Position()) + Vec2{turn > 0 ? aside : -aside, 0.5f}, turn + muzzle->Angle(), 8);
        }
    }
    void FireMainCannon() override {
        static constexpr Vec2 posts[] = {{-1.9f, 0.4f}, {1.9f, 0.4f}, {-2.6f, -0.9f}, {2.6f, -0.9f}};
        Node& ship = playerIngameScript()->node;  // stays while ships change
        for (int i = 0; i < 2 + RankStep(); ++i) {
            Node* turret = PoolingManager::GetObject(88025, {node.Position().x, node.Position().y, GameLayer::layerBullet});
            if (!turret) continue;
            Player14_Clone& gun = *turret->Get<Player14_Clone>();
            gun.onHit = MainCall();
            turret->Show();
            const float crowd = MoreVolleys() ? 0.5f : 0;  // several sets don't stand on each other
            gun.Deploy(ship, posts[i] + Vec2{Random::Float(-crowd, crowd), Random::Float(-crowd, crowd)});
            allMainBullets.Add(*turret);
        }
    }

private:
    SentOut allMainBullets;
};

static void BuildTurret(Node& node) {
    Player14_Clone& turret = node.Add<Player14_Clone>();
    Picture(node, "tool_brood", {0, 0});
    Node& gun = Holder(node, {0, 0, -0.1});
    Sprite& body = Picture(gun, "tool_brood_gun", {0, 0});
    for (const int side : {0, 1}) turret.barrels[size_t(side)] = Holder(gun, {side ? 0.1 : -0.1, 0.4});
    turret.parentRotate = gun;
    // Only the picture recoils. The barrels hang beside it under the gun, so they turn with the
    // aim, but the kick doesn't shift the place where bullets start.
    node.Add<Clips>().Add("Kick", 0.2f).Move(body.node, {{0, {0, -0.06f}}, {0.2f, {0, 0}, Ease::OutQuad}});
}

void AddShip14() {
    AddShip(ShipId::Brood, [](Node& node) {
        Player_Attack_14& weapon = BuildShip<Player_Attack_14>(node, ShipId::Brood);
        for (const int i : {0, 1, 2}) weapon.barrel[size_t(i)] = Holder(node, {0.4 * (i - 1), i == 1 ? 0.3 : 0});
    });
    AddPooled(88025, BuildTurret);
}

}  // namespace orbitfall
