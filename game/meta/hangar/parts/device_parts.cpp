#include "game/meta/hangar/parts/device_parts.h"

#include <algorithm>

#include "engine/draw/text_language.h"
#include "engine/store/store.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/language_text.h"
#include "game/ui/rewards/data_shop.h"

namespace orbitfall {

// --- cells

std::string PictureOfDevice(const gear::Device& device) {
    return RankPicture("icon_device_" + std::to_string(std::clamp(device.Type(), 1, 5)) + "_", std::clamp(device.rank, 0, 4));
}

void DeviceCell::Show(const gear::Device* device, int shipId, bool isNew, bool isChosen) {
    UnitLook look{.isNew = isNew, .isChosen = isChosen};
    std::string picture;
    if (device) {
        look.picture = picture = PictureOfDevice(*device);
        look.rank = device->rank;
        look.level = Device_Get_Data::GetStringLv(device->lv);
    }
    cell->Show(look);
    if (!device && canAdd) cell->frame->picture = &Pictures::Get("ui_slot_add");
    wearer->Show(device && shipId > 0);
    if (wearer->IsShown()) Fit(*ship, DataShopPack::PictureOfShip(shipId), cell->frame->size.x * 0.34f);
}

DeviceCell& AddDeviceCell(Node& under, At at, float size) {
    UnitCell& cell = AddUnitCell(under, at, size);
    DeviceCell& device = cell.node.Add<DeviceCell>();
    device.cell = cell;
    const float corner = size * 0.3f;
    device.wearer = Picture(cell.node, "ui_slot_a", {corner, -corner, -0.25}, {size * 0.4f, size * 0.4f}).node;
    device.ship = Picture(*device.wearer, "white", {0, 0, -0.05});
    return device;
}

// --- the filter

constexpr int firstTypeSign = 3, countSigns = 8;

std::vector<gear::Device> DeviceFilter::Devices(bool onlyNotUse) const {
    const FilterType type = index < firstTypeSign ? FilterType(index) : FilterType::ByType;
    return Device_Saved_Data::GetListDevices(type, index - firstTypeSign, onlyNotUse);
}

void DeviceFilter::Choose(int newIndex) {
    index = newIndex;
    Light();
}

void DeviceFilter::Light() {
    for (int sign = 0; sign < countSigns; ++sign)
        signs->Child(sign).Get<Sprite>()->picture = &Pictures::Get(sign == index ? "ui_button_blue" : "ui_button_slate");
    if (text) text->SetText(UpperCase(Say(Key("txt_filter_", index))));
}

void DeviceFilter::OnPressedSign(int sign) {
    Choose(sign);
    if (text) signs->Hide();
    onChanged();
}

void DeviceFilter::Shown() {
    Light();
    if (text) signs->Hide();
}

DeviceFilter& AddDeviceFilter(Node& under, At at, float width, float foldedWidth) {
    constexpr float height = 1;
    Node& node = Holder(under, at);
    DeviceFilter& filter = node.Add<DeviceFilter>();
    if (foldedWidth > 0) {
        const float left = -width / 2;
        ButtonEvents& menu = Button(node, "btn_filter", "ui_button_slate", {left + foldedWidth / 2, 0}, {foldedWidth, height},
                                    &DeviceFilter::OnPressedButtonMenu);
        Fit(Picture(menu.node, "white", {0.55f - foldedWidth / 2, 0.05, -0.1}), "icon_filter", 0.62f);
        Picture(menu.node, "icon_next", {foldedWidth / 2 - 0.45f, 0.05, -0.1}, {0.44, 0.48});
        filter.text = Heading(menu.node, "", {0.08, 0.05, -0.1}, {foldedWidth - 1.9f, 0.6}, 0.36f);
        filter.text->isLeaning = false;
    }
    Node& signs = Holder(node, {0, 0, -0.4});
    filter.signs = signs;
    if (filter.text) signs.Add<Sprite>("white", Vec2{width, height}).look.tint = Colour(0x171544u);  // nothing shows through between them
    const float pitch = width / countSigns;
    for (int sign = 0; sign < countSigns; ++sign) {
        ButtonEvents& button = Button(signs, "btn_filter_" + std::to_string(sign), "ui_button_slate",
                                      {pitch * (float(sign) - 3.5f), 0, -0.1}, {pitch - 0.1f, height}, &DeviceFilter::OnPressedSign, sign);
        if (sign == 0) {
            Label& all = Caption(button, "txt_filter_0", 0.34f);
            all.box.x = pitch - 0.3f;
            all.smallest = 0.17f;
        }
        else if (sign == 1) Icon(button, "ui_slot_none", 0.62f);
        else if (sign == 2) Icon(button, "ship_kestrel_1", 0.66f);
        else Icon(button, "icon_device_" + std::to_string(sign - 2) + "_a", 0.68f);
    }
    return filter;
}

// --- what they do

void StatLines::Show(size_t row, int stat, float value) {
    rows[row].node->Show();
    Fit(*rows[row].sign, Key("icon_stat_", stat + 1), 0.62f);
    rows[row].name->SetText(Device_Get_Data::GetStringStatName(stat));
    rows[row].text->SetText(Device_Get_Data::GetStringStat(stat, value));
}

void StatLines::Show(const gear::Device* device) {
    for (const Row& row : rows) row.node->Hide();
    if (!device || !device->IsKnown()) return;
    Show(0, device->Type() - 1, Device_Get_Data::GetStatValue1(*device));
    const float second = Device_Get_Data::GetStatValue2(*device);
    if (second > 0) Show(1, device->Type() + 4, second);
    rows[0].node->SetLocalPosition(Vec2{0, second > 0 ? 0 : rows[1].node->LocalPosition().y / 2});
}

StatLines& AddStatLines(Node& under, At at, float width, int count, float step, bool areFramed) {
    StatLines& lines = Holder(under, at).Add<StatLines>();
    for (int i = 0; i < count; ++i) {
        Node& row = Holder(lines.node, {0, -step * float(i)});
        if (areFramed) Picture(row, "ui_row", {width / 2, 0, 0.05}, {width, step - 0.12f});
        const float left = areFramed ? 0.2f : 0, room = width - 0.9f - 2 * left;
        const auto line = [&](float y, float height, float size, Colour tint) -> Label& {
            Label& label = Paragraph(row, "", {left + 0.9f + room / 2, y, -0.05}, {room, height}, size);
            label.side = Label::Side::Left;
            label.look.tint = tint;
            return label;
        };
        Sprite& sign = Picture(row, "white", {left + 0.4f, 0, -0.05});
        lines.rows.push_back({row, sign, line(0.2f, 0.38f, 0.31f, Colour(0xffdf6cu)), line(-0.17f, 0.38f, 0.3f, White)});
    }
    return lines;
}

// --- a new one

void NewDevice::Show(const gear::Device& device) {
    cell->Show(&device);
    cell->cell->level->node.Parent()->Hide();
    rank->Show(device.rank);
    textName->SetText(UpperCase(Device_Get_Data::GetStringName(device.id)));
    textLevel->SetText(LevelText(Device_Get_Data::GetStringLv(device.lv)));
    stats->Show(&device);
    if (ground) ground->picture = &Pictures::Get(RankPicture("ui_offer_", device.rank));
    node.Show();
}

NewDevice& AddNewDevice(Node& under, At at) {
    Node& node = Holder(under, at);
    NewDevice& device = node.Add<NewDevice>();
    Heading(node, "txt_newdevice", {0, 5.6}, {9.6, 1.2}, 1.1f);
    device.cell = AddDeviceCell(node, {0, 2.6}, 4);
    device.cell->node.Get<Shape>()->Enable(false);
    device.rank = AddRankBadge(node, {-1.74, 4.3, -0.5}, 0, 1.26f);
    Node& words = Holder(node);
    device.words = words;
    device.textName = Heading(words, "", {0, -0.06}, {9.6, 0.8}, 0.68f);
    device.textLevel = Text(words, "", {0, -0.72}, 0.46f);
    device.textLevel->look.tint = Colour(0xffdf6cu);
    Picture(words, "ui_panel", {0, -2.28}, {9, 2.4});
    device.stats = AddStatLines(words, {-4, -1.8, -0.1}, 8, 2, 1);
    return device;
}

// --- a ship's

constexpr float stepOfSums = 1.24f;

void Popup_InfoDevices::SetInfoDevices(int idPlayer) {
    const std::array<float, 10> sums = Device_Get_Data::SumOfShip(idPlayer);
    size_t count = 0;
    for (const StatLines::Row& row : parentStats->rows) row.node->Hide();
    for (int stat = 0; stat < int(sums.size()); ++stat)
        if (sums[size_t(stat)] > 0) parentStats->Show(count++, stat, sums[size_t(stat)]);
    parentStats->node.SetLocalPosition(Vec2{parentStats->node.LocalPosition().x, stepOfSums * (float(count) - 1) / 2});
    node.Show(count > 0);
}

static void BuildInfoDevices(Node& node) {
    constexpr int most = 8;  // four devices
    Popup_InfoDevices& popup = node.Add<Popup_InfoDevices>();
    Node& panel = BuildPopup(node, {9.8, 11}, "txt_devices_sum");
    popup.parentStats = AddStatLines(panel, {-4.4, 0}, 8.8f, most, stepOfSums, true);
}

Popup_InfoDevices& AddInfoDevices(Node& board) { return AddPopup<Popup_InfoDevices>(board, BuildInfoDevices); }

}  // namespace orbitfall
