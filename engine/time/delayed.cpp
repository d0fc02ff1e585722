#include "engine/time/delayed.h"

#include <algorithm>
#include <vector>

#include "engine/time/time.h"

namespace orbitfall {

namespace {
struct DelayedCall {
    Ref<Component> owner;
    Component::OwnCall call;
    double due;
    float period;  // below 0: once
    long since;    // the frame in which it was asked for
    bool isOver = false;
};
struct DelayedEnd {
    Ref<Node> node;
    double due;
};
std::vector<DelayedCall> delayedCalls;
std::vector<DelayedEnd> delayedEnds;
}  // namespace

void DelayedCalls::Add(Component& owner, float seconds, float period, const Component::OwnCall& call) {
    ++owner.delayedCalls;
    delayedCalls.push_back({owner, call, Time::Now() + seconds, period, Time::Frame()});
}

void DelayedCalls::Cancel(Component& owner, const Component::OwnCall* call) {
    if (!owner.delayedCalls) return;
    for (DelayedCall& delayed : delayedCalls) {
        if (delayed.isOver || delayed.owner != &owner || (call && !(delayed.call == *call))) continue;
        delayed.isOver = true;
        --owner.delayedCalls;
    }
}

bool DelayedCalls::IsPending(const Component& owner, const Component::OwnCall& call) {
    return owner.delayedCalls && std::any_of(delayedCalls.begin(), delayedCalls.end(), [&](const DelayedCall& delayed) {
               return !delayed.isOver && delayed.owner == &owner && delayed.call == call;
           });
}

void DelayedCalls::DestroyAfter(Node& node, float seconds) { delayedEnds.push_back({node, Time::Now() + seconds}); }

void DelayedCalls::Run() {
    const double now = Time::Now() + Time::Tolerance;
    for (size_t i = 0, count = delayedCalls.size(); i < count; ++i) {
        const DelayedCall delayed = delayedCalls[i];
        Component* owner = delayed.owner.Get();
        if (delayed.isOver || !owner || delayed.due > now || delayed.since == Time::Frame()) continue;
        if (delayed.period >= 0) {
            delayedCalls[i].due += delayed.period;
            delayedCalls[i].since = Time::Frame();
        } else {
            delayedCalls[i].isOver = true;
            --owner->delayedCalls;
        }
        delayed.call.run(*owner, delayed.call);
    }
    std::erase_if(delayedCalls, [](const DelayedCall& delayed) { return delayed.isOver || !delayed.owner; });

    for (size_t i = 0; i < delayedEnds.size(); ++i)
        if (Node* node = delayedEnds[i].due <= now ? delayedEnds[i].node.Get() : nullptr) node->Destroy();
    std::erase_if(delayedEnds, [&](const DelayedEnd& end) { return !end.node; });
}

void DelayedCalls::Clear() {
    delayedCalls.clear();
    delayedEnds.clear();
}

}  // namespace orbitfall
