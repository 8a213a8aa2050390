/*
 * Makes the room known to the rest of the program, which then needs no headers of the room to use
 * it. One call hooks in the room's steps, hands function pointers to the screens and to the local
 * notifications, and registers the data assets and the components under their names. Nothing of a
 * room is built here. The pointers are followed only when somebody asks, so the answers reflect
 * the state at that moment and not at registration.
 */
#include "modes/room/RegisterRoom.h"

#include "modes/room/RoomController.h"
#include "modes/room/RoomEffect.h"
#include "modes/room/RoomMeshController.h"
#include "modes/room/RoomResourceData.h"
#include "modes/room/RoomResourceManager.h"
#include "modes/room/RoomScaling.h"
#include "modes/room/RoomScript.h"
#include "modes/room/balloon/PartsRoomBalloon.h"
#include "modes/room/camera/PartsViewModeScreen.h"
#include "modes/room/camera/RoomViewModeController.h"
#include "modes/room/character/RoomCharacter.h"
#include "modes/room/character/RoomCharacterAIData.h"
#include "modes/room/data/RoomAllDataManager.h"
#include "modes/room/data/RoomItemBackgroundData.h"
#include "modes/room/data/RoomItemSetupData.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/event/RoomEventData.h"
#include "modes/room/event/RoomItemSyncAnimeData.h"
#include "modes/room/event/RoomPeopleScript.h"
#include "modes/room/gift/PartsDialogRoomGift.h"
#include "modes/room/gift/PartsDialogRoomGiftConfirm.h"
#include "modes/room/gift/RoomGiftInfomationSimple.h"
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
#include "modes/room/visit/PartsDialogRoomLikeHistory.h"
#include "modes/room/visit/PartsRoomUIOtherRoom.h"
#include "modes/room/visit/RoomOtherController.h"
#include "resource/BuiltInResources.h"
#include "ui/screen/ScreenQuestions.h"
#include "ui/setting/LocalPushManager.h"

// Gives the notifications the time for one reward. It has the plain signature that the pointer in
// LocalPushManager takes, and hides that the answer comes from an object.
static int64_t WhenFull(int rewardId)
{
    // The question can come while no room data exists. Then the answer is 0 instead of a call
    // through null.
    auto rooms = RoomAllDataManager::Instance();
    return rooms ? rooms->CalcProductPushTime(rewardId) : 0;
}

void RegisterRoom()
{
    AddRoomSteps();
    // The function itself is stored, not its result, because the answer changes as the player goes
    // from room to room.
    ScreenQuestions::IsOtherRoom = &RoomUtil::IsOtherRoom;
    AddPeopleSteps();
    LocalPushManager::AskRoom = &WhenFull;
    // For data assets the name is given as a string beside the type, so the two can differ.
    // Renaming a class here doesn't have to change the name by which its data is found.
    RegisterDataAsset<RoomCharacterAIData>("RoomCharacterAIData");
    RegisterDataAsset<RoomEventData>("RoomEventData");
    RegisterDataAsset<RoomItemBackgroundData>("RoomItemBackgroundData");
    RegisterDataAsset<RoomItemSetupData>("RoomItemSetupData");
    // This is such a case: the asset's name is RoomSyncData, although the class is called
    // RoomItemSyncAnimeData. Making them alike would register it under another name.
    RegisterDataAsset<RoomItemSyncAnimeData>("RoomSyncData");
    RegisterDataAsset<RoomResourceData>("RoomResourceData");
    // From here on the class name is the only thing given, so renaming one of these classes also
    // touches the name that templates use. Several of them have no header of their own above and
    // come with the header of a related class. The list is sorted with capitals before small
    // letters, which puts PartTab before PartsDialog.
    REGISTER(PartTabActiveController);
    REGISTER(PartsDialogRoomAllReceipt);
    REGISTER(PartsDialogRoomClanMember);
    REGISTER(PartsDialogRoomDealResult);
    REGISTER(PartsDialogRoomEnchant);
    REGISTER(PartsDialogRoomGift);
    REGISTER(PartsDialogRoomGiftConfirm);
    REGISTER(PartsDialogRoomItemDetail);
    REGISTER(PartsDialogRoomLikeHistory);
    REGISTER(PartsDialogRoomLvUpConfirm);
    REGISTER(PartsDialogRoomLvUpStopConfirm);
    REGISTER(PartsDialogRoomMyset);
    REGISTER(PartsDialogRoomMysetConfirm);
    REGISTER(PartsDialogRoomShopDealConfirm);
    REGISTER(PartsDialogRoomWarehouseShop);
    REGISTER(PartsRoomBalloon);
    REGISTER(PartsRoomEnchantItemPlate);
    REGISTER(PartsRoomItemPlate);
    REGISTER(PartsRoomLikeHistoryPlateController);
    REGISTER(PartsRoomMysetIcon);
    REGISTER(PartsRoomMysetPlate);
    REGISTER(PartsRoomMysetPlateController);
    REGISTER(PartsRoomOtherUserInfo);
    REGISTER(PartsRoomSlideMenu);
    REGISTER(PartsRoomUIMyRoom);
    REGISTER(PartsRoomUIOtherRoom);
    REGISTER(PartsRoomUserPlate);
    REGISTER(PartsViewModeScreen);
    REGISTER(RoomCharacter);
    REGISTER(RoomController);
    REGISTER(RoomEffect);
    REGISTER(RoomEnchantItemScrollController);
    REGISTER(RoomGiftInfomationSimple);
    REGISTER(RoomItemButton);
    REGISTER(RoomItemButtonManager);
    REGISTER(RoomLevelUpGauge);
    REGISTER(RoomMeshController);
    REGISTER(RoomOtherController);
    REGISTER(RoomProductItemIcon);
    REGISTER(RoomResourceManager);
    REGISTER(RoomScaling);
    REGISTER(RoomSkeletonController);
    REGISTER(RoomSpriteController);
    REGISTER(RoomUIManager);
    REGISTER(RoomViewModeController);
    REGISTER(RoomWarehouseShopItemController);
    REGISTER(ViewRoomTop);
}
