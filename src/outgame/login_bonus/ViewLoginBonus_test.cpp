/*
 * Plays login bonuses in a running game and checks what the player sees. The card tests grant a
 * normal bonus, follow the animation by its labels and tap through to the home view; the story and
 * campaign tests fill TempData themselves and watch which view or presentation comes next. The
 * last two need no game: they check the fortune box's movement and the choice of a fortune by
 * plain numbers.
 */
#include "TestPlayingGame.h"
#include "engine/base/Log.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxText.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/login_bonus/FortuneBox.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "outgame/login_bonus/LoginBonusPresentation.h"
#include "outgame/login_bonus/PartsNewYearLoginBonus.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

// Grant has to run first in each test, as it sets the player that the other helpers read.
struct LoginBonusCards : testing::Test, PlayingGame {
    // Total is the count over all cards, day the place on the current one: 10 and 3 mean the third
    // stamp of a later card. The player is looked up only after the dialog reports that it plays.
    void Grant(int total, int day)
    {
        LoginBonusList list;
        LoginBonusData bonus;
        bonus.CampaignId = 1;
        bonus.TotalCount = total;
        bonus.CountNum = day;
        list.Normal.Add(bonus);
        TempData::Instance()->LoginBonusTemp.SetData(list, 0);
        ViewManager::Instance()->ChangeView(eViewId::LOGING_BONUS);
        FramesUntil([] { return DialogVexelPlayer::IsPlayed(); });
        player = world.FindComponents<VexelPlayer>()[0];
    }
    // The name has a fixed 0 before the number, so this works for days 1 to 9; day 3 is
    // PLN_dum_sumi_all_03.
    bool IsStamped(int day) { return player->GetPlane("PLN_dum_sumi_all_0" + std::to_string(day))->Visible(); }
    bool WaitFor(const std::string& label)
    {
        // The animation may be gone by the time a label is awaited, so the player is checked in
        // every frame.
        return FramesUntil([&] { return player && player->GetCurrentLabel() == label; });
    }
    // Runs the click handlers of the dialog's current button directly. With one bonus granted,
    // closing the dialog leaves nothing reserved, and the view goes home.
    bool TapAndGoHome()
    {
        world.Frames(3);
        auto dialog = DialogManager::Instance()->ObjectOf(eDialogId::VEXEL_PLAYER);
        RunHandlers(dialog->GetComponent<DialogVexelPlayer>()->CurUiButton()->onClick);
        return FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::HOME; });
    }

    Ref<VexelPlayer> player;
};

TEST_F(LoginBonusCards, GetTodaysStampAndLeadHome)
{
    int errors = Log::ErrorCount();
    Grant(10, 3);
    EXPECT_TRUE(IsStamped(2));
    // Today's stamp is still missing at the start; the animation sets it around the label awaited
    // below.
    EXPECT_FALSE(IsStamped(3));
    EXPECT_TRUE(player->GetPlane("PLN_dum_item_scale_04")->Visible()) << "tomorrow's";
    EXPECT_TRUE(WaitFor("navi_voice_02"));
    // Reaching a label does not mean that the planes have been updated for it yet, so two more
    // frames pass before the check.
    world.Frames(2);
    EXPECT_TRUE(IsStamped(3));
    EXPECT_TRUE(WaitFor("wait"));
    EXPECT_TRUE(TapAndGoHome());
    EXPECT_EQ(errors, Log::ErrorCount());
    // Nothing is reserved any more, so FinishView has deleted the manager's instance.
    EXPECT_FALSE(LoginBonusManager::Instance());
}

TEST_F(LoginBonusCards, AreReplacedWhenTheyAreFull)
{
    // Day 7 is the last of the card, which brings the message and then an empty card: the sixth
    // stamp is there at first and gone at the end.
    Grant(14, 7);
    EXPECT_TRUE(IsStamped(6));
    EXPECT_TRUE(WaitFor("complete_message"));
    world.Frames(2);
    EXPECT_TRUE(player->GetPlane("PLN_complete_message")->Visible());
    EXPECT_TRUE(WaitFor("wait"));
    EXPECT_FALSE(IsStamped(6));
    EXPECT_TRUE(TapAndGoHome());
}

