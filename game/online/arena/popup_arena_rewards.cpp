#include "game/online/arena/popup_arena_rewards.h"

#include "engine/draw/particles.h"
#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/rewards/confetti.h"
#include "service/rules/arena.h"

namespace orbitfall {

std::string ArenaRankName(int rank) { return Say("txt_arena_level_name" + std::to_string(rank)); }
std::string ArenaEmblem(int rank) { return "arena_" + std::to_string(rank); }

void Popup_ArenaRewards::Show(int place, int oldRank, int newRank, bool isRoomFull, const Granted& granted) {
    const int change = newRank - oldRank;
    ribbon->picture = &Pictures::Get(change < 0 ? "result_lost" : "result_sum");
    textRankCongratulations->SetText(UpperCase(Say(change > 0 ? "txt_arena_verygood" : change < 0 ? "txt_arena_bad" : "txt_arena_good")));
    textRankName->SetText(UpperCase(ArenaRankName(newRank)));
    Fit(*emblem, ArenaEmblem(newRank), 5.4f);
    Fit(*fallen, ArenaEmblem(oldRank), 5.4f);
    Fit(*oldEmblem, ArenaEmblem(oldRank), 1.2f);
    Fit(*newEmblem, ArenaEmblem(newRank), 1.2f);
    oldEmblem->node.Show(change != 0);
    arrow->Show(change != 0);
    cheer->Show(change > 0);
    rays->opacity = change < 0 ? 0.3f : 1;
    const std::string_view key = change > 0 ? "txt_reward_rank_up" : change < 0 ? "txt_reward_rank_down" : "txt_reward_rank_stand";
    std::string reached = Say(key, "#" + std::to_string(place), ArenaRankName(newRank));
    if (!isRoomFull) reached = Say("txt_arena_fewpilots_desc");
    textRankReached->SetText(reached);
    rewards->Show(granted.items);
    node.Show();
    emblem->node.Parent()->Get<Clips>()->Play(change < 0 ? "Down" : "Up");
}

// The new emblem comes alone: it strikes, splinters fly, and what it means follows when it has moved to its place. A lower one rises where
// the old one has crumbled.
static void BuildEmblem(Node& standing, Node& words, Popup_ArenaRewards& popup) {
    constexpr Vec2 place{0, 3.4f}, middle{0, 0.6f};
    constexpr float strikes = 0.18f, leaves = 0.8f, stands = 1.2f;
    popup.fallen = Picture(standing, "arena_0", {0, 0, 0.1});
    popup.emblem = Picture(standing, "arena_0", {0, 0});
    Node& ring = Light(standing, "fx_ring", {0, 0, 0.2}, {6, 6}, Gold).node;
    Spray splinters{.picture = "fx_scrap", .burst = 26, .life = {0.5f, 1.1f}, .speed = {5, 11}, .size = {0.2f, 0.5f}, .spin = {-400, 400}, .spread = 360, .radius = 1.6f};
    Node& burst = standing.AddChild("splinters", {0, 0, 0.15});
    burst.Add<Particles>(splinters).isRealTime = true;

    Clips& clips = standing.Add<Clips>();
    clips.isRealTime = true;
    clips.Add("Up", stands + 0.4f)
        .Show(0, popup.fallen->node, false)
        .Show(0, burst, false)
        .Show(strikes, burst)
        .Change(*popup.emblem, &Look::dissolve, {{0, 0}})
        .Move(standing, {{0, middle}, {strikes, middle}, {0.22f, middle + Vec2{0.08f, -0.1f}}, {0.27f, middle + Vec2{-0.08f, 0.05f}}, {0.33f, middle},
                         {leaves, middle}, {stands, place, Ease::InOutSine}})
        .Scale(standing, {{0, 2.1f}, {strikes, 1.3f, Ease::InQuad}, {leaves, 1.32f}, {stands, 1, Ease::InOutSine}})
        .Fade(popup.emblem->node, {{0, 0}, {0.1f, 1}})
        .Scale(ring, {{0, 0.4f}, {strikes, 0.4f}, {leaves, 2.2f, Ease::OutQuad}})
        .Fade(ring, {{0, 0}, {strikes, 0}, {strikes + 0.02f, 1}, {leaves, 0}})
        .Fade(words, {{0, 0}, {stands, 0}, {stands + 0.3f, 1}});
    clips.Add("Down", 1.5f)
        .Show(0, popup.fallen->node)
        .Show(0, burst, false)
        .Move(standing, {{0, place}})
        .Scale(standing, {{0, 1}})
        .Fade(ring, {{0, 0}})
        .Fade(words, {{0, 0}, {0.3f, 1}})
        .Change(*popup.fallen, &Look::dissolve, {{0, 0}, {0.3f, 0}, {0.9f, 1}})
        .Fade(popup.emblem->node, {{0, 0}, {0.7f, 0}, {0.8f, 1}})
        .Change(*popup.emblem, &Look::dissolve, {{0, 1}, {0.7f, 1}, {1.5f, 0}});
}

static void BuildArenaOver(Node& node) {
    Popup_ArenaRewards& popup = node.Add<Popup_ArenaRewards>();
    Cover(node, Colour(0x0b0a26u, 0.94f), 1);
    popup.rays = Holder(node, {0, 3, 0.5});
    AddRays(*popup.rays, {}, 17);
    popup.cheer = Holder(node, {0, 5, 0.3});
    Confetti(*popup.cheer, {});
    Node &body = Holder(node), &words = Holder(body);
    BuildEmblem(Holder(body), words, popup);
    popup.ribbon = Picture(words, "result_sum", {0, 7.8, -0.1});
    popup.textRankCongratulations = Heading(words, "", {0, 7.8, -0.2}, {6.6, 1.2}, 0.8f);
    popup.textRankCongratulations->isLeaning = true;
    popup.textRankName = Heading(words, "", {0, -0.3, -0.1}, {9, 1}, 0.9f);
    popup.textRankName->isLeaning = true;
    Node& panel = Picture(words, "ui_panel", {0, -2.2, 0}, {10.2, 2}).node;
    popup.oldEmblem = Picture(panel, "arena_0", {-4.2, 0, -0.1});
    popup.arrow = Text(panel, ">", {-3.3, 0, -0.1}, 0.6f).node;
    popup.newEmblem = Picture(panel, "arena_0", {-2.4, 0, -0.1});
    popup.textRankReached = Paragraph(panel, "", {1.4, 0, -0.1}, {6, 1.5}, 0.42f);
    popup.textRankReached->side = Label::Side::Left;
    popup.rewards = AddRewardRow(words, {0, -4.8, -0.1}, 10, 2.69f, true);
    popup.btnExit = TextButton(words, "btn_collect", "txt_collect", "gold", {0, -7.6, -0.1}, {7, 1.7}, &Popup_ArenaRewards::OnClaim);
    AddPopupClips(node, body);
}

Popup_ArenaRewards& BuildArenaRewards(Node& board) { return *board.MakeHidden(BuildArenaOver, {0, 0, -20}).Get<Popup_ArenaRewards>(); }

}  // namespace orbitfall
