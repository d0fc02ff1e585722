#include "engine/scene/ref.h"

#include <algorithm>

namespace orbitfall {

namespace {
struct ThingTable {
    std::vector<uint32_t> free;
    size_t size = 1, room = 1;
};
ThingTable& Table() {
    static ThingTable* table = new ThingTable;  // outlives every static that holds a handle
    return *table;
}
}  // namespace

Thing::Slot Thing::none;
Thing::Slot* Thing::slots = &none;

Thing::Thing() {
    ThingTable& table = Table();
    if (!table.free.empty()) {
        slot = table.free.back();
        table.free.pop_back();
        return;
    }
    if (table.size == table.room) {
        table.room = std::max<size_t>(1024, table.room * 2);
        Slot* grown = new Slot[table.room];
        std::copy(slots, slots + table.size, grown);
        if (slots != &none) delete[] slots;
        slots = grown;
    }
    slot = uint32_t(table.size++);
}

Thing::~Thing() { Vanish(); }

void Thing::Vanish() {
    if (!slot) return;
    ++slots[slot].life;
    Table().free.push_back(slot);
    slot = 0;
}

void Thing::Return() { ++slots[slot].use; }

OwnWatch* OwnWatch::current = nullptr;

OwnWatch::OwnWatch() { current = this; }
OwnWatch::~OwnWatch() { current = nullptr; }

void OwnWatch::Enter(const void* place, bool (*isSet)(const void*)) { current->entries.push_back({place, isSet}); }

void OwnWatch::Leave(const void* place) {
    auto& entries = current->entries;
    auto found = std::find_if(entries.rbegin(), entries.rend(), [&](const Entry& e) { return e.place == place; });
    if (found != entries.rend()) entries.erase(std::next(found).base());
}

}  // namespace orbitfall
