/*
 * Fills the daily quest board and acts on its buttons. Refresh puts the visible quests into shown,
 * and rows are then filled and pressed by their place in that list, so a place means something
 * only against the current shown. A press keeps the quest in asked and goes on by its state: off
 * to another board, collected at once, or collected after a video. Collecting ends in ShowKeys,
 * which starts the flying keys and then refreshes. The boxes above the list are also redrawn twice
 * a second, since their waiting time runs on without a press.
 */
#include "game/meta/daily/board_quest.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/data/game_datas.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/meta/daily/board_quest_rewards.h"
#include "game/ui/offers/watch_video.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// --- one quest

void Quest_Bar::Show(int quest, bool isNext) {
    using State = QuestRules::State;
    // Indexed by quest number, so the order must follow the quest constants, and a new quest needs
    // its icon at the same position.
    static constexpr std::string_view icons[QuestRules::NumberQuests] = {
        "icon_check", "icon_ship_card", "icon_drone_card", "icon_tech_0", "icon_cart", "icon_swords", "icon_elite", "icon_gem",
        "icon_mode_challenges", "icon_talent_2"};
    const State state = QuestRules::StateOf(quest);
    const QuestRules::Goal& step = QuestRules::GetStep(quest);
    // Capped at the target, so the bar stops at full: a count of 7 for a target of 5 gives 5,
    // which is done, and an amount of 1.
    const int value = std::min(QuestRules::GetQuestValue(quest), step.target);
    const bool isDone = value >= step.target;
    ground->picture = &Pictures::Get(isNext ? "ui_row_ready" : "ui_row");
    frame->picture = &Pictures::Get(isDone ? "ui_slot_ss" : "ui_slot_c");
    Fit(*icon, icons[quest], 0.8f);
    textQuestName->SetText(QuestRules::GetQuestName(quest));
    textQuestName->look.tint = isDone ? Colour(0xffdf6cu) : White;
    textQuestInfo->SetText(QuestRules::GetQuestInfo(quest));
    questProgress->progress->picture = &Pictures::Get(isDone ? "ui_fill_gold" : "ui_fill_green");
    questProgress->SetAmount(float(value) / float(step.target));
    textQuestProgress->SetText(isDone ? Say("txt_quest_completed") : Format("{0}/{1}", value, step.target));

    size_t place = 0;
    // Counted before the loop because the first icon already depends on it: a lone key sits in the
    // middle, two sit at -0.48 and 0.48.
    const size_t kinds = size_t(std::ranges::count_if(step.keys, [](int count) { return count > 0; }));
    for (int kind = 0; kind < int(step.keys.size()); ++kind) {
        if (step.keys[size_t(kind)] == 0) continue;
        // There are two slots, so a step may grant at most two kinds of key. With counts 0, 3 and
        // 1, slot 0 takes kind 1 with 3 keys and slot 1 takes kind 2 with 1.
        const KeyReward& key = keys[place];
        Fit(*key.icon, Key("icon_key_", kind), 0.78f);
        key.icon->node.SetLocalPosition(Vec2{kinds == 1 ? 0 : place ? 0.48f : -0.48f, 0.18f});
        key.count->SetText(std::to_string(step.keys[size_t(kind)]));
        ++place;
    }
    // Unfilled slots are hidden each time, because the row may still carry the icons of an earlier
    // Show.
    for (size_t i = 0; i < keys.size(); ++i) keys[i].icon->node.Show(i < place);

    // These are the two cases in which a press plays a video, so this test must agree with
    // OnPressedQuest and OnQuestGo.
    const bool isVideo = state == State::Bonus || (quest == QuestRules::CheckIn && state == State::Open);
    button->name = Key(state == State::Open ? "btn_go_" : "btn_collect_", quest);
    SetButton(*button, state == State::Open ? "blue" : isNext ? "gold" : "green", state == State::Open ? "txt_go" : "txt_collect");
    ShowVideo(*button, isVideo && !GameDatas::IsProVersion());
}

// --- the board

void Board_Quest::Created() {
    // The video marks on the rows depend on IsProVersion, so a change of premium has to redraw
    // them.
    Listen<EventID::UpdatePremium>(*this, &Board_Quest::Refresh);
    Listen<EventID::NewDay>(*this, &Board_Quest::Refresh);
}

void Board_Quest::Shown() { Refresh(); }

void Board_Quest::Frame() {
    if (Time::Real() >= nextLook) RefreshBoxes();
}

void Board_Quest::Refresh() {
    shown.clear();
    for (const int quest : listQuestIndexs)
        if (StateOf(quest) != State::Hidden) shown.push_back(quest);
    // Rows are filled out of shown, so the list must be complete before the count is set.
    quests->SetCount(int(shown.size()));
    // Below zero there is no bonus to show and the panel goes; at 0 the button turns gold and the
    // text is empty; above 0 the text tells how many are left and the button stays slate.
    const int left = LeftForBonus();
    parentCollect->Show(left >= 0);
    textCAQRemain->SetText(left > 0 ? Format("{0}: {1}", Say("txt_remain"), left) : "");
    SetButton(*btnCAQCollect, left == 0 ? "gold" : "slate", "txt_collect");
    textQuestClear->node.Show(shown.empty());
    RefreshBoxes();
}

