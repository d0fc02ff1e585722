// Battle in wide space. A minor, 140 beats a minute, 44 bars: 75 seconds. Runs in front, the lead enters late.
#include "instruments.h"

namespace sound {

// The parts are written over one chord chart, section by section. Where two Play calls of a part
// follow each other, the bar counts have to meet without a gap: the bass takes 28 + 4 + 4 + 8 = 44
// bars, the whole song.
Samples BgmGame2() {
    // First bars of the sections, which must agree with the rows of the chart: 4, 8, 8, 8, 4, 4
    // and 8 bars. Void thus starts at 4 + 8 + 8 + 8 = 28. A longer row moves every section after
    // it.
    enum { Drive = 0, Runs = 4, Wider = 12, Voice = 20, Void = 28, Climb = 32, Peak = 36 };
    Song song(140,
        "Am | F | C | G |"
        "Am | F | C | G | Am | F | C/E | G |"
        "Am | F | C | G | Dm | F | C/E | E |"
        "Am | F | C | G | Am | F | Dm | E |"
        "F  | C/E | Dm | Am |"
        "F  | G | Am | E |"
        "Am | F | C | G | F | G | Am | Am");

    // Four bars for Am, F, C and G. Over the eight bars of Runs they go round twice, since the
    // chart repeats these chords there with only C/E in place of C. At Peak they stop after four
    // bars, because F, G, Am and Am follow.
    const char* runs =
        "a4 e4 c5 a4 e5 c5 a4 e4 a4 c5 e5 a5 e5 c5 b4 c5 | a4 f4 c5 a4 f5 c5 a4 f4 a4 c5 f5 a5 f5 c5 a4 c5 |"
        "g4 e4 c5 g4 e5 c5 g4 e4 g4 c5 e5 g5 e5 c5 d5 e5 | g4 d4 b4 g4 d5 b4 g4 d4 g4 b4 d5 g5 d5 b4 g4 b4";
    const char* voice =
        "a4 - - - e5 - - - | c5 - - - - - a4 c5 | g4 - - - c5 - e5 - | d5 - - - b4 - - - |"
        "e5 - - - a5 - - - | f5 - - - c5 - a4 - | d5 - - - f5 - a5 - | g#5 - - - e5 - b4 -";
    const char* peak =
        "a5 - - e5 - - d5 c5 | c5 - - a4 - - f5 e5 | g5 - - e5 - - c5 d5 | d5 - - b4 - - g4 b4 |"
        "a4 - c5 - f5 - a5 - | b5 - - g5 - - d5 g5 | a5 - - - e5 - c5 - | a4 - - - - - . .";

    Part& run = song.Add(Pluck, {.level = -6, .pan = 0.1f, .room = 0.15f, .echo = 0.25f, .duck = 0.15f});
    run.Play(Runs, 8, runs);
    run.Play(Peak, 4, runs);
    Part& wide = song.Add(Pluck, {.level = -7, .pan = -0.2f, .room = 0.2f, .echo = 0.3f, .duck = 0.2f, .low = "a4"});
    wide.Play(Wider, 16, "1 5 8 10 12 10 8 5 1 5 8 12 14 12 10 8");
    wide.Play(Climb, 4, "1 5 8 10 12 10 8 5 1 5 8 12 14 12 10 8");
    // The sweep covers just the four bars of Climb, so it reaches 9000 as Peak begins.
    wide.Sweep(Climb, 4, 600, 9000);

    Part& lead = song.Add(Lead, {.level = -5, .room = 0.2f, .echo = 0.3f, .duck = 0.1f});
    lead.Play(Voice, 8, voice);
    lead.Play(Peak, 8, peak);
    Part& strings = song.Add(Strings, {.level = -10, .room = 0.4f, .duck = 0.2f, .low = "e4"});
    strings.Play(Wider, 16, "1 - - - 3 - - -");
    strings.Play(Void, 4, "5 - - - 8 - - -");
    strings.Play(Peak, 8, "3 - - - 5 - - -");

    Part& pad = song.Add(Pad, {.level = -12, .room = 0.5f, .duck = 0.4f, .low = "a3"});
    pad.Play(Drive, 44, "* - - -");

    Part& bass = song.Add(Bass, {.level = -8, .duck = 0.5f, .low = "e1"});
    bass.Play(Drive, 28, "1! . . 1 . . 8 . 1 . . 1 . 1 8 .");
    bass.Play(Void, 4, "1 - - - - - - -");
    bass.Play(Climb, 4, "1 . 1 . 1 . 1 .");
    bass.Play(Peak, 8, "1! . . 1 . . 8 . 1 . . 1 . 1 8 .");
    Part& riff = song.Add(Crunch, {.level = -10, .room = 0.1f, .duck = 0.3f, .low = "e2"});
    riff.Play(Drive, 4, "1! - - 1 - - - - 1 - - 1 - 1 1 -");
    riff.Play(Voice, 8, "1! - - - - - - - 1 - - - - - 1 -");
    riff.Play(Peak, 8, "1! - - 1 - - - - 1 - - 1 - 1 1 -");

    Part& kick = song.Add(Kick, {.level = -9});
    kick.Play(Drive, 28, "X.....x.X....... | X.....x.X.....x.");
    kick.Play(Void, 4, "X...............");
    kick.Play(Climb, 4, "X...X...X...X...");
    kick.Play(Peak, 8, "X.....x.X..x.... | X.....x.X.....x.");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -9, .room = 0.2f});
    // The pattern stops after bar 26 and leaves bar 27 to the fill at Voice + 7. With 28 bars here
    // the two would sound together.
    snare.Play(Drive, 27, "....X.......X... | ....X.......X.o.");
    snare.Play(Voice + 7, 1, "....X...xx..XXxX");
    // The strokes go from four in a bar to eight and then sixteen, and the marks from o over x to
    // X. This is the way up to Peak.
    snare.Play(Climb, 4, "o...o...o...o... | o...x...o...x... | x.x.x.x.x.x.x.x. | xxxxxxxxXXXXXXXX");
    snare.Play(Peak, 8, "....X.......X... | ....X.......X.oo");
    Part& hat = song.Add(Hat, {.level = -15, .pan = -0.25f});
    hat.Play(Drive, 28, "x.xox.xox.xox.xo");
    hat.Play(Peak, 8, "x.xox.xox.xox.xo");
    song.Add(OpenHat, {.level = -18, .pan = 0.25f}).Play(Voice, 8, "..x...x...x...x.");
    Part& crash = song.Add(Crash, {.level = -14, .pan = 0.2f, .room = 0.2f});
    // Climb is left out: it builds up without a crash and saves it for the first beat of Peak.
    for (int start : {Drive, Runs, Wider, Voice, Void, Peak}) crash.Play(start, 1, "X...");
    song.Add(Riser, {.level = -13, .room = 0.3f}).Play(Climb + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
