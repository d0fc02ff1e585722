#include "game/waves/meteorites.h"

#include "engine/scene/templates.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/ui/make.h"

namespace orbitfall {

void Meteorite::SetMeteorInfo(float spdMove, float spdRotate, float color, float startAngle, Vec3 startPos) {
    speedMove = spdMove;
    speedRotate = spdRotate;
    node.SetPosition(startPos);
    node.SetAngle(startAngle);
    stone->look.tint = {color, color, color, 1};
    moving = true;
}

void Meteorite::Frame() {
    constexpr float lowest = -20;
    if (!moving) return;
    node.Translate(node.Right() * speedMove * Time::Delta());
    stone->node.SetLocalAngle(stone->node.LocalAngle() + speedRotate * Time::Delta());
    if (node.Position().y < lowest) PoolingManager::PoolObject(&node);
}

static float Within(Vec2 range) { return Random::Float(range.x, range.y); }

void MeteoriteGenerator::Started() {
    time = Within(minmaxTime);
    Repeat(1, time, &MeteoriteGenerator::SpawnMeteorite);  // always as often as was drawn here
}

void MeteoriteGenerator::SpawnMeteorite() {
    if (!IsOn()) return;
    Node* made = PoolingManager::GetObject(Meteorite::FirstId + Random::Int(0, Meteorite::Count));
    if (!made) return;
    Meteorite& meteorite = *made->Get<Meteorite>();
    made->SetLocalScale(meteorite.size * node.LocalScale().x);
    const float speed = Within(minmaxSpdMove), spin = Within(minmaxSpdRotate), grey = Within(minmaxColor);
    const float x = Random::Float(minX, maxX), y = Random::Float(minY, maxY), depth = node.Position().z + Within(minmaxZ);
    meteorite.SetMeteorInfo(speed, spin, grey, node.Angle(), {x, y, depth});
    made->Show();
    time = Within(minmaxTime);
}

static void BuildMeteorite(Node& node, int number) {
    Meteorite& meteorite = node.Add<Meteorite>();
    meteorite.stone = Picture(node, "meteor_" + std::to_string(number), {0, 0});
}

void AddMeteorites() {
    for (int i = 0; i < Meteorite::Count; ++i) Templates::Add(PoolingManager::PathOf(Meteorite::FirstId + i), Builder(BuildMeteorite, i));
}

void AddMeteoriteGenerator(Node& under) {
    Node& node = Holder(under);
    node.SetLocalAngle(-82);
    MeteoriteGenerator& generator = node.Add<MeteoriteGenerator>();
    generator.minmaxSpdMove = {0.9f, 2.2f};
    generator.minmaxSpdRotate = {-35, 35};
    generator.minmaxZ = {-0.5f, 0.5f};
    generator.minmaxColor = {0.25f, 0.5f};
    generator.minmaxTime = {1.6f, 3.2f};
}

}  // namespace orbitfall
