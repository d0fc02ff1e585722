#include "game/ui/settings/board_setting.h"

#include <cmath>

#include "engine/device/device.h"
#include "engine/store/store.h"
#include "game/data/game_mode.h"
#include "game/framework/base/build_settings.h"
#include "game/framework/base/events.h"
#include "game/online/line/game_hyperlinks.h"
#include "game/ui/ways.h"

namespace orbitfall {

void Board_Setting::Started() {
    btnGiftCode->Show(!Device::IsApple() || !VersionControlSystem::PREMIUM());
    std::vector<Ref<Node>> buttons = parentButtons->Children();
    std::erase_if(buttons, [](const Ref<Node>& button) { return !button->IsShown(); });
    for (size_t i = 0; i < buttons.size(); ++i) {
        const bool isAlone = i % 2 == 0 && i + 1 == buttons.size();
        buttons[i]->SetLocalPosition(Vec2{isAlone ? 0 : i % 2 ? 2.5f : -2.5f, -2.35f * float(i / 2)});
    }
}

void Board_Setting::OnPressedButtonBack() {
    Post<EventID::OpenBoard>({BoardID::BoardHome, LoadBoardMode::Single});
    Post<EventID::CloseBoard>(BoardID::BoardSettings);
}

void Board_Setting::OnPressedButtonProfile() {
    ProfileWay::backBoard = BoardID::BoardSettings;
    Post<EventID::OpenBoard>({BoardID::BoardUserProfile, LoadBoardMode::Single});
}

void Board_Setting::OnPressedButtonPrivacyPolicy() { Device::OpenLink(GameHyperlinks::LinkPrivacyPolicy); }

// --- the support mail

static std::string PercentEncoded(std::string_view text) {
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~", digits = "0123456789ABCDEF";
    std::string encoded;
    for (const char c : text) {
        if (plain.find(c) != plain.npos) encoded += c;
        else encoded += {'%', digits[size_t(c >> 4 & 15)], digits[size_t(c & 15)]};
    }
    return encoded;
}

void Board_Setting::SendMail() {
    const int gigabytes = int(std::nearbyint(double(Device::memoryMegabytes) / 1024));  // halves to even
    const std::string body = Format("DeviceName: {0} - DeviceModel: {0} - Platform: {1} - System Language: {2} - SystemMemorySize: {3}Gb - "
                                    "Version: {4} - Screen size: {5}x{6} - ID: {7}",
                                    Device::model, Device::system, Device::language, gigabytes, BuildSettings::version, int(Device::screen.x),
                                    int(Device::screen.y), Store::Get("UserID", std::string()));
    const std::string subject = VersionControlSystem::PREMIUM() ? "[Android] Skarvane Premium" : "[Android] Skarvane";
    Device::OpenLink("mailto:" + BuildSettings::supportAddress + "?subject=" + PercentEncoded(subject) + "&body=" + PercentEncoded(body));
}

}  // namespace orbitfall
