// Movies as backgrounds: which one a screen shows, and how it fits.
#pragma once

#include "sound/movie/MovieManager.h"

struct MovieData {
    eMovieType Type = eMovieType::NONE;
    int64_t Id = 0, Index = 0;

    bool IsNone() const { return Type == eMovieType::NONE; }
    bool operator==(const MovieData&) const = default;
};

namespace MovieUtility {

// Fills the screen with a movie of 16:9, or, turned on its side, with its middle.
void FitBG(const MovieData& movie, bool isRotate);

// Shows all of a movie of 16:9, beside it the bands. They stay until ViewManager::ShowBand hides them, or another screen.
void FitWhole(const MovieData& movie);

}
