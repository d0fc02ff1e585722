/*
 * Plays the opening of a box and brings out the devices it is given. SetDevice resets the whole
 * popup for the new content, then starts Reveal, which waits for the lid and shows the devices.
 * Both read the list in shown: one device uses the large single view, several use the smaller
 * rows.
 */
#include "game/meta/packs/supplies/unboxing_box_device.h"

#include <algorithm>

#include "game/framework/audio_manager.h"

namespace orbitfall {

// Its light has the colour of the best device.
void UnboxingBoxDevice::SetDevice(int rankOfBox, const std::vector<gear::Device>& devices) {
    // Reveal goes on reading this list after its waits, so it works on the popup's own copy, cut
    // to MaxDevices: five devices given leave the first three.
    shown.assign(devices.begin(), devices.begin() + std::ptrdiff_t(std::min(devices.size(), MaxDevices)));
    boxClosed->picture = &Pictures::Get(RankPicture("crate_", rankOfBox) + "_closed");
    boxBack->picture = &Pictures::Get(RankPicture("crate_", rankOfBox) + "_back");
    boxFront->picture = &Pictures::Get(RankPicture("crate_", rankOfBox) + "_front");
    int best = 0;
    for (const gear::Device& device : shown) best = std::max(best, device.rank);
    for (Sprite* ray : rays->AllBelow<Sprite>()) ray->look.tint = RankLight(best).Faded(0.16f);
    const bool isAlone = shown.size() == 1;
    parentBox->SetLocalPosition(Vec2{0, isAlone ? -4.3f : -6});
    parentBox->SetLocalScale(isAlone ? 1 : 0.7f);
    single->node.Hide();
    for (size_t i = 0; i < MaxDevices; ++i) {
        constexpr float ofTwo[] = {3.5f, -1.5f, 0}, ofThree[] = {6, 1.5f, -3};
        parentBoxDevices[i]->node.Hide();
        parentBoxDevices[i]->node.SetLocalPosition(Vec2{0, shown.size() == 2 ? ofTwo[i] : ofThree[i]});
    }
    node.Show();
    Start(Reveal());
}

Routine UnboxingBoxDevice::Reveal() {
    constexpr float untilOpen = 0.35f, between = 0.5f;
    box->Play("Open");
    co_await RealSeconds(untilOpen);
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectSupperPower);
    if (shown.size() == 1) single->Show(shown[0]);
    else
        for (size_t i = 0; i < shown.size(); ++i) {
            // Each device waits half a second after the one before, so three appear at about 0.35,
            // 0.85 and 1.35 seconds.
            parentBoxDevices[i]->Show(shown[i]);
            co_await RealSeconds(between);
        }
}

void UnboxingBoxDevice::OffBoard() {
    PopupPanel::OffBoard();
    eventExit();
}

}  // namespace orbitfall
