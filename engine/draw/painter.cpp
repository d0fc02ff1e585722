#include "engine/draw/painter.h"

#include <SDL_image.h>
#include <epoxy/gl.h>

#include <malloc.h>

#include <algorithm>
#include <chrono>
#include <functional>
#include <iterator>

#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/draw/font.h"
#include "engine/draw/picture.h"
#include "engine/log.h"
#include "engine/scene/scenes.h"

namespace orbitfall {

// --- collecting

Painter& Painter::Get() {
    static Painter painter;
    return painter;
}

Quad::Quad(const PackedPicture& picture)
    : page(picture.page), area{{picture.area.min.x, picture.area.max.y}, {picture.area.max.x, picture.area.min.y}} {}

Quad::Quad(const PackedPicture& picture, Vec2 centre, float scale, float angle) : Quad(picture) {
    const Vec2 along = Turned({scale, 0}, angle);
    xSide = along * picture.size.x;
    ySide = Vec2{-along.y, along.x} * picture.size.y;
    corner = centre - (xSide + ySide) * 0.5f;
}

void Painter::Visit(const Node& node, State here) {
    here.opacity *= node.opacity;
    if (!node.IsActive() || here.opacity <= 0) return;
    here.node = &node;
    if (shownLayers >> node.layer & 1)
        for (Component* component : node.Components()) {
            if (!component->Handles(Component::OnPaint)) continue;
            now = here;
            component->Paint(*this);
            here.clipBelow = now.clipBelow;
        }
    here.clip = here.clipBelow;
    for (int i = 0; i < node.ChildCount(); ++i) Visit(node.Child(i), here);
}

void Painter::ClipBelow(const Box& box, bool isOutside) {
    Box& inside = now.clipBelow.inside;
    if (isOutside) now.clipBelow.outside = box;
    else inside = {{std::max(inside.min.x, box.min.x), std::max(inside.min.y, box.min.y)},
                   {std::min(inside.max.x, box.max.x), std::min(inside.max.y, box.max.y)}};
}

Vec2 Painter::OnPixel(Vec2 place) const {
    for (const View& view : views) {
        if (!(view.layers >> now.node->layer & 1)) continue;
        const Vec2 pixels = (place - view.seen.min) * pixelsPerUnit;
        return view.seen.min + Vec2{std::round(pixels.x), std::round(pixels.y)} / pixelsPerUnit;
    }
    return place;
}

bool Painter::Sees(const Box& area) const {
    return area.Meets(now.clip.inside) && std::any_of(views.begin(), views.end(), [&](const View& view) {
               return view.layers >> now.node->layer & 1 && area.Meets(view.seen);
           });
}

void Painter::Add(const Quad& quad) {
    const unsigned layer = 1u << now.node->layer;
    const Look& look = quad.look;
    if (look.tint.a * now.opacity <= 0 || look.sweep <= 0 || look.dissolve >= 1) return;
    const Vec2 a = quad.corner, b = a + quad.xSide, c = a + quad.ySide, d = b + quad.ySide + quad.bend;
    const Box bounds{{std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})},
                     {std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})}};
    if (!bounds.Meets(now.clip.inside)) return;
    for (size_t v = 0; v < views.size(); ++v) {
        const View& view = views[v];
        if (!(view.layers & layer) || !bounds.Meets(view.seen)) continue;
        const auto onScreen = [&](Vec2 place) { return place * view.scale + view.shift; };
        const auto boxOnScreen = [&](const Box& box) { return Box{onScreen(box.min), onScreen(box.max)}; };
        // Camera, then depth from far to near, then order, then the place in the tree.
        const float depth = now.node->Position().z;
        const uint64_t far = uint64_t(std::clamp((3000 - depth) * 10000, 0.f, 6.7e7f));
        const uint64_t order = uint64_t(std::clamp(now.order, -2048, 2047) + 2048);
        items.push_back({uint64_t(v) << 60 | far << 34 | order << 22 | (instances.size() & 0x3fffff), unsigned(instances.size())});
        instances.push_back({onScreen(a), quad.xSide * view.scale, quad.ySide * view.scale, quad.bend * view.scale, quad.part, quad.area,
                             look.tint.Faded(now.opacity), look.grey, look.flash, look.fill, look.sweep, look.shine, look.dissolve,
                             look.isLight ? 1.f : 0.f, float(quad.page), boxOnScreen(now.clip.inside), boxOnScreen(now.clip.outside)});
    }
}

