/*
 * Shows granted rewards as tiles over a board and tells the caller when they are closed.
 * ShowRewards finds the board's cover or builds it, and Show lays out the tiles and holds their
 * amounts back from the resource bar. A press releases the amounts, sends the effects off and
 * starts the hiding, which ends in OffBoard. There the caller's onClose runs, or is handed to the
 * VIP notice if a level was reached.
 */
#include "game/ui/offers/reward_cover.h"

#include <algorithm>

#include "engine/time/time.h"
#include "game/framework/audio_manager.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/popup_notices.h"
#include "game/ui/rewards/bonus_effect.h"
#include "game/ui/rewards/resource_bar.h"

namespace orbitfall {

class RewardCover : public PopupPanel {
public:
    Own<RewardRow> row;
    Own<Popup_Notices> notice;
    Own<Sprite> dusk;
    Own<Node> rays, title;

    void Show(const Granted& newGranted, const Call<>& newOnClose, const RewardStage& stage) {
        // Rewards that are still up are replaced, so their caller is told now, before onClose is
        // overwritten.
        if (node.IsActive()) onClose();
        granted = newGranted;
        PutGemsFirst(granted.items);
        onClose = newOnClose;
        const int count = int(granted.items.size());
        // Up to four tiles share one line. Five stand as 3 and 2, seven as 4 and 3, nine as 5 and
        // 4.
        row->most = count <= 4 ? 4 : count <= 6 ? 3 : count <= 8 ? 4 : 5;
        row->Show(granted.items);
        // Rounds up: seven tiles at four a line make (7 + 3) / 4 = 2 lines. The row hangs down
        // from its node, so each further line lifts it by 0.54 of a tile, half the 1.08 that
        // RewardRow puts between full-sized lines.
        const int lines = (count + row->most - 1) / row->most;
        row->node.SetLocalPosition(Vec2{0, stage.middle + float(lines - 1) * row->tile * 0.54f});
        rays->SetLocalPosition(Vec2{0, stage.middle});
        dusk->look.tint.a = stage.dusk;
        title->Show(stage.hasTitle);
        // What an earlier cover held back is released first, so that amounts do not add up.
        Resource_Bar::LetGo();
        for (const Granted::Item& item : granted.items)
            for (const Counted& one : counted)
                if (one.kind == item.kind) Resource_Bar::HoldBack(one.counter, item.amount);
        // RewardRow gives its tiles one common scale. It must be read before Frame, which
        // overwrites it; Frame then runs before the node shows, so the tiles do not flash at full
        // size.
        size = row->node.Child(0).LocalScale().x;
        since = Time::Real();
        Frame();
        node.Show();
        AudioManager::PlayOneShot(AllClipName::Sfx_CollectSupperPower);
    }

    // One tile after the other springs up.
    void Frame() override {
        // Tile i starts at 0.15 + 0.12 * i seconds and takes 0.25: the third starts at 0.39 and
        // stands at 0.64. Until its turn the clamp holds it near the start of the curve.
        constexpr float first = 0.15f, pause = 0.12f, spring = 0.25f;
        for (int i = 0; i < int(granted.items.size()); ++i) {
            const float passed = (float(Time::Real() - since) - first - pause * float(i)) / spring;
            row->node.Child(i).SetLocalScale(size * Eased(Ease::OutBack, std::clamp(passed, 0.01f, 1.f)));
        }
    }

    void Hidden() override {
        PopupPanel::Hidden();
        // Also covers a cover that is hidden without a press, which would otherwise leave the bar
        // held back.
        Resource_Bar::LetGo();
    }

    // What the bar above counts flies there, but not across the news of a VIP level.
    void OnPressedButtonExit() override {
        Resource_Bar::LetGo();
        for (int i = 0; i < int(granted.items.size()) && granted.vipLevel <= 0; ++i)
            for (const Counted& one : counted)
                if (one.kind == granted.items[size_t(i)].kind) Sub_EfxGcoinExp::CallEffectStatic(one.effect, Vec2(row->node.Child(i).Position()));
        PlayHide();
    }

    void OffBoard() override {
        // Callback and level are taken out and the cover hidden before anyone is told. So the
        // callback may call ShowRewards again: it finds the cover inactive and its new onClose is
        // not lost.
        const Call<> closed = std::exchange(onClose, {});
        const int level = granted.vipLevel;
        node.Hide();
        if (level > 0) notice->ReachedVip(level, closed);
        else closed();
    }

private:
    // Ties a kind of reward to its flying effect and its counter in the bar. Kinds without an
    // entry are neither held back nor flown.
    struct Counted {
        int kind;
        TypeEfxGcoinExp effect;
        TypeResource counter;
    };
    static constexpr Counted counted[] = {{Reward::Coins, TypeEfxGcoinExp::Gcoin, TypeResource::Coins},
                                          {Reward::Gems, TypeEfxGcoinExp::Gem, TypeResource::Gems},
                                          {Reward::Energy, TypeEfxGcoinExp::Energy, TypeResource::Energy}};
    Granted granted;
    Call<> onClose;
    double since = 0;
    float size = 1;
};

static void BuildRewardCover(Node& node) {
    RewardCover& cover = node.Add<RewardCover>();
    node.layer = InterfaceLayer;
    Node& beside = Cover(node, Ink.Faded(0.86f), 1);
    beside.name = "beside";
    beside.Add<ButtonEvents>().eventClick.Add(cover, &PopupPanel::OnPressedButtonExit);
    // The dusk is the sprite of the same node that takes presses beside the panel; Show changes
    // its alpha.
    cover.dusk = *beside.Get<Sprite>();
    Node& panel = Holder(node);
    cover.rays = Holder(panel, {0, 0, 0.2});
    AddRays(*cover.rays, {0, 0}, 15);
    cover.rays->opacity = 0.45f;
    cover.title = TitleRibbon(panel, "txt_rewards", {0, 4.9, -0.2}, 8, "gold").node;
    cover.row = AddRewardRow(panel, {0, 0.6, -0.1}, 10, 2.26f, true);
    cover.btnExit = TextButton(panel, "btn_collect", "txt_collect", "gold", {0, -4.9, -0.2}, {5.2, 1.5}, &PopupPanel::OnPressedButtonExit);
    // Looks for the PopupPanel on the node to give it its clips, so the cover must be added by
    // then. Without them PlayHide would close at once.
    AddPopupClips(node, panel);
}

void ShowRewards(Node& from, const Granted& granted, const Call<>& onClose, const RewardStage& stage) {
    Node& board = BoardOf(from);
    RewardCover* cover = FindPopup<RewardCover>(board);
    if (!cover) {
        cover = &AddPopup<RewardCover>(board, BuildRewardCover);
        // The notice belongs to the board, not to the cover, because it appears after the cover
        // has been hidden.
        cover->notice = AddNotice(board);
    }
    cover->Show(granted, onClose, stage);
}

}  // namespace orbitfall
