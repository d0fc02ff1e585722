#include "service/answer/connections.h"

namespace orbitfall {

Connections::Connections(const std::string& where, OpenRows open) {
    do free.push_back(open(where));
    while (int(free.size()) < free.back()->MostConnections());
}

std::unique_ptr<Rows> Connections::Take() {
    std::unique_lock lock(door);
    Waiter me;
    if (free.empty()) {
        waiting.push_back(&me);
        me.call.wait(lock, [&] { return me.rows != nullptr; });
    } else {
        me.rows = std::move(free.back());
        free.pop_back();
    }
    return std::move(me.rows);
}

void Connections::GiveBack(std::unique_ptr<Rows> rows) {
    const std::lock_guard lock(door);
    if (waiting.empty()) return free.push_back(std::move(rows));
    Waiter& next = *waiting.front();
    waiting.pop_front();
    next.rows = std::move(rows);
    next.call.notify_one();
}

}  // namespace orbitfall
