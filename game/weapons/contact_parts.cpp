/*
 * Turns contacts into effects: enemy bullets that touch these parts are revoked, and other targets
 * are hurt or passed to the owner's callback. The physics parts act when the engine reports a
 * touch, while Kunai searches a circle by itself.
 */
#include "game/weapons/contact_parts.h"

#include "engine/contact/contacts.h"
#include "engine/draw/label.h"
#include "engine/time/random.h"
#include "game/battle/field/effects.h"
#include "game/bullets/bullet.h"
#include "game/framework/base/layers.h"

namespace orbitfall {

void RecallBullet(Node& struck) {
    if (IBullet* bullet = struck.Get<IBullet>(); bullet && bullet->GetBulletForce() == BulletForceType::Enemy) bullet->Revoke();
}

void RecallBullets(Vec2 centre, float radius) {
    for (Shape& shape : Contacts::InCircle(centre, radius, MaskOf(EnemyBulletLayer))) RecallBullet(shape.node);
}

// Saw_Physics does the revoking here, and the mask limits it to the enemy bullet layer.
Shape& AddShield(Node& node) {
    node.layer = PlayerBulletLayer;
    node.Add<Saw_Physics>();
    Shape& shape = node.Add<Shape>();
    shape.mask = MaskOf(EnemyBulletLayer);
    return shape;
}

// A percent of 20 makes about one hit in five count fivefold. The words appear only if Hurt
// reports success, so a refused critical hit shows nothing.
void HurtByChance(const Node* struck, float damage, float percent) {
    const bool isCritical = percent > 0 && struck && Random::Float(0, 100) < percent;
    const Vec3 at = struck ? struck->Position() : Vec3(0);
    if (!Hurt(struck, damage * (isCritical ? 5.f : 1.f)) || !isCritical) return;
    Node* words = PoolingManager::GetObject(Effect::GoldWords, at - Vec3{0, 0, 1});
    if (!words) return;
    if (Label* label = words->GetBelow<Label>()) label->SetText("x5");
    words->Show();
}

void Physics_Laser::Touching(Shape& other) {
    const Ref<Node> struck = other.node;
    RecallBullet(*struck);
    if (Obj_Collider* hit = struck ? Obj_Collider::Of(*struck) : nullptr; hit && hit->GetIHealth()) Hurt(struck.Get(), damage);
}

// The node must already have a Shape, since the result is used unchecked.
void Saw_Physics::SetLayer(unsigned layers) { node.Get<Shape>()->mask = layers; }

void Saw_Physics::Touching(Shape& other) {
    const Ref<Node> struck = other.node;
    RecallBullet(*struck);
    onCollision(struck);
}

void Kunai::Frame() {
    // A frame may owe no look or several, which keeps the pace of hits apart from the frame rate.
    for (int looks = frames.Take(); looks-- > 0;)
        for (Shape& shape : Contacts::InCircle(node.Position(), 1, layerMask)) {
            const Ref<Node> struck = shape.node;
            RecallBullet(*struck);
            onCollision(struck);
        }
}

}  // namespace orbitfall
