// How screens send the player to one another: what they are to show, and where their back buttons lead. A board inherits its way,
// and whoever leads there writes it, without knowing the board.
#pragma once

#include "engine/scene/signal.h"
#include "game/framework/base/board_id.h"

namespace orbitfall {

struct HomeWay {
    static inline BoardID defaultBoard = BoardID::BoardHome;  // what the home scene opens on arrival
    static inline bool isBackFromMap = false, isBackFromEndgame = false;
    static inline bool backFromUpdate = false;             // something was upgraded: the ships shine once
};

struct MapWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static inline int chapterIndex = -1;         // the one it shows; -1: none yet
    static int ChapterIndex();                   // the same, and that of the next stage at first
    static void ShowChapter(int chapter);        // which is no longer new then
};

struct ChaptersWay { static inline BoardID backBoard = BoardID::BoardMaps; };
struct ChallangeWay { static inline BoardID backBoard = BoardID::BoardMaps; };
struct SelectBossWay { static inline BoardID backBoard = BoardID::BoardMaps; };
struct FightBossWay {
    static inline BoardID backBoard = BoardID::BoardSelectBoss;
    static inline int indexBoss = -1;            // who was chosen last; -1: nobody yet
    static int IndexBoss();                      // the same, and the last one of those that the player has reached at first
};

enum class ShopTab { Coins, Gems, Gift, Sale };
struct ShopWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static inline ShopTab tab = ShopTab::Coins;  // the one to begin with
    static void Open(ShopTab tab);               // from any board, which it comes back to
    static bool HasMenu();                       // the menu bar stands over its foot
protected:
    static inline Call<ShopTab> openTab;         // of the open shop
};

struct LabWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static inline int tab = 0;                   // the one to begin with: 1 are the talents
    static void Open();                          // from any board, which it comes back to
};

struct UnitsWay {                               // of ships and drones
    static inline BoardID backBoard = BoardID::BoardHome;
    static inline bool goTrial = false;          // to the one that is lent
    static inline bool activeCraft = false;      // and opens its next rank
};
struct ShipsWay : UnitsWay {
    static constexpr int TriedShip = 999;
    static inline int slotDefault = 0;           // the battle slot to begin with, or the ship that was tried
    static inline bool IsLinkOffer = false;      // the player comes for today's offer
    static inline int IdLastTrial = -1;          // the ship whose loan has just begun or ended
};

struct DronesWay : UnitsWay {
    static inline int slotDefault = 0;
};

struct DroidsWay {
    static inline int idDroid = 101;             // the one to begin with
};

struct DevicesWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static inline int idPlayer = 0, indexDeviceUse = 0;  // the ship and its slot to begin with; 0: the last ship
};

struct LoginWay {
    enum Tab { LogIn, TimeRewards };
    static inline int defaultTab = LogIn;        // the one to begin with
};

struct ComboWay { static inline Call<> onExit; };  // of the one over the map

struct EnergyShopWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static void Open();                          // over any board
};
struct PassWay {
    static inline BoardID backBoard = BoardID::BoardMaps;
    static inline int currentTab = 0;            // of the points pass: 1 are the missions
};
struct EventWay { static inline BoardID backBoard = BoardID::BoardMaps; };
struct BenefitsWay { static inline BoardID backBoard = BoardID::BoardMaps; };
struct VipWay {
    static inline BoardID backBoard = BoardID::BoardHome;
    static void Open();                          // over any board
};
struct ProfileWay { static inline BoardID backBoard = BoardID::BoardHome; };
struct AccountWay {
    static constexpr std::string_view panel = "Boards/Board_Profile";  // a PopupPanel; whoever leads there shows it over its board
    static inline Call<> exitCallback;           // when it closes
};

}  // namespace orbitfall
