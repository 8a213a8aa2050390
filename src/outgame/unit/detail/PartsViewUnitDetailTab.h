// The tabs of a unit's screen, with a mark where something can be done.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"
#include "rules/eUnitDetailStatus.h"

class CustomUIButton;
class TabObject;

class PartsViewUnitDetailTab final : public Component {
public:
    // The last tab, of a unit's own equipment, only comes once the player can have some.
    void Initialize(bool hasUniqueEquip, Action<eUnitDetailStatus> onChange);
    void ShowTab(eUnitDetailStatus tab);
    void UpdateNoticeIcons(int unitId);
    Ref<CustomUIButton> Button(eUnitDetailStatus tab) const;
    void SetRarityTabDeactive(bool isDeactive);   // while its button is elsewhere
    void Fields(FieldList& list) override;

private:
    Ref<TabObject> tabObject;
    List<Ref<SceneObject>> noticeIcons;   // by the tabs' numbers
    Ref<SceneObject> rarityTabDeactiveBg;
};
