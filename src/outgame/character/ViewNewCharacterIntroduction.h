// Introduces new characters before anything else of the day: their movies fill the screen, one after the other. A tap leads to
// the part that repeats, if there is one, and then on.
#pragma once

#include "ui/screen/ViewBase.h"

enum class eMovieType : int;

class ViewNewCharacterIntroduction final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override { playMovie(); }
    void FinishView() override { callbackFinishView(); }
    void OnBackKey() override {}

private:
    struct Movie {
        eMovieType type;
        int64_t id;
        int number = 0;   // of the file with the intro; what repeats is in the next one
    };

    void playMovie();
    void Begin();
    void OnTap();
    void movieEndProcess(int index);   // of the movie that is over

    List<Movie> movies;
    int nowPlayMovieIndex = 0;
    Routine untilTapsCount;
};
