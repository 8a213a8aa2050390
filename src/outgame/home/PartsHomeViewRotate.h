// Looks at the favourite character without the interface in the way: as it stands, or turned by 90 degrees, so that it
// fills a screen held upright and follows the fingers. A tap anywhere, or the back key, brings the interface back.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/widget/TouchScaleMove.h"

class CustomUIButton;
class PartsHomeCharacter;
class UITexture;

class PartsHomeViewRotate final : public Component, private ManagerReferences {
public:
    void Init();
    void SetViewMode(bool on);
    void SetRotateMode(int illustId);   // takes a moment, under a cover
    void OnClickViewModeMask();
    bool IsRun() const { return isRun; }   // in either mode, or on the way there

    void Fields(FieldList& list) override;

private:
    void OnDestroy() override;
    Routine TurnUnderCover();
    void setRotateMode(bool on);
    void TurnMovie(bool on) const;
    Routine FollowTouches();

    Ref<CustomUIButton> buttonViewModeMask;
    Ref<SceneObject> hideViewNode, touchObject;   // the home screen's buttons, and its area for flicks
    Ref<SceneObject> titleLogo;
    Ref<SceneObject> unitNodeTransform;   // what is around the character, and moves with the picture
    Ref<PartsHomeCharacter> partsHomeCharacter;

    Ref<UITexture> maskTexture;
    TouchScaleMove touchScaleMove;
    Routine followingTouches;
    bool isRun = false;
    bool isRotateMode = false;
    int selectUnitId = 0;   // whose picture is turned; it may be a movie
};
