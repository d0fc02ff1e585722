#pragma once

#include <array>
#include <vector>

#include "engine/draw/particles.h"
#include "game/data/battle_picks.h"
#include "game/data/result/battle_result.h"
#include "game/framework/base/events.h"

namespace orbitfall {

struct BossWave;

// How a boss's fight stands.
struct BossHealth {
    Ref<Node> boss;
    const BossWave* kind;                 // none: it has no name
    int turns;
    float left;                           // turns, the present one in part; none: it is beaten
};

// What one battle remembers. The static part outlives the scene: a boss fight carries it from wave to wave.
class GP_Datas : public Component, public BattlePicks, public BattleResult {
public:
    static GP_Datas* Instance();  // that of the scene; none outside a battle

    Signal<int> eventKillEnemy, eventGetSupply, eventGetStar;  // told the new count
    Signal<const BossHealth&> eventBossHealth;  // from each boss in every frame of its fight
    Ref<Node> player;                     // the ship's root, always there
    Ref<Node> ship;                       // the one to escort
    Ref<Particles> burstAtkEffect;        // at the ship's guns
    int countAllEnemies = 0;
    int spawnCount = 0;                   // released so far
    bool isTransforming = false;          // a ship change is under way
    bool isLockChange = false;            // no ship change
    bool lockItemSuper = false;           // no more super power-ups
    bool startDropCard = false;           // drone cards may fall
    bool isUsingSkill = false;            // of the ship or a drone; blocks another
    std::vector<Live<Node>> listActiveEnemies;

    static inline int countReborn = 0;
    static inline bool isSummary = false;            // decided or left: nothing earns points any more
    static inline int pvpLife = 3;
    static inline int countOverdrive = 0;            // charges of the ship's skill
    static inline int realCountOverdrive = 0;        // those taken from the saved stock
    static inline int rebornNow = 0;                 // extra lives used
    static inline int countDefeat = -1, oldStageIndex = -1, oldStageMode = -1;  // defeats in a row there; -1: none
    static inline std::array<double, 2> timeDroneAbilityReady{};

    void Init();
    void ResetAlls();
    bool IsFieldEmpty() const;
    static int maxCountReborn();                     // -1: any number
    static void SpendItem(int item);                 // takes a start item from the stock, unless it is the free one
    static bool IsDroneAbilityReady(int indexSlot);
    static void SetDroneSkillTimeReload(int indexSlot, float cooldown);
    static void ResetDroneTimer() { timeDroneAbilityReady = {}; }

private:
    static int FreeItem();  // -1: none
    void SpendItems();
    std::array<bool, 4> itemsToPay{};
    void OnSpawnEnemy(Ref<Node> enemy);
    void OnPoolEnemy(Ref<Node> enemy);
    void OnEnemyDie(DieEventStruct death);
    void GetSupply();
    void GetStarToWin();
};

}  // namespace orbitfall
