// One character over the whole screen, with nothing before her: herself before the place where she lives, her picture,
// or the picture that moves. Turned by 90 degrees it fills a screen that is held upright, and follows the fingers. A
// tap anywhere, or the back key, closes it.
#pragma once

#include "sound/movie/MovieUtility.h"
#include "ui/dialog/DialogBase.h"
#include "ui/widget/TouchScaleMove.h"

class CustomUIButton;
class FacialCharacter;
class UITexture;

class DialogCharacterViewMode final : public DialogBase {
public:
    void InitParam(int unitId, int rarity, bool isReality, bool isRotate);
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;
    void startHide() override;
    void finishHide() override;
    void onDestroy() override;

private:
    NAMED_ENUM_IN_CLASS(eShowType, FIGURE, STILL, MOVIE)

    void PreLoadMovie();
    Routine ShowUnderCover();
    void ShowMovie();
    void ShowStill();
    void ShowFigure();
    void TurnFigure();
    void FollowFingers();
    Routine FollowTouches();
    void LeaveMovie();

    Ref<SceneObject> rotateBaseObject, viewModeRootTransform;   // turned; moved and zoomed
    Ref<UITexture> background;
    Ref<FacialCharacter> facialCharacter;
    Ref<CustomUIButton> buttonViewModeMask;
    Ref<UITexture> fadeTexture;
    Ref<SceneObject> titleLogo;

    int nowSelectUnitId = 0;
    eShowType showType = eShowType::FIGURE;
    bool isRealityMode = false, isRotateMode = false;
    MovieData movie;
    bool isLoadedMovie = false;
    bool isAlreadyPlayMovie = false;   // by the screen behind, which gets it back
    float diffPositionByUnit = 0;      // of her place, so that she doesn't hide what belongs to her
    TouchScaleMove touchScaleMove;
    Routine followingTouches;
    bool isFollowingTouches = false;
};
