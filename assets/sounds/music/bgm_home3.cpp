// Departure. D major, 104 beats a minute, 32 bars: 74 seconds. Plucked runs in front of everything.
#include "instruments.h"

namespace sound {

// The plucked runs go through all 32 bars, chord by chord. Over them the tune passes from the keys
// in Lift to the strings in Above.
Samples BgmHome3() {
    // First bars of the sections; the chart rows have 4, 8, 8, 8 and 4 bars. Above starts at 12 +
    // 8 = 20, Glide at 28.
    enum { Engines = 0, Runs = 4, Lift = 12, Above = 20, Glide = 28 };
    Song song(104,
        "D | A | Bm | G |"
        "D | A/C# | Bm | G | D | A/C# | Bm | Gadd9 |"
        "D | A/C# | Bm | G | D/F# | A | G | Asus4 A |"
        "G | A | D/F# | Bm | G | A | Bm | Asus4 A |"
        "D | A | Bm | G");
    song.room = 2.5f;

    // One run for each chord.
    const std::string d = "d4 f#4 a4 d5 a4 f#4 a4 f#4 d5 a4 f#5 d5 a4 d5 a4 f#4 |", a = "c#4 e4 a4 c#5 a4 e4 a4 e4 c#5 a4 e5 c#5 a4 c#5 a4 e4 |";
    // Each string is one bar of sixteen steps with its bar line at the end, so a sum of them is a
    // pattern with one bar for each string.
    const std::string b = "b3 d4 f#4 b4 f#4 d4 f#4 d4 b4 f#4 d5 b4 f#4 b4 f#4 d4 |", g = "b3 d4 g4 b4 g4 d4 g4 d4 b4 g4 d5 b4 a4 b4 g4 d4 |";
    // For the bar shared by Asus4 and A: the first eight steps have d, the next eight c# in its
    // place, just as the chord resolves.
    const std::string wait = "d4 e4 a4 d5 a4 e4 a4 e4 c#5 a4 e5 c#5 a4 c#5 a4 e4 |";
    const char* song1 =
        "d4 - a4 - - g4 f#4 g4 | a4 - - - e4 - - . | d4 - b4 - - a4 f#4 a4 | b4 - - - g4 - - . |"
        "f#4 - d5 - - c#5 a4 b4 | c#5 - - - a4 - e5 - | d5 - - b4 - - g4 b4 | a4 - - - c#5 - e5 -";
    const char* above =
        "d5 - - b4 - - g4 b4 | c#5 - - a4 - - e4 a4 | a4 - d5 - f#5 - e5 d5 | d5 - - - b4 - - - |"
        "g5 - - d5 - - b4 d5 | e5 - - c#5 - - a4 c#5 | f#5 - - - d5 - b4 - | a4 - - - c#5 - e5 -";

    Part& pluck = song.Add(Pluck, {.level = -5, .pan = 0.1f, .room = 0.2f, .echo = 0.25f});
    // Four bars, four times round: Engines, Runs and the first half of Lift. The a string also
    // serves A/C#, as it starts on c#4. At Lift + 4 the chords change their order, so the sums
    // below follow the chart bar by bar.
    pluck.Play(Engines, 16, d + a + b + g);
    pluck.Play(Lift + 4, 4, d + a + g + wait);
    pluck.Play(Above, 8, g + a + d + b + g + a + b + wait);
    pluck.Play(Glide, 4, d + a + b + g);
    pluck.Sweep(Engines, 4, 500, 9000);

    Part& lead = song.Add(Keys, {.level = -7, .room = 0.3f, .echo = 0.2f});
    lead.Play(Lift, 8, song1);
    Part& strings = song.Add(Strings, {.level = -7, .room = 0.35f});
    strings.Play(Above, 8, above);
    Part& low = song.Add(Strings, {.level = -13, .pan = -0.3f, .room = 0.3f, .low = "a3"});
    low.Play(Lift, 16, "3 - - - 5 - - -");

    Part& pad = song.Add(Pad, {.level = -11, .room = 0.4f, .duck = 0.2f, .low = "a3"});
    pad.Play(Runs, 28, "* - - -");

    Part& bass = song.Add(Bass, {.level = -9, .duck = 0.4f, .low = "a1"});
    bass.Play(Runs, 8, "1 - - . 1 - . 1");
    bass.Play(Lift, 16, "1 . 1 8 . 1 5 .");
    bass.Play(Glide, 4, "1 - - - - - - -");

    Part& kick = song.Add(Kick, {.level = -12});
    kick.Play(Engines, 32, "x.......x.......");
    song.Kicks(kick);
    Part& clap = song.Add(Clap, {.level = -16, .room = 0.3f});
    clap.Play(Runs, 24, "....x.......x...");
    song.Add(Hat, {.level = -17, .pan = -0.3f}).Play(Engines, 32, "..x...x...x...xo");
    Part& open = song.Add(OpenHat, {.level = -19, .pan = 0.3f});
    open.Play(Above, 8, "......x.......x.");
    Part& crash = song.Add(Crash, {.level = -19, .pan = 0.2f, .room = 0.3f});
    for (int start : {Lift, Above}) crash.Play(start, 1, "x...");
    return song.Loop();
}

} // namespace sound
