#include "game/enemies/lands/tricks.h"

#include <algorithm>

#include "engine/motion/clips.h"
#include "engine/time/time.h"
#include "game/battle/field/effects.h"
#include "game/battle/field/gp_datas.h"
#include "game/battle/field/gp_states.h"
#include "game/enemies/enemy_sub.h"
#include "game/framework/base/layers.h"
#include "game/ui/make.h"

namespace orbitfall {

Node* Enemy_Trick::Ship() {
    const GP_Datas* battle = GP_Datas::Instance();
    return battle ? battle->player.Get() : nullptr;
}

Vec2 Enemy_Trick::WayToShip() const {
    const Node* ship = Ship();
    return ship ? Vec2(ship->Position() - node.Position()) : Vec2{0, -1};
}

Routine Enemy_Trick::Tremble(Ref<Node> part, float seconds) {
    const float angle = part->LocalAngle();
    for (const double end = Time::Now() + seconds; Time::Now() < end;) {
        part->SetLocalAngle(angle + 7 * std::sin(float(end - Time::Now()) * 70));
        co_await NextFrame();
    }
    part->SetLocalAngle(angle);
}

void Enemy_Trick::Burst(int effect) const {
    if (Node* burst = PoolingManager::GetObject(effect, node.Position() - Vec3{0, 0, 0.5f})) burst->Show();
}

void Enemy_Heading::Shown() {
    last = node.Position();
    isFirst = true;
}

void Enemy_Heading::Frame() {
    constexpr float turning = 14;  // share of the way that is left, a second
    const Vec2 way = Vec2(node.Position()) - std::exchange(last, node.Position());
    if (Length(way) < 0.005f) return;
    const float turn = TurnBetween(body->Angle(), AngleOf(way) + 90);
    body->SetAngle(body->Angle() + turn * (std::exchange(isFirst, false) ? 1 : std::min(1.f, turning * Time::Delta())));
}

void Enemy_Aside::MoveAside(Vec2 to) {
    node.Translate(Movement().IsFixedToWay() ? to : to - aside);
    aside = to;
}

// --- weaving

void Enemy_Weave::Shown() {
    Enemy_Aside::Shown();
    turn = 0;
    again = 0;
}

Vec2 Enemy_Weave::At(float turn) const {
    const float angle = 2 * Pi * turn;
    switch (figure) {
        case Zigzag: return reach * std::asin(std::sin(angle)) * 2.f / Pi;
        case Hops: return reach * std::sin(angle / 2);
        case Loops: return reach * Vec2{std::sin(angle), std::cos(angle) - 1};
        case Curves: return reach * std::sin(angle);
    }
    return {};
}

void Enemy_Weave::Frame() {
    if (!Movement().IsMoving()) return;
    turn = std::fmod(turn + Time::Delta() / period, 1.f);
    MoveAside(At(turn));
    if (figure == Curves) return;
    const float mark = figure == Zigzag ? 0.25f : 0.5f, every = figure == Zigzag ? 0.5f : 1;
    constexpr float rest = 2.6f;
    Gun_Warning* gun = node.Get<Gun_Warning>();
    if (!gun || Time::Now() < again || std::fmod(mark - turn + 1, every) * period > gun->seconds) return;
    if (gun->Cue()) again = Time::Now() + rest;
}

// --- strain

void Enemy_Strain::Frame() {
    const bool isLit = Gun().IsLit();
    strain = Toward(strain, isLit, Time::Delta() / (isLit ? Gun().seconds : 0.4f));
    art->SetLocalScale(Mix(Vec2{1, 1}, most.size, strain));
    art->SetLocalAngle(most.tilt * strain + most.shake * strain * std::sin(strain * Gun().seconds * 70));
    Movement().pace = Mix(1.f, most.pace, std::min(1.f, 4 * strain));
    recoil = std::exchange(wasLit, isLit) && !isLit ? most.kick : Toward(recoil, 0, Time::Delta());
    art->Parent()->SetLocalPosition(Vec2{0, recoil});
}

// --- pulling

void Enemy_Pull::Add(const EnemyMade& made, Vec2 mouth, float speed, float reach, bool always) {
    Enemy_Pull& pull = made.node.Add<Enemy_Pull>();
    pull.speed = speed, pull.reach = reach, pull.always = always;
    Node& rings = Holder(made.node, Vec3(mouth, 0.1f));
    pull.rings = rings;
    for (int i = 0; i < 2; ++i) {
        Sprite& ring = Picture(rings, "fx_ring", {0, 0}, {2.6, 2.6});
        ring.look.tint = Colour(0x9fd8ffu);
        ring.look.isLight = true;
        Clips& clips = ring.node.Add<Clips>();
        clips.first = "Draw";
        const float half = i ? 0.45f : 0;
        clips.Add("Draw", 0.9f)
            .Scale(ring.node, {{0, i ? 0.6f : 1.1f}, {0.9f - half, 0.1f}, {0.9f - half + 0.001f, 1.1f}, {0.901f, i ? 0.6f : 1.1f}})
            .Loop();
        ring.node.opacity = 0.35f;
    }
}

void Enemy_Pull::Frame() {
    const bool isPulling = IsIn() && (always || Gun().IsLit());
    rings->Show(isPulling);
    const Vec2 way = WayToShip();
    if (isPulling && GP_States::IsPlaying() && Ship() && Length(way) < reach) Ship()->Translate(-Normalized(way) * speed * Time::Delta());
}

// --- shells and pieces

void Enemy_Shell::SetShut(bool on) {
    if (isShut == on) return;
    isShut = on;
    node.Get<Enemy_Health>()->noDamage = on;
    Enemy_Display& display = *node.Get<Enemy_Display>();
    display.OffHitEffect();
    std::swap(display.hitableRenderers, spared);
}

Enemy_Piece& Enemy_Piece::Add(Node& node, std::string_view picture, At at, float radius, float share) {
    Node& place = Holder(node, at);
    place.layer = EnemyLayer;
    place.tag = EnemyTag;
    place.Add<Shape>().SetCircle(radius);
    place.Add<Obj_Collider>(place);
    Enemy_Piece& piece = place.Add<Enemy_Piece>();
    piece.owner = node;
    piece.share = share;
    piece.picture = Picture(place, picture, {0, 0});
    return piece;
}

float Enemy_Piece::GetStartHealth() const { return share * owner->Get<Enemy_Datas>()->StartHpPoint; }

void Enemy_Piece::Shown() {
    health = GetStartHealth();
    DarkAgain();
}

void Enemy_Piece::TakeDamage(const Damager& damager, bool) {
    if (!(health > 0) || !owner->Get<ICanAttack>()->IsCanAttack()) return;
    health -= damager.damage;
    if (Time::Now() >= flashAgain) {
        flashAgain = Time::Now() + 0.125;
        picture->look.flash = 0.5f;
        After(0.05f, &Enemy_Piece::DarkAgain);
    }
    if (health <= 0) Break();
}

void Enemy_Piece::Break() {
    health = 0;
    if (Node* blast = PoolingManager::GetObject(Effect::SmallBlast, node.Position() - Vec3{0, 0, 0.5f})) blast->Show();
    node.Hide();
    onBroken();
}

// --- others

void LetOut(int kind, Vec2 from, std::optional<Vec2> to) {
    Node* node = PoolingManager::GetObject(kind);
    Enemy_Sub* enemy = node ? node->Get<Enemy_Sub>() : nullptr;
    if (!enemy) return;
    Post<EventID::OnSpawnEnemy>(*node);
    if (!to) return enemy->SetPosition({from, GameLayer::layerEnemy});
    const Vec2 route[] = {from, *to, {to->x, -18}};
    enemy->SetWaypoints(route);
}

void Enemy_Heirs::OnDestroyed() {
    const Vec2 from = node.Position();
    for (int i = 0; i < count; ++i) LetOut(kind, from, from + Vec2{1.1f * (float(i) - float(count - 1) / 2), i % 2 ? 0.7f : 0.3f});
}

void AddRocking(Node& body, float degrees, float seconds) {
    Clips& clips = body.Add<Clips>();
    clips.first = "Rock";
    clips.Add("Rock", seconds)
        .Turn(body, {{0, 0},
                     {seconds / 4, degrees, Ease::OutSine},
                     {seconds * 3 / 4, -degrees, Ease::InOutSine},
                     {seconds, 0, Ease::InSine}})
        .Loop();
}

}  // namespace orbitfall
