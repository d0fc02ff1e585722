// March. A minor, 120 beats a minute, 36 bars: 72 seconds. Toms and low strings; the lead says little.
#include "instruments.h"

namespace sound {

// The marching line is put together from one string for each chord, in the order of the chart. The
// other tunes are whole texts for eight bars. In both cases the chart has the say, and the notes
// must follow it.
Samples BgmGame6() {
    // First bars of the sections; the chart rows have 4, 8, 8, 8, 4 and 4 bars. Breath starts at
    // 20 + 8 = 28 and the song ends at 36.
    enum { Drums = 0, March = 4, Voice = 12, Siege = 20, Breath = 28, Last = 32 };
    Song song(120,
        "Am | Am | F | E |"
        "Am | Dm | F | E | Am | Dm | F | E |"
        "Am | Dm | F | E | Am | C | F | E |"
        "Dm | Am | F | C | Dm | Am | E | E |"
        "F  | Dm | Am | E |"
        "Am | Dm | F | E");

    // The low strings march on each chord's own steps.
    const std::string a = "a2! . a2 a2 c3 . a2 . e3 . d3 . c3 . a2 . |", d = "d3! . d3 d3 f3 . d3 . a3 . f3 . e3 . d3 . |";
    const std::string f = "f3! . f3 f3 a3 . f3 . c4 . a3 . g3 . f3 . |", e = "e3! . e3 e3 g#3 . e3 . b3 . g#3 . e3 . e3 . |";
    // One bar, needed only for the C in the second half of Voice. Like the others it ends in a bar
    // line, so the strings can be joined in any order. They are std::string because plain literals
    // cannot be added with a plus.
    const std::string c = "c3! . c3 c3 e3 . c3 . g3 . e3 . d3 . c3 . |";
    const char* voice =
        "a4 - - - e5 - - - | d5 - - - - - . . | c5 - - - a4 - f4 - | e4 - - - - - . . |"
        "a4 - - - c5 - e5 - | g5 - - - - - e5 . | f5 - - - c5 - a4 - | b4 - - - g#4 - - .";
    const char* siege =
        "f5 - - d5 - - a4 d5 | e5 - - c5 - - a4 c5 | a4 - - c5 - - f5 e5 | e5 - - - g5 - e5 - |"
        "a5 - - f5 - - d5 f5 | e5 - - - a5 - e5 - | g#5 - - - e5 - b4 - | e5 - - - - - . .";

    Part& strings = song.Add(Strings, {.level = -6, .pan = -0.1f, .room = 0.25f, .duck = 0.15f});
    // Am, Dm, F and E three times over: the eight bars of March and the first four of Voice. From
    // Voice + 4 the second chord is C, so the next line swaps d for c.
    strings.Play(March, 12, a + d + f + e);
    strings.Play(Voice + 4, 4, a + c + f + e);
    strings.Play(Last, 4, a + d + f + e);
    Part& high = song.Add(Strings, {.level = -9, .pan = 0.2f, .room = 0.4f, .low = "a3"});
    // The high strings take over while the low ones rest, from bar 20 to bar 31.
    high.Play(Siege, 8, "1 1 3 1 5 1 3 1");
    high.Play(Breath, 4, "5 - - - 3 - - -");
    Part& lead = song.Add(Lead, {.level = -6, .room = 0.3f, .echo = 0.3f});
    lead.Play(Voice, 8, voice);
    lead.Play(Siege, 8, siege);
    Part& horns = song.Add(Brass, {.level = -8, .room = 0.3f, .duck = 0.1f, .low = "a2"});
    horns.Play(Drums, 4, "*! - - - - - - - | . . . . . . . . | *! - - - - - - - | *! - - - * - * -");
    horns.Play(Siege, 8, "*! - . . * . . .");
    Part& pad = song.Add(Pad, {.level = -13, .room = 0.5f, .duck = 0.2f, .low = "a3"});
    pad.Play(March, 32, "* - - -");

    Part& bass = song.Add(Bass, {.level = -9, .duck = 0.4f, .low = "e1"});
    bass.Play(Drums, 28, "1! . 1 1 . . 1 .");
    bass.Play(Breath, 4, "1 - - - - - - -");
    bass.Play(Last, 4, "1! . 1 1 . . 1 .");
    Part& riff = song.Add(Crunch, {.level = -11, .room = 0.1f, .duck = 0.2f, .low = "e2"});
    riff.Play(Voice, 8, "1! - - - - - - -");
    riff.Play(Siege, 8, "1! . 1 1 . . 1 1");

    Part& tom = song.Add(Tom, {.level = -6, .pan = 0.1f, .room = 0.3f});
    tom.Play(Drums, 28, "X..xx.x.X..xx.xx | X..xx.x.X.xxXxxx");
    tom.Play(Breath, 4, "X.......x.......");
    tom.Play(Last, 4, "X..xx.x.X..xx.xx | X..xx.x.X.xxXxxx");
    Part& kick = song.Add(Kick, {.level = -9});
    // The kick stops for Breath and leaves those four bars to the toms.
    kick.Play(Drums, 28, "X.......X.......");
    kick.Play(Last, 4, "X.......X.......");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -11, .pan = -0.15f, .room = 0.3f});
    snare.Play(March, 24, "....x..o....x.oo | ....x..o.o..xxxx");
    // Breath has two bars without snare, then eight strokes and then sixteen to bring in Last.
    snare.Play(Breath + 2, 2, "o.o.o.o.o.o.o.o. | ooooxxxxxxxxXXXX");
    snare.Play(Last, 4, "....x..o....x.oo | ....x..o.o..xxxx");
    Part& crash = song.Add(Crash, {.level = -14, .pan = 0.25f, .room = 0.3f});
    for (int start : {Drums, March, Voice, Siege, Last}) crash.Play(start, 1, "X...");
    song.Add(Riser, {.level = -15, .room = 0.3f}).Play(Breath + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
