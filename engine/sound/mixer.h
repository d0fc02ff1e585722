// What the voices of Sound are heard as: files, decoding, mixing and the device. None of it tells the game anything but lengths.
#pragma once

#include <string>
#include <string_view>

#include "engine/sound/sound.h"

namespace orbitfall {

class Mixer {
public:
    static void Open(const std::string& folder, bool hasDevice);
    static void Close();
    static float Length(std::string_view name);  // in seconds; 0 if there is no such sound

    static void Begin(Sound::Voice voice, std::string_view name, float volume, bool loops, Sound::Kind kind);
    static void Change(Sound::Voice voice, float volume, float pitch);  // without a click
    static void Forget(Sound::Voice voice);                             // it is over, or faded out
    static void Hold(bool effects, bool all);

    static void Mix(float* samples, int frames);
};

}  // namespace orbitfall
