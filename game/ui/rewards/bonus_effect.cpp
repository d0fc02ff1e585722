#include "game/ui/rewards/bonus_effect.h"

#include <algorithm>

#include "engine/time/random.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/layers.h"
#include "game/framework/get_pos_plugin.h"

namespace orbitfall {

constexpr float RewardDepth = -85;  // over all boards and popups

Ref<BonusEffect> BonusEffect::Instance;
Ref<Sub_EfxGcoinExp> Sub_EfxGcoinExp::instance;

// Along the curve, then straight after a target that has moved. It ends where its target does.
Routine EffectMove::MoveControl(Vec2 positionMediate, Ref<Node> end, float speed) {
    Sprite& icon = *node.Get<Sprite>();
    const Vec3 places[] = {{Vec2(node.Position()), 0}, {positionMediate, 0}, {end ? Vec2(end->Position()) : positionMediate, 0}};
    const std::vector<Vec3> curve = GetPosPlugin::GetLisPosBezier(places, speed * 0.1f, false);
    float alpha = 0.5f;
    const auto isFlying = [&end] { return end && end->IsActive(); };
    for (size_t i = 0; i < curve.size() && isFlying(); i += size_t(std::max(1.f, speed))) {
        icon.look.tint.a = std::min(alpha, 1.f);
        alpha += 2.5f / float(curve.size());
        node.SetPosition(Vec2(curve[i]));
        co_await NextFrame();
    }
    for (Vec3 place = curve.back(); isFlying() && Vec2(place) != Vec2(end->Position());) {
        place = Toward(place, Vec3(Vec2(end->Position()), 0), speed * 0.1f);
        node.SetPosition(Vec2(place));
        co_await NextFrame();
    }
    if (end) onEnd();
    node.Hide();
}

void BonusEffect::Created() {
    Instance = *this;
    allSeed = node.AddChild("All Seed", {0, 0, RewardDepth});
    allSeed->layer = InterfaceLayer;
}

void BonusEffect::ShowStatic(Node& start, Node& target, std::string_view iconBonus, const Call<>& onEnd, float objScale, int number,
                             Colour light) {
    if (!Instance) return;
    Instance->onEnd = onEnd;
    Instance->Start(Instance->ShowControl(start, start.Position(), target, std::string(iconBonus), objScale, number, light));
}

void BonusEffect::ShowStatic(Vec2 start, Node& target, std::string_view iconBonus, const Call<>& onEnd, Colour light) {
    if (!Instance) return;
    Instance->onEnd = onEnd;
    Instance->Start(Instance->ShowControl(nullptr, start, target, std::string(iconBonus), -1, -1, light));
}

void BonusEffect::SetSeedActiveStatic(bool active) {
    if (Instance && Instance->allSeed) Instance->allSeed->Show(active);
}

EffectMove& BonusEffect::FreeSeed() {
    const auto free = std::find_if(listSeed.begin(), listSeed.end(), [](const Ref<EffectMove>& seed) { return !seed->node.IsActive(); });
    if (free != listSeed.end()) return **free;
    Node& seed = allSeed->MakeHidden([](Node& made) {
        made.name = "Seed";
        made.Add<Particles>(Spray{.rate = 60, .life = 0.25f, .speed = 0, .size = 1.3f, .endSize = 0.2f, .isLight = true, .order = 3})
            .isRealTime = true;
        made.Add<Sprite>().order = 4;
        made.Add<EffectMove>();
    });
    return *listSeed.emplace_back(seed.Get<EffectMove>());
}

Routine BonusEffect::ShowControl(Ref<Node> start, Vec2 place, Ref<Node> target, std::string iconBonus, float objScale, int number,
                                 Colour light) {
    for (int left = number < 0 ? countSeed : number; left > 0 && target && target->IsActive() && allSeed->IsActive(); --left) {
        AudioManager::PlayOften(AllClipName::Sfx_CollectCoin, 0.8f, 0.13f);
        if (start) place = start->Position();
        const Vec2 from = place + Vec2{Random::Float(-0.5f, 0.5f), Random::Float(-0.5f, 0.5f)};
        EffectMove& seed = FreeSeed();
        seed.onEnd = onEnd;
        seed.node.Get<Sprite>()->picture = &Pictures::Get(iconBonus);
        seed.node.Get<Particles>()->spray.colour = {light.Faded(0.5f), light.Faded(0)};
        seed.node.SetPosition(from);
        seed.node.SetLocalScale(objScale < 0 ? size.Pick() : objScale);
        seed.node.Show();
        seed.Move(from + Turned({radius, 0}, float(Random::Int(0, 360))), *target, speedSeed.Pick());
        co_await NextFrame();
    }
}

// --- kinds

struct RewardKind {
    std::string_view icon;
    Colour light;
};
constexpr RewardKind RewardKinds[] = {{"icon_coin", Gold},
                                      {"icon_gem", Colour(0x2fa8ffu)},
                                      {"icon_energy", Colour(0xffd84au)},
                                      {"icon_key_0", Colour(0x2388ffu)},
                                      {"icon_key_1", Colour(0x9455ffu)},
                                      {"icon_key_2", Gold},
                                      {"icon_medal_arena", Gold},
                                      {"icon_wing_coin", Gold},
                                      {"icon_medal_pvp", Colour(0x9455ffu)}};

Node* Sub_EfxGcoinExp::Counter(TypeEfxGcoinExp type) {
    if (!instance) return nullptr;
    switch (type) {
        case TypeEfxGcoinExp::Gcoin:
            return instance->traPosGcoin.Get();
        case TypeEfxGcoinExp::Gem:
            return instance->traPosGem.Get();
        case TypeEfxGcoinExp::Energy:
            return instance->traPosEnergy.Get();
        case TypeEfxGcoinExp::Medal:
            return instance->traPosMedal.Get();
        case TypeEfxGcoinExp::PVPMedal:
            return instance->traPosPVPMedal.Get();
        default:
            return instance->traPosEventCoin1.Get();
    }
}

void Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp type, Node& start, Node* end, float objScale, int number) {
    SetActiveFx(true);
    if (!end) end = Counter(type);
    const RewardKind& kind = RewardKinds[int(type)];
    if (end) BonusEffect::ShowStatic(start, *end, kind.icon, {}, objScale, number, kind.light);
}

void Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp type, Vec2 start) {
    SetActiveFx(true);
    const RewardKind& kind = RewardKinds[int(type)];
    if (Node* end = Counter(type)) BonusEffect::ShowStatic(start, *end, kind.icon, {}, kind.light);
}

void Sub_EfxGcoinExp::Spend(TypeEfxGcoinExp type, Node& thing, Node* counter) {
    constexpr int coins = 10;
    if (!counter) counter = Counter(type);
    if (counter) CallEffectStatic(type, *counter, &thing, -1, coins);
}

void AddRewardEffects(Node& scene) {
    scene.Add<BonusEffect>().radius = 3;
    scene.Add<Sub_EfxGcoinExp>();
}

}  // namespace orbitfall
