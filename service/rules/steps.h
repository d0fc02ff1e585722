// What players do together, by feature. Each answers null when it is refused.
#pragma once

#include "service/rules/rules.h"

namespace orbitfall {

// {"account"}: tells how many reports this player has sent today.
Json ReportAccount(const Visit&, Tree&, const Json& with);
// {"account"}: locks it out, and takes it out of the league's ranking. Administrators only.
Json BanAccount(const Visit&, Tree&, const Json& with);
// {"code", "device", "claim"}: {"is": "redeemed", "action"}, or "unavailable", "received", "expired".
Json RedeemGiftCode(const Visit&, Tree&, const Json& with);

// {"ranking", "points", "stageTarget", "userName", "avatar", "shipUsed1", "shipUsed2"}: adds points, or raises the best score, in the
// player's room; without one this week, in a new one. Answers {"season", "seed", "room", "score", "before"}.
Json EnterRoom(const Visit&, Tree&, const Json& with);
// {"ranking", "claim"}: what a week that is over pays: {"season", "seed", "room", "place", "players", "reward"}. Null: nothing is due.
Json CollectWeek(const Visit&, Tree&, const Json& with);

// {"arena", "score", "isNewBest", "rank", "season", and the player's line as above}: where the player stands. Enters a score that waits
// for it, in the season in which it was flown.
// Answers {"profile", "players", "isLost"}. A status above 0 is the place in a season that is over: collect its reward.
Json VisitArena(const Visit&, Tree&, const Json& with);
// {"arena", "claim"}: {"place", "players", "medals", "gems", "oldRank", "profile"}. Null: nothing is due.
Json CollectArena(const Visit&, Tree&, const Json& with);

// {"record", "recording", "map"}: the player's standing after a match, and how the match went for others to play against. Answers the
// record as it is kept. Null: it belongs to another season, or no match leads there.
Json StoreMatch(const Visit&, Tree&, const Json& with);
// {"rank", "map", "count"}: recorded opponents for a match there, in any order: [{"playerId", "datas", "isBot", "profile", "record"}].
// Without enough players' recordings there are generated ones, which have no record.
Json FindRivals(const Visit&, Tree&, const Json& with);
// {"index", "claim"}: {"medals", "gems"} for a level that was reached this season.
Json CollectLeagueReward(const Visit&, Tree&, const Json& with);
// {"claim"}: what a season that is over still pays: {"record", "medals", "gems", "place", "placeGems"}; place 0 is beyond the ranking.
Json CollectLeagueSeason(const Visit&, Tree&, const Json& with);

// A match of two who know each other, in a room that one of them opens. Each answers the room as it is then; it starts once both are ready.
// {"coins", "gems", "medals", and the player's card: "playerName", "avatar", "rank", "level", "shipIdL", ...}
Json OpenSolo(const Visit&, Tree&, const Json& with);
// {"room", "isReady", and the card}
Json JoinSolo(const Visit&, Tree&, const Json& with);
// {"room", "scores", "life"}
Json ScoreSolo(const Visit&, Tree&, const Json& with);
// {"room"}: only before it has started. True; without its master the room is gone.
Json LeaveSolo(const Visit&, Tree&, const Json& with);

}  // namespace orbitfall
