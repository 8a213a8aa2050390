#include "TestPlayingGame.h"
#include "engine/base/Log.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "motion/presentation/VexelPlayer.h"
#include "motion/runtime/VxPlane.h"
#include "motion/runtime/VxText.h"
#include "outgame/login_bonus/LoginBonusManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gtest/gtest.h>

struct LoginBonusCards : testing::Test, PlayingGame {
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
    bool IsStamped(int day) { return player->GetPlane("PLN_dum_sumi_all_0" + std::to_string(day))->Visible(); }
    bool WaitFor(const std::string& label)
    {
        return FramesUntil([&] { return player && player->GetCurrentLabel() == label; });
    }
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
    EXPECT_FALSE(IsStamped(3));
    EXPECT_TRUE(player->GetPlane("PLN_dum_item_scale_04")->Visible()) << "tomorrow's";
    EXPECT_TRUE(WaitFor("navi_voice_02"));
    world.Frames(2);
    EXPECT_TRUE(IsStamped(3));
    EXPECT_TRUE(WaitFor("wait"));
    EXPECT_TRUE(TapAndGoHome());
    EXPECT_EQ(errors, Log::ErrorCount());
    EXPECT_FALSE(LoginBonusManager::Instance());
}

TEST_F(LoginBonusCards, AreReplacedWhenTheyAreFull)
{
    Grant(14, 7);
    EXPECT_TRUE(IsStamped(6));
    EXPECT_TRUE(WaitFor("complete_message"));
    world.Frames(2);
    EXPECT_TRUE(player->GetPlane("PLN_complete_message")->Visible());
    EXPECT_TRUE(WaitFor("wait"));
    EXPECT_FALSE(IsStamped(6));
    EXPECT_TRUE(TapAndGoHome());
}
