#include "engine/device/device.h"

#include <functional>

#include "page.h"

namespace orbitfall {

Vec2 Device::screen{1080, 1920};
Box Device::safeArea{{0, 0}, {1080, 1920}};
std::string Device::language = "en", Device::region = "US", Device::model = "Browser", Device::system = "Web", Device::id;
int Device::memoryMegabytes = 0, Device::processors = 8, Device::graphicsMegabytes = 2048, Device::shaderLevel = 50;
bool Device::isOnline = false, Device::isHeadless = false;
float Device::renderScale = 1;
std::string Device::dataFolder, Device::lastLink;
static std::string clipboard;  // a page may not look into that of the device

void Device::Read() {
    const std::string locale = TextOfPage("language");  // "pt-BR", "zh-Hans"
    language = locale.substr(0, locale.find('-'));
    region = locale.size() > 3 ? locale.substr(locale.rfind('-') + 1) : "";
    if (language == "zh") language += region == "TW" || region == "HK" || region == "MO" || region == "Hant" ? "-Hant" : "-Hans";
    memoryMegabytes = int(PageNumber("memory"));
    processors = int(PageNumber("processors"));
    dataFolder = "/saved";
    id = std::to_string(std::hash<std::string>()("orbitfall" + TextOfPage("id")));
    ReadNetwork();
}

void Device::ReadNetwork() { isOnline = PageNumber("online") > 0; }

void Device::SetScreen(Vec2 pixels) {
    screen = pixels;
    safeArea = {{PageNumber("left"), PageNumber("top")}, {pixels.x - PageNumber("right"), pixels.y - PageNumber("bottom")}};
}

void Device::SetClipboard(const std::string& text) { PageDo("copy", (clipboard = text).c_str()); }
std::string Device::Clipboard() { return clipboard; }
void Device::OpenLink(const std::string& link) { PageDo("open", (lastLink = link).c_str()); }

}  // namespace orbitfall
