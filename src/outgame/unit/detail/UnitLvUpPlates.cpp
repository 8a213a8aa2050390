/*
 * Shows one plate for each item and passes a tap on to the owner of the list, which alone keeps
 * count of what was chosen. The controller hands its two functions to each plate it fills. A plate
 * asks CountLeft for its number, reports a use through CallbackUseItem and then asks again, so it
 * stores no stock of its own.
 */
#include "outgame/unit/detail/UnitLvUpPlates.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/animator/Animator.h"
#include "outgame/item/ItemIcon.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsItemDecidePlate, itemIconNode, itemName, itemInfoLabel, plusButton, animator)

void PartsItemDecidePlate::Wake()
{
    constexpr float ICON_SCALE = 0.77f;
    FindManagers();
    plusButton->onClick = {Bind(this, &PartsItemDecidePlate::plusNum)};
    plusButton->onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(noticeTextId); })};
    plusButton->onLongPressBarrage = Bind(this, [this] {
        plusNum();
        return false;
    });
    plusButton->SetRepeats(0.125f, 3);
    itemIcon = resourceMgr->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, itemIconNode);
    itemIcon->sceneObject->SetLocalScale({ICON_SCALE, ICON_SCALE, 1});
    itemIcon->SetMode(ItemIcon::Mode::ONLY_POSSESSION_NUMBER);
}

void PartsItemDecidePlate::SetInfo(int itemId)
{
    selectId = itemId;
    auto item = masterDataMgr->masterItemData->Get(itemId);
    itemName->SetText(item->Name);
    itemInfoLabel->SetText(eTextId::USE_EXP_ITEM_VALUE, item->Value);
    itemIcon->SetId(itemId, eInventoryType::Item);
    UpdateNumber();
}

void PartsItemDecidePlate::UpdateNumber()
{
    itemIcon->SetPossessionNum(CountLeft(selectId));
    UpdateEnableButton();
}

void PartsItemDecidePlate::UpdateEnableButton()
{
    // The limit goes before the stock: a unit that can't rise gives that as the reason even when
    // no items are left.
    noticeTextId = IsLimit ? eTextId::NOTICE_UNIT_LV_MAX : eTextId::ALERT_CONSUME_ITEM;
    plusButton->SetEnabled(!IsLimit && CountLeft(selectId) > 0);
}

void PartsItemDecidePlate::plusNum()
{
    // Holding the button calls this again and again, so it must stop by itself: with 2 left, the
    // third call does nothing.
    if (!plusButton->IsEnabled())
        return;
    // The owner has to count the item first, or UpdateNumber would still read the old number, 5
    // instead of 4.
    CallbackUseItem(selectId, itemIcon->sceneObject->Position());
    UpdateNumber();
    animator->Play("UnitDetailLevelUp_Item", 0, 0);
}

void UnitLvUpPlateScrollContentsController::Initialize(const List<int>& itemIds, Func<int, int> count,
                                                       Action<int, Vector3> onUse)
{
    itemArray = itemIds;
    countLeft = std::move(count);
    callback = std::move(onUse);
    Create(eResourceId::PARTS_ITEM_DECIDE_PLATE, itemArray.Count(), true);
}

void UnitLvUpPlateScrollContentsController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsItemDecidePlate>(contents, dataIndex, itemArray.Count(), [this](auto& plate, int index) {
        // SetInfo comes last because it already calls CountLeft to show the number.
        plate.CountLeft = countLeft;
        plate.CallbackUseItem = callback;
        plate.SetInfo(itemArray[index]);
    });
}

List<Ref<PartsItemDecidePlate>> UnitLvUpPlateScrollContentsController::ActivePlates() const
{
    return curUIScrollContent->sceneObject->GetComponentsInChildren<PartsItemDecidePlate>();
}
