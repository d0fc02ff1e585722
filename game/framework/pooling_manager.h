// Battle objects are many and short-lived, so they are never destroyed: they come from here by number and go back here.
#pragma once

#include <deque>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/draw/line.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

class IPooling {
public:
    virtual ~IPooling() = default;
    virtual int GetID() const = 0;
};

// Marks a pooled object with the number it is handed out by, and knows how it was built.
class ObjectPool : public Component, public IPooling {
public:
    explicit ObjectPool(int id = 0) : id(id) {}
    int GetID() const override { return id; }

    int id;
    enum State { Placed, Out, Free } state = Placed;  // part of a scene or template; in use; waiting for the next use

private:
    friend class PoolingManager;
    struct Piece {
        Ref<Node> node;
        Vec3 place;
        float angle;
        Vec2 scale;
        float opacity;
        bool isShown;
    };
    struct Part {
        Ref<Component> component;
        bool isEnabled;
    };
    struct Picture {
        Ref<Sprite> sprite;
        const PackedPicture* picture;
        Vec2 size;
        Look look;
    };
    struct Strand {
        Ref<Line> line;
        std::vector<Vec2> points;
        float widthFactor;
        Look look;
    };
    void Remember(Node& piece);  // and all below it
    void ToBuilt() const;        // whatever the last life did to them
    std::vector<Piece> pieces;
    std::vector<Part> parts;
    std::vector<Picture> pictures;
    std::vector<Strand> strands;
};

// One for each scene that uses the pool. The templates are those under "PoolingObjects/", named by their number.
class PoolingManager : public Component {
public:
    static constexpr Vec3 Nowhere{-255, -255, -255};

    // Hidden: the caller sets it up and shows it. None in a scene without a pool; a number without a template stops a test.
    static Node* GetObject(int id, Vec3 position = Nowhere, float angle = 0);
    static void PoolObject(Node* object);

    static std::string PathOf(int id);  // of the template

    int FreeCount(int id) const;
    void Created() override;

private:
    struct Waiting {
        Ref<Node> object;
        long since;  // the frame of its return: code of its last life may still be running then
    };
    Node* Take(int id);
    static void ReturnBorrowed(const Ref<Node>& carried);

    static Ref<PoolingManager> instance;
    std::unordered_map<int, std::deque<Waiting>> shelves;  // longest waiting first
};

}  // namespace orbitfall
