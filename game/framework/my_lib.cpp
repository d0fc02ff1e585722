/*
 * Changes the look of whole trees of nodes, places and turns single nodes, and hands out reusable
 * copies. Apart from the drawing order that SetLayer stores on the nodes, nothing is remembered
 * here, so the look changes overwrite what was there.
 */
#include "game/framework/my_lib.h"

#include <algorithm>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/time/time.h"

namespace orbitfall {

void MyLib::SetLayer(Node& target, int layer) {
    for (Sprite* sprite : target.AllBelow<Sprite>()) {
        auto* before = sprite->node.Get<PropertiesGameObject>();
        // The first call stores the order, so calls do not add up: order 3 becomes 13 with layer
        // 10, then 8 with layer 5, and 3 again with layer 0.
        if (!before) {
            before = &sprite->node.Add<PropertiesGameObject>();
            before->layer = sprite->order;
        }
        sprite->order = before->layer + layer;
    }
}

void MyLib::FadeOpacity(Node& target, float alpha) {
    // Replaces each alpha instead of scaling it, so parts that were fainter than others lose that
    // difference.
    for (Sprite* sprite : target.AllBelow<Sprite>()) sprite->look.tint.a = alpha;
    for (Label* label : target.AllBelow<Label>()) label->look.tint.a = alpha;
}

void MyLib::TintColor(Node& target, Colour colour) {
    // Sets alpha along with the colour, which undoes an earlier FadeOpacity on sprites. Labels
    // keep their colour.
    for (Sprite* sprite : target.AllBelow<Sprite>()) sprite->look.tint = colour;
}

float MyLib::LookAt(Node& current, Vec2 target, float angleOffset) {
    const float angle = AngleOf(target - Vec2(current.Position())) + angleOffset;
    current.SetAngle(angle);
    return angle;
}

void MyLib::ConnectGameObject(Node& fill, Vec2 start, Vec2 end, float angleOffset, bool pivot, bool isScale) {
    // The position must be set first, since LookAt measures the angle from it.
    fill.SetPosition(pivot ? (start + end) * 0.5f : start);
    LookAt(fill, end, angleOffset);
    // The length becomes the x scale itself, which fits a picture one unit long.
    if (isScale) fill.SetLocalScale(Vec2{Distance(start, end), fill.LocalScale().y});
}

Wait MyLib::MoveFolow(Node& current, Node& target, float speed, bool smooth) {
    return Wait([moved = Live<Node>(current), goal = Live<Node>(target), speed, smooth] {
        if (!moved || !goal) return true;
        const Vec3 now = moved->Position(), end = goal->Position();
        const float reach = speed * Time::Delta();
        // The share is limited to 1, or a long frame would carry the node past its goal. At speed
        // 5 a frame of 0.02 s covers a tenth of the way left.
        moved->SetPosition(smooth ? Mix(now, end, std::clamp(reach, 0.f, 1.f)) : Toward(now, end, reach));
        return Distance(moved->Position(), end) < 0.1f;
    });
}

Vec3 MyLib::GetOutSide(Vec3 position, Vec3 target, float distance) {
    const Vec3 way = target - position;
    const float length = std::sqrt(way.x * way.x + way.y * way.y + way.z * way.z);
    return length > 0 ? target + way * (distance / length) : target;
}

Node& MyLib::PullingObject(std::vector<Ref<Node>>& list, const Node& source, size_t maxCountList) {
    const auto free = std::find_if(list.begin(), list.end(), [](const Ref<Node>& node) { return node && !node->IsActive(); });
    Node& pulled = free == list.end() ? source.Copy() : **free;
    // A copy made while the list is full is not remembered, so it will not be reused and is the
    // caller's to remove. Nodes that have gone still take up room in the list.
    if (free == list.end() && list.size() < maxCountList) list.emplace_back(pulled);
    pulled.Show();
    return pulled;
}

bool MyLib::HasCollider(std::string_view name, Vec2 position) {
    for (Shape& shape : Contacts::At(position))
        if (shape.node.name == name) return true;
    return false;
}

double MyLib::Factorial(int n) {
    // A double, since 13! no longer fits a 32-bit int; it stays finite up to 170!. For 0 and below
    // the answer is 1.
    double product = 1;
    for (int i = 2; i <= n; ++i) product *= i;
    return product;
}

}  // namespace orbitfall
