// Items that move: one piece stands still, and the others turn, swing and float as `motion` lines say.
#pragma once

#include "tools/furniture/Camera.h"
#include "tools/furniture/Kit.h"

struct Figure {
    std::string list;                    // where the pieces lie, with bones and motions
    std::string skins;                   // what looks different in the others
    std::function<std::string()> take;   // the picture that holds the pieces
};
// Another skin, in which what stands still looks like this; null: like the first one
struct FigureSkin {
    std::string name;
    const Modeler* modeler;
};
Figure DrawFigure(const Modeler& modeler, const Statement& source, Camera::Ground ground, Vector hold, bool isMirrored,
                  const std::vector<FigureSkin>& skins = {});

// Picture and list, as files
void KeepFigure(const Figure& figure, const Modeler& modeler, const std::string& place, const Kit& kit);

size_t CountTouchMotions(const Statement& source);   // "random_00", "random_01", ...
