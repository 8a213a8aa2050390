/*
 * Lists furniture that has an effect in a scroll of reused plates. The param gathers ids and
 * levels when it is made, the dialog hands them to the scroll controller, and that prepares the
 * thumbnails and fills plates as they come into use. List, thumbnails and plates share one order,
 * so an index means the same item in all of them.
 */
#include "modes/room/layout/PartsDialogRoomEnchant.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/room/MasterRoomItem.h"
#include "engine/ui/UITexture.h"
#include "modes/room/RoomEffectPackData.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/ui/RoomDialogs.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/UITextureAutoLoader.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomEnchant, itemScroll, emptyLabel)
FIELDS(PartsRoomEnchantItemPlate, itemName, itemThumbnail, buttonInfomation, enchantDescription)

using ItemParam = ParamDialogRoomEnchant::ItemParam;

ParamDialogRoomEnchant::ParamDialogRoomEnchant() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_ENCHANT)
{
    // Only id and level are copied, so the list does not depend on the item data afterwards.
    RoomAllDataManager::Instance()->FetchEachEffectItemData([this](RoomItemSetData& item) {
        EnchantItemParamList.Add({item.ItemID, item.Level});
    });
}

void Dialogs::OpenRoomEnchantDialog()
{
    // With any dialog open the call does nothing.
    if (DialogManager::Instance()->IsOpen())
        return;
    auto param = MakeShared<ParamDialogRoomEnchant>();
    param->SetTitle(eTextId::ROOM_EFFECT_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::ROOM_ENCHANT, param);
}

void PartsDialogRoomEnchant::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto mine = param.As<ParamDialogRoomEnchant>();
    if (!mine)
        return;
    itemScroll->InitScroll(mine->EnchantItemParamList);
    // The label stands in for the list when there is nothing to show.
    emptyLabel->SetActive(mine->EnchantItemParamList.IsEmpty());
}

// Whatever has no level yet looks as on the first one.
static int64_t ThumbnailOf(const ItemParam& item)
{
    return ResourceManager::CreateIndex(item.ItemId, std::max(item.Level, RoomDefine::ITEM_DEFAULT_LEVEL));
}

void RoomEnchantItemScrollController::InitScroll(const List<ItemParam>& itemList)
{
    // Must be stored before Create, because filling the plates reads from it.
    scrollItemParamList = itemList;
    List<int64_t> indices;
    for (const ItemParam& item : itemList)
        indices.Add(ThumbnailOf(item));
    // The indices come from ThumbnailOf, as in the plate's SetThumbnail, so both ask for the same
    // picture.
    thumbnails.Setup(curUIScrollContent, eResourceId::ROOM_ITEM_THUMBNAIL, indices);
    Create(eResourceId::SCROLL_ITEM_PARTS_ROOM_ENCHANT_ITEM_LIST, itemList.Count(), true);
}

void RoomEnchantItemScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // Plates are reused: clearing all of them first leaves -1 on those that get no item this time,
    // instead of the index of an earlier one.
    for (const auto& content : contents)
        dynamic_cast<PartsRoomEnchantItemPlate&>(*content).ItemListIndex = -1;
    FillContents<PartsRoomEnchantItemPlate>(
        contents, dataIndex, scrollItemParamList.Count(),
        [this](PartsRoomEnchantItemPlate& plate, int index) { plate.Initialize(scrollItemParamList[index], index); });
}

void PartsRoomEnchantItemPlate::Wake()
{
    FindManagers();
    // itemParam is read at the time of the click, so one handler set here suits whatever item the
    // plate shows by then.
    buttonInfomation->onClick = {
        Bind(this, [this] { Dialogs::OpenRoomItemDetail(itemParam.ItemId, itemParam.Level, nullptr, false); })};
}

void PartsRoomEnchantItemPlate::Initialize(const ItemParam& param, int dataIndex)
{
    ItemListIndex = dataIndex;
    itemParam = param;
    itemName->SetText(RoomUtil::GetRoomItemConsiderationChangeItem(param.ItemId)->name);
    // The effect is looked up with the true level, while the thumbnail raises a lower one to
    // ITEM_DEFAULT_LEVEL.
    enchantDescription->SetText(
        ColorUtil::EnchantCode(eColor::GRAY, RoomEffectPackData(param.ItemId, param.Level).GetEeffectText(true)));
    // Comes after itemParam is set, since the picture is chosen from it.
    SetThumbnail();
}

void PartsRoomEnchantItemPlate::SetThumbnail()
{
    UITextureAutoLoader::SetTextureWithType(*itemThumbnail,
                                            resourceMgr->Get(eResourceId::ROOM_ITEM_THUMBNAIL, ThumbnailOf(itemParam)));
}
