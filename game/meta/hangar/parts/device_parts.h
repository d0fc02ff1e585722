// Devices as all boards show them.
#pragma once

#include "game/data/devices/device.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/unit_cell.h"

namespace orbitfall {

// A cell with the ship that carries the device in its corner.
class DeviceCell : public Component {
public:
    Own<UnitCell> cell;
    Own<Node> wearer;
    Own<Sprite> ship;
    bool canAdd = false;  // an empty place asks for a device
    void Show(const gear::Device* device, int shipId = -1, bool isNew = false, bool isChosen = false);  // none: an empty place
};
DeviceCell& AddDeviceCell(Node& under, At at = {}, float size = UnitCellSize);
std::string PictureOfDevice(const gear::Device& device);

// Which devices a list shows: all, those on no ship, those on ships, or one type. It is a row of signs.
class DeviceFilter : public Component {
public:
    int index = 0;
    Own<Node> signs;
    Ref<Label> text;                 // of the button that it folds into; none: it is always open
    Call<> onChanged;
    std::vector<gear::Device> Devices(bool onlyNotUse = false) const;
    void Choose(int newIndex);
    void OnPressedSign(int sign);
    void OnPressedButtonMenu() { signs->Show(!signs->IsShown()); }
    void Shown() override;

private:
    void Light();
};
DeviceFilter& AddDeviceFilter(Node& under, At at, float width, float foldedWidth = 0);

// What a device does: up to two lines of sign, name and words.
class StatLines : public Component {
public:
    struct Row {
        Own<Node> node;
        Own<Sprite> sign;
        Own<Label> name, text;
    };
    std::vector<Row> rows;
    void Show(const gear::Device* device);
    void Show(size_t row, int stat, float value);
};
StatLines& AddStatLines(Node& under, At at, float width, int count = 2, float step = 0.88f, bool areFramed = false);

// A device that the player has just got.
class NewDevice : public Component {
public:
    Own<DeviceCell> cell;
    Own<RankBadge> rank;
    Own<Node> words;
    Own<Label> textName, textLevel;
    Own<StatLines> stats;
    Ref<Sprite> ground;              // in the rank's colour
    void Show(const gear::Device& device);
};
NewDevice& AddNewDevice(Node& under, At at = {});  // a large one

// All that a ship's devices bring together.
class Popup_InfoDevices : public Popup_Notices {
public:
    Own<StatLines> parentStats;
    void SetInfoDevices(int idPlayer);  // hides when there is nothing to tell
};
Popup_InfoDevices& AddInfoDevices(Node& board);

}  // namespace orbitfall
