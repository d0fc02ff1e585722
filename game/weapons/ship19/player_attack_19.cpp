/*
 * Strikes the nearest enemy above with two columns and sends out a ring of jewels that each hunt
 * on their own. FireWings redraws the columns at each call but hits only at the shot rate, through
 * Strike, which also leaves lastTarget to set the columns' height. The jewels are built once with
 * the ship, then shown and hidden as needed, not pooled. In a jewel, active covers the time from
 * launch to recall and isAttack the part after the flight out; its hits go back to the weapon
 * through onHit.
 */
#include <algorithm>

#include "engine/draw/line.h"
#include "engine/time/random.h"
#include "game/battle/field/gp_datas.h"
#include "game/bullets/aim.h"
#include "game/weapons/lightning.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/ship.h"

namespace orbitfall {

static void StunFor(const Node* struck, float seconds) {
    Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr;
    if (IStun* stunned = hit ? hit->GetIStun() : nullptr) stunned->Stun(seconds);
}

// A jewel of the crown: it flies out, burns an enemy for as long as it reaches it, and comes back.
class Player19Laser : public Component {
public:
    Own<Node> emitter, parentRotate, lightObject;
    Own<Lightning> line;
    Call<Ref<Node>> onHit;
    bool demo = false;

    void SetLaser(float duration) {
        timeToHide = Time::Now() + duration;
        // A jewel that is already out only gets more time. One on its way back is sent out again
        // from where it is.
        if (std::exchange(active, true)) return;
        StopRoutines();  // it was on its way back
        Start(FlyOut());
    }
    void Hide() {
        Rest();
        StopRoutines();
        if (node.IsActive()) Start(Return());
    }
    void Shown() override {
        // Rest comes first because it clears active. A jewel that was just shown is therefore
        // active when SetLaser follows, which then sets its time without starting a second flight.
        Rest();
        active = true;
        frames.Clear();
        emitter->SetLocalPosition(Vec2{0, 0});
        Start(FlyOut());
    }
    void Hidden() override { Rest(); }
    void Frame() override {
        if (active && Time::Now() > timeToHide) return Hide();
        // Take is called even while the jewel flies, so no hits are saved up for its arrival.
        for (int hits = frames.Take(); hits-- > 0 && isAttack;) Burn();
        // Without a target the jewel eases round to 180, which points outwards because it flies
        // out along the arm's negative y.
        if (target) parentRotate->SetAngle(AngleOf(Vec2(target->Position() - parentRotate->Position())) - 90);
        else parentRotate->SetLocalAngle(parentRotate->LocalAngle()
                                         + TurnBetween(parentRotate->LocalAngle(), 180) * std::min(8 * Time::Delta(), 1.f));
    }

private:
    static constexpr float checkRange = 10;
    void Rest() {
        active = isAttack = false;
        target = {};
        line->SetLightning();
        lightObject->Hide();
    }
    void Burn() {
        const Vec2 from = parentRotate->Position();
        if (!target) {
            std::vector<Ref<Node>> found;
            for (Shape& shape : Contacts::InCircle(from, checkRange, MaskOf(EnemyLayer)))
                if (CanBeAimedAt(shape.node)) found.push_back(shape.node);
            if (!found.empty()) target = Random::Pick(found);
        }
        // A target is kept until it is inactive, no longer valid or 10 away, and the next Burn
        // looks for another. A fresh pick goes through the same test, since a big enemy can touch
        // the circle while its position lies outside.
        if (target && (!target->IsActive() || !IsTarget(*target) || Distance(target->Position(), from) >= checkRange)) target = {};
        lightObject->Show(bool(target));
        if (!target) return line->SetLightning();
        line->SetLightning(from, target->Position());
        onHit(target);
    }
    Routine FlyOut() {
        const Vec2 goal{0, demo ? -1.2f : -3.5f};
        while (Distance(emitter->LocalPosition(), goal) > 1e-3f) {
            emitter->SetLocalPosition(Toward(Vec2(emitter->LocalPosition()), goal, 24 * Time::Delta()));
            co_await NextFrame();
        }
        isAttack = true;
    }
    Routine Return() {
        while (Length(Vec2(emitter->LocalPosition())) > 1e-3f) {
            emitter->SetLocalPosition(Toward(Vec2(emitter->LocalPosition()), Vec2{0, 0}, 30 * Time::Delta()));
            co_await NextFrame();
        }
        node.Hide();
    }
    Ref<Node> target;
    GameFrames frames;
    double timeToHide = 0;
    bool active = false, isAttack = false;
};

// A column of crowns straight up that stuns whom it strikes, and a ring of jewels.
class Player_Attack_19 : public Player_Attack {
public:
    std::array<Own<Lightning>, 2> columns;      // one for each gun
    std::vector<Ref<Player19Laser>> parentDrones;

