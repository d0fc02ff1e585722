#include "engine/draw/page_texture.h"

#include <epoxy/gl.h>

#include <algorithm>
#include <cmath>
#include <utility>

#include "engine/device/device.h"
#include "engine/draw/pages.h"
#include "engine/draw/picture.h"
#include "engine/scene/scenes.h"

namespace orbitfall {

constexpr size_t UsualLayers = 16, MoreLayers = 4;

void PageTexture::Make(size_t count) {
    glDeleteTextures(1, &texture);
    glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);
    constexpr int littleMemory = 600;
    isHalved = Device::graphicsMegabytes > 0 && Device::graphicsMegabytes < littleMemory;
    const int size = Pictures::PageSize >> isHalved;
    glTexStorage3D(GL_TEXTURE_2D_ARRAY, isHalved ? 1 : 2, GL_RGBA8, size, size, GLsizei(count));
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, isHalved ? GL_LINEAR : GL_LINEAR_MIPMAP_NEAREST);
    glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    layers.assign(count, {});
    std::ranges::fill(layerOf, -1);
}

void PageTexture::Expect(int page) {
    if (std::exchange(expectedIn, Scenes::Changes()) != Scenes::Changes()) isExpected.clear();
    if (size_t(page) >= isExpected.size()) isExpected.resize(size_t(page) + 1);
    isExpected[size_t(page)] = true;
}

// In place of the page that nobody has seen for longest.
bool PageTexture::Load(int page) {
    const auto isKept = [&](const Layer& layer) { return layer.used == picture || (layer.page >= 0 && isExpected[size_t(layer.page)]); };
    Layer* oldest = nullptr;
    for (Layer& layer : layers)
        if (!isKept(layer) && (!oldest || layer.used < oldest->used)) oldest = &layer;
    if (!oldest || !PicturePages::Send(page, int(oldest - layers.data()), isHalved)) return false;
    if (oldest->page >= 0) layerOf[size_t(oldest->page)] = -1;
    *oldest = {page, picture};
    layerOf[size_t(page)] = int(oldest - layers.data());
    ++loads;
    return true;
}

const std::vector<int>& PageTexture::Place(const std::vector<bool>& isSeen) {
    ++picture;
    const bool isNewScene = std::exchange(scene, Scenes::Changes()) != Scenes::Changes();
    if (expectedIn != scene) isExpected.clear();
    isExpected.resize(std::max(isExpected.size(), isSeen.size()));
    layerOf.resize(std::max(layerOf.size(), isExpected.size()), -1);
    isExpected.resize(layerOf.size());

    size_t needed = 0;
    for (size_t page = 0; page < layerOf.size(); ++page) needed += isExpected[page] || (page < isSeen.size() && isSeen[page]);
    const size_t wanted = std::max(UsualLayers, (needed + MoreLayers - 1) / MoreLayers * MoreLayers);
    if (wanted > layers.size() || (isNewScene && wanted < layers.size())) Make(wanted);
    glBindTexture(GL_TEXTURE_2D_ARRAY, texture);

    bool isBusy = false;
    for (size_t page = 0; page < isSeen.size(); ++page)
        if (isSeen[page] && layerOf[page] >= 0) layers[size_t(layerOf[page])].used = picture;
    for (size_t page = 0; page < isSeen.size(); ++page)
        if (isSeen[page] && layerOf[page] < 0) isBusy |= Load(int(page));
    for (size_t page = 0; page < isExpected.size() && !isBusy; ++page)
        if (isExpected[page] && layerOf[page] < 0) isBusy = Load(int(page));
    return layerOf;
}

int PageTexture::Megabytes() const {
    constexpr float layer = float(Pictures::PageSize) * float(Pictures::PageSize) * 4 / 1e6f;
    return int(std::ceil(layer * float(layers.size()) * (isHalved ? 0.25f : 1.25f)));
}

void PageTexture::Close() {
    glDeleteTextures(1, &texture);
    *this = {};
}

}  // namespace orbitfall
