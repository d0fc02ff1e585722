// Releases the enemies of a spawn point when it fires. The kinds differ in how they place them.
#pragma once

#include "engine/motion/flight_path.h"
#include "engine/scene/signal.h"
#include "game/enemies/gear/enemy_rocket.h"
#include "game/waves/call_data.h"

namespace orbitfall {

class Enemy_Sub;

// Releases nothing by itself: this is for the marks where a wave begins and ends.
class Spawner : public Component {
public:
    Ref<Call_Data> dataScript;
    Call<Ref<Spawner>> ended;  // everything was released

    void SetSpawnEndedEventCallback(const Call<Ref<Spawner>>& callback) { ended = callback; }
    virtual void OnSpawn() { End(); }
    void Created() override;

protected:
    void End() { ended(Ref<Spawner>(*this)); }
    // From the pool, counted and announced; none if the pool has no such enemy. Taken only if it is going to be placed.
    Enemy_Sub* Take(int i);
    const Node& LayoutPoint(int i) const;  // the last one serves all that follow
    static std::vector<Vec2> RouteOf(const Node& holder);
};

// All at once, each in its place.
class AirFree_Spawner : public Spawner {
public:
    void OnSpawn() override;
};

// The same for what is no enemy.
class Thing_Spawner : public Spawner {
public:
    void OnSpawn() override;
};

// All at once, fixed to the wave, so that they come down with it.
class PinMap_Spawner : public Spawner {
public:
    void OnSpawn() override;
    void Started() override;

protected:
    void Pin(Node& parent, float addedAngle);
};

// Those that release one after the other.
class SerialSpawner : public Spawner {
public:
    void OnSpawn() override;

protected:
    virtual void Release(int i) = 0;
    virtual bool Pauses() const { return dataScript->rate > 0; }

private:
    Routine SpawnEnemies();
};

// Along one curve, which stays where it is when the first of them is released.
class Path_Spawner : public SerialSpawner {
public:
    void OnSpawn() override;

protected:
    void Release(int i) override;
    bool Pauses() const override { return true; }

private:
    FlightPath path;
};

// Along one route of corners.
class PointToPoint_Spawner : public SerialSpawner {
public:
    void OnSpawn() override;

protected:
    void Release(int i) override;

private:
    std::vector<Vec2> route;
};

// Each kind of rocket needs its own way in.
class Rocket_Spawner : public SerialSpawner {
public:
    TypeRocket typeRocket = TypeRocket::MoveInThenCheckPlayer;

protected:
    void Release(int i) override;
};

// --- no battle uses what follows

// All at once, fixed to the ground.
class PinTerrain_Spawner : public PinMap_Spawner {
public:
    Ref<Node> parentTerrains;
    void OnSpawn() override;
};

// Each along a route of its own.
class Waypoints_Spawner : public SerialSpawner {
protected:
    void Release(int i) override;
};

}  // namespace orbitfall
