#include "game/weapons/lightning.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/sprite.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/aim.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

void Lightning::SetLightning(Vec2 start, Vec2 end) {
    lineRenderer->points = {start, end};
    for (const auto& [mark, place] : {std::pair{rayMuzzle, start}, {rayImpact, end}})
        if (mark) mark->SetPosition(place), mark->Show();
}

void Lightning::SetLightning() {
    lineRenderer->points.clear();
    for (const Ref<Node>& mark : {rayMuzzle, rayImpact})
        if (mark) mark->Hide();
}

void Lightning::Frame() {
    if (jumps && Time::Frame() % 3 == 0)
        lineRenderer->shift = std::fmod(lineRenderer->shift + 0.37f + 0.61f * float(Time::Frame() % 7), 100.f);
    else if (!jumps) lineRenderer->shift = std::fmod(lineRenderer->shift + UVTime * Time::Delta(), 100.f);
}

void ChainBolts::Hide() {
    for (const Ref<Lightning>& line : lines) line->SetLightning();
}

void ChainBolts::Choose(Vec2 from, float range, unsigned layers) {
    std::erase_if(targets, [&](const Ref<Node>& target) { return !IsThereAndAlive(target) || Distance(target->Position(), from) > range; });
    if (targets.size() < lines.size())
        if (const Ref<Node> another = NearestPrey(from, range, layers, targets)) targets.push_back(another);
}

bool IsThereAndAlive(const Ref<Node>& target) {
    Obj_Collider* hit = target && target->IsActive() ? Obj_Collider::Of(*target) : nullptr;
    const IAlive* alive = hit ? hit->GetIAlive() : nullptr;
    return alive && alive->IsAlive();
}

Ref<Node> NearestPrey(Vec2 centre, float radius, unsigned layers, const std::vector<Ref<Node>>& but) {
    return Nearest(Contacts::InCircle(centre, radius, layers), centre, radius + 1, [&](const Node& found) {
        return std::find(but.begin(), but.end(), &found) == but.end() && CanBeAimedAt(found);
    });
}

bool HitsShield(Vec2 from, const Ref<Node>& target, unsigned layers, float damage, Vec2& end) {
    end = target->Position();
    for (const LineHit& hit : Contacts::OnLine(from, end, layers)) {
        if (&hit.shape->node == target.Get()) break;
        if (hit.shape->node.tag != ShieldTag) continue;
        end = hit.place;
        Hurt(&hit.shape->node, damage);
        return true;
    }
    return false;
}

float FinishingBlow(float damage, Obj_Collider& hit) {
    const IHealth* health = hit.GetIHealth();
    const bool isWeak = health && health->GetCurrentHealth() < health->GetStartHealth() * 0.3f;
    if (!isWeak || Random::Float(0, 1) > Player_Get_Datas::KillPercentWhenEnemyHpBelow30()) return damage;
    return health->GetStartHealth() - health->GetCurrentHealth();
}

Lightning& AddLightning(Node& under, std::string_view picture, float width, float slide) {
    Node& node = under.AddChild("bolt", {0, 0, 0.2});
    Lightning& bolt = node.Add<Lightning>();
    Line& line = node.Add<Line>(picture, width);
    line.repeat = line.picture->size.y * width / line.picture->size.x;
    line.look.isLight = true;
    bolt.lineRenderer = line;
    bolt.UVTime = slide;
    Sprite& flare = node.AddChild("impact", {0, 0, -0.1}).Add<Sprite>("fx_flare");
    flare.size = {0.8f, 0.8f};
    flare.look.tint = Colour(0x8ff4ffu);
    flare.look.isLight = true;
    bolt.rayImpact = flare.node;
    return bolt;
}

}  // namespace orbitfall
