#include "engine/device/device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <filesystem>
#include <fstream>

namespace orbitfall {

Vec2 Device::screen{1080, 1920};
Box Device::safeArea{{0, 0}, {1080, 1920}};
std::string Device::language = "en", Device::region = "US", Device::model = "Desktop", Device::system = "Linux", Device::id;
int Device::memoryMegabytes = 0, Device::processors = 1;
bool Device::isOnline = false, Device::isHeadless = false;
float Device::renderScale = 1;
std::string Device::dataFolder, Device::lastLink;
static std::string headlessClipboard;

// Any connection but the machine's talk with itself.
static bool HasNetwork() {
    ifaddrs* list = nullptr;
    if (getifaddrs(&list)) return false;
    bool isConnected = false;
    for (const ifaddrs* entry = list; entry; entry = entry->ifa_next)
        isConnected |= entry->ifa_addr && (entry->ifa_flags & IFF_RUNNING) && !(entry->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(list);
    return isConnected;
}

void Device::Read() {
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) language = locales->language;
        if (locales->country) region = locales->country;
        if (language == "zh") language += region == "CN" || region == "SG" ? "-Hans" : "-Hant";
        SDL_free(locales);
    }
    system = SDL_GetPlatform();
    memoryMegabytes = SDL_GetSystemRAM();
    processors = SDL_GetCPUCount();
    isOnline = HasNetwork();
    std::ifstream("/etc/machine-id") >> id;
    id = std::to_string(std::hash<std::string>()("orbitfall" + id));
    if (char* folder = SDL_GetPrefPath("", "orbitfall")) {
        dataFolder = folder;
        SDL_free(folder);
    }
}

void Device::SetScreen(Vec2 pixels) {
    screen = pixels;
    safeArea = {{0, 0}, pixels};
}

void Device::SetClipboard(const std::string& text) {
    if (isHeadless) headlessClipboard = text;
    else SDL_SetClipboardText(text.c_str());
}

std::string Device::Clipboard() {
    if (isHeadless) return headlessClipboard;
    char* text = SDL_GetClipboardText();
    std::string copy = text ? text : "";
    SDL_free(text);
    return copy;
}

void Device::OpenLink(const std::string& link) {
    lastLink = link;
    if (!isHeadless) SDL_OpenURL(link.c_str());
}

}  // namespace orbitfall
