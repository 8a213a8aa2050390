#include "outgame/item/PartsDialogItemRequest.h"

#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/UnitDefine.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentDonation.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "outgame/item/ItemDialogs.h"
#include "outgame/item/ItemListIcon.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/UnitSort.h"
#include "ui/dialog/DialogManager.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(ItemRequestListScrollContentObject, buttonItem, possessionLabel)
FIELDS_ON(CustomUIScrollContentController, PartsItemRequestListScrollController, cursor, orderButton, sortButton,
          orderLabel, sortLabel)
FIELDS(PartsDialogItemRequest, itemList, selectedItem, noSelectedItem, itemTexture, requestNumLabel, itemNameLabel,
       possessionLabel, descriptionLabel, effectRows, effectTitles, effectValues)

using ItemListSort::eSortType;
using UnitSort::eSortOrderType;

ParamDialogItemRequest::ParamDialogItemRequest() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ITEM_REQUEST) {}

void Dialogs::OpenItemRequest(eDialogId dialogId, Action<int> onClick, eDialogDepthLevel level)
{
    auto param = MakeShared<ParamDialogItemRequest>();
    ParamDialogItemRequest* content = param.Get();
    param->SetTitle(eTextId::REQUEST_EQUIP_BUTTON_LABEL);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::REQUEST,
                             Bind(content, [content, onClick] { onClick(content->SelectedEquipmentId); }));
    DialogManager::Instance()->OpenFullSizeCommon(dialogId, param, level);
}

void PartsDialogItemRequest::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    itemRequestParam = param.As<ParamDialogItemRequest>();
    auto donation = UserData::Instance()->EquipmentDonation();
    requestNumLabel->SetTextNum(donation ? donation->RequestNumOnce : 0);
    ShowSelected(false);
    itemList->Init(Bind(this, &PartsDialogItemRequest::OnIcon), Bind(this, [this] { ShowSelected(false); }));
}

void PartsDialogItemRequest::SetDepth(int depth) { itemList->SetSortOrder(depth + 1); }

void PartsDialogItemRequest::OnIcon(ItemListIcon& icon)
{
    itemRequestParam->SelectedEquipmentId = icon.ItemId;
    ShowItem(icon);
    ShowSelected(true);
}

void PartsDialogItemRequest::ShowSelected(bool isSelected)
{
    selectedItem->SetActive(isSelected);
    noSelectedItem->SetActive(!isSelected);
    itemRequestParam->right.isEnabled = isSelected && UserData::Instance()->IsInClan();
    itemRequestParam->SetRightButtonEnable(itemRequestParam->right.isEnabled);
}

void PartsDialogItemRequest::ShowItem(const ItemListIcon& icon)
{
    using enum eParamType;
    static constexpr eParamType SHOWN[] = {HP,
                                           ATK,
                                           MAGIC_ATK,
                                           DEF,
                                           MAGIC_DEF,
                                           PHYSICAL_CRITICAL,
                                           MAGIC_CRITICAL,
                                           WAVE_HP_RECOVERY,
                                           WAVE_ENERGY_RECOVERY,
                                           DODGE,
                                           PHYSICAL_PENETRATE,
                                           MAGIC_PENETRATE,
                                           LIFE_STEAL,
                                           HP_RECOVERY_RATE,
                                           ENERGY_RECOVERY_RATE,
                                           ENERGY_REDUCE_RATE,
                                           ACCURACY};

    auto equipment = masterDataMgr->masterEquipmentData->Get(icon.ItemId);
    itemNameLabel->SetText(equipment->Name);
    possessionLabel->SetText(eTextId::REWARD_NUM, icon.Possession);
    descriptionLabel->SetText(TextUtil::ReplaceNewLine(equipment->Description));
    itemTexture->SetMainTexture(ResourceDefine::GetRewardIconTexture(icon.ItemId, eInventoryType::Equip));

    int row = 0;
    for (eParamType type : SHOWN) {
        int value = static_cast<int>(equipment->getValue(type));
        if (value < 1 || row >= effectRows.Count())
            continue;
        effectTitles[row]->SetText(UnitDefine::ParameterKindDictionary()[type]);
        effectValues[row]->SetTextNum(value);
        effectRows[row++]->SetActive(true);
    }
    for (; row < effectRows.Count(); row++)
        effectRows[row]->SetActive(false);
}

void ItemRequestListScrollContentObject::UpdateItemButtonParam(const ItemListSort::SortItemParam& item,
                                                               Action<ItemListIcon&> onClick)
{
    buttonItem->SetUp(item.FilterType, item.ItemId, item.Possession, std::move(onClick));
    possessionLabel->SetText(eTextId::MULTIPLICATION_NUM, item.Possession);
}

