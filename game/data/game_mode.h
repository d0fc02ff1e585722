// Which battle is being prepared or played, and where its objects lie in depth.
#pragma once

#include <array>
#include <cstddef>

namespace orbitfall {

enum class PlayMode { Normal, FightBoss, Challange, Survival, TryPlayer, Arena, PVP };
enum class PVPMode { Tournament, Solo, Hunter };

// Set by the board that starts a battle; kept until the next one sets it.
struct GameMode {
    static inline PlayMode playMode = PlayMode::Normal;
    static inline int indexBoss = 0;
    static inline int waveIndex = 0;
    enum : int { Escort, SupplyRun, IntoTheDark, LastStand };  // the challenges, and their missions
    enum : int { NoRevive, NoDroneSkills, StrongEnemies, LaserStrikes, EMPBlasts };
    static inline int indexChallange = SupplyRun;
    static inline std::array<bool, 5> listChallangeMissionActived{};
    static inline int indexTryPlayer = 0;
    static inline int arenaRank = 0;
    static inline PVPMode pvpMode = PVPMode::Tournament;
    static inline int pvpMapIndex = 0;
    static inline bool isPvPOnline = false, isMaster = false;

    static void ForgetProcess() {
        playMode = PlayMode::Normal;
        pvpMode = PVPMode::Tournament;
        indexBoss = waveIndex = indexTryPlayer = arenaRank = pvpMapIndex = 0;
        indexChallange = SupplyRun;
        listChallangeMissionActived = {};
        isPvPOnline = isMaster = false;
    }
    static bool IsChallange(int index) { return playMode == PlayMode::Challange && indexChallange == index; }
    static bool IsActiveChallangeMissions(int indexMission) {
        return playMode == PlayMode::Challange && listChallangeMissionActived[size_t(indexMission)];
    }
    static bool IsTryingShip();  // in the battle of a ship trial: the player's own progress must not count
};

struct GameLayer {
    static constexpr float layerPlayer = 3, layerCloud = 4, layerBullet = 5, layerEnemy = 6, layerItem = 6.2f, layerBoss = 7, layerEnemyLand = 10;
};

struct VersionControlSystem {
    static bool PREMIUM();  // the premium edition is running
};

}  // namespace orbitfall