static Vec2 PixelsDrawn() {
    const Vec2 pixels = Device::screen * std::clamp(Device::renderScale, 0.1f, 1.f);
    return {std::floor(pixels.x), std::floor(pixels.y)};
}

Painter::Cost Painter::Collect() {
    const auto start = std::chrono::steady_clock::now();
    Painter& painter = Get();
    Fonts::BeginPicture();
    painter.views.clear();
    painter.items.clear();
    painter.instances.clear();
    painter.shownLayers = 0;
    for (const Camera* camera : Camera::All()) {
        const Box seen = camera->View();
        const Vec2 scale = Vec2(2) / seen.Size();
        painter.views.push_back({camera->layers, scale, Vec2(0) - seen.Centre() * scale, seen});
        painter.shownLayers |= camera->layers;
        painter.pixelsPerUnit = PixelsDrawn().y / seen.Size().y;
    }
    painter.Visit(Scenes::Root(), {});
    painter.Visit(Scenes::Kept(), {});
    std::sort(painter.items.begin(), painter.items.end());
    painter.sorted.clear();
    for (const Item& item : painter.items) painter.sorted.push_back(painter.instances[item.instance]);
    const std::chrono::duration<float, std::milli> taken = std::chrono::steady_clock::now() - start;
    return {int(painter.items.size()), painter.items.empty() ? 0 : 1, taken.count()};
}

// --- drawing

static const char* const vertexShader = R"(#version 300 es
layout(location = 0) in vec4 cornerAndX;
layout(location = 1) in vec4 yAndBend;
layout(location = 2) in vec4 part;
layout(location = 3) in vec4 area;
layout(location = 4) in vec4 tintIn;
layout(location = 5) in vec4 greyFlashFillSweep;
layout(location = 6) in vec4 shineDissolveLightPage;
layout(location = 7) in vec4 insideIn;
layout(location = 8) in vec4 outsideIn;
uniform float textPages;
uniform vec2 halfScreen;  // in pixels
out vec3 texel;
out vec2 screen, within;
out vec2 way;             // from the middle, in pixels
out float shine;          // how far from the middle of the band of light
flat out vec4 tint, effects, inside, outside;
flat out vec3 more;       // dissolve, light, level
flat out vec3 sweep;      // the way to its end, and how far it has come
void main() {
    vec2 unit = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    within = mix(part.xy, part.zw, unit);
    screen = cornerAndX.xy + cornerAndX.zw * within.x + yAndBend.xy * within.y + yAndBend.zw * within.x * within.y;
    texel = vec3(mix(area.xy, area.zw, unit) / 2048.0, shineDissolveLightPage.w);
    tint = tintIn;
    effects = greyFlashFillSweep;
    // Small icons of large pictures are drawn from the half-size pages; letters have none.
    vec2 texels = abs(area.zw - area.xy) / (part.zw - part.xy);
    vec2 pixels = vec2(length(cornerAndX.zw * halfScreen), length(yAndBend.xy * halfScreen));
    float level = texel.z >= textPages && all(greaterThan(texels, pixels * 2.6)) ? 1.0 : 0.0;
    way = (within - 0.5) * pixels;
    vec2 along = vec2(pixels.x, pixels.y * 0.4);  // the band leans
    float band = max(min(pixels.x, pixels.y) * 0.35, 1.0);
    shine = (dot(along, within) - mix(-band, along.x + along.y + band, shineDissolveLightPage.x)) / band;
    float turn = greyFlashFillSweep.w * 6.2831853;
    sweep = vec3(sin(turn), cos(turn), greyFlashFillSweep.w);
    more = vec3(shineDissolveLightPage.yz, level);
    inside = insideIn;
    outside = outsideIn;
    gl_Position = vec4(screen, 0.0, 1.0);
})";

