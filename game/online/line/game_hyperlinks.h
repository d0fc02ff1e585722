// The places outside the game that its screens lead to. The standard and the premium edition have their own.
#pragma once

#include <string>

namespace orbitfall {

struct GameHyperlinks {
    static inline const std::string LinkPrivacyPolicy = "https://orbitfall.example/privacy";

    static std::string LinkRateUs();              // this application in its store
    static std::string LinkFacebookPageApp();     // inside the social network's application
    static std::string LinkFacebookPageAddress(); // the same page in a browser
    static std::string LinkFacebookGroupApp();
    static std::string LinkFacebookGroupAddress();
};

}  // namespace orbitfall
