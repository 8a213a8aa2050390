// A movie on an object of the scene, whose scale is the movie's size.
#pragma once

#include "sound/movie/MoviePlayerBase.h"

class MovieScreen;

class MoviePlayerForObj final : public MoviePlayerBase {
public:
    Ref<::MovieController> MovieController() const override;
    int SortingOrder() const override;
    void SetSortingOrder(int order) override;
    Vector2 ScreenSize() const override;
    void SetScreenSize(Vector2 size) override;
    void AdjustScreenSize(Vector2 dispRectSize, bool isPanScan) override;   // one that fills it is stretched
    bool IsTargetForReycast() const override { return isTargetForReycast; }
    void SetIsTargetForReycast(bool value) override { isTargetForReycast = value; }

    void Fields(FieldList& list) override;

private:
    Ref<MovieScreen> movieController;
    Ref<SceneObject> screenObject;
    bool isTargetForReycast = false;
};
