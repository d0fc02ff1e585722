/*
 * Wraps a store of rows and mixes generated pilots into what is read from it. When a player's line
 * is put into a room, the room's opening is first written beside it as "pilots"; Below later works
 * out the pilots from that record and the clock, anew each time. The leagues' ranking needs no
 * such record: Highest goes by the season in the folder's name and the clock. Chance is seeded
 * from ids, rooms and seasons, so equal questions at the same time get equal answers, and changing
 * the order of the draws changes the pilots.
 */
#include "service/world/inhabited.h"

#include <algorithm>
#include <cstdlib>
#include <functional>
#include <map>
#include <random>
#include <set>

#include "service/rules/arena.h"
#include "service/rules/rivals.h"
#include "service/rules/rooms.h"

namespace orbitfall {

// --- rooms

// What the path of a room's lines tells: ".../roomList/room-000001/userList".
struct Room {
    Contest contest = Contest::Arena;
    const Ranking* ranking = nullptr;  // none: an arena
    // Stays 0 for a path that isn't a known room; Put and Below go by this.
    int seats = 0;                     // none: it is no room
    int rank = 0;                      // of those who meet there, where that is known
    std::string path, arena;

    explicit Room(std::string_view lines);
};

static std::vector<std::string_view> NamesIn(std::string_view path) {
    std::vector<std::string_view> names;
    // The last name has no slash behind it: find gives npos, nothing more is removed and the loop
    // ends. "a/b" gives "a" and "b"; an empty path gives one empty name.
    for (size_t slash = 0; slash != path.npos; path.remove_prefix(slash == path.npos ? 0 : slash + 1))
        names.push_back(path.substr(0, slash = path.find('/')));
    return names;
}

Room::Room(std::string_view lines) {
    const std::vector<std::string_view> names = NamesIn(lines);
    const size_t count = names.size();
    // Names are counted from the end here, as the folders above the room list may differ in depth.
    // Seven names also make the fixed places read below exist.
    if (count < 7 || names[count - 1] != "userList" || names[count - 3] != "roomList") return;
    path = lines.substr(0, lines.rfind('/'));
    if (names[0] != "rank-datas") {
        arena = names[0];
        seats = ArenaRoomSize;
        // An arena's third name ends in the digit of its rank.
        rank = names[2].back() - '0';
        return;
    }
    static constexpr std::pair<const Ranking*, Contest> rankings[] = {
        {&CampaignRanking, Contest::Campaign}, {&EndlessRanking, Contest::Endless}, {&ObstacleRanking, Contest::Obstacles}};
    for (const auto& [known, itsContest] : rankings)
        if (names[1].starts_with(known->name)) ranking = known, contest = itsContest, seats = known->roomSize;
    const auto* seed = std::ranges::find(RankingSeeds, names[4], &RankingSeed::name);  // the highest comes first
    // The last seed gives rank 0, the one before it 2, the third from the end 4. An unknown name
    // finds the end, and max turns its -1 into 0.
    if (contest == Contest::Campaign) rank = 2 * std::max(0, int(std::end(RankingSeeds) - seed) - 1);
}

// --- who flies there

struct Habits {
    int mostADay;      // flights of the most eager
    int below, above;  // ranks beside the room's own that one meets there
};
constexpr Habits HabitsOf[] = {{3, 0, 0}, {3, 1, 1}, {3, 1, 1}, {10, 0, 1}};  // by contest

// Written down when the first player comes to a room, as pilots come at the same time.
struct Opening {
    Json season;  // of an arena
    int64_t from = 0, until = 0;
    int rank = 0, map = 0;

