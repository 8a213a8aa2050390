// What a unit, an enemy or a good is, for as long as a finger rests on its icon:
//
//     popup->Explain(*icon, rewards[i].Type);
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"
#include "ui/widget/PartsTouchPopupInformation.h"

class CustomUIButton;
class ItemIcon;
class UITexture;
class UnitIcon;
enum class eInventoryType : int;
struct DungeonUnit;
struct UnitDataForView;

class PartsTouchPopup final : public PartsTouchPopupInformation {
public:
    void Explain(ItemIcon& icon, eInventoryType rewardType);
    void Explain(CustomUIButton& button, Action<> fill);   // which sets what is told above the button
    void SetDepth(int depth);

    void SetUnit(int unitId);   // an enemy, or the player's own unit
    void SetUnit(const Shared<UnitDataForView>& unit);
    void SetUnit(const Shared<DungeonUnit>& unit);
    void SetItem(int itemId, eInventoryType rewardType);
    void Fields(FieldList& list) override;

private:
    UnitIcon& ShowUnit(int unitId);

    Ref<UnitIcon> unitIcon;
    Ref<UITexture> itemTex;
    Ref<CustomUILabel> nameUILabel, detailUILabel;
};
