/*
 * Shows the five levels of the ability event as rows of slots, with the time that remains.
 * BuildAbilityEvent makes every row with all its slots once, and AddAbilityEventPopup registers it
 * as a template. Shown then marks the row of the current level, hides the slots a level does not
 * grant and fills in the abilities, so a change of level or event needs no rebuilding.
 */
#include "game/battle/begin/popup_ability_event1.h"

#include "engine/scene/templates.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

void Popup_AbilityEvent1::Shown() {
    for (int level = 0; level < int(allTabs.size()); ++level) {
        const AbilityEventTab& tab = allTabs[size_t(level)];
        tab.row->picture = &Pictures::Get(level == EventLevel ? "ui_row_ready" : "ui_row");
        for (int slot = 0; slot < Slots; ++slot) {
            ItemAbility& icon = *tab.allIcons[size_t(slot)];
            // Only event type 0 reveals its abilities; for the other types -1 stands for unknown
            // and leads to the gift picture.
            const int held = AbilityEventType == 0 ? GetSlotAbilityIndex(slot) : -1;
            // The parent is the slot's frame, so frame and icon vanish together. This relies on
            // the icon being built directly under its frame.
            icon.node.Parent()->Show(slot < AllLevelNumberSlot[size_t(level)]);
            if (held >= 0) icon.SetAbility(held);
            else icon.icon->picture = &Pictures::Get("icon_gift");
        }
    }
    CountDown(*textTimer, &AbilityEventRules::GetTimeRemain).over = "00:00:00";
}

static void BuildAbilityEvent(Node& node) {
    Popup_AbilityEvent1& popup = node.Add<Popup_AbilityEvent1>();
    constexpr float width = 8.8f, step = 1.36f;
    Node& panel = BuildPopup(node, {width + 0.8f, 11}, "txt_abilityevent");
    popup.textTimer = Text(panel, "", {0, 4.4, -0.1}, 0.42f);
    popup.textTimer->look.tint = Colour(0xffdf6cu);
    Paragraph(panel, "txt_abilityevent_desc", {0, 3.3, -0.1}, {width - 0.4f, 1.5}, 0.36f);
    for (int level = 0; level < int(popup.allTabs.size()); ++level) {
        Popup_AbilityEvent1::AbilityEventTab& tab = popup.allTabs[size_t(level)];
        // Rows rise with the level: level 0 lies at 1.36 * -3.2 = -4.352 and level 4 at 1.36 * 0.8
        // = 1.088.
        Node& row = Picture(panel, "ui_row", {0, step * (float(level) - 3.2f), -0.1}, {width, 1.26}).node;
        tab.row = *row.Get<Sprite>();
        Label& name = Text(row, "", {1.7f - width / 2, 0, -0.1}, 0.42f);
        name.box = {2.6, 0.7};
        // Levels count from 0 in the code and from 1 for the player.
        name.SetText(Format("{0} {1}", Say("txt_level"), level + 1));
        for (int slot = 0; slot < AbilityEventRules::Slots; ++slot) {
            Sprite& frame = Picture(row, slot == 2 ? "ui_slot_ss" : "ui_slot_a", {0.2f + 1.3f * float(slot), 0, -0.1}, {1.08, 1.08});
            Sprite& icon = Picture(frame.node, "icon_gift", {0, 0, -0.1}, {0.8, 0.8});
            ItemAbility& ability = icon.node.Add<ItemAbility>();
            ability.icon = icon;
            tab.allIcons[size_t(slot)] = ability;
        }
    }
}

void AddAbilityEventPopup() { Templates::Add("Boards/Popup_Common/Popup_AbilityEvent1", BuildAbilityEvent); }

}  // namespace orbitfall
