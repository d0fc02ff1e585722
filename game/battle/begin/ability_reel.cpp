#include "game/battle/begin/ability_reel.h"

#include <algorithm>
#include <cmath>

#include "engine/store/store.h"
#include "engine/time/time.h"
#include "game/battle/items/item_ability.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"

namespace orbitfall {

void AbilityReel::Deal(const std::vector<int>& newSigns) {
    signs = newSigns;
    ability = signs.back();
    turned = 0;
    textName->SetText("---?---");
    ShowCells();
}

Routine AbilityReel::Run() {
    co_await Seconds(0.15f);
    while (turned < End()) {
        turned = Toward(turned, End(), std::min(speed * Time::Delta(), cellHeight));
        ShowCells();
        co_await NextFrame();
    }
    ShowName();
    clips->Play("Land");
    sparks->Play();
    AudioManager::PlayOneShot(AllClipName::Sfx_Robot3, 0.5f);
    co_await Seconds(0.2f);
}

void AbilityReel::Stop() {
    StopRoutines();
    if (ability < 0) return;
    turned = End();
    ShowCells();
    ShowName();
}

void AbilityReel::Select(bool on) {
    isSelected = on;
    frame->picture = &Pictures::Get(on ? "ui_reel_on" : "ui_reel");
    light->Show(on);
    if (on) sparks->Play();
}

void AbilityReel::ShowName() { textName->SetText(Say(Key("txt_ability_name_", ability))); }

// Each cell shows every so many-th sign, the next one as soon as it has left the window below.
void AbilityReel::ShowCells() {
    const int count = int(cells.size()), passed = int(turned / cellHeight);
    for (int sign = passed; sign < passed + count; ++sign) {
        Sprite& cell = *cells[size_t(sign % count)];
        cell.picture = &Pictures::Get(ItemAbility::PictureOf(signs[std::min(size_t(sign), signs.size() - 1)]));
        cell.node.SetLocalPosition(Vec2{0, cellHeight * float(sign) - turned});
        cell.node.SetLocalScale(turned < End() ? Vec2{0.92f, 1.25f} : Vec2(1));  // blurred by its speed
    }
}

}  // namespace orbitfall
