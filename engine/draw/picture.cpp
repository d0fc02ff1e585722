#include "engine/draw/picture.h"

#include <fstream>
#include <map>

#include "engine/log.h"

namespace orbitfall {

namespace {
std::map<std::string, PackedPicture, std::less<>> pictureIndex;
std::ifstream picturePages;
int picturePageCount = 0;
constexpr std::streamsize PageBytes = std::streamsize(Pictures::PageSize) * Pictures::PageSize * 4;
}  // namespace

bool Pictures::Open(const std::string& folder) {
    pictureIndex.clear();
    picturePageCount = 0;
    std::ifstream index(folder + "/index.txt");
    PackedPicture p;
    float x, y, width, height, zoom, unitsWide, unitsHigh, borderX, borderY;
    bool loops;
    while (index >> p.name >> p.page >> x >> y >> width >> height >> zoom >> unitsWide >> unitsHigh >> p.pivot.x >> p.pivot.y >> borderX >> borderY >> loops) {
        p.area = {{x, y}, {x + width, y + height}};
        p.size = Vec2{unitsWide, unitsHigh} / 100.f;
        p.pivot /= 100.f;
        p.borderMin = p.borderMax = Vec2{borderX, borderY} / 100.f;
        pictureIndex[p.name] = p;
        picturePageCount = std::max(picturePageCount, p.page + 1);
    }
    picturePages = std::ifstream(folder + "/pages.bin", std::ios::binary | std::ios::ate);
    if (pictureIndex.empty() || !picturePages || picturePages.tellg() < picturePageCount * PageBytes) {
        Log("There are no pictures in " + folder + ".");
        pictureIndex.clear();
        picturePageCount = 0;
        return false;
    }
    return true;
}

const PackedPicture* Pictures::Find(std::string_view name) {
    const auto found = pictureIndex.find(name);
    return found == pictureIndex.end() || found->second.isStandIn ? nullptr : &found->second;
}

const PackedPicture& Pictures::Get(std::string_view name) {
    const auto found = pictureIndex.find(name);
    if (found != pictureIndex.end()) return found->second;
    if (picturePageCount) Log("The picture " + std::string(name) + " is missing.");
    PackedPicture standIn;
    if (const PackedPicture* white = Find("white")) standIn = *white;
    standIn.name = name;
    standIn.size = {1, 1};
    standIn.pivot = {0.5f, 0.5f};
    standIn.isStandIn = true;
    return pictureIndex.emplace(standIn.name, standIn).first->second;
}

int Pictures::PageCount() { return picturePageCount; }

std::vector<unsigned char> Pictures::PagePixels(int page) {
    std::vector<unsigned char> pixels(static_cast<size_t>(PageBytes));
    picturePages.clear();
    picturePages.seekg(page * PageBytes);
    picturePages.read(reinterpret_cast<char*>(pixels.data()), PageBytes);
    return pixels;
}

}  // namespace orbitfall
