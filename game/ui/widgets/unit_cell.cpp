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
    const bool isEmpty = look.picture.empty();
    frame->picture = &Pictures::Get(isEmpty ? "ui_slot_none" : RankPicture("ui_slot_", look.isOwned ? look.rank : 0));
    picture->Enable(!isEmpty);
    if (!isEmpty) Fit(*picture, look.picture, frame->size.x * (look.stars > 0 ? 0.72f : 0.78f));
    picture->node.SetLocalPosition(Vec2{0, look.stars > 0 ? frame->size.y * 0.05f : 0});
    picture->look.grey = look.isOwned ? 0.f : 1.f;
    picture->look.tint.a = look.isOwned ? 1 : look.isLocked ? 0.45f : 0.8f;
    stars->count = look.stars;
    stars->tint = look.isLegendary ? Colour(0xff7a86u) : White;
    strip->Enable(look.stars > 0);
    ShowCellText(*level, look.level, 0.38f, 0.24f);
    ShowCellText(*place, look.place, 0.42f, 0.28f);
    note->node.Parent()->Show(!look.note.empty());
    note->SetText(look.note);
    chosen->Show(look.isChosen);
    ShowLock(node, look.isLocked);
    ShowDot(node, look.isNew);
    if (look.isNew) node.Find("dot")->SetLocalPosition(Vec2{-1, 1} * (UnitCellSize / 2 - 0.1f));
}

// Built for the usual size, and scaled.
UnitCell& AddUnitCell(Node& under, At at, float size) {
    constexpr float half = UnitCellSize / 2;
    Node& node = Button(under, "ui_slot_c", at, {UnitCellSize, UnitCellSize}).node;
    node.name = "cell";
    node.SetLocalScale(size / UnitCellSize);
    UnitCell& cell = node.Add<UnitCell>();
    cell.frame = *node.Get<Sprite>();
    cell.picture = Picture(node, "white", {0, 0, -0.1});

    Sprite& chosen = Picture(node, "ui_chosen", {0, 0, 0.05}, {UnitCellSize + 0.22f, UnitCellSize + 0.22f});
    Sprite& glow = Picture(chosen.node, "fx_glow", {0, 0, 0.05}, {3.2, 3.2});
    glow.look.tint = Gold.Faded(0.35f);
    glow.look.isLight = true;
    cell.chosen = chosen.node;

    cell.strip = Picture(node, "white", {0, -half + 0.27f, -0.15}, {UnitCellSize - 0.22f, 0.33});
    cell.strip->look.tint = Ink.Faded(0.6f);
    cell.stars = AddStars(node, {0, -half + 0.28f, -0.2}, 0.27f);
    Sprite& note = Picture(node, "white", {0, -half + 0.61f, -0.15}, {UnitCellSize - 0.22f, 0.34});
    note.look.tint = Colour(0x0b6b4cu);
    cell.note = Text(note.node, "", {0, 0, -0.05}, 0.27f);
    cell.note->box = {UnitCellSize - 0.3f, 0.34};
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
