// What ships and drones have in common: ranks, levels, loans, cards, and a time in which stars unlock them.
#pragma once

#include <array>
#include <vector>

namespace orbitfall {

// How a ship or drone came to the player.
enum class PurchaseType { Free, Pro, IAP, IAPBeginner, Gem, Coin };

// Cards of one ship or drone.
struct Cards {
    int number = 0, id = 0;
    Cards() = default;
    Cards(int id, int num) : number(num), id(id) {}

    // Up to `count` of these ids, drawn at random; `number` cards are dealt among them one by one.
    static std::vector<Cards> Deal(std::vector<int> ids, int number, int count);
};

class UnitProgress {
public:
    static constexpr std::array<int, 7> MaxLevelPerRanks = {10, 20, 30, 60, 120, 250, 500};
    static constexpr int MAX_RANK_INDEX = 6, LowestRank = 2;

    // While one is lent, its rank and level are those of the loan.
    static bool IsLent(int id);
    static int GetRank(const char* key, int id);
    static int GetLevel(const char* key, int id);

    // The largest number once the time to unlock it is over. That time begins with the first question after the board was opened.
    static int GetStarPrice(int id, int cost, int seconds, bool isBoardOpened);
};

}  // namespace orbitfall
