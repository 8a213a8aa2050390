/*
 * Checks how MissionData joins the server's answers with the mission tables: which missions are
 * listed, in which order, what is counted and what is asked for next. Each test starts with a
 * fixed clock, a small set of tables and a player with two units. Answer plays the server's part,
 * after which the tests read lists, counts and single missions back. News of missions and the ids
 * kept on the device are tested on the same data.
 */
#include "TestGame.h"
#include "data/master/TestMaster.h"
#include "outgame/mission/MissionData.h"
#include "outgame/mission/MissionUtility.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

namespace {

using enum eMissionStatusType;

// Ids from 1 are daily, from 11 standing, from 31 emblem missions. Today is 2018/04/02.
constexpr const char* MISSIONS = R"(
    daily_mission_data
    daily_mission_id | disp_group | mission_condition | condition_value_1 | mission_reward_id | start_time          | end_time            | ...
    1                | 1          | 5                 | 0                 | 0                 |                     |
    2                | 1          | 5                 | 0                 | 0                 |                     |
    3                | 2          | 8001              | 123000            | 10000001          |                     |
    4                | 2          | 8001              | 183000            | 10000001          |                     |
    5                | 3          | 5                 | 0                 | 0                 |                     | 2018/04/01 00:00:00

    stationary_mission_data
    stationary_mission_id | disp_group | mission_condition | condition_value_1 | condition_num | system_id | start_time          | ...
    11                    | 1          | 7                 | 0                 | 1             | 0         |
    12                    | 1          | 7                 | 0                 | 2             | 0         |
    13                    | 1          | 7                 | 0                 | 3             | 0         |
    14                    | 1          | 7                 | 0                 | 4             | 0         |
    15                    | 1          | 7                 | 0                 | 5             | 0         |
    20                    | 2          | 1002              | 0                 | 1             | 0         |
    21                    | 2          | 1002              | 0                 | 1             | 0         | 2018/04/02 15:00:00
    22                    | 3          | 6003              | 1                 | 5             | 0         |
    23                    | 4          | 8007              | 0                 | 1             | 0         |
    24                    | 5          | 9010              | 0                 | 1             | 0         |

    emblem_mission_data
    mission_id | disp_group | system_id | visible_flag | ...
    31         | 1          | 501       | 1
    32         | 2          | 501       | 0

    mission_reward_data
    id | mission_reward_id | reward_type | reward_id | reward_num
    1  | 10000001          | 6           | 93001     | 8

    experience_team
    team_level | over_limit_stamina | ...
    20         | 100
)";

}

// The members are set up before the constructor's body runs, so the clock and the units can go
// straight into the finished player.
struct MissionLists : testing::Test {
    MissionLists()
    {
        // At 14:00 mission 5 has been over since the day before, and mission 21 starts in an hour.
        // Moving this time changes what several tests expect.
        player.user->TimeData.Set(DateTime(2018, 4, 2, 14, 0, 0).unixTime);
        player.AddUnit(TestUnit(100101, 10));
        player.AddUnit(TestUnit(100201, 10));
    }
    // Tells only id and status of each mission; everything else in the info keeps its default. A
    // further call replaces the earlier answer, which the tests with several cases rely on.
    void Answer(std::initializer_list<std::pair<int, eMissionStatusType>> infos)
    {
        List<Shared<UserMissionInfo>> list;
        for (auto [id, status] : infos) {
            list.Add(MakeShared<UserMissionInfo>());
            list.Last()->MissionId = id;
            list.Last()->MissionStatus = static_cast<int>(status);
        }
        missions->CreateMissionDataList(list, {}, 0);
    }
    // Puts a space after each id, the last one too. The order of the list is kept, so "3 2 " and
    // "2 3 " differ, and an empty list gives an empty text.
    std::string Listed(eMissionType type)
    {
        std::string text;
        for (const auto& info : missions->CreateDisplayMissionDataList(type))
            text += std::to_string(info->MissionId) + " ";
        return text;
    }

    // The order of these members matters: missions is read from player.user and has to follow
    // player. The player's 20 has its row in experience_team, where the limit of 100 for stamina
    // comes from.
    TestGame world;
    Ref<MasterDataManager> master = TestMaster(MISSIONS);
    TestPlayer player{20, 0};
    Shared<MissionData> missions = player.user->UsualMissionData;
};

