// Chase. B minor, 160 beats a minute, 48 bars: 72 seconds. Lead and strings take turns every two bars.
#include "instruments.h"

namespace sound {

// Lead and strings share one conversation cut into two texts of equal length. Each has rests where
// the other has notes, so both must start on the same bar. If one of them is moved or shortened,
// they talk over each other or leave a hole.
Samples BgmGame4() {
    // First bars of the sections, matching chart rows of 4, 8, 8, 8, 4, 4, 8 and 4 bars. Catch
    // starts at 32 + 4 = 36, and the song ends at 44 + 4 = 48.
    enum { Off = 0, Hunt = 4, Close = 12, Open = 20, Hide = 28, Spring = 32, Catch = 36, Away = 44 };
    Song song(160,
        "Bm | G | D | A |"
        "Bm | G | D | A | Bm | G | D | A |"
        "Bm | G | D/F# | A | Em | G | A | F# |"
        "G  | A | Bm | D | G | A | F# | F# |"
        "Em | G | Bm | A |"
        "Em | G | A | F# |"
        "Bm | G | D | A | G | A | Bm | Bm |"
        "Bm | G | D | A");

    // Notes in bars 1, 2, 5 and 6, rests in 3, 4, 7 and 8. The answers below have it the other way
    // round.
    const char* asks =
        "b4 - f#5 - - e5 d5 e5 | d5 - - b4 - - g4 b4 | . . . . . . . . | . . . . . . . . |"
        "b4 - d5 - f#5 - e5 d5 | g5 - - d5 - - b4 d5 | . . . . . . . . | . . . . . . . .";
    const char* answers =
        ". . . . . . . . | . . . . . . . . | a4 - f#5 - - e5 d5 e5 | e5 - - c#5 - - a4 c#5 |"
        ". . . . . . . . | . . . . . . . . | f#5 - - d5 - - a4 d5 | c#5 - e5 - a5 - e5 -";
    // Closer, the strings ask and the lead answers.
    const char* asksBack =
        "b4 - f#5 - - e5 d5 e5 | d5 - - b4 - - g4 b4 | . . . . . . . . | . . . . . . . . |"
        "b4 - e5 - - g5 f#5 e5 | g5 - - d5 - - b4 d5 | . . . . . . . . | . . . . . . . .";
    // Close has its own pair of texts because its second half runs over Em, G, A and F#, where
    // Hunt has Bm, G, D and A again. The a#4 in the last bar is the third of F# and would clash
    // with the A that ends Hunt.
    const char* answersBack =
        ". . . . . . . . | . . . . . . . . | a4 - f#5 - - e5 d5 f#5 | e5 - - c#5 - - a4 c#5 |"
        ". . . . . . . . | . . . . . . . . | c#5 - e5 - - a5 f#5 e5 | f#5 - - c#5 - - a#4 c#5";
    const char* open =
        "g5 - - d5 - - b4 d5 | a5 - - e5 - - c#5 e5 | b5 - - f#5 - - d5 f#5 | a5 - - - f#5 - d5 - |"
        "d5 - - b4 - - g5 f#5 | e5 - - c#5 - - a5 e5 | f#5 - - - c#5 - a#4 - | a#4 - c#5 - f#5 - a#5 -";
    // Written for the eight chords of Catch, Bm, G, D, A, G, A, Bm and Bm, and played there. The
    // section Away has no lead at all, in spite of the like name.
    const char* away =
        "b4 - f#5 - - e5 d5 e5 | d5 - - b4 - - g5 f#5 | f#5 - a5 - - f#5 d5 f#5 | e5 - - c#5 - - a4 c#5 |"
        "d5 - - g5 - - b5 a5 | c#5 - - e5 - - a5 e5 | f#5 - - - d5 - f#5 - | b5 - - - - - . .";

    Part& lead = song.Add(Lead, {.level = -5, .pan = -0.1f, .room = 0.12f, .echo = 0.2f, .duck = 0.1f});
    lead.Play(Hunt, 8, asks);
    lead.Play(Close, 8, answersBack);
    lead.Play(Open, 8, open);
    lead.Play(Catch, 8, away);
    Part& strings = song.Add(Strings, {.level = -5, .pan = 0.15f, .room = 0.25f, .duck = 0.1f});
    strings.Play(Hunt, 8, answers);
    strings.Play(Close, 8, asksBack);
    Part& low = song.Add(Strings, {.level = -11, .pan = 0.2f, .room = 0.3f, .duck = 0.2f, .low = "b3"});
    low.Play(Close, 8, "1 1 3 1 5 3 1 3");
    low.Play(Open, 8, "3 - - - 5 - - -");
    low.Play(Hide, 4, "1 - - - 3 - - -");
    low.Play(Catch, 8, "3 - 5 - 3 - 5 -");

    Part& run = song.Add(Pluck, {.level = -13, .pan = -0.35f, .room = 0.1f, .echo = 0.25f, .duck = 0.3f, .low = "b3"});
    run.Play(Close, 24, "1 8 5 8 3 8 5 8 1 8 5 8 10 8 5 3");
    // The run itself goes on unbroken from Close for 24 bars, up to bar 35. The sweep touches only
    // the last eight of them, Hide and Spring, and is fully open when Catch starts.
    run.Sweep(Hide, 8, 500, 8000);
    run.Play(Catch, 12, "1 8 5 8 3 8 5 8 1 8 5 8 10 8 5 3");
    Part& pad = song.Add(Pad, {.level = -15, .room = 0.3f, .duck = 0.5f, .low = "b3"});
    pad.Play(Hunt, 44, "* - - -");

    Part& riff = song.Add(Crunch, {.level = -8, .room = 0.05f, .duck = 0.3f, .low = "e2"});
    riff.Play(Off, 4, "1! 1 . 1 1 . 1 1 . 1 1 . 1 . 1 1");
    riff.Play(Hunt, 16, "1! . . 1 . . 1 . 1 . 1 . . 1 . 1");
    riff.Play(Open, 8, "1! - - - - - 1 - 1 - - - 1 - 1 -");
    riff.Play(Catch, 8, "1! - - - - - 1 - 1 - - - 1 - 1 -");
    // Away takes up the pattern of Off again, so the end of the song leads straight back into its
    // beginning.
    riff.Play(Away, 4, "1! 1 . 1 1 . 1 1 . 1 1 . 1 . 1 1");
    Part& bass = song.Add(Bass, {.level = -8, .duck = 0.5f, .low = "e1"});
    bass.Play(Off, 28, "1! 1 1 8 1 1 8 1 1 1 8 1 1 1 8 5");
    bass.Play(Hide, 4, "1 - - - - - 1 -");
    bass.Play(Spring, 4, "1 1 1 1 1 1 1 1");
    bass.Play(Catch, 12, "1! 1 1 8 1 1 8 1 1 1 8 1 1 1 8 5");

    Part& kick = song.Add(Kick, {.level = -9});
    kick.Play(Off, 28, "X..x..x.X..x..x. | X..x..x.X.x.x.x.");
    kick.Play(Hide, 4, "X.......x.......");
    kick.Play(Spring, 4, "X...X...X...X...");
    kick.Play(Catch, 12, "X..x..x.X..x..x. | X..x..x.X.x.x.x.");
    song.Kicks(kick);
    Part& snare = song.Add(Snare, {.level = -9, .room = 0.12f});
    // One bar short of the 28, since bar Open + 7 = 27 is the fill. Catch is cut the same way: 11
    // bars from 36 reach bar 46, and Away + 3 = 47 is the fill before the loop.
    snare.Play(Off, 27, "....X.......X...");
    snare.Play(Open + 7, 1, "x.x.X.x.xxxxXXXX");
    // Each bar doubles the strokes of the one before: 2, 4, 8 and 16.
    snare.Play(Spring, 4, "o.......o....... | o...o...o...o... | x.x.x.x.x.x.x.x. | xxxxxxxxXXXXXXXX");
    snare.Play(Catch, 11, "....X.......X...");
    snare.Play(Away + 3, 1, "....X...X.X.XXXX");
    Part& tom = song.Add(Tom, {.level = -13, .pan = 0.3f, .room = 0.25f});
    tom.Play(Hide, 4, "x..x..x.x..x..x. | x..x..x.x..x..xx");
    Part& hat = song.Add(Hat, {.level = -15, .pan = -0.2f});
    hat.Play(Off, 28, "xoxoxoxoxoxoxoxo");
    hat.Play(Catch, 12, "xoxoxoxoxoxoxoxo");
    Part& crash = song.Add(Crash, {.level = -14, .pan = 0.2f, .room = 0.1f});
    for (int start : {Off, Hunt, Close, Open, Catch, Away}) crash.Play(start, 1, "X...");
    song.Add(Riser, {.level = -13, .room = 0.2f}).Play(Spring + 2, 2, "x | -");
    return song.Loop();
}

} // namespace sound
