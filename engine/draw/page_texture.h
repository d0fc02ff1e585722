// The pages that are seen, or will be soon, in one texture with a layer for each. It is made anew only when more are needed at once than
// it holds, and when a scene begins that needs far fewer.
#pragma once

#include <cstddef>
#include <vector>

namespace orbitfall {

class PageTexture {
public:
    // They are loaded one a picture, unless they are seen before, and stay until the scene changes.
    void Expect(int page);
    // Binds the texture. The layer of each page, by its number; -1: it has not come, or nobody asked for it.
    const std::vector<int>& Place(const std::vector<bool>& isSeen);
    void Close();

    int Megabytes() const;
    int Loads() const { return loads; }  // so far

private:
    struct Layer {
        int page = -1;
        long used = 0;  // in which picture, last
    };
    void Make(size_t count);
    bool Load(int page);

    unsigned texture = 0;
    bool isHalved = false;  // where the chip has little memory
    std::vector<Layer> layers;
    std::vector<int> layerOf;
    std::vector<bool> isExpected;
    long picture = 0, scene = -1, expectedIn = -1;
    int loads = 0;
};

}  // namespace orbitfall
