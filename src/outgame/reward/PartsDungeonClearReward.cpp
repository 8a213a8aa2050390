/*
 * Shows furniture that was won, in a small dialog for a single piece and otherwise in a big one
 * with a list. Two openers build the same kind of parameter with their own text and buttons, and
 * OpenFurniture picks the dialog by the number of items. InitializeParam repeats that choice from
 * the parameter and fills either one plate or the list controller. Both ways end in SetData of a
 * plate, which takes the texts from master data and the number owned from the room's data.
 */
#include "outgame/reward/PartsDungeonClearReward.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "outgame/item/ItemIcon.h"
#include "outgame/reward/RewardDialogs.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDungeonClearRewardPlate, iconParent, itemName, itemNum, itemEffect)
FIELDS(PartsDungeonClearReward, singleObject, multiObject, singleLabel, multiLabel, singlePlate, multiPlateControler)

ParamDungeonClearReward::ParamDungeonClearReward(const List<int>& itemList, eTextId displayText)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_DUNGEON_CLEAR_REWARD), ItemList(itemList),
      DisplayText(displayText)
{
    SetTitle(eTextId::GET_FURNITURE);
}

static void OpenFurniture(const Shared<ParamDungeonClearReward>& param)
{
    // This test has to agree with the one in InitializeParam, or a dialog would open with the
    // layout of the other. Any count but 1, even 0, takes the big one.
    if (param->ItemList.Count() == 1)
        DialogManager::Instance()->OpenSmallCommon(eDialogId::ROOM_DUNGEON_CLEAR_REWARD, param);
    else
        DialogManager::Instance()->OpenBigCommon(eDialogId::ROOM_DUNGEON_CLEAR_REWARD_MULTI, param);
}

// What was announced once isn't again, whether or not there was anything to show.
void Dialogs::OpenClearReward(const Dictionary<int, List<int>>& dungeonItems,
                              const Dictionary<int, List<int>>& towerItems, Action<> doneCallback)
{
    // Dungeons and tower share one list, and a piece won twice stays in it twice. Areas with
    // {1101} and {1102} and a floor with {1103} give three items, so the big dialog.
    List<int> items;
    for (const auto& [area, rewards] : dungeonItems) {
        items.AddRange(rewards);
        SaveDataManager::Instance()->SetDungeonClearRewardAnnounce(area, true);
    }
    for (const auto& [floor, rewards] : towerItems) {
        items.AddRange(rewards);
        SaveDataManager::Instance()->SetTowerClearRewardAnnounce(floor, true);
    }
    if (items.IsEmpty())
        return;
    SaveDataManager::Instance()->Save();
    auto param = MakeShared<ParamDungeonClearReward>(items, eTextId::GET_DUNGEON_CLEAR_REWARD_TEXT);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(doneCallback));
    OpenFurniture(param);
}

void Dialogs::OpenTowerResultClearReward(const List<int>& items, Action<> callback, Action<> cancelCallback)
{
    auto param = MakeShared<ParamDungeonClearReward>(items, eTextId::TOWER_GOT_NEW_FURNITURE);
    // The order turns round here: the closing button comes first and gets cancelCallback, and the
    // button that names the room gets callback.
    param->SetTwoButtonParam(eTextId::CLOSE, std::move(cancelCallback),
                             ConstText::Format(eTextId::TO_CONTENT, ConstText::Name(eTextId::ROOM)),
                             std::move(callback));
    OpenFurniture(param);
}

void PartsDungeonClearReward::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    // The result is used unchecked, so these dialogs must be opened with a
    // ParamDungeonClearReward.
    auto param = given.As<ParamDungeonClearReward>();
    bool isSingle = param->ItemList.Count() == 1;
    singleObject->SetActive(isSingle);
    multiObject->SetActive(!isSingle);
    (isSingle ? singleLabel : multiLabel)->SetText(param->DisplayText);
    if (isSingle)
        singlePlate->SetData(param->ItemList[0]);
    else
        multiPlateControler->Init(param->ItemList);
}

void PartsDungeonClearRewardPlateController::Init(const List<int>& items)
{
    // Has to be stored before the rows are created, because callbackContentSetData reads it to
    // fill them.
    itemList = items;
    Create(eResourceId::PARTS_DIALOG_DUNGEON_CLEAR_REWARD_PLATE, itemList.Count(), true);
    ForceItemUpdate();
}

void PartsDungeonClearRewardPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsDungeonClearRewardPlate>(
        contents, dataIndex, itemList.Count(),
        [this](PartsDungeonClearRewardPlate& plate, int index) { plate.SetData(itemList[index]); });
}

void PartsDungeonClearRewardPlate::SetData(int roomItemId)
{
    // A plate can be given another item later. The icon is made the first time and then reused, or
    // icons would pile up under iconParent.
    if (!itemIcon) {
        itemIcon =
            ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, iconParent);
        itemIcon->SetIconScale(ItemIcon::eItemIconScale::NORMAL);
    }
    itemIcon->SetId(roomItemId, eInventoryType::RoomItem);
    auto master = MasterDataManager::Instance();
    auto item = master->masterRoomItem->Get(roomItemId);
    // The effect is that of level 1, whatever level the player's own piece has.
    auto detail = master->masterRoomItemDetail->GetDataFromIdLevel(roomItemId, 1);
    itemName->SetText(item ? item->name : "");
    auto room = RoomAllDataManager::Instance();   // outside it nobody knows how many he has
    // Never less than one: a count of 0 shows as 1, a count of 3 as 3, and without the room's
    // manager it is 1.
    itemNum->SetText(eTextId::RETURN_ITEM_PLATE_ITEM_NUM,
                     room ? std::max(1, room->CountTargetItemPossesionTotal(roomItemId)) : 1);
    itemEffect->SetText(detail ? detail->name() : "");
}
