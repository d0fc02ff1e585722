#pragma once

#include "engine/draw/line.h"
#include "game/framework/base/board.h"
#include "game/framework/base/events.h"
#include "game/meta/hangar/lab/stat_upgrade.h"
#include "game/ui/marker.h"
#include "game/ui/popup_notices.h"
#include "game/ui/screen/talent_demo.h"
#include "game/ui/ways.h"
#include "game/ui/widgets/progress_bar.h"
#include "game/ui/widgets/tab_manager.h"

namespace orbitfall {

// Tells of a new ability, or asks for stars and gems for the next lab level.
class Tech_Popup : public PopupPanel {
public:
    Own<Label> textHeader, textNotice, textDescr, textCondition;
    Own<Sprite> iconAbility;
    Own<Node> parentUpgradeTechLab, btnOk;
    Own<PriceTag> btnUpgradeGems;
    Call<> onUpgraded;

    void SetNoticeInfo(int stat, int ability);
    void SetNoticeInfo_2();
    void OnPressedButtonConfirm();
};

// The ten abilities of a basic stat.
class AbilityPanel : public Component {
public:
    struct Cell {
        Own<Sprite> slot, icon;
    };
    std::array<Cell, 10> folded, unfolded;
    Own<Label> textCount, textAbiName, textAbiInfo;
    Own<Node> list, btnUnfold, abiSelected;
    int stat = 0;

    void SetStat(int newStat);
    void OnSelectTechStatAbility(int ability);
    void OnPressedButtonTip();
};

// Grows from the chosen row to the part of the ship that it makes stronger.
class StatLine : public Component {
public:
    std::array<Own<Line>, 3> lines;                 // rim, line and light
    float edge = 0;                                 // where it goes up
    void Lead(Vec2 row, Vec2 mark, Node& signs);    // the signs light up when it is there
    void Frame() override;

private:
    std::vector<Vec2> way;
    float length = 0, drawn = 0;
    Ref<Node> lit;
};

// Coins make the player's basics and talents stronger, gems the lab.
class Board_TechLab : public Board, public LabWay {
public:
    static inline bool isOpenTabTalent = false, isOpenUpgrade = false;  // seen in this run

    static constexpr float talentShip = -0.75f;  // it stands lower and smaller to leave room for what it shows

    void Created() override;
    void Shown() override;
    void OnPressedButtonBack() override;

    void OnTab(int tabIndex);
    void OnSelectTechStat(int stat);
    void OnUpgradeTechStat(int stat);
    void OnUpgraded();
    void OnLabUpgraded();
    void OnPressedButtonUpgrageTechLab();
    void OnPressedButtonUseTalent();
    void OnPressedButtonVip() { VipWay::Open(); }
    void Refresh();

    Own<Tab_Manager> tabs;
    std::array<Own<Node>, 2> parentTabs;
    std::vector<Ref<Stat_Upgrade>> allStatUpgrade;  // by stat
    Own<Sprite> iconStat;
    Own<Label> textName, textLevel, textDescr;
    Own<Node> ship, lit;
    Own<TalentDemo> talentDemo;
    std::array<Own<Sprite>, 2> marks;               // where the stat helps the ship
    Own<StatLine> lineRenderer;
    Own<Label> textUse, textUpgrade;
    Own<AbilityPanel> abilities;
    Own<Label> textTechLevel;
    Own<ProgressBar> starProgress;
    Own<Node> btnTLUpgrade;
    Own<Node> btnBack;
    Own<Tech_Popup> techPopupScript;
    Own<Popup_Notices> popupNoCoins;

private:
    void ShowStat();
    void ShowLesson();
    Routine PointBack();
    int crtStat = 0;
    Marker efxFocusButton{Marker::ButtonGlow};
};

void AddTechLabBoard();

}  // namespace orbitfall
