// A match: the player flies alone beside recorded flights of others, of which a sample was taken every ten seconds.
#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

#include "game/data/leagues/league_match.h"

namespace orbitfall {

struct MatchSample {
    int scores = 0, life = 0;
    bool operator==(const MatchSample&) const = default;
};

class MatchRecording {
public:
    static constexpr int pvpMaxLife = 3, timePlay = 160, timeStep = 10, samplesOfMatch = timePlay / timeStep;  // in seconds

    MatchRecording() : samples{{0, pvpMaxLife}} {}
    explicit MatchRecording(std::string_view datas);  // "0:3,540:3,900:2"; what cannot be read counts as 0
    std::string Datas() const;

    void Add(MatchSample sample) { samples.push_back(sample); }
    MatchSample At(int index) const;                  // the last one after its end
    bool IsAway(int index) const;                     // it broke off earlier
    int Length() const { return int(samples.size()); }

private:
    std::vector<MatchSample> samples;
};

namespace PVP {

// Somebody on a card: the player, or whose flight is seen.
struct Player {
    std::string playerId, playerName;
    int avatar = 0, rank = 0, level = 0;
    std::array<int, 2> ships{}, drones{};
};

struct Opponent {
    Player player;
    MatchRecording datas;
};

struct PlayerScore {
    std::string playerId, playerName;
    int scores = 0, life = 0;
    bool disconected = false;
    int dataLength = 0;  // samples: who has lasted longer
    bool isMine = false;
    int avatar = 0;
};

}  // namespace PVP

class Match {
public:
    static constexpr int pointReduceDie = 1500;     // a lost life costs them, as far as there are any
    static inline PVP::Player mine;
    static inline std::vector<PVP::Opponent> listOpponents;
    static inline MatchRecording recordDatas;       // the player's own flight
    static inline int index = 0;                    // the sample that is due; a full match ends after the last one

    static inline std::vector<PVP::PlayerScore> standings;  // how it ended
    static inline LeagueMatch result;               // and what that has changed

    static void Begin();
    static std::vector<PVP::PlayerScore> Standings(int scores, int life);  // the best first; whoever has no life left stands behind the others
    static void ForgetProcess();
};

}  // namespace orbitfall
