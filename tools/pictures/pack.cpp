// pack LIST OUT   puts the drawn pictures on pages and writes OUT/pages.bin (raw, premultiplied) and OUT/index.txt.
#include <SDL_image.h>

#include <algorithm>
#include <cstdio>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

constexpr int PageSize = 2048, Padding = 2;

struct Packed {
    std::string name, rest;  // what the index repeats from the list
    bool loops;
    SDL_Surface* pixels;
    int page = 0, x = 0, y = 0;
};

// Rows of pictures of similar height, filled from the tallest down.
static int Place(std::vector<Packed>& pictures) {
    std::vector<Packed*> byHeight;
    for (Packed& p : pictures) byHeight.push_back(&p);
    std::stable_sort(byHeight.begin(), byHeight.end(), [](Packed* a, Packed* b) { return a->pixels->h > b->pixels->h; });
    struct Row {
        int page, y, height, used;
    };
    std::vector<Row> rows;
    std::vector<int> pageUsed;
    for (Packed* p : byHeight) {
        const int width = p->pixels->w + 2 * Padding, height = p->pixels->h + 2 * Padding;
        auto row = std::find_if(rows.begin(), rows.end(), [&](const Row& r) { return r.height >= height && r.used + width <= PageSize; });
        if (row == rows.end()) {
            size_t page = 0;
            while (page < pageUsed.size() && pageUsed[page] + height > PageSize) ++page;
            if (page == pageUsed.size()) pageUsed.push_back(0);
            row = rows.insert(rows.end(), {int(page), pageUsed[page], height, 0});
            pageUsed[page] += height;
        }
        p->page = row->page, p->x = row->used + Padding, p->y = row->y + Padding;
        row->used += width;
    }
    return int(pageUsed.size());
}

// The padding repeats the edge, or, where a picture loops downwards, goes on with its other end: seams stay invisible.
static void Copy(const Packed& p, std::vector<unsigned char>& page) {
    const int w = p.pixels->w, h = p.pixels->h;
    for (int y = -Padding; y < h + Padding; ++y)
        for (int x = -Padding; x < w + Padding; ++x) {
            const int sourceY = p.loops ? (y + h) % h : std::clamp(y, 0, h - 1), sourceX = std::clamp(x, 0, w - 1);
            const auto* from = static_cast<unsigned char*>(p.pixels->pixels) + sourceY * p.pixels->pitch + sourceX * 4;
            unsigned char* to = &page[size_t((p.y + y) * PageSize + p.x + x) * 4];
            for (int c = 0; c < 3; ++c) to[c] = static_cast<unsigned char>((from[c] * from[3] + 127) / 255);
            to[3] = from[3];
        }
}

int main(int count, char** words) {
    if (count != 3) return std::fprintf(stderr, "pack LIST OUT\n"), 2;
    const std::filesystem::path list = words[1], out = words[2];
    std::vector<Packed> pictures;
    std::ifstream lines(list);
    for (std::string line; std::getline(lines, line);) {
        const size_t space = line.find(' ');
        Packed p{line.substr(0, space), line.substr(space), line.back() == '1', nullptr};
        SDL_Surface* read = IMG_Load((list.parent_path() / (p.name + ".png")).c_str());
        p.pixels = read ? SDL_ConvertSurfaceFormat(read, SDL_PIXELFORMAT_RGBA32, 0) : nullptr;
        SDL_FreeSurface(read);
        if (!p.pixels || p.pixels->w + 2 * Padding > PageSize || p.pixels->h + 2 * Padding > PageSize)
            return std::fprintf(stderr, "%s cannot be read or is too large for a page\n", p.name.c_str()), 1;
        pictures.push_back(p);
    }
    const int pageCount = Place(pictures);

    std::filesystem::create_directories(out);
    std::ofstream pages(out / "pages.part", std::ios::binary);
    for (int page = 0; page < pageCount; ++page) {
        std::vector<unsigned char> pixels(size_t(PageSize) * PageSize * 4);
        for (const Packed& p : pictures)
            if (p.page == page) Copy(p, pixels);
        pages.write(reinterpret_cast<char*>(pixels.data()), std::streamsize(pixels.size()));
    }
    pages.close();
    std::ofstream index(out / "index.part");
    for (const Packed& p : pictures)
        index << p.name << ' ' << p.page << ' ' << p.x << ' ' << p.y << ' ' << p.pixels->w << ' ' << p.pixels->h << p.rest << '\n';
    index.close();
    if (!pages || !index) return std::fprintf(stderr, "cannot write to %s\n", out.c_str()), 1;
    std::filesystem::rename(out / "pages.part", out / "pages.bin");
    std::filesystem::rename(out / "index.part", out / "index.txt");
    std::printf("%zu pictures on %d pages\n", pictures.size(), pageCount);
}
