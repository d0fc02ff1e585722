#pragma once

#include "game/data/daily/key_boxes.h"
#include "game/data/daily/quest_rules.h"
#include "game/framework/base/board.h"
#include "game/ui/lists/list_filler.h"
#include "game/ui/popup_notices.h"
#include "game/ui/widgets/living_text.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// One quest, with the step that counts now.
class Quest_Bar : public Component {
public:
    Own<Sprite> ground, frame, icon;
    Own<Label> textQuestName, textQuestInfo, textQuestProgress;
    Own<ProgressBar> questProgress;
    struct KeyReward {
        Own<Sprite> icon;
        Own<Label> count;
    };
    std::array<KeyReward, 2> keys;
    Own<Node> button;
    void Show(int quest, bool isNext);  // the first that can be collected
};

// A box above the quests: its keys, and when it opens for free.
struct KeyBoxTile {
    Own<Node> button;
    Own<Label> keys, time;
};

class Board_Quest : public Board, public QuestRules {
public:
    std::array<KeyBoxTile, KeyBoxes::Kinds> boxes;
    Own<ListFiller> quests;
    Own<Label> textQuestClear, textCAQRemain;
    Own<Node> parentCollect, btnCAQCollect;

    void Created() override;
    void Shown() override;
    void Frame() override;
    void OnPressedButtonBack() override;
    void OnPressedButtonOpenBox(int box);
    void OnPressedQuest(int place);
    void OnPressedButtonCAQCollect();
    void ShowQuest(Node& cell, int place);

private:
    void Refresh();
    void RefreshBoxes();
    void OnQuestGo(int quest);
    void OnQuestCollect();
    void ShowKeys(const Granted& granted, Node& from);
    void CheckIn() { OnUpdateQuestValue(QuestRules::CheckIn, 1), Refresh(); }
    std::vector<int> shown;  // quests, as they are listed
    int asked = -1;          // whose video runs
    double nextLook = 0;
};

void AddQuestBoard();

}  // namespace orbitfall
