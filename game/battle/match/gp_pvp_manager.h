#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/motion/clips.h"
#include "game/data/leagues/match.h"

namespace orbitfall {

class Popup_Notices;

// One line of the scoreboard.
class PlayerItemPVP : public Component {
public:
    Own<Sprite> ground;
    Own<Label> rankText, playerNameText, scoreText;
    Own<Node> zzzObj;
    std::array<Ref<Node>, MatchRecording::pvpMaxLife> lives;
    Own<Clips> anim;
    std::string id;  // whose it is
    void Setup(const PVP::PlayerScore& playerScore, int rank);
    void Frame() override;  // it slides to its place

private:
    static Vec2 PlaceOf(int rank);
    int place = -1;
};

// Runs the match: samples, the scoreboard, the clock, and what a lost life costs.
class GP_PVP_Manager : public Component, public Match {
public:
    static constexpr int rows = 6;
    std::array<Ref<PlayerItemPVP>, rows> listPlayerScores;
    Own<Label> textTimer, textLost;  // the latter: what a life has cost
    Own<Node> clock;
    Own<Popup_Notices> popupForceDisconnect;

    void Created() override;
    void Started() override;
    void Focus(bool hasFocus) override;

private:
    void OnGameStarted();
    void OnExtraLife();
    void OnPlayerDie();
    void ShowScores();
    Routine IEUpdateScores();
    Routine UpdateTimer();
    void ForceDisconnect();
    void BackToLobby();

    bool isStarted = false, isEnded = false;
    int64_t timePause = 0;  // 0: the player is here
};

void BuildMatch(Node& scene);

}  // namespace orbitfall
