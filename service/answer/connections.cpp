#include "service/answer/connections.h"

namespace orbitfall {

constexpr int ToPostgres = 8, ToSqlite = 1;  // more are slower

Connections::Connections(const std::string& where) {
    for (int count = Rows::IsServer(where) ? ToPostgres : ToSqlite; count > 0; --count) free.push_back(Rows::Open(where));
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
