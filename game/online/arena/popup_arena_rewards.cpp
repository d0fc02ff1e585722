#include "game/online/arena/popup_arena_rewards.h"

#include "engine/draw/text_language.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/align.h"
#include "game/ui/rewards/box_rewards.h"
#include "game/ui/rewards/confetti.h"
#include "game/ui/rewards/data_shop.h"
#include "service/rules/arena.h"

namespace orbitfall {

std::string ArenaRankName(int rank) { return LanguageManager::GetText("txt_arena_level_name" + std::to_string(rank)); }
std::string ArenaEmblem(int rank) { return "arena_" + std::to_string(rank); }

void Popup_ArenaRewards::Show(int place, int oldRank, int newRank, bool isRoomFull, const Granted& granted) {
    const int change = newRank - oldRank;
    const auto text = [](std::string_view key) { return LanguageManager::GetText(key); };
    ribbon->picture = &Pictures::Get(change < 0 ? "result_lost" : "result_sum");
    textRankCongratulations->SetText(text(change > 0 ? "txt_arena_verygood" : change < 0 ? "txt_arena_bad" : "txt_arena_good"));
    textRankName->SetText(UpperCase(ArenaRankName(newRank)));
    Fit(*emblem, ArenaEmblem(newRank), 5.4f);
    Fit(*oldEmblem, ArenaEmblem(oldRank), 1.2f);
    Fit(*newEmblem, ArenaEmblem(newRank), 1.2f);
    oldEmblem->node.Show(change != 0);
    arrow->Show(change != 0);
    cheer->Show(change >= 0);
    const std::string_view key = change > 0 ? "txt_reward_rank_up" : change < 0 ? "txt_reward_rank_down" : "txt_reward_rank_stand";
    std::string reached = Format(text(key), "#" + std::to_string(place), ArenaRankName(newRank));
    if (!isRoomFull) reached = text("txt_arena_fewpilots_desc");
    textRankReached->SetText(reached);
    parentRankRewards->DestroyChildren();
    for (const Granted::Item& item : granted.items)
        RewardBox(*parentRankRewards).SetInfo(DataShopPack::GetBoxSpriteGeneral(item.kind), DataShopPack::IconOf(item.kind, item.id), item.amount);
    parentRankRewards->Get<AlignCenter>()->SetAlign();
    node.Show();
}

static void BuildArenaOver(Node& node) {
    Popup_ArenaRewards& popup = node.Add<Popup_ArenaRewards>();
    Cover(node, Colour(0x0b0a26u, 0.94f), 1);
    AddRays(node, {0, 3, 0.5}, 17);
    popup.cheer = Holder(node, {0, 5, 0.3});
    Confetti(*popup.cheer, {});
    popup.ribbon = Picture(node, "result_sum", {0, 7.8, -0.1});
    popup.textRankCongratulations = Heading(node, "", {0, 7.8, -0.2}, {6.6, 1.2}, 0.8f);
    popup.textRankCongratulations->isLeaning = true;
    Node& standing = Holder(node, {0, 3.4});
    popup.emblem = Picture(standing, "arena_0", {0, 0});
    popup.textRankName = Heading(node, "", {0, -0.3, -0.1}, {9, 1}, 0.9f);
    popup.textRankName->isLeaning = true;
    Node& panel = Picture(node, "ui_panel", {0, -2.2, 0}, {10.2, 2}).node;
    popup.oldEmblem = Picture(panel, "arena_0", {-4.2, 0, -0.1});
    popup.arrow = Text(panel, ">", {-3.3, 0, -0.1}, 0.6f).node;
    popup.newEmblem = Picture(panel, "arena_0", {-2.4, 0, -0.1});
    popup.textRankReached = Paragraph(panel, "", {1.4, 0, -0.1}, {6, 1.5}, 0.42f);
    popup.textRankReached->side = Label::Side::Left;
    Node& rewards = Holder(node, {0, -4.8, -0.1});
    popup.parentRankRewards = rewards;
    rewards.Add<AlignCenter>().distance = 2.5f;
    popup.btnExit = TextButton(node, "btn_collect", "txt_collect", "gold", {0, -7.6, -0.1}, {7, 1.7}, &Popup_ArenaRewards::OnClaim);
    AddPopupClips(node, standing);
}

Popup_ArenaRewards& BuildArenaRewards(Node& board) { return *board.MakeHidden(BuildArenaOver, {0, 0, -20}).Get<Popup_ArenaRewards>(); }

}  // namespace orbitfall
