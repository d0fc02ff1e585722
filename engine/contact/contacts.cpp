/*
 * Keeps the shown shapes in layers, answers which of them meet a point, circle, box, shape or
 * line, and reports who began, went on or ceased to touch. A moved shape is only queued; Settle
 * measures it anew before the next question or report. Both first sift by bounds and then ask the
 * shapes themselves. Report compares this round's sorted pairs with the last round's. Ages, given
 * out anew at each showing, tell whether a shape is still the one that met.
 */
#include "engine/contact/contacts.h"

#include <algorithm>
#include <bit>

#include "engine/contact/outline.h"

namespace orbitfall {

// The bounds of one layer's shapes in four rows of numbers, so that sixteen are compared at a time.
struct ShapeLayer {
    static constexpr size_t Stride = 16;
    static constexpr float Never = 1e30f;  // bounds that meet nothing, in places not taken
    std::vector<float> x0, y0, x1, y1;
    std::vector<Shape*> shapes;

    void Add(Shape& shape) {
        shape.place = int(shapes.size());
        shapes.push_back(&shape);
        // Rows grow by whole strides, from 16 to 32 at the 17th shape, because Each reads full
        // groups of sixteen.
        if (shapes.size() > x0.size()) {
            for (auto* row : {&x0, &y0}) row->resize(row->size() + Stride, Never);
            for (auto* row : {&x1, &y1}) row->resize(row->size() + Stride, -Never);
        }
        Write(size_t(shape.place), shape.bounds);
    }
    // The last shape moves into the hole: with five shapes, removing place 2 puts number 4 there.
    // Places therefore change, and the order of a layer means nothing. Clearing the last place
    // comes after the copy, so it also works when the hole is the last place itself.
    void Remove(Shape& shape) {
        const size_t hole = size_t(shape.place), last = shapes.size() - 1;
        shapes[hole] = shapes[last];
        shapes[hole]->place = int(hole);
        Write(hole, {{x0[last], y0[last]}, {x1[last], y1[last]}});
        Write(last, {{Never, Never}, {-Never, -Never}});
        shapes.pop_back();
        shape.place = -1;
    }
    void Write(size_t i, const Box& b) { x0[i] = b.min.x, y0[i] = b.min.y, x1[i] = b.max.x, y1[i] = b.max.y; }

