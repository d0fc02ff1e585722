// A reward that the service pays once. The claim stays on the device until the reward is booked: an answer that was lost on its way, or a
// game that ended meanwhile, costs nothing.
//   OwedReward owed("CLAIM_ARENA");
//   const Reply reply = co_await owed.Ask("collect-arena", std::move(with));
//   if (reply.kind == Reply::Value) Grant({...}), owed.Close();
// What is open when the board comes is asked for again, whatever the records say: they tell of it as paid.
#pragma once

#include "engine/store/store.h"
#include "engine/time/clock.h"
#include "game/online/line/online.h"

namespace orbitfall {

class OwedReward {
public:
    explicit OwedReward(std::string key) : key(std::move(key)) {}
    Asked Ask(const char* step, nlohmann::json with = nlohmann::json::object()) const {
        if (!Store::Has(key)) Store::Set(key, std::to_string(Clock::Utc()));
        with["claim"] = Store::Get(key, std::string());
        return Online::Do(step, std::move(with));
    }
    bool IsOpen() const { return Store::Has(key); }
    void Close() const { Store::Delete(key); }  // booked, or nothing is due

private:
    std::string key;
};

}  // namespace orbitfall
