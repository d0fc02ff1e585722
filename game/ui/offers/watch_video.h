#pragma once

#include "game/online/line/ads_caller.h"

namespace orbitfall {

// A rewarded video; tells only when the reward is due. Members get it at once, and whoever can see none now reads why.
//   WatchVideo(node, AdPos::QuestBonus, {*this, &Board_Quest::CollectBonus});
void WatchVideo(Node& from, AdPos place, const Call<>& onDue);

// Between two screens, at times; whoever wants to be rid of adverts is offered the membership.
void ShowAdvert(Node& from);

}  // namespace orbitfall
