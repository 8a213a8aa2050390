/*
 * Works out size and position of a background movie from the active screen and hands both to
 * MovieManager, which finds the player by type, id and index. FitBG covers the screen, FitWhole
 * keeps the whole picture visible.
 */
#include "sound/movie/MovieUtility.h"

#include "resource/StillDisplayOffsetAsset.h"
#include "ui/screen/ScreenWrapper.h"
#include "ui/screen/ViewManager.h"

#include <cmath>

static constexpr Vector2 MOVIE_SIZE{1024, 576};
static constexpr Vector3 DEFAULT_MOVIE_POS{-320, 0};
static constexpr float WIDEST =
    0.38755548f;   // how much wider than 16:9 a screen is where a figure moves all the way up

void MovieUtility::FitBG(const MovieData& movie, bool isRotate)
{
    float width = ViewManager::Instance()->ActiveScreenWidthInUIRoot();
    float height = ViewManager::Instance()->ActiveScreenHeightInUIRoot();
    float safeY = ScreenWrapper::GetRestoreUiOffsetY();
    Vector3 position;
    Vector2 size;
    if (isRotate) {
        position = {safeY, 0};
        // Its height of 576 spans the screen's width: a width of 720 gives 1280 by 720.
        size = MOVIE_SIZE * (width / MOVIE_SIZE.y);
    } else {
        bool isCharacter = movie.Type == eMovieType::CHARACTER;
        bool isWide = isCharacter && ScreenWrapper::IsLongerThanBaseWidth();
        // A character on a wide screen is scaled by width, so the movie becomes higher than the
        // screen and can be shifted up or down.
        float scale = isWide ? width / MOVIE_SIZE.x : height / MOVIE_SIZE.y;
        // Rounded up, as a fraction lost here could leave a gap at the edge.
        size = {std::ceil(scale * MOVIE_SIZE.x), std::ceil(scale * MOVIE_SIZE.y)};
        position = Vector3(0, safeY) + (isCharacter ? Vector3() : DEFAULT_MOVIE_POS);
        // The asset's offset counts by 0 at 16:9 and in full at about 2.165, with a straight line
        // between.
        if (isWide)
            position.y += static_cast<float>(StillDisplayOffsetAsset::LoadAndGetOffsetY(static_cast<int>(movie.Id))) *
                          ((width / height - 16.0f / 9) / WIDEST);
    }
    auto movies = MovieManager::Instance();
    movies->SetMoviePlayerLocalPosition(movie.Type, movie.Id, position, movie.Index);
    movies->SetScreenScale(movie.Type, movie.Id, size, true, movie.Index);
}

void MovieUtility::FitWhole(const MovieData& movie)
{
    auto views = ViewManager::Instance();
    bool isWide = ScreenWrapper::IsLongerThanBaseWidth();
    float height = isWide ? views->ActiveScreenHeightInUIRoot()
                          : views->ActiveScreenWidthInUIRoot() / ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO;
    views->ShowBand(isWide);
    auto movies = MovieManager::Instance();
    movies->SetScreenScale(movie.Type, movie.Id, {height * ViewDefine::BASE_GAME_SCREEN_ASPECT_RATIO, height}, true,
                           movie.Index);
    movies->SetMoviePlayerLocalPosition(movie.Type, movie.Id, ScreenWrapper::GetRestoreUiOffsetYVector3(),
                                        movie.Index);
}
