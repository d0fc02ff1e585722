#include "game/ui/widgets/progress_bar.h"

#include <algorithm>
#include <cmath>

#include "engine/time/time.h"
#include "game/framework/base/language_manager.h"
#include "game/ui/make.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

void ProgressBar::SetAmount(float newAmount, bool isAtOnce) {
    amount = std::clamp(newAmount, 0.f, 1.f);
    if (isAtOnce || shown < 0 || !node.IsActive()) shown = amount;
    Draw();
}

void ProgressBar::SetNumbers(int number, int of) {
    if (text) text->SetText(Format("{0}/{1}", Resource_Bar::GetLongNumber(number), Resource_Bar::GetLongNumber(of)));
    SetAmount(of > 0 ? float(number) / float(of) : 1);
}

void ProgressBar::Refuse() { refusal = 0.4f; }

void ProgressBar::Hidden() {
    shown = amount;
    refusal = 0;
    Draw();
}

void ProgressBar::Frame() {
    if (loss) loss->size.x = std::max(progress->size.x, loss->size.x - 0.03f);
    if (refusal > 0) refusal = std::max(refusal - Time::FrameLength, 0.f);
    else if (!IsMoving()) return;
    shown = Toward(shown, amount, pace * Time::FrameLength);
    Draw();
}

void ProgressBar::Draw() {
    const float length = std::max(shown, 0.f) * maxLen;
    progress->Enable(length > 0);
    progress->size.x = length;
    progress->look.flash = shown < amount ? 0.35f : 0;
    progress->look.fill = refusal > 0 ? 0.7f : 0;
    progress->look.tint = refusal > 0 ? Colour(0xf0444au) : White;
    progress->node.Parent()->SetLocalPosition(Vec2{0.1f * std::sin(refusal * 60), 0});
    if (point) point->SetLocalPosition(Vec2{length - maxLen / 2, point->LocalPosition().y});
}

ProgressBar& AddBar(Node& under, At at, Vec2 size, std::string_view fill, std::string_view loss) {
    constexpr float edge = 0.05f;
    Node& node = Holder(under, at);
    ProgressBar& bar = node.Add<ProgressBar>();
    Node& moving = Holder(node);
    Picture(moving, "ui_bar", {0, 0}, size);
    bar.maxLen = size.x - 2 * edge;
    const auto part = [&](std::string_view picture, float depth) -> Sprite& {
        Sprite& made = Picture(moving, picture, {-bar.maxLen / 2, 0, depth}, {0, size.y - 2 * edge});
        made.anchor = {0, 0.5f};
        return made;
    };
    bar.progress = part(fill, -0.1f);
    if (!loss.empty()) bar.loss = part(loss, -0.05f);
    Label& text = Text(moving, "", {0, 0.01, -0.2}, std::min(size.y * 0.9f, 0.34f));
    text.box = {size.x - 0.3f, 0};
    text.smallest = 0.2f;
    bar.text = text;
    return bar;
}

void SetRing(Line& ring, float radius, float part) {
    constexpr int stepsOfAll = 60;
    ring.points.clear();
    for (int i = 0; i <= int(std::ceil(part * stepsOfAll)) && part > 0; ++i) {
        const float angle = Radians(90 - 360 * std::min(part, float(i) / stepsOfAll));
        ring.points.push_back(radius * Vec2{std::cos(angle), std::sin(angle)});
    }
}

}  // namespace orbitfall
