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
        if (shapes.size() > x0.size()) {
            for (auto* row : {&x0, &y0}) row->resize(row->size() + Stride, Never);
            for (auto* row : {&x1, &y1}) row->resize(row->size() + Stride, -Never);
        }
        Write(size_t(shape.place), shape.Bounds());
    }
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
        const float X0 = area.min.x, Y0 = area.min.y, X1 = area.max.x, Y1 = area.max.y;
        for (size_t i = 0; i < shapes.size(); i += Stride) {
            const float *a = &x0[i], *b = &y0[i], *c = &x1[i], *d = &y1[i];
            int any = 0;  // no && here: this loop becomes vector code
            for (size_t k = 0; k < Stride; ++k) any |= (a[k] <= X1) & (c[k] >= X0) & (b[k] <= Y1) & (d[k] >= Y0);
            if (!any) continue;
            for (size_t k = 0; k < Stride; ++k)
                if ((a[k] <= X1) & (c[k] >= X0) & (b[k] <= Y1) & (d[k] >= Y0)) found(*shapes[i + k]);
        }
    }
};

namespace {
ShapeLayer shapeLayers[Contacts::LayerCount];
std::vector<Shape*> movedShapes;
unsigned long shapeAges = 0;

struct ContactPair {
    Ref<Shape> hearer, other;
    unsigned long hearerAge, otherAge;
    bool operator<(const ContactPair& b) const {
        return hearerAge != b.hearerAge ? hearerAge < b.hearerAge : otherAge < b.otherAge;
    }
};
std::vector<ContactPair> contactsBefore, contactsNow;

std::vector<std::vector<Ref<Shape>>*>& SpareLists() {
    static auto* spare = new std::vector<std::vector<Ref<Shape>>*>;  // outlives whoever asks last
    return *spare;
}
}  // namespace

// --- shapes on their way in and out

void Shape::Shown() {
    age = ++shapeAges;
    layer = std::clamp(node.layer, 0, Contacts::LayerCount - 1);
    Measure();
    shapeLayers[layer].Add(*this);
    WatchMoves(node);
}

void Shape::Hidden() {
    if (layer < 0) return;
    UnwatchMoves(node);
    if (queued >= 0) movedShapes[size_t(queued)] = nullptr;
    queued = -1;
    shapeLayers[layer].Remove(*this);
    layer = -1;
}

Shape::~Shape() { Hidden(); }

void Shape::NodeMoved() { Change(); }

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
        shapeLayers[shape->layer].Write(size_t(shape->place), shape->Bounds());
    }
    movedShapes.clear();
}

// --- questions

ShapesFound::ShapesFound() {
    auto& spare = SpareLists();
    if (spare.empty()) spare.push_back(new std::vector<Ref<Shape>>);
    list = spare.back();
    spare.pop_back();
}
ShapesFound::ShapesFound(ShapesFound&& other) noexcept : list(std::exchange(other.list, nullptr)) {}
ShapesFound::~ShapesFound() {
    if (!list) return;
    list->clear();
    SpareLists().push_back(list);
}

template <class Test>
ShapesFound Contacts::Find(const Box& area, unsigned mask, Test test) {
    Settle();
    ShapesFound found;
    for (; mask; mask &= mask - 1)
        shapeLayers[std::countr_zero(mask)].Each(area, [&](Shape& shape) {
            if (test(shape)) found.list->push_back(shape);
        });
    std::sort(found.list->begin(), found.list->end(), [](const Ref<Shape>& a, const Ref<Shape>& b) { return a->age < b->age; });
    return found;
}

ShapesFound Contacts::At(Vec2 place, unsigned mask) {
    ShapesFound found = Find({place, place}, mask, [&](const Shape& shape) { return shape.Holds(place); });
    std::reverse(found.list->begin(), found.list->end());  // of two at the same depth, the later one covers the other
    std::stable_sort(found.list->begin(), found.list->end(),
                     [](const Ref<Shape>& a, const Ref<Shape>& b) { return a->node.Position().z < b->node.Position().z; });
    return found;
}

ShapesFound Contacts::InCircle(Vec2 centre, float radius, unsigned mask) {
    return Find({centre - Vec2(radius), centre + Vec2(radius)}, mask, [&](const Shape& shape) {
        if (shape.corners.empty()) return Distance(centre, shape.centre) <= radius + shape.reach;
        const Vec2* first = shape.corners.data();
        for (int count : shape.pieces) {
            if (DistanceToPiece(centre, first, count) <= radius) return true;
            first += count;
        }
        return false;
    });
}

