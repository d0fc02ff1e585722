// pack DRAWN OUT   puts the drawn pictures on pages and writes OUT/pages.bin (the length of each page, then the pages: premultiplied, and
//                  compressed), OUT/index.txt and OUT/rigs.txt.
#include <SDL_image.h>
#include <zstd.h>

#include <algorithm>
#include <cstdint>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <string>
#include <tuple>
#include <vector>

constexpr int PageSize = 1024, Padding = 2;

struct Packed {
    std::string group, name, rest;  // what the index repeats from the list
    int family = 0;
    bool loops = false;
    SDL_Surface* pixels = nullptr;
    int page = 0, x = 0, y = 0;
};

// What a picture takes up on a page with its padding. Even, so that halved pages keep neighbours apart, too.
static int Slot(int length) { return (length + 2 * Padding + 1) / 2 * 2; }

// Family by family, from the tallest down, each as high up as it fits above what is there. A family begins on the last page of its group,
// so that a boss lies on one page, or on two, and not among all others.
static int Place(std::vector<Packed>& pictures) {
    std::vector<Packed*> order;
    for (Packed& p : pictures) order.push_back(&p);
    std::stable_sort(order.begin(), order.end(), [](Packed* a, Packed* b) {
        return std::tuple(a->group, a->family, -a->pixels->h) < std::tuple(b->group, b->family, -b->pixels->h);
    });
    struct Page {
        std::string group;
        std::vector<int> used = std::vector<int>(PageSize);  // of each column, from the top
    };
    std::vector<Page> pages;
    int first = 0;  // that the family may use
    for (size_t i = 0; i < order.size(); ++i) {
        Packed* p = order[i];
        if (i > 0 && order[i - 1]->family != p->family) first = int(pages.size()) - 1;
        const int width = Slot(p->pixels->w), height = Slot(p->pixels->h);
        for (p->page = first;; ++p->page) {
            if (p->page == int(pages.size())) pages.push_back({p->group});
            if (pages[size_t(p->page)].group != p->group) continue;
            std::vector<int>& used = pages[size_t(p->page)].used;
            int bestX = 0, bestY = PageSize;
            for (int x = 0; x + width <= PageSize; ++x) {
                if (x && used[size_t(x)] == used[size_t(x - 1)]) continue;
                const int y = *std::max_element(&used[size_t(x)], &used[size_t(x)] + width);
                if (y < bestY) bestX = x, bestY = y;
            }
            if (bestY + height > PageSize) continue;
            std::fill_n(&used[size_t(bestX)], width, bestY + height);
            p->x = bestX + Padding, p->y = bestY + Padding;
            break;
        }
    }
    return int(pages.size());
}

// The padding repeats the edge, or, where a picture loops downwards, goes on with its other end: seams stay invisible.
static void Copy(const Packed& p, std::vector<unsigned char>& page) {
    const int w = p.pixels->w, h = p.pixels->h;
    for (int y = -Padding; y < Slot(h) - Padding; ++y)
        for (int x = -Padding; x < Slot(w) - Padding; ++x) {
            const int sourceY = p.loops ? (y + h) % h : std::clamp(y, 0, h - 1), sourceX = std::clamp(x, 0, w - 1);
            const auto* from = static_cast<unsigned char*>(p.pixels->pixels) + sourceY * p.pixels->pitch + sourceX * 4;
            unsigned char* to = &page[size_t((p.y + y) * PageSize + p.x + x) * 4];
            for (int c = 0; c < 3; ++c) to[c] = static_cast<unsigned char>((from[c] * from[3] + 127) / 255);
            to[3] = from[3];
        }
}

int main(int count, char** words) {
    if (count != 3) return std::fprintf(stderr, "pack DRAWN OUT\n"), 2;
    const std::filesystem::path drawn = words[1], out = words[2];
    std::vector<Packed> pictures;
    std::ifstream lines(drawn / "list.txt");
    for (Packed p; lines >> p.group >> p.family >> p.name && std::getline(lines, p.rest);) {
        p.loops = p.rest.back() == '1';
        SDL_Surface* read = IMG_Load((drawn / (p.name + ".png")).c_str());
        p.pixels = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
        SDL_FreeSurface(read);
        if (!p.pixels || Slot(p.pixels->w) > PageSize || Slot(p.pixels->h) > PageSize)
            return std::fprintf(stderr, "%s cannot be read or is too large for a page\n", p.name.c_str()), 1;
        pictures.push_back(p);
    }
    const int pageCount = Place(pictures);

    std::filesystem::create_directories(out);
    std::vector<uint32_t> lengths;
    std::vector<char> packed;
    constexpr size_t row = size_t(PageSize) * 4;
    for (int page = 0; page < pageCount; ++page) {
        std::vector<unsigned char> pixels(row * PageSize);
        int rows = 0;
        for (const Packed& p : pictures)
            if (p.page == page) Copy(p, pixels), rows = std::max(rows, p.y - Padding + Slot(p.pixels->h));
        constexpr int effort = 9;
        const size_t start = packed.size();
        packed.resize(start + ZSTD_compressBound(row * size_t(rows)));
        const size_t length = ZSTD_compress(&packed[start], packed.size() - start, pixels.data(), row * size_t(rows), effort);
        packed.resize(start + length);
        lengths.push_back(uint32_t(length));
    }
    std::ofstream pages(out / "pages.part", std::ios::binary);
    pages.write(reinterpret_cast<char*>(lengths.data()), std::streamsize(lengths.size() * sizeof(uint32_t)));
    pages.write(packed.data(), std::streamsize(packed.size()));
    pages.close();
    std::ofstream index(out / "index.part");
    for (const Packed& p : pictures)
        index << p.group << ' ' << p.name << ' ' << p.page << ' ' << p.x << ' ' << p.y << ' ' << p.pixels->w << ' ' << p.pixels->h << p.rest << '\n';
    index.close();
    if (!pages || !index) return std::fprintf(stderr, "cannot write to %s\n", out.c_str()), 1;
    std::filesystem::copy_file(drawn / "rigs.txt", out / "rigs.txt", std::filesystem::copy_options::overwrite_existing);
    std::filesystem::rename(out / "pages.part", out / "pages.bin");
    std::filesystem::rename(out / "index.part", out / "index.txt");
    std::printf("%zu pictures on %d pages\n", pictures.size(), pageCount);
}
