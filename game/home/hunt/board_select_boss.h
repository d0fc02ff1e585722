#pragma once

#include "engine/motion/clips.h"
#include "game/framework/base/board.h"
#include "game/ui/offers/reward_row.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/land_window.h"

namespace orbitfall {

// One boss on its poster: it bursts out of the land where it lives. Until it was beaten there, only its shape is known.
class Tab_Boss : public Component {
public:
    Own<Node> button;                // all of the card
    Own<LandWindow> land, cover;
    Own<Sprite> figure, glow, btnIconRenderer;
    Own<Label> textBossName, textBossPower, textCover;
    Own<RewardRow> parentRewards;
    Own<Node> bossLock, bossUnlock;  // what only a locked one shows, and only an open one
    Own<Clips> anim;
    Vec2 room;                       // of the figure; it may rise above the card

    void Show(int boss);
    void ShakeLock() { anim->Play("Locked", 1); }

private:
    void ShowFigure(int boss, bool isKnown);
};

// The bosses of the campaign, one below the other.
class Board_SelectBoss : public Board, public SelectBossWay {
public:
    Own<ListFiller> tabs;

    void Shown() override;
    void OnPressedButtonBack() override;
    void OnPressedTab(int place);
    void OnSelectBoss(int indexBoss);
    void ShowTab(Node& cell, int place);
};

void AddSelectBossBoard();

}  // namespace orbitfall
