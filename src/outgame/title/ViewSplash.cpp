/*
 * Plays the publisher's movie and hands over to the title, as a small state machine driven by
 * changeState. The usual path is Load, Movie, ChangeView; the end of the fade-in, a tap or the
 * movie's end pushes it on. With the skip flag set, StartView goes to ChangeView at once and no
 * movie is loaded.
 */
#include "outgame/title/ViewSplash.h"

#include "core/boot/BootSystem.h"
#include "engine/ui/UITexture.h"
#include "sound/movie/MovieManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewSplash, whiteTexture, alertLabel, alertButton)

static constexpr eMovieType SPLASH_MOVIE = eMovieType::VIEW_SPLASH_PUBLISHER;
static constexpr int SPLASH_MOVIE_ID = 0;
static constexpr float PUBLISHER_MOVIE_WIDTH = 1800, PUBLISHER_MOVIE_HEIGHT = 720;

void ViewSplash::StartView()
{
    whiteTexture->SetAlpha(0);
    for (const auto& label : alertLabel)
        label->SetAlpha(0);
    changeState(BootSystem::GetSkipBoot() ? eStateSplash::ChangeView : eStateSplash::Load);
}

void ViewSplash::changeState(eStateSplash next)
{
    // A request for the present state does nothing, so asking twice for Movie can't start it
    // twice.
    if (currentState == next)
        return;
    currentState = next;
    switch (next) {
    case eStateSplash::Load:
        StartRoutine(loadMovie());
        break;
    case eStateSplash::Movie:
        alertButton->SetEnabled(false);
        playMovie();
        break;
    case eStateSplash::ChangeView:
        viewMgr->ChangeView(eViewId::TITLE, false);
        break;
    case eStateSplash::Finish:
        loadingMgr->SkipFadeOut();
        break;
    default:
        break;
    }
}

Routine ViewSplash::loadMovie()
{
    auto isLoaded = MakeShared<bool>(false);
    movieMgr->Load(SPLASH_MOVIE, SPLASH_MOVIE_ID, false, Bind(this, [isLoaded] { *isLoaded = true; }));
    while (!*isLoaded)
        co_await NextFrame();
    FitMovie();
    // Called after the wait, so the view isn't reported as started before its movie is loaded and
    // fitted.
    callbackStartView();
    alertButton->onClick = {Bind(this, &ViewSplash::onAlertClick)};
    alertButton->SetEnabled(true);
}

void ViewSplash::FitMovie()
{
    // The larger ratio is taken, so that neither side falls short. At 1280 by 720 the ratios are 1
    // and about 0.71: scale 1 keeps 1800 by 720, wider than the screen.
    float scale = std::max(viewMgr->ActiveScreenHeightInUIRoot() / PUBLISHER_MOVIE_HEIGHT,
                           viewMgr->ActiveScreenWidthInUIRoot() / PUBLISHER_MOVIE_WIDTH);
    Vector2 size{std::ceil(PUBLISHER_MOVIE_WIDTH * scale), std::ceil(PUBLISHER_MOVIE_HEIGHT * scale)};
    movieMgr->SetScreenScale(SPLASH_MOVIE, SPLASH_MOVIE_ID, size * scale);
}

void ViewSplash::playMovie()
{
    movieMgr->SetOnClickCallback(Bind(this, &ViewSplash::onMovieClick));
    movieMgr->Play(SPLASH_MOVIE, SPLASH_MOVIE_ID, Bind(this, &ViewSplash::onMovieClick),
                   MovieManager::PlayEndType::Pause);
}

void ViewSplash::FinishFadeIn()
{
    if (currentState == eStateSplash::Load)
        changeState(eStateSplash::Movie);
}

void ViewSplash::FinishView()
{
    movieMgr->Clear();
    callbackFinishView();
}

void ViewSplash::onAlertClick()
{
    // The state is still Load while the fade-in runs, so a tap then cuts it short. A FinishFadeIn
    // that comes after it finds Movie and does nothing.
    if (currentState == eStateSplash::Load)
        loadingMgr->SkipFadeIn();
    changeState(eStateSplash::Movie);
}

// A tap or the movie's end; the second of them has the cover come at once.
void ViewSplash::onMovieClick()
{
    changeState(currentState == eStateSplash::ChangeView ? eStateSplash::Finish : eStateSplash::ChangeView);
}
