/*
 * Runs two parts of the map board that depend on time: a column of buttons for events that run
 * out, and the strip of the kill pass. The column is driven by one table, whose row number links
 * an entry to its texts, its board and its conditions. Twice a second MapEvents pays out ended
 * seasons, tells the strip if the kill pass has opened or closed, and lays the column out anew.
 * PassStrip pays out as well before it shows itself, then lets its bar run from the kills last
 * shown to those reached now. Both need a Board_Maps above them.
 */
#include "game/home/map/map_events.h"

#include <algorithm>
#include <iterator>

#include "engine/contact/shape.h"
#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "engine/scene/templates.h"
#include "game/data/daily/ability_event_rules.h"
#include "game/data/daily/winner_benefits_rules.h"
#include "game/data/passes/event_pass_rules.h"
#include "game/data/passes/pass_missions.h"
#include "game/data/passes/pass_rules.h"
#include "game/data/stages/map_rules.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/events.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/base/my_library.h"
#include "game/home/map/board_maps.h"
#include "game/ui/make.h"
#include "game/ui/offers/reward_cover.h"
#include "game/ui/rewards/resource_bar.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// --- what runs out

struct MapEvent {
    // The functions are asked anew at each look, so nothing about an event is stored here. They
    // are plain pointers, which is why the lambdas in the table capture nothing.
    std::string_view name, icon, colour;
    BoardID board;
    bool (*isOpen)();
    double (*secondsLeft)();
    bool (*hasFocus)();
    std::string_view popup = {};  // instead of a board
};
// The order of the rows is the order in the column, and MapEvents keeps the row number as its
// kind. A row without a board must name a popup, as the last one does.
static constexpr MapEvent mapEvents[] = {
    {"btn_event", "icon_event_coin", "violet", BoardID::BoardEvent1, [] { return EventPassRules::IsTold && EventPassRules::IsOpen(); },
     &EventPassRules::SecondsLeft, [] { return false; }},
    {"btn_benefits", "laurel_gold", "violet", BoardID::BoardWinnerBenefits, &WinnerBenefitsRules::IsOpen, &WinnerBenefitsRules::SecondsLeft,
     [] { return WinnerBenefitsRules::IndexBenefit < 0; }},
    {"btn_points_pass", "icon_passpoint", "green", BoardID::BoardBattlePass2, [] { return pointsPass.IsUnlocked() && pointsPass.IsSeasonOpen(); },
     [] { return pointsPass.SecondsLeft(); }, [] { return pointsPass.HasReward() || PassMissions::IsHasMissionDone(); }},
    {"btn_ability_event", "icon_trophy", "violet", BoardID::None,
     [] { return MapRules::IsUnlockedEventAbility() && AbilityEventRules::AbilityEventState == 1 && AbilityEventRules::GetTimeRemain().ticks > 0; },
     [] { return AbilityEventRules::GetTimeRemain().TotalSeconds(); }, [] { return false; }, "Boards/Popup_Common/Popup_AbilityEvent1"}};

// Both passes can have ended since the last visit.
static void PayEndedSeasons(Node& node) {
    // Gathers what both passes still owe into one Granted, so that the player sees one reward view
    // instead of two. The items are joined, and of the VIP levels the higher one counts. With no
    // items nothing is shown, and CheckPopupUnlock is not handed on either.
    Granted left;
    for (const PassRules* pass : {static_cast<const PassRules*>(&killPass), static_cast<const PassRules*>(&pointsPass)})
        if (const std::optional<Granted> granted = pass->CheckSeason()) {
            std::ranges::copy(granted->items, std::back_inserter(left.items));
            left.vipLevel = std::max(left.vipLevel, granted->vipLevel);
        }
    if (!left.items.empty()) ShowRewards(node, left, {*node.GetAbove<Board_Maps>(), &Board_Maps::CheckPopupUnlock});
}

void MapEvents::Frame() {
    if (Time::Real() < nextLook) return;
    // Read before paying, since CheckSeason may change the season. Read afterwards, the change
    // would go unnoticed and the strip would stay as it was.
    const bool wasOpen = killPass.IsSeasonOpen();
    PayEndedSeasons(node);
    if (killPass.IsSeasonOpen() != wasOpen) node.GetAbove<Board_Maps>()->pass->Refresh();
    Refresh();
}

