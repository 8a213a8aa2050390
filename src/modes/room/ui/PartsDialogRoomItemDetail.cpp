/*
 * Shows one dialog for two kinds of things: furniture at a given level, and gifts. The two Open
 * functions turn multi-touch off, build a parameter and hand it to the dialog manager. The
 * parameter's constructors do all the lookups and leave finished texts, so the dialog itself reads
 * no master data. InitializeParam only keeps the parameter; StartShow later fills the lines, sets
 * up the one thumbnail loader and lets the base class start it. An empty text is a signal too:
 * ShowLines hides a row for it or writes the "unset" label.
 */
#include "modes/room/ui/PartsDialogRoomItemDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/master/room/MasterRoomItemDetail.h"
#include "data/master/room/MasterRoomSetup.h"
#include "engine/ui/UITable.h"
#include "engine/ui/UITexture.h"
#include "modes/room/RoomEffectPackData.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/gift/RoomGiftDialogs.h"
#include "modes/room/ui/RoomDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogListingObject.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/TouchManager.h"

FIELDS(PartsDialogRoomItemDetail, itemName, roomItemThumbnail, dealPriceText, needAreaText, lvText, lvUpConditionText,
       effectText, descriptionText, contentsObjArray, contentsTable)

void Dialogs::OpenRoomItemDetail(int itemId, int level, Action<> finishHideCallback, bool isThumbnaulUnload)
{
    TouchManager::Instance()->SetMultiTouchOff();
    auto param = MakeShared<ParamDialogRoomItemDetail>(itemId, level, isThumbnaulUnload);
    param->SetTitle(eTextId::ROOM_ITEM_DETAIL);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->FinishHideCallback = std::move(finishHideCallback);
    DialogManager::Instance()->OpenBigCommon(eDialogId::ROOM_ITEM_DETAIL, param);
}

// Has three outcomes. An item that can't be levelled gives an empty string, which hides both level
// rows in ShowLines. At the top level, say 5 of 5, the text for the maximum comes back and the
// rows stay. Below it, the row of the current level gives the team level and the coins needed for
// the next step.
static std::string ConditionOf(const Master::RoomItem& item, Ref<const Master::RoomItemDetail> detail, int level)
{
    if (!item.EnableLevelUp())
        return "";
    // A level without a detail row counts as the maximum, which also keeps the format below from
    // reading a null row.
    if (level >= item.maxLevel || !detail)
        return ConstText::Name(eTextId::ROOM_ALREADY_LV_MAX);
    return ConstText::Format(eTextId::ROOM_LVUP_CONDITION_DETAIL, detail->levelUpValue, detail->levelUpItemNum1);
}

// A theme shares the text of its surface: Floor and FloorTheme give the floor, Wall and WallTheme
// the wall. Every other type falls through to the background.
static eTextId PlaceOf(RoomDefine::eItemType type)
{
    using enum RoomDefine::eItemType;
    if (type == Floor || type == FloorTheme)
        return eTextId::ROOM_ITEM_CATEGORY_THEME_FLOOR;
    if (type == Wall || type == WallTheme)
        return eTextId::ROOM_ITEM_CATEGORY_THEME_WALL;
    return eTextId::ROOM_ITEM_CATEGORY_THEME_BG;
}

ParamDialogRoomItemDetail::ParamDialogRoomItemDetail(int itemId, int level, bool isThumbnaulUnload)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_ITEM_DETAIL), ItemId(itemId), Level(level),
      IsThumbnaulUnload(isThumbnaulUnload), IsOwnRoom(!RoomAllDataManager::Instance()->IsOtherRoom()),
      EffectTxt(RoomEffectPackData(itemId, level).GetEeffectText(false))
{
    // Name, price, place and size come from the item this lookup returns, while the detail row and
    // the effect go by itemId itself. The item is used without a check, so the id has to be a
    // known one.
    auto item = RoomUtil::GetRoomItemConsiderationChangeItem(itemId);
    auto detail = masterDataMgr->masterRoomItemDetail->GetDataFromIdLevel(itemId, level);
    ItemName = item->name;
    DealPrice = item->soldPrice;
    Place = PlaceOf(item->ItemType());
    if (detail)
        DescriptionTxt = detail->name();
    // Without a setup there is no grid size, so NeedArea stays empty and the row shows "unset"
    // behind the place. A size of 2 by 3 puts 2 and 3 into the text.
    if (auto setup = item->SetupParam())
        NeedArea = ConstText::Format(eTextId::FLOOR_NEED_AREA, setup->gridWidth, setup->gridHeight);
    LvUpCondition = ConditionOf(*item, detail, level);
}

