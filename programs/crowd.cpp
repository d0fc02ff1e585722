// Simulated players who keep count of what the service has answered, and compare in the end.
//   crowd PLAYERS QUESTIONS [PAUSE [WHERE [AUTHORITY]]]
// The pause between questions is in seconds; none: as fast as it goes. Where: a database, or servers ("https://one:8100,https://two:8100",
// with the certificate to trust); nothing: memory.
// Each plays battles for the weekly ranking, looks at its room, and backs up its save now and then.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <functional>
#include <map>
#include <mutex>
#include <random>
#include <set>
#include <thread>

#include "service/answer/service.h"
#include "service/http/line.h"
#include "service/rules/rooms.h"

using namespace orbitfall;

using Moment = std::chrono::steady_clock;
using Span = std::chrono::duration<double>;
using Site = std::function<std::string(std::string_view question, std::string_view token)>;

// Guards waits and troubles while the players' threads run. Complain takes it itself, so nobody
// may call Complain while holding it.
static std::mutex reports;
struct Wait {
    double at, seconds;  // when it was asked, and how long until its answer, repeats included
};
static std::vector<Wait> waits;
// The common zero for the times in waits and for the battles HasFlown allows.
static const auto begin = Moment::now();
static int troubles = 0;

static void Complain(const std::string& what) {
    const std::lock_guard lock(reports);
    // Every complaint counts towards the exit status, but only the first twenty are printed.
    if (++troubles <= 20) std::printf("WRONG: %s\n", what.c_str());
}

// Drawn afresh for each player in each run, never derived from its number: a player counts points
// and saves from zero, which would not fit an account with a past.
static std::string RandomSecret() {
    std::random_device random;
    std::string secret;
    while (secret.size() < 32) secret += std::to_string(random());
    return secret;
}

class Player {
public:
    Player(int number, Site site, double pause) : number(number), site(std::move(site)), pause(pause), chance(unsigned(number)) {}

    void Play(int questions) {
        for (int before = 0; before < 10; ++before) Rest();  // they come one after the other
        SignIn();
        for (int count = 0; count < questions; ++count) {
            Rest();
            // 0 backs up, 1 to 4 fight, 5 to 8 look at the room, 9 checks the save. A fight not
            // yet flown becomes a look at the room. Without a room all but 0 fight, whatever
            // HasFlown says, since LookAtRoom needs a path.
            const int what = int(chance() % 10);
            if (what == 0) BackUp();
            else if ((what < 5 && HasFlown()) || room.empty()) Fight();
            else if (what < 9) LookAtRoom();
            else CheckSave();
        }
        // The final comparison comes before the waits are handed over, so its questions are in the
        // figures too.
        CheckSave();
        CheckScore();
        const std::lock_guard lock(reports);
        waits.insert(waits.end(), mine.begin(), mine.end());
    }

    std::string account, room;

    // Each line of the answer is a pair of the account and an object with its score. An empty list
    // gives an empty map, by which CheckRooms knows an unused room.
    std::map<std::string, int> Room(const std::string& path) {  // account to score
        std::map<std::string, int> lines;
        const Json room = Ask({{"do", "list"}, {"path", path}});
        for (const Json& line : room["value"]) lines[line[0]] = line[1]["score"];
        return lines;
    }

private:
    // An evening's rhythm: nobody is in step with anybody.
    void Rest() {
        // Between nothing and twice the pause, so the average is the pause itself: 3 gives 0 to 6
        // seconds.
        if (pause > 0) std::this_thread::sleep_for(Span(pause * std::uniform_real_distribution<>(0, 2)(chance)));
    }

