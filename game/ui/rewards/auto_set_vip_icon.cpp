#include "game/ui/rewards/auto_set_vip_icon.h"

#include "game/data/game_datas.h"

namespace orbitfall {

void AutoSetVipIcon::Shown() {
    const int level = GameDatas::PlayerVipLevel();
    if (level == 0) return;
    int number = 0;
    for (const Ref<Node>& child : parentVipPlayers->Children()) {
        child->Show(++number == level);
        if (number == level) badge = child->Get<Clips>();
    }
    if (!badge) return;
    badge->Play("Action");
    badge->speed = 0;
    Cancel(&AutoSetVipIcon::Go);
    After(0.2f, &AutoSetVipIcon::Go);
}

void AutoSetVipIcon::Go() {
    if (badge) badge->speed = 1;
}

}  // namespace orbitfall
