#include "game/online/line/online_link.h"

#include <filesystem>

#include "engine/log.h"
#include "engine/time/clock.h"
#include "service/rules/rules.h"
#include "service/world/inhabited.h"

namespace orbitfall {

// --- one question

static int64_t OnlineClock() { return (Clock::Utc() - Clock::UnixStart) / Clock::Second; }

static std::unique_ptr<Rows> OpenWorld(const std::string& place) { return Inhabited(OpenFile(place), &OnlineClock); }

// A damaged one is kept under another name; the saved game is all that counts here.
static std::unique_ptr<Service> OpenService(const std::string& place) {
    try {
        return std::make_unique<Service>(place, &OnlineClock, &OpenWorld);
    } catch (const Rows::Damaged&) {
        std::filesystem::rename(place, place + ".damaged");
        for (const char* end : {"-wal", "-shm"}) std::filesystem::remove(place + end);
        Log("The online service's data were damaged. They are kept as " + place + ".damaged.");
        return std::make_unique<Service>(place, &OnlineClock, &OpenWorld);
    }
}

// It is opened by the first question.
Service& OnlineLink::ServiceHere() {
    const std::lock_guard hold(serviceLock);
    if (service) return *service;
    auto opened = OpenService(place);
    if (!opened->Run(&Seed)) throw std::runtime_error("it cannot be filled.");
    return *(service = std::move(opened));
}

std::string OnlineLink::Ask(const std::string& question, const std::string& token, Way& way) {
    if (!IsElsewhere()) return ServiceHere().Answer(question, token);
    if (!way) way = std::make_unique<ServiceLine>(place);
    return way->Answer(question, token);
}

// Refused: the door leads elsewhere by now.
Reply::Kind OnlineLink::OpenDoorAgain(Visitor& old, Way& way) {
    const nlohmann::json question = {{"do", "sign-in"}, {"with", old.door}};
    const Reply reply = Reply::From(Ask(question.dump(), {}, way));
    if (!reply.HasCome()) return Reply::Failed;
    if (TextIn(reply.value, "account") != old.Account()) return Reply::Refused;
    old.token = TextIn(reply.value, "token");
    const std::lock_guard hold(visitorLock);
    if (visitor.door == old.door) visitor.token = old.token;
    return Reply::Done;
}

void OnlineLink::Answer(Asked::Pending& asked, Way& way) {
    try {
        Visitor now = GetVisitor();
        const std::string question = asked.question.dump();
        Reply reply = Reply::From(Ask(question, now.token, way));
        if (reply.hasEnded) {
            const Reply::Kind door = OpenDoorAgain(now, way);
            if (door == Reply::Done) reply = Reply::From(Ask(question, now.token, way));
            if (door == Reply::Failed) reply = {};  // nobody has looked at the question yet
        }
        asked.reply = std::move(reply);
    } catch (const std::exception& trouble) {
        Log(std::string("The online service does not answer: ") + trouble.what());
    }
    asked.hasReply = true;
}
void OnlineLink::Answer(Asked::Pending& asked) { Answer(asked, ownWay); }

void OnlineLink::SetVisitor(Visitor newVisitor) {
    const std::lock_guard hold(visitorLock);
    visitor = std::move(newVisitor);
}
OnlineLink::Visitor OnlineLink::GetVisitor() {
    const std::lock_guard hold(visitorLock);
    return visitor;
}

// --- workers

void OnlineLink::Add(std::shared_ptr<Asked::Pending> asked) {
    Queue& queue = asked->IsChange() ? changes : reads;
    const std::lock_guard hold(lock);
    queue.questions.push_back(std::move(asked));
    if (queue.workers.size() < queue.most) queue.workers.emplace_back([self = shared_from_this(), &queue] { self->Work(queue); });
    call.notify_all();
}

void OnlineLink::Work(Queue& queue) {
    Way way;
    while (true) {
        std::unique_lock hold(lock);
        call.wait(hold, [&] { return isClosed || !queue.questions.empty(); });
        if (queue.questions.empty()) return;
        const std::shared_ptr<Asked::Pending> next = std::move(queue.questions.front());
        queue.questions.pop_front();
        hold.unlock();
        Answer(*next, way);
    }
}

// The service inside the game finishes what it was asked, which takes no time.
void OnlineLink::Close() {
    {
        const std::lock_guard hold(lock);
        isClosed = true;
    }
    call.notify_all();
    for (Queue* queue : {&changes, &reads})
        for (std::thread& worker : queue->workers) IsElsewhere() ? worker.detach() : worker.join();
}

}  // namespace orbitfall