    // Sends one question until it gets an answer other than "failed"; there is no limit to the
    // repeats. Refusals of other kinds go back to the caller. The id is made once, before the
    // loop, so a repeat carries the same one: player 7's third question is "7-3" however often it
    // is sent.
    Json Ask(Json question) {
        question["id"] = std::to_string(number) + "-" + std::to_string(++asked);
        const std::string text = question.dump();
        const auto start = Moment::now();
        while (true) {
            // Without exceptions: text that is no JSON yields a value that is no object, and so
            // leads to a repeat.
            Json answer = Json::parse(site(text, token), nullptr, false);
            if (answer.is_object() && answer["is"] != "failed") {
                mine.push_back({Span(start - begin).count(), Span(Moment::now() - start).count()});
                return answer;
            }
            std::this_thread::sleep_for(Span(1));
        }
    }

    // Has to come first: the later questions need the token, and the save's path and the checks
    // need the account.
    void SignIn() {
        const Json in = Ask({{"do", "sign-in"}, {"with", {{"provider", "device"}, {"secret", secret}}}});
        if (in["is"] != "value") return Complain("no sign-in: " + in.dump());
        account = in["value"]["account"], token = in["value"]["token"];
    }

    // As fast as battles can be, with those in reserve that the service allows.
    bool HasFlown() const { return fights < 30 + int(Span(Moment::now() - begin).count()) / int(SecondsOfBattle); }

    void Fight() {
        ++fights;
        const int won = int(chance() % 100), stage = int(chance() % 60);
        const Json place = Ask({{"do", "enter-room"}, {"with", {{"ranking", "rank-campaign-public"}, {"points", won}, {"stageTarget", stage}}}});
        if (place["is"] != "value") return Complain("no room: " + place.dump());
        const Json& value = place["value"];
        // CheckRooms cuts this path at "/room-" and builds others of the same form, so the two
        // must change together. Season and seed are part of it, so a change in either also counts
        // as a change of room.
        const std::string now = "rank-datas/rank-campaign-public/all-seasons/" + value["season"].get<std::string>() + "/" +
                                value["seed"].get<std::string>() + "/roomList/" + value["room"].get<std::string>() + "/userList";
        if (!room.empty() && room != now) Complain(account + " was in " + room + " and is in " + now);
        room = now;
        // Added only once the battle is accepted, since the service answers with the sum: 40 and
        // then 25 must give 65.
        points += won;
        if (value["score"] != points) Complain(account + " has " + value["score"].dump() + " points, not " + std::to_string(points));
    }

    void LookAtRoom() {
        const auto lines = Room(room);
        if (!lines.contains(account)) Complain(account + " is not in " + room);
    }

    void BackUp() {
        constexpr int bytes = 50'000;
        const Json save = {{"battles", ++saves}, {"rest", std::string(bytes, 'a')}};
        const Json done = Ask({{"do", "change"}, {"path", "Data-Users/" + account}, {"value", save}, {"tag", tag}});
        if (done["is"] != "done") return Complain("no backup: " + done.dump());
        // Goes along with the next backup; the first one sends an empty tag.
        tag = done["tag"];
    }

    void CheckSave() {
        const Json read = Ask({{"do", "read"}, {"path", "Data-Users/" + account + "/battles"}});
        // Before the first backup a missing value reads as 0, which equals saves.
        if (read.value("value", 0) != saves) Complain(account + " stored save " + std::to_string(saves) + " and reads " + read.dump());
    }
    void CheckScore() {
        // An account missing from the map reads as 0, so a player with points who has vanished is
        // noticed here as well.
        if (!room.empty() && Room(room)[account] != points) Complain(account + " has lost or won points");
    }

    const int number;
    const Site site;
    const double pause;
    std::minstd_rand chance;
    const std::string secret = RandomSecret();
    std::string token, tag;
    int asked = 0, points = 0, saves = 0, fights = 0;
    // Touched by the player's own thread alone, so asking needs no lock; Play hands it over at the
    // end.
    std::vector<Wait> mine;
};

