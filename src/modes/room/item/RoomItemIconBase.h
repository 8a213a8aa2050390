// A balloon over a piece of furniture: the player taps it. Nothing in the room hides it.
#pragma once

#include "engine/scene/Component.h"

#include <string>

class UIPanel;
class UiSkeletonController;

class RoomItemIconBase : public Component {
public:
    int ItemIndex = -1;   // of whom it floats over, in RoomItemManager

    void SetDepth(int depth);
    bool PointInCollider(Vector2 place) const;   // in the world; never while there is no balloon

protected:
    void Wake() override;
    // It pops up, and then sways. The second skin is for a figure without the first.
    void ShowBalloon(const std::string& skinName, const std::string& otherwise = "");
    void HideBalloon();
    bool IsBalloonShown() const;

    Ref<UIPanel> uiPanel;
    Ref<UiSkeletonController> balloon;   // null until it is shown first
};
