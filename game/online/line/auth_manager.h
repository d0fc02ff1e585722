// Who plays on this device, as the online service knows him, and the doors by which he comes in.
#pragma once

#include <string>
#include <vector>

#include "engine/scene/signal.h"

namespace orbitfall {

enum class Provider { GameCenter, GamesService, SocialNetwork };  // as the link popup numbers them

// A service of the platform that vouches for the player. It answers with a secret that only he has, or with none when he will not.
struct SignInService {
    using Ask = void (*)(Provider, const Call<std::string>& onAnswer);
    static void AskDevice(Provider, const Call<std::string>& onAnswer);  // makes a secret when it is first wanted, and keeps it
    static inline Ask ask = &AskDevice;
    static Provider OfThisPhone();  // its games service
};

class FirebaseAuthManager {
public:
    struct User {
        std::string UserId;                  // empty: nobody has signed in
        std::vector<std::string> providers;  // linked with the account
    };
    static const User& GetUser();            // also from an earlier run
    static void SetUser(const User& user);
    static bool IsLinked(Provider provider);
    static const char* NameOf(Provider provider);  // at the online service
    static void ForgetProcess();
};

}  // namespace orbitfall
