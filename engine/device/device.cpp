#include "engine/device/device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>

#include <cstdlib>
#include <fstream>
#include <functional>
#include <random>

namespace orbitfall {

Vec2 Device::screen{1080, 1920};
Box Device::safeArea{{0, 0}, {1080, 1920}};
std::string Device::language = "en", Device::region = "US", Device::model = "Desktop", Device::system = "Linux", Device::id;
int Device::memoryMegabytes = 0, Device::processors = 8, Device::graphicsMegabytes = 2048, Device::shaderLevel = 50;
bool Device::isOnline = false, Device::isHeadless = false;
float Device::renderScale = 1;
std::string Device::dataFolder, Device::lastLink;
static std::string headlessClipboard;

// The machine's own number, or one that is drawn at the first start.
static std::string FindDeviceId(const std::string& folder) {
    std::string id;
    if (std::ifstream("/etc/machine-id") >> id) return id;
    const std::string path = folder + "/device-id";
    if (std::ifstream(path) >> id) return id;
    std::random_device chance;
    id = std::to_string(chance()) + std::to_string(chance());
    std::ofstream(path) << id;
    return id;
}

static std::string FindDataFolder() {
    if (char* found = SDL_GetPrefPath("", "orbitfall")) {
        const std::string folder = found;
        SDL_free(found);
        return folder;
    }
    const char* home = std::getenv("HOME");  // it cannot be made there either, but the store will say so
    return std::string(home ? home : "") + "/.local/share/orbitfall";
}

void Device::Read() {
    region.clear();
    if (SDL_Locale* locales = SDL_GetPreferredLocales()) {
        if (locales->language) language = locales->language;
        if (locales->country) region = locales->country;
        if (language == "zh") language += region == "TW" || region == "HK" || region == "MO" ? "-Hant" : "-Hans";
        SDL_free(locales);
    }
    system = SDL_GetPlatform();
    memoryMegabytes = SDL_GetSystemRAM();
    processors = SDL_GetCPUCount();
    dataFolder = FindDataFolder();
    id = std::to_string(std::hash<std::string>()("orbitfall" + FindDeviceId(dataFolder)));
    ReadNetwork();
}

// Any connection but the machine's talk with itself.
void Device::ReadNetwork() {
    ifaddrs* list = nullptr;
    isOnline = false;
    if (getifaddrs(&list)) return;
    for (const ifaddrs* entry = list; entry; entry = entry->ifa_next)
        isOnline |= entry->ifa_addr && (entry->ifa_flags & IFF_RUNNING) && !(entry->ifa_flags & IFF_LOOPBACK);
    freeifaddrs(list);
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
