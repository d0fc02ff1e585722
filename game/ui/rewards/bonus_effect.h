// Rewards on their way: small icons burst out where they were won and fly to their counter. Nothing waits for them.
//   Sub_EfxGcoinExp::CallEffectStatic(TypeEfxGcoinExp::Gem, cell);
#pragma once

#include <string>
#include <vector>

#include "engine/draw/particles.h"
#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"

namespace orbitfall {

// One icon.
class EffectMove : public Component {
public:
    Call<> onEnd;  // when it has reached its target
    void Move(Vec2 positionMediate, Node& end, float speed) { Start(MoveControl(positionMediate, end, speed)); }
    void Hidden() override { node.Hide(); }  // also when all of them are switched off: its flight is over

private:
    Routine MoveControl(Vec2 positionMediate, Ref<Node> end, float speed);
};

// The bursts of a scene.
class BonusEffect : public Component {
public:
    float radius = 1;  // of the bend at the start of a flight
    int countSeed = 50;
    Range speedSeed{2, 4.9f};
    Range size{0.36f, 0.56f};

    // Without a size and a number they are the usual ones. A start that moves is followed.
    static void ShowStatic(Node& start, Node& target, std::string_view iconBonus, const Call<>& onEnd = {}, float objScale = -1,
                           int number = -1, Colour light = Gold);
    static void ShowStatic(Vec2 start, Node& target, std::string_view iconBonus, const Call<>& onEnd = {}, Colour light = Gold);
    static void SetSeedActiveStatic(bool active);

    void Created() override;

private:
    Routine ShowControl(Ref<Node> start, Vec2 place, Ref<Node> target, std::string iconBonus, float objScale, int number, Colour light);
    EffectMove& FreeSeed();

    static Ref<BonusEffect> Instance;
    Ref<Node> allSeed;
    std::vector<Ref<EffectMove>> listSeed;
    Call<> onEnd;
};

enum class TypeEfxGcoinExp { Gcoin, Gem, Energy, Key0, Key1, Key2, Medal, EventCoin1, PVPMedal };

// Knows the icon of each reward and its counter. The resource bar names its counters; without one nothing flies.
class Sub_EfxGcoinExp : public Component {
public:
    Ref<Node> traPosGcoin, traPosGem, traPosEnergy, traPosMedal, traPosPVPMedal, traPosEventCoin1;
    static Ref<Sub_EfxGcoinExp> instance;

    static void CallEffectStatic(TypeEfxGcoinExp type, Node& start, Node* end = nullptr, float objScale = -1, int number = -1);
    static void CallEffectStatic(TypeEfxGcoinExp type, Vec2 start);
    static void Spend(TypeEfxGcoinExp type, Node& thing, Node* counter = nullptr);  // the other way: into what was bought
    static void SetActiveFx(bool actived) { BonusEffect::SetSeedActiveStatic(actived); }

    void Created() override { instance = *this; }

private:
    static Node* Counter(TypeEfxGcoinExp type);
};

void AddRewardEffects(Node& scene);

}  // namespace orbitfall
