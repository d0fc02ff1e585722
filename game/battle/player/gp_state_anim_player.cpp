#include "game/battle/player/gp_state_anim_player.h"

#include "game/battle/field/gp_datas.h"

namespace orbitfall {

void GP_StateAnimPlayer::SetStateAnimationPlayer(StateAnimationPlayer state, float timescale) const {
    const GP_Datas* datas = GP_Datas::Instance();
    IPlayerAnimation* poses = ship ? ship->GetAbove<IPlayerAnimation>() : nullptr;
    if (poses && datas && !datas->isTransforming) poses->SetStateAnimationPlayer(state, timescale);
}

}  // namespace orbitfall
