// Home by night. E minor, 84 beats a minute, 28 bars: 80 seconds. Strings sing, the piano answers.
#include "instruments.h"

namespace sound {

// The song opens with pad and plucked notes alone. Chords and bass come in with the tune at Theme,
// and kick, clap and hat play only in Again. At Still the bass has gone too, so the end is nearly
// as thin as the opening it loops into.
Samples BgmHome2() {
    // First bars, from chart rows of 4, 8, 8, 4 and 4 bars: Far starts at 12 + 8 = 20 and the song
    // ends at 28. A bar with two chords, such as Dsus4 D, still counts as one.
    enum { Dusk = 0, Theme = 4, Again = 12, Far = 20, Still = 24 };
    Song song(84,
        "Em7 | Cmaj7 | G | D |"
        "Em7 | Cmaj7 | G | D | Em7 | Cmaj7 | G/B | Dsus4 D |"
        "Em7 | Cmaj7 | G | D | Em7 | Cmaj7 | G/B | Dsus4 D |"
        "Am7 | Em7 | Cmaj7 | D/F# |"
        "Em7 | Cmaj7 | G | Dsus4 D");
    song.room = 4;

    // Played unchanged in Theme and Again, which have the same eight chords. The last bar can hold
    // a single a4 because that note belongs to both Dsus4 and D.
    const char* theme =
        "e4 - - b4 - - a4 g4 | g4 - - - - - e4 g4 | d5 - - b4 - - a4 b4 | a4 - - - f#4 - - - |"
        "e4 - - b4 - - d5 b4 | e5 - - - - - d5 b4 | d5 - - - b4 - g4 - | a4 - - - - - - .";
    // The piano rests while the strings move and comes in on the third eighth of bars 2, 4 and 6.
    // It has to start on the same bar as the theme.
    const char* answers =
        ". . . . . . . . | . . g5 e5 b4 - - - | . . . . . . . . | . . a5 f#5 d5 - - - |"
        ". . . . . . . . | . . b5 g5 e5 - - - | . . . . d5 - g5 - | a5 - - - f#5 - - -";
    const char* far =
        "c5 - - - e5 - - - | b4 - - - - - g4 b4 | e5 - - - b4 - g4 - | a4 - - - f#4 - a4 -";

    Part& voice = song.Add(Strings, {.level = -5, .room = 0.4f, .echo = 0.15f});
    voice.Play(Theme, 8, theme);
    voice.Play(Again, 8, theme);
    voice.Play(Far, 4, far);
    voice.Play(Still, 4, "e5 - - - b4 - - - | g4 - - - - - - - | b4 - - - d5 - - - | a4 - - - - - - .");
    Part& second = song.Add(Strings, {.level = -13, .pan = -0.25f, .room = 0.4f, .low = "b3"});
    second.Play(Again, 12, "3 - - - 5 - - -");

    Part& keys = song.Add(Keys, {.level = -7, .pan = 0.2f, .room = 0.3f, .echo = 0.3f});
    keys.Play(Again, 8, answers);
    Part& chords = song.Add(Keys, {.level = -12, .pan = 0.1f, .room = 0.3f, .low = "b3"});
    // The chords skip Again, where the other piano part plays its answers, and return at Far for
    // the last eight bars.
    chords.Play(Theme, 8, "* - - - . * - -");
    chords.Play(Far, 8, "* - - - - - - -");

    Part& pad = song.Add(Pad, {.level = -9, .room = 0.5f, .low = "g3"});
    pad.Play(Dusk, 28, "* - - -");
    pad.Sweep(Dusk, 4, 400, 5000);

    Part& stars = song.Add(Pluck, {.level = -13, .pan = 0.4f, .room = 0.4f, .echo = 0.45f, .low = "e4"});
    stars.Play(Dusk, 4, "1 . 5 . 8 . . 12 | . 10 . . 8 . 5 .");
    stars.Play(Far, 8, "1 . 5 . 8 . 12 . | 10 . 8 . 5 . . .");

    Part& bass = song.Add(Bass, {.level = -11, .duck = 0.2f, .low = "b1"});
    bass.Play(Theme, 8, "1 - - - - - - -");
    bass.Play(Again, 8, "1 - - . . 1 5 -");
    bass.Play(Far, 4, "1 - - - - - - -");

    Part& kick = song.Add(Kick, {.level = -15});
    kick.Play(Again, 8, "x.........o.....");
    song.Kicks(kick);
    song.Add(Clap, {.level = -18, .pan = 0.1f, .room = 0.5f}).Play(Again, 8, "........x.......");
    song.Add(Hat, {.level = -19, .pan = -0.3f, .room = 0.2f}).Play(Again, 8, "..o...o...o...oo");
    return song.Loop();
}

} // namespace sound
