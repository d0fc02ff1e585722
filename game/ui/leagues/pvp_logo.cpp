#include "game/ui/leagues/pvp_logo.h"

#include <algorithm>
#include <cmath>

#include "game/online/line/pvp_manager.h"

namespace orbitfall {

PVPLogo& LeagueEmblem(Node& under, At at, float scale) {
    Node& node = Holder(under, at);
    node.SetLocalScale(scale);
    PVPLogo& logo = node.Add<PVPLogo>();
    logo.parentStars = Holder(node, {0, 0.08, -0.1});
    logo.emblem = Picture(node, "league_0", {0, 0});
    logo.textLevel = Heading(logo.emblem->node, "", {0, -1.33, -0.05}, {0.9, 0.4}, 0.36f);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Appear", 0.5f).Scale(logo.emblem->node, {{0, 1.8f}, {0.22f, 0.92f, Ease::InQuad}, {0.5f, 1}}).Fade(logo.emblem->node, {{0, 0}, {0.14f, 1}});
    clips.Add("Leave", PVPLogo::leaving).Change(*logo.emblem, &Look::dissolve, {{0, 0}, {PVPLogo::leaving, 1}}).Fade(*logo.parentStars, {{0, 1}, {PVPLogo::leaving, 0}});
    return logo;
}

void PVPLogo::ShowWithoutStars(int rank, int level) {
    rank = std::clamp(rank, 0, int(LeagueRanks.size()) - 1);
    emblem->picture = &Pictures::Get("league_" + std::to_string(rank));
    emblem->look.dissolve = 0;
    parentStars->opacity = 1;
    textLevel->SetText(PVP_Manager::GetRankNumber(rank, level));
    BuildStars(0);
}

void PVPLogo::Show(int rank, int level, int count) {
    ShowWithoutStars(rank, level);
    BuildStars(LeagueRanks[size_t(std::clamp(rank, 0, int(LeagueRanks.size()) - 1))].stars);
    shown = std::clamp(count, 0, int(stars.size()));
    for (int i = 0; i < int(stars.size()); ++i) stars[size_t(i)]->node.Show(i < shown);
}

// On an arc above the emblem, each leaning with it.
void PVPLogo::BuildStars(int count) {
    constexpr float distance = 1.96f, between = 25;
    if (int(stars.size()) == count) return;
    parentStars->DestroyChildren();
    stars.clear();
    for (int i = 0; i < count; ++i) {
        const float angle = (float(i) - float(count - 1) / 2) * between, turn = angle * 3.14159f / 180;
        Node& place = Picture(*parentStars, "league_nostar", {distance * std::sin(turn), distance * std::cos(turn)}).node;
        place.SetLocalAngle(-angle / 2);
        Node& star = Picture(place, "league_star", {0, 0, -0.05}).node;
        Clips& clips = star.Add<Clips>();
        clips.isRealTime = true;
        clips.Add("Win", 0.6f).Move(star, {{0, {0, -5}}, {0.4f, {0, 0}, Ease::OutQuad}}).Scale(star, {{0, 2.2f}, {0.4f, 1.3f}, {0.6f, 1}}).Turn(star, {{0, -200}, {0.4f, 0}});
        clips.Add("Lose", 0.7f).Turn(star, {{0, 0}, {0.3f, -35}, {0.7f, -90}}).Move(star, {{0, {0, 0}}, {0.3f, {0, 0}}, {0.7f, {0, -4}, Ease::InQuad}}).Fade(star, {{0.4f, 1}, {0.7f, 0}});
        stars.push_back(clips);
    }
}

void PVPLogo::WinStar() {
    if (shown > 0) stars[size_t(shown - 1)]->Play("Win");
}

void PVPLogo::LoseStar() {
    if (shown >= int(stars.size())) return;
    stars[size_t(shown)]->node.Show();
    stars[size_t(shown)]->Play("Lose");
}

void PVPLogo::Appear() { node.Get<Clips>()->Play("Appear"); }
void PVPLogo::Leave() { node.Get<Clips>()->Play("Leave"); }

}  // namespace orbitfall
