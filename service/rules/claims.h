// Rewards are booked on the device, and an answer may be lost on its way. So the device makes up a claim, keeps it, and asks with it
// until the reward is booked: the same claim gets the same answer, any other only what is still due.
#pragma once

#include "service/tree/tree.h"

namespace orbitfall {

class Claim {
public:
    Claim(Tree& tree, std::string receipt, const Json& with) : tree(tree), receipt(std::move(receipt)), name(TextIn(with, "claim")) {
        if (!IsSound()) return;
        const Json last = tree.Take(this->receipt);
        if (TextIn(last, "claim") == name) answer = last["answer"];
    }

    bool IsSound() const { return IsName(name); }
    const Json& Answer() const { return answer; }  // null: nothing was paid for it yet
    Json Pay(Json what) {
        tree.Write(receipt, {{"claim", name}, {"answer", what}});
        return what;
    }

private:
    Tree& tree;
    const std::string receipt, name;
    Json answer;
};

}  // namespace orbitfall
