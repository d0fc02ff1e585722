#include "game/weapons/saw_attack.h"

#include <algorithm>

#include "game/weapons/ship.h"

namespace orbitfall {

void Saw_Attack::Tune() {
    const bool isSuper = IsSuperPower();
    sawPhysics->SetLayer(isSuper ? MaskOf(EnemyLayer, EnemyBulletLayer) : MaskOf(EnemyLayer));
    sawRenderer->picture = &Pictures::Get(sawSprites[isSuper]);
    size = (isSuper ? super : std::min(smallest + 0.1f * float(Player_Ingame::Level()), largest)) * (1 + addRangeByDevice);
}

void Saw_Attack::Begin() {
    sawPhysics->onCollision = {*this, &Saw_Attack::OnCollision};
    if (!std::exchange(hide, false)) return;
    place = node.Position();
    saw->SetLocalScale(size);
    saw->Show();
}

void Saw_Attack::Cease() {
    hide = true;
    saw->Hide();
}

void DragSaw(Node& saw, Vec2& place, Vec2 ship, const SawPull& pull, float seconds) {
    constexpr float reach = 0.5f, growing = 4;
    place += (ship - place) * std::clamp(pull.lerp * seconds, 0.f, 1.f);
    place = {std::clamp(place.x, ship.x - reach, ship.x + reach), std::clamp(place.y, ship.y - reach, ship.y + reach)};
    saw.SetPosition(place);
    saw.SetLocalScale(Toward(saw.LocalScale().x, pull.size, growing * seconds));
    saw.SetLocalAngle(saw.LocalAngle() + pull.spin * seconds);
}

void Saw_Attack::Late() {
    if (!hide) DragSaw(*saw, place, node.Position(), {speedSawLerp, size, 600}, Time::Delta());
}

void Saw_Attack::OnCollision(Ref<Node> struck) {
    if (!struck || !Obj_Collider::Of(*struck)) return;
    if (Node* effect = PoolingManager::GetObject(Effect::Hit, struck->Position() - Vec3{0, 0, 0.4f})) effect->Show();
    WingHit(struck.Get());
}

void AddSaw(Saw_Attack& weapon, std::string_view picture, std::string_view superPicture, float width, float atSize) {
    Node& saw = Holder(weapon.node, {0, 0, 0.2});
    saw.layer = PlayerBulletLayer;
    const Vec2 own = Vec2{1, 1} * (width / atSize);
    weapon.sawRenderer = Picture(saw, picture, {0, 0}, own);
    Light(saw, "fx_whirl", {0, 0, -0.05}, own).look.tint.a = 0.5f;
    weapon.sawSprites = {picture, superPicture};
    weapon.saw = saw;
    weapon.sawPhysics = saw.Add<Saw_Physics>();
    saw.Add<Shape>().SetCircle(own.x / 2);
    saw.Hide();
}

}  // namespace orbitfall