void PartsItemRequestListScrollController::Init(Action<ItemListIcon&> onIcon, Action<> onSortChange)
{
    iconCallback = std::move(onIcon);
    sortChangeCallback = std::move(onSortChange);
    orderButton->onClick = {Bind(this, &PartsItemRequestListScrollController::OnClickOrder)};
    sortButton->onClick = {Bind(this, &PartsItemRequestListScrollController::OnClickSort)};
    selectedId = 0;
    Sort();
}

List<ItemListSort::SortItemParam> PartsItemRequestListScrollController::addEquip() const
{
    List<ItemListSort::SortItemParam> found;
    auto master = MasterDataManager::Instance()->masterEquipmentData;
    UserData::Instance()->InventoryForEach(eInventoryType::Equip, [&](const InventoryData& stock) {
        auto equipment = master->Get(stock.Id);
        if (equipment && equipment->EnableDonation >= 1)
            found.Add({.ItemId = stock.Id,
                       .Possession = stock.Stock,
                       .Rarity = equipment->PromotionLevel,
                       .CreateTime = stock.CreateTime,
                       .FilterType = ItemListSort::eItemFilterType::EQUIPMENT});
    });
    return found;
}

void PartsItemRequestListScrollController::Sort()
{
    auto save = SaveDataManager::Instance();
    auto type = static_cast<eSortType>(save->ItemRequestListSortType());
    auto order = static_cast<eSortOrderType>(save->ItemRequestListSortOrder());
    sortLabel->SetText(ItemListSort::NameOfSortType(type));
    orderLabel->SetText(order == eSortOrderType::ASC ? eTextId::ASCENDING_ORDER : eTextId::DESCENDING_ORDER);
    cursor->SetParent(sceneObject);   // the plate that it lies on goes round
    cursor->SetActive(false);

    items = ItemListSort::SortItemList(type, order, addEquip(), ItemListSort::eTabIndex::EQUIP);
    Create(eResourceId::SCROLL_ITEM_PARTS_ITEM_REQUEST_PLATE, items.Count(), true);
    ForceItemUpdate();
    if (selectedIcon && !items.IsEmpty())
        OnClickIcon(*selectedIcon);
}

void PartsItemRequestListScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<ItemRequestListScrollContentObject>(
        contents, dataIndex, items.Count(), [this](ItemRequestListScrollContentObject& cell, int index) {
            if (selectedId == 0 && index == 0)
                selectedId = items[index].ItemId;
            bool wasSelected = selectedIcon == cell.ButtonItem();
            cell.UpdateItemButtonParam(items[index], Bind(this, &PartsItemRequestListScrollController::OnClickIcon));
            if (items[index].ItemId == selectedId) {
                selectedIcon = cell.ButtonItem();
                cursor->SetParent(selectedIcon->sceneObject, false);
                cursor->SetActive(true);
            } else if (wasSelected)
                cursor->SetActive(false);
        });
}

void PartsItemRequestListScrollController::OnClickIcon(ItemListIcon& icon)
{
    selectedIcon = &icon;
    selectedId = icon.ItemId;
    cursor->SetParent(icon.sceneObject, false);
    cursor->SetActive(true);
    iconCallback(icon);
}

void PartsItemRequestListScrollController::OnClickOrder()
{
    auto save = SaveDataManager::Instance();
    bool isAscending = static_cast<eSortOrderType>(save->ItemRequestListSortOrder()) == eSortOrderType::ASC;
    save->SetItemRequestListSortOrder(static_cast<int>(isAscending ? eSortOrderType::DESC : eSortOrderType::ASC));
    ChangeSort();
}

void PartsItemRequestListScrollController::OnClickSort()
{
    Dialogs::OpenItemRequestSort(Bind(this,
                                      [this](eSortType type) {
                                          SaveDataManager::Instance()->SetItemRequestListSortType(
                                              static_cast<int>(type));
                                          ChangeSort();
                                      }),
                                 static_cast<eSortType>(SaveDataManager::Instance()->ItemRequestListSortType()),
                                 {eSortType::POSSESSION, eSortType::ITEM_TYPE, eSortType::RARITY});
}

void PartsItemRequestListScrollController::ChangeSort()
{
    SaveDataManager::Instance()->Save();
    selectedId = 0;
    selectedIcon = nullptr;
    sortChangeCallback();
    Sort();
}
