// How far a piece of furniture is on its way to the next level, and when it will be there. Then a balloon takes the
// gauge's place, for the player to tap.
#pragma once

#include "modes/room/item/RoomItemIconBase.h"

class CustomUILabel;
class UIProgressBar;

class RoomLevelUpGauge final : public RoomItemIconBase {
public:
    void SetParam(float persent, int remainTime);   // from 0 to 1; seconds to go

    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> gaugeRoot;
    Ref<UIProgressBar> uiProgress;
    Ref<CustomUILabel> uiRemainLabel;

    int shownTime = -1;
};
