#include "game/framework/pooling_manager.h"

#include <cassert>

#include "engine/log.h"
#include "engine/scene/templates.h"
#include "engine/time/frames.h"
#include "engine/time/time.h"

namespace orbitfall {

Ref<PoolingManager> PoolingManager::instance;

std::string PoolingManager::PathOf(int id) { return "PoolingObjects/" + std::to_string(id); }

void ObjectPool::Remember(Node& piece) {
    pieces.push_back({piece, piece.LocalPosition(), piece.LocalAngle(), piece.LocalScale(), piece.opacity, piece.IsShown()});
    for (Component* component : piece.Components()) {
        parts.push_back({*component, component->IsEnabled()});
        if (Sprite* sprite = dynamic_cast<Sprite*>(component)) pictures.push_back({*sprite, sprite->picture, sprite->size, sprite->look});
        if (Line* line = dynamic_cast<Line*>(component)) strands.push_back({*line, line->points, line->widthFactor, line->look});
    }
    for (int i = 0; i < piece.ChildCount(); ++i) Remember(piece.Child(i));
}

void ObjectPool::ToBuilt() const {
    for (const Piece& piece : pieces) {
        if (!piece.node) continue;
        piece.node->SetLocalPosition(piece.place);
        piece.node->SetLocalAngle(piece.angle);
        piece.node->SetLocalScale(piece.scale);
        piece.node->opacity = piece.opacity;
        piece.node->Show(piece.isShown);
    }
    for (const Part& part : parts)
        if (part.component) part.component->Enable(part.isEnabled);
    for (const Picture& seen : pictures) {
        if (!seen.sprite) continue;
        seen.sprite->picture = seen.picture;
        seen.sprite->size = seen.size;
        seen.sprite->look = seen.look;
    }
    for (const Strand& strand : strands) {
        if (!strand.line) continue;
        strand.line->points = strand.points;
        strand.line->widthFactor = strand.widthFactor;
        strand.line->look = strand.look;
    }
}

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
        ObjectPool& pool = *object->Get<ObjectPool>();
        pool.ToBuilt();
        pool.state = ObjectPool::Out;
        return object;
    }
    Node* object = Templates::MakeHidden(PathOf(id), node);
    if (!object) Log("The pool has no number " + std::to_string(id) + ".");
    assert(object && "nobody knows this number");
    if (!object) return nullptr;
    ObjectPool* known = object->Get<ObjectPool>();
    ObjectPool& pool = known ? *known : object->Add<ObjectPool>(id);
    pool.Remember(*object);
    pool.state = ObjectPool::Out;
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
