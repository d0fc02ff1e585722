/*
 * Builds the popup for ships and the one for drones, and times nearly everything in a single clip
 * named "Feast". BuildFeast makes that clip first; each builder after it adds its nodes together
 * with their keys. The lamps light up, the sun dawns, the unit arrives, its name settles, and the
 * player's ships salute. The calls set in the clip lead back to the methods of Popup_NewPlayer,
 * and SetColours later changes the tints and pictures chosen here.
 */
#include <cmath>

#include "game/meta/hangar/feast/fireworks.h"
#include "game/meta/hangar/feast/popup_new_player.h"
#include "game/ui/rewards/confetti.h"
#include "game/ui/screen/title.h"

namespace orbitfall {

// The moments in seconds, which the keys are counted from. They have to stay in rising order;
// moving one shifts what is tied to it, but not the info text, whose times are fixed.
constexpr float Dawn = 0.5f, Arrival = 0.9f, Settled = 1.2f, Salute = 2;
constexpr float GateHeight = 1.6f, GateRadius = 4.3f;

static Sprite& FeastLight(Node& under, std::string_view picture, At at, float size, float strength, std::vector<Ref<Sprite>>& tinted) {
    Sprite& light = Picture(under, picture, at, {size, size});
    light.look.isLight = true;
    // SetColours replaces the colour and keeps this strength. The list passed in decides whether
    // the light gets the strong or the pale colour.
    light.look.tint.a = strength;
    tinted.push_back(light);
    return light;
}

// The turning has a clip of its own, so it neither speeds up with Skip nor ends with the feast.
static void TurnSlowly(Node& thing, float seconds) {
    Clips& clips = thing.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Turn";
    clips.Add("Turn", seconds).Turn(thing, {{0, 0}, {seconds, 360}}).Loop();
}

// --- the sky, and the gate in it

static void BuildFeastSky(Node& node, Popup_NewPlayer& popup, Clip& clip) {
    Node& beside = Cover(node, Ink, 1);
    beside.name = "beside";
    // A press on the cover that fills the background skips the feast.
    beside.Add<ButtonEvents>().eventClick.Add(popup, &Popup_NewPlayer::Skip);
    BuildVista(node, 0.88f);
    Sprite& night = Picture(node, "white", {0, 0, 0.66}, {40, 40});
    // Nearly black until Dawn, then clearing to a thinner violet by the time the unit arrives.
    clip.Tint(night, {{0, Ink.Faded(0.84f)}, {Dawn, Ink.Faded(0.84f)}, {Arrival, Colour(0x1a0f4au, 0.4f), Ease::OutQuad}});
    Node& beams = Holder(node, {0, GateHeight, 0.64f});
    TurnSlowly(FeastLight(beams, "feast_beams", {0, 0}, 34, 0.34f, popup.paleLights).node, 70);
    FeastLight(beams, "fx_glow", {0, 0}, 17, 0.8f, popup.paleLights);
    clip.Fade(beams, {{0, 0}, {Dawn, 0}, {Arrival, 1, Ease::InQuad}});
}

// Its lamps go on round the ring.
static void BuildGate(Node& panel, Popup_NewPlayer& popup, Clip& clip) {
    Node& place = Holder(panel, {0, GateHeight});
    Sprite& disc = Picture(place, "feast_disc", {0, 0, 0.58});
    clip.Tint(disc, {{0, Colour(0x16113fu)}, {Dawn, Colour(0x1c1658u)}, {Arrival, Colour(0x3a1f86u)}});
    Node& sun = Holder(place, {0, 0, 0.56});
    FeastLight(sun, "fx_glow", {0, 0}, 7.8f, 1, popup.lights);
    FeastLight(sun, "fx_glow", {0, 0, -0.01}, 7.4f, 1, popup.paleLights);
    Picture(sun, "fx_glow", {0, 0, -0.015}, {5.6, 5.6}).look.isLight = true;
    TurnSlowly(FeastLight(sun, "feast_beams", {0, 0, -0.02}, 7.7f, 0.5f, popup.paleLights).node, -40);
    // The sun swells a little past its size and is full 0.3 s after Dawn, still before the
    // arrival.
    clip.Scale(sun, {{0, 0.01f}, {Dawn, 0.01f}, {Dawn + 0.3f, 1, Ease::OutBack}}).Call(Dawn, &Popup_NewPlayer::Dawn);
    popup.gate = Picture(place, "feast_gate_a", {0, 0, 0.5});

    constexpr int lamps = 12;
    for (int i = 0; i < lamps; ++i) {
        // Twelve lamps stand 30 degrees apart, beginning at the top of the ring.
        const Vec2 at = Turned({0, GateRadius}, -360.f / lamps * float(i));
        Sprite& lamp = FeastLight(place, "fx_glow", {at.x, at.y, 0.45f}, 1.7f, 1, popup.paleLights);
        // Lamp 0 lights at 0 s, lamp 6 at 0.25 s and lamp 11 at about 0.46 s, so the ring is
        // closed just before Dawn.
        const float time = Dawn / lamps * float(i);
        // Each lamp flares up, then rests at 0.6 of its light.
        clip.Fade(lamp.node, {{0, 0}, {time, 0}, {time + 0.04f, 1}, {time + 0.4f, 0.6f}})
            .Scale(lamp.node, {{0, 1}, {time, 1}, {time + 0.04f, 1.9f}, {time + 0.3f, 1, Ease::OutQuad}});
        // Every second lamp ticks, which makes six ticks.
        if (i % 2 == 0) clip.Call(time, &Popup_NewPlayer::Tick);
    }
}

// --- what comes out of it

static void BuildArrival(Node& node, Node& panel, Popup_NewPlayer& popup, Clip& clip) {
    const float size = popup.isDrone ? 6.2f : 4;
    Node& shape = Holder(panel, {0, GateHeight, 0.3});
    popup.shape = Picture(shape, "white", {0, 0});
    popup.shape->look.fill = 1;
    popup.shape->look.tint = Colour(0x240f4cu);
    // The dark shape grows to half of size by Arrival, 2 for a ship and 3.1 for a drone. It is
    // hidden at 0 because the popup is reused and the clip has to start clean.
    clip.Show(0, shape, false).Show(Dawn, shape).Show(Arrival, shape, false).Scale(shape, {{0, 0.1f}, {Dawn, 0.1f}, {Arrival, size * 0.5f, Ease::OutQuad}});

    Node& model = Holder(panel, {0, GateHeight - 0.2f, 0.1});
    popup.parentObjects = model;
    // The model takes over at the same half size under the flash, so the change is not seen. A
    // ship then shoots up to 4.56 and settles at 4.
    clip.Show(0, model, false)
        .Show(Arrival, model)
        .Scale(model, {{0, size * 0.5f}, {Arrival, size * 0.5f}, {Arrival + 0.14f, size * 1.14f, Ease::OutQuad}, {Settled - 0.02f, size * 1.12f},
                       {Settled + 0.2f, size, Ease::InOutSine}})
        .Call(Arrival, &Popup_NewPlayer::Arrive);

    Sprite& ring = FeastLight(panel, "fx_ring", {0, GateHeight, -0.2}, 4, 1, popup.paleLights);
    // The ring waits unseen at its small size, appears at full strength on arrival, and fades
    // while it spreads for 0.6 s.
    clip.Scale(ring.node, {{0, 0.5f}, {Arrival, 0.5f}, {Arrival + 0.6f, 7, Ease::OutQuad}})
        .Fade(ring.node, {{0, 0}, {Arrival - 0.01f, 0}, {Arrival, 1}, {Arrival + 0.6f, 0, Ease::InQuad}});
    // Hangs below node and not panel, so the jolt does not move it, and lies in front of
    // everything else.
    Node& flash = Picture(node, "white", {0, 0, -0.9}, {40, 40}).node;
    clip.Fade(flash, {{0, 0}, {Arrival - 0.05f, 0}, {Arrival, 0.95f}, {Arrival + 0.3f, 0, Ease::OutQuad}});
    constexpr float jolt = 0.08f, step = 0.035f;
    // Six steps of 0.035 s shake the whole panel for 0.21 s. The last key must be the origin, or
    // the panel would stay out of place.
    clip.Move(panel, {{0, {0, 0}}, {Arrival, {0, 0}}, {Arrival + step, {jolt, -jolt}}, {Arrival + 2 * step, {-jolt, jolt}}, {Arrival + 3 * step, {jolt, jolt}},
                      {Arrival + 4 * step, {-jolt, -jolt}}, {Arrival + 5 * step, {jolt, 0}}, {Arrival + 6 * step, {0, 0}}});

    popup.keystone = Picture(panel, "feast_key_a", {0, GateHeight + GateRadius, 0.4});
    Node& keystone = popup.keystone->node;
    // The rank is written below the keystone, so it fades in and is stamped on along with it.
    popup.textRank = Text(keystone, "", {0, 0.02, -0.05}, 0.92f);
    clip.Fade(keystone, {{0, 0}, {Arrival, 0}, {Arrival + 0.05f, 1}})
        .Scale(keystone, {{0, 2.2f}, {Arrival, 2.2f}, {Arrival + 0.2f, 0.9f, Ease::InQuad}, {Arrival + 0.3f, 1}});
}

// --- who it is, and who greets it

static void BuildNames(Node& panel, Popup_NewPlayer& popup, Clip& clip) {
    constexpr float plate = -4.2f;
    popup.banner = Picture(panel, "feast_banner_a", {0, plate, -0.3});
    // The banner opens sideways from a sliver. WriteName is called 0.1 s after it starts, while it
    // is still widening.
    clip.Stretch(popup.banner->node, {{0, {0.01f, 1}}, {Settled, {0.01f, 1}}, {Settled + 0.22f, {1, 1}, Ease::OutBack}})
        .Fade(popup.banner->node, {{0, 0}, {Settled, 0}, {Settled + 0.02f, 1}});
    popup.textName = Heading(panel, "", {0, plate + 0.02f, -0.4}, {7.1, 1.4}, 1.42f);
    popup.textName->foot = Colour(0xffd25au);
    clip.Call(Settled + 0.1f, &Popup_NewPlayer::WriteName);
    popup.stars = AddStarArc(panel, {0, plate + 1.3f, -0.5}, 1.3f);
    clip.Show(0, popup.stars->node, false).Show(Dawn, popup.stars->node);  // the first comes a second later

    popup.textHeader = Heading(panel, "", {0, 7.7, -0.4}, {9.4, 1.2}, 1.12f);
    // The header drops in from above. The last key repeats the height given to Heading, and the
    // two have to be changed together.
    clip.Move(popup.textHeader->node, {{0, {0, 11}}, {Settled, {0, 11}}, {Settled + 0.3f, {0, 7.7f}, Ease::OutBack}});
    popup.textInfo = Paragraph(panel, "", {0, -5.78, -0.4}, {9.4, 0.7}, 0.42f);
    clip.Fade(popup.textInfo->node, {{0, 0}, {1.6f, 0}, {1.8f, 1}});
}

// Shreds fly up from both lower corners.
static void BuildCannon(Node& under, float side) {
    Node& cannon = Holder(under, {5.6f * side, -5});
    Spray shreds{.picture = "fx_shred", .burst = 16, .life = {2.2f, 3.4f}, .speed = {9, 17}, .size = {0.8f, 1.5f}, .spin = {-300, 300}};
    // Straight up is 90, and each cannon leans inwards: the left one fires at 73, the right one at
    // 107.
    shreds.angle = 90 + 17 * side;
    shreds.spread = 15;
    shreds.gravity = 3.4f;
    shreds.drag = 1.1f;
    // A spray has one run of colours, so each colour needs its own emitter; together they throw 64
    // shreds a side.
    for (const unsigned colour : {0xffb01fu, 0x1f8dffu, 0x1fc488u, 0xf2484eu}) {
        shreds.colour = {Colour(colour), Colour(colour), Colour(colour).Faded(0)};
        cannon.AddChild().Add<Particles>(shreds).isRealTime = true;
    }
}

static void BuildSalute(Node& panel, Popup_NewPlayer& popup, Clip& clip) {
    Fireworks& fireworks = AddFireworks(panel, 0.6f);
    // Showing the node is what starts the fireworks, since their Shown fires the first two.
    clip.Show(0, fireworks.node, false).Show(Arrival + 0.1f, fireworks.node);
    Node& confetti = Holder(panel, {0, 0, -0.1});
    Confetti(confetti, {0, 9.4});
    clip.Show(0, confetti, false).Show(Salute - 0.4f, confetti);
    for (const int slot : {0, 1}) {
        const float side = slot ? 1.f : -1.f;
        // The cannons hang below the confetti node and so wait hidden with it until 1.6 s.
        BuildCannon(confetti, side);
        Node& ship = Holder(panel, {4.08f * side, -1.9f, 0.2f});
        popup.fleet[size_t(slot)] = ship;
        ship.SetLocalScale(1.36f);
        // The ships climb from below the screen between 1.6 and 2.4 s while moving outwards, and
        // their tilt swings over to the other side from 2 s on. The end position repeats that of
        // the holder above.
        clip.Move(ship, {{0, {2.2f * side, -13}}, {Salute - 0.4f, {2.2f * side, -13}}, {Salute + 0.4f, {4.08f * side, -1.9f}, Ease::OutBack}})
            .Turn(ship, {{0, -26 * side}, {Salute, -26 * side}, {Salute + 0.5f, 12 * side, Ease::InOutSine}});
    }
}

static void BuildFeast(Node& node, int drones) {
    Popup_NewPlayer& popup = node.Add<Popup_NewPlayer>();
    // Set before the builders run, because BuildArrival takes the size from it.
    popup.isDrone = drones;
    node.layer = InterfaceLayer;
    Node &panel = Holder(node), &stage = Holder(node);
    popup.feast = stage.Add<Clips>();
    popup.feast->isRealTime = true;
    popup.feast->first = "Feast";
    // Long enough for the last key, the turn of the ships, which ends at 2.5 s.
    Clip& clip = popup.feast->Add("Feast", Salute + 0.6f);
    BuildFeastSky(node, popup, clip);
    BuildGate(panel, popup, clip);
    BuildArrival(node, panel, popup, clip);
    BuildNames(panel, popup, clip);
    BuildSalute(panel, popup, clip);

    // Hangs below node, clear of the jolt, and appears at Dawn, so the feast can be closed before
    // it is over.
    popup.btnExit = TextButton(node, "btn_ok", "txt_ok", "gold", {0, -7.78, -0.6}, {6.2, 1.8}, &PopupPanel::OnPressedButtonExit);
    clip.Show(0, *popup.btnExit, false).Show(Dawn, *popup.btnExit).Fade(*popup.btnExit, {{0, 0}, {Dawn, 0}, {Dawn + 0.2f, 1}});
    // Gets an empty node instead of panel, whose position the feast clip already drives.
    AddPopupClips(node, Holder(node));
}

void AddFeast() {
    Templates::Add("Boards/Popup_Common/Popup_NewPlayer", Builder(BuildFeast, 0));
    Templates::Add("Boards/Popup_Common/Popup_NewDrone", Builder(BuildFeast, 1));
}

}  // namespace orbitfall
