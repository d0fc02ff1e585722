/*
 * Shows the event level a battle has led to, with the abilities that it grants. BuildEventLevelUp
 * makes a grey star for level 0 and a row with a frame for each slot, and SetPopup chooses between
 * them, fills the frames and shows the node.
 */
#include "game/battle/begin/popup_event_level_up.h"

#include "engine/motion/clips.h"
#include "game/battle/begin/ability_event1.h"
#include "game/battle/begin/board_begin.h"
#include "game/battle/items/item_ability.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

void Popup_EventLevelUp::SetPopup(int level) {
    textLevel->SetText(Format("{0} {1}", Say("txt_level"), level + 1));
    parentLevel0->Show(level == 0);
    parentLevels->node.Show(level > 0);
    const bool isSurprise = Board_Begin::AbilityEventType != 0;  // enemies drop whatever it is
    for (int slot = 0; slot < AbilityEvent1::Slots; ++slot) {
        // Frames are found by child order, so nothing else may be put under parentLevels ahead of
        // them.
        Node& frame = parentLevels->node.Child(slot);
        ItemAbility& ability = *frame.GetBelow<ItemAbility>();
        const int held = AbilityEvent1::GetSlotAbilityIndex(slot);
        // A slot needs to be granted at this level and to have something to show: a known ability,
        // or the gift of a surprise event.
        frame.Show(slot < Board_Begin::AllLevelNumberSlot[size_t(level)] && (isSurprise || held >= 0));
        if (isSurprise) ability.icon->picture = &Pictures::Get("icon_gift");
        else if (held >= 0) ability.SetAbility(held);
    }
    // Comes after the loop, when it is settled which frames are visible.
    parentLevels->SetAlign();
    node.Show();
}

Popup_EventLevelUp& BuildEventLevelUp(Node& under, At at) {
    Node& node = Holder(under, at);
    Popup_EventLevelUp& popup = node.Add<Popup_EventLevelUp>();
    Picture(node, "ui_panel", {0, 0, 0.1}, {6.4, 1.9});
    Label& text = Text(node, "", {-1.65, 0}, 0.5f);
    text.box = {2.3, 0.8};
    text.smallest = 0.3f;
    text.foot = Gold;
    popup.textLevel = text;
    popup.parentLevel0 = Picture(node, "icon_star", {1.3, 0}, {0.8, 0.8}).node;
    popup.parentLevel0->Get<Sprite>()->look.grey = 1;
    AlignCenter& slots = Holder(node, {1.4, 0}).Add<AlignCenter>();
    slots.distance = 1.05f;
    popup.parentLevels = slots;
    for (int slot = 0; slot < AbilityEvent1::Slots; ++slot) {
        Node& frame = Picture(slots.node, slot == 2 ? "ui_slot_ss" : "ui_slot_a", {0, 0}, {1, 1}).node;
        Sprite& icon = Picture(frame, "icon_gift", {0, 0, -0.1}, {0.75, 0.75});
        icon.node.Add<ItemAbility>().icon = icon;
    }
    Clips& clips = node.Add<Clips>();
    clips.first = "Show";
    // Stays invisible for half a second, fades in by 0.6, swells to 1.06 at 0.75 and settles at
    // full size at 0.9.
    clips.Add("Show", 0.9f)
        .Fade(node, {{0, 0}, {0.5f, 0}, {0.6f, 1}})
        .Scale(node, {{0, 0.8f}, {0.5f, 0.8f}, {0.75f, 1.06f, Ease::OutQuad}, {0.9f, 1}});
    return popup;
}

}  // namespace orbitfall
