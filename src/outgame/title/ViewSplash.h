// The first screen: the publisher's movie. A tap passes it over, and whoever came through a link into a co-op lobby doesn't
// see it at all.
#pragma once

#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class UITexture;

class ViewSplash final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override {}

    void Fields(FieldList& list) override;

private:
    enum class eStateSplash { None, Load, Movie, ChangeView, Finish };

    void changeState(eStateSplash next);
    Routine loadMovie();
    void FitMovie();
    void playMovie();
    void onAlertClick();
    void onMovieClick();

    Ref<UITexture> whiteTexture;            // with the labels, for a notice that this publisher doesn't want
    List<Ref<CustomUILabel>> alertLabel;
    Ref<CustomUIButton> alertButton;        // the whole screen, black until the movie plays
    eStateSplash currentState = eStateSplash::None;
};
