/*
 * Manages the materials chosen for enhancing equipment, and draws a plate that compares stock with
 * need. The controller keeps the ids in order of choice in itemList and their amounts in
 * UseItemDictionary; SetIcon and TakeBack change both together, so a listed id has an amount of at
 * least 1. After each change the list is redrawn, and CreatePostData finally sorts the choice into
 * equipment and items.
 */
#include "outgame/equipment/PartsEquipmentConsumeIcon.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterItemData.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsEquipmentConsumeIcon, itemTexture, countLabel, pointLabel, minusButton)
FIELDS(PartsEquipmentCraftItemPlate, itemTexture, stockLabel, neededLabel, shortageEffect, plateButton)

// An id may be held as either; items come first.
static eInventoryType TypeHeld(int id)
{
    // An id that isn't held as an item counts as equipment, even if none of that is held either.
    return UserData::Instance()->SearchPossession(eInventoryType::Item, id) > 0 ? eInventoryType::Item
                                                                                : eInventoryType::Equip;
}

static int PointsOf(int id)
{
    auto master = MasterDataManager::Instance();
    if (TypeHeld(id) == eInventoryType::Item)
        return master->masterItemData->Get(id)->Value;
    auto equipment = master->masterEquipmentData->Get(id);
    // Equipment without master data is worth 0 points.
    return equipment ? equipment->EnhancementPoint : 0;
}

void PartsEquipmentConsumeIcon::Show(int id, int count, Action<> onMinus)
{
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(id, TypeHeld(id)));
    countLabel->SetText(eTextId::MULTIPLICATION_NUM, count);
    // The points of a single piece, not multiplied by count.
    pointLabel->SetText(eTextId::COUNT_POINT, PointsOf(id));
    // Replaces the handlers instead of adding one; otherwise a reused icon would also take back
    // the id it showed before.
    minusButton->onClick = {std::move(onMinus)};
}

void PartsEquipmentConsumeIconController::Init(Action<int, int> onPush)
{
    onPushCallback = std::move(onPush);
    Reset();
    ShowAll();
}

// Empties the choice without redrawing, so ShowAll has to follow, as it does in Init.
void PartsEquipmentConsumeIconController::Reset()
{
    itemList.Clear();
    UseItemDictionary.Clear();
}

void PartsEquipmentConsumeIconController::SetIcon(int id)
{
    // An id is listed once and keeps its place; choosing it again only raises its amount, which
    // starts from 0.
    itemList.AddRangeIfNoContains({id});
    UseItemDictionary.Set(id, UseItemDictionary.Get(id, 0) + 1);
    ShowAll();
}

void PartsEquipmentConsumeIconController::ShowAll()
{
    Create(eResourceId::SCROLL_ITEM_PARTS_EQUIPMENT_CONSUME_ICON, itemList.Count(), false);
    ForceItemUpdate();
}

void PartsEquipmentConsumeIconController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsEquipmentConsumeIcon>(contents, dataIndex, itemList.Count(), [this](auto& icon, int index) {
        int id = itemList[index];
        // Bound to the id and not to the index, which shifts when an earlier entry goes.
        icon.Show(id, UseItemDictionary[id], Bind(this, &PartsEquipmentConsumeIconController::TakeBack, id));
    });
}

void PartsEquipmentConsumeIconController::TakeBack(int id)
{
    int left = UseItemDictionary[id] - 1;
    UseItemDictionary.Set(id, left);
    // From 2 to 1 the icon stays; from 1 to 0 the id leaves both collections, so no empty entry
    // reaches CreatePostData.
    if (left == 0) {
        UseItemDictionary.Remove(id);
        itemList.RemoveAll([id](int other) { return other == id; });
    }
    ShowAll();
    // Comes last, so that the receiver finds the choice already up to date. It is told the amount
    // left, 0 for the last piece.
    onPushCallback(id, left);
}

// Adds to the lists it is given without emptying them. Which list an id goes to depends on what
// the player holds at the time of the call.
void PartsEquipmentConsumeIconController::CreatePostData(List<UserEquipParameter>& equipment,
                                                         List<UserItemParameter>& items) const
{
    for (int id : itemList)
        if (TypeHeld(id) == eInventoryType::Item)
            items.Add({id, UseItemDictionary[id]});
        else
            equipment.Add({id, UseItemDictionary[id]});
}

void PartsEquipmentCraftItemPlate::Wake()
{
    // Reads id when pressed, so the handler is set once and follows later calls of SetInfo.
    plateButton->onClick = {Bind(this, [this] { PushPlate(id); })};
}

void PartsEquipmentCraftItemPlate::SetInfo(int newId, int needed)
{
    id = newId;
    int stock = UserData::Instance()->SearchPossession(eInventoryType::Equip, id);
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(id, eInventoryType::Equip));
    stockLabel->SetTextNum(stock);
    // With 3 of 5 the stock is edged in red and the shortage effect shows; 5 of 5 is enough and
    // stays grey.
    stockLabel->SetEffectColor(ColorUtil::Color(stock < needed ? eColor::RED : eColor::GRAY));
    neededLabel->SetText("/" + std::to_string(needed));
    shortageEffect->SetActive(stock < needed);
}
