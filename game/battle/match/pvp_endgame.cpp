#include "game/battle/match/pvp_endgame.h"

#include <algorithm>
#include <map>

#include "engine/draw/text_language.h"
#include "game/data/result/battle_result.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/popup_order.h"
#include "game/online/line/pvp_manager.h"
#include "game/ui/popup_notices.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

void PVPSummaryItem::Setup(const PVP::PlayerScore& player, int place, int point, int medal) {
    constexpr int badges = 4;
    bgRens->picture = &Pictures::Get(player.isMine ? "ui_row_mine" : "ui_row");
    boxRankNumRen->picture = &Pictures::Get("place_" + std::to_string(std::min(place + 1, badges)));
    avatarRen->picture = &Pictures::Get(DataShopPack::Avatar(player.avatar));
    textRankNum->SetText(std::to_string(place + 1));
    textName->SetText(player.playerName);
    textName->look.tint = player.isMine ? Gold : White;
    textScore->SetText(Resource_Bar::GetLongNumber(player.life > 0 ? player.scores : 0));
    textPoints->SetText((point > 0 ? "+" : "") + std::to_string(point));
    textPoints->look.tint = Colour(point > 0 ? 0x8ff0a8u : point < 0 ? 0xff8a7au : 0xffffffu);
    textMedals->SetText("+" + std::to_string(medal));
}

void PVP_Endgame::Created() {
    const LeagueMatch& match = Match::result;
    const std::vector<PVP::PlayerScore>& standings = Match::standings;
    for (int place = 0; place < LeagueMatch::players; ++place) {
        PVPSummaryItem& row = *tournamentRankItems[size_t(place)];
        row.node.Show(place < int(standings.size()));
        if (!row.node.IsShown()) continue;
        const LeagueMatch its(match.before, place, int(standings.size()) - 1);
        row.Setup(standings[size_t(place)], place, its.addPoints, its.medals);
    }
    ribbon->picture = &Pictures::Get(match.isWon ? "result_win" : match.isDecided ? "result_lost" : "result_sum");
    textHeader->SetText(Say(match.isWon ? "txt_youwin" : match.isDecided ? "txt_youlose" : "txt_finish"));
    parentWon->Show(match.isWon);
    loading->Hide();
    SetDisplayRank(match.before, match.before);
    textPoints->SetText("");
    ShowLoot();
}

void PVP_Endgame::ShowLoot() {
    constexpr size_t most = 5;
    std::map<int, int> amounts;
    for (const BattleResult::Gift& gift : BattleResult::listGifts)
        if (gift.kind != Reward::PvPMedal) amounts[gift.kind] += gift.amount;
    for (const auto& [kind, amount] : amounts) {
        if (amount <= 0 || loot->node.ChildCount() == int(most)) continue;
        Node& item = Holder(loot->node);
        Fit(Picture(item, "icon_coin", {-0.42, 0}), DataShopPack::allSpriteRewards[size_t(kind)], 0.5f);
        Label& text = Text(item, Resource_Bar::GetShortNumber(amount), {0.4, 0}, 0.34f);
        text.box = {1, 0};
        text.side = Label::Side::Left;
    }
    loot->SetAlign();
}

void PVP_Endgame::Started() {
    if (btnContinue) btnContinue->Hide();
    Start(IECalculateDisplayRank());
    Start(WaitForContinue());
}

void PVP_Endgame::SetDisplayRank(const LeagueStanding& standing, const LeagueStanding& before) {
    emblem->Show(standing.rank, standing.level, standing.stars);
    sky->Show(standing.rank);
    textRank->SetText(UpperCase(PVP_Manager::GetRankName(standing.rank, standing.level)));
    slider->SetNumbers(standing.points, 100);
    const int gained = standing.StarsFromBottom() - before.StarsFromBottom();
    const bool isLevelUp = gained > 0 && standing.level != before.level;
    if (standing.rank != before.rank || isLevelUp) emblem->Appear();
    if (gained > 0) emblem->WinStar();
    if (gained < 0) emblem->LoseStar();
    if (gained) AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
}

Routine PVP_Endgame::IECalculateDisplayRank() {
    co_await RealSeconds(2);
    const LeagueMatch match = Match::result;
    const bool isFirst = PVP_Manager::pvpDatas.countWin + PVP_Manager::pvpDatas.countLose == 1;  // of the season
    if (isFirst && match.addPoints) {
        co_await Until([this] { return !PopupOrder::InFrontOf(&node); });
        popupReachPoints->SetPopup(Say("txt_pvp_reachpoints"), Say("txt_pvp_reachpoints_desc"));
        co_await Until([this] { return !popupReachPoints->node.IsShown(); });
    }
    co_await ChangeRank(match.afterStar, match.before);
    co_await RealSeconds(1);
    if (!match.addPoints) co_return;
    textPoints->SetText((match.addPoints > 0 ? "+" : "") + std::to_string(match.addPoints));
    textPoints->look.tint = Colour(match.addPoints > 0 ? 0x8ff0a8u : 0xff8a7au);
    if (match.after.StarsFromBottom() != match.afterStar.StarsFromBottom()) {  // the bar ends first, and goes on at its other end
        slider->SetAmount(match.addPoints > 0 ? 1 : 0);
        co_await RealSeconds(0.5f);
        slider->SetAmount(match.addPoints > 0 ? 0 : 1, true);
    }
    co_await ChangeRank(match.after, match.afterStar);
}

Routine PVP_Endgame::ChangeRank(LeagueStanding standing, LeagueStanding before) {
    if (standing.rank != before.rank) {
        emblem->Leave();
        co_await RealSeconds(PVPLogo::leaving);
    }
    SetDisplayRank(standing, before);
}

Routine PVP_Endgame::WaitForContinue() {
    constexpr float least = 3.5f, patience = 8;
    co_await RealSeconds(least);
    loading->Show(!PVP_Manager::matches.IsEmpty());
    for (float waited = least; waited < patience && !PVP_Manager::matches.IsEmpty(); waited += 0.1f) co_await RealSeconds(0.1f);
    loading->Hide();
    if (btnContinue) btnContinue->Show();
}

}  // namespace orbitfall
