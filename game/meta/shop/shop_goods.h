// What the shop's tabs and its popups have in common.
#pragma once

#include <algorithm>

#include "game/data/grant.h"
#include "game/ui/offers/goods_cell.h"

namespace orbitfall {

// Three cells beside each other.
struct GoodsGrid {
    static constexpr float gap = 0.24f;
    float width, pitch = (width + gap) / 3;
    Vec2 Size(float height) const { return {pitch - gap, height}; }
    At Place(int column, float y) const { return {pitch * float(column - 1), y}; }
    // A list that would end too early on a long screen has higher rows: so much.
    static float Taller(float room, float row, int rows) {
        constexpr float menu = 0.62f, most = 1.7f;
        return std::clamp((room - menu) / float(rows) - row, 0.f, most);
    }
};

std::string CoinText(int coins);
std::string GemText(int gems);
void ShowGemPack(GoodsCell& cell, int product);  // with its bonus and price
void ShowCoinPack(GoodsCell& cell, int pack);
void CountSpecials(Label& label, int series, const Call<>& onEnded);  // how many gem packs can still be had, and how long

void AddFocus(Node& part);                       // its clip "Focus" asks the player to look at it

// What was just bought leaves its cell; a new VIP level is told over the board.
void ShowBought(GoodsCell& cell, const Granted& granted, const Call<>& onClose = {});

}  // namespace orbitfall
