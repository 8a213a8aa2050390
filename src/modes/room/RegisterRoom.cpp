#include "modes/room/RegisterRoom.h"

#include "modes/room/RoomController.h"
#include "modes/room/RoomEffect.h"
#include "modes/room/RoomMeshController.h"
#include "modes/room/RoomResourceData.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomScript.h"
#include "modes/room/camera/PartsViewModeScreen.h"
#include "modes/room/camera/RoomViewModeController.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomItemBackgroundData.h"
#include "modes/room/data/RoomItemSetupData.h"
#include "modes/room/item/RoomItemFloorProductItem.h"
#include "modes/room/item/RoomLevelUpGauge.h"
#include "modes/room/item/RoomProductItemIcon.h"
#include "modes/room/layout/PartsDialogRoomAllReceipt.h"
#include "modes/room/layout/PartsDialogRoomEnchant.h"
#include "modes/room/layout/PartsDialogRoomMyset.h"
#include "modes/room/layout/PartsDialogRoomMysetConfirm.h"
#include "modes/room/layout/PartsRoomMysetIcon.h"
#include "modes/room/layout/PartsRoomMysetPlate.h"
#include "modes/room/trade/PartsDialogRoomDealResult.h"
#include "modes/room/trade/PartsDialogRoomShopDealConfirm.h"
#include "modes/room/trade/PartsDialogRoomWarehouseShop.h"
#include "modes/room/trade/PartsRoomItemPlate.h"
#include "modes/room/ui/PartsDialogRoomItemDetail.h"
#include "modes/room/ui/PartsDialogRoomLvUpConfirm.h"
#include "modes/room/ui/PartsDialogRoomLvUpStopConfirm.h"
#include "modes/room/ui/PartsRoomSlideMenu.h"
#include "modes/room/ui/PartsRoomUIMyRoom.h"
#include "modes/room/ui/RoomItemButtonManager.h"
#include "modes/room/ui/RoomUIManager.h"
#include "modes/room/ui/ViewRoomTop.h"
#include "resource/BuiltInResources.h"
#include "ui/setting/LocalPushManager.h"

static int64_t WhenFull(int rewardId)
{
    auto rooms = RoomAllDataManager::Instance();
    return rooms ? rooms->CalcProductPushTime(rewardId) : 0;
}

void RegisterRoom()
{
    AddRoomSteps();
    LocalPushManager::AskRoom = &WhenFull;
    RegisterDataAsset<RoomItemBackgroundData>("RoomItemBackgroundData");
    RegisterDataAsset<RoomItemSetupData>("RoomItemSetupData");
    RegisterDataAsset<RoomResourceData>("RoomResourceData");
    REGISTER(PartTabActiveController);
    REGISTER(PartsDialogRoomAllReceipt);
    REGISTER(PartsDialogRoomDealResult);
    REGISTER(PartsDialogRoomEnchant);
    REGISTER(PartsDialogRoomItemDetail);
    REGISTER(PartsDialogRoomLvUpConfirm);
    REGISTER(PartsDialogRoomLvUpStopConfirm);
    REGISTER(PartsDialogRoomMyset);
    REGISTER(PartsDialogRoomMysetConfirm);
    REGISTER(PartsDialogRoomShopDealConfirm);
    REGISTER(PartsDialogRoomWarehouseShop);
    REGISTER(PartsRoomEnchantItemPlate);
    REGISTER(PartsRoomItemPlate);
    REGISTER(PartsRoomMysetIcon);
    REGISTER(PartsRoomMysetPlate);
    REGISTER(PartsRoomMysetPlateController);
    REGISTER(PartsRoomSlideMenu);
    REGISTER(PartsRoomUIMyRoom);
    REGISTER(PartsViewModeScreen);
    REGISTER(RoomController);
    REGISTER(RoomEffect);
    REGISTER(RoomEnchantItemScrollController);
    REGISTER(RoomItemButton);
    REGISTER(RoomItemButtonManager);
    REGISTER(RoomLevelUpGauge);
    REGISTER(RoomMeshController);
    REGISTER(RoomProductItemIcon);
    REGISTER(RoomResourceManager);
    REGISTER(RoomScaling);
    REGISTER(RoomSpriteController);
    REGISTER(RoomUIManager);
    REGISTER(RoomWarehouseShopItemController);
    REGISTER(RoomViewModeController);
    REGISTER(ViewRoomTop);
}
