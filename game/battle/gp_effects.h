#pragma once

#include "engine/draw/sprite.h"

namespace orbitfall {

// Darkens the field while time is slow.
class GP_Effects : public Component {
public:
    Own<Sprite> coverRenderer;
    void Frame() override;
};

// Plays the battle's tracks in turn, never the same one twice.
class GP_SoundTracks : public Component {
public:
    void Started() override { Start(PlayTracks()); }

private:
    Routine PlayTracks();
};

}  // namespace orbitfall
