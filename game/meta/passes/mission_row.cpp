/*
 * Draws one mission and forwards its buttons. Show reads everything about a slot from PassMissions
 * and decides which buttons, cover and marks are visible; the row keeps only the slot number. A
 * press goes up to the Board_BattlePassPro above the row, which carries it out and refreshes the
 * list. BuildMissionRow lays out all the parts once, including buttons that share the same place.
 */
#include "game/meta/passes/mission_row.h"

#include <algorithm>

#include "engine/store/store.h"
#include "game/data/ships/ship_ids.h"
#include "game/data/ships/ship_trial.h"
#include "game/data/tech/tech_datas.h"
#include "game/framework/base/language_manager.h"
#include "game/meta/passes/board_battle_pass_pro.h"
#include "game/ui/rewards/data_shop.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

std::string PictureOfMission(int slot) {
    const int id = PassMissions::GetMissionInfo(slot).ID;
    // The purchase mission is sorted out first, so its ID is never read as a talent or a ship.
    if (slot == PassMissions::PurchaseSlot) return "icon_cart";
    // IDs below 10,000 are talents, numbered from startIndex; a lower ID falls back to picture 0.
    if (id < 10'000) return std::string(Key("icon_talent_", std::max(0, id - Tech_Talent::startIndex)));
    // The drone pictures are indexed by distance from Spike, so their order has to match the order
    // of the drone IDs.
    return ShipTrial::IsDrone(id) ? std::string(DataShopPack::listSpriteDrones[size_t(id - DroneId::Spike)])
        : DataShopPack::PictureOfShip(id);
}

void Tab_BattlePassMission::Show(int newSlot, bool isNext) {
    slot = newSlot;
    const PassMissions::Mission mission = PassMissions::GetMissionInfo(slot);
    // Points beyond the goal are cut, so 12 of 10 shows as 10/10 with a full bar. The goal is also
    // the divisor for the bar and has to be above zero.
    const int goal = PassMissions::Goal(slot), count = std::min(mission.Point, goal);
    // Running means open, not done and not yet ready. Only then does the row offer to go to the
    // mission or change it, so those buttons never appear together with the one for collecting.
    const bool isOpen = PassMissions::IsOpen(slot), isReady = PassMissions::IsReady(slot), isRunning = isOpen
        && !mission.IsDone && !isReady;
    tabBg->picture = &Pictures::Get(isNext ? "ui_row_ready" : "ui_row");
    boxRend->picture = &Pictures::Get(slot < PassMissions::WeekSlot ? "ui_slot_a" : "ui_slot_x");
    Fit(*iconRend, PictureOfMission(slot), 1);
    textName->SetText(PassMissions::Name(slot));
    textInfo->SetText(PassMissions::Info(slot));
    textNumber->SetText(Format("<sprite=icon_passpoint> <color=green>+{0}</color>",
                               Resource_Bar::GetLongNumber(PassMissions::Reward(slot))));
    processBar->progress->picture = &Pictures::Get(isReady || mission.IsDone ? "ui_fill_gold" : "ui_fill_blue");
    processBar->SetAmount(float(count) / float(goal));
    textProcess->SetText(Format("{0}/{1}", Resource_Bar::GetLongNumber(count), Resource_Bar::GetLongNumber(goal)));
    blackCover->Show(mission.IsDone);
    doneObject->Show(mission.IsDone);
    lockObject->Show(!isOpen);
    buttonCollect->Show(isReady);
    buttonCollect->Get<Sprite>()->picture = &Pictures::Get(isNext ? "ui_button_gold" : "ui_button_green");
    buttonUnlock->Show(!isOpen);
    buttonGo->Show(isRunning);
    buttonChange->Show(isRunning && slot != PassMissions::PurchaseSlot);
    textPrice->SetText(Format("<sprite=1>{0}", PassMissions::GetCostChange(slot)));
    // A cell can be filled with another slot later, so the buttons are renamed on each call to
    // carry the slot they now act on.
    for (const auto& [button, name] : {std::pair(&buttonCollect, "btn_claim_"), {&buttonGo, "btn_go_"}, {&buttonChange, "btn_change_"}})
        (*button)->name = Key(name, slot);
}

// The board is looked up at each press, so a row has to be placed somewhere below a
// Board_BattlePassPro.
void Tab_BattlePassMission::OnPressedButtonClaim() { node.GetAbove<Board_BattlePassPro>()->OnClaim(slot); }
void Tab_BattlePassMission::OnPressedButtonGo() { node.GetAbove<Board_BattlePassPro>()->OnGo(slot); }
void Tab_BattlePassMission::OnPressedButtonUnlock() { node.GetAbove<Board_BattlePassPro>()->OnPressedButtonOffer(); }
void Tab_BattlePassMission::OnPressedButtonChange() { node.GetAbove<Board_BattlePassPro>()->OnChange(slot); }

void BuildMissionRow(Node& node) {
    Tab_BattlePassMission& row = node.Add<Tab_BattlePassMission>();
    // With a width of 10.32 the edges are at -5.16 and 5.16. The name's centre is -5.16 + 1.72 +
    // 1.85 = -1.59, so its box starts at -3.44; the wider info text is shifted by 0.85 to start at
    // the same x.
    constexpr float left = -missionSize.x / 2, right = missionSize.x / 2, words = 3.7f, text = left + 1.72f + words / 2;
    row.tabBg = Picture(node, "ui_row", {0, 0}, missionSize);
    row.boxRend = Picture(node, "ui_slot_a", {left + 0.88, 0, -0.1}, {1.36, 1.36});
    row.iconRend = Picture(node, "icon_cart", {left + 0.88, 0.02, -0.15});
    row.lockObject = Picture(node, "icon_lock", {left + 1.4, 0.6, -0.2}, {0.48, 0.52}).node;
    row.textName = Text(node, "", {text, 0.6, -0.1}, 0.36f);
    row.textInfo = Paragraph(node, "", {text + 0.85, 0.05, -0.1}, {words + 1.7f, 0.68}, 0.28f);
    for (Label* label : {row.textName.Get(), row.textInfo.Get()}) {
        label->side = Label::Side::Left;
        label->smallest = 0.22f;
    }
    row.textName->box = {words, 0.44};
    row.textNumber = Text(node, "", {right - 4, 0.6, -0.1}, 0.36f);
    row.processBar = AddBar(node, {left + 1.72f + 2.1f, -0.56, -0.1}, {4.2, 0.4}, "ui_fill_blue");
    row.textProcess = Text(node, "", {left + 1.72f + 2.1f, -0.56, -0.25}, 0.28f);

    const auto button = [&](std::string_view name, std::string_view colour, std::string_view words, float x, float width,
                            auto press) -> Node& {
        Node& made = TextButton(node, name, words, colour, {x, 0, -0.2}, {width, 1.14}, press);
        made.Get<ButtonEvents>()->btnStatic = false;
        return made;
    };
    // Collect, unlock and go all end about 0.14 before the right edge and overlap, so Show has to
    // keep them apart. The change button stands to the left of go, as those two can be visible
    // together.
    row.buttonCollect = button("btn_claim", "gold", "txt_collect", right - 1.34f, 2.4f, &Tab_BattlePassMission::OnPressedButtonClaim);
    row.buttonUnlock = button("btn_unlock", "green", "txt_unlock", right - 1.54f, 2.8f, &Tab_BattlePassMission::OnPressedButtonUnlock);
    row.buttonGo = button("btn_go", "blue", "txt_go", right - 1.08f, 1.9f, &Tab_BattlePassMission::OnPressedButtonGo);
    ButtonEvents& change = Button(node, "btn_change", "ui_button_slate", {right - 2.62f, 0, -0.2}, {1.08, 1.14},
                                  &Tab_BattlePassMission::OnPressedButtonChange);
    change.btnStatic = false;
    row.buttonChange = change.node;
    Fit(Picture(change.node, "icon_swap", {0, 0.2, -0.1}), "icon_swap", 0.56f);
    row.textPrice = Text(change.node, "", {0, -0.32, -0.1}, 0.26f);

    // The cover lies in front of the texts and buttons and dims the whole row, while the done mark
    // is nearer still and stays bright.
    row.blackCover = Picture(node, "ui_row", {0, 0, -0.25}, missionSize).node;
    Sprite& shade = *row.blackCover->Get<Sprite>();
    shade.look.fill = 1;
    shade.look.tint = Colour(0x141236u, 0.6f);
    row.doneObject = Picture(node, "mark_taken", {right - 1.34f, 0, -0.3}, {0.96, 0.96}).node;
}

}  // namespace orbitfall