// Shows the open events, moves them together and sets the time of the next look, so a call from
// Shown also puts off the one in Frame.
void MapEvents::Refresh() {
    nextLook = Time::Real() + 0.5;
    int shown = 0;
    for (const Entry& entry : entries) {
        const MapEvent& event = mapEvents[entry.kind];
        const bool isOpen = event.isOpen();
        entry.place->Show(isOpen);
        // The rest is skipped for a closed event, so its time left is never asked for.
        if (!isOpen) continue;
        ++shown;
        // The button is the first child because BuildMapEvents makes it before the time label.
        // Putting anything ahead of it there would give the dot and the tag to the wrong node.
        Node& button = entry.place->Child(0);
        entry.time->SetText(MyLibrary::GetStringTimeSpanNoChar(TimeLeft(event.secondsLeft())));
        ShowDot(button, event.hasFocus());
        // Only the coin event has a tag: the factor with the time left while it is doubled, or the
        // factor alone once the combo is bought.
        if (event.board != BoardID::BoardEvent1) continue;
        const bool isDouble = EventPassRules::IsDoubleTime();
        const std::string times = "X" + std::to_string(EventPassRules::CoinTimes());
        ShowTag(button, isDouble ? times + " " + MyLibrary::GetStringTimeSpanNoChar(TimeLeft(EventPassRules::DoubleSecondsLeft()))
                                 : EventPassRules::IsBuyCombo ? times : "", "gold");
    }
    column->SetAlign(false);
    // The distance is negative, so this goes down. Three events at a step of 1.6 move what is
    // below to -4.8; with none it sits where the column begins.
    if (below) below->SetLocalPosition(Vec2{0, float(shown) * column->distance});
}

void MapEvents::OnPressed(int kind) {
    const MapEvent& event = mapEvents[kind];
    if (event.popup.empty()) return Post<EventID::OpenBoard>({event.board, LoadBoardMode::Single});
    // Made at the first press and kept for later ones. One reference is enough as long as a single
    // row has a popup, for it does not remember which kind it was made for.
    if (!popup) popup = Templates::MakeHidden(event.popup, BoardOf(node));
    popup->Show();
}

MapEvents& BuildMapEvents(Node& under, float step) {
    Node& node = Holder(under);
    MapEvents& events = node.Add<MapEvents>();
    events.column = node.Add<Align>();
    events.column->verticle = true;
    // Negative, so that the column grows downwards.
    events.column->distance = -step;
    for (int kind = 0; kind < int(std::size(mapEvents)); ++kind) {
        const MapEvent& event = mapEvents[kind];
        Node& place = Holder(node);
        ButtonEvents& press = Button(place, event.name, "ui_button_" + std::string(event.colour), {0, 0}, {1.18, 1.1});
        press.eventClick.Add(events, &MapEvents::OnPressed, kind);
        Icon(press, event.icon, 0.86f);
        Label& time = Text(place, "", {0, -0.78, -0.1}, 0.27f);
        time.box = {1.7, 0.42};
        time.smallest = 0.2f;
        time.look.tint = Colour(0xffdf6cu);
        events.entries.push_back({place, time, kind});
    }
    return events;
}

// --- the kill pass

static void Stretch(Node& button, float left, float right, float height) {
    // Spans a button between two edges: from 1 to 5 gives a middle of 3 and a width of 4, with 3.5
    // for the label. Picture, press area and label must change together, or the button would react
    // where it is not seen. It needs a Sprite and a Shape on the node and a Label below it.
    const Vec2 size{right - left, height};
    button.SetLocalPosition(Vec2{(left + right) / 2, 0});
    button.Get<Sprite>()->size = size;
    button.Get<Shape>()->SetBox(size);
    button.GetBelow<Label>()->box = {size.x - 0.5f, height - 0.5f};
}

// Paying comes first, as it can change whether a season is open. The neighbour is stretched even
// when the strip hides, because it then takes over the whole room: from left, instead of from left
// + 5.5 + 0.16.
void PassStrip::Refresh() {
    PayEndedSeasons(node);
    const bool isOpen = killPass.IsUnlocked() && killPass.IsSeasonOpen();
    node.Show(isOpen);
    Stretch(*next, isOpen ? left + width + 0.16f : left, right, 1.44f);
    if (!isOpen) return;
    CountDown(*textTimeReset, [] { return TimeLeft(killPass.SecondsLeft()); }, {*this, &PassStrip::Refresh});
    ShowDot(node, killPass.HasReward());
    // A run from an earlier call may still be waiting for the bar. Two of them at once would both
    // write level and amount.
    running.Stop();
    running = Start(RunTo(killPass.Progress()));
}

