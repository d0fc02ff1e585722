#include "game/battle/match/opponents.h"

#include "engine/time/random.h"
#include "game/data/game_mode.h"
#include "game/data/gp_setup.h"
#include "game/online/line/data_user.h"
#include "game/online/line/pvp_manager.h"
#include "service/rules/calendar.h"
#include "service/tree/tree.h"

namespace orbitfall {

PVP::Player Opponents::Myself() {
    const UserDataLeagues& league = PVP_Manager::pvpDatas;
    return {DataUser::userID, DataUser::userName, DataUser::avatarId, league.pvpRank, league.pvpLevel, GP_Setup::indexPlayers(), GP_Setup::indexDrones()};
}

// Whatever others have sent: records without a flight are left out.
std::vector<PVP::Opponent> Opponents::From(const Reply& reply) {
    std::vector<PVP::Opponent> found;
    if (reply.kind != Reply::Value || !reply.value.is_array()) return found;
    for (const nlohmann::json& child : reply.value) {
        const nlohmann::json record = child.is_array() && child.size() == 2 ? child[1] : nlohmann::json();
        const std::string id = TextIn(record, "playerId"), datas = TextIn(record, "datas");
        if (id.empty() || datas.empty() || id == DataUser::userID.Get()) continue;
        found.push_back({.player = {.playerId = id}, .datas = MatchRecording(datas)});
    }
    return found;
}

Answer<PVP::Player> Opponents::Ask(std::string id) {
    const Reply profile = co_await Online::Read("Data-Users/" + id + "/profile");
    const Reply league = co_await Online::Read("data-leagues/data-users/" + id);
    const auto part = [&](const char* name) { return profile.value.is_object() && profile.value.contains(name) ? profile.value[name] : nlohmann::json(); };
    const nlohmann::json numbers = part("KeyInt");
    const UserDataLeagues& mine = PVP_Manager::pvpDatas;
    PVP::Player player;
    player.playerId = id;
    player.playerName = TextIn(part("KeyString"), "PlayerName");
    player.avatar = NumberIn(numbers, "AvatarId");
    player.rank = NumberIn(league.value, "pvpRank", mine.pvpRank);
    player.level = NumberIn(league.value, "pvpLevel", mine.pvpLevel);
    for (size_t slot = 0; slot < 2; ++slot) {
        player.ships[slot] = NumberIn(numbers, slot ? "PlayerUsed1" : "PlayerUsed0");
        player.drones[slot] = NumberIn(numbers, slot ? "DroneUsed1" : "DroneUsed0");
    }
    co_return player;
}

Answer<bool> Opponents::Load(int number) {
    const UserDataLeagues& league = PVP_Manager::pvpDatas;
    const std::string place = "/rank-" + std::to_string(league.pvpRank) + "/map-" + std::to_string(GameMode::pvpMapIndex);
    const std::string season = LeagueSeason(FromStamp(league.seasonEndTime));
    constexpr int most = 100;
    const Reply ofPilots = co_await Online::List("data-leagues/data-play/data-play-users/" + season + place, most);
    std::vector<PVP::Opponent> candidates = From(ofPilots);
    if (int(candidates.size()) < number) {
        const Reply ofMachines = co_await Online::List("data-leagues/data-play/data-play-machines" + place, most);
        std::ranges::move(From(ofMachines), std::back_inserter(candidates));
    }
    Random::Shuffle(candidates);
    if (int(candidates.size()) > number) candidates.resize(size_t(number));
    for (size_t i = 0; i < candidates.size(); ++i) {
        const PVP::Player player = co_await Ask(candidates[i].player.playerId);
        candidates[i].player = player;
    }
    Match::listOpponents = candidates;
    co_return !candidates.empty();
}

}  // namespace orbitfall
