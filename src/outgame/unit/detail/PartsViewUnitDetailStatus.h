// Who a unit is and how strong, over the tabs of its screen. Level and power follow what is chosen there, before it is
// paid. A button does all at once that makes the unit stronger.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class UnitIcon;
struct UnitData;

class PartsViewUnitDetailStatus final : public Component, private ManagerReferences {
public:
    void Initialize(Action<> onTapIcon, Action<> onTapRecommended);

    void StatusUpdate(const UnitData& unit);   // as it is, or as it would be
    void SetRecommendedEnable(bool isEnabled, bool hasBadge);

    bool PermissionButtonAction = true;   // not while something is being sent
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> unitIconParent, noticeBadge;
    Ref<CustomUILabel> rankPlate, labelLoveRank, labelLevel, labelPower;
    Ref<CustomUIButton> recommendedButton;

    Ref<UnitIcon> unitIcon;
};
