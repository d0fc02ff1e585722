// Plays the sounds that the build has made, by name. What counts as "still playing" follows the frames, so a run without a device
// behaves the same.
#pragma once

#include <string>
#include <string_view>

namespace orbitfall {

class Sound {
public:
    // Whatever is missing, the device or the files, the game goes on without.
    static void Open(const std::string& folder, bool hasDevice);
    static void Close();
    static void Advance();  // once a frame

    using Voice = unsigned;  // 0: none; harmless when it has ended
    enum Kind { Effect, Music };  // music goes on while effects are paused

    // Several of one effect in the same frame are one, as loud as the loudest: added up, they would drown everything. Its voice
    // belongs to the first who asked; the others get none.
    static Voice Play(std::string_view name, float volume, bool loops = false, Kind kind = Effect);
    static void Stop(Voice voice);
    static void SetVolume(Voice voice, float volume);
    static void SetPitch(Voice voice, float pitch);  // 2: an octave higher, and over in half the time
    static bool IsPlaying(Voice voice);
    static float Length(std::string_view name);  // in seconds; 0 if there is no such sound

    // What is asked for meanwhile is heard afterwards, each effect once.
    static void PauseEffects(bool on);
    static void PauseAll(bool on);  // while nobody listens
    static int VoiceCount();

    // The next stretch of what would be heard, left and right in turn: for runs without a device, which take it themselves.
    static void Mix(float* samples, int frames);

private:
    static constexpr int MostVoices = 64;
};

}  // namespace orbitfall
