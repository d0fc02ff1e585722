// What is sold for money. A purchase is written down before the store is asked, and paid in the frame in which the store answers: once or
// not at all, however late or often it answers, also after a new start.
//   const int number = Purchases::Begin({.product = 12, .pack = {.Gems = 500}, .deed = "Ship", .id = 10004});
//   Purchases::Answer(number, true);
#pragma once

#include <optional>
#include <string>

#include "game/data/grant.h"

namespace orbitfall {

struct Purchase {
    int product = -1;       // its number in the price list
    Shop_Pack pack;         // VIP points of the product come by themselves
    std::string deed;       // what else it does: one of the list in purchases.cpp
    int id = 0, value = 0;  // told to the deed
    static int Today();     // such a value: an offer of that day ends with the purchase, but not that of the next
    struct Choice {
        int id, value;      // a kind and its amount; or a device, ship or drone, and its rank
    };
    std::vector<Choice> choices;  // more of what it brings, one box each

    std::string Write() const;
    static std::optional<Purchase> Read(std::string_view text);
};

class Purchases {
public:
    static int Begin(const Purchase& purchase);                       // the number by which the store knows it
    static std::optional<Granted> Answer(int number, bool isPaid);    // none: nothing was paid now
    static std::vector<int> Waiting();                                // for a store's answer
    static bool IsPaidUser();                                         // has paid at least once

private:
    static std::string KeyOf(int number) { return "PURCHASE_" + std::to_string(number); }
};

}  // namespace orbitfall
