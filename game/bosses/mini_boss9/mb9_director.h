#pragma once

#include "engine/draw/particles.h"
#include "game/bosses/director.h"

namespace orbitfall {

// A burning train that runs on rails of its own, for ever.
class MB9_Director : public Director {
public:
    FlightPath pathCreatorAppear, pathCreator;   // the way in, and the lap that it leads to
    std::vector<Ref<Node>> listChilds;           // the engine first
    std::vector<float> listDst;                  // how far each runs before the next one follows
    struct Turret {
        Ref<Node> bone, truck;
    };
    std::vector<Turret> turrets;
    std::vector<Ref<Node>> goGun;
    std::vector<float> dstPointStartEvents, dstPointEndedEvents;  // places of the lap where the guns begin and end
    std::vector<Ref<Particles>> flameParticles;
    Own<Node> rails;
    float speed = 7;

    void Appear(const Call<>& appeared) override;
    void Frame() override;

protected:
    void HasAppeared() override { attackRoutine = Start(Depart()); }
    void TurnEnded(int turn) override;

private:
    Routine Depart();
    Routine Derail();
    void Run();
    void PlaceChild(size_t index, float distance);
    bool Passes(const std::vector<float>& places, float before, float now) const;
    void SetGuns(bool on);
    float travelled = 0;
    bool isRunning = false;
};

}  // namespace orbitfall
