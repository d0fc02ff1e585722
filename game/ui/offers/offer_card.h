// What cards of offers are made of:
//   OfferCard& card = AddOfferCard(list, {0, 0}, {10.36f, 4}, 4, "txt_supply_depot", {3, 0});
//   CountDown(*card.time, &ComboRules::TimeLeft);
//   AddValueBurst(card.node, {3.2f, 1, -0.2f}).Show(500);
#pragma once

#include <functional>

#include "game/ui/make.h"
#include "game/ui/widgets/living_text.h"

namespace orbitfall {

// The ground has the colour of a rank. Rays come from where its best piece stands.
class OfferCard : public Component {
public:
    Own<Sprite> ground;
    Own<Label> name, time;  // the time has its clock before it, and hides with it
    Own<Node> rays;

    void SetRank(int rank);
    void Resize(Vec2 size);
    void Late() override;   // the clock stands at the left of the time, however long that is

private:
    friend OfferCard& AddOfferCard(Node& under, At at, Vec2 size, int rank, std::string_view name, Vec2 light);
    Own<Sprite> clock;
    Own<ClipArea> window;
};
OfferCard& AddOfferCard(Node& under, At at, Vec2 size, int rank, std::string_view name, Vec2 light = {});

// How much more the content would cost if it were bought singly. It beats now and then.
class ValueBurst : public Component {
public:
    Own<Label> percent;
    void Show(int newPercent);  // 0: it is not worth telling
};
ValueBurst& AddValueBurst(Node& under, At at, float size = 1.7f, std::string_view colour = "red");

// Which page of several: one mark for each.
void ShowPages(Node& parent, int count, int current);

// Days, hours, minutes and seconds in fields of their own.
class ClockFields : public Component {
public:
    std::array<Own<Label>, 4> digits;
    std::function<TimeLeft()> left;
    void Frame() override;
};
ClockFields& AddClock(Node& under, At at, const std::function<TimeLeft()>& left, float size = 1);

// A price's VIP points stand on the lower edge of its button; 0: none.
void ShowVipPoints(Node& button, int points);

}  // namespace orbitfall
