// Calls that components have asked for at a later game time.
#pragma once

#include "engine/scene/component.h"

namespace orbitfall {

class DelayedCalls {
public:
    static void Add(Component& owner, float seconds, float period, const Component::OwnCall& call);
    static void Cancel(Component& owner, const Component::OwnCall* call);  // none: all of the owner's
    static bool IsPending(const Component& owner, const Component::OwnCall& call);
    static void DestroyAfter(Node& node, float seconds);
    static void Run();
    static void Clear();
};

}  // namespace orbitfall
