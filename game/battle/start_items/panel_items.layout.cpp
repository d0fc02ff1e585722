#include "game/battle/start_items/panel_items.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

static Item_Slot& ItemSlot(Node& row, At at, int item) {
    Node& node = Button(row, "btn_item_" + std::to_string(item), "ui_slot_c", at, {1.62, 1.62}, &Item_Row::OnPressedButtonItem, item).node;
    Item_Slot& slot = node.Add<Item_Slot>();
    Node& selected = Holder(node, {0, 0, -0.05});
    slot.fxSelected = selected;
    Picture(selected, "ui_slot_b", {0, 0}, {1.62, 1.62});
    Fit(Picture(node, "white", {0, 0.04, -0.1}), DataShopPack::allSpriteRewards[size_t(Reward::Item0 + item)], 1.14f);
    Picture(selected, "icon_check", {0.5, -0.5, -0.2}, {0.62, 0.62});
    slot.fxAdd = Picture(node, "ui_plus", {0.48, 0.48, -0.2}).node;
    Node& number = Holder(node, {0.78, -0.56, -0.2});
    slot.parentNumber = number;
    slot.boxNumberRenderer = Picture(number, "ui_pill", {0, 0});
    slot.boxNumberRenderer->anchor = {1, 0.5f};
    slot.textNumber = Text(number, "", {-0.355, 0, -0.1}, 0.34f);
    slot.textTimeFree = Text(node, "", {0, -0.98, -0.2}, 0.28f);
    slot.textTimeFree->look.tint = Colour(0x5cf0b0u);
    return slot;
}

static void FillItemRow(Item_Row& row, float step) {
    for (int item = 0; item < Item_Row::ItemCount; ++item) row.listSlots[size_t(item)] = ItemSlot(row.node, {step * (float(item) - 1.5f), 0}, item);
}

Panel_Items& BuildItems(Node& under, At at, float width) {
    Node& node = Holder(under, at);
    Panel_Items& row = node.Add<Panel_Items>();
    FillItemRow(row, width / 4);
    Sprite& cursor = Picture(node, "ui_slot_ss", {0, 0}, {1.78, 1.78});
    row.itemSelected = cursor.node;
    row.textInfo = Paragraph(node, "", {0, 1.2, -0.1}, {width - 0.2f, 0.55f}, 0.34f);
    return row;
}

Panel_SelectItems& BuildRebornItems(Node& under, At at) {
    Node& node = Holder(under, at);
    Panel_SelectItems& row = node.Add<Panel_SelectItems>();
    FillItemRow(row, 1.8f);
    Sprite& cover = Picture(node, "ui_row", {0, 0, -0.5}, {7.4, 1.9});
    cover.look.tint = Ink;
    cover.node.layer = InterfaceLayer;
    cover.node.Add<Shape>().SetBox({7.4, 1.9});
    row.cover = cover.node;
    return row;
}

}  // namespace orbitfall