    template <class Found>
    void Each(const Box& area, Found found) const {
        static constexpr int Bits[Stride] = {1, 2, 4, 8, 16, 32, 64, 128, 256, 512, 1024, 2048, 4096, 8192, 16384, 32768};
        const float X0 = area.min.x, Y0 = area.min.y, X1 = area.max.x, Y1 = area.max.y;
        for (size_t i = 0; i < shapes.size(); i += Stride) {
            const float *a = &x0[i], *b = &y0[i], *c = &x1[i], *d = &y1[i];
            int meeting = 0;  // no && and no shifts here: this loop becomes vector code
            for (size_t k = 0; k < Stride; ++k) meeting |= -((a[k] <= X1) & (c[k] >= X0) & (b[k] <= Y1) & (d[k] >= Y0)) & Bits[k];
            // Takes the set bits from the lowest up: 0b100100 yields places i + 2 and i + 5.
            for (unsigned left = unsigned(meeting); left; left &= left - 1) found(*shapes[i + size_t(std::countr_zero(left))]);
        }
    }
};

static ShapeLayer shapeLayers[Contacts::LayerCount];
static std::vector<Shape*> movedShapes;
static unsigned shapeAges = 0;

// Two shapes that met, as one of them hears it.
struct Contacts::Pair {
    Ref<Shape> hearer, other;
    unsigned hearerAge, otherAge;
    // The other's age is left out on purpose: a hidden shape has age 0, and its leaving must still
    // be told.
    bool IsHeard() const { return hearer && hearer->age == hearerAge && other; }
    bool IsThere() const { return IsHeard() && other->age == otherAge; }
    uint64_t Order() const { return uint64_t(hearerAge) << 32 | otherAge; }
    bool operator<(const Pair& pair) const { return Order() < pair.Order(); }
};
std::vector<Contacts::Pair> Contacts::before, Contacts::now;

// --- shapes on their way in and out

void Shape::Shown() {
    age = ++shapeAges;
    layer = std::clamp(node.layer, 0, Contacts::LayerCount - 1);
    Measure();
    shapeLayers[layer].Add(*this);
    WatchMoves(node);
}

// May be called twice, as the destructor calls it again; a negative layer ends it early. The place
// in the queue is emptied, not erased, since the other queued shapes remember theirs by index.
void Shape::Hidden() {
    if (layer < 0) return;
    UnwatchMoves(node);
    if (queued >= 0) movedShapes[size_t(queued)] = nullptr;
    queued = -1;
    shapeLayers[layer].Remove(*this);
    layer = -1;
    age = 0;
}

Shape::~Shape() { Hidden(); }

void Shape::NodeMoved() { Change(); }

// A shape is queued once, however often it moves before Settle.
void Shape::Change() {
    if (layer < 0 || queued >= 0) return;
    queued = int(movedShapes.size());
    movedShapes.push_back(this);
}

void Contacts::Settle() {
    for (size_t i = 0; i < movedShapes.size(); ++i) {
        Shape* shape = movedShapes[i];
        if (!shape) continue;
        shape->queued = -1;
        shape->Measure();
        shapeLayers[shape->layer].Write(size_t(shape->place), shape->bounds);
    }
    movedShapes.clear();
}

// --- questions

static std::vector<std::vector<LineHit>*>& SpareHitLists() {
    static auto* spare = new std::vector<std::vector<LineHit>*>;  // outlives whoever asks last
    return *spare;
}

// Clearing keeps the memory, so the next question can fill the list without asking for more.
void KeepHitList::operator()(std::vector<LineHit>* hits) const {
    hits->clear();
    SpareHitLists().push_back(hits);
}

// `test` may note place and distance of the hit. Nearest first, then by age.
template <class Test>
HitList Contacts::Find(const Box& area, unsigned mask, Test test) {
    Settle();
    auto& spare = SpareHitLists();
    if (spare.empty()) spare.push_back(new std::vector<LineHit>);
    HitList hits(spare.back());
    // The list leaves the pool while in use, so a question asked before these hits are released
    // gets another one.
    spare.pop_back();
    for (; mask; mask &= mask - 1)
        shapeLayers[std::countr_zero(mask)].Each(area, [&](Shape& shape) {
            LineHit hit;
            if (!shape.IsOn() || !test(shape, hit)) return;
            hit.shape = shape;
            hit.age = shape.age;
            hits->push_back(hit);
        });
    std::sort(hits->begin(), hits->end(),
              [](const LineHit& a, const LineHit& b) { return a.distance != b.distance ? a.distance < b.distance : a.age < b.age; });
    return hits;
}

// Depth serves as distance, so the smallest z comes first. Find puts the older of two equals
// first, hence the second sort.
ShapesFound Contacts::At(Vec2 place, unsigned mask) {
    HitList hits = Find({place, place}, mask, [&](const Shape& shape, LineHit& hit) {
        hit.distance = shape.node.Position().z;
        return shape.MeetsCircle(place, 0);
    });
    // Of two at the same depth, the later one covers the other.
    std::sort(hits->begin(), hits->end(),
              [](const LineHit& a, const LineHit& b) { return a.distance != b.distance ? a.distance < b.distance : a.age > b.age; });
    return ShapesFound(std::move(hits));
}

ShapesFound Contacts::InCircle(Vec2 centre, float radius, unsigned mask) {
    return ShapesFound(Find({centre - Vec2(radius), centre + Vec2(radius)}, mask,
                            [&](const Shape& shape, LineHit&) { return shape.MeetsCircle(centre, radius); }));
}

ShapesFound Contacts::InBox(Vec2 centre, Vec2 size, float angle, unsigned mask) {
    const Vec2 x = Turned({size.x / 2, 0}, angle), y = Turned({0, size.y / 2}, angle);
    const Corners box{centre - x - y, centre + x - y, centre + x + y, centre - x + y};
    // Half the upright box around the turned one. A size of 4 by 2 after a quarter turn has half
    // sides 2 and 1 swapped, which gives {1, 2}.
    const Vec2 half{std::fabs(x.x) + std::fabs(y.x), std::fabs(x.y) + std::fabs(y.y)};
    return ShapesFound(Find({centre - half, centre + half}, mask, [&](const Shape& shape, LineHit&) { return shape.MeetsBox(box); }));
}

ShapesFound Contacts::Meeting(const Shape& shape, unsigned mask) {
    return ShapesFound(Find(shape.Bounds(), mask, [&](const Shape& other, LineHit&) { return &other != &shape && shape.Meets(other); }));
}

LineHits Contacts::OnLine(Vec2 from, Vec2 to, unsigned mask) {
    const Box area{{std::min(from.x, to.x), std::min(from.y, to.y)}, {std::max(from.x, to.x), std::max(from.y, to.y)}};
    return LineHits(Find(area, mask, [&](const Shape& shape, LineHit& hit) {
        const float share = shape.MeetsLine(from, to);
        // A share above 1 means no hit. Otherwise it is the part of the way covered: 0.25 on a
        // line of length 10 is a distance of 2.5.
        if (share > 1) return false;
        hit.distance = Distance(from, to) * share;
        hit.place = Mix(from, to, share);
        return true;
    }));
}

// --- reports

void Contacts::Compare(Shape& a, Shape& b) {
    const bool tellsA = a.mask >> b.layer & 1, tellsB = b.mask >> a.layer & 1;
    if ((!tellsA && !tellsB) || !a.Meets(b)) return;
    if (tellsA) now.push_back({a, b, a.age, b.age});
    if (tellsB) now.push_back({b, a, b.age, a.age});
}

// Earlier handlers may have hidden either of the two, or shown it anew: then nobody hears of it any more.
void Contacts::Tell(const Pair& pair, Component::Handler handler, void (Component::*handle)(Shape&)) {
    if (!pair.hearer) return;
    const Ref<Node> target = pair.hearer->hearer ? pair.hearer->hearer : Ref<Node>(pair.hearer->node);
    // The size is read anew each time and the pair checked before each handler, because a handler
    // may change the components or hide a shape.
    for (size_t i = 0; target && i < target->Components().size(); ++i) {
        Component& component = *target->Components()[i];
        if (!component.Handles(handler)) continue;
        if (handler == Component::OnLeft ? !pair.IsHeard() : !pair.IsThere()) return;
        (component.*handle)(*pair.other);
    }
}

void Contacts::Report() {
    Settle();
    // The last round's pairs move to before, and now is filled afresh.
    std::swap(before, now);
    now.clear();
    unsigned wanted[LayerCount] = {};
    for (int layer = 0; layer < LayerCount; ++layer)
        for (const Shape* shape : shapeLayers[layer].shapes) wanted[layer] |= shape->mask;
    for (int first = 0; first < LayerCount; ++first)
        for (int second = first; second < LayerCount; ++second) {
            if (!(wanted[first] >> second & 1) && !(wanted[second] >> first & 1)) continue;
            // The shorter layer goes outside: 3 shapes against 100 take 3 passes over 7 groups of
            // sixteen, not 100 passes over one.
            const bool isFirstShorter = shapeLayers[first].shapes.size() < shapeLayers[second].shapes.size();
            const ShapeLayer& outer = shapeLayers[isFirstShorter ? first : second];
            const ShapeLayer& inner = shapeLayers[isFirstShorter ? second : first];
            for (Shape* shape : outer.shapes)
                inner.Each(shape->bounds, [&](Shape& other) {
                    // Within one layer this takes each couple once and leaves out the shape
                    // itself.
                    if (first != second || other.place > shape->place) Compare(*shape, other);
                });
        }
    std::sort(now.begin(), now.end());

    // Both lists are in the same order, so one walk through them is enough. With 1:2 and 1:3
    // before, and 1:3 and 1:4 now, 1:2 has left, 1:3 is still touching and 1:4 has just touched.
    size_t old = 0;
    for (size_t i = 0; i < now.size(); ++i) {
        while (old < before.size() && before[old] < now[i]) Tell(before[old++], Component::OnLeft, &Component::Left);
        const bool isOld = old < before.size() && !(now[i] < before[old]);
        old += isOld;
        if (isOld) Tell(now[i], Component::OnTouching, &Component::Touching);
        else if (now[i].IsThere()) Tell(now[i], Component::OnTouched, &Component::Touched);
        else now[i].hearer = nullptr;  // it never touched, so it will not leave
    }
    while (old < before.size()) Tell(before[old++], Component::OnLeft, &Component::Left);
}

// Nobody is told of leaving. Shapes that still meet at the next report count as newly touched.
void Contacts::Clear() {
    before.clear();
    now.clear();
}

}  // namespace orbitfall
