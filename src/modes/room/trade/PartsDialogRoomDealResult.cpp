/*
 * Reports a finished purchase or sale. The parameter object picks title and opening sound when it
 * is built, and the dialog later fills its header, picture and text line from it.
 */
#include "modes/room/trade/PartsDialogRoomDealResult.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "engine/ui/UITexture.h"
#include "modes/room/data/RoomConstants.h"
#include "modes/room/ui/RoomUIManager.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRoomDealResult, headerLabel, itemTexture, itemNameLabel)

ParamDialogRoomDealResult::ParamDialogRoomDealResult(eType dealType, int itemId, const std::string& itemName,
                                                     int itemDealNum)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_ROOM_DEAL_RESULT), DealType(dealType), ItemId(itemId),
      ItemName(itemName), ItemDealNum(itemDealNum)
{
    bool isSale = dealType == eType::Sell;
    SetTitle(isSale ? eTextId::ROOM_ITEM_SELL_COMPLETE : eTextId::ROOM_ITEM_BUY_COMPLETE);
    // The same sound is used for a sale.
    OpenSe = eDialogOpenSe::BUY;
}

void PartsDialogRoomDealResult::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto deal = param.As<ParamDialogRoomDealResult>();
    headerLabel->SetText(deal->DealType == ParamDialogRoomDealResult::eType::Sell ? eTextId::ROOM_ITEM_SELL_RESULT
                                                                                  : eTextId::ROOM_ITEM_BUY_RESULT);
    // Makes the one loader that getThumbnailLoader(0) then fetches, so it has to run first.
    thumbnailLoaderInitialize(1);
    // The picture is that of the default level, as the deal carries no level of its own.
    getThumbnailLoader(0).Setup(eResourceId::ROOM_ITEM_THUMBNAIL, itemTexture, deal->ItemId,
                                RoomDefine::ITEM_DEFAULT_LEVEL, false, false);
    RoomUIManager::Instance()->ShowJukebox();
    // The count gets its orange code first and is then set into the grey line, so for three chairs
    // only the 3 stands out.
    std::string count = ColorUtil::EnchantCode(eColorGradation::EmphasisOrange, deal->ItemDealNum);
    itemNameLabel->SetText(ColorUtil::EnchantCode(
        eColor::GRAY, ConstText::Format(eTextId::ROOM_DEAL_NUM_FORMAT, deal->ItemName, count)));
}