void Board_Quest::RefreshBoxes() {
    // Set by each caller, so a Refresh also puts off the next timed look by half a second.
    nextLook = Time::Real() + 0.5;
    for (int box = 0; box < KeyBoxes::Kinds; ++box) {
        const KeyBoxTile& tile = boxes[size_t(box)];
        const int keys = KeyBoxes::Keys(box);
        const double left = KeyBoxes::SecondsToFree(box);
        const bool isFree = KeyBoxes::IsFreeNow(box), canOpen = KeyBoxes::CanOpen(box);
        tile.keys->SetText(Format("{0}/{1}", keys, KeyBoxes::BoxKeyCost));
        tile.keys->look.tint = KeyBoxes::MissingKeys(box) == 0 ? Colour(0x86f2b4u) : White;
        // Three cases: a wait still running is counted down, a box that is free now says so, and
        // one with no wait left that is still not free shows the text for no internet.
        tile.time->SetText(left > 0 ? "<sprite=icon_time> " + MyLibrary::SecondsToFullString(int(left))
                                    : Say(isFree ? "txt_free_now" : "txt_nointernet"));
        tile.time->look.tint = isFree ? Colour(0x86f2b4u) : Colour(0xdfe4ffu);
        ShowDot(*tile.button, canOpen);
        Clips& clips = *tile.button->Get<Clips>();
        // This runs twice a second while the clip lasts three, so it starts only when nothing
        // plays; otherwise the hop would begin anew at each look.
        if (canOpen && clips.Playing().empty()) clips.Play("Hop");
    }
}

// The next quest is the first ready one in the list: with open, ready, ready it is place 1. If
// none is ready, find returns the end, which equals no valid place, and no row is marked.
void Board_Quest::ShowQuest(Node& cell, int place) {
    const auto next = std::ranges::find(shown, State::Ready, &QuestRules::StateOf);
    cell.Get<Quest_Bar>()->Show(shown[size_t(place)], next == shown.begin() + place);
}

// --- what is pressed

void Board_Quest::OnPressedButtonBack() { Post<EventID::OpenBoard>({BoardID::BoardHome, LoadBoardMode::Single}); }

void Board_Quest::OnPressedButtonOpenBox(int box) {
    // The rewards board reads typeBox when it is shown, so it is set before the event is posted.
    KeyBoxWay::typeBox = box;
    Post<EventID::OpenBoard>({BoardID::BoardQuestRewards, LoadBoardMode::Single});
}

void Board_Quest::OnPressedQuest(int place) {
    // Kept in a member because the video's callback carries no quest number.
    asked = shown[size_t(place)];
    switch (StateOf(asked)) {
        case State::Open: return OnQuestGo(asked);
        case State::Ready: return OnQuestCollect();
        case State::Bonus: return WatchVideo(node, AdPos::QuestBonus, {*this, &Board_Quest::OnQuestCollect});
        case State::Hidden: return;
    }
}

// Each case fills the static fields of the target's way before posting, with backBoard naming this
// board as the place to return to.
void Board_Quest::OnQuestGo(int quest) {
    constexpr BoardID here = BoardID::BoardQuest;
    const auto open = [](BoardID board) { Post<EventID::OpenBoard>({board, LoadBoardMode::Single}); };
    switch (quest) {
        case QuestRules::CheckIn:
            // The check-in has no board to visit; the finished video itself adds 1 to its value.
            return WatchVideo(node, AdPos::QuestVideo, {*this, &Board_Quest::CheckIn});
        case ShipLevels:
            ShipsWay::slotDefault = 0, ShipsWay::backBoard = here;
            return open(BoardID::BoardPlayers);
        case DroneLevels:
            DronesWay::slotDefault = 0, DronesWay::backBoard = here;
            return open(BoardID::BoardDrones);
        case TechStats:
        case TalentLevels:
            // The comparison serves as the tab number: 0 for TechStats, 1 for TalentLevels.
            LabWay::tab = quest == TalentLevels, LabWay::backBoard = here;
            return open(BoardID::BoardUpgrades);
        case Purchases:
        case GemsSpent:
            ShopWay::tab = ShopTab::Sale, ShopWay::backBoard = here;
            return open(BoardID::BoardShopBig);
        case StagesWon:
            MapWay::backBoard = here;
            return open(BoardID::BoardMaps);
        case BossFightsWon:
            SelectBossWay::backBoard = here;
            return open(BoardID::BoardSelectBoss);
        case ChallengesBegun:
            ChallangeWay::backBoard = here;
            return open(BoardID::BoardChallange);
    }
}

// Keys fly to their boxes.
void Board_Quest::ShowKeys(const Granted& granted, Node& from) {
    constexpr int iconsForKey = 5;
    constexpr TypeEfxGcoinExp effects[] = {TypeEfxGcoinExp::Key0, TypeEfxGcoinExp::Key1, TypeEfxGcoinExp::Key2};
    for (const Granted::Item& item : granted.items) {
        // Works only while Key0 to Key2 follow one another in the order of the boxes and the grant
        // holds nothing but keys; Key2 gives box 2.
        const size_t box = size_t(item.kind - Reward::Key0);
        // Five icons fly for each key, so 3 keys send 15.
        Sub_EfxGcoinExp::CallEffectStatic(effects[box], from, &boxes[box].keys->node, 0.4f, item.amount * iconsForKey);
    }
    Refresh();
}

void Board_Quest::OnQuestCollect() {
    // Looked up by quest, not by the pressed place, since the list may have changed during a
    // video. If the quest is no longer listed, the keys fly from the board's own node.
    const auto place = std::ranges::find(shown, asked);
    Node* row = place == shown.end() ? nullptr : quests->CellOf(int(place - shown.begin()));
    if (const std::optional<Granted> granted = Collect(asked)) ShowKeys(*granted, row ? *row : node);
}

// The slate button can still be pressed; CollectBonus then decides, and without a grant nothing is
// shown.
void Board_Quest::OnPressedButtonCAQCollect() {
    if (const std::optional<Granted> granted = CollectBonus()) ShowKeys(*granted, *btnCAQCollect);
}

}  // namespace orbitfall
