// The event bus: components that hold no references to each other talk through it. Each event fixes what it carries.
//   Listen<EventID::WaveEndedEvent>(*this, &MapController::OnWaveEnded);
//   Post<EventID::WaveEndedEvent>(7);
// It ends with its scene; listeners end with their component.
#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// Declarations are enough to name these as payloads. Code that posts a BoardEvent or
// BoardActiveEvent needs the full struct from board.h as well, since payloads are passed by value.
enum class BoardID : int;
struct BoardEvent;
struct BoardActiveEvent;

// All is -1, so Energy starts at 0. It is what Post<EventID::GRUpdate>() sends when no resource is
// named.
enum class TypeResource { All = -1, Energy, Star, Coins, Gems, WingCoins };

struct IntAndFloat {
    int intVal = 0;
    float floatVal = 0;
};
struct Vec3AndFloat {
    Vec3 pos{};
    float time = 0;
};
struct BurstGold {
    int burstCoins = 0;
    Ref<Node> parent;
};
struct BurstItems {
    Ref<Node> enemy, point;  // the point only if the enemy has one of its own
};
struct DieEventStruct {
    Ref<Node> go;
    float timeLife = 0;
};
// The payload of events without data, so that each event has a payload type and the same Signal
// and Post serve them too.
struct Nothing {};

// The one list of events: name, number, payload type. It is expanded twice below, into the
// enumerators and into their payload types, so a new event needs one row here. Numbers must be
// unique: two names with one value would specialise EventPayload twice for the same id, which does
// not compile. A payload type with a bare comma in it, such as a map, would be split into two
// macro arguments.
#define ORBITFALL_EVENTS(X) \
    X(None, 0, Nothing) \
    X(NewDay, 1, Nothing) \
    X(CollectItems, 2, Ref<Node>) \
    X(AddIngameItems, 3, Nothing) \
    X(FBIsLoggedIn, 4, Nothing) \
    X(BusrtItems, 5, BurstItems) \
    X(BusrtGolds, 6, BurstGold) \
    X(OnTouchBegan, 7, Nothing) \
    X(OnTouchMoved, 8, Nothing) \
    X(OnTouchEnded, 9, Nothing) \
    X(OnEscape, 10, Nothing) \
    X(OnTouchDown, 11, Vec3) \
    X(OnTouchUp, 12, Vec3) \
    X(OnTouchMove, 13, Vec3) \
    X(OnHold, 14, IntAndFloat) \
    X(OnStartGame, 15, Nothing) \
    X(OnVictory, 16, Nothing) \
    X(OnFailed, 17, Nothing) \
    X(OnPlayerDie, 18, Ref<Node>) \
    X(OnEnemyDie, 19, DieEventStruct) \
    X(OnEnemyMiss, 20, Nothing) \
    X(OnPlayerUpdateHp, 21, float) \
    X(OnPlayerUpdateLevel, 22, int) \
    X(OnPlayerAddOverdrive, 23, int) \
    X(OnPlayerChangeTalentPoint, 24, int) \
    X(OnPlayerSupperUp, 25, Vec3AndFloat) \
    X(OnPlayerChanged, 26, int) \
    X(OnCallDroid1, 27, Vec3AndFloat) \
    X(OnTouchBurst, 28, Nothing) \
    X(OnDroneAppear, 29, Nothing) \
    X(OnGetDroneCard, 30, Vec3AndFloat) \
    X(OnGetCoinEvent1, 31, Vec3AndFloat) \
    X(OnGetLuckyStar, 32, Vec3AndFloat) \
    X(OnGetItemLvUp, 33, Vec3) \
    X(OnGetItemHp, 34, Vec3) \
    X(OnGetItemOverdrive, 35, Vec3) \
    X(OnGetDropAbility, 36, int) \
    X(OnSupperUpStart, 37, Nothing) \
    X(OnSupperUpEnded, 38, Nothing) \
    X(OnPlayerTakeDamage, 39, Nothing) \
    X(EMPAttack, 40, Nothing) \
    X(LockSkills, 41, Nothing) \
    X(UnlockSkills, 42, Nothing) \
    X(RemoveEnemyWhenPool, 43, Nothing) \
    X(TimeStop, 44, Nothing) \
    X(TimeResume, 45, Nothing) \
    X(CollectCoins, 46, Nothing) \
    X(UseItems, 47, Nothing) \
    X(AddCoin, 48, Nothing) \
    X(AddPoints, 49, int) \
    X(OnSuperPowerUp, 50, Nothing) \
    X(OnAttractMagnet, 51, Nothing) \
    X(OnEnergyShield, 52, Nothing) \
    X(GPChangePlanes, 53, Nothing) \
    X(GPTimeSlowed, 54, Nothing) \
    X(GPTimeRetrieved, 55, Nothing) \
    X(OpenBoard, 56, BoardEvent) \
    X(CloseBoard, 57, BoardID) \
    X(SetBoardActive, 58, BoardActiveEvent) \
    X(FocusBoard, 59, BoardEvent) \
    X(GRUpdate, 60, TypeResource) \
    X(UpdatePremium, 61, Nothing) \
    X(GameInitializedEvent, 62, Nothing) \
    X(GameRestartedEvent, 63, Nothing) \
    X(GameStartedEvent, 64, Nothing) \
    X(GamePausedEvent, 65, Nothing) \
    X(GameResumedEvent, 66, Nothing) \
    X(GameoverEvent, 67, Nothing) \
    X(GameQuitEvent, 68, Nothing) \
    X(PauseGameEvent, 69, Nothing) \
    X(ResumeGameEvent, 70, Nothing) \
    X(RestartGameEvent, 71, Nothing) \
    X(QuitGameEvent, 72, Nothing) \
    X(SpawnEndedEvent, 73, Nothing) \
    X(WaveEndedEvent, 74, int) \
    X(WaveStartEvent, 75, Nothing) \
    X(WaveBossStartEvent, 76, Nothing) \
    X(SpawnStartEvent, 77, Nothing) \
    X(OnSpawnEnemy, 78, Ref<Node>) \
    X(OnPoolEnemy, 79, Ref<Node>) \
    X(ChallangeFailedEvent, 80, Nothing) \
    X(GetSupply, 81, Nothing) \
    X(GetStarToWin, 82, Vec3AndFloat) \
    X(OnReborn, 83, Ref<Node>) \
    X(OnPreReborn, 84, int) \
    X(OnExitReborn, 85, Nothing) \
    X(OnExtraLife, 86, Nothing) \
    X(PVPOverTime, 87, Nothing) \
    X(PVPRandomMap, 88, Nothing)

