#pragma once

#include "game/framework/base/events.h"
#include "game/weapons/talent_objects.h"

namespace orbitfall {

// Coins earn talent points; a button or a second finger spends them on the talent that the player chose.
class Player_Talent : public Component {
public:
    Own<Node> parentTalentPoints;  // one child lights up for each point

    void OnActiveTalentByUI() { Use("First_ClickBtnUseTalent"); }
    void Started() override;
    void Frame() override;

private:
    void OnGameStarted();
    void AddCoin();
    void OnHold(IntAndFloat touches);
    void ShowGroup(bool on) { parentTalentPoints->Show(on && isStarted); }
    void HideGroup() { ShowGroup(false); }
    void OnReborn() { ShowGroup(true); }
    void ShowPoints();
    void Use(const char* firstUse);
    void OnActiveTalent();
    Routine RocketStream(int point);
    void OnRocketCollided(Ref<Node> struck, Vec3);
    void OpenZone(int id);
    void OnZoneEnded(Ref<Talent_Invisible> zone);
    static void Report(const Ref<Node>& ship, const Ref<Node>& zone, bool invisible, bool heal);

    static constexpr int coinPerPoint = 100, maxPoints = 4;
    bool isStarted = false;
    int talentIndex = 0, pointCount = 2, points = 0, spendCoins = 0, countBurstTut = 0;
    double duration = 0;  // no use before
    struct Zones {
        std::vector<Ref<Talent_Invisible>> live;
        std::vector<Ref<Node>> ships;  // that were ever in one
    };
    Zones zones[2];  // those that only hide, and those that heal
};

}  // namespace orbitfall
