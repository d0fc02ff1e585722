#include "service/rules/claims.h"
#include "service/rules/players.h"
#include "service/rules/steps.h"

namespace orbitfall {

// As players type it: in any case, with blanks around it. Empty: nothing that could be one.
static std::string GiftCodeFrom(const std::string& typed) {
    const size_t first = typed.find_first_not_of(' '), last = typed.find_last_not_of(' ');
    std::string code = first == std::string::npos ? "" : typed.substr(first, last - first + 1);
    for (char& letter : code) {
        if (letter >= 'a' && letter <= 'z') letter += 'A' - 'a';
        if (!(letter >= 'A' && letter <= 'Z') && !(letter >= '0' && letter <= '9')) return {};
    }
    return IsName(code) ? code : "";
}

// Those who have redeemed a code stand below it, each for itself: there may be many.
Json RedeemGiftCode(const Visit&, Tree& tree, const Json& with) {
    const std::string code = GiftCodeFrom(TextIn(with, "code")), device = TextIn(with, "device");
    if (!IsName(device)) return nullptr;
    if (code.empty()) return {{"is", "unavailable"}};
    Claim claim(tree, "device " + device, code, with);
    if (!claim.IsOpen()) return claim.Answer();

    const std::string path = "GiftCode/" + code, received = Path({path, "listReceived", device}), counted = "~gifts/" + code;
    const Json gift = tree.Read(path);
    const int taken = CountAt(tree, counted);
    if (!gift.is_object()) return {{"is", "unavailable"}};
    if (!tree.Take(received).is_null()) return {{"is", "received"}};
    if (taken >= NumberIn(gift, "max")) return {{"is", "expired"}};
    tree.Write(received, device);
    tree.Write(counted, taken + 1);
    return claim.Pay({{"is", "redeemed"}, {"action", TextIn(gift, "action")}});
}

}  // namespace orbitfall
