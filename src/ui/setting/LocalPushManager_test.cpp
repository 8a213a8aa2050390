/*
 * Checks what is waiting on the device after the stamina, the stored times or the favourite have
 * changed. The first and last tests go through the user's data, which must lead to new planning by
 * itself; the middle one writes times into the save data and plans from the cache.
 */
#include "ui/setting/LocalPushManager.h"

#include "TestPlayingGame.h"
#include "core/text/TextId.h"
#include "engine/app/Clock.h"
#include "engine/app/LocalNotification.h"
#include "player/SaveDataManager.h"

#include <gtest/gtest.h>

struct Reminders : testing::Test, PlayingGame {
    // Waiting notifications don't belong to the fixture, so they are cancelled lest the next test
    // count them.
    ~Reminders() override { LocalNotification::CancelAll(); }

    Shared<UserData> user = UserData::Instance();
    Ref<SaveDataManager> save = SaveDataManager::Instance();
    Ref<LocalPushManager> reminders = LocalPushManager::Instance();
};

TEST_F(Reminders, ComeWhenTheStaminaIsFull)
{
    user->UpdateStaminaInfo(10, user->NowUnixTime() + 900);
    user->UpdateStaminaInfo(20, user->NowUnixTime() + 600);   // the earlier one is out of date
    auto waiting = LocalNotification::Waiting();
    ASSERT_EQ(1, waiting.Count());
    // A second of tolerance, since the clock runs on between planning and checking.
    EXPECT_NEAR(600, waiting[0].time - Clock::Now(), 1);
    EXPECT_EQ(ConstText::Name(eTextId::NOTIF_STAMINA_MAX), waiting[0].message);
    EXPECT_EQ("", waiting[0].imagePath);

    // 1 is the off side of the toggle, 0 the on side.
    save->SetNotificationStamina(1);
    reminders->RequestLocalNotificationsFromCache();
    EXPECT_EQ(0, LocalNotification::Waiting().Count());
    save->SetNotificationStamina(0);
    reminders->RequestLocalNotificationsFromCache();
    EXPECT_EQ(1, LocalNotification::Waiting().Count());

    // Full at this very moment: the time is not later than now, so the waiting one is cancelled.
    user->UpdateStaminaInfo(200, user->NowUnixTime());
    EXPECT_EQ(0, LocalNotification::Waiting().Count());
}

TEST_F(Reminders, NameTheLatestTimeOfSeveralThings)
{
    save->SetNotificationRoomItemStamina(0);
    save->SetNotificationRoomItemSnackTime(user->NowUnixTime() + 100);
    save->SetNotificationRoomItemDungeonTime3(user->NowUnixTime() + 300);
    save->SetNotificationRoomItemDungeonTime4(user->NowUnixTime() + 200);
    reminders->RequestLocalNotificationsFromCache();
    auto waiting = LocalNotification::Waiting();
    ASSERT_EQ(1, waiting.Count());
    EXPECT_EQ("NOTIF_ROOM_ITEM_STAMINA_MAX", waiting[0].label);
    // Of 100, 300 and 200 seconds the latest counts, wherever it stands in the list.
    EXPECT_NEAR(300, waiting[0].time - Clock::Now(), 1);
}

TEST_F(Reminders, AreSpokenByTheFavourite)
{
    user->UpdateStaminaInfo(10, user->NowUnixTime() + 600);
    save->SetNotificationFavoriteCharaPush(0);
    user->SetFavoriteUnitId(100101);
    auto waiting = LocalNotification::Waiting();
    ASSERT_EQ(1, waiting.Count());
    EXPECT_EQ("Lissel", waiting[0].title);
    EXPECT_EQ("You've rested enough, and I've baked enough. Shall we?", waiting[0].message);
    EXPECT_TRUE(std::filesystem::exists(waiting[0].imagePath)) << waiting[0].imagePath;
}