// Missions 11 to 15 share a disp_group and ask for 1 to 5 of the same condition, so they form a
// chain. Steps already received drop out, those to be received stay, and one open step follows.
// With 11 and 12 received and 13 ready, that leaves 13 and 14. When the whole chain is received,
// its last step remains.
TEST_F(MissionLists, ShowOfEachChainWhatCanBeReceivedAndTheNextStep)
{
    struct Case {
        std::initializer_list<std::pair<int, eMissionStatusType>> answer;
        const char* listed;
    };
    // The checks behind the loop rest on the last case, in which all five steps are received, so
    // that case has to stay last.
    for (const Case& test : {
             Case{{{11, AlreadyReceive}, {12, AlreadyReceive}, {13, EnableReceive}}, "13 14 "},
             Case{{}, "11 "},
             Case{{{11, EnableReceive}, {12, EnableReceive}}, "11 12 13 "},
             Case{{{11, AlreadyReceive}, {12, AlreadyReceive}, {13, AlreadyReceive}, {14, AlreadyReceive}, {15, AlreadyReceive}},
                  "15 "}}) {
        Answer(test.answer);
        std::string listed = Listed(eMissionType::Always);
        // The two ids must be neighbours in the text. Mission 21 would come between them if it
        // were listed before its start at 15:00.
        std::string others = "20 22 ";   // open ones of other chains; no vote runs, and the event is over
        EXPECT_NE(listed.npos, listed.find(test.listed)) << listed << "instead of " << test.listed;
        EXPECT_NE(listed.npos, listed.find(others)) << listed;
        EXPECT_EQ(listed.npos, listed.find("23")) << listed;
    }
    EXPECT_EQ(8, missions->GetMissionAchievementNum(eMissionType::Always));   // with the five that are done
    EXPECT_EQ("31 ", Listed(eMissionType::Emblem));                           // the other one is not to be seen
    // No answer names mission 24, yet it has an info, whose status was set without the server.
    EXPECT_EQ(ChallengePeriodEnd, eMissionStatusType(missions->GetUserMissionInfo(24)->MissionStatus));
}

// Unlike the steps of a chain, daily missions stay in the list when they are received, but at its
// end. Mission 3 can be received and comes first, the open 2 and 4 follow, then 1. Mission 5 is
// over and missing.
TEST_F(MissionLists, OfTheDayAreAllListedOnceTheyAreDone)
{
    Answer({{1, AlreadyReceive}, {3, EnableReceive}, {4, NoClear}});
    EXPECT_EQ("3 2 4 1 ", Listed(eMissionType::Daily));
    EXPECT_EQ(1, missions->DailyChallengeCount);   // a login is no challenge
    // Missions 2 and 4 are open. Mission 2 counts although the answer didn't name it; 4 waits for
    // a login and is therefore missing from the challenges above.
    EXPECT_EQ(2, missions->NoClearDailyCount);
    EXPECT_EQ(1, missions->EnableReceiveMissionCount);
}

// The answer names only mission 11. For 22 the progress is worked out from the player's own data:
// the fixture's two units give 2 of the 5 wanted. NotExist tells such filled-in missions from
// those the server knows.
TEST_F(MissionLists, KnowHowFarThePlayerIsAlready)
{
    Answer({{11, NoClear}});
    EXPECT_EQ(2, missions->GetUserMissionInfo(22)->ClearNum);   // units of rank 1
    EXPECT_TRUE(missions->GetUserMissionInfo(22)->NotExist);
    EXPECT_FALSE(missions->GetUserMissionInfo(11)->NotExist);
}

