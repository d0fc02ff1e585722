#pragma once

#include "game/framework/base/board.h"
#include "game/ui/align.h"
#include "game/ui/widgets/progress_bar.h"

namespace orbitfall {

// What runs out, each with its time. Whatever is over leaves its place to the next.
class MapEvents : public Component {
public:
    struct Entry {
        Own<Node> place;
        Own<Label> time;
        int kind;
    };
    std::vector<Entry> entries;
    Own<Align> column;
    Ref<Node> below;  // goes on where the column ends

    void Shown() override { Refresh(); }
    void Frame() override;
    void OnPressed(int kind);

private:
    void Refresh();
    double nextLook = 0;
    Ref<Node> popup;
};
MapEvents& BuildMapEvents(Node& column, float step);

// The kill pass in the foot: its level, and what the last battles have brought.
class PassStrip : public Component {
public:
    static constexpr float width = 5.5f;
    Own<Label> textLvMax, textTimeReset;
    Own<ProgressBar> process;
    Own<Node> stop, fxVip;  // the latter once the VIP track is bought
    Ref<Node> next;   // the button beside it, which has the rest
    float left = 0, right = 0;

    void Late() override;
    void Refresh();  // also pays what a season has left, when it is over
    void OnPressed();

private:
    Routine RunTo(int kills);
    Running running;
};
PassStrip& BuildPassStrip(Node& foot, float left, float right, Node& next);

}  // namespace orbitfall
