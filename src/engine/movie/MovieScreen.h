// Shows a movie in the scene, on a square of one unit around its object: the object's scale is the movie's size.
#pragma once

#include "engine/movie/MovieController.h"
#include "engine/render/Drawable.h"

class MovieScreen final : public MovieController {
public:
    MovieScreen();

    // What lies in front, as for panels
    int sortingLayer = 0;
    int sortingOrder = 0;

    void Fields(FieldList& list) override;

private:
    void LateUpdate() override;
    void OnDisable() override { drawable.isVisible = false; }

    bool HasOwnSize() const;   // each of its pixels is one of the screen's

    Drawable drawable;
};
