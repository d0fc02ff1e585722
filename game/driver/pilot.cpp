/*
 * Plays a running battle through touches alone: one finger drags the ship, a thumb taps buttons.
 * Frame is the entry and keeps the order: it finds the battle's objects, ends a finished tap, then
 * has Look record the scene, UseThumb tap and Choose pick the place to drag towards. Look queues
 * its sightings, so Danger, GapNear and Choose judge by seen, which lags 15 frames behind. While
 * time is stopped, Learn takes over and the steering finger is up.
 */
#include "game/driver/pilot.h"

#include <algorithm>
#include <utility>

#include "engine/contact/contacts.h"
#include "engine/device/device.h"
#include "engine/draw/camera.h"
#include "engine/input/touches.h"
#include "engine/scene/scenes.h"
#include "engine/time/time.h"
#include "game/battle/begin/board_begin.h"
#include "game/battle/field/gp_states.h"
#include "game/battle/gp_tutorials.h"
#include "game/battle/hud/time_slider.h"
#include "game/battle/player/player_controller.h"
#include "game/battle/player/player_health.h"
#include "game/data/enemies/enemy_kinds.h"
#include "game/data/result/battle_result.h"
#include "game/data/ships/ship_ids.h"
#include "game/enemies/barriers/barriers.h"
#include "game/enemies/hazards.h"
#include "game/framework/base/board_id.h"
#include "game/framework/base/layers.h"
#include "game/framework/board_manager.h"
#include "game/framework/gestures_manager.h"
#include "game/ui/button_events.h"
#include "game/ui/slider.h"
#include "game/waves/mission_objects.h"
#include "game/weapons/player_attack.h"
#include "game/weapons/player_ingame.h"