TEST(LoginBonusStories, LeadToWhatIsLeft)
{
    PlayingGame game;
    constexpr int STORY = 3001001;
    LoginBonusData withStory, other;
    withStory.CampaignId = 3;
    withStory.CountNum = 1;
    other.CampaignId = 1;
    auto temp = TempData::Instance();
    // The first round has only the story, the second a normal bonus as well, which must change the
    // view the story returns to.
    for (bool isMoreLeft : {false, true}) {
        LoginBonusList list;
        list.Adv = {withStory};
        if (isMoreLeft)
            list.Normal = {other};
        // Clears what the round before has left, so that its reservations don't count in this one.
        temp->LoginBonusTemp = {};
        temp->LoginBonusTemp.SetData(list, 0);
        ASSERT_TRUE(temp->LoginBonusTemp.IsExistAdvLoginBonus());
        // Done by hand as execLoginBonusProcess does it, because the return view depends on what
        // is reserved at the time of the next call.
        temp->LoginBonusTemp.UnreservingLoginBonusId(withStory.CampaignId);
        ViewUtil::StartAdvLoginBonus();
        EXPECT_EQ(STORY, temp->StoryTemp.StoryID);
        EXPECT_EQ(isMoreLeft ? eViewId::LOGING_BONUS : eViewId::HOME, temp->StoryTemp.ReturnViewId);
        EXPECT_TRUE(game.FramesUntil(
            [] { return ViewManager::Instance()->CurrentViewId() == eViewId::STORY_ADVENTURE; }, 3600));
    }
}

// Each of them can be skipped; the fortune comes before its end.
TEST(LoginBonusCampaigns, ArePresentedOneAfterTheOther)
{
    PlayingGame game;
    LoginBonusData fortune, kites, nights;
    fortune.CampaignId = 4;
    fortune.CountNum = 1;
    fortune.LotteryType = 2;
    kites.CampaignId = 5;
    kites.CountNum = 3;
    nights.CampaignId = 6;
    nights.CountNum = 8;
    LoginBonusList list;
    list.Campaign = {kites};
    list.Countdown = {nights};
    list.Lottery = {fortune};
    TempData::Instance()->LoginBonusTemp.SetData(list, 0);

    int errors = Log::ErrorCount();
    ViewManager::Instance()->ChangeView(eViewId::LOGING_BONUS);
    // The order expected is that of the campaign, countdown and lottery lists, not that of the
    // ids, which would put 4 first.
    for (const char* name : {"PartsSpecialLoginBonusBase", "PartsCountDownLoginBonus", "PartsNewYearLoginBonus"}) {
        auto presentation = [&] { return game.world.FindComponents<LoginBonusPresentation>(); };
        ASSERT_TRUE(game.FramesUntil([&] { return !presentation().IsEmpty() && presentation()[0]->ClassName() == name; }))
            << name;
        // Gives the animation a second at 60 frames, so that the skip meets it under way.
        game.world.Frames(60);
        // One press need not end a presentation, so the button is pressed every third frame until
        // the reference turns empty with the destroyed part.
        for (auto shown = presentation()[0]; shown; game.world.Frames(3))
            RunHandlers(shown->sceneObject->FindDescendant("skipButton")->GetComponent<CustomUIButton>()->onClick);
    }
    EXPECT_TRUE(game.FramesUntil([] { return ViewManager::Instance()->CurrentViewId() == eViewId::HOME; }));
    EXPECT_EQ(errors, Log::ErrorCount());
}

TEST(FortuneBox, FollowsTheFingerRattlesAndStaysOnTheScreen)
{
    constexpr Vector2 ROOM{400, 300};
    FortuneBox box;
    int rattles = 0;
    auto drag = [&](Vector2 way) {
        box.Drag(way, 0.1f, 40);
        box.Follow(ROOM);
        rattles += box.Rattles({.angle = 30, .length = 120});
    };
    // 60 units to the left tilt the box by 24 degrees, which is 0.4 a unit and still below the 30
    // needed for a rattle.
    drag({-60, 0});
    EXPECT_FLOAT_EQ(24, box.angle);
    EXPECT_EQ(0, rattles);
    // At the same rate, 80 units in all would make 32 degrees, just past the limit.
    drag({-20, 0});
    EXPECT_EQ(1, rattles) << "it tilts by more than 30 degrees";
    drag({70, 0});
    EXPECT_EQ(1, rattles) << "upright again";
    // 1000 units upwards are far more than the room has. The box stops at half its height, 300 / 2
    // = 150, and being held there adds one rattle, not one for each drag.
    for (int i = 0; i < 20; i++)
        drag({0, 50});
    EXPECT_EQ(2, rattles) << "it is high up";
    EXPECT_EQ(ROOM.y / 2, box.position.y);
}

TEST(Fortunes, AreToldByTheirRates)
{
    List<Master::LoginBonusMessageData> lines{{}, {}, {}};
    lines[1].rate = 10;
    lines[2].rate = 5;
    for (auto [random, line] : {std::pair(0, 0), {1, 1}, {10, 1}, {11, 2}, {14, 2}})
        EXPECT_EQ(line, PartsNewYearLoginBonus::calcUseMessageData(lines, random)) << random;
}
