#include "game/ui/widgets/marks.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "engine/contact/shape.h"
#include "game/data/ships/player_get_datas.h"
#include "game/framework/pooling_manager.h"
#include "game/ui/marker.h"
#include "game/ui/popup.h"

namespace orbitfall {

static Vec2 CornerOf(const Node& thing, Vec2 inwards) {
    const Sprite* sprite = thing.Get<Sprite>();
    return sprite ? sprite->Bounds().max - inwards : Vec2{};
}

// The mark of that name, made by `build` when it is first shown; none: it is hidden.
template <class F>
static Node* MarkOn(Node& thing, std::string_view name, bool on, F build) {
    Node* mark = thing.Find(name);
    if (!mark && on) {
        mark = &build();
        mark->name = name;
    }
    if (mark) mark->Show(on);
    return on ? mark : nullptr;
}

void ShowDot(Node& thing, bool on) {
    Node* dot = thing.Find("dot");
    if (!dot && on && (dot = PoolingManager::GetObject(Marker::RedDot))) {
        dot->name = "dot";
        dot->PutUnder(thing, Vec3(CornerOf(thing, {0.08f, 0.08f}), -0.5f));
    }
    if (dot) dot->Show(on);
}

class DotWatch : public Component {
public:
    bool (*isOn)() = nullptr;
    void Shown() override { Start(Watch()); }

private:
    Routine Watch() {
        while (true) {
            ShowDot(node, isOn());
            co_await Seconds(1);
        }
    }
};
void WatchDot(Node& thing, bool (*isOn)()) { thing.Add<DotWatch>().isOn = isOn; }

void ShowLock(Node& thing, bool on) {
    MarkOn(thing, "lock", on, [&]() -> Node& { return Picture(thing, "icon_lock", Vec3(CornerOf(thing, {0.2f, 0.14f}), -0.4f),
                                                              {0.56, 0.56}).node; });
}

void ShakeLock(Node& thing) {
    Node* lock = thing.Find("lock");
    if (!lock || !lock->IsShown()) return;
    Clips* clips = lock->Get<Clips>();
    if (!clips) {
        clips = &lock->Add<Clips>();
        clips->isRealTime = true;
        clips->Add("Shake", 0.4f).TurnBy(*lock, {{0, 0}, {0.06f, 18}, {0.16f, -18}, {0.26f, 10}, {0.34f, -6}, {0.4f, 0}})
            .Scale(*lock, {{0, 1}, {0.1f, 1.4f, Ease::OutQuad}, {0.4f, 1}});
    }
    clips->Play("Shake");
}

void ShowTaken(Node& thing, bool on) {
    MarkOn(thing, "taken", on, [&]() -> Node& {
        Node& mark = Holder(thing, {0, 0, -0.35});
        const Sprite& plate = *thing.Get<Sprite>();
        Sprite& shade = Picture(mark, plate.picture->name, {0, 0}, plate.Size());
        shade.look.fill = 1;
        shade.look.tint = Colour(0x141236u, 0.6f);
        const float size = std::min(plate.Size().y * 0.5f, 0.68f);
        Picture(mark, "mark_taken", {plate.Size().y * 0.2, plate.Size().y * -0.2, -0.05}, {size, size});
        return mark;
    });
}

void ShowVideo(Node& button, bool on) {
    const Node* before = button.Find("video");
    if (ButtonEvents* press = button.Get<ButtonEvents>(); press && on && !(before && before->IsShown())) press->Renew();
    MarkOn(button, "video", on, [&]() -> Node& { return Picture(button, "mark_video",
                                                                Vec3(CornerOf(button, {0.24f, 0.04f}), -0.3f)).node; });
}

void ShowTag(Node& thing, std::string_view text, std::string_view colour, Vec2 shift) {
    Node* tag = MarkOn(thing, "tag", !text.empty(), [&]() -> Node& {
        Node& mark = Picture(thing, "ui_tag_red", {0, 0, -0.3}).node;
        Heading(mark, "", {0, 0.01, -0.05}, {2.4, 0.4}, 0.26f).isLeaning = false;
        return mark;
    });
    if (!tag) return;
    Label& label = *tag->GetBelow<Label>();
    label.SetText(text);
    Sprite& plate = *tag->Get<Sprite>();
    plate.picture = &Pictures::Get("ui_tag_" + std::string(colour));
    plate.size = {label.Bounds().Size().x + 0.34f, 0.42f};
    tag->SetLocalPosition(Vec2{-0.14f, CornerOf(thing, {}).y - 0.02f} + shift);
}

void SetGrey(Node& thing, bool on) {
    for (Sprite* sprite : thing.AllBelow<Sprite>()) sprite->look.grey = on ? 1.f : 0.f;
}

Label& SectionHeading(Node& under, std::string_view text, At at, float width) {
    constexpr float height = 0.68f;
    Node& bar = Holder(under, at);
    Picture(bar, "white", {0, 0}, {width, height}).look.tint = Colour(0x2e2a74u, 0.9f);
    Picture(bar, "white", {-width / 2, 0, -0.05}, {0.08, height}).look.tint = Gold;
    Heading(bar, text, {-width * 0.2f + 0.14f, 0, -0.1}, {width * 0.6f - 0.28f, 0.5}, 0.38f).side = Label::Side::Left;
    Label& right = Text(bar, "", {width * 0.3f - 0.1f, 0, -0.1}, 0.31f);
    right.side = Label::Side::Right;
    right.box = {width * 0.4f - 0.2f, 0.5};
    right.smallest = 0.24f;
    right.look.tint = Colour(0xffdf6cu);
    return right;
}

// --- ranks

std::string RankPicture(std::string_view kind, int rank) {
    const auto& letters = Player_Get_Datas::listRankStrings;
    std::string name(kind);
    for (const char letter : letters[size_t(std::clamp(rank, 0, int(letters.size()) - 1))]) name += char(std::tolower(letter));
    return name;
}

Colour RankLight(int rank) {
    constexpr Colour lights[] = {Colour(0xaeb9dau), Colour(0x7fe9a4u), Colour(0x78c6ffu), Colour(0xc8a0ffu), Colour(0xffdf6cu),
                                 Colour(0xff947eu), Colour(0xffd6f6u)};
    return lights[std::clamp(rank, 0, 6)];
}

void RankBadge::Show(int rank) {
    plate->picture = &Pictures::Get(RankPicture("ui_rank_", rank));
    letter->SetText(Player_Get_Datas::listRankStrings[size_t(rank)]);
}

RankBadge& AddRankBadge(Node& under, At at, int rank, float height) {
    Sprite& plate = Picture(under, "ui_rank_c", at, {height * 1.07f, height});
    RankBadge& badge = plate.node.Add<RankBadge>();
    badge.plate = plate;
    badge.letter = Text(plate.node, "", {0, 0.01, -0.05}, height * 0.64f);
    badge.Show(rank);
    return badge;
}

// --- stars and points

void MarkRow::Paint(Painter& painter) {
    const int all = std::max(places, int(std::ceil(count)));
    const float first = side == Label::Side::Left ? size / 2 : side == Label::Side::Right ? size / 2 - step * float(all)
        : -step * float(all - 1) / 2;
    const PackedPicture& full = Pictures::Get(picture);
    for (int i = 0; i < all; ++i) {
        const float share = std::clamp(count - float(i), 0.f, 1.f);
        if (share <= 0 && empty.empty()) continue;
        const Vec2 place = node.ToWorld({first + step * float(i), 0});
        const auto paint = [&](const PackedPicture& mark, float part) {
            Quad quad(mark, place, size / mark.size.y * node.Scale().y, node.Angle());
            quad.look.tint = tint;
            quad.part.max.x = part;
            quad.area.max.x = quad.area.min.x + quad.area.Size().x * part;
            painter.Add(quad);
        };
        if (share < 1 && !empty.empty()) paint(Pictures::Get(empty), 1);
        if (share > 0) paint(full, share);
    }
}

MarkRow& AddStars(Node& under, At at, float size, Label::Side side) {
    MarkRow& row = Holder(under, at).Add<MarkRow>();
    row.size = size;
    row.step = size * 1.08f;
    row.side = side;
    return row;
}

MarkRow& AddPips(Node& under, At at, int places) {
    MarkRow& row = Holder(under, at).Add<MarkRow>();
    row.picture = "ui_pip_on";
    row.empty = "ui_pip";
    row.places = places;
    row.size = 0.31f;
    row.step = 0.37f;
    row.side = Label::Side::Left;
    return row;
}

}  // namespace orbitfall