// Level after level, as far as the last battles have brought it.
Routine PassStrip::RunTo(int kills) {
    // Fewer kills than were last shown mean that the count has begun again, so the run starts from
    // 0.
    const int old = KillPass::TotalKillsCountOld, from = old > kills ? 0 : old, last = killPass.levels - 1;
    // Noted before the first wait, not at the end. If the run is stopped halfway, the next one
    // starts from here and does not repeat the levels.
    KillPass::TotalKillsCountOld = kills;
    const auto show = [this, last](int level, int count, bool isAtOnce) {
        // If level 2 needs 100 kills and level 3 needs 160, then 130 kills give a bar of 30 / 60 =
        // 0.5, the text 130/160 and the number 3. At the last level both bounds are the same, so
        // the bar is set to full without dividing.
        const int lower = killPass.Needed(level), upper = killPass.Needed(std::min(level + 1, last));
        textLvMax->SetText(std::to_string(level + 1));
        process->SetAmount(level == last ? 1 : float(count - lower) / float(upper - lower), isAtOnce);
        process->text->SetText(Format("{0}/{1}", Resource_Bar::GetLongNumber(std::min(count, upper)), Resource_Bar::GetLongNumber(upper)));
    };
    show(killPass.LevelAt(from), from, true);
    for (int level = killPass.LevelAt(from); level < killPass.LevelAt(kills); ++level) {
        // For each level gained the bar first fills to the end and is waited for. Then the next
        // level is put up at once with its lower bound, which empties the bar, and the stop gives
        // a short pulse.
        show(level, killPass.Needed(level + 1), false);
        while (process->IsMoving()) co_await NextFrame();
        show(level + 1, killPass.Needed(level + 1), true);
        AudioManager::PlayOneShot(AllClipName::Sfx_CollectPower);
        co_await ScaleTo(*stop, 1.35f, 0.1f, Ease::OutQuad);
        co_await ScaleTo(*stop, 1, 0.16f);
    }
    show(killPass.LevelAt(kills), kills, false);
}

// Asked outside of Refresh, so a VIP track bought in the meantime shows without one.
void PassStrip::Late() { fxVip->Show(killPass.IsVipUnlocked()); }

void PassStrip::OnPressed() { Post<EventID::OpenBoard>({BoardID::BoardBattlePass, LoadBoardMode::Single}); }

// Builds the strip as a part of its own button, so all places are counted from the middle of the
// panel. It only stores the edges and the neighbour; level, time and bar are empty until Refresh
// is called. VIP mark and level number hang under the stop and pulse along with it.
PassStrip& BuildPassStrip(Node& foot, float left, float right, Node& next) {
    constexpr float width = PassStrip::width;
    ButtonEvents& press = Button(foot, "btn_kill_pass", "ui_panel", {left + width / 2, 0, -0.1}, {width, 1.4});
    press.ratioScale = 0.98f;
    Node& node = press.node;
    PassStrip& strip = node.Add<PassStrip>();
    press.eventClick.Add(strip, &PassStrip::OnPressed);
    strip.left = left;
    strip.right = right;
    strip.next = next;
    strip.stop = Picture(node, "ui_stop_on", {0.72 - width / 2, 0, -0.1}, {1.1, 1.06}).node;
    strip.fxVip = Picture(*strip.stop, "icon_vip", {0, 0.5, -0.05}, {0.56, 0.56}).node;
    strip.textLvMax = Text(*strip.stop, "", {0, 0.02, -0.1}, 0.42f);
    // What is left beside the stop: 3.9 wide around 0.66, from -1.29 to 2.61. The name takes 54
    // percent of it from the left, the time 46 percent from the right, and they meet at 0.82
    // without overlapping.
    const float middle = 0.66f, room = width - 1.6f;
    Label& name = Heading(node, "txt_killpass", {middle - room * 0.23f, 0.32, -0.1}, {room * 0.54f, 0.44}, 0.32f);
    name.isLeaning = false;
    name.smallest = 0.22f;
    name.side = Label::Side::Left;
    strip.textTimeReset = Text(node, "", {middle + room * 0.27f, 0.32, -0.1}, 0.27f);
    strip.textTimeReset->side = Label::Side::Right;
    strip.textTimeReset->box = {room * 0.46f, 0.4};
    strip.textTimeReset->look.tint = Colour(0xffdf6cu);
    strip.process = AddBar(node, {middle, -0.28, -0.1}, {room, 0.5}, "ui_fill_red");
    return strip;
}

}  // namespace orbitfall
