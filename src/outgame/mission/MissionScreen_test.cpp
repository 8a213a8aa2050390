#include "TestPlayingGame.h"
#include "engine/app/ScriptNames.h"
#include "outgame/mission/MissionData.h"
#include "server/TestGameServer.h"
#include "ui/widget/CustomUIButton.h"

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

    int stamina = user->UserInfo->UserStamina;
    ScriptNames::Find("allGetButton").object->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_TRUE(game.FramesUntil([&] { return user->UserInfo->UserStamina == stamina + 50; }));
    EXPECT_EQ(0, missions.GetMissionAcceptNum(eMissionType::Daily));
    EXPECT_EQ(2, missions.GetMissionAcceptNum(eMissionType::Always));
}
