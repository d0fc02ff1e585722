// The last boss. B minor with a threatening C, 170 beats a minute, 48 bars: 68 seconds. Strings race, the lead holds long notes.
#include "instruments.h"

namespace sound {

// The chart gives each bar its chord, and the parts are laid over it by first bar and number of
// bars. A tune written in note names fits only the chords it was made for, so a change to the
// chart means checking those tunes by hand. Patterns of numbers count from the chord of the bar
// and go over any of them.
Samples BgmBoss2() {
    // First bar of each section, counted from zero. The rows of the chart hold 4, 8, 8, 8, 4, 8
    // and 8 bars, so Wound starts at 4 + 8 + 8 = 20 and the last row ends at 48.
    enum { Wake = 0, Race = 4, Cry = 12, Wound = 20, Stare = 28, Rage = 32, End = 40 };
    Song song(170,
        "Bm | C | Bm | F# |"
        "Bm | C | Bm | F# | Bm | G | C | F# |"
        "Bm | C | Bm | F# | Em | G | C | F# |"
        "G  | A | Bm | Bm | G | A | F# | F# |"
        "Bm | Bm | C | F# |"
        "Em | Bm | C | G | Em | Bm | C | F# |"
        "Bm | C | Bm | F# | Bm | G | C | F#");

    // Four bars of sixteenths, spelled out for Bm, C, Bm and F#. They are placed only at Race, Cry
    // and End, where the chart opens with just these four chords. The four bars after each take
    // other chords and are left to swarm.
    const char* race =
        "b4 f#4 d4 f#4 b4 d5 c#5 b4 f#4 d4 f#4 b4 d5 f#5 d5 b4 | c5 g4 e4 g4 c5 e5 d5 c5 g4 e4 g4 c5 e5 g5 e5 c5 |"
        "b4 f#4 d4 f#4 b4 d5 c#5 b4 f#4 d4 f#4 b4 d5 f#5 d5 b4 | a#4 f#4 c#4 f#4 a#4 c#5 b4 a#4 f#4 c#4 f#4 a#4 c#5 f#5 c#5 a#4";
    const char* cry =
        "f#5 - - - - - - - | g5 - - - - - e5 - | f#5 - - - - - d5 - | c#5 - - - - - - - |"
        "b4 - - - e5 - - - | d5 - - - - - g5 - | g5 - - - e5 - c5 - | a#4 - - - c#5 - f#5 -";
    const char* wound =
        "b4 - - d5 - - g5 d5 | c#5 - - e5 - - a5 e5 | f#5 - - - b5 - - - | b5 - - f#5 - - d5 b4 |"
        "d5 - - g5 - - b5 g5 | e5 - - a5 - - c#6 a5 | a#5 - - - f#5 - - - | c#5 - f#5 - a#5 - c#6 -";
    const char* rage =
        "g5 - - - e5 - b4 - | f#5 - - - - - d5 - | e5 - - - g5 - c6 - | b5 - - - - - g5 - |"
        "e5 - - - g5 - b5 - | d5 - - - f#5 - b5 - | g5 - - - e5 - c5 - | a#4 - c#5 - f#5 - a#5 -";

    Part& strings = song.Add(Strings, {.level = -6, .pan = -0.15f, .room = 0.2f, .duck = 0.15f});
    strings.Play(Race, 4, race);
    strings.Play(Cry, 4, race);
    strings.Play(End, 4, race);
    Part& swarm = song.Add(Strings, {.level = -7, .pan = -0.15f, .room = 0.2f, .duck = 0.15f, .low = "b3"});
    // Rage + 0 makes an int of the enumerator: a braced list in a range for needs one type, and
    // Race + 4 is an int already.
    for (int start : {Race + 4, Cry + 4, Rage + 0, Rage + 4, End + 4}) swarm.Play(start, 4, "1 5 3 5 8 5 3 5 1 5 3 5 8 10 8 5");
    swarm.Play(Wound, 8, "1 3 5 3 8 5 3 5 1 3 5 3 8 5 3 5");

    Part& lead = song.Add(Lead, {.level = -5, .pan = 0.05f, .room = 0.2f, .echo = 0.2f, .duck = 0.1f});
    lead.Play(Cry, 8, cry);
    lead.Play(Wound, 8, wound);
    lead.Play(Rage, 8, rage);
    Part& brass = song.Add(Brass, {.level = -8, .pan = 0.2f, .room = 0.2f, .duck = 0.2f, .low = "f#3"});
    brass.Play(Wake, 4, "*! - - - . . . . | *! - - - . . . . | *! - - - . . * *! | *! - - - * . *! .");
    brass.Play(Cry, 8, "*! . . . . . . * | *! . . . . . * .");
    brass.Play(Stare, 4, "*! - - - - - - -");
    brass.Play(End, 8, "*! . . * . . *! .");

    Part& riff = song.Add(Crunch, {.level = -8, .room = 0.05f, .duck = 0.3f, .low = "e2"});
    riff.Play(Wake, 20, "1! 1 1 . 1 1 . 1 1 . 1 1 . 1 1 1");
    riff.Play(Wound, 8, "1! - - - - - 1 - 1 - - - - - 1 1");
    riff.Play(Rage, 16, "1! 1 1 . 1 1 . 1 1 . 1 1 . 1 1 1");
    Part& bass = song.Add(Bass, {.level = -8, .duck = 0.5f, .low = "e1"});
    bass.Play(Wake, 28, "1! 1 1 1 1 1 1 1 1 1 1 1 1 1 8 1");
    bass.Play(Stare, 4, "1 - - - - - - 1");
    bass.Play(Rage, 16, "1! 1 1 1 1 1 1 1 1 1 1 1 1 1 8 1");

    Part& kick = song.Add(Kick, {.level = -9});
    kick.Play(Wake, 28, "X.x.x.x.X.x.x.x. | X.x.x.x.X.xxx.x.");
    kick.Play(Stare, 4, "X...............");
    kick.Play(Rage, 16, "X.x.x.x.X.x.x.x. | X.x.x.x.X.xxx.x.");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -9, .room = 0.15f});
    // 27 bars, not 28: bar Wound + 7 = 27 belongs to the fill on the next line. Rage gets 15 of
    // its 16 bars for the same reason, with the fill in bar 47.
    snare.Play(Wake, 27, "....X.......X...");
    snare.Play(Wound + 7, 1, "X...X...X.X.XXXX");
    snare.Play(Rage, 15, "....X.......X...");
    snare.Play(End + 7, 1, "X.xxX.xxX.xxXXXX");
    Part& tom = song.Add(Tom, {.level = -11, .pan = 0.25f, .room = 0.3f});
    // The strokes thicken from bar to bar, 4, 5, 8 and 16, to lead into Rage.
    tom.Play(Stare, 4, "....x.x.....x.x. | ....x.x...x.x.x. | x.x.x.x.x.x.x.x. | xxxxxxxxXXXXXXXX");
    Part& hat = song.Add(Hat, {.level = -16, .pan = -0.2f});
    hat.Play(Race, 24, "x.o.x.o.x.o.x.o.");
    hat.Play(Rage, 16, "x.o.x.o.x.o.x.o.");
    Part& crash = song.Add(Crash, {.level = -14, .pan = 0.2f, .room = 0.15f});
    for (int start : {Wake, Race, Cry, Wound, Stare, Rage, End}) crash.Play(start, 1, "X...");
    // One stroke held over bars 30 and 31, so that it ends where Rage starts.
    song.Add(Riser, {.level = -13, .room = 0.2f}).Play(Stare + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
