// Questions about shapes, and the reports after each physics step. Answers see every change made earlier in the same frame.
//   for (Shape& enemy : Contacts::InCircle(node.Position(), 3, EnemyMask)) ...
// The loop's body may hide, destroy and create anything, and ask again: what has gone meanwhile is skipped.
//
// A shape that meets another hears Touched at the next step, Touching at every further one, and Left when they part or the
// other is hidden, but not when it was destroyed. Each activation counts as another shape.
#pragma once

#include <memory>
#include <type_traits>
#include <vector>

#include "engine/contact/shape.h"

namespace orbitfall {

struct LineHit {
    Ref<Shape> shape;
    unsigned age = 0;    // the shape's, when it was found
    float distance = 0;  // from the line's start; 0 when that lies inside
    Vec2 place{};        // where the line met it

    bool IsThere() const { return shape && shape->IsOn() && shape->age == age; }
};

struct KeepHitList {  // for the next question, so that asking costs no memory
    void operator()(std::vector<LineHit>* hits) const;
};
using HitList = std::unique_ptr<std::vector<LineHit>, KeepHitList>;

// The answer to a question, a list of Shape or of const LineHit.
template <class T>
class Found {
public:
    explicit Found(HitList hits) : hits(std::move(hits)) {}

    class Iterator {
    public:
        Iterator(const LineHit* hit, const LineHit* end) : hit(hit), end(end) { Skip(); }
        T& operator*() const {
            if constexpr (std::is_same_v<T, Shape>) return *hit->shape;
            else return *hit;
        }
        Iterator& operator++() {
            ++hit;
            Skip();
            return *this;
        }
        bool operator!=(const Iterator& other) const { return hit != other.hit; }

    private:
        void Skip() {
            while (hit != end && !hit->IsThere()) ++hit;
        }
        const LineHit *hit, *end;
    };
    Iterator begin() const { return {hits->data(), hits->data() + hits->size()}; }
    Iterator end() const { return {hits->data() + hits->size(), hits->data() + hits->size()}; }
    bool IsEmpty() const { return hits->empty(); }
    int Count() const { return int(hits->size()); }
    // Without any, none: a null pointer, or a hit without a shape.
    auto First() const {
        if constexpr (std::is_same_v<T, Shape>) return hits->empty() ? nullptr : hits->front().shape.Get();
        else return hits->empty() ? LineHit{} : hits->front();
    }

private:
    HitList hits;
};
using ShapesFound = Found<Shape>;
using LineHits = Found<const LineHit>;

class Contacts {
public:
    static constexpr int LayerCount = 32;
    static constexpr unsigned AllLayers = ~0u;

    // Oldest activation first, unless the answer says otherwise.
    static ShapesFound At(Vec2 place, unsigned mask = AllLayers);  // frontmost first
    static ShapesFound InCircle(Vec2 centre, float radius, unsigned mask = AllLayers);
    static ShapesFound InBox(Vec2 centre, Vec2 size, float angle = 0, unsigned mask = AllLayers);
    static ShapesFound Meeting(const Shape& shape, unsigned mask = AllLayers);
    static LineHits OnLine(Vec2 from, Vec2 to, unsigned mask = AllLayers);  // nearest first

private:
    friend class Frames;
    friend class Shape;
    struct Pair;
    static void Report();  // touched, touching, left
    static void Clear();
    static void Settle();  // measures what has moved
    static void Compare(Shape& a, Shape& b);
    static void Tell(const Pair& pair, Component::Handler handler, void (Component::*handle)(Shape&));
    template <class Test>
    static HitList Find(const Box& area, unsigned mask, Test test);

    static std::vector<Pair> before, now;
};

}  // namespace orbitfall
