/*
 * Builds offer cards and the pieces that go on them: a burst with a percentage, page marks, VIP
 * points on a button and a clock in four fields. AddOfferCard makes the parts first and leaves
 * their final sizes and colours to Resize and SetRank, which can be called again later. The clock
 * pulls its time from a stored function at each Frame, while the card's own time label is filled
 * from outside and Late moves the small clock picture after it.
 */
#include "game/ui/offers/offer_card.h"

#include <algorithm>
#include <cstdio>

#include "engine/draw/text_language.h"
#include "engine/motion/clips.h"
#include "game/data/offers/vip_rules.h"
#include "game/ui/lists/scroll_view.h"
#include "game/ui/popup.h"
#include "game/ui/widgets/marks.h"

namespace orbitfall {

// --- the card

void OfferCard::SetRank(int rank) {
    ground->picture = &Pictures::Get(RankPicture("ui_offer_", rank));
    name->foot = RankLight(rank);
    // Child 0 is the holder that AddRays puts under rays, so AddRays must have run before. This
    // replaces the gold it gave them.
    for (const Ref<Node>& ray : rays->Child(0).Children()) ray->Get<Sprite>()->look.tint = RankLight(rank).Faded(0.1f);
}

void OfferCard::Resize(Vec2 size) {
    constexpr float edge = 0.12f;
    ground->size = size;
    // Rays are clipped 0.12 inside the edge on every side: a card of 10.36 by 4 has a window of
    // 10.12 by 3.76.
    window->size = size - 2 * edge;
    name->box.x = size.x * 0.58f;
    // Puts the left edge of the name's box 0.34 inside the card, whatever the width. At 10.36 the
    // box is 6.01 wide and centred at -1.84, so it begins at -4.84, and the card at -5.18.
    name->node.SetLocalPosition(Vec2{0.34f + (name->box.x - size.x) / 2, size.y / 2 - 0.42f});
    time->node.SetLocalPosition(Vec2{size.x / 2 - 0.3f, size.y / 2 - 0.4f});
}

void OfferCard::Late() {
    // The clock picture is a child of the time, so these bounds serve as its coordinates. They are
    // read at each call because the width changes with the text; an empty text takes the clock
    // away.
    const Box words = time->Bounds();
    const bool isShown = time->node.IsActive() && words.Size().x > 0.05f;
    clock->Enable(isShown);
    if (isShown) clock->node.SetLocalPosition(Vec2{words.min.x - 0.28f, 0.02f});
}

OfferCard& AddOfferCard(Node& under, At at, Vec2 size, int rank, std::string_view name, Vec2 light) {
    Node& node = Holder(under, at);
    OfferCard& card = node.Add<OfferCard>();
    card.ground = Picture(node, "ui_offer_s", {0, 0}, size);
    Node& window = Holder(node, {0, 0, -0.02});
    card.window = window.Add<ClipArea>(size);
    card.rays = Holder(window, {light.x, light.y});
    AddRays(*card.rays, {0, 0}, std::max(size.x, size.y) * 1.3f);
    card.name = Heading(node, name, {0, 0, -0.1}, {1, 0.56}, 0.42f);
    card.name->side = Label::Side::Left;
    card.time = Text(node, "", {0, 0, -0.1}, 0.34f);
    card.time->side = Label::Side::Right;
    card.time->look.tint = Colour(0xffdf6cu);
    card.clock = Picture(card.time->node, "icon_time", {0, 0});
    Fit(*card.clock, "icon_time", 0.4f);
    // These two come last because they reach into ground, window, name, time and rays. The name's
    // box width of 1 above is replaced here.
    card.Resize(size);
    card.SetRank(rank);
    return card;
}

// --- on the card

void ValueBurst::Show(int newPercent) {
    // Zero or less hides the whole burst, its beat included.
    node.Show(newPercent > 0);
    percent->SetText("+" + PercentText(newPercent));
}

ValueBurst& AddValueBurst(Node& under, At at, float size, std::string_view colour) {
    Node& node = Holder(under, at);
    ValueBurst& burst = node.Add<ValueBurst>();
    const std::string picture = "ui_burst_" + std::string(colour);
    Fit(Picture(node, picture, {0, 0}), picture, size);
    Node& words = Holder(node, {0, 0, -0.1});
    words.SetLocalAngle(8);
    burst.percent = Heading(words, "", {0, 0.08f * size}, {0.86f * size, 0.34f * size}, 0.25f * size);
    burst.percent->isLeaning = false;
    Label& value = Heading(words, "txt_value", {0, -0.15f * size}, {0.62f * size, 0.2f * size}, 0.155f * size);
    value.isLeaning = false;
    value.smallest = 0.1f;
    value.look.tint = Colour(0xffe9a0u);
    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    clips.first = "Beat";
    // It rests for 3.6 s, swells by a tenth until 3.72 s and is back at 4 s, where the loop begins
    // without a jump.
    clips.Add("Beat", 4).Scale(node, {{0, 1}, {3.6f, 1}, {3.72f, 1.1f, Ease::OutQuad}, {4, 1, Ease::InOutSine}}).Loop();
    return burst;
}

static void BuildPage(Node& node) { node.Add<Sprite>("ui_page"); }

void ShowPages(Node& parent, int count, int current) {
    constexpr float step = 0.4f;
    // An empty parent gets its first mark here, before ListEntry is asked for entries.
    if (!parent.ChildCount()) parent.Make(BuildPage);
    for (int i = 0; i < count; ++i) {
        Node& page = ListEntry(parent, i);
        // The row is centred on the parent: three marks stand at -0.4, 0 and 0.4, two at -0.2 and
        // 0.2.
        page.SetLocalPosition(Vec2{step * (float(i) - float(count - 1) / 2), 0});
        page.Get<Sprite>()->picture = &Pictures::Get(i == current ? "ui_page_on" : "ui_page");
    }
    HideEntries(parent, count);
}

void ShowVipPoints(Node& button, int points) {
    constexpr std::string_view name = "vip points";
    // The label is found again by its name, so repeated calls change one label instead of adding
    // more. It is made at the first call with points above zero; until then a button without
    // points stays as it is.
    Node* words = button.Find(name);
    if (!words) {
        if (points <= 0) return;
        const Vec2 room = button.Get<Sprite>()->Size();
        Label& text = Text(button, "", {0, 0.24f - room.y / 2, -0.15}, 0.28f);
        text.box = {room.x - 0.4f, 0.36f};
        text.smallest = 0.18f;
        text.look.tint = Colour(0xffdf6cu);
        text.node.name = name;
        words = &text.node;
    }
    words->Show(points > 0);
    words->Get<Label>()->SetText("<sprite=icon_vip> " + VipPrices::TextOf(points));
}

// --- the clock

void ClockFields::Frame() {
    // Fractions are dropped and a time that has run out stays at zero. 93784 seconds give 1 day, 2
    // hours, 3 minutes and 4 seconds.
    const int seconds = std::max(0, int(double(left())));
    const int values[] = {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
    for (size_t i = 0; i < digits.size(); ++i) {
        char text[8];
        std::snprintf(text, sizeof text, "%02d", values[i] % 100);
        digits[i]->SetText(text);
    }
}

ClockFields& AddClock(Node& under, At at, const std::function<TimeLeft()>& left, float size) {
    constexpr float step = 1.34f;
    constexpr std::string_view names[] = {"txt_clock_d", "txt_clock_h", "txt_clock_min", "txt_clock_s"};
    Node& node = Holder(under, at);
    node.SetLocalScale(size);
    ClockFields& clock = node.Add<ClockFields>();
    // The function is copied and called at each Frame, so whatever it refers to must live as long
    // as the clock.
    clock.left = left;
    for (int i = 0; i < 4; ++i) {
        // The fields stand at -2.01, -0.67, 0.67 and 2.01. Colons go half a step before a field,
        // hence none for the first.
        const float x = step * (float(i) - 1.5f);
        Picture(node, "ui_row", {x, 0}, {1.14, 0.94});
        clock.digits[size_t(i)] = Text(node, "00", {x, 0.02, -0.1}, 0.62f);
        clock.digits[size_t(i)]->look.tint = Colour(0xffdf6cu);
        Label& unit = Text(node, names[i], {x, -0.72, -0.1}, 0.28f);
        unit.look.tint = Colour(0xaab6eau);
        if (i) Text(node, ":", {x - step / 2, 0.04, -0.1}, 0.54f).look.tint = Colour(0xffdf6cu);
    }
    return clock;
}

}  // namespace orbitfall