    void Created() override {
        Player_Attack::Created();
        for (const Ref<Player19Laser>& jewel : parentDrones) jewel->demo = demo, jewel->onHit = {*this, &Player_Attack_19::OnJewelHit};
    }
    void Hidden() override {
        Player_Attack::Hidden();
        for (const Ref<Player19Laser>& jewel : parentDrones) jewel->node.Hide();
    }

protected:
    void ReadDatas() override {
        // The device bonus shortens the interval, but not below 0.06 s, or 0.03 s in super power.
        startShotRate = std::max(Player_Get_Datas::p19_startShotRate * (1 - addRateByDevice), 0.06f);
        superPowerUpShotRate = std::max(Player_Get_Datas::p19_superPowerUpShotRate * (1 - addRateByDevice), 0.03f);
    }
    void Tune() override {
        // The level bonus is taken off after that and has its own floor: from a start of 0.2,
        // level 3 gives 0.11 and level 6 reaches 0.02.
        shotRate = IsSuperPower() ? superPowerUpShotRate : std::max(startShotRate - 0.03f * float(Player_Ingame::Level()), 0.02f);
    }
    int MoreVolleys() const override { return 0; }  // more jewels instead
    void Cease() override {
        for (const Own<Lightning>& column : columns) column->SetLightning();
        for (const Ref<Player19Laser>& jewel : parentDrones)
            if (jewel->node.IsActive()) jewel->Hide();
    }

    void FireWings() override {
        if (Clock() >= timeToShot) {
            timeToShot = Clock() + shotRate;
            for (size_t gun = 0; gun < columns.size(); ++gun) Strike();
        }
        const Vec2 from = node.Position();
        // Reaches to the height of the last struck enemy, but at least 0.8, or 20 up when there is
        // none or it has gone since.
        const float reach = lastTarget ? std::max(lastTarget->Position().y - from.y, 0.8f) : 20;
        for (size_t gun = 0; gun < columns.size(); ++gun) {
            const Vec2 aside{gun ? 0.28f : -0.28f, 0.6f};
            columns[gun]->SetLightning(from + aside, from + Vec2{aside.x * 0.4f, reach});
        }
    }

    void FireMainCannon() override {
        constexpr float lasting[] = {6, 6.8f, 7.5f};
        // The base MoreVolleys is called by name because the override here returns 0. One extra
        // set at rank step 1 gives 2 * 7 = 14 jewels, 25 degrees apart; the division drops the
        // remainder, so the last gap is wider, here 35.
        const int count = (Player_Attack::MoreVolleys() + 1) * (6 + RankStep()), step = 360 / count;
        for (int i = 0; i < int(parentDrones.size()); ++i) {
            Player19Laser& jewel = *parentDrones[size_t(i)];
            if (i >= count) {
                jewel.node.Hide();
                continue;
            }
            jewel.node.SetLocalAngle(float(i * step));
            jewel.node.Show();
            jewel.SetLaser(lasting[RankStep()]);
        }
    }

private:
    void Strike() {
        constexpr float height = 40;
        const Vec2 from = node.Position();
        Ref<Node> nearest;
        float best = height;
        for (Shape& shape : Contacts::InBox(from + Vec2{0, height / 2}, {1, height}, 0, targetLayer)) {
            const float above = shape.node.Position().y - from.y;
            if (above >= 0 && above < best) best = above, nearest = shape.node;
        }
        // Stored even when null, so the columns go back to full height once nothing is above.
        lastTarget = nearest;
        if (!nearest || !Obj_Collider::Of(*nearest)) return;
        const Vec2 at{from.x, nearest->Position().y};
        // Limits the picture, not the damage: hits that follow within 0.15 s pass 0 as the effect.
        const bool isSeen = Clock() >= timeToFlash;
        if (isSeen) timeToFlash = Clock() + 0.15;
        // Stunning comes before the damage test, so an enemy that can't be damaged is stunned too.
        StunFor(nearest.Get(), 0.6f);
        if (!Obj_Collider::Of(*nearest)->GetIDamageable()) return;
        WingHit(nearest.Get());
        Blast(at, 2, isSeen ? Effect::SmallBurst : 0, [this](Node& near) { Hurt(&near, 0.3f * PlainWingDamage()); });
    }
    void OnJewelHit(Ref<Node> struck) {
        MainHit(struck.Get());
        StunFor(struck.Get(), 0.6f);
    }
    double timeToFlash = 0;
    float startShotRate = 0, superPowerUpShotRate = 0, shotRate = 0;
    Ref<Node> lastTarget;
};

static void BuildJewel(Node& under, Player_Attack_19& weapon) {
    // The ring angle turns the arm, the flight moves the emitter along it, and the aim turns the
    // turret, so the three movements don't disturb each other.
    Node& arm = Holder(under);
    Player19Laser& jewel = arm.Add<Player19Laser>();
    Node& emitter = Holder(arm);
    Node& turret = Holder(emitter);
    Picture(turret, "tool_diadem", {0, 0}).node.SetLocalScale(0.8f);
    jewel.lightObject = Light(turret, "fx_glow", {0, 0.2, -0.1}, {1, 1}, ShipLight::Ice).node;
    jewel.emitter = emitter;
    jewel.parentRotate = turret;
    jewel.line = AddLightning(arm, "beam_diadem_jewel", 0.3f, 4);
    // Has to come after the fields are set, since Hidden calls Rest, which uses line and
    // lightObject.
    arm.Hide();
    weapon.parentDrones.push_back(jewel);
}

void AddShip19() {
    AddShip(ShipId::Diadem, [](Node& node) {
        Player_Attack_19& weapon = BuildShip<Player_Attack_19>(node, ShipId::Diadem);
        for (Own<Lightning>& column : weapon.columns) column = AddLightning(node, "beam_diadem", 0.8f, 14);
        Node& ring = Holder(node, {0, 0, 0.3});
        // Enough for three sets of 8, the count at rank step 2 with two extra sets.
        for (int i = 0; i < 24; ++i) BuildJewel(ring, weapon);
    });
}

}  // namespace orbitfall
