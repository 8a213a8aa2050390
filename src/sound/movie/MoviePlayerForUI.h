// A movie in a widget.
#pragma once

#include "sound/movie/MoviePlayerBase.h"

class UITexture;

class MoviePlayerForUI final : public MoviePlayerBase {
public:
    Ref<::MovieController> MovieController() const override { return movieController; }
    int SortingOrder() const override;   // of the panel that draws the widget
    void SetSortingOrder(int order) override;
    Vector2 ScreenSize() const override;
    void SetScreenSize(Vector2 size) override;
    void AdjustScreenSize(Vector2 dispRectSize, bool isPanScan) override;   // one that fills it is cut at its edges
    bool IsTargetForReycast() const override;
    void SetIsTargetForReycast(bool value) override;

    void Fields(FieldList& list) override;

private:
    void Wake() override;

    Ref<::MovieController> movieController;
    Ref<UITexture> rawImage;
};
