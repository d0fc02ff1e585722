#include "service/rules/steps.h"

namespace orbitfall {

std::span<const NamedStep> Steps() {
    static constexpr NamedStep steps[] = {
        {"report", ReportAccount},
        {"ban", BanAccount},
        {"redeem-gift-code", RedeemGiftCode},
    };
    return steps;
}

}  // namespace orbitfall
