#include "game/ui/widgets/unit_cell.h"

#include <algorithm>

#include "game/ui/popup.h"

namespace orbitfall {

// On its ground, which is as wide as the text needs.
static void ShowCellText(Label& label, const std::string& text, float height, float margin) {
    Node& ground = *label.node.Parent();
    ground.Show(!text.empty());
    label.SetText(text);
    Sprite& plate = *ground.Get<Sprite>();
    plate.size = {std::max(label.Bounds().Size().x + margin, height * 1.3f), height};
    label.node.SetLocalPosition(plate.Bounds().Centre());
}

void UnitCell::Show(const UnitLook& look) {
    const bool isEmpty = look.picture.empty(), hasStars = look.stars > 0;
    const float size = frame->size.x, half = size / 2;
    frame->picture = &Pictures::Get(isEmpty ? "ui_slot_none" : RankPicture("ui_slot_", look.isOwned ? look.rank : 0));
    picture->Enable(!isEmpty);
    if (!isEmpty) Fit(*picture, look.picture, size * (hasStars ? 0.72f : 0.78f));
    picture->node.SetLocalPosition(Vec2{0, hasStars ? size * 0.05f : 0});
    picture->look.grey = look.isOwned ? 0.f : 1.f;
    picture->look.tint.a = look.isOwned ? 1 : look.isLocked ? 0.45f : 0.8f;
    stars->count = look.stars;
    stars->tint = look.isLegendary ? Colour(0xff7a86u) : White;
    strip->Enable(hasStars);
    ShowCellText(*level, look.level, 0.38f, 0.24f);
    ShowCellText(*place, look.place, 0.42f, 0.28f);
    Node& ground = *note->node.Parent();
    ground.Show(!look.note.empty());
    ground.SetLocalPosition(Vec2{0, (hasStars ? 0.61f : 0.28f) - half});
    note->SetText(look.note);
    chosen->Show(look.isChosen);
    ShowLock(node, look.isLocked);
    ShowDot(node, look.isNew);
    if (Node* dot = node.Find("dot")) dot->SetLocalPosition(Vec2{0.1f - half, half - 0.1f});
}

UnitCell& AddUnitCell(Node& under, At at, float size) {
    const float half = size / 2, inside = size - 0.22f;
    Node& node = Button(under, "cell", "ui_slot_c", at, {size, size}).node;
    UnitCell& cell = node.Add<UnitCell>();
    cell.frame = *node.Get<Sprite>();
    cell.picture = Picture(node, "white", {0, 0, -0.1});

    Sprite& chosen = Picture(node, "ui_chosen", {0, 0, 0.05}, {size + 0.22f, size + 0.22f});
    Sprite& glow = Picture(chosen.node, "fx_glow", {0, 0, 0.05}, {size * 1.7f, size * 1.7f});
    glow.look.tint = Gold.Faded(0.35f);
    glow.look.isLight = true;
    cell.chosen = chosen.node;

    cell.strip = Picture(node, "white", {0, 0.27f - half, -0.15}, {inside, 0.33});
    cell.strip->look.tint = Ink.Faded(0.6f);
    cell.stars = AddStars(node, {0, 0.28f - half, -0.2}, std::min(0.27f, inside / 5.6f));
    Sprite& note = Picture(node, "white", {0, 0, -0.15}, {inside, 0.34});
    note.look.tint = Colour(0x0b6b4cu);
    cell.note = Text(note.node, "", {0, 0, -0.05}, 0.27f);
    cell.note->box = {inside - 0.08f, 0.34};
    cell.note->smallest = 0.2f;

    Sprite& level = Picture(node, "ui_pill", {half + 0.04f, half - 0.15f, -0.2});
    level.anchor = {1, 0.5f};
    Sprite& place = Picture(node, "ui_tag_green", {-half - 0.05f, half - 0.15f, -0.2});
    place.anchor = {0, 0.5f};
    cell.level = Text(level.node, "", {0, 0, -0.05}, 0.28f);
    cell.place = Text(place.node, "", {0, 0, -0.05}, 0.28f);
    cell.Show({});
    return cell;
}

}  // namespace orbitfall
