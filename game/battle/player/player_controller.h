#pragma once

#include <array>

#include "game/battle/field/damage.h"
#include "game/battle/field/gp_states.h"
#include "game/framework/base/events.h"

namespace orbitfall {

class Player_Ability;
class Player_Attack;
class Player_Health;
class Player_Ingame;
class Player_Physics;

// The hub of the player's ship: swaps the two ships, keeps its shields, and says what every pick-up does.
class Player_Controller : public Component {
public:
    Own<Node> parentPlayers;  // its first two children are the ships
    Own<Node> parentDrones;
    Own<Player_Physics> playerPhysicsScript;
    Own<Player_Ingame> playerIngameScript;
    Own<Player_Ability> playerAbilityScript;
    Own<Player_Health> playerHealthScript;
    Own<Shape> boxPlayer;     // what can be hit

    void SetVictory();
    void SetStateAnimationPlayer(StateAnimationPlayer state, float timescale);
    void ChangePlayerTypes(const Call<>& transformed);
    void Startup();
    void UsePlayerSkill();
    void UseDroneSkill(int indexSlot);
    void UnlockSpecialCannon();
    void SetInvisible(Ref<Node> zone, bool invisible, bool heal);
    void OnDie();
    Node* Ship() const { return player.Get(); }  // the one that is shown

    void Started() override;

private:
    enum Shield { BySkill, ByDroid101, ByDroid103, OneHit };
    void OnShield(bool active, int shield);
    bool IsShielded() const { return shields[BySkill] || shields[ByDroid101] || shields[ByDroid103]; }
    void ShowHitBoxes(bool on);
    void SetShipOpacity(float opacity);

    // --- what silences weapons and skills; they wait for the end of all of it
    enum Silence { ByEMP, ByTimeStop };
    void SetSilence(Silence reason, bool on);
    void OnTimeStop() { SetSilence(ByTimeStop, true); }
    void OnTimeResume() { SetSilence(ByTimeStop, false); }
    void EMPAttack();
    void OnRespawnEMP();
    void RespawnEMP();

    // --- ship change, rebirth, extra life
    Routine ChangeShip();
    void TakeOver(Player_Attack& weapon);
    Routine ClearingBullets(Ref<Node> effect);
    void Reborning(Ref<Node> ship);
    void BeginRebirth();
    void RebornDone();
    void OnExtralife();
    Routine DoExtraLife();
    Routine HealHp(float percent);
    Routine ZoneHealing();
    void SayGold(std::string_view key);

    // --- pick-ups
    void OnCollectCoin(bool isLarge);
    void OnLevelUp(Node& item);
    void OnSuperPowerUp();
    void OnCallDroid(int index);
    void OnCollectItem(Ref<Node> item, int id);
    void OnHitEnemy(float damage);
    void OnPlayerChanged(int idPlayer);
    void OnEnemyDie();

    std::array<bool, 4> shields{};
    std::array<bool, 2> silences{};
    float addPercentCoinByDevice = 0;
    Ref<Node> player, newPlayer, fxChangePlayer;
    int currentPlayer = 0;
    bool isHealing = false, inReborning = false;
    Running healCor, changePlayerCoroutine;
    Call<> changed;
};

}  // namespace orbitfall
