// Brings one of its children to the middle of the scroll view above: the nearest one after each drag, or the one that
// it is told.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class UIScrollView;

class UICenterOnChild final : public Component {
public:
    float springStrength = 8;   // SpringPanel::AT_ONCE: no way is seen

    Action<Ref<SceneObject>> onCenter;   // this one begins to move there; also when it was there already
    Action<> onFinished;                 // it has arrived

    void Recenter();
    void CenterOn(Ref<SceneObject> child);
    Ref<SceneObject> CenteredObject() const { return centered; }

    void Fields(FieldList& list) override;

private:
    void Start() override;
    UIScrollView& FindScrollView();

    Ref<UIScrollView> scrollView;
    Ref<SceneObject> centered;
};