// Colours are premultiplied, so that light and paint can share one call: light writes no cover.
static const char* const fragmentShader = R"(#version 300 es
precision highp float;
precision highp int;
precision highp sampler2DArray;
uniform sampler2DArray pages;
in vec3 texel;
in vec2 screen, within, way;
in float shine;
flat in vec4 tint, effects, inside, outside;
flat in vec3 more;
flat in vec3 sweep;
out vec4 colour;
float Grain(vec2 cell) {
    uint mixed = uint(cell.x) * 0x9e3779b1u ^ uint(cell.y) * 0x85ebca77u;
    return float((mixed ^ mixed >> 15) * 0xc2b2ae3du >> 8) / 16777216.0;
}
void main() {
    vec4 c = textureLod(pages, texel, more.z);
    if (any(lessThan(screen, inside.xy)) || any(greaterThan(screen, inside.zw))) discard;
    if (all(greaterThan(screen, outside.xy)) && all(lessThan(screen, outside.zw))) discard;
    if (sweep.z < 1.0) {
        float right = clamp(way.x + 0.5, 0.0, 1.0), beforeEnd = clamp(way.y * sweep.x - way.x * sweep.y + 0.5, 0.0, 1.0);
        c *= sweep.z < 0.5 ? min(right, beforeEnd) : max(right, beforeEnd);
    }
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), effects.x) * tint.rgb;
    c.rgb = mix(c.rgb, vec3(c.a), effects.y);
    c.rgb = mix(c.rgb, tint.rgb * c.a, effects.z);
    c.rgb = min(c.rgb * (1.0 + 1.8 * max(0.0, 1.0 - abs(shine))), vec3(c.a));
    if (more.x > 0.0) {  // from above, with a burning edge
        vec2 place = texel.xy * 170.0, cell = floor(place), inCell = smoothstep(0.0, 1.0, place - cell);
        float above = mix(Grain(cell), Grain(cell + vec2(1, 0)), inCell.x), below = mix(Grain(cell + vec2(0, 1)), Grain(cell + vec2(1, 1)), inCell.x);
        float lasts = mix(mix(above, below, inCell.y), 1.0 - within.y, 0.6) - more.x;
        if (lasts < 0.0) discard;
        c.rgb = mix(vec3(c.a), c.rgb, min(lasts * 20.0, 1.0));
    }
    colour = vec4(c.rgb, c.a * (1.0 - more.y)) * tint.a;
})";

struct PainterDevice {
    struct Layer {
        int page = -1;
        long used = -1000;  // in which picture, last
        int rows = Painter::PageSize;
    };
    std::vector<Layer> layers;  // of the texture: the text pages, then those picture pages that are needed
    long picture = 0, lastLoad = 0;
    GLuint program = 0, pages = 0, vertices = 0, buffer = 0;
    GLuint canvas = 0, canvasColours = 0;  // in place of the window, while fewer pixels are drawn than it has
    Vec2 canvasSize{};
    GLint halfScreen = -1;

    bool Compile() {
        program = glCreateProgram();
        const std::pair<GLenum, const char*> parts[] = {{GL_VERTEX_SHADER, vertexShader}, {GL_FRAGMENT_SHADER, fragmentShader}};
        for (const auto& [kind, source] : parts) {
            const GLuint shader = glCreateShader(kind);
            glShaderSource(shader, 1, &source, nullptr);
            glCompileShader(shader);
            glAttachShader(program, shader);
            glDeleteShader(shader);
        }
        glLinkProgram(program);
        GLint isLinked = 0;
        glGetProgramiv(program, GL_LINK_STATUS, &isLinked);
        if (!isLinked) {
            char text[1000];
            glGetProgramInfoLog(program, sizeof text, nullptr, text);
            Log(std::string("The graphics driver refuses the shader: ") + text);
        }
        glUseProgram(program);
        glUniform1f(glGetUniformLocation(program, "textPages"), Painter::TextPages);
        halfScreen = glGetUniformLocation(program, "halfScreen");
        return isLinked;
    }

    static std::vector<unsigned char> HalfSize(const std::vector<unsigned char>& page) {
        constexpr size_t row = size_t(Painter::PageSize) * 4;
        std::vector<unsigned char> half(page.size() / 4);
        unsigned char* to = half.data();
        for (size_t y = 0; y * row < page.size(); y += 2)
            for (const unsigned char *from = &page[y * row], *end = from + row; from < end; from += 8)
                for (int c = 0; c < 4; ++c) *to++ = static_cast<unsigned char>((from[c] + from[c + 4] + from[c + row] + from[c + row + 4] + 2) / 4);
        return half;
    }

