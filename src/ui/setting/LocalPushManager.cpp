/*
 * Turns the times at which the stamina and the room's furniture are full into notifications on the
 * device. The requests end in Plan, which fetches fresh times through FindTime unless the cache is
 * wanted, takes the latest one and schedules or cancels the notification with that type's label.
 * Word decides who speaks, and IconPath writes the picture for it to a file. The save data holds
 * both the times and the player's choices, so planning from the cache needs no answer from the
 * room.
 */
#include "ui/setting/LocalPushManager.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Cryptographer.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterNotifData.h"
#include "data/master/unit/MasterUnitProfile.h"
#include "engine/app/Clock.h"
#include "engine/app/Files.h"
#include "engine/app/LocalNotification.h"
#include "engine/base/Log.h"
#include "engine/render/Texture.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using Save = SaveDataManager;
using namespace LocalPushDefine;
using enum eLocalPushType;

namespace {
// The toggle's place is stored as it is, so isOff gives 0 when the notification is wanted and
// cancels it with any other value.
struct PushKind {
    eTextId message;
    int (Save::*isOff)() const;
    struct Time {
        int rewardId;   // 0: of no furniture
        int64_t (Save::*read)() const;
        void (Save::*store)(const int64_t&);
    };
    std::vector<Time> times;   // the latest one counts
};
}

#define TIME(rewardId, Name) {rewardId, &Save::Name, &Save::Set##Name}
// The type's value is the index here, so the rows must stand in the order of eLocalPushType.
static const PushKind& KindOf(eLocalPushType type)
{
    static const PushKind kinds[] = {
        {eTextId::NOTIF_STAMINA_MAX, &Save::NotificationStamina, {TIME(0, NotificationStaminaTime)}},
        {eTextId::NOTIF_ROOM_ITEM_TICKET_MAX,
         &Save::NotificationRoomItemSkipTicket,
         {TIME(NOTIFICATION_ROOM_SKIP_TICKET_EFFECT_ID, NotificationRoomItemSkipTicketTime)}},
        {eTextId::NOTIF_ROOM_ITEM_SNACKTABLE_MAX,
         &Save::NotificationRoomItemStamina,
         {TIME(NOTIFICATION_ROOM_SNACK_TABLE_EFFECT_ID, NotificationRoomItemSnackTime),
          TIME(NOTIFICATION_ROOM_DUNGEON_ITEM_1_EFFECT_ID, NotificationRoomItemDungeonTime1),
          TIME(NOTIFICATION_ROOM_DUNGEON_ITEM_2_EFFECT_ID, NotificationRoomItemDungeonTime2),
          TIME(NOTIFICATION_ROOM_DUNGEON_ITEM_3_EFFECT_ID, NotificationRoomItemDungeonTime3),
          TIME(NOTIFICATION_ROOM_DUNGEON_ITEM_4_EFFECT_ID, NotificationRoomItemDungeonTime4)}},
        {eTextId::NOTIF_ROOM_ITEM_POTION_MAX,
         &Save::NotificationRoomItemPotion,
         {TIME(NOTIFICATION_ROOM_POTION_EFFECT_ID, NotificationRoomItemPotionTime)}},
        {eTextId::NOTIF_ROOM_ITEM_GOLD_MAX,
         &Save::NotificationRoomItemGold,
         {TIME(NOTIFICATION_ROOM_GOLD_EFFECT_ID, NotificationRoomItemGoldTime)}},
        {eTextId::NOTIF_ROOM_ITEM_ALL_MAX, &Save::NotificationRoomItemAll, {TIME(0, NotificationRoomItemAllTime)}},
    };
    return kinds[static_cast<int>(type)];
}
#undef TIME

void LocalPushManager::RequestLocalNotifications() { RequestAll(false); }
void LocalPushManager::RequestLocalNotificationsFromCache() { RequestAll(true); }
void LocalPushManager::DeleteAllLocalPush() { LocalNotification::CancelAll(); }

void LocalPushManager::RequestAll(bool usePrefsCache)
{
    if (!UserData::Instance())
        return;   // what the last player left stays
    // Must come before the planning, or it would cancel the new notifications too.
    DeleteAllLocalPush();
    Plan(STAMINA_MAX, usePrefsCache);
    PlanRoom(usePrefsCache);
    saveDataMgr->Save();
}

void LocalPushManager::RequestLocalNotification(eLocalPushType type, bool usePrefsCache)
{
    Plan(type, usePrefsCache);
    saveDataMgr->Save();
}

void LocalPushManager::RequestRoomLocalNotification()
{
    PlanRoom(false);
    saveDataMgr->Save();
}

