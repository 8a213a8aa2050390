// Plans the reminders that come while the game is closed: the stamina is full, or the room's furniture has made all it
// can hold. They come from the game or, if the player likes, from his favourite character.
#pragma once

#include "core/ManagerSingleton.h"
#include "ui/setting/LocalPushDefine.h"

struct LocalNotification;

class LocalPushManager final : public ManagerSingleton<LocalPushManager> {
public:
    // All anew; from the cache with the times that were found last.
    void RequestLocalNotifications();
    void RequestLocalNotificationsFromCache();

    void RequestLocalNotification(eLocalPushType type, bool usePrefsCache = false);
    void RequestRoomLocalNotification();
    void DeleteAllLocalPush();

    // When the player's room can hold no more of a reward; 0 when nothing there makes it. Set by the room.
    static inline int64_t (*AskRoom)(int rewardId) = nullptr;

private:
    void onInit() override {}
    void RequestAll(bool usePrefsCache);
    void Plan(eLocalPushType type, bool usePrefsCache);
    void PlanRoom(bool usePrefsCache);
    static int64_t FindTime(eLocalPushType type, int rewardId);
    LocalNotification Word(eLocalPushType type);
    std::string IconPath(int unitId);

    Dictionary<int, std::string> iconPaths;   // of the units whose pictures this run has written
};
