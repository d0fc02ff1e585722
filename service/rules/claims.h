// Rewards are booked on the device, and an answer may be lost on its way. So the device makes up a claim, keeps it, and asks with it
// until the reward is booked: the same claim gets the same answer, any other only what is still due.
#pragma once

#include "service/tree/tree.h"

namespace orbitfall {

class Claim {
public:
    Claim(Tree& tree, const std::string& who, const std::string& what, const Json& with)
        : tree(tree), receipt(Path({"~claims", who, what})), name(TextIn(with, "claim")), isSound(IsName(who) && IsName(what) && IsName(name)) {
        if (!isSound) return;
        paid = tree.Take(receipt);
        if (!paid.is_array()) paid = Json::array();
        for (const Json& last : paid)
            if (TextIn(last, "claim") == name) answer = last["answer"];
    }

    bool IsOpen() const { return isSound && answer.is_null(); }
    const Json& Answer() const { return answer; }  // what was paid for it before
    Json Pay(Json what) {
        constexpr size_t most = 4;  // devices of one player whose answers were lost
        if (paid.size() >= most) paid.erase(paid.begin());
        paid.push_back({{"claim", name}, {"answer", what}});
        tree.Write(receipt, paid);
        return what;
    }

private:
    Tree& tree;
    const std::string receipt, name;
    const bool isSound;
    Json paid, answer;
};

}  // namespace orbitfall
