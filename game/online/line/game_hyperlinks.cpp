#include "game/online/line/game_hyperlinks.h"

#include "game/data/game_mode.h"
#include "game/framework/base/build_settings.h"

namespace orbitfall {

// Numbers of the page and the group; real ones come with the publisher's accounts.
struct SocialPlaces {
    const char *page, *group;
};
static const SocialPlaces& SocialPlacesNow() {
    static constexpr SocialPlaces standard{"0001", "0002"}, premium{"0003", "0004"};
    return VersionControlSystem::PREMIUM() ? premium : standard;
}

std::string GameHyperlinks::LinkRateUs() { return "https://play.google.com/store/apps/details?id=" + BuildSettings::identifier; }
std::string GameHyperlinks::LinkFacebookPageApp() { return std::string("fb://page/") + SocialPlacesNow().page; }
std::string GameHyperlinks::LinkFacebookPageAddress() { return std::string("https://fb.com/") + SocialPlacesNow().page; }
std::string GameHyperlinks::LinkFacebookGroupApp() { return std::string("fb://group/") + SocialPlacesNow().group; }
std::string GameHyperlinks::LinkFacebookGroupAddress() { return std::string("https://fb.com/groups/") + SocialPlacesNow().group; }

}  // namespace orbitfall
