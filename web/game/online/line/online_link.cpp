#include "game/online/line/online_link.h"

#include <map>

#include "engine/log.h"
#include "engine/time/clock.h"
#include "page.h"
#include "service/rules/rules.h"
#include "service/world/inhabited.h"

namespace orbitfall {

static int64_t OnlineClock() { return (Clock::Utc() - Clock::UnixStart) / Clock::Second; }
static std::unique_ptr<Rows> OpenWorld(const std::string& place) { return Inhabited(OpenFile(place), &OnlineClock); }

static std::map<int, std::function<void(const std::string&)>> onTheWay;
static int lastAsked = 0;

void OnlineLink::Ask(const std::string& question, const std::string& token, const Then& then) {
    if (!IsElsewhere()) {
        if (!service) {
            service = std::make_unique<Service>(place, &OnlineClock, &OpenWorld);
            service->Run(&Seed);
        }
        return then(service->Answer(question, token));
    }
    onTheWay[++lastAsked] = then;
    PageAsk(lastAsked, place.c_str(), question.c_str(), token.c_str());
}

extern "C" [[clang::export_name("Answered")]] void Answered(int id, char* answer) {
    const auto found = onTheWay.find(id);
    const auto then = std::move(found->second);
    onTheWay.erase(found);
    then(answer);
    std::free(answer);
}

void OnlineLink::Finish(Asked::Pending& asked, Reply reply) {
    asked.reply = std::move(reply);
    asked.hasReply = true;
    if (changes.empty() || changes.front().get() != &asked) return;
    changes.pop_front();
    if (!changes.empty()) Send(changes.front());
}

// A sign-in that has ended opens the door again, and asks once more.
void OnlineLink::Send(const std::shared_ptr<Asked::Pending>& asked) {
    const auto self = shared_from_this();
    const std::string question = asked->question.dump();
    Ask(question, visitor.token, [=, old = visitor](const std::string& answer) mutable {
        Reply reply = Reply::From(answer);
        if (!reply.hasEnded) return self->Finish(*asked, std::move(reply));
        const nlohmann::json door = {{"do", "sign-in"}, {"with", old.door}};
        self->Ask(door.dump(), {}, [=](const std::string& opened) {
            const Reply entry = Reply::From(opened);
            if (!entry.HasCome()) return self->Finish(*asked, {});  // nobody has looked at the question yet
            if (TextIn(entry.value, "account") != old.Account()) return self->Finish(*asked, reply);
            const std::string token = TextIn(entry.value, "token");
            if (self->visitor.door == old.door) self->visitor.token = token;
            self->Ask(question, token, [=](const std::string& second) { self->Finish(*asked, Reply::From(second)); });
        });
    });
}

void OnlineLink::Add(std::shared_ptr<Asked::Pending> asked) {
    if (!asked->IsChange()) return Send(asked);
    changes.push_back(asked);
    if (changes.size() == 1) Send(asked);
}

void OnlineLink::Answer(Asked::Pending& asked) {
    Ask(asked.question.dump(), visitor.token, [&](const std::string& answer) { Finish(asked, Reply::From(answer)); });
}

}  // namespace orbitfall