ShapesFound Contacts::InBox(Vec2 centre, Vec2 size, float angle, unsigned mask) {
    const Vec2 x = Turned({size.x / 2, 0}, angle), y = Turned({0, size.y / 2}, angle);
    const Vec2 box[] = {centre - x - y, centre + x - y, centre + x + y, centre - x + y};
    const Vec2 half{std::fabs(x.x) + std::fabs(y.x), std::fabs(x.y) + std::fabs(y.y)};
    return Find({centre - half, centre + half}, mask, [&](const Shape& shape) {
        if (shape.corners.empty()) return DistanceToPiece(shape.centre, box, 4) <= shape.reach;
        const Vec2* first = shape.corners.data();
        for (int count : shape.pieces) {
            if (PiecesMeet(first, count, box, 4)) return true;
            first += count;
        }
        return false;
    });
}

ShapesFound Contacts::Meeting(const Shape& shape, unsigned mask) {
    Settle();
    return Find(shape.Bounds(), mask, [&](const Shape& other) { return &other != &shape && shape.Meets(other); });
}

std::vector<LineHit> Contacts::OnLine(Vec2 from, Vec2 to, unsigned mask) {
    const Box area{{std::min(from.x, to.x), std::min(from.y, to.y)}, {std::max(from.x, to.x), std::max(from.y, to.y)}};
    std::vector<LineHit> hits;
    for (Shape& shape : Find(area, mask, [](const Shape&) { return true; })) {
        const float share = shape.MeetsLine(from, to);
        if (share <= 1) hits.push_back({shape, Mix(from, to, share), Distance(from, to) * share});
    }
    std::stable_sort(hits.begin(), hits.end(), [](const LineHit& a, const LineHit& b) { return a.distance < b.distance; });
    return hits;
}

// --- reports

template <class Handle>
static void Tell(const ContactPair& pair, Component::Handler handler, Handle handle) {
    Shape* hearer = pair.hearer.Get();
    if (!hearer || !hearer->IsOn() || !pair.other) return;
    const Ref<Node> target = hearer->hearer ? hearer->hearer : Ref<Node>(hearer->node);
    for (size_t i = 0; target && i < target->Components().size(); ++i) {
        Component& component = *target->Components()[i];
        if (component.Handles(handler) && pair.other) handle(component, *pair.other);
    }
}

void Contacts::Report() {
    Settle();
    contactsNow.clear();
    auto compare = [](Shape& a, Shape& b) {
        const bool tellsA = a.mask >> b.layer & 1, tellsB = b.mask >> a.layer & 1;
        if ((!tellsA && !tellsB) || &a == &b || !a.Meets(b)) return;
        if (tellsA) contactsNow.push_back({a, b, a.age, b.age});
        if (tellsB) contactsNow.push_back({b, a, b.age, a.age});
    };
    unsigned wanted[LayerCount] = {};
    for (int layer = 0; layer < LayerCount; ++layer)
        for (const Shape* shape : shapeLayers[layer].shapes) wanted[layer] |= shape->mask;
    for (int first = 0; first < LayerCount; ++first)
        for (int second = first; second < LayerCount; ++second) {
            if (!(wanted[first] >> second & 1) && !(wanted[second] >> first & 1)) continue;
            const bool isFirstShorter = shapeLayers[first].shapes.size() < shapeLayers[second].shapes.size();
            const ShapeLayer& outer = shapeLayers[isFirstShorter ? first : second];
            const ShapeLayer& inner = shapeLayers[isFirstShorter ? second : first];
            for (size_t i = 0; i < outer.shapes.size(); ++i) {
                Shape& shape = *outer.shapes[i];
                inner.Each({{outer.x0[i], outer.y0[i]}, {outer.x1[i], outer.y1[i]}}, [&](Shape& other) {
                    if (first != second || other.place > shape.place) compare(shape, other);
                });
            }
        }
    std::sort(contactsNow.begin(), contactsNow.end());

    // Handlers may change everything, even run into a new scene: they see copies.
    const std::vector<ContactPair> before = std::exchange(contactsBefore, contactsNow), now = contactsNow;
    auto old = before.begin();
    auto tellLeft = [&](const ContactPair& pair) { Tell(pair, Component::OnLeft, [](Component& c, Shape& other) { c.Left(other); }); };
    for (const ContactPair& pair : now) {
        while (old != before.end() && *old < pair) tellLeft(*old++);
        if (old != before.end() && !(pair < *old)) {
            ++old;
            if (pair.other && pair.other->IsOn()) Tell(pair, Component::OnTouching, [](Component& c, Shape& other) { c.Touching(other); });
        } else if (pair.other && pair.other->IsOn()) {
            Tell(pair, Component::OnTouched, [](Component& c, Shape& other) { c.Touched(other); });
        }
    }
    while (old != before.end()) tellLeft(*old++);
}

void Contacts::Clear() {
    contactsBefore.clear();
    contactsNow.clear();
}

}  // namespace orbitfall