    // A new texture for these layers of the old one, with room for more.
    void Rebuild(const std::vector<Layer>& kept, size_t more) {
        const GLuint old = pages;
        glGenTextures(1, &pages);
        glBindTexture(GL_TEXTURE_2D_ARRAY, pages);
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, 2, GL_RGBA8, Painter::PageSize, Painter::PageSize, GLsizei(kept.size() + more));
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_NEAREST);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        GLuint reader = 0;
        glGenFramebuffers(1, &reader);
        glBindFramebuffer(GL_FRAMEBUFFER, reader);
        for (int layer = 0; layer < int(kept.size()); ++layer) {
            const auto same = std::find_if(layers.begin(), layers.end(), [&](const Layer& known) { return known.page == kept[size_t(layer)].page; });
            for (int level : {0, 1}) {
                glFramebufferTextureLayer(GL_READ_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, old, level, int(same - layers.begin()));
                glCopyTexSubImage3D(GL_TEXTURE_2D_ARRAY, level, 0, 0, layer, 0, 0, Painter::PageSize >> level, same->rows >> level);
            }
        }
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
        glDeleteFramebuffers(1, &reader);
        glDeleteTextures(1, &old);
        layers = kept;
        layers.resize(kept.size() + more);
    }

    void Load(int page, int layer) {
        const std::vector<unsigned char> pixels = Pictures::PagePixels(page), half = HalfSize(pixels);
        const int rows = int(pixels.size() / (size_t(Painter::PageSize) * 4));  // what is never written takes no memory
        Write(layer, 0, 0, Painter::PageSize, rows, pixels.data());
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 1, 0, 0, layer, Painter::PageSize / 2, rows / 2, 1, GL_RGBA, GL_UNSIGNED_BYTE, half.data());
        layers[size_t(layer)].page = page;
        layers[size_t(layer)].rows = rows;
    }

    // Sees to it that all pages of a picture are in the texture, and turns their numbers into layers.
    // A page that was not needed for a second makes way for another one.
    void FindPages(std::vector<Painter::Instance>& list) {
        ++picture;
        const auto isSpare = [&](const Layer& layer) { return layer.used < picture - 60; };
        if (picture == lastLoad + 180) {  // nothing new was needed for three seconds: what is spare goes
            std::vector<Layer> kept(layers.begin(), layers.begin() + Painter::TextPages);
            std::copy_if(layers.begin() + Painter::TextPages, layers.end(), std::back_inserter(kept), std::not_fn(isSpare));
            if (kept.size() < layers.size()) Rebuild(kept, 0);
        }
        std::vector<int> layerOf, missing;
        for (const Painter::Instance& one : list) {
            const size_t page = size_t(one.page);
            if (page >= layerOf.size()) layerOf.resize(page + 1, -1);
            if (layerOf[page] >= 0) continue;
            const auto known = std::find_if(layers.begin(), layers.end(), [&](const Layer& layer) { return layer.page == int(page); });
            layerOf[page] = int(known - layers.begin());
            if (known != layers.end()) known->used = picture;
            else missing.push_back(int(page));
        }
        const size_t spare = size_t(std::count_if(layers.begin() + Painter::TextPages, layers.end(), isSpare));
        if (missing.size() > spare) Rebuild(layers, missing.size() - spare);
        if (!missing.empty()) lastLoad = picture;
        for (int page : missing) {
            const auto found = std::find_if(layers.begin() + Painter::TextPages, layers.end(), isSpare);
            found->used = picture;
            layerOf[size_t(page)] = int(found - layers.begin());
            Load(page, layerOf[size_t(page)]);
        }
        for (Painter::Instance& one : list) one.page = float(layerOf[size_t(one.page)]);
    }

    void Write(int layer, int x, int y, int width, int height, const unsigned char* pixels) {
        if (!pages) return;
        glBindTexture(GL_TEXTURE_2D_ARRAY, pages);
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, x, y, layer, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    }

    void SetUpVertices() {
        glGenVertexArrays(1, &vertices);
        glBindVertexArray(vertices);
        glGenBuffers(1, &buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        static_assert(sizeof(Painter::Instance) == 9 * 4 * sizeof(float));
        for (GLuint index = 0; index < 9; ++index) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, 4, GL_FLOAT, GL_FALSE, sizeof(Painter::Instance), reinterpret_cast<void*>(index * 4 * sizeof(float)));
            glVertexAttribDivisor(index, 1);
        }
    }

    void UseCanvas(Vec2 size) {
        if (size == Device::screen) return glBindFramebuffer(GL_FRAMEBUFFER, 0);
        if (!canvas) {
            glGenFramebuffers(1, &canvas);
            glGenRenderbuffers(1, &canvasColours);
        }
        glBindFramebuffer(GL_FRAMEBUFFER, canvas);
        if (size == canvasSize) return;
        canvasSize = size;
        glBindRenderbuffer(GL_RENDERBUFFER, canvasColours);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_RGBA8, int(size.x), int(size.y));
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_RENDERBUFFER, canvasColours);
    }

    void ShowCanvas(Vec2 size) {
        if (size == Device::screen) return;
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, int(size.x), int(size.y), 0, 0, int(Device::screen.x), int(Device::screen.y), GL_COLOR_BUFFER_BIT, GL_LINEAR);
        glBindFramebuffer(GL_FRAMEBUFFER, 0);
    }
};
static PainterDevice painterDevice;

