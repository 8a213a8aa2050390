/*
 * Shows a name, a description and a picture while an icon is pressed. Explain ties a button to the
 * popup: pressing down runs the fill action, which is expected to call one of the setters, and the
 * other press handler places the popup above the button. The setters switch between unit icon and
 * item texture, so that one of the two is visible.
 */
#include "outgame/item/PartsTouchPopup.h"

#include "core/text/TextUtil.h"
#include "data/DungeonRecords.h"
#include "data/UnitDataForView.h"
#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/item/ItemDetailInfo.h"
#include "outgame/item/ItemIcon.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/CustomUIRepositionPanel.h"

FIELDS_ON(PartsTouchPopupInformation, PartsTouchPopup, unitIcon, itemTex, nameUILabel, detailUILabel)

void PartsTouchPopup::Explain(ItemIcon& icon, eInventoryType rewardType)
{
    icon.SetButtonEnabled(true);
    // The id is read now, so an icon that gets another item later needs Explain again.
    Explain(*icon.Button(), Bind(this, &PartsTouchPopup::SetItem, icon.Id(), rewardType));
}

void PartsTouchPopup::Explain(CustomUIButton& button, Action<> fill)
{
    constexpr float ABOVE = 112;
    button.ChangeEnabledSE(CustomUIButton::eButtonSE::NONE);   // a tap does nothing
    button.onPressDown = {std::move(fill)};
    button.onPressNow = {Bind(this, [this, place = button.sceneObject] {
        // Worked out during the press, so a button that has moved since Explain is still met. The
        // place is converted to the coordinates of the popup's parent: a button at (30, -50) there
        // puts the popup at (30, 62).
        Vector2 at = sceneObject->Parent()->ToLocal().Point(place->Position()).XY();
        StartDraw({at.x, at.y + ABOVE});
    })};
}

void PartsTouchPopup::SetDepth(int depth)
{
    CurUIRepositionPanel()->SetDepth(depth);
    CurUIRepositionPanel()->SetSortingOrder(depth);
}

// Does what the SetUnit overloads share and returns the icon, which each of them then draws from
// its own kind of data.
UnitIcon& PartsTouchPopup::ShowUnit(int unitId)
{
    unitIcon->SetActive(true);
    itemTex->SetActive(false);
    // Master data is looked up by resource id, not by unit id. Without an entry both texts are
    // emptied, so that nothing stays from the unit shown before.
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(unitId));
    nameUILabel->SetText(unit ? unit->UnitName : "");
    detailUILabel->SetText(unit ? TextUtil::ReplaceNewLine(unit->Comment) : "");
    return *unitIcon;
}

void PartsTouchPopup::SetUnit(int unitId)
{
    UnitIcon& icon = ShowUnit(unitId);
    if (UnitUtility::IsEnemyUnit(unitId))
        icon.SetSimpleUnitIcon(UnitUtility::GetUnitResourceId(unitId));
    else
        icon.SetUnitIconForUserUnit(unitId);
}

void PartsTouchPopup::SetUnit(const Shared<UnitDataForView>& unit)
{
    ShowUnit(unit->Id).SetUnitIconFromUnitDataForView(unit);
}

void PartsTouchPopup::SetUnit(const Shared<DungeonUnit>& unit)
{
    ShowUnit(unit->UnitId).SetUnitIconFromDungeonUnit(unit);
}

void PartsTouchPopup::SetItem(int itemId, eInventoryType rewardType)
{
    ItemDetailInfo info(itemId, rewardType);
    unitIcon->SetActive(false);
    itemTex->SetActive(true);
    itemTex->SetMainTexture(info.ItemIcon);
    nameUILabel->SetText(info.ItemName);
    detailUILabel->SetText(info.Description);
}