// The row for WaveEndedEvent becomes WaveEndedEvent = 74. As the numbers are written out, moving a
// row does not change them.
enum class EventID {
#define X(name, number, payload) name = number,
    ORBITFALL_EVENTS(X)
#undef X
};

// Left undefined, so an id without a row in the list has no payload type and cannot be posted or
// listened to.
template <EventID>
struct EventPayload;
// The same row gives EventPayload<EventID::WaveEndedEvent> the type int, which Payload passes on
// to Of and Post.
#define X(name, number, payload) \
    template <> \
    struct EventPayload<EventID::name> { using Type = payload; };
ORBITFALL_EVENTS(X)
#undef X

class EventBus {
public:
    template <EventID id>
    using Payload = typename EventPayload<id>::Type;

    // Each id is an instantiation of its own, with its own listeners and its own scene mark, both
    // made on first use.
    template <EventID id>
    static Signal<Payload<id>>& Of() {
        static Signal<Payload<id>> listeners;
        static long scene = 0;
        // Old listeners are dropped here, at the first Listen or Post for this id after the scene
        // changed, not at the change itself. Done later, it would also drop the listener about to
        // be added.
        if (scene != Scene()) listeners.Clear(), scene = Scene();
        return listeners;
    }

private:
    static long Scene();  // changes with it
};

// O and T are deduced apart, so an owner can be passed with a method that it inherits from a base.
template <EventID id, class O, class T, class... A>
void Listen(O& owner, void (T::*listener)(A...)) {
    EventBus::Of<id>().AddOnce(owner, listener);
}

// The id has to be spelled out, as the payload type follows from it. In return a struct can be
// given in braces, as in Post<EventID::SetBoardActive>({id, true}).
template <EventID id>
void Post(EventBus::Payload<id> payload) {
    EventBus::Of<id>()(payload);
}
template <EventID id>
void Post() {
    if constexpr (id == EventID::GRUpdate) {
        Post<id>(TypeResource::All);
    } else {
        // Only events that carry Nothing may be posted bare; the others, except GRUpdate above,
        // stop the compiler here.
        static_assert(std::is_same_v<EventBus::Payload<id>, Nothing>, "Say what this event carries.");
        Post<id>({});
    }
}

}  // namespace orbitfall