    Json Written() const { return {{"season", season}, {"from", from}, {"until", until}, {"rank", rank}, {"map", map}}; }
    static Opening Read(const Json& record) {
        return {record.value("season", Json()), record.value("from", int64_t(0)), record.value("until", int64_t(0)),
                std::clamp(NumberIn(record, "rank"), 0, RivalRanks - 1), std::clamp(NumberIn(record, "map"), 0, MostArenaMaps - 1)};
    }
    // How much of its season has passed. The first ones were there before the player.
    double Past(int64_t now) const {
        constexpr double earlier = 0.15;
        // Runs from 0.15 at the opening to 1 at the end; half way it is 0.15 + 0.85 * 0.5 = 0.575.
        // The least length of 1 avoids dividing by zero.
        return earlier + (1 - earlier) * std::clamp(double(now - from) / double(std::max<int64_t>(until - from, 1)), 0., 1.);
    }
    double DaysLong() const { return double(std::max<int64_t>(until - from, 0)) / double(Days); }
};

// Written out because the result must stay the same between runs and builds, which std::hash does
// not promise. Unsigned overflow simply wraps.
static unsigned SeedOf(std::string_view text) {
    unsigned hash = 2166136261;
    for (const unsigned char letter : text) hash = (hash ^ letter) * 16777619;
    return hash;
}

// From 0 up to but not including 1. The generator's numbers are fixed by the standard, those of
// the library's distributions are not.
static double Part(std::mt19937& chance) { return double(chance()) / 4294967296.; }

// Reads a row of scores as a line through its points: with five of them, part 0.6 lies at 2.4,
// four tenths of the way from the third to the fourth. The row needs two entries at least; the
// limit on below keeps below + 1 inside when part is 1.
static int Between(const ScoreRow& row, double part) {
    const double at = part * double(row.size() - 1);
    const size_t below = std::min(size_t(at), row.size() - 2);
    return int(row[below] + (at - double(below)) * (row[below + 1] - row[below]));
}

// Below 0: has not flown yet.
static int ScoreOf(const Rival& rival, const Room& room, const Opening& opening, int64_t now, std::mt19937& chance) {
    const double zeal = Part(chance), ship = double(rival.number) / (RivalsOfMap - 1);
    // Squaring makes eager pilots rare. With 3 a day, seven days and a zeal of 0.5 it is 1 +
    // int(5.25) = 6 flights.
    const int flights = 1 + int(HabitsOf[int(room.contest)].mostADay * opening.DaysLong() * zeal * zeal);
    int score = -1;
    for (int flight = 0; flight < flights; ++flight) {
        // Each flight falls somewhere in its own equal slice of the season. Both numbers are drawn
        // before the test of time, so a flight has the same result whenever one asks, and later
        // listings only add flights.
        const double at = (flight + Part(chance)) / flights, luck = Part(chance);
        if (at > opening.Past(now)) continue;
        // The strongest ship with the best luck stays just under 0.85, which leaves the top of the
        // row to players.
        const double part = room.contest == Contest::Obstacles ? luck : 0.5 * ship + 0.35 * luck;  // no gear helps against walls
        const int result = Between(ScoresOf(room.contest, rival.rank, opening.map), part);
        // The start of -1 means no flight yet, so a sum must begin from 0 and not from it.
        score = room.ranking && room.ranking->addsUp ? std::max(score, 0) + result : std::max(score, result);
    }
    return score;
}

static Json LineOf(const Rival& rival, int score) {
    const Json profile = rival.Profile(), &owned = profile["KeyInt"];
    return {{"userID", rival.Id()}, {"userName", rival.Name()}, {"avatar", owned["AvatarId"]},
            {"shipUsed1", owned["PlayerUsed0"]}, {"shipUsed2", owned["PlayerUsed1"]}, {"score", score}};
}

// Whoever comes last gives way to players.
static std::vector<Row> PilotsIn(const Room& room, const Opening& opening, size_t players, int64_t now) {
    const Habits& habits = HabitsOf[int(room.contest)];
    std::map<unsigned, Rival> guests;
    // The map sorts guests by their hash, which gives each room and season an order of its own.
    // Should two hashes be equal, the first guest stays.
    for (const Rival& rival : AllRivals())
        if (rival.rank >= opening.rank - habits.below && rival.rank <= opening.rank + habits.above)
            guests.emplace(SeedOf(rival.Id() + room.path + opening.season.dump()), rival);
    std::set<std::string> names;
    std::vector<Row> lines;
    for (const auto& [seed, rival] : guests) {
        // With 10 seats and 4 players, six pilots have a place; a fifth player displaces only the
        // sixth. Pilots that haven't flown yet count too, or others would move up and vanish again
        // later.
        if (names.size() + players >= size_t(room.seats)) break;
        if (!names.insert(rival.Name()).second) continue;
        std::mt19937 chance(seed);
        const int score = ScoreOf(rival, room, opening, now, chance);
        if (score >= 0) lines.push_back({rival.Id(), LineOf(rival, score).dump()});
    }
    return lines;
}

// --- the leagues' ranking, where everybody begins below each month

static LeagueStanding StandingWith(int stars) {
    for (int rank = 0; rank < RivalRanks; ++rank)
        for (int level = 0; level < LeagueRanks[size_t(rank)].levels; ++level) {
            const int most = LeagueRanks[size_t(rank)].stars;
            if (stars <= most) return {rank, level, stars};
            stars -= most + 1;
        }
    return {RivalRanks - 1};
}

// One rival of each map. At the month's end they are in the league for which they are strong enough.
static std::vector<Row> LeaguePilots(std::string_view season, int64_t now) {
    // The part of the month still to come, measured in 31 days. For a season other than the
    // current one it is 0, which gives the final standings.
    const double left = LeagueSeason(now) == season ? double(MonthEnd(now) - now) / double(31 * Days) : 0;
    std::vector<Row> lines;
    for (int rank = 0; rank < RivalRanks; ++rank)
        for (int map = 0; map < LeagueMaps; ++map) {
            std::mt19937 chance(SeedOf(Rival{rank, map}.Id() + std::string(season)));
            const Rival rival{rank, map, int(chance() % unsigned(RivalsOfMap))};
            const int below = LeagueStanding{rank}.StarsFromBottom(), all = LeagueRanks[size_t(rank)].levels * (LeagueRanks[size_t(rank)].stars + 1);
            // The goal lies within the pilot's own rank, and the time gone scales the way there
            // from the bottom: below 20, all 12 and a part of 0.5 make a goal of 26 stars, 13 of
            // them when left is 0.5.
            LeagueStanding standing = StandingWith(int((below + all * Part(chance)) * (1 - left)));
            standing.points = int(chance() % 100);
            lines.push_back({rival.Id(), std::to_string(standing.Encoded())});
        }
    return lines;
}

// --- the rows

class InhabitedRows final : public Rows {
public:
    InhabitedRows(std::unique_ptr<Rows> rows, int64_t (*clock)()) : rows(std::move(rows)), clock(clock) {}

