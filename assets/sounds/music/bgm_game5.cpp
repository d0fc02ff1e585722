// Triumph. D major, 144 beats a minute, 44 bars: 73 seconds. The brass has the tune, the kick never rests.
#include "instruments.h"

namespace sound {

// The tune moves between two parts: the brass has it in Theme, Again and Glory, the lead in
// Chorus. The second brass part, stabs, plays only in Call and Chorus, where the first one is
// silent.
Samples BgmGame5() {
    // First bars, to be kept in step with the chart rows of 4, 8, 8, 8, 4, 4 and 8 bars. Glory
    // starts at 32 + 4 = 36 and ends the song at 44.
    enum { Call = 0, Theme = 4, Again = 12, Chorus = 20, Calm = 28, Rise = 32, Glory = 36 };
    Song song(144,
        "D  | G | Bm | A |"
        "D  | G | Bm | A | D | G | Em | A |"
        "D  | G | Bm | A | D/F# | G | Em | A |"
        "G  | A | D | Bm | G | A | D | D |"
        "Bm | G | D/F# | A |"
        "Em | G | A | A |"
        "D  | G | Bm | A | G | A | D | D");

    const char* theme =
        "d4 - a4 - - g4 f#4 g4 | g4 - - - - . b4 d5 | b4 - f#5 - - e5 d5 b4 | a4 - - - e4 - a4 - |"
        "f#4 - d5 - - b4 a4 b4 | b4 - d5 - - g5 d5 b4 | g4 - b4 - e5 - d5 b4 | c#5 - - - e5 - a5 -";
    const char* chorus =
        "b4 - - d5 - - g5 f#5 | e5 - - c#5 - - a4 e5 | f#5 - - d5 - - a4 d5 | d5 - - b4 - - f#5 e5 |"
        "d5 - - g5 - - b5 a5 | a5 - - e5 - - c#5 e5 | d5 - - - a5 - f#5 - | d5 - - - - - . .";

    Part& brass = song.Add(Brass, {.level = -5, .room = 0.2f, .echo = 0.1f, .duck = 0.1f});
    brass.Play(Theme, 8, theme);
    brass.Play(Again, 8, theme);
    // Only the first four of the theme's eight bars fit here. Glory opens with D, G, Bm and A like
    // Theme but goes on with G, A, D and D, so the next line gives it an ending of its own.
    brass.Play(Glory, 4, theme);
    brass.Play(Glory + 4, 4, "b4 - - d5 - - g5 d5 | c#5 - - e5 - - a5 e5 | f#5 - - - a5 - f#5 - | d5 - - - - - . .");
    Part& lead = song.Add(Lead, {.level = -5, .room = 0.15f, .echo = 0.25f, .duck = 0.1f});
    lead.Play(Chorus, 8, chorus);
    Part& stabs = song.Add(Brass, {.level = -10, .pan = 0.25f, .room = 0.2f, .duck = 0.2f, .low = "a3"});
    stabs.Play(Call, 4, "*! . . * . . *! . | *! . . * . . * *");
    stabs.Play(Chorus, 8, "*! . . . . . * . | *! . . . . . . .");

    Part& strings = song.Add(Strings, {.level = -11, .pan = -0.2f, .room = 0.35f, .duck = 0.25f, .low = "d4"});
    strings.Play(Again, 8, "5 - - - 8 - - -");
    strings.Play(Chorus, 8, "3 - 5 - 8 - 5 -");
    strings.Play(Calm, 8, "8 - - - 5 - - -");
    strings.Play(Glory, 8, "8 - 5 - 3 - 5 -");
    Part& run = song.Add(Pluck, {.level = -12, .pan = 0.35f, .room = 0.15f, .echo = 0.3f, .duck = 0.3f, .low = "d4"});
    run.Play(Again, 24, "1 3 5 8 5 3 5 8 10 8 5 3 5 8 5 3");
    // The run began at Again and lasts for 24 bars. The sweep takes the last eight, Calm and Rise,
    // and ends where Glory starts.
    run.Sweep(Calm, 8, 600, 9000);
    Part& pad = song.Add(Pad, {.level = -14, .room = 0.3f, .duck = 0.55f, .low = "a3"});
    pad.Play(Theme, 40, "* - - -");

    Part& bass = song.Add(Bass, {.level = -8, .duck = 0.6f, .low = "e1"});
    // The first sixteenth of each beat is a rest, and that is where the kick falls: steps 0, 4, 8
    // and 12 of the bar. The bass fills the three steps between, so the two do not start a note
    // together.
    bass.Play(Call, 28, ". 1 8 1 . 1 8 1 . 1 8 1 . 1 8 5");
    bass.Play(Calm, 4, "1 - - - - - - -");
    bass.Play(Rise, 4, "1 1 1 1 1 1 1 1");
    bass.Play(Glory, 8, ". 1 8 1 . 1 8 1 . 1 8 1 . 1 8 5");
    Part& riff = song.Add(Crunch, {.level = -10, .room = 0.05f, .duck = 0.4f, .low = "e2"});
    riff.Play(Call, 4, "1! - - 1 - - 1 -");
    riff.Play(Chorus, 8, "1! - - - - - - -");
    riff.Play(Glory, 8, "1! - - 1 - - 1 -");

    Part& kick = song.Add(Kick, {.level = -8});
    kick.Play(Call, 44, "X...X...X...X...");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -9, .room = 0.15f});
    // 27 bars of a pattern two bars long: it goes round 13 times and then plays its first bar once
    // more, in bar 26. Bar 27 is left to the fill at Chorus + 7.
    snare.Play(Call, 27, "....X.......X... | ....X.......X.xo");
    snare.Play(Chorus + 7, 1, "....X...x.x.XXXX");
    snare.Play(Rise, 4, "x.ooX.oox.ooX.oo | x.ooX.oox.ooX.oo | xoxoxoxoxoxoxoxo | XxxxXxxxXXxxXXXX");
    snare.Play(Glory, 8, "....X.......X... | ....X.......X.xo");
    song.Add(Clap, {.level = -15, .room = 0.25f}).Play(Chorus, 8, "....x.......x...");
    Part& hat = song.Add(OpenHat, {.level = -15, .pan = -0.2f});
    // The strokes fall on steps 2, 6, 10 and 14, halfway between the kicks.
    hat.Play(Call, 28, "..x...x...x...x.");
    hat.Play(Glory, 8, "..x...x...x...x.");
    song.Add(Hat, {.level = -16, .pan = 0.2f}).Play(Theme, 24, "x.oox.oox.oox.oo");
    Part& crash = song.Add(Crash, {.level = -13, .pan = 0.2f, .room = 0.15f});
    // The list needs one type for all its members. Glory + 4 is an int, so + 0 turns the plain
    // enumerators into ints as well.
    for (int start : {Call + 0, Theme + 0, Again + 0, Chorus + 0, Glory + 0, Glory + 4}) crash.Play(start, 1, "X...");
    song.Add(Riser, {.level = -13, .room = 0.25f}).Play(Rise + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
