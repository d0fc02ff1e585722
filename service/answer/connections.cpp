#include "service/answer/connections.h"

namespace orbitfall {

constexpr int ToPostgres = 8, ToSqlite = 1;  // more are slower

Connections::Connections(const std::string& where) {
    for (int count = Rows::IsServer(where) ? ToPostgres : ToSqlite; count > 0; --count) free.push_back(Rows::Open(where));
}

std::unique_ptr<Rows> Connections::Take() {
    std::unique_lock lock(door);
    const uint64_t mine = arrived++;
    turn.wait(lock, [&] { return mine == served && !free.empty(); });
    ++served;
    std::unique_ptr<Rows> rows = std::move(free.back());
    free.pop_back();
    turn.notify_all();
    return rows;
}

void Connections::GiveBack(std::unique_ptr<Rows> rows) {
    const std::lock_guard lock(door);
    free.push_back(std::move(rows));
    turn.notify_all();
}

}  // namespace orbitfall
