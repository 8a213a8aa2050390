/*
 * Clicks through the mission screen in a running game. The first test goes all the way to the test
 * server and back. The second gives the panel its own missions and its own function for receiving
 * them, so that an emblem and a new level arrive together. Both then look at the player's data,
 * the save data or the screens that have opened.
 */
#include "TestPlayingGame.h"
#include "core/SingletonTree.h"
#include "core/text/TextId.h"
#include "engine/app/ScriptNames.h"
#include "outgame/emblem/EmblemTempData.h"
#include "outgame/emblem/SortDefine.h"
#include "outgame/mission/MissionAnswers.h"
#include "outgame/mission/PartsMissionMain.h"
#include "player/SaveDataManager.h"
#include "server/TestGameServer.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

#include <gtest/gtest.h>

TEST(MissionScreen, ReceivesAllOfOneKindFromTheServer)
{
    TestGameServer server;
    PlayingGame game;
    game.LogIn();
    game.Go(eViewId::MISSION);
    auto user = UserData::Instance();
    const MissionData& missions = *user->UsualMissionData;
    EXPECT_EQ(1, missions.GetMissionAcceptNum(eMissionType::Daily));
    EXPECT_EQ(2, missions.GetMissionAcceptNum(eMissionType::Always));

    // Taken before the click, as the check below is for a gain of 50. The answer takes some frames
    // to arrive, so the test waits for the gain and doesn't look at once.
    int stamina = user->UserInfo->UserStamina;
    ScriptNames::Find("allGetButton").object->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_TRUE(game.FramesUntil([&] { return user->UserInfo->UserStamina == stamina + 50; }));
    EXPECT_EQ(0, missions.GetMissionAcceptNum(eMissionType::Daily));
    // The button receives the missions of one kind only, so the two standing ones are still
    // waiting.
    EXPECT_EQ(2, missions.GetMissionAcceptNum(eMissionType::Always));
}

TEST(MissionScreen, AnEmblemIsMarkedAsNewAndALevelIsAnnounced)
{
    constexpr int MISSION_ID = 31000002, EMBLEM_ID = 10000002;
    TestGameServer server;
    PlayingGame game;
    game.LogIn();
    game.Go(eViewId::MISSION);
    auto user = UserData::Instance();
    auto save = SaveDataManager::Instance();
    // Lets 60 frames pass after each click, so that windows have time to open before the next
    // step.
    auto click = [&](const char* name) {
        ScriptNames::Find(name).object->GetComponent<CustomUIButton>()->OnClick();
        game.world.Frames(60);
    };
    user->EmblemReleaseUnixTime = 1;
    // Saved before the panel is initialized, which reads the filter and puts its name on the
    // button.
    save->SetViewStationaryMissionSortFilterTypeEmblem(static_cast<int>(SortDefine::eSortFilterType::MAIN_QUEST));
    auto missions = MakeShared<MissionData>(MissionData::eMissionGroup::USUAL);
    auto mission = MakeShared<UserMissionInfo>();
    mission->MissionId = MISSION_ID;
    mission->MissionStatus = static_cast<int>(eMissionStatusType::EnableReceive);
    missions->CreateMissionDataList({mission}, {}, 0);
    auto panel = ScriptNames::Find("missionParts").object->GetComponent<PartsMissionMain>();
    // Answers at once and without the server. The level is raised before onAccepted is called, so
    // the panel finds the new level when it handles the rewards.
    MissionAcceptFunction accept = Bind(panel, [&](eMissionType type, int, int, auto onAccepted) {
        EXPECT_EQ(eMissionType::Emblem, type);
        user->UserInfo->TeamLevel++;
        TaskImplUtility::ParamCommonMissionAccept result;
        result.Rewards = {{.Id = EMBLEM_ID, .Type = eInventoryType::Emblem, .Count = 1, .Received = 1}};
        onAccepted(result);
    });
    panel->Initialize(missions, Bind(panel, [](Action<> finished) { finished(); }), accept, false, false);
    EXPECT_EQ(ConstText::Name(eTextId::QUEST),
              ScriptNames::Find("filterButtonLabel").object->GetComponent<CustomUILabel>()->Text());

    click("allGetButton");
    // The emblem received must be remembered as newly obtained and also turn on the mark in the
    // menu.
    EXPECT_EQ(List<int>{EMBLEM_ID}, CreateSingletonTree<PartsMissionMain>().Get<EmblemTempData>()->ObtainEmblemIdList);
    EXPECT_TRUE(save->IsAppearMenuEmblemNewIcon());
    // The new level is announced after the window with the rewards is closed, so this click has to
    // come before the check.
    click("MISSION_REWARD_ACCEPT/oneButtonWhite");
    EXPECT_TRUE(ScriptNames::Find("PLAYER_LEVEL_UP").isScreen);
}
