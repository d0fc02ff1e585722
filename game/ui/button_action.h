// No board uses it.
#pragma once

#include "engine/scene/signal.h"

namespace orbitfall {

// Between a button and whoever wants to hear of it only now and then, such as the cover over a list of rewards.
class ButtonAction : public Component {
public:
    Call<> onClick;
    void OnClick() { onClick(); }
};

}  // namespace orbitfall
