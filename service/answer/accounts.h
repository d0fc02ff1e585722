// Accounts and the secrets that open them: one of the device, one of a games service, and so on. Only hashes are kept.
#pragma once

#include "service/rules/rules.h"

namespace orbitfall {

// The account that a token stands for; empty: it has ended, or never was.
std::string AccountOf(Tree& tree, std::string_view token, int64_t now);

// sign-in, link, sign-out: steps of the service itself. Their answers hold tokens and are kept nowhere.
std::span<const NamedStep> AccountSteps();

}  // namespace orbitfall
