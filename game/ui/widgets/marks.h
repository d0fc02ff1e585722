// Signs that boards put on things. Each is made when it is first shown, and may be asked again at any time:
//   ShowDot(*btnTechLab, Focus_System::IsHasFocusUpgrade());
//   ShowTag(cell, Say("txt_new"));
#pragma once

#include <string>
#include <string_view>

#include "engine/draw/label.h"
#include "engine/draw/sprite.h"

namespace orbitfall {

void ShowDot(Node& thing, bool on = true);     // something waits here
void WatchDot(Node& thing, bool (*isOn)());    // the same, asked again every second
void ShowLock(Node& thing, bool on = true);    // not yet
void ShakeLock(Node& thing);                   // it was pressed all the same
void ShowTaken(Node& thing, bool on = true);   // dark, with a green check: the player has had it
void ShowVideo(Node& button, bool on = true);  // a video brings this
// a few words on its upper edge; none: no tag
void ShowTag(Node& thing, std::string_view text, std::string_view colour = "red", Vec2 shift = {});

void SetGrey(Node& thing, bool on = true);     // with all pictures on it; before a lock is put there

// Parts a list. The label that it gives stands at the right, for a number or a countdown.
Label& SectionHeading(Node& under, std::string_view text, At at, float width);

// What belongs to ranks: "ui_slot_" for frames, "ui_rank_" for the ground of a letter.
std::string RankPicture(std::string_view kind, int rank);
Colour RankLight(int rank);

// The letter of a rank on its colour.
class RankBadge : public Component {
public:
    Own<Sprite> plate;
    Own<Label> letter;
    void Show(int rank);
};
RankBadge& AddRankBadge(Node& under, At at, int rank = 0, float height = 0.62f);

// Stars or points in a row; the last one may be half.
class MarkRow : public Component {
public:
    std::string_view picture = "icon_star", empty;  // of those that count, and of the other places
    float count = 0;
    int places = 0;                                 // at least
    float size = 0.3f, step = 0.3f;                 // their height, and from one to the next
    Colour tint;
    Label::Side side = Label::Side::Centre;         // where the node stands
    void Paint(Painter& painter) override;
};
MarkRow& AddStars(Node& under, At at, float size, Label::Side side = Label::Side::Centre);
MarkRow& AddPips(Node& under, At at, int places);   // to the right

}  // namespace orbitfall
