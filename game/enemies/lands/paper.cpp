#include "game/enemies/lands/paper.h"

#include <algorithm>
#include <cmath>

#include "engine/motion/clips.h"
#include "engine/time/random.h"
#include "engine/time/time.h"
#include "game/battle/field/gp_datas.h"
#include "game/data/enemies/enemy_ids.h"

namespace orbitfall {

// --- fox

bool Fox::IsAlone() const {
    const GP_Datas* battle = GP_Datas::Instance();
    return !battle || std::ranges::none_of(battle->listActiveEnemies, [](const Live<Node>& enemy) {
        return enemy && !enemy->Get<Fox>() && enemy->Position().y > 0;
    });
}

Routine Fox::Hunt() {
    constexpr float leap = 5, fast = 12, patience = 5, lowest = 0.5f;
    co_await Until([this] { return IsIn(); });
    co_await Seconds(0.5f);
    Movement().pace = 0;
    const double until = Time::Now() + patience;
    while (!IsAlone() && Time::Now() < until) co_await NextFrame();
    co_await Tremble(art, 0.6f);
    const Vec2 from = node.Position();
    Vec2 goal = from + Normalized(WayToShip()) * leap;
    goal.y = std::max(goal.y, std::min(lowest, from.y));
    Movement().StopMove();
    Cue();
    while (Vec2(node.Position()) != goal) {
        node.SetPosition(Toward(Vec2(node.Position()), goal, fast * Time::Delta()));
        co_await NextFrame();
    }
    co_await Seconds(1);
    Movement().pace = 1;
    Movement().FlyOff(-90, Movement().listSpeeds.back());
}

// --- drake

void Drake::Frame() {
    if (std::fabs(WayToShip().x) < 0.9f) Cue();
}

// --- galleon

void Galleon::OnHit() {
    const IHealth& health = *node.Get<IHealth>();
    if (!hasBoats || health.GetCurrentHealth() > health.GetStartHealth() / 2) return;
    hasBoats = false;
    const Vec2 from = node.Position();
    for (int i = 0; i < 6; ++i) LetOut(Enemy::Glider, from, from + Vec2{float(i) - 2.5f, 1.2f - 0.3f * std::fabs(float(i) - 2.5f)});
}

// --- oracle

void Oracle::Shown() {
    Enemy_Shell::Shown();
    Start(Answer());
}

Routine Oracle::Answer() {
    while (true) {
        co_await Seconds(1.2f);
        const bool isCross = Random::Int(0, 2);
        const std::string_view answer = isCross ? "Upright" : "Sideways";
        Gun().gun->parentBarrels->SetLocalAngle(isCross ? 0 : 45);
        Open();
        Cue();
        co_await flaps->Played(answer);
        Shut();
    }
}

}  // namespace orbitfall