// The rest keeps its defaults for a gift: the empty LvUpCondition hides the level rows, the empty
// EffectTxt hides the effect, and the price of 0 is shown as "unset".
ParamDialogRoomItemDetail::ParamDialogRoomItemDetail(int giftId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_ITEM_DETAIL), ItemId(giftId), IsGift(true)
{
    auto gift = masterDataMgr->masterItemData->Get(giftId);
    ItemName = gift->Name;
    DescriptionTxt = gift->Description;
}

void Dialogs::OpenRoomGiftDetail(int giftId)
{
    // With none left in the inventory nothing opens, and multi-touch stays as it was.
    if (UserData::Instance()->SearchPossession(eInventoryType::Item, giftId) < 1)
        return;
    TouchManager::Instance()->SetMultiTouchOff();
    auto param = MakeShared<ParamDialogRoomItemDetail>(giftId);
    param->SetTitle(eTextId::ROOM_GIFT_DETAIL);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::ROOM_ITEM_DETAIL, param);
}

void PartsDialogRoomItemDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    detail = param.As<ParamDialogRoomItemDetail>();
}

void PartsDialogRoomItemDetail::SetDepth(int) {}

void PartsDialogRoomItemDetail::StartShow()
{
    itemName->SetText(detail->ItemName);
    // Thumbnails are dropped only on request and only while no load is running. This comes before
    // the base class starts the new load, so the new picture isn't dropped with the old ones.
    if (detail->IsThumbnaulUnload && !resourceMgr->IsStartLoadExecuting())
        resourceMgr->UnloadResourceAllEqualResourceId(eResourceId::ROOM_ITEM_THUMBNAIL);
    thumbnailLoaderInitialize(1);
    constexpr int WIDTH = 220, HEIGHT = 132;
    // A gift's icon is square, 132 by 132; furniture gets the wide 220 by 132.
    roomItemThumbnail->SetSize(detail->IsGift ? HEIGHT : WIDTH, HEIGHT);
    getThumbnailLoader(0).Setup(detail->IsGift ? eResourceId::ICON_ITEM : eResourceId::ROOM_ITEM_THUMBNAIL,
                                roomItemThumbnail, detail->ItemId, detail->Level, false, detail->IsThumbnaulUnload);
    ShowLines();
    // The base class starts the loaders, so they must be created and set up by now.
    PartsDialogRoomWithThumbnail::StartShow();
}

// Other players' furniture has neither a price nor levels here.
void PartsDialogRoomItemDetail::ShowLines()
{
    auto show = [](Ref<PartsDialogListingObject> line, eTextId title, const std::string& text) {
        line->UpdateText({.TitleText = ConstText::Name(title), .RightText = text});
    };
    const std::string unset = ConstText::Name(eTextId::UNSET_LABEL);
    show(dealPriceText, eTextId::SELL_VALUE_ROOMCOIN,
         detail->DealPrice < 1 ? unset : ToStringCurrency(detail->DealPrice));
    show(needAreaText, eTextId::NEED_AREA,
         ConstText::Name(detail->Place) + (detail->NeedArea.empty() ? unset : detail->NeedArea));
    show(lvText, eTextId::LV_LABEL, std::to_string(detail->Level));
    show(lvUpConditionText, eTextId::CONDITION_LEVEL_UP, detail->LvUpCondition);
    effectText->SetText(detail->EffectTxt);
    descriptionText->SetText(detail->DescriptionTxt);

    needAreaText->SetActive(!detail->IsGift);
    bool hasLevels = detail->IsOwnRoom && !detail->LvUpCondition.empty();
    // Matched to contentsObjArray by position, so that list may hold five entries at most. Gifts
    // need their own test in the first one because IsOwnRoom stays false for them. The description
    // is shown in every case.
    const bool isShown[] = {detail->IsOwnRoom || detail->IsGift, hasLevels, hasLevels, !detail->EffectTxt.empty(), true};
    for (int i = 0; i < contentsObjArray.Count(); i++)
        contentsObjArray[i]->SetActive(isShown[i]);
    // Comes last, since the table can only be laid out once it is settled which rows are active.
    contentsTable->Reposition();
}
