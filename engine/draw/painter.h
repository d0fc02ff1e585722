// Collects what the components of a scene want to show and draws all of it in one go. Nearer things (smaller z) cover others;
// within a depth the order counts, then the place in the tree.
#pragma once

#include <string>
#include <vector>

#include "engine/colour.h"
#include "engine/vectors.h"

namespace orbitfall {

class Node;

// How a thing differs from its plain picture. None of it breaks a batch.
struct Look {
    Colour tint;
    float grey = 0;        // 0 in colour, 1 grey
    float flash = 0;       // towards white
    float fill = 0;        // towards the plain tint: the shape in one colour
    float sweep = 1;       // the part that is there, clockwise from the top
    float shine = -1;      // where a band of light crosses it, 0 to 1 from the lower left
    bool isLight = false;  // adds its light to what lies behind
};

// A piece of a page, anywhere in the world. Everything that can be seen is made of these.
struct Quad {
    Vec2 corner;           // lower left
    Vec2 xSide, ySide;     // from there along the lower and the left edge
    int page = 0;
    Box area;              // in texels, y downwards
    Look look;
};

class Painter {
public:
    // --- for Paint handlers; depth and clip rectangles are those of the component's node
    void Add(const Quad& quad);
    void SetOrder(int order) { now.order = order; }
    float PixelsPerUnit() const { return pixelsPerUnit; }  // of the real screen, for things that want to be crisp
    const Node& CurrentNode() const { return *now.node; }

    // --- for those who want a picture
    static bool Open();   // needs the window's context
    static void Close();
    static void Draw();   // all cameras of the scene
    static bool Save(const std::string& pngFile);
    static Colour PixelAt(Vec2 pixel);  // of the last picture, from its upper left corner

    struct Cost {
        int quads = 0, calls = 0;
        float listMilliseconds = 0;
    };
    static Cost Collect();  // what Draw does before it draws; works without a context

    // --- pages of the shared texture that others fill, such as letters
    static int TextPage(int index);  // the page's number, for quads
    static constexpr int TextPages = 2, PageSize = 2048;
    static void Write(int page, int x, int y, int width, int height, const unsigned char* premultiplied);

private:
    struct View {
        unsigned layers;
        Vec2 scale, shift;  // from the world to the screen's -1..1
        Box seen;
    };
    struct Clip {
        Box inside{{-1e9f, -1e9f}, {1e9f, 1e9f}}, outside{{0, 0}, {0, 0}};
    };
    struct State {
        const Node* node = nullptr;
        float opacity = 1;
        Clip clip;
        int order = 0;
    };
    struct Instance {
        float corner[2], xSide[2], ySide[2], page, light;
        float area[4], tint[4], effects[4], extra[2], inside[4], outside[4];
    };
    struct Item {
        unsigned long key;
        unsigned instance;
        bool operator<(const Item& other) const { return key < other.key; }
    };
    void Visit(const Node& node, const State& above);

    State now;
    float pixelsPerUnit = 100;
    std::vector<View> views;
    std::vector<Instance> instances, sorted;
    std::vector<Item> items;

    static Painter& Get();
    friend struct PainterDevice;
};

}  // namespace orbitfall