    void Begin(bool writes) override { rows->Begin(writes); }
    void Commit() override { rows->Commit(); }
    void Cancel() override { rows->Cancel(); }

    // A pilot's save and arena rank are made up on the spot, without asking the store. Take
    // doesn't do so: it answers only what is really stored.
    std::optional<std::string> Get(std::string_view folder, std::string_view name) override {
        const std::optional<Rival> pilot = Rival::Named(name);
        if (pilot && folder == "Data-Users") return Json{{"profile", pilot->Profile()}}.dump();
        if (pilot && folder.ends_with("/user-datas/userList")) return Json{{"arenaRank", pilot->rank}}.dump();
        return rows->Get(folder, name);
    }
    std::optional<std::string> Take(std::string_view folder, std::string_view name) override { return rows->Take(folder, name); }
    void Put(std::string_view folder, std::string_view name, std::string_view value, std::optional<double> sort) override {
        // Before the line itself, and within the same transaction, so that a room with a player in
        // it has its opening.
        if (const Room room(folder); room.seats) Open(room, name);
        rows->Put(folder, name, value, sort);
    }
    bool Add(std::string_view folder, std::string_view name, std::string_view value, std::optional<double> sort) override {
        return rows->Add(folder, name, value, sort);
    }
    void Remove(std::string_view folder, std::string_view name) override { rows->Remove(folder, name); }
    void RemoveUpTo(std::string_view folder, double sort) override { rows->RemoveUpTo(folder, sort); }
    std::vector<Row> Below(std::string_view folder, int most, std::string_view after) override {
        std::vector<Row> lines = rows->Below(folder, most, after);
        const Room room(folder);
        // Pilots join only the first page, since a later one would repeat them, and only where a
        // player is: an empty room stays empty.
        const Json opened = room.seats && !lines.empty() && after.empty() ? Read(room.path, "pilots") : Json();
        if (!opened.is_object()) return lines;
        for (Row& line : PilotsIn(room, Opening::Read(opened), lines.size(), clock())) lines.push_back(std::move(line));
        // Back into the order of names, as the next page is asked for by the last name.
        std::ranges::sort(lines, {}, &Row::name);
        return lines;
    }
    std::vector<Row> Highest(std::string_view folder, int most) override {
        std::vector<Row> lines = rows->Highest(folder, most);
        if (!folder.starts_with(leagues)) return lines;
        for (Row& line : LeaguePilots(folder.substr(leagues.size()), clock())) lines.push_back(std::move(line));
        // Stable, with the stored lines in front: at equal standing a player stays ahead of a
        // pilot. The store's own best are enough to merge with, as a player beyond them could not
        // come within most either.
        std::ranges::stable_sort(lines, std::greater(), [](const Row& line) { return std::atoi(line.value.c_str()); });
        lines.resize(std::min(lines.size(), size_t(most)));
        return lines;
    }
    void Apart(const std::function<void(Rows&)>& work) override { rows->Apart(work); }  // seats only, which pilots have none of
    int MostConnections() const override { return rows->MostConnections(); }

private:
    Json Read(std::string_view folder, std::string_view name) {
        const std::optional<std::string> text = rows->Get(folder, name);
        return text ? Json::parse(*text, nullptr, false) : Json();
    }

