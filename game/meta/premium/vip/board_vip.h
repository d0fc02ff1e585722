#pragma once

#include "engine/motion/clips.h"
#include "game/data/offers/vip_rules.h"
#include "game/framework/base/board.h"
#include "game/framework/base/events.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/price_tag.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// The crowns of all levels in a row, with one of them in the middle.
class VipCrowns : public Component {
public:
    std::array<Own<Node>, VipRules::Levels> crowns;
    int shown = 0;
    void Place();  // at once
    void Frame() override;

private:
    float middle = 0;
};

// Where the player stands, what each level brings, its pack, and the gift of the day.
class Board_Vip : public Board, public VipRules, public VipWay {
public:
    // --- the player
    Own<Sprite> badge;
    Own<Label> textLevel, textTip;
    Own<ProgressBar> progress;

    // --- the level that is looked at
    Own<VipCrowns> parentVipPreview;
    Own<Label> textPreview, textOnce, textOldPrice, textFree;
    Own<Node> btnPrev, btnNext, content;
    struct Line {
        Own<Sprite> icon, mark;  // reached, or not yet
        Own<Label> text;
    };
    std::array<Line, 4> allTextInfo;
    Own<RewardRow> parentRewardsSpecial, parentRewardsFree;
    Own<PriceTag> btnPack;
    Own<Sprite> btnFree;

    void Created() override;
    void Shown() override;

    void OnPressedButtonBack() override;
    void OnPressedButtonPage(int step);
    void OnPressedButtonVipTopUp();
    void OnPressedButtonPack();
    void OnPressedButtonVipBuyRewardsFree();

private:
    void Refresh();
    void ShowPlayer();
    void ShowLevel();
    void ShowLines(int level);
    void ShowPack();
    void ShowGift();
    void ShowWon(const Granted& granted);

    int vipIndexShow = 0, levelSeen = -1;
};

void AddVipBoard();

}  // namespace orbitfall
