// Cells of scroll lists that hold a unit's icon, with a button of their own over it.
#pragma once

#include "engine/base/Callback.h"
#include "ui/widget/CustomUIScrollContentObject.h"

class CustomUIButton;
class UnitIcon;

class UnitIconContentObject final : public CustomUIScrollContentObject {
public:
    void Initialize(int id, bool isUserUnit);   // any other unit looks as it does at first
    int UnitId() const;
    Ref<CustomUIButton> Button() const { return curButton; }
    void Fields(FieldList& list) override;

private:
    Ref<UnitIcon> curUnitIcon;
    Ref<CustomUIButton> curButton;
};

// One of the player's own, which tells its list where the cursor goes.
class UnitScrollContentObject final : public CustomUIScrollContentObject {
public:
    void Initialize(int id, Action<int> notifyOutside, Action<Ref<SceneObject>> notifyCursor);
    int UnitId() const;
    void Fields(FieldList& list) override;

private:
    Ref<UnitIcon> unitIcon;
    Ref<CustomUIButton> button;
};
