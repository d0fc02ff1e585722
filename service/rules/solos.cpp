#include <algorithm>
#include <functional>
#include <random>

#include "service/rules/players.h"
#include "service/rules/steps.h"

namespace orbitfall {

constexpr int SoloPlayers = 2;

static std::string SoloPath(const std::string& id) { return "data-leagues/data-solos/" + id; }
static std::string OwnSolo(const std::string& account) { return "~solos/" + account; }  // the room that a player has opened

static void SitDown(Json& room, const Visit& by, const Json& with) {
    const std::string name = NameIn(with, "playerName");
    Json player = {{"playerId", by.account}, {"playerName", name}, {"isReady", room["master"] == by.account || with.value("isReady", false)}};
    for (const char* field : {"avatar", "rank", "level", "shipIdL", "shipIdR", "droneIdL", "droneIdR"}) player[field] = NumberIn(with, field);
    room["players"][by.account] = player;
    room["playerScores"][by.account] = {{"playerId", by.account}, {"playerName", name}, {"scores", 0}, {"life", 3}};
    bool isReady = room["players"].size() == SoloPlayers;
    for (const Json& seated : room["players"]) isReady = isReady && seated["isReady"];
    room["start"] = isReady;
}

static std::string FreeSolo(Tree& tree, const Visit& by) {
    std::mt19937_64 random(std::hash<std::string>()(by.account) + uint64_t(by.now));
    while (true) {
        std::string id = std::to_string(random() % 100'000'000);
        id.insert(0, 8 - id.size(), '0');
        if (tree.Take(SoloPath(id)).is_null()) return id;
    }
}

// Whoever opens another room leaves the last one behind.
Json OpenSolo(const Visit& by, Tree& tree, const Json& with) {
    if (!by.IsSignedIn() || IsLocked(tree, by.account, "LockArenaMode")) return nullptr;
    const Json last = tree.Take(OwnSolo(by.account));
    const std::string id = FreeSolo(tree, by);
    if (last.is_string()) tree.Remove(SoloPath(last));
    Json room = {{"roomId", id}, {"master", by.account}, {"max", SoloPlayers}};
    for (const char* stake : {"coins", "gems", "medals"}) room[stake] = std::max(NumberIn(with, stake), 0);
    SitDown(room, by, with);
    tree.Write(SoloPath(id), room);
    tree.Write(OwnSolo(by.account), id);
    return room;
}

Json JoinSolo(const Visit& by, Tree& tree, const Json& with) {
    const std::string id = TextIn(with, "room");
    if (!by.IsSignedIn() || !IsName(id) || IsLocked(tree, by.account, "LockArenaMode")) return nullptr;
    Json room = tree.Take(SoloPath(id));
    if (!room.is_object() || room["start"] || (!room["players"].contains(by.account) && room["players"].size() >= SoloPlayers)) return nullptr;
    SitDown(room, by, with);
    tree.Write(SoloPath(id), room);
    return room;
}

Json ScoreSolo(const Visit& by, Tree& tree, const Json& with) {
    const std::string id = TextIn(with, "room");
    if (!by.IsSignedIn() || !IsName(id)) return nullptr;
    Json room = tree.Take(SoloPath(id));
    if (!room.is_object() || !room["start"] || !room["players"].contains(by.account)) return nullptr;
    Json& line = room["playerScores"][by.account];
    line["scores"] = NumberIn(with, "scores");
    line["life"] = NumberIn(with, "life");
    tree.Write(SoloPath(id), room);
    return room;
}

Json LeaveSolo(const Visit& by, Tree& tree, const Json& with) {
    const std::string id = TextIn(with, "room");
    if (!by.IsSignedIn() || !IsName(id)) return nullptr;
    Json room = tree.Take(SoloPath(id));
    if (!room.is_object() || room["start"] || !room["players"].contains(by.account)) return nullptr;
    room["players"].erase(by.account);
    room["playerScores"].erase(by.account);
    if (room["master"] == by.account) tree.Remove(SoloPath(id));
    else tree.Write(SoloPath(id), room);
    return true;
}

}  // namespace orbitfall
