#include <algorithm>

#include "game/ui/popup.h"
#include "game/ui/rewards/stage_mission.h"

namespace orbitfall {

Stage_Mission& MissionRow(Node& under, At at, float width) {
    Node& node = Holder(under, at);
    Stage_Mission& row = node.Add<Stage_Mission>();
    Sprite& ground = Picture(node, "ui_row", {0, 0}, {width, 1});
    const float left = -width / 2;
    Picture(node, "icon_star", {left + 0.62f, 0.02f, -0.1f}, {0.84, 0.84}).look = Stage_Mission::EmptyStar;
    Sprite& star = Picture(node, "icon_star", {left + 0.62f, 0.02f, -0.2f}, {0.84, 0.84});
    Sprite& flare = Picture(node, "fx_flare", {left + 0.62f, 0.02f, -0.3f}, {3, 3});
    flare.look.isLight = true;
    flare.look.tint = Gold;
    const float bonusWidth = std::min(3.f, width * 0.3f);
    row.textInfo = Paragraph(node, "", {left + 1.2f + (width - 1.5f - bonusWidth) / 2, 0, -0.1f}, {width - 1.5f - bonusWidth, 0.9f}, 0.36f);
    row.textInfo->side = Label::Side::Left;
    row.textBonus = Text(node, "", {width / 2 - 0.25f - bonusWidth / 2, 0, -0.1f}, 0.36f);
    row.textBonus->box = {bonusWidth, 0.6f};
    row.textBonus->smallest = 0.26f;
    row.textBonus->side = Label::Side::Right;
    row.textBonus->look.tint = Colour(0xffd98au);

    Clips& clips = node.Add<Clips>();
    clips.isRealTime = true;
    row.anim = clips;
    clips.Add("None", 0).Show(0, star.node, false).Show(0, flare.node, false);
    clips.Add("Collected", 0).Show(0, star.node).Show(0, flare.node, false).Scale(star.node, {{0, 1}}).Fade(star.node, {{0, 1}});
    clips.Add("Clear", 0.5f)
        .Show(0, star.node)
        .Scale(star.node, {{0, 3.4f}, {0.2f, 0.9f, Ease::InQuad}, {0.3f, 1.15f}, {0.4f, 1}})
        .Fade(star.node, {{0, 0}, {0.14f, 1}})
        .Show(0.18f, flare.node)
        .Scale(flare.node, {{0.18f, 0.3f}, {0.5f, 1.3f, Ease::OutQuad}})
        .Fade(flare.node, {{0.18f, 1}, {0.5f, 0}})
        .Change(ground, &Look::flash, {{0.18f, 0.f}, {0.22f, 0.35f}, {0.5f, 0.f}});
    return row;
}

}  // namespace orbitfall
