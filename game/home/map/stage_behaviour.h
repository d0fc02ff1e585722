// What stands on the campaign's map: its stages with their stars, and the road between them.
#pragma once

#include <array>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"
#include "engine/motion/flight_path.h"
#include "engine/scene/signal.h"

namespace orbitfall {

enum class StageType { Normal, MiniBoss, Boss, Combat };  // Combat: a branch

// A row for each difficulty mode.
class StageStars : public Component {
public:
    struct Row {
        int slots = 0;  // 0: the mode is not open
        int stars = 0;
    };
    std::array<Row, 3> rows;
    void Paint(Painter& painter) override;
};

// From one stage to the next.
class StageRoad : public Component {
public:
    FlightPath way;  // from the middle of one to that of the other, around the node
    bool isLit = false;
    void Paint(Painter& painter) override;
};

class Stage_Behaviour : public Component {
public:
    StageType stageType = StageType::Normal;
    Call<Stage_Behaviour*> onClick;
    Own<Sprite> stageRenderer;
    Own<Label> textStageIndex;
    Own<StageStars> parentStars;
    Ref<StageRoad> lineTransform;  // none at the end of a chapter
    Ref<Sprite> bossObj;           // above boss stages
    Ref<Stage_Behaviour> rootLine; // the stage from which a branch leads

    int StageIndex() const;
    bool IsLocked() const;
    void OnPressedButtonStage() { onClick(this); }
    void SetStars();

    void Shown() override { SetStars(); }  // whenever it comes into view

private:
    void SetStageMaster(int countStars);
    void SetStageBranch();
};

}  // namespace orbitfall
