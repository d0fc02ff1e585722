#include "game/home/map/map_sides.h"

#include "engine/motion/glide.h"
#include "engine/time/time.h"
#include "game/data/data_tutorials.h"
#include "game/data/stages/ranking_rules.h"
#include "game/framework/base/language_manager.h"
#include "game/home/map/board_maps.h"

namespace orbitfall {

void MapSides::Refresh() {
    StopRoutines();
    const bool isLearning = DataTutorials::IndexTutorial() <= 1;
    for (const Entry& entry : entries) {
        const bool isOpen = !entry.isMode || MapMode::Of(entry.board).IsKnown();
        entry.button->Show(isOpen && !isLearning);
        entry.button->SetLocalScale(1);
    }
    modes->node.Child(0).SetLocalPosition(Vec2{});  // it may have been on its way
    modes->SetAlign(false);
    if (!effectRankUp->Parent()->IsShown() || !RankingRules::IsUpdateRankPoint) return effectRankUp->Hide();
    effectRankUp->Show();
    RankingRules::IsUpdateRankPoint = 0;
}

void MapSides::Introduce(const MapMode& mode) {
    Refresh();
    for (const Entry& entry : entries)
        if (entry.isMode && entry.board == mode.board) Start(FlyIn(entry.button));
}

Routine MapSides::FlyIn(Ref<Node> button) {
    constexpr int frames = 21;
    constexpr float large = 2.4f;
    const Vec2 place = button->LocalPosition(), from = button->Parent()->ToLocal({0, Popup_Unlock::crowdHeight});
    for (int i = 1; i <= frames; ++i) {
        const float share = Eased(Ease::InOutQuad, float(i) / frames);
        button->SetLocalPosition(Mix(from, place, share));
        button->SetLocalScale(Mix(large, 1.f, share));
        co_await NextFrame();
    }
    co_await ScaleTo(*button, 1.25f, 0.08f, Ease::OutQuad);
    co_await ScaleTo(*button, 1, 0.14f);
}

void MapSides::Late() {
    const bool isPulled = node.GetAbove<Board_Maps>()->IsPulled();
    node.opacity = Toward(node.opacity, isPulled ? 0.6f : 1, 4 * Time::FrameLength);
}

void Popup_Unlock::Tell(BoardID board, std::string_view header, std::string_view info, const Call<>& exit) {
    crowd->DestroyChildren();
    BuildCrowd(*crowd, board);
    SetPopup(Say(header), Say(info), {}, exit);
}

}  // namespace orbitfall
