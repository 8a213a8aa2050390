/*
 * Compares times kept for the player with the caller's present time, for the third floor and for
 * the mark on the room's shop.
 */
#include "rules/RoomUtil.h"

#include "data/master/MasterDataManager.h"
#include "data/master/room/MasterRoomItem.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"

bool RoomUtil::IsRoom3FContentReleased(int64_t now)
{
    // 0 means that no time is set, so the floor stays closed; the very second of the release
    // already counts.
    int64_t time = UserData::Instance()->Room3FReleaseTime;
    return time > 0 && time <= now;
}

bool RoomUtil::IsRoom3FReleased(int64_t now)
{
    return IsRoom3FContentReleased(now) && UserData::Instance()->IsExistDeckRoom3F();
}

bool RoomUtil::NewShopFooterNotification(int64_t now)
{
    return SaveDataManager::Instance()->RoomFooterLastestNewUnixTime() <
           MasterDataManager::Instance()->masterRoomItem->CalcLatestShopStartUnixTime(now);
}

void RoomUtil::UpdateRoomFooterLastestNewUnixTime(int64_t now)
{
    auto save = SaveDataManager::Instance();
    // The latest start is kept, not the present time: once 100 is stored, the mark stays off until
    // a later start such as 200 is reached.
    save->SetRoomFooterLastestNewUnixTime(
        MasterDataManager::Instance()->masterRoomItem->CalcLatestShopStartUnixTime(now));
    save->Save();
}
