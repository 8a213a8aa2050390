// Looks at the favourite character without the interface in the way. A tap anywhere, or the back key, brings it back.
#pragma once

#include "core/ManagerSingleton.h"

class CustomUIButton;

class PartsHomeViewRotate final : public Component, private ManagerReferences {
public:
    void Init();
    void SetViewMode(bool on);
    void OnClickViewModeMask() { SetViewMode(false); }
    bool IsRun() const { return isRun; }

    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> buttonViewModeMask;
    Ref<SceneObject> hideViewNode, touchObject;   // the home screen's buttons, and its area for flicks
    bool isRun = false;
};
