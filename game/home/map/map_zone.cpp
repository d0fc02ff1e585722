#include "game/home/map/map_zone.h"

#include "game/data/game_datas.h"
#include "game/data/stages/stage_datas.h"
#include "game/framework/audio_manager.h"
#include "game/framework/base/language_manager.h"
#include "game/home/map/map_chapter.h"
#include "game/ui/screen/vibrate_camera.h"

namespace orbitfall {

int Zone::indexZone() const { return node.Parent()->Index() + Stage_Datas::GetStartZoneOfChapter(node.GetAbove<Chapter>()->chapterIndex); }

bool Zone::IsCanUnlock() const {
    const int zone = indexZone(), last = zone * 10 + 9;
    return zone == Stage_Datas::ZoneUnlocked && zone <= Stage_Datas::MAX_ZONE_INDEX && Stage_Datas::StageTarget() == last &&
           Stage_Datas::GetStarStageMaster(last, 0) > 0 && GameDatas::StarCount >= Stage_Datas::GetStarFotificationUnlock(zone);
}

void Zone::Shown() {
    textCondition->SetText(Format("<sprite=3> {0}/{1}", int(GameDatas::StarCount), Stage_Datas::GetStarFotificationUnlock(indexZone())));
    const bool canUnlock = IsCanUnlock();
    objFinger->Show(canUnlock);
    anim->Play(canUnlock ? "Focus" : "Idle");
}

void Zone::Unlock() {
    anim->Play("Unlock");
    AudioManager::PlayOneShot(AllClipName::Sfx_CollectSupperPower);
    VibrateCamera::ActionVibrateStatic(20, 0.08f);
    boxBtn->Hide();
    objFinger->Hide();
    boxGift->Play("Unlock");
    After(1, &Zone::Off);
}

}  // namespace orbitfall