void LocalPushManager::PlanRoom(bool usePrefsCache)
{
    for (auto type : {ROOM_ITEM_SKIP_TICKET_MAX, ROOM_ITEM_STAMINA_MAX, ROOM_ITEM_POTION_MAX, ROOM_ITEM_GOLD_MAX,
                      ROOM_ITEM_ALL_MAX})
        Plan(type, usePrefsCache);
}

// Needs a UserData instance, for the present time and the stamina. The callers save afterwards,
// once for however many types they plan.
void LocalPushManager::Plan(eLocalPushType type, bool usePrefsCache)
{
    const PushKind& kind = KindOf(type);
    int64_t time = 0;
    for (const auto& part : kind.times) {
        // A fresh time is stored first and then read back like a cached one, so a later call from
        // the cache finds it.
        if (!usePrefsCache)
            (*saveDataMgr.*part.store)(FindTime(type, part.rewardId));
        time = std::max(time, (*saveDataMgr.*part.read)());
    }
    std::string label = Format(NOTIFICATION_LABEL, NameOf(type));
    int64_t now = UserData::Instance()->NowUnixTime();
    // INVALID_TIME is 0 and so never later than now: when nothing is being made, this cancels as
    // well.
    if (time <= now || (*saveDataMgr.*kind.isOff)())
        return LocalNotification::Cancel(label);   // what was planned before is out of date
    LocalNotification notification = Word(type);
    notification.label = label;
    // Only the distance is carried over to the device's clock: with a time of 1600 and a now of
    // 1000 it comes in 600 seconds, even if the two clocks differ.
    notification.time = Clock::Now() + static_cast<double>(time - now);
    notification.Schedule();
}

// Goes through the effect ids 1 to 8 and keeps the latest answer. ROOM_ITEM_ALL_MAX counts all
// eight, another type only the id that equals rewardId. Without AskRoom the result stays 0.
int64_t LocalPushManager::FindTime(eLocalPushType type, int rewardId)
{
    if (type == STAMINA_MAX)
        return UserData::Instance()->UserInfo->StaminaFullRecoveryTime;
    int64_t last = INVALID_TIME;
    for (int id = NOTIFICATION_ROOM_SKIP_TICKET_EFFECT_ID; id <= NOTIFICATION_ROOM_DUNGEON_ITEM_4_EFFECT_ID; id++)
        if (AskRoom && (type == ROOM_ITEM_ALL_MAX || id == rewardId))
            last = std::max(last, AskRoom(id));
    return last;
}

// The favourite speaks if the player likes, and if there is a picture of him.
LocalNotification LocalPushManager::Word(eLocalPushType type)
{
    int unitId = saveDataMgr->NotificationFavoriteCharaPush() ? 0 : UserData::Instance()->UserInfo->FavoriteUnitId;
    auto profile = masterDataMgr->masterUnitProfile->Get(unitId);
    std::string picture = profile ? IconPath(unitId) : "";
    if (picture.empty())
        return {.title = ConstText::Name(eTextId::APP_TITLE_SHORT), .message = ConstText::Name(KindOf(type).message)};
    // The table counts the types from 1, so STAMINA_MAX, which is 0, is looked up as 1. Without a
    // row the general message is used, still under the favourite's name and picture.
    auto words = masterDataMgr->masterNotifData->Get(unitId, static_cast<uint8_t>(static_cast<int>(type) + 1));
    return {.title = profile->UnitNameOnly(),
            .message = words ? words->comment : ConstText::Name(KindOf(type).message),
            .imagePath = picture};
}

// Written again in each run, since the picture may have changed.
std::string LocalPushManager::IconPath(int unitId)
{
    if (const std::string* known = iconPaths.TryGet(unitId))
        return *known;
    auto texture = resourceMgr->LoadResourceImmediately<Texture>(eResourceId::ICON_FAV_PUSH_NOTIF, unitId, false);
    if (!texture)
        return "";
    std::string folder = AssetManager::GetAssetSaveRootPath() + "lpfi";
    std::string path = folder + "/" + Cryptographer::ComputeSHA1(Format("fav_notif_icon_{0:D6}", unitId)) + ".png";
    try {
        Files::MakeFolder(folder);
        Files::Replace(path, texture->Pixels().EncodePng());
    } catch (const FileError& error) {
        Log::Warning(error.what());
        path.clear();
    }
    // Gives back what was loaded above, whether or not the file could be written.
    resourceMgr->UnloadResourceId(eResourceId::ICON_FAV_PUSH_NOTIF, unitId);
    // A failed write is remembered too, as an empty path, so it isn't tried again in this run and
    // Word uses the app's title. A texture that didn't load is not remembered.
    iconPaths.Set(unitId, path);
    return path;
}