namespace orbitfall {

constexpr int PilotFinger = 70, PilotThumb = 71;
constexpr Box pilotField{{-4.9f, -8.6f}, {4.9f, 6}};

// Switching off lifts both touches at once, without waiting for the next Frame. The exchange
// clears each state as it is read, so a second call sends no second Up.
void Pilot::SetOn(bool on) {
    isOn = on;
    if (on) return;
    Lift();
    if (std::exchange(thumbFrames, 0) > 0) Touches::Up(PilotThumb, thumb);
}

void Pilot::Lift() {
    if (std::exchange(isDown, false)) Touches::Up(PilotFinger, finger);
}

void Pilot::Look() {
    constexpr size_t reaction = 15;  // frames
    Sight& sight = coming.emplace_back();
    std::unordered_map<const void*, Vec2> now;
    // Movement since the last look, found by the shape's address. A shape that is new, or that
    // moved a unit or more, counts as standing still, so a jump is not taken for a huge speed.
    const auto stepOf = [&](const Shape& shape) {
        const Vec2 place = now[&shape] = shape.node.Position();
        const auto old = before.find(&shape);
        const Vec2 step = old == before.end() ? Vec2(0) : place - old->second;
        return Length(step) < 1 ? step : Vec2(0);
    };
    // What cannot be shot moves evenly: a player knows where it will be.
    const auto addWall = [&](const Shape& shape, Vec2 step) {
        // Pushed 15 frames on, because the sighting is used that much later: a step of -0.04 a
        // frame lowers the box by 0.6.
        const Box box = shape.Bounds();
        sight.walls.push_back({box.min + step * float(reaction), box.max + step * float(reaction)});
    };
    for (Shape& shape : Contacts::InBox({0, 0}, {14, 22}, 0, MaskOf(EnemyLayer, EnemyBulletLayer))) {
        if (shape.node.Get<DangerZone>()) continue;
        // The shape becomes a core with a margin round it: halves of 0.5 and 1.5 give radius 0.5
        // and core (0, 1).
        const Vec2 place = shape.node.Position(), step = stepOf(shape), half = shape.Bounds().Size() / 2.f;
        const float radius = std::min(half.x, half.y);
        sight.threats.push_back({shape.Bounds().Centre(), step * 60.f, half - radius, radius});
        Obj_Collider* hit = shape.node.layer == EnemyLayer ? Obj_Collider::Of(shape.node) : nullptr;
        if (!hit) continue;
        const EnemyKind& kind = EnemyKind::Of(hit->GetId());
        if (kind.Is(EnemyKind::Solid)) addWall(shape, step);
        else if (place.y < 9.6f && hit->GetIDamageable()) {  // none where a boss has lost a part, or hides one
            const bool isBoss = shape.node.tag == BossTag && !shape.node.Get<BossStone>();
            (isBoss || kind.Is(EnemyKind::Elite) ? sight.quarry : sight.prey).push_back(shape.Bounds().Centre());
        }
    }
    for (const Ref<Fence>& fence : fences)  // also while it does not burn
        if (fence) addWall(*fence->area, stepOf(*fence->area));
    before.swap(now);
    for (Shape& shape : Contacts::InBox({0, 0}, {11, 20}, 0, MaskOf(ItemLayer))) sight.gifts.push_back(shape.node.Position());
    // Searching the whole tree takes long, so it is done on every tenth frame. The references are
    // tested before use, as their objects may go in between.
    if (Time::Frame() % 10 == 0) {
        zones.clear();
        for (DangerZone* zone : Scenes::Root().AllBelow<DangerZone>(false)) zones.push_back(*zone);
        fences.clear();
        for (Fence* fence : Scenes::Root().AllBelow<Fence>(false)) fences.push_back(*fence);
        supplies.clear();
        if (BattleResult::supplyCount > 0)
            for (const Supply_Controller* supply : Scenes::Root().AllBelow<Supply_Controller>(false))
                supplies.push_back(supply->node.Position());
    }
    std::unordered_map<const void*, float> lie;
    for (const Ref<DangerZone>& zone : zones) {
        if (!zone || !zone->IsOn() || zone->node.opacity <= 0) continue;
        const float angle = lie[zone.Get()] = zone->node.Angle();
        const auto old = turned.find(zone.Get());
        const float turning = old == turned.end() ? 0 : TurnBetween(old->second, angle) * 60;
        sight.zones.push_back({zone->node.Position(), zone->middle, zone->size / 2.f, angle, turning});
    }
    turned.swap(lie);
    sight.supplies = supplies;
    if (coming.size() <= reaction) return;
    seen = std::move(coming.front());
    coming.pop_front();
}

// How near anything comes within the next three quarters of a second.
float Pilot::Danger(Vec2 place) const {
    float danger = 0;
    // Costs 40 for each unit by which the place is nearer than 0.85 to the box: 0.35 outside the
    // edge gives 20. Inside, the distance is negative, so the cost still grows with depth and
    // points the way out.
    const auto keepOut = [&danger](Vec2 way, Vec2 half) {
        danger += 40 * std::max(0.85f - std::max(std::fabs(way.x) - half.x, std::fabs(way.y) - half.y), 0.f);
    };
    for (const Box& wall : seen.walls) keepOut(place - wall.Centre(), wall.Size() / 2.f);
    constexpr float sinceSeen = 0.25f, soon = 0.6f;
    for (const Zone& zone : seen.zones)
        for (const float ahead : {sinceSeen, soon}) {
            if (ahead == soon && zone.turning == 0) break;
            // Turning the place back by the zone's angle lets a slanted zone be tested as an
            // upright box. A turning one is tried at 0.25 and 0.6 seconds after the sighting, a
            // still one once.
            keepOut(Turned(place - zone.pivot, -zone.angle - zone.turning * ahead) - zone.middle, zone.half);
        }
    for (const Threat& threat : seen.threats) {
        const Vec2 way = place - threat.place;
        if (Dot(way, way) > 36 + Dot(threat.core, threat.core)) continue;
        const float speed = Dot(threat.velocity, threat.velocity);
        // Time of the nearest approach on a straight course, counted from the sighting. Nearly
        // still threats get 0, which also avoids dividing by zero.
        const float meeting = speed > 0.01f ? std::clamp(Dot(way, threat.velocity) / speed, 0.f, 0.75f) : 0;
        const Vec2 apart = way - threat.velocity * meeting;
        const Vec2 outside{std::max(std::fabs(apart.x) - threat.core.x, 0.f), std::max(std::fabs(apart.y) - threat.core.y, 0.f)};
        const float gap = Length(outside) - threat.radius - 0.25f;
        // With meeting 0, a gap of 0.4 costs 0.25 * 6 * 1.1 = 1.65 and a gap of 0 costs 0.81 * 30
        // * 1.1 = 26.73. Later meetings weigh less.
        if (gap < 0.9f) danger += (0.9f - gap) * (0.9f - gap) * (gap < 0.1f ? 30 : 6) * (1.1f - meeting);
    }
    return danger;
}

// The nearest column through which whatever cannot be shot lets it pass, as far ahead as there is one.
float Pilot::GapNear(Vec2 ship) const {
    constexpr float room = 0.75f;
    const auto isFree = [&](float x, float ahead) {
        return std::ranges::none_of(seen.walls, [&](const Box& wall) {
            return wall.max.y > ship.y - 1.4f && wall.min.y < ship.y + ahead && x > wall.min.x - room && x < wall.max.x + room;
        });
    };
    // Only if no column is clear for 5.5 units does it settle for 3.5, then 2. Each search steps
    // outwards by 0.25, left before right. A free column at the ship gives back ship.x exactly, as
    // does finding none; Choose takes both as no detour.
    for (const float ahead : {5.5f, 3.5f, 2.f})
        for (float away = 0; away < 9; away += 0.25f)
            for (const float x : {ship.x - away, ship.x + away})
                if (std::fabs(x) < pilotField.max.x && isFree(x, ahead)) return x;
    return ship.x;
}

// Later wishes replace earlier ones: prey, then a gift within 3.5 units, then a supply, then a gap
// in the walls. The wish only pulls; the cost of each place decides.
Vec2 Pilot::Choose(Vec2 ship) const {
    // Below the nearest enemy, as close as the weapon asks for; a gift on the way if there is one.
    const Player_Ingame* ingame = Player_Ingame::Instance();
    const bool hasFlame = ingame && ingame->currentPlayer && ingame->currentPlayer->id == ShipId::Bastion;
    Vec2 wish{0, -6};
    float best = 1e9f;
    for (Vec2 target : seen.quarry.empty() ? seen.prey : seen.quarry)
        if (const float far = std::fabs(target.x - ship.x) + std::max(0.f, -target.y); far < best && target.y > ship.y + 1) {
            best = far;
            wish = {target.x, hasFlame ? std::max(-6.f, target.y - 4.5f) : -6.f};
        }
    for (Vec2 gift : seen.gifts)
        if (Distance(gift, ship) < 3.5f) wish = gift;
    constexpr float reachable = 4, lost = -10;  // the lowest one has the least time left
    float lowestSupply = reachable;
    for (Vec2 supply : seen.supplies)
        if (supply.y > lost && supply.y < lowestSupply) lowestSupply = supply.y, wish = supply;
    if (const float gap = GapNear(ship); gap != ship.x) wish = {gap, ship.y};

    Vec2 choice = ship;
    float lowest = 1e9f;
    // Staying put and twelve directions at four distances make 49 places. Staying is tried first
    // and wins ties.
    for (const float away : {0.f, 0.45f, 0.9f, 1.35f, 2.7f})
        for (int i = 0; i < (away > 0 ? 12 : 1); ++i) {
            const Vec2 place = ship + Turned({away, 0}, float(i) * 30);
            const Vec2 inside = {std::clamp(place.x, pilotField.min.x, pilotField.max.x), std::clamp(place.y, pilotField.min.y, pilotField.max.y)};
            const float corner = std::max(0.f, std::fabs(place.x) - 3.2f) + std::max(0.f, -6.8f - place.y);  // little room to dodge
            const float above = std::max(0.f, place.y + 1);  // where its prey is behind it
            // Danger outweighs the wish: a danger of 1.65 costs 6.6, as much as being 13.2 units
            // away from the wish. The extra 5 makes the farthest ring a last resort.
            const float cost = Danger(place) * 4 + above * 0.5f + Distance(place, wish) * 0.5f + (away > 2 ? 5 : 0.1f * away)
                + Distance(place, inside) * 6 + corner * 0.4f;
            if (cost < lowest) lowest = cost, choice = place;
        }
    return choice;
}

static const ButtonEvents* FindButton(std::initializer_list<std::string_view> names) {
    for (const ButtonEvents* button : Scenes::Root().AllBelow<ButtonEvents>(false))
        if (button->node.IsActive() && std::ranges::find(names, button->node.name) != names.end()) return button;
    return nullptr;
}

static Vec2 PixelOf(const Node& thing) { return Scenes::Root().GetBelow<GesturesManager>()->camera->ToScreen(thing.Position()); }

void Pilot::TapAt(Vec2 pixel) {
    thumb = pixel;
    Touches::Down(PilotThumb, thumb);
    // Frame counts this down and lifts the touch four calls later. Callers check thumbFrames
    // first, as a new tap would overwrite the place of one still down.
    thumbFrames = 4;
}

void Pilot::Press(const ButtonEvents* button) {
    if (button) TapAt(PixelOf(button->node));
}

void Pilot::UseThumb() {
    if (thumbFrames > 0 || Time::Frame() % 45) return;
    // Before play starts this takes two turns: one taps the ability, and a later one, once it is
    // selected, taps begin.
    if (const Board_Begin* board = GP_States::IsPlaying() ? nullptr : Scenes::Root().GetBelow<Board_Begin>()) {
        const AbilityReel& box = *board->boxes[0];
        Press(FindButton({box.ability >= 0 && !box.isSelected ? "btn_ability_0" : "btn_begin"}));
    } else if (seen.prey.size() >= 4) {
        Press(FindButton({"btn_skill", "btn_drone1", "btn_drone2"}));
    }
}

// Time stands still until it is done.
void Pilot::Learn() {
    const GP_Tutorials* lessons = GP_Tutorials::instance.Get();
    if (!lessons || BoardManager::currentBoard != BoardID::None || thumbFrames > 0 || Time::Frame() % 30) return;
    const Node* focused = lessons->FocusedButton();
    if (const ButtonEvents* accept = FindButton({"btn_accept"})) Press(accept);
    else if (lessons->IsShowingSettings()) TapAt(PixelOf(Scenes::Root().GetBelow<Tut_Settings1>()->sliderTimeScale->handleBox->node));
    else TapAt(focused ? PixelOf(*focused) : Device::screen * 0.5f);
}

void Pilot::Frame() {
    const bool isLooking = Time::Frame() % 8 == 0;  // for what may not be there: that takes long among all objects of a battle
    if (isOn && isLooking && !gestures) gestures = Scenes::Root().GetBelow<GesturesManager>();
    const Camera* camera = isOn && gestures ? gestures->cameraPlayer.Get() : nullptr;
    if (camera && isLooking && !controller) controller = Scenes::Root().GetBelow<Player_Controller>();
    const Player_Controller* ship = camera ? controller.Get() : nullptr;
    if (ship && !ship->node.Get<Player_Health>()->isAlive) ship = nullptr;
    // Has to come before the return below, or a tap made during a lesson would not lift while time
    // stands still.
    if (thumbFrames > 0 && --thumbFrames == 0) Touches::Up(PilotThumb, thumb);
    if (!camera || !ship || Time::Scale() == 0) {
        Lift();
        return camera && ship ? Learn() : void();
    }
    Look();
    UseThumb();
    if (GP_States::gameState == GameState::InInit) return Lift();
    const Vec2 place = ship->node.Position();
    if (!isDown) {
        finger = camera->ToScreen({std::clamp(place.x, -3.f, 3.f), place.y - 1});  // at the edges are buttons
        Touches::Down(PilotFinger, finger);
        isDown = true;
        return;
    }
    const Vec2 way = Choose(place) - place;
    const float length = Length(way), reach = std::min(length, 0.28f);  // a quick thumb
    // The finger is shifted by the way the ship should go, not put on the ship. A way of 0.9 is
    // cut to 0.28, one of 0.2 is gone in full; below 0.01 nothing moves, which avoids dividing by
    // zero.
    if (length > 0.01f) finger = camera->ToScreen(camera->ToWorld(finger) + way * (reach / length));
    Touches::Move(PilotFinger, finger);
}

}  // namespace orbitfall
