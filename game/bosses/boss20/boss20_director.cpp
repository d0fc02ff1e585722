#include "game/bosses/boss20/boss20_director.h"

#include "engine/draw/line.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/bullets/bullet.h"
#include "game/bullets/bullets.h"
#include "game/data/enemies/enemy_get_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/my_physics_2d.h"

namespace orbitfall {

// The thread runs from edge to edge. Only when it is whole do its knots let bullets fall.
Routine Boss20_Director::IEAttackSpiderSilk() {
    constexpr float apart = 1.5f;  // from knot to knot
    const float slant = Random::Float(25, 65);  // never so steep that it runs back over itself
    const std::vector<Vec3> points = MyPhysics2D::GetReflexPoints(pointSpawnSilk->Position(), Random::Int(0, 2) ? -slant
                                                                  : slant - 180, 3, 9.6f);
    std::vector<Live<Node>> sewn;
    std::vector<Vec2> knots;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        const Vec2 from = points[i], way = Vec2(points[i + 1]) - from;
        Node* silk = Summon(Silk, {from, 5});
        if (!silk) co_return;
        const Live<Node> thread = *silk;
        sewn.push_back(thread);
        AudioManager::PlayOneShot(AllClipName::Sfx_Whoosh1);
        float next = apart / 2;
        for (float gone = 0; gone < timeMove;) {
            gone = std::min(timeMove, gone + Time::Delta());
            const float length = Length(way) * gone / timeMove;
            if (thread) thread->Get<Line>()->points = {from, from + way * (gone / timeMove)};
            for (; next < length; next += apart) {
                const Vec2 at = from + way * (next / Length(way));
                if (Node* knot = Summon(Knot, {at, 4.9f})) sewn.push_back(*knot);
                knots.push_back(at);
            }
            co_await NextFrame();
        }
    }
    for (int turn = 0; turn < 2; ++turn) {
        for (const Vec2 knot : knots) Start(DropOne(Random::Float(0.1f, 1.4f), knot));
        co_await Seconds(1.8f);
    }
    for (const Live<Node>& piece : sewn)
        if (piece) PoolingManager::PoolObject(piece.Get());
}

Routine Boss20_Director::DropOne(float delay, Vec2 from) {
    co_await Seconds(delay);
    Fire({.bullet = EnemyBullet::Fang, .from = from, .speed = 4.5f, .damage = Enemy_Get_Datas::GetDamage(damage), .lifetime = 6});
}

void Boss20_Director::OnSpawnBullets(Vec3 at) {
    FireRing({.bullet = EnemyBullet::Piece, .from = at, .angle = Random::Float(0, 30), .speed = 4,
              .damage = Enemy_Get_Datas::GetDamage(damage)}, 12);
}

}  // namespace orbitfall
