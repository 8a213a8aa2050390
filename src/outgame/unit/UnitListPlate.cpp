#include "outgame/unit/UnitListPlate.h"

#include "core/text/ConstText.h"
#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/TutorialState.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UnitListPlate, iconParent, unitNameLabel, unitParameter, notificationObject, uiButton)
FIELDS_ON(CustomUIScrollContentController, PartsUnitPlateController)

void UnitListPlate::SetUpPlate(int newUnitId, UnitSort::eSortType sortType, Action<int> onTap)
{
    if (!icon) {
        icon =
            ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, iconParent);
        icon->ButtonObject()->SetCollider(false);   // the whole plate is the button
    }
    auto user = UserData::Instance();
    const UnitParameter& unit = *user->UnitParameterDictionary[newUnitId];
    icon->SetUnitIconForUserUnit(newUnitId);
    unitNameLabel->SetText(unit.MasterData->UnitName);
    std::string value = UnitSort::GetSortTypeParameterValueString(unit, sortType);
    unitParameter->SetActive(!value.empty());
    unitParameter->SetText(ConstText::Name(UnitSort::NameOfSortType(sortType)) + " " + value);
    notificationObject->SetActive(user->IsNotificationUnit(newUnitId));
    uiButton->onClick = {Bind(this, [onTap, newUnitId] { onTap(newUnitId); })};
}

void PartsUnitPlateController::Sort(const UnitSort::Order& order)
{
    sortType = order.type;
    unitIds.Clear();
    for (const auto& unit : UnitSort::SortUnit(order, UserData::Instance()->UnitParameterDictionary, nullptr, true))
        unitIds.Add(unit.key);
    if (TutorialState::IsStartTutorial() && unitIds.Remove(TutorialDefine::TUTORIAL_PARTY_MEMBER_1))
        unitIds.Insert(0, TutorialDefine::TUTORIAL_PARTY_MEMBER_1);
    Create(eResourceId::SCROLL_ITEM_PARTS_UNIT_PLATES, unitIds.Count(), true);
}

Ref<CustomUIButton> PartsUnitPlateController::TutorialUnitButton() const
{
    return curUIScrollContent->sceneObject->GetComponentInChildren<UnitListPlate>()->UIButton();
}

void PartsUnitPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<UnitListPlate>(contents, dataIndex, unitIds.Count(), [this](UnitListPlate& plate, int index) {
        plate.SetUpPlate(unitIds[index], sortType, onTapUnit);
    });
}