    void Open(const Room& room, std::string_view player) {
        const Json known = Read(room.path, "pilots"), season = Read(room.path, "season");  // a week has rooms of its own
        // Later lines of the same season change nothing. An arena's room that is used again has
        // another season and is opened anew, with other pilots.
        if (known.is_object() && known["season"] == season) return;
        Opening opening{season, clock(), 0, room.rank};
        if (room.ranking) {
            opening.until = WeekStart(opening.from - room.ranking->lasts) + Weeks;
            // This ranking's path tells no rank, so the first player's stage sets it for the room.
            if (!room.ranking->hasSeeds) opening.rank = RankNear(StageOf(player));
        } else {
            const Json setup = Read(room.arena + "/rank-configs", "rank-" + std::to_string(room.rank));
            opening.until = FromStamp(TextIn(setup, "seasonEnd"));
            opening.map = NumberIn(setup, "indexMap");
        }
        rows->Put(room.path, "pilots", opening.Written().dump());
    }
    int StageOf(std::string_view player) {  // as far as others may know
        const Json save = Read("Data-Users", player);
        return save.contains("profile") ? NumberIn(save["profile"].value("PlayerDatas", Json()), "StageTarget") : 0;
    }

    static constexpr std::string_view leagues = "data-leagues/data-ranks/";
    const std::unique_ptr<Rows> rows;
    int64_t (*const clock)();
};

std::unique_ptr<Rows> Inhabited(std::unique_ptr<Rows> rows, int64_t (*clock)()) {
    return std::make_unique<InhabitedRows>(std::move(rows), clock);
}

}  // namespace orbitfall
