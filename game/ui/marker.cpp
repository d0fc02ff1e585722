/*
 * Keeps a pooled sign on a scene node and builds the two signs that can be pooled. A Marker
 * fetches its node from PoolingManager at the first PutOn and holds on to it, so the next PutOn
 * moves the same node elsewhere. AddMarkers registers both builders as templates under the pool's
 * paths for their ids.
 */
#include "game/ui/marker.h"

#include "engine/draw/camera.h"
#include "engine/scene/templates.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/make.h"
#include "game/ui/screen/camera_scaler.h"

namespace orbitfall {

// As it was made, it comes from below, a little from the right.
static float AngleWithRoom(Vec2 place) {
    // The low test comes first and so wins in the lower right corner. With a half height of 5, a
    // place at y -3.5 is low: it gets 180 right of the middle, 120 otherwise.
    const float half = CameraScaler::Size(), aside = half * Camera::Aspect();
    if (place.y < 2 - half) return place.x > 0 ? 180 : 120;
    return place.x > aside - 1.4f ? -60 : 0;
}

void Marker::PutOn(Node& thing, At at) { PutOn(thing, at, AngleWithRoom(thing.ToWorld(Vec2(at)))); }

void Marker::PutOn(Node& thing, At at, float angle) {
    // The pool may give nothing; then no sign appears and the next PutOn asks again.
    if (!sign) sign = PoolingManager::GetObject(id);
    if (!sign) return;
    sign->PutUnder(thing, at);
    sign->SetLocalAngle(angle);
    sign->Show();
}

static void BuildRedDot(Node& node) {
    node.layer = InterfaceLayer;
    Sprite& dot = Picture(node, "ui_dot", {0, 0});
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Pulse";
    // The dot swells by a quarter within 0.12 s, is back at 0.3 s and rests until 1.6 s.
    clips.Add("Pulse", 1.6f).Scale(dot.node, {{0, 1}, {0.12f, 1.25f, Ease::OutQuad}, {0.3f, 1, Ease::InOutSine}}).Loop();
}

static void BuildButtonGlow(Node& node) {
    node.layer = InterfaceLayer;
    Sprite& ring = Picture(node, "fx_ring", {0, 0}, {2.4, 2.4});
    ring.look.tint = Gold;
    ring.look.isLight = true;
    Node& hand = Picture(node, "hint_hand", {0.1, -0.15, -0.1}).node;
    hand.SetLocalScale(0.6f);
    hand.SetLocalAngle(25);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Call";
    clips.Add("Call", 1.1f)
        .Scale(ring.node, {{0, 0.55f}, {0.9f, 1.15f, Ease::OutQuad}})
        .Fade(ring.node, {{0, 0}, {0.15f, 1}, {0.9f, 0}})
        .Move(hand, {{0, {0.3f, -0.6f}}, {0.25f, {0.1f, -0.15f}, Ease::InOutSine}, {0.7f, {0.3f, -0.6f}, Ease::InOutSine}})
        .Loop();
}

void AddMarkers() {
    Templates::Add(PoolingManager::PathOf(Marker::RedDot), BuildRedDot);
    Templates::Add(PoolingManager::PathOf(Marker::ButtonGlow), BuildButtonGlow);
}

}  // namespace orbitfall
