/*
 * Plays the game from the home screen and checks the header and footer through what their labels
 * and buttons show. The fixture starts with the room locked, then keeps the user's state and both
 * controllers at hand. The tests change that state or tap a way, let frames pass, and look again.
 */
#include "TestPlayingGame.h"
#include "core/dispatch/Answer.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"
#include "ui/header/HeaderController.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct Frame : testing::Test, PlayingGame {
    Frame() : PlayingGame("UPDATE content_release_data SET team_level = 999 WHERE system_id = 601")   // the room is locked
    {
        Go(eViewId::HOME);
    }

    std::string Text(const std::string& name)
    {
        return header->sceneObject->FindDescendant("partsPlayerInfo")
            ->FindDescendant(name)
            ->GetComponent<CustomUILabel>()
            ->Text();
    }
    // Counts 60 frames as a second.
    void Pass(int seconds)
    {
        world.Frames(seconds * 60);
    }

    Shared<UserData> user = UserData::Instance();
    Ref<ViewManager> views = ViewManager::Instance();
    Ref<HeaderController> header = views->Header();
    Ref<FooterController> footer = views->Footer();
};

TEST_F(Frame, StaminaFillsUpOnTheClock)
{
    int most = UserUtil::GetCurrentMaxStamina();
    // 750 seconds are two and a half points, which counts as 3 missing. After 151 seconds 599 are
    // left, so 2 are missing.
    user->UpdateStaminaInfo(most - 3, user->NowUnixTime() + 750);   // a point takes 300 seconds
    EXPECT_EQ(Format("{0}/{1}", most - 3, most), Text("progressStaminaLabel"));
    Pass(151);
    EXPECT_EQ(Format("{0}/{1}", most - 2, most), Text("progressStaminaLabel"));
    // The countdown changes the user's state too, not just the label.
    EXPECT_EQ(most - 2, user->UserInfo->UserStamina);

    user->UpdateStaminaInfo(most + 10, 0);
    EXPECT_NE(std::string::npos, Text("progressStaminaLabel").find("[FF7C4E"));   // more than fills up by itself
}

TEST_F(Frame, AmountsCountToTheirNewValue)
{
    user->UpdateFreeGold(100);
    // Lets the first count come to rest, so that the next one starts from 100.
    Pass(2);
    auto label =
        header->sceneObject->FindDescendant("partsPlayerInfo")->FindDescendant("goldButton")->FindDescendant("label");
    EXPECT_EQ("100", label->GetComponent<CustomUILabel>()->Text());
    user->UpdateFreeGold(5100);
    // Five frames are too few to arrive, so the label must show something between the two amounts.
    world.Frames(5);
    std::string onTheWay = label->GetComponent<CustomUILabel>()->Text();
    EXPECT_NE("100", onTheWay);
    EXPECT_NE("5,100", onTheWay);
    Pass(1);
    EXPECT_EQ("5,100", label->GetComponent<CustomUILabel>()->Text());
}

TEST_F(Frame, AfterTheDaysChangeEveryWayLeadsToTheTitle)
{
    auto tap = [&] { footer->GetFloorIconIns(eViewCategory::MENU)->CurUIButton()->OnClick(); };
    user->TimeData.InitNextDayTime();
    // One second before 13:00, so the two seconds that follow carry the clock past it.
    user->TimeData.Set(DateTime(2018, 4, 2, 12, 59, 59).unixTime);
    Pass(2);
    tap();
    Pass(1);
    EXPECT_TRUE(DialogManager::Instance()->IsOpen());
    // The tap opened a dialog instead of leading to the menu.
    EXPECT_EQ(eViewId::HOME, views->NextViewId());
}

TEST_F(Frame, TheRoomStaysLockedUntilItOpens)
{
    auto room = footer->GetFloorIconIns(eViewCategory::ROOM);
    // Has to come before SetType and SetNoticeIcon, which read it when they are called.
    room->Locked = true;
    room->SetType(PartsFooterIcon::eType::UNABLE);
    room->SetNoticeIcon(true);
    EXPECT_FALSE(room->CurUIButton()->IsEnabled());
    EXPECT_FALSE(room->sceneObject->FindDescendant("badgeNoticeIcon")->IsActive());

    footer->ForceDisableWithStateSave();   // twice: the first states count
    footer->ForceDisableWithStateSave();
    EXPECT_FALSE(footer->GetFloorIconIns(eViewCategory::UNIT)->CurUIButton()->IsEnabled());
    // Had the second call saved again, UNIT would come back disabled.
    footer->RestoreEnableByStateSave();
    EXPECT_TRUE(footer->GetFloorIconIns(eViewCategory::UNIT)->CurUIButton()->IsEnabled());
}

TEST_F(Frame, OpensALockOnceTheAnimationHasPlayed)
{
    Answer<> ended;
    auto room = footer->GetFloorIconIns(eViewCategory::ROOM);
    footer->StartReleaseContentAnimation(eViewCategory::ROOM, ended);
    EXPECT_FALSE(ended.IsThere());
    // The callback comes some frames later, and by then the room must be open.
    EXPECT_TRUE(FramesUntil([&] { return ended.IsThere(); }));
    EXPECT_TRUE(room->CurUIButton()->IsEnabled());
}
