// Who a unit is and how strong, over the tabs of its screen. Level and power follow what is chosen there, before it is
// paid. A button does all at once that makes the unit stronger.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class CustomUIButton;
class CustomUILabel;
class UnitIcon;

class PartsViewUnitDetailStatus final : public Component, private ManagerReferences {
public:
    void Initialize(Action<> onTapIcon, Action<> onTapRecommended);

    // With so many more levels, and skills that are already raised on the player's side
    void StatusUpdate(int newUnitId, int newLevelOffset = 0, bool isSkillLvUp = false);
    void SetRecommendedEnable(bool isEnabled, bool hasBadge);
    int LevelOffset() const { return levelOffset; }

    bool PermissionButtonAction = true;   // not while something is being sent
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> unitIconParent, noticeBadge;
    Ref<CustomUILabel> rankPlate, labelLoveRank, labelLevel, labelPower;
    Ref<CustomUIButton> recommendedButton;

    Ref<UnitIcon> unitIcon;
    int levelOffset = 0;
};
