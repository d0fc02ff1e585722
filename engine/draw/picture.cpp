#include "engine/draw/picture.h"

#include <fstream>
#include <map>

#include "engine/log.h"

namespace orbitfall {

namespace {
std::map<std::string, PackedPicture, std::less<>> pictureIndex;  // entries stay where they are: sprites point at them
std::ifstream picturePages;
std::string pictureFolder;
bool arePicturesOpen = false;
std::vector<int> pictureRows{Pictures::PageSize};                // that each page needs, an even number
constexpr std::streamsize RowBytes = std::streamsize(Pictures::PageSize) * 4, PageBytes = RowBytes * Pictures::PageSize;

PackedPicture PictureStandIn(std::string_view name) {
    PackedPicture standIn;
    standIn.area = {{1, 1}, {3, 3}};  // without the build's pages there is one, and it is white
    if (const PackedPicture* white = Pictures::Find("white")) standIn = *white;
    standIn.name = name;
    standIn.size = {1, 1};
    standIn.pivot = {0.5f, 0.5f};
    standIn.isStandIn = true;
    return standIn;
}
}  // namespace

bool Pictures::Open(const std::string& folder) {
    pictureFolder = folder;
    std::vector<PackedPicture> packed;
    std::ifstream index(folder + "/index.txt");
    PackedPicture p;
    float x, y, width, height, zoom, unitsWide, unitsHigh, borderX, borderY;
    bool loops;
    std::vector<int> rows;
    arePicturesOpen = true;
    while (index >> p.name >> p.page >> x >> y >> width >> height >> zoom >> unitsWide >> unitsHigh >> p.pivot.x >> p.pivot.y >>
           borderX >> borderY >> loops) {
        p.area = {{x, y}, {x + width, y + height}};
        p.size = Vec2{unitsWide, unitsHigh} / 100.f;
        p.pivot /= 100.f;
        p.borderMin = p.borderMax = Vec2{borderX, borderY} / 100.f;
        packed.push_back(p);
        arePicturesOpen &= p.page >= 0 && x >= 0 && y >= 0 && width > 0 && height > 0 && x + width <= PageSize && y + height <= PageSize;
        if (!arePicturesOpen) break;
        if (p.page >= int(rows.size())) rows.resize(size_t(p.page) + 1);
        constexpr int padding = 2;
        int& needed = rows[size_t(p.page)];
        needed = std::min(std::max(needed, (int(y + height) + padding + 1) / 2 * 2), PageSize);
    }
    picturePages = std::ifstream(folder + "/pages.bin", std::ios::binary | std::ios::ate);
    arePicturesOpen &= !packed.empty() && picturePages && picturePages.tellg() >= std::streamsize(rows.size()) * PageBytes;
    if (!arePicturesOpen) {
        Log("There are no pictures in " + folder + ".");
        packed.clear();
    }
    pictureRows = arePicturesOpen ? rows : std::vector{PageSize};
    for (auto& [name, known] : pictureIndex) known.isStandIn = true;
    for (const PackedPicture& picture : packed) pictureIndex[picture.name] = picture;
    for (auto& [name, known] : pictureIndex)
        if (known.isStandIn) known = PictureStandIn(name);
    return arePicturesOpen;
}

const std::string& Pictures::Folder() { return pictureFolder; }

const PackedPicture* Pictures::Find(std::string_view name) {
    const auto found = pictureIndex.find(name);
    return found == pictureIndex.end() || found->second.isStandIn ? nullptr : &found->second;
}

const PackedPicture& Pictures::Get(std::string_view name) {
    const auto found = pictureIndex.find(name);
    if (found != pictureIndex.end()) return found->second;
    if (arePicturesOpen) Log("The picture " + std::string(name) + " is missing.");
    return pictureIndex.emplace(name, PictureStandIn(name)).first->second;
}

int Pictures::PageCount() { return int(pictureRows.size()); }

std::vector<unsigned char> Pictures::PagePixels(int page) {
    if (!arePicturesOpen) return std::vector<unsigned char>(size_t(PageBytes), 255);
    const int rows = size_t(page) < pictureRows.size() ? pictureRows[size_t(page)] : PageSize;
    std::vector<unsigned char> pixels(size_t(rows * RowBytes));
    picturePages.clear();
    picturePages.seekg(page * PageBytes);
    picturePages.read(reinterpret_cast<char*>(pixels.data()), std::streamsize(pixels.size()));
    return pixels;
}

}  // namespace orbitfall
