// Questions about shapes, and the reports after each physics step. Answers see every change made earlier in the same frame.
//   for (Shape& enemy : Contacts::InCircle(node.Position(), 3, EnemyMask)) ...
// The loop's body may hide, destroy and create anything, and ask again.
#pragma once

#include <vector>

#include "engine/contact/shape.h"

namespace orbitfall {

class ShapesFound {
public:
    ShapesFound();
    ~ShapesFound();
    ShapesFound(ShapesFound&& other) noexcept;

    class Iterator {
    public:
        Iterator(const std::vector<Ref<Shape>>& list, size_t index) : list(&list), index(index) { Skip(); }
        Shape& operator*() const { return *(*list)[index]; }
        Iterator& operator++() {
            ++index;
            Skip();
            return *this;
        }
        bool operator!=(const Iterator& other) const { return index != other.index; }

    private:
        void Skip() {  // over what has gone or was hidden meanwhile
            while (index < list->size() && !((*list)[index] && (*list)[index]->IsOn())) ++index;
        }
        const std::vector<Ref<Shape>>* list;
        size_t index;
    };
    Iterator begin() const { return {*list, 0}; }
    Iterator end() const { return {*list, list->size()}; }
    bool IsEmpty() const { return list->empty(); }
    int Count() const { return int(list->size()); }
    Shape* First() const { return list->empty() ? nullptr : list->front().Get(); }

private:
    friend class Contacts;
    std::vector<Ref<Shape>>* list;
};

struct LineHit {
    Ref<Shape> shape;
    Vec2 place;      // where the line met it
    float distance;  // from the line's start; 0 when that lies inside
};

class Contacts {
public:
    static constexpr int LayerCount = 32;
    static constexpr unsigned AllLayers = ~0u;

    // Oldest activation first, unless the answer says otherwise.
    static ShapesFound At(Vec2 place, unsigned mask = AllLayers);  // frontmost first
    static ShapesFound InCircle(Vec2 centre, float radius, unsigned mask = AllLayers);
    static ShapesFound InBox(Vec2 centre, Vec2 size, float angle = 0, unsigned mask = AllLayers);
    static ShapesFound Meeting(const Shape& shape, unsigned mask = AllLayers);
    static std::vector<LineHit> OnLine(Vec2 from, Vec2 to, unsigned mask = AllLayers);  // nearest first

private:
    friend class Frames;
    friend class Shape;
    static void Report();  // touched, touching, left
    static void Clear();
    static void Settle();  // measures what has moved
    template <class Test>
    static ShapesFound Find(const Box& area, unsigned mask, Test test);
};

}  // namespace orbitfall
