/*
 * Plays clan screens in a running game against a test server and looks at the views, dialogs and
 * labels that come up. ClanScreens holds the shared set-up: the server takes its orders, then the
 * game logs in. The derived fixtures pass other orders or data changes to it, and the tests move
 * between views and let frames run until what they expect appears.
 */
#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "outgame/clan/ClanUtility.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

struct ClanScreens : testing::Test {
    TestGameServer server;
    PlayingGame game;

    explicit ClanScreens(const List<std::string>& orders = {}, const std::string& changes = "") : game(changes)
    {
        // The orders come before the login, so the state they set up is already there when the
        // player logs in.
        for (const std::string& order : orders)
            server.Obey(order);
        game.LogIn();
    }
    bool Opens(eDialogId id)
    {
        return game.FramesUntil([id] { return bool(DialogManager::Instance()->ObjectOf(id)); });
    }
};

// As when he was sent away while he looked at another screen, and comes back.
TEST_F(ClanScreens, LeadOnWhoeverIsInNoClan)
{
    ViewManager::Instance()->ChangeView(eViewId::CLAN_TOP);
    EXPECT_TRUE(game.FramesUntil(
        [] {
            auto views = ViewManager::Instance();
            // Both are asked for, so a change to CLAN_JOIN that is still under way does not count
            // yet.
            return views->CurrentViewId() == eViewId::CLAN_JOIN && !views->IsChanging();
        },
        3600));
}

TEST_F(ClanScreens, AskForAProfileOnce)
{
    constexpr int OTTOLINE = 90'000'001;
    game.Go(eViewId::NONE);
    ClanUtility::OpenOtherUserProfile(OTTOLINE);
    ASSERT_TRUE(Opens(eDialogId::USER_PROFILE));
    game.world.Frames(60);
    DialogManager::Instance()->CloseOne();
    // Without this wait the first dialog could still be there, and the last check would pass on
    // it.
    game.FramesUntil([] { return !DialogManager::Instance()->IsOpen(); });
    TestGameServer::SetAddress("http://127.0.0.1:1/");   // nobody answers there
    // With the server out of reach, this profile can only come from OtherUserDataDic, which the
    // first answer filled.
    ClanUtility::OpenOtherUserProfile(OTTOLINE);
    EXPECT_TRUE(Opens(eDialogId::USER_PROFILE));
}

struct LentCharacters : ClanScreens {
    // The start time lies far back, which gives the unit a long span to have earned gold in.
    LentCharacters()
        : ClanScreens({"clan 1", R"(piece dispatch_units [{
              "unit_id": 100101, "position": 1, "evolution": 1, "level": 12, "promotion_level": 1, "dispatch_count": 0,
              "dispatch_status": 1, "dispatch_start_time": 1500000000, "current_dispatch_bonus": 0}])"})
    {
    }
};

TEST_F(LentCharacters, AreToldOfWhenTheyHaveEarnedMuch)
{
    auto save = SaveDataManager::Instance();
    save->SetClanSupportGetManaDialogDisplay(true);
    auto visit = [this] {
        // Going to NONE first makes the second visit enter CLAN_TOP anew as well.
        game.Go(eViewId::NONE);
        game.Go(eViewId::CLAN_TOP);
        return Opens(eDialogId::BULK_CONFIRM_SMALL);
    };
    EXPECT_TRUE(visit());
    DialogManager::Instance()->CloseOne();
    save->SetClanSupportGetManaChecked(true);   // he doesn't want to hear of it again
    EXPECT_FALSE(visit());
}

struct ClansWithoutBattles : ClanScreens {
    ClansWithoutBattles() : ClanScreens({"clan 1"}, "DELETE FROM clan_battle_schedule") {}
};

TEST_F(ClansWithoutBattles, SaySo)
{
    game.Go(eViewId::CLAN_TOP);
    for (const char* label : {"ranking/rankLabel", "ranking/lastRankLabel"})
        EXPECT_EQ("No battle", ScriptNames::Find(label).object->GetComponent<CustomUILabel>()->Text()) << label;
}
