/*
 * Walks the maintenance warning through its two stages by placing the start a given number of
 * seconds ahead of a fixed clock. The flags in the save data live on from one check to the next,
 * so the order of the checks matters.
 */
#include "ui/screen/UserNotices.h"

#include "TestGame.h"
#include "player/Notification.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"

#include <gtest/gtest.h>

TEST(Maintenance, IsAnnouncedAnHourAndFiveMinutesBefore)
{
    BootedGame game;
    auto save = SaveDataManager::Instance();
    auto dialogs = DialogManager::Instance();
    UserData::DeleteInstance();
    auto user = UserData::CreateInstance();
    user->TimeData.Set(1000000);

    int calls = 0;
    Action<> goOn = Bind(dialogs, [&calls] { calls++; });
    auto isWarned = [&](int secondsLeft) {
        calls = 0;
        int64_t from = user->NowUnixTime() + secondsLeft;
        user->Maintenance = MakeShared<MaintenanceStatus>(MaintenanceStatus{from, from + 3600});
        UserUtil::OpenMaintenanceAnnounceDialog(goOn);
        bool isOpen = dialogs->IsOpen();
        // Either the dialog is open or the callback has run, never both and never neither.
        EXPECT_NE(isOpen, calls == 1);
        game.world.Frames(60);
        dialogs->CloseAll();
        game.FramesUntil([&] { return !dialogs->IsOpen(); });
        return isOpen;
    };
    EXPECT_FALSE(isWarned(3600));   // none was announced by a load
    save->SetLatestMaintenanceUnixTime(1);
    EXPECT_FALSE(isWarned(3601));
    EXPECT_TRUE(isWarned(3600));
    EXPECT_FALSE(isWarned(3590));
    EXPECT_TRUE(isWarned(200));
    EXPECT_FALSE(isWarned(100));
    // At the start itself it is too late for a warning.
    EXPECT_FALSE(isWarned(0));

    save->SetIsMaintenanceNotifyOneHour(false);
    save->SetIsMaintenanceNotifyFiveMinute(false);
    // Exactly 300 seconds counts as the last stage; this sets both flags, so 299 stays silent.
    EXPECT_TRUE(isWarned(300));
    EXPECT_FALSE(isWarned(299));
}
