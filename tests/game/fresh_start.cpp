// Every test begins as in a process of its own, although many of them share one.
#include <gtest/gtest.h>

#include "engine/device/device.h"
#include "engine/scene/templates.h"
#include "engine/store/store.h"
#include "engine/time/frames.h"
#include "game/framework/base/language_manager.h"
#include "game/framework/start/application.h"
#include "game/online/line/ads_caller.h"
#include "game/ui/rewards/iap_manager.h"

namespace orbitfall {

class FreshStart : public testing::EmptyTestEventListener {
    void OnTestStart(const testing::TestInfo&) override {
        Frames::Restart();
        for (const std::string& path : Templates::PathsIn("")) Templates::Remove(path);
        Store::Open("");
        LanguageManager::Open("");
        Device::isOnline = isOnline;
        Device::isHeadless = true;
        IAP_Manager::isConnected = false;
        AdsCaller::playVideo = nullptr;
        Device::region = region;
        Device::language = language;
        Application::ForgetProcess();
    }
    const bool isOnline = Device::isOnline;
    const std::string region = Device::region, language = Device::language;
};

static const bool isFreshStartOn = (testing::UnitTest::GetInstance()->listeners().Append(new FreshStart), true);

}  // namespace orbitfall

// The graphics driver stays loaded, or what it keeps for itself counts as lost.
extern "C" int dlclose(void*) noexcept { return 0; }
