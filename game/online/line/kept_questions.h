// What a battle has brought is told to the service, however late: it waits on the device, also when the game ends, and counts once.
//   static constexpr KeptQuestions runs{"RUNS_TO_STORE"};
//   runs.Keep("enter-room", std::move(with));
//   const Reply last = co_await account->Send(runs);
#pragma once

#include "game/online/line/online.h"

namespace orbitfall {

class KeptQuestions {
public:
    constexpr explicit KeptQuestions(const char* key) : key(key) {}
    void Keep(const char* step, nlohmann::json with) const;
    bool IsEmpty() const;
    Asked SendFirst() const;
    bool OnSent(Reply::Kind kind) const;  // false: it waits on, also for the next sign-in; one that is refused is given up

private:
    nlohmann::json All() const;
    const char* key;
};

}  // namespace orbitfall
