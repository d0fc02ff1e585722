// What lies behind Online: the service, inside the game or elsewhere, whoever asks it, and the workers that wait for its answers.
#pragma once

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/time/time.h"
#include "game/online/line/online.h"
#include "service/answer/service.h"
#include "service/http/line.h"

namespace orbitfall {

struct Asked::Pending {
    nlohmann::json question;
    const double askedAt = Time::Real();
    double delay = 0;        // of the answer, on the way
    bool isOffline = false;  // nothing was sent
    Reply reply;
    std::atomic<bool> hasReply = false;

    explicit Pending(nlohmann::json question) : question(std::move(question)) {}
    bool IsChange() const { return question.contains("id"); }
};

// Workers hold it as long as they run, so that nobody ever waits for one that waits for a far server.
class OnlineLink : public std::enable_shared_from_this<OnlineLink> {
public:
    explicit OnlineLink(std::string place) : place(std::move(place)) {}
    void Add(std::shared_ptr<Asked::Pending> asked);  // to be answered by a worker
    void Answer(Asked::Pending& asked);               // here and now
    void Close();

    struct Visitor {
        std::string token;
        nlohmann::json door;
        std::string Account() const { return token.substr(0, token.find('.')); }
    };
    void SetVisitor(Visitor visitor);
    Visitor GetVisitor();

private:
    // Changes go one after the other, and a slow save keeps no ranking waiting.
    struct Queue {
        const size_t most;  // workers
        std::deque<std::shared_ptr<Asked::Pending>> questions;
        std::vector<std::thread> workers;
    };
    using Way = std::unique_ptr<ServiceLine>;  // each worker has its own; none: the service is here
    bool IsElsewhere() const { return place.starts_with("http"); }
    void Work(Queue& queue);
    void Answer(Asked::Pending& asked, Way& way);
    std::string Ask(const std::string& question, const std::string& token, Way& way);
    Reply::Kind OpenDoorAgain(Visitor& visitor, Way& way);
    Service& ServiceHere();

    const std::string place;
    std::mutex lock, serviceLock, visitorLock;  // the game itself never waits for the service
    std::condition_variable call;
    Queue changes{1}, reads{2};
    bool isClosed = false;
    std::unique_ptr<Service> service;
    Visitor visitor;
    Way ownWay;
};

}  // namespace orbitfall