// Missions 3 and 4 each bring 8 stamina, and the limit is 100. From 80, both fit, as 96 is
// reached. From 90, one fits with 98, but two would make 106, so the second can be received alone
// and not in bulk. From 95, even one would make 103.
TEST_F(MissionLists, KeepFromReceivingTooMuchStamina)
{
    using enum eMissionReceiveStatus;
    struct Case {
        int stamina;
        eMissionReceiveStatus first, second;
        bool isBlocked;
    };
    for (auto [stamina, first, second, isBlocked] :
         {Case{80, BothEnable, BothEnable, false}, {90, BothEnable, BulkDisable, false}, {95, BothDisable, BothDisable, true}}) {
        // Set before the answer, so that the receive statuses are worked out from this stamina.
        player.user->UserInfo->UserStamina = stamina;
        Answer({{3, EnableReceive}, {4, EnableReceive}});
        EXPECT_EQ(int(first), missions->GetUserMissionInfo(3)->ReceiveStatus) << stamina;
        EXPECT_EQ(int(second), missions->GetUserMissionInfo(4)->ReceiveStatus) << stamina;
        // True only in the last case: with 90 stamina one mission can still be received, so the
        // player isn't blocked.
        EXPECT_EQ(isBlocked, missions->IsMissionDisableReceiveOnly(eMissionType::Daily));
    }
}

// Missions 1 and 2 are both open but share a disp_group, and they make one challenge together.
// Mission 3 waits for a login and doesn't count.
TEST_F(MissionLists, CountNewsOfAnswersAtOnce)
{
    Answer({{1, NoClear}, {2, NoClear}, {3, NoClear}});
    EXPECT_EQ(1, missions->DailyChallengeCount);
    // Each notice holds the mission, its count and the count it needs. Missions 3 and 1 are
    // complete and raise the number to receive to 2, while 31 stands at 2 of 5 and is only queued.
    // The notices are sorted by id, so mission 1 comes first.
    MissionUtility::AddMissionNoticeInfo({{31, 2, 5}, {3, 1, 1}, {1, 1, 1}, {777, 1, 1}});
    ASSERT_EQ(3, missions->MissionNoticeList.Count());   // nobody knows 777
    EXPECT_EQ(1, missions->MissionNoticeList[0].MissionId);
    EXPECT_EQ(2, missions->EnableReceiveMissionCount);
    EXPECT_EQ(0, missions->DailyChallengeCount);
    // The same news once more must not push the count of challenges below zero.
    missions->AddMissionNoticeInfo({{1, 1, 1}});
    EXPECT_EQ(0, missions->DailyChallengeCount);
}

// Mission 21 follows 20 in the same disp_group but starts at 15:00. Before that there is nothing
// to ask for; once the clock gets there, the flag is raised without any new answer.
TEST_F(MissionLists, AskForTheNextClearRankMissionWhenItsTimeHasCome)
{
    Answer({{20, AlreadyReceive}});
    EXPECT_EQ(0, missions->GetMissionRequestFlag().questClearRank);
    missions->ResetMissionRequestFlag();
    player.user->TimeData.Set(DateTime(2018, 4, 2, 15, 0, 0).unixTime);
    EXPECT_EQ(1, missions->GetMissionRequestFlag().questClearRank);
    // Resetting after the question keeps the client from asking again for the same mission.
    missions->ResetMissionRequestFlag();
    EXPECT_EQ(0, missions->GetMissionRequestFlag().questClearRank);

    // The time is still 15:00, but now a notice brings the count of mission 21, 1 of 3. With the
    // count known, no request is needed.
    Answer({{20, AlreadyReceive}});
    missions->AddMissionNoticeInfo({{21, 1, 3}});
    EXPECT_EQ(0, missions->GetMissionRequestFlag().questClearRank);
    EXPECT_EQ(1, missions->GetUserMissionInfo(21)->ClearNum);
}

// Nothing has been seen at first, so there are new daily missions. The second MissionData shares
// nothing with the first but the save data, so what it finds must have gone through the device.
TEST_F(MissionLists, AreRememberedByTheDevice)
{
    missions->LoadMissionSaveData();
    EXPECT_TRUE(missions->HasNewDailyMission());
    // Names each id of the daily table, 5 too although it is over, so that none can count as new.
    missions->AddDailyMissionIdList({1, 2, 3, 4, 5});
    missions->AddEmblemMissionIdList({31});
    missions->SaveMissionSaveData();
    MissionData later(MissionData::eMissionGroup::USUAL);
    later.LoadMissionSaveData();
    EXPECT_FALSE(later.HasNewDailyMission());
    EXPECT_EQ(List<int>{31}, later.EmblemMissionIdList);
    // No standing mission was added, so none may turn up among them, whatever the other kinds have
    // saved.
    EXPECT_TRUE(later.StationaryMissionIdList.IsEmpty());
}
