#pragma once

#include "game/data/offers/purchases.h"

namespace orbitfall {

// A ship whose loan is over is sold until the next day, as strong as it was.
struct TrialSale {
    static int ProductOf(int ship);               // its price goes by its stars
    static Purchase PurchaseOf(int ship, int rank);
    static void Keep(const Purchase& ship);       // the deed of that purchase
};

}  // namespace orbitfall
