#include <algorithm>

#include "engine/draw/particles.h"
#include "engine/scene/templates.h"
#include "game/home/chapters/board_chapters.h"
#include "game/ui/popup.h"
#include "game/ui/screen/board_frame.h"

namespace orbitfall {

static constexpr std::array<std::array<std::string_view, 5>, 2> chapterLands{
    {{"map_mesa", "map_foundry", "map_shoal", "map_canopy", "map_cinder"},
     {"map_geode", "map_floe", "map_clock", "map_keep", "map_serpent"}}};

static Sprite& ChapterGlow(Node& under, At at, float size, Colour colour) {
    Sprite& glow = Picture(under, "fx_glow", at, {size, size});
    glow.look.tint = colour;
    glow.look.isLight = true;
    return glow;
}

// A gate with a lock in it. When the chapter is reached, the lock bursts, the gate turns, and the colours come from the left.
static void BuildChapterLock(ChapterCard& card, Clips& clips) {
    Node& node = Holder(card.node, {0, 0.8, -0.2});
    card.lockObject = node;
    ChapterGlow(node, {0, 0, 0.05}, 5.4f, Colour(0x9455ffu, 0.5f));
    Node& gate = Picture(node, "map_portal", {0, 0}).node;
    gate.SetLocalScale(1.25f);
    Node& lock = Picture(node, "icon_lock", {0, 0.05, -0.1}, {1.54, 1.7}).node;
    Spray sparks{.picture = "icon_star", .burst = 30, .life = {0.6f, 1.1f}, .speed = {2, 8}, .size = {0.2f, 0.5f}, .spin = {-300, 300}};
    sparks.gravity = 9;
    Node& burst = Holder(node, {0, 0, -0.2});
    burst.Add<Particles>(sparks);

    LandWindow& land = *card.land;
    const auto slide = [&](Clip& clip) -> Clip& { return clip.Change(land, &LandWindow::drift, {{0, 0.3f}, {0.6f, 0.f, Ease::OutCubic}}); };
    slide(clips.Add("Open", 0.6f)).Change(land, &LandWindow::dawn, {{0, 1.f}}).Show(0, node, false);
    slide(clips.Add("Locked", 0.6f)).Change(land, &LandWindow::dawn, {{0, 0.f}}).Show(0, node).Show(0, burst, false);
    slide(clips.Add("Unlock", 1.9f))
        .Show(0, node)
        .Show(0, burst, false)
        .Scale(lock, {{0.4f, 1}, {0.6f, 1.35f, Ease::OutBack}, {0.75f, 0, Ease::InQuad}})
        .Show(0.7f, burst)
        .Turn(gate, {{0, 0}, {0.7f, 0}, {1.4f, 180, Ease::InOutCubic}})
        .Fade(node, {{0, 1}, {1.4f, 1}, {1.9f, 0}})
        .Change(land, &LandWindow::dawn, {{0, 0.f}, {1.1f, 0.f}, {1.7f, 1.f, Ease::InOutSine}})
        .Show(1.9f, node, false);
}

static ChapterCard& BuildChapterCard(Node& board, int chapter, At at, Vec2 size) {
    constexpr float margin = 0.48f;
    const float left = margin - size.x / 2, right = size.x / 2 - margin, low = -size.y / 2;
    ButtonEvents& press = Button(board, "btn_chapter_" + std::to_string(chapter), "white", at, size,
                                 &Board_Chapters::OnPressedButtonChapter, chapter);
    press.ratioScale = 0.98f;
    Node& node = press.node;
    node.Get<Sprite>()->look.tint.a = 0;
    const auto& lands = chapterLands[size_t(chapter)];
    LandWindow& land = node.Add<LandWindow>(size, std::vector(lands.begin(), lands.end()));
    land.lean = 1.5f;
    land.foot = 3.3f;
    land.veil = 0.5f;

    ChapterCard& card = node.Add<ChapterCard>();
    card.chapter = chapter;
    card.land = land;
    card.ship = Holder(node, {right - 2.2f, 0.9, -0.2});
    card.ship->SetLocalAngle(-24);
    card.ship->SetLocalScale(2);
    card.textHeader = Heading(node, "", {left + 3.9f, low + 1.72f, -0.3}, {7.8, 1.1}, 0.94f);
    card.textHeader->side = Label::Side::Left;
    card.textStatus = Text(node, "txt_chapter_condition", {left + 4.6f, low + 0.68f, -0.3}, 0.42f);
    card.textStatus->box = {9.2, 0.8};
    card.textStatus->side = Label::Side::Left;
    card.textStatus->look.tint = Colour(0xff9a8au);
    card.stars = AddBar(node, {left + 3.6f, low + 0.66f, -0.3}, {5.6, 0.56}, "ui_fill_gold");
    Picture(card.stars->node, "icon_star", {-3.02, 0.04, -0.3}, {0.84, 0.8});
    card.arrow = Picture(node, "ui_button_gold", {right - 1, low + 0.98f, -0.3}, {2, 1.28}).node;
    Picture(*card.arrow, "icon_next", {0, 0.06, -0.1}, {0.8, 0.86});

    Clips& clips = node.Add<Clips>();
    card.anim = clips;
    BuildChapterLock(card, clips);
    return card;
}

static void BuildBoardChapters(Node& node) {
    Board_Chapters& board = node.Add<Board_Chapters>();
    const BoardFrame frame = BuildFrame(node, "txt_chapters", "blue");
    constexpr float gap = 0.32f, tallest = 8.4f;
    const int count = int(chapterLands.size());
    const float height = std::min((frame.room.Size().y - gap * float(count)) / float(count), tallest);
    for (int chapter = 0; chapter < count; ++chapter) {
        const float y = frame.room.Centre().y + (height + gap) * (float(count - 1) / 2 - float(chapter));
        board.cards.push_back(BuildChapterCard(node, chapter, {0, y}, {std::min(frame.room.Size().x, 12.f), height}));
    }
    const BoardFoot& foot = frame.foot;
    board.allStars = AddBar(foot.node, {foot.left + foot.Rest() / 2 + 0.5f, 0, -0.1}, {foot.Rest() - 1.4f, 0.76}, "ui_fill_gold");
    Picture(foot.node, "icon_star", {foot.left + 0.75f, 0.04, -0.4}, {1.2, 1.14});
}

void AddChaptersBoard() { Templates::Add("Boards/Board_Chapters", BuildBoardChapters); }

}  // namespace orbitfall
