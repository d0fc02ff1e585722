#include "game/framework/pooling_manager.h"

#include <cassert>

#include "engine/log.h"
#include "engine/scene/templates.h"
#include "engine/time/frames.h"
#include "engine/time/time.h"

namespace orbitfall {

Ref<PoolingManager> PoolingManager::instance;

std::string PoolingManager::PathOf(int id) { return "PoolingObjects/" + std::to_string(id); }

void PoolingManager::Created() { instance = *this; }

Node* PoolingManager::GetObject(int id, Vec3 position, float angle) {
    Node* object = instance ? instance->Take(id) : nullptr;
    if (!object) return nullptr;
    object->SetPosition(position);
    object->SetAngle(angle);
    return object;
}

Node* PoolingManager::Take(int id) {
    auto& free = shelves[id];
    while (!free.empty() && !free.front().object) free.pop_front();
    if (!free.empty() && !(Frames::AreRunning() && free.front().since == Time::Frame())) {
        Node* object = free.front().object.Get();
        free.pop_front();
        object->Get<ObjectPool>()->state = ObjectPool::Out;
        return object;
    }
    Node* object = Templates::MakeHidden(PathOf(id), node);
    if (!object) Log("The pool has no number " + std::to_string(id) + ".");
    assert(object && "nobody knows this number");
    if (!object) return nullptr;
    ObjectPool* pool = object->Get<ObjectPool>();
    (pool ? *pool : object->Add<ObjectPool>(id)).state = ObjectPool::Out;
    return object;
}

void PoolingManager::PoolObject(Node* object) {
    if (!object) return;
    for (const Ref<Node>& child : object->Children()) ReturnBorrowed(child);

    object->Retire();
    ObjectPool* pool = object->Get<ObjectPool>();
    if (!pool || pool->id < 1 || pool->state == ObjectPool::Free || !instance) return;
    pool->state = ObjectPool::Free;
    object->PutUnder(instance->node);
    instance->shelves[pool->id].push_back({*object, Time::Frame()});
}

// What was hung on an object after it left the pool goes back first, and by itself.
void PoolingManager::ReturnBorrowed(const Ref<Node>& carried) {
    if (!carried) return;
    const ObjectPool* pool = carried->Get<ObjectPool>();
    if (pool && pool->state == ObjectPool::Out) return PoolObject(carried.Get());
    for (const Ref<Node>& child : carried->Children()) ReturnBorrowed(child);
}

int PoolingManager::FreeCount(int id) const {
    auto found = shelves.find(id);
    return found == shelves.end() ? 0 : int(found->second.size());
}

}  // namespace orbitfall
