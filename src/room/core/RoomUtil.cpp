/*
 * Answers two yes-or-no questions about the room from the player's, the saved and the master data.
 */
#include "room/core/RoomUtil.h"

#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "data/player/UserData.h"

bool RoomUtil::IsRoom3FReleased(int64_t now)
{
    auto user = UserData::Instance();
    // A time of 0 means no release at all; the very second of the release already counts.
    return user->Room3FReleaseTime > 0 && user->Room3FReleaseTime <= now && user->IsExistDeckRoom3F();
}

bool RoomUtil::NewShopFooterNotification(int64_t now)
{
    return SaveDataManager::Instance()->RoomFooterLastestNewUnixTime() <
           MasterDataManager::Instance()->masterRoomItem->CalcLatestShopStartUnixTime(now);
}
