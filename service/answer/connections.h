// Connections to the database, lent to one thread each; whoever has waited longest gets the next.
#pragma once

#include <condition_variable>
#include <deque>
#include <mutex>

#include "service/rows/rows.h"

namespace orbitfall {

class Connections {
public:
    Connections(const std::string& where, OpenRows open);

    class Borrowed {
    public:
        explicit Borrowed(Connections& from) : from(from), rows(from.Take()) {}
        ~Borrowed() { from.GiveBack(std::move(rows)); }
        Borrowed(const Borrowed&) = delete;
        Rows& operator*() const { return *rows; }

    private:
        Connections& from;
        std::unique_ptr<Rows> rows;
    };

private:
    std::unique_ptr<Rows> Take();
    void GiveBack(std::unique_ptr<Rows> rows);

    struct Waiter {
        std::condition_variable call;
        std::unique_ptr<Rows> rows;
    };
    std::mutex door;
    std::vector<std::unique_ptr<Rows>> free;
    std::deque<Waiter*> waiting;
};

}  // namespace orbitfall
