#pragma once

#include "game/home/map/map_zone.h"
#include "game/home/map/stage_behaviour.h"
#include "game/ui/lists/scroll_view.h"

namespace orbitfall {

// Shows only what is near the screen of all that stands on a long strip.
class MapStrip : public Component {
public:
    void Add(Node& piece, float below, float above);  // how far it reaches from where it stands
    void Shown() override { Late(); }
    void Late() override;

private:
    struct Piece {
        Ref<Node> node;
        float from, to;
    };
    std::vector<Piece> pieces;
};

// Enemies over a land that the player has not crossed yet.
class MapPatrol : public Component {
public:
    int stage = 0;  // they block the way to it
    Own<Node> flight;
    void Shown() override;
};

// Marks a stage; the player's ship flies there and waits on the road before it.
class MapTarget : public Component {
public:
    Own<Node> ship, ring;
    Own<Sprite> shipRenderer;
    void PutOn(Node& stage, Vec2 comesFrom);
    void Shown() override;
    Vec2 Place() const { return node.LocalPosition(); }

private:
    void ShowShip();
    Routine Fly(Vec2 from, Vec2 to);
    Ref<Node> marked;
};

// One chapter of the campaign, from its first stage upwards.
class Chapter : public Component {
public:
    int chapterIndex = 0;
    Own<ScrollView> scrollView;
    Own<Node> parentStages, parentSubStages, parentZones;
    Own<MapTarget> stageTarget;
    Own<Node> requireLevels, requireCommingSoonLevels;  // say why something cannot be chosen yet

    int FirstStage() const;
    int LastStage() const;
    Stage_Behaviour& Stage(int stageIndex) const;
    Stage_Behaviour& Branch(int branchIndex) const;
    Zone* Gate(int zoneIndex) const;  // none: it belongs to another chapter

    void MoveTarget(const Stage_Behaviour& stage);
    void ScrollTo(Vec2 place);
    void ShowSign(Node& sign, const Node& over);
    bool IsInView(Vec2 place, float edge = 1.7f) const;
    int ZoneInView() const;
};

// The mark of a chapter that was just reached; -1: of any.
class CheckUnlockNewChapter : public Component {
public:
    Own<Node> focus;
    int chapter = -1;
    void Shown() override;

private:
    Routine Watch();
};

void BuildChapter(Node& root, int chapterIndex);

}  // namespace orbitfall
