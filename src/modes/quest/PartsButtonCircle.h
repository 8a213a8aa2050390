// A round button that leads to a mode that runs for some days. It stands still until its screen is there.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/scene/Component.h"

class CustomUIButton;

class PartsButtonCircle : public Component, protected ManagerReferences {
public:
    virtual void StartAnimation() = 0;
    void SetCollider(bool isActive);

    void Fields(FieldList& list) override;

protected:
    Ref<CustomUIButton> button;
};