bool Painter::Open() {
#ifdef M_MMAP_THRESHOLD
    mallopt(M_MMAP_THRESHOLD, 1 << 20);  // the pages' large buffers go back to the system at once
#endif
    Close();
    if (!painterDevice.Compile()) return false;
    painterDevice.Rebuild({}, size_t(TextPages));
    for (int i = 0; i < TextPages; ++i) painterDevice.layers[size_t(i)].page = TextPage(i);
    painterDevice.SetUpVertices();
    return true;
}

void Painter::Close() {
    PainterDevice& device = painterDevice;
    if (!device.program) return;
    glDeleteProgram(device.program);
    glDeleteTextures(1, &device.pages);
    glDeleteVertexArrays(1, &device.vertices);
    glDeleteBuffers(1, &device.buffer);
    glDeleteFramebuffers(1, &device.canvas);
    glDeleteRenderbuffers(1, &device.canvasColours);
    device = {};
}

void Painter::Draw() {
    Collect();
    if (!painterDevice.program) return;
    auto& list = Get().sorted;
    painterDevice.FindPages(list);
    const Vec2 size = PixelsDrawn();
    painterDevice.UseCanvas(size);
    glViewport(0, 0, int(size.x), int(size.y));
    glClearColor(Ink.r, Ink.g, Ink.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glUseProgram(painterDevice.program);
    glUniform2f(painterDevice.halfScreen, size.x / 2, size.y / 2);
    glBindVertexArray(painterDevice.vertices);
    glBindBuffer(GL_ARRAY_BUFFER, painterDevice.buffer);
    glBindTexture(GL_TEXTURE_2D_ARRAY, painterDevice.pages);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(list.size() * sizeof(Instance)), list.data(), GL_STREAM_DRAW);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(list.size()));
    painterDevice.ShowCanvas(size);
}

int Painter::TextPage(int index) { return 1000 + index; }  // after those of all pictures

void Painter::Write(int page, int x, int y, int width, int height, const unsigned char* pixels) {
    painterDevice.Write(page - TextPage(0), x, y, width, height, pixels);
}

// --- pictures of the screen

bool Painter::Save(const std::string& pngFile) {
    if (!painterDevice.program) return false;
    const int width = int(Device::screen.x), height = int(Device::screen.y);
    std::vector<unsigned char> pixels(size_t(width * height * 4)), flipped(pixels.size());
    glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
    const size_t row = size_t(width) * 4;
    for (size_t y = 0; y < size_t(height); ++y) std::copy_n(&pixels[y * row], row, &flipped[(size_t(height) - 1 - y) * row]);
    for (size_t i = 3; i < flipped.size(); i += 4) flipped[i] = 255;
    SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormatFrom(flipped.data(), width, height, 32, int(row), SDL_PIXELFORMAT_RGBA32);
    const bool isSaved = surface && IMG_SavePNG(surface, pngFile.c_str()) == 0;
    SDL_FreeSurface(surface);
    return isSaved;
}

Colour Painter::PixelAt(Vec2 pixel) {
    unsigned char c[4] = {};
    if (painterDevice.program) glReadPixels(int(pixel.x), int(Device::screen.y - 1 - pixel.y), 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, c);
    return {float(c[0]) / 255, float(c[1]) / 255, float(c[2]) / 255};
}

}  // namespace orbitfall
