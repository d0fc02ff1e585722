#pragma once

#include <map>
#include <random>
#include <string>

namespace orbitfall {

class Driver;

// Presses, drags and goes back without any sense, as a child would, and watches that the game bears it. Whoever may fly league matches
// comes to one every few minutes, each with another bonus for the winner.
class Wanderer {
public:
    explicit Wanderer(Driver& driver, unsigned seed = 1) : driver(driver), chance(seed) {}

    std::string Wander(int seconds);     // what went wrong; empty: nothing
    std::map<std::string, int> visited;  // scene and board: presses there; "won" and a picture: matches that brought it

private:
    int Any(int below) { return int(chance() % unsigned(below)); }
    void Act();
    void PressAny();
    void DragAnywhere();
    void BeginMatch();
    void CountMatch();
    std::string Trouble();

    Driver& driver;
    std::minstd_rand chance;             // apart from the game's own
    std::map<std::string, int> presses;  // by name and board: what was pressed least comes first
    std::string here;
    int framesHere = 0, matches = 0;
    long nextMatch = 0;
};

}  // namespace orbitfall
