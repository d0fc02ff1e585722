#include "game/ui/leagues/league_sky.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/ui/make.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

constexpr Colour colours[] = {Colour(0xffb880u), Colour(0x80bcffu), Colour(0xff9088u), Colour(0x70f0b4u), Colour(0xc0b0ffu),
                              Colour(0x70d8ffu), Colour(0xffd070u), Colour(0xd494ffu), Colour(0x949cffu), Colour(0xffa0e4u)};

void LeagueSky::Show(int rank) {
    from = sky->look.tint;
    to = colours[std::clamp(rank, 0, int(std::size(colours)) - 1)];
    share = std::exchange(shown, rank) < 0 ? 1 : 0;
    if (share == 1) sky->look.tint = to;
    sky->node.Show();
}

void LeagueSky::Frame() {
    constexpr float seconds = 0.8f;
    if (share >= 1) return;
    share = std::min(share + Time::FrameLength / seconds, 1.f);
    sky->look.tint = Mix(from, to, share);
}

LeagueSky& AddLeagueSky(Node& board, float depth) {
    Node& node = Holder(board);
    LeagueSky& league = node.Add<LeagueSky>();
    league.sky = VistaSky(node, depth);
    league.sky->look.grey = 1;
    league.sky->node.Hide();
    return league;
}

}  // namespace orbitfall
