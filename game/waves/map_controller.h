#pragma once

#include <deque>
#include <string_view>
#include <vector>

#include "engine/draw/sprite.h"
#include "engine/scene/signal.h"
#include "game/bosses/idler_hunt.h"
#include "game/data/waves/endless_waves.h"

namespace orbitfall {

class Wave;

struct MapLayer {
    Ref<Node> parentLayer;
    float speed = 0;  // units a second at map speed 1
};

// Builds the level of a battle out of waves, stacked one above the other, and scrolls it down the screen. Endless battles go on
// stacking, one wave for each that has ended.
class MapController : public Component, public EndlessWaves {
public:
    static inline Ref<MapController> instance;  // that of the battle

    std::vector<MapLayer> allMoveLayers;  // the background first; the second one, the enemies', is taken out when it is created
    MapLayer enemyParentMove;
    Own<Node> parentWaves;             // in the enemies' layer
    Ref<Node> parentMaps;              // for what must scroll with the ground; the background layer if it is left empty
    Call<> onSpawnLasers, onSpawnEMP;  // at certain waves of endless battles
    bool isMoveEnemyLayer = false;     // the waves come down, and their points fire
    float boostSpeed = 1;              // of all layers but the enemies'
    float multipleSpeed = 1;
    Vec3 startPosition{};  // where the next wave begins, under parentWaves
    float bgLength = 25;   // of a tile of the background


    void SetSpeedMap(float multiple) { multipleSpeed = multiple; }
    static bool IsScrolling();
    void OnNextWaveSurvival();
    void OnNextWaveArena();
    void OnNextWavePvP();
    void ScrollMap();

    void Created() override;
    void Started() override;
    void Removed() override { ForgetBattle(); }
    void Frame() override;

private:
    void HoldGround(bool on);
    float groundSpeed = 1, groundMoves = 1;
    void BuildLevel();
    void CountEnemies();
    Wave* Place(std::string_view folder, int id, bool reducesStart);
    void StartQueue();
    Routine QueueWaves();
    void OnWaveStart();
    void OnWaveEnded(int id);
    void ScrollBackgrounds();
    void HuntIdlers();

    std::vector<Ref<Node>> listBackgrounds;
    std::deque<int> queue;                     // of the arena or of a match
    int arenaWaveCount = 0, pvpWaveCount = 0;  // queued so far
    int lastIndexEnded = 0;
    IdlerHunt idlers{4};
};

// Sheets above the ground, which scroll faster than it does.
class MapSheets : public Component {
public:
    struct Sheet {
        Ref<Sprite> sprite;
        float faster;
    };
    std::vector<Sheet> sheets;
    Own<Node> ground;
    void Late() override;
};

}  // namespace orbitfall