static void Tell(double from, double to) {
    std::vector<double> seconds;
    for (const Wait& wait : waits)
        if (wait.at >= from && wait.at < to) seconds.push_back(wait.seconds);
    // Nothing to tell, and the size less one below would wrap around.
    if (seconds.empty()) return;
    std::ranges::sort(seconds);
    // Rounds down to a place in the sorted list: of 200 waits, 0.99 takes 199 * 0.99 = 197.01, so
    // index 197.
    const auto slowest = [&](double share) { return seconds[size_t(double(seconds.size() - 1) * share)] * 1000; };
    std::printf("%4.0f to %4.0f s: %6zu questions, %5.0f a second; half within %.1f ms, 99 of 100 within %.1f ms, the longest %.0f ms\n", from, to,
                seconds.size(), double(seconds.size()) / (to - from), slowest(0.5), slowest(0.99), slowest(1));
}

static void TellWaits() {
    constexpr double slice = 10;
    const double end = Span(Moment::now() - begin).count();
    // Full slices only; the remainder shows in the total alone. An end of 34 gives 0 to 10, 10 to
    // 20, 20 to 30, then 0 to 34.
    for (double from = 0; from + slice < end; from += slice) Tell(from, from + slice);
    Tell(0, end);
}

// Every room of the week, those included that nobody remembers.
static void CheckRooms(std::vector<std::unique_ptr<Player>>& players) {
    // seen spans all seasons, so an account found in two of them is reported too.
    std::set<std::string> seasons, seen;
    for (const auto& player : players)
        if (!player->room.empty()) seasons.insert(player->room.substr(0, player->room.rfind("/room-")));
    int rooms = 0;
    // Rooms are tried from number 1 up. The count of empty ones is never reset, so the search ends
    // at the tenth gap in all, not at ten in a row.
    for (const std::string& season : seasons)
        for (int number = 1, empty = 0; empty < 10; ++number) {
            char name[40];
            std::snprintf(name, sizeof name, "/room-%06d/userList", number);
            const auto lines = players[0]->Room(season + name);
            lines.empty() ? ++empty : ++rooms;
            if (int(lines.size()) > CampaignRanking.roomSize) Complain(season + name + " is over-full");
            for (const auto& [account, score] : lines)
                if (!seen.insert(account).second) Complain(account + " is in two rooms");
        }
    std::printf("%zu players in %d rooms\n", seen.size(), rooms);
}

static Site SiteAt(const std::string& where, const char* authority) {
    // Each player gets a line of its own, shared only among copies of its Site, as std::function
    // must be copyable.
    if (where.starts_with("http"))
        return [line = std::make_shared<ServiceLine>(where, authority)](std::string_view question, std::string_view token) {
            return line->Answer(question, token);
        };
    // Made at the first call and used by all players; the where of later calls is not looked at.
    static Service service(where, nullptr, OpenDatabase);
    return [](std::string_view question, std::string_view token) { return service.Answer(question, token); };
}

int main(int count, char** words) {
    if (count < 3) return std::fprintf(stderr, "crowd PLAYERS QUESTIONS [PAUSE [WHERE [AUTHORITY]]]\n"), 2;
    const int crowd = std::atoi(words[1]), questions = std::atoi(words[2]);
    const double pause = count > 3 ? std::atof(words[3]) : 0;
    std::vector<std::unique_ptr<Player>> players;
    for (int number = 0; number < crowd; ++number)
        players.push_back(std::make_unique<Player>(number, SiteAt(count > 4 ? words[4] : "", count > 5 ? words[5] : ""), pause));
    {
        // The threads are joined at the end of this block, so what follows reads waits and rooms
        // without the lock. They hold references into players, which must not grow meanwhile.
        std::vector<std::jthread> threads;
        for (const auto& player : players) threads.emplace_back([&] { player->Play(questions); });
    }
    TellWaits();
    CheckRooms(players);
    std::printf("%s\n", troubles ? "Something is WRONG." : "Everything is as it was answered.");
    return troubles ? 1 : 0;
}
