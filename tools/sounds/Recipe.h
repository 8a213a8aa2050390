// Reads the recipes of the program's sounds and plays them.
//
//     music bgm_home tempo=84 key=D                  a piece; scale, beats, loudness and bus may be chosen too
//         track harp harp octave=4 volume=0.5 pan=-0.3 room=0.3      its name and instrument
//         section verse
//             chords D | Bm7 | G A | D               a bar each, two chords share one
//             harp   a c d c' d' c' d c              tones of the chord: a is its root, ' an octave higher
//             flute  5 - 3 2 | 1 - - . | 6 5 3 - |   steps of the scale; - holds, . rests
//             pad    *                               the whole chord
//             drum   . x . o                         hits, loud and soft
//         play intro | verse verse chorus            what follows the bar repeats for ever
//
// The tones of a bar share it evenly, and a pattern begins again until its section is over.
//
//     sound se_button loudness=-22: wood G5, bell D6 @0.05 0.3s x0.5, wind C4>C6
//     speaker mina pitch=66 mouth=1.2
//     line vo_hello mina: Good morning!
//
//     sound die selector=Side label=EnemySide: tone C5>F3 0.4s      how it is for sources with that label
//
//     part slash: wind C5>C6 0.1s, metal G5 @0.06            tones that later sounds play by this name:
//     sound #_skill1: slash, slash @0.2 x0.5 +3              later, more softly, and three half tones higher
//
// A sound's tones come at their seconds, with a length and a volume. "defaults bus=SE room=0.1" counts for what
// follows. With length=1.5 a sound rings no longer than that. A cue sheet bears the name of its file. "sheet NAME NAME" begins others with equal cues; there, @ in a cue's
// name stands for that of its sheet, and # for the number at its end.
#pragma once

#include "engine/audio/CueSheetWriter.h"

#include <functional>

struct RecipeError : std::runtime_error {
    using std::runtime_error::runtime_error;
};

struct CueRecipe {
    Cue cue;
    std::function<std::vector<float>(Cue&)> play;   // fills in the loop; answers stereo for music, else mono
    bool isMusic = false;
};

struct SheetRecipe {
    std::vector<std::string> names;
    std::vector<CueRecipe> cues;
};

std::vector<SheetRecipe> ReadRecipes(const std::string& name, const std::string& text);
