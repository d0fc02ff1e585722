#pragma once

#include "game/online/line/ads_caller.h"

namespace orbitfall {

// A rewarded video; tells only when the reward is due. Members get it at once, and whoever can see none now reads why.
//   WatchVideo(node, AdPos::QuestBonus, {*this, &Board_Quest::CollectBonus});
void WatchVideo(Node& from, AdPos place, const Call<>& onDue);

}  // namespace orbitfall
