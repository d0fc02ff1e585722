#include "engine/draw/painter.h"

#include <SDL_image.h>
#include <epoxy/gl.h>

#include <algorithm>
#include <chrono>

#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/draw/font.h"
#include "engine/draw/picture.h"
#include "engine/draw/sprite.h"
#include "engine/log.h"
#include "engine/scene/scenes.h"

namespace orbitfall {

// --- collecting

Painter& Painter::Get() {
    static Painter painter;
    return painter;
}

void Painter::Visit(const Node& node, const State& above) {
    if (!node.IsActive() || node.opacity <= 0) return;
    State here = above;
    here.opacity *= node.opacity;
    here.node = &node;
    for (Component* component : node.Components()) {
        if (!component->Handles(Component::OnPaint)) continue;
        if (auto* area = dynamic_cast<ClipArea*>(component)) {
            const Box box = area->Area();
            Box& inside = here.clip.inside;
            if (area->isOutside) here.clip.outside = box;
            else inside = {{std::max(inside.min.x, box.min.x), std::max(inside.min.y, box.min.y)},
                           {std::min(inside.max.x, box.max.x), std::min(inside.max.y, box.max.y)}};
            continue;
        }
        now = here;
        component->Paint(*this);
    }
    for (int i = 0; i < node.ChildCount(); ++i) Visit(node.Child(i), here);
}

void Painter::Add(const Quad& quad) {
    const unsigned layer = 1u << now.node->layer;
    const Look& look = quad.look;
    if (look.tint.a * now.opacity <= 0) return;
    const Vec2 a = quad.corner, b = a + quad.xSide, c = a + quad.ySide, d = b + quad.ySide;
    const Box bounds{{std::min({a.x, b.x, c.x, d.x}), std::min({a.y, b.y, c.y, d.y})},
                     {std::max({a.x, b.x, c.x, d.x}), std::max({a.y, b.y, c.y, d.y})}};
    if (!bounds.Meets(now.clip.inside)) return;
    for (size_t v = 0; v < views.size(); ++v) {
        const View& view = views[v];
        if (!(view.layers & layer) || !bounds.Meets(view.seen)) continue;
        const Vec2 corner = a * view.scale + view.shift, x = quad.xSide * view.scale, y = quad.ySide * view.scale;
        const Vec2 inMin = now.clip.inside.min * view.scale + view.shift, inMax = now.clip.inside.max * view.scale + view.shift;
        const Vec2 outMin = now.clip.outside.min * view.scale + view.shift, outMax = now.clip.outside.max * view.scale + view.shift;
        // Camera, then depth from far to near, then order, then the place in the tree.
        const float depth = now.node->Position().z;
        const unsigned long far = (unsigned long)(std::clamp((3000 - depth) * 10000, 0.f, 6.7e7f));
        const unsigned long order = (unsigned long)(std::clamp(now.order, -2048, 2047) + 2048);
        items.push_back({v << 60 | far << 34 | order << 22 | (instances.size() & 0x3fffff), unsigned(instances.size())});
        instances.push_back({{corner.x, corner.y}, {x.x, x.y}, {y.x, y.y}, float(quad.page), look.isLight ? 1.f : 0.f,
                             {quad.area.min.x, quad.area.min.y, quad.area.max.x, quad.area.max.y},
                             {look.tint.r, look.tint.g, look.tint.b, look.tint.a * now.opacity},
                             {look.grey, look.flash, look.fill, look.sweep}, {look.shine, 0},
                             {inMin.x, inMin.y, inMax.x, inMax.y}, {outMin.x, outMin.y, outMax.x, outMax.y}});
    }
}

Painter::Cost Painter::Collect() {
    const auto start = std::chrono::steady_clock::now();
    Painter& painter = Get();
    Fonts::BeginPicture();
    painter.views.clear();
    painter.items.clear();
    painter.instances.clear();
    for (const Camera* camera : Camera::All()) {
        const Box seen = camera->View();
        const Vec2 scale = Vec2(2) / seen.Size();
        painter.views.push_back({camera->layers, scale, Vec2(0) - seen.Centre() * scale, seen});
        painter.pixelsPerUnit = Device::screen.y / seen.Size().y;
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
layout(location = 1) in vec4 yPageLight;
layout(location = 2) in vec4 area;
layout(location = 3) in vec4 tintIn;
layout(location = 4) in vec4 effectsIn;
layout(location = 5) in vec2 extraIn;
layout(location = 6) in vec4 insideIn;
layout(location = 7) in vec4 outsideIn;
out vec3 texel;
out vec2 screen, within;
flat out vec4 tint, effects, inside, outside;
flat out vec2 extra;
void main() {
    within = vec2(gl_VertexID & 1, gl_VertexID >> 1);
    screen = cornerAndX.xy + cornerAndX.zw * within.x + yPageLight.xy * within.y;
    texel = vec3(mix(area.xy, area.zw, within) / 2048.0, yPageLight.z);
    tint = tintIn;
    effects = effectsIn;
    extra = vec2(extraIn.x, yPageLight.w);
    inside = insideIn;
    outside = outsideIn;
    gl_Position = vec4(screen, 0.0, 1.0);
})";

// Colours are premultiplied, so that light and paint can share one call: light writes no cover.
static const char* const fragmentShader = R"(#version 300 es
precision highp float;
precision highp sampler2DArray;
uniform sampler2DArray pages;
in vec3 texel;
in vec2 screen, within;
flat in vec4 tint, effects, inside, outside;
flat in vec2 extra;
out vec4 colour;
void main() {
    if (any(lessThan(screen, inside.xy)) || any(greaterThan(screen, inside.zw))) discard;
    if (all(greaterThan(screen, outside.xy)) && all(lessThan(screen, outside.zw))) discard;
    if (effects.w < 1.0) {
        vec2 way = within - 0.5;
        if (fract(atan(way.x, way.y) / 6.2831853) >= effects.w) discard;
    }
    vec4 c = texture(pages, texel);
    c.rgb = mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), effects.x) * tint.rgb;
    c.rgb = mix(c.rgb, vec3(c.a), effects.y);
    c.rgb = mix(c.rgb, tint.rgb * c.a, effects.z);
    float band = abs((within.x + within.y) * 0.5 - extra.x);
    if (extra.x >= 0.0) c.rgb += vec3(c.a) * 0.6 * max(0.0, 1.0 - band * 8.0);
    colour = vec4(c.rgb, c.a * (1.0 - extra.y)) * tint.a;
})";

