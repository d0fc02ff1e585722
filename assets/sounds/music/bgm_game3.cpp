// Battle among machines. E minor, 128 beats a minute, 40 bars: 75 seconds. One riff rules, brass answers.
#include "instruments.h"

namespace sound {

// The chart and the section starts come first, then the tunes in note names, then the parts that
// place them. A tune in note names has to stand over its own chords; the numbered patterns take
// theirs from the chart.
Samples BgmGame3() {
    // Sections by their first bar. The rows of the chart are 4, 8, 8, 8, 4, 4 and 4 bars long, so
    // Steam starts at 28 + 4 = 32 and the song ends at 40. The enumerator Song1 and the tune song1
    // differ only in case: one is a bar number, the other is text.
    enum { Start = 0, Work = 4, Answer = 12, Song1 = 20, Idle = 28, Steam = 32, Full = 36 };
    Song song(128,
        "Em | Em | G | A |"
        "Em | Em | G | A | Em | Em | G | A |"
        "Em | Em | G | A | Em | Em | C | D |"
        "C  | D  | Em | Em | C | D | G | A |"
        "Em | Em | C | B |"
        "Am | C  | D | B |"
        "Em | Em | G | A");

    // The same eight steps all the time; only the ground moves under them.
    const char* riff =
        "e3! . e3 g3 . e3 a3 g3 e3 . e3 b3 . a3 g3 d3 | e3! . e3 g3 . e3 a3 g3 e3 . e3 d4 . b3 a3 g3 |"
        "g3! . g3 b3 . g3 d4 b3 g3 . g3 d4 . b3 a3 g3 | a3! . a3 c#4 . a3 e4 c#4 a3 . a3 e4 . c#4 b3 a3";
    const char* song1 =
        "g4 - - e4 - - c5 b4 | a4 - - f#4 - - d5 c5 | b4 - - - e5 - - - | e5 - - d5 b4 - g4 - |"
        "e5 - - c5 - - g4 c5 | f#5 - - d5 - - a4 d5 | g5 - - - d5 - b4 - | a4 - c#5 - e5 - a5 -";

    Part& machine = song.Add(Pluck, {.level = -6, .pan = 0.2f, .room = 0.1f, .echo = 0.15f, .duck = 0.2f});
    // The riff is spelled out for Em, Em, G and A, and 16 bars are as far as it fits: four times
    // round, through Start, Work and the first half of Answer. From bar 16 the chart goes to C and
    // D, so the riff waits until Full brings its four chords back.
    machine.Play(Start, 16, riff);
    machine.Play(Full, 4, riff);
    machine.Sweep(Start, 4, 700, 9000);
    Part& cogs = song.Add(Pluck, {.level = -13, .pan = -0.4f, .room = 0.2f, .echo = 0.3f, .duck = 0.2f, .low = "e4"});
    cogs.Play(Song1, 8, "1 . 5 8 . 5 1 . 5 . 8 5 . 1 5 .");
    cogs.Play(Steam, 8, "1 . 5 8 . 5 1 . 5 . 8 5 . 1 5 .");

    Part& brass = song.Add(Brass, {.level = -6, .pan = -0.1f, .room = 0.2f, .duck = 0.15f, .low = "e3"});
    // Four bars played twice. The first and third are empty, which leaves them to the riff, and
    // the brass comes in on the second and fourth. At Full it plays in all four.
    brass.Play(Answer, 8, ". . . . . . . . | . . *! . * - - . | . . . . . . . . | . . *! . * . *! -");
    brass.Play(Full, 4, "*! . . . . . * . | . . *! . * - - . | *! . . . . . * . | . . *! . * . *! -");
    Part& lead = song.Add(Lead, {.level = -5, .room = 0.15f, .echo = 0.2f, .duck = 0.1f});
    lead.Play(Song1, 8, song1);
    Part& strings = song.Add(Strings, {.level = -12, .room = 0.3f, .duck = 0.3f, .low = "b3"});
    strings.Play(Song1, 16, "3 - - - 5 - - -");
    Part& pad = song.Add(Pad, {.level = -14, .room = 0.3f, .duck = 0.5f, .low = "b3"});
    pad.Play(Work, 36, "* - - -");

    Part& bass = song.Add(Bass, {.level = -7, .duck = 0.45f, .low = "e1"});
    bass.Play(Start, 20, "1! . 1 3 . 1 8 . 1 . 1 5 . 8 5 .");
    bass.Play(Song1, 8, "1! . 1 . 1 . 1 . 1 . 1 . 1 . 8 .");
    bass.Play(Idle, 4, "1! . . . . . 1 . . . . . 1 . 1 .");
    bass.Play(Steam, 4, "1 1 1 1 1 1 1 1");
    bass.Play(Full, 4, "1! . 1 3 . 1 8 . 1 . 1 5 . 8 5 .");
    Part& crunch = song.Add(Crunch, {.level = -10, .room = 0.05f, .duck = 0.3f, .low = "e2"});
    crunch.Play(Work, 16, "1! . . . . . . . . . 1 . . . . . | 1! . . . . . . . . . 1 . 1 . 1 .");
    crunch.Play(Song1, 8, "1! - - - - - 1 - 1 - - - - - 1 -");
    crunch.Play(Full, 4, "1! . . . . . 1 . . . 1 . . . 1 .");

    Part& kick = song.Add(Kick, {.level = -8});
    kick.Play(Start, 28, "X...X...X...X...");
    kick.Play(Idle, 4, "X.......X.......");
    kick.Play(Steam, 8, "X...X...X...X...");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -10, .room = 0.15f});
    // Starts at bar 4 and runs for 23 bars, up to bar 26, so that the fill has bar Song1 + 7 = 27
    // to itself.
    snare.Play(Work, 23, "....X.......X..o");
    snare.Play(Song1 + 7, 1, "....X..xX.x.XXxX");
    // 2, 3, 8 and 16 strokes in the four bars, growing towards Full.
    snare.Play(Steam, 4, "....x.......x... | ....x...x...x... | x.x.x.x.x.x.x.x. | xxxxxxxxXXXXXXXX");
    snare.Play(Full, 4, "....X.......X..o");
    // The hammer plays only in Start and Idle, the two sections where the snare is silent.
    Part& hammer = song.Add(Tom, {.level = -13, .pan = 0.35f, .room = 0.25f});
    hammer.Play(Start, 4, "......x...x.....");
    hammer.Play(Idle, 4, "..x..x..x..x..xx");
    Part& hat = song.Add(Hat, {.level = -15, .pan = -0.25f});
    hat.Play(Work, 24, "xoxxoxxoxoxxoxxo");
    hat.Play(Full, 4, "xoxxoxxoxoxxoxxo");
    song.Add(OpenHat, {.level = -17, .pan = 0.2f}).Play(Start, 28, "..x...x...x...x.");
    Part& crash = song.Add(Crash, {.level = -15, .pan = 0.2f, .room = 0.1f});
    for (int start : {Work, Answer, Song1, Full}) crash.Play(start, 1, "X...");
    song.Add(Riser, {.level = -13, .room = 0.2f}).Play(Steam + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
