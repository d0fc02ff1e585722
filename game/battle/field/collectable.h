#pragma once

#include "engine/scene/ref.h"

namespace orbitfall {

class Node;

// An item that can be called from far away.
class ICollectable {
public:
    virtual ~ICollectable() = default;
    virtual void CollectTo(Ref<Node> target) = 0;
    virtual bool IsForceCollect() const = 0;  // it is on its way to somebody
};

}  // namespace orbitfall