struct PainterDevice {
    GLuint program = 0, pages = 0, vertices = 0, buffer = 0;
    int pictureTexturePages = 0;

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
        return isLinked;
    }

    void LoadPages() {
        pictureTexturePages = Pictures::PageCount();
        glGenTextures(1, &pages);
        glBindTexture(GL_TEXTURE_2D_ARRAY, pages);
        glTexStorage3D(GL_TEXTURE_2D_ARRAY, 1, GL_RGBA8, Pictures::PageSize, Pictures::PageSize, pictureTexturePages + Painter::TextPages);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
        glTexParameteri(GL_TEXTURE_2D_ARRAY, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
        for (int page = 0; page < pictureTexturePages; ++page)
            Write(page, 0, 0, Pictures::PageSize, Pictures::PageSize, Pictures::PagePixels(page).data());
    }

    void Write(int page, int x, int y, int width, int height, const unsigned char* pixels) {
        if (!pages || !pixels) return;
        glBindTexture(GL_TEXTURE_2D_ARRAY, pages);
        glTexSubImage3D(GL_TEXTURE_2D_ARRAY, 0, x, y, page, width, height, 1, GL_RGBA, GL_UNSIGNED_BYTE, pixels);
    }

    void SetUpVertices() {
        glGenVertexArrays(1, &vertices);
        glBindVertexArray(vertices);
        glGenBuffers(1, &buffer);
        glBindBuffer(GL_ARRAY_BUFFER, buffer);
        size_t offset = 0;
        GLuint index = 0;
        for (int numbers : {4, 4, 4, 4, 4, 2, 4, 4}) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, numbers, GL_FLOAT, GL_FALSE, sizeof(Painter::Instance), reinterpret_cast<void*>(offset));
            glVertexAttribDivisor(index++, 1);
            offset += size_t(numbers) * sizeof(float);
        }
    }
};
static PainterDevice painterDevice;

bool Painter::Open() {
    if (!painterDevice.Compile()) return false;
    painterDevice.LoadPages();
    painterDevice.SetUpVertices();
    return true;
}

void Painter::Close() { painterDevice = {}; }

void Painter::Draw() {
    Collect();
    if (!painterDevice.program) return;
    glViewport(0, 0, int(Device::screen.x), int(Device::screen.y));
    glClearColor(Ink.r, Ink.g, Ink.b, 1);
    glClear(GL_COLOR_BUFFER_BIT);
    const auto& list = Get().sorted;
    if (list.empty()) return;
    glEnable(GL_BLEND);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    glUseProgram(painterDevice.program);
    glBindVertexArray(painterDevice.vertices);
    glBindBuffer(GL_ARRAY_BUFFER, painterDevice.buffer);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(list.size() * sizeof(Instance)), list.data(), GL_STREAM_DRAW);
    glBindTexture(GL_TEXTURE_2D_ARRAY, painterDevice.pages);
    glDrawArraysInstanced(GL_TRIANGLE_STRIP, 0, 4, GLsizei(list.size()));
}

int Painter::TextPage(int index) { return Pictures::PageCount() + index; }

void Painter::Write(int page, int x, int y, int width, int height, const unsigned char* pixels) {
    painterDevice.Write(page, x, y, width, height, pixels);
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
