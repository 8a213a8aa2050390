/*
 * Plays the Lantern Fair through the game's own requests and checks what the player's state holds
 * after each answer. The fixture sets the clock of the server, loads the player and prepares
 * RizuzuzTemp; Enter, Read and Accept then return an empty string or the reason of a refusal. Top
 * shows what the last Enter brought, so a test enters again before it looks at the effect of
 * reading or accepting. Moving the clock shows what belongs to one day and what to the whole
 * event.
 */
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "outgame/mission/MissionData.h"
#include "player/RizuzuzTempData.h"
#include "player/TempData.h"
#include "server/TestClans.h"
#include "story/ReadingRequests.h"

// A player on the first day of the Lantern Fair
struct EventsOfServer : ClansOfServer {
    static constexpr int FAIR = 10023, DAY = 24 * 3600, OPENING = 5001000, FIRST_CHAPTER = 5001001;
    static constexpr int COME_TODAY = 31001001, READ_OPENING = 32001001;

    EventsOfServer()
    {
        GoTo("2019/04/06 12:00:00");
        TempData::Instance()->RizuzuzTemp.InitializeRizuzuzData(FAIR);
    }

    static RizuzuzTempData& Fair() { return TempData::Instance()->RizuzuzTemp; }
    static RizuzuzTopReceiveParam& Top() { return *Fair().TopReceiveParam; }

    // The start of the next day is set anew for the moved clock before the player is loaded.
    void GoTo(const std::string& time)
    {
        server.Obey("time " + time);
        user()->TimeData.InitNextDayTime();
        Load();
    }
    std::string Enter(int eventId = FAIR)
    {
        return Ask<RizuzuzTopPostParam>({eventId}, &ApiManager::AddRizuzuzTopPostParam);
    }
    std::string Read(int storyId)
    {
        return Ask<StoryViewingPostParam>({.storyId = storyId}, &ApiManager::AddStoryViewingPostParam);
    }
    std::string Accept(eMissionType type, int missionId)
    {
        return Ask<RizuzuzMissionAcceptPostParam>({FAIR, static_cast<int>(type), missionId, -1},
                                                  &ApiManager::AddRizuzuzMissionAcceptPostParam);
    }
    // -1 stands for a mission that the last answer didn't hold.
    static int Status(int missionId)
    {
        for (const Shared<UserMissionInfo>& mission : Top().Missions)
            if (mission->MissionId == missionId)
                return mission->MissionStatus;
        return -1;
    }
};

TEST_F(EventsOfServer, GiveSomethingOnceADay)
{
    EXPECT_EQ("", Enter());
    EXPECT_EQ(1, Top().LoginBonus->TodaysCount);
    int tickets = Top().BossTicketInfo->Stock;
    EXPECT_GT(tickets, 0);
    // The same day again: the server brings no new rewards, yet those of the first answer stay
    // until they are cleared.
    EXPECT_EQ("", Enter());
    EXPECT_FALSE(Top().LoginBonus->Rewards.IsEmpty());   // nobody has shown it yet
    Top().LoginBonus->Rewards.Clear();
    EXPECT_EQ("", Enter());
    EXPECT_TRUE(Top().LoginBonus->Rewards.IsEmpty());
    EXPECT_EQ(tickets, Top().BossTicketInfo->Stock);
    Later(DAY);
    EXPECT_EQ("", Enter());
    EXPECT_EQ(2, Top().LoginBonus->TodaysCount);
    EXPECT_GT(Top().BossTicketInfo->Stock, tickets);
}

TEST_F(EventsOfServer, OpenTheirChaptersOneAfterTheOther)
{
    EXPECT_EQ("", Enter());
    EXPECT_TRUE(Top().Opening->IsUnlocked);
    EXPECT_FALSE(Top().Stories[0].IsUnlocked);
    // A chapter waits for the one before it: this one is refused until the opening is read, and a
    // second reading is refused too.
    EXPECT_THAT(Read(FIRST_CHAPTER), HasSubstr("isn't open"));
    EXPECT_EQ("", Read(OPENING));
    EXPECT_EQ("", Read(FIRST_CHAPTER));
    EXPECT_THAT(Read(FIRST_CHAPTER), HasSubstr("already"));
    EXPECT_EQ("", Enter());
    EXPECT_TRUE(Top().Stories[0].IsReaded);
    EXPECT_TRUE(Top().Stories[1].IsUnlocked);
    EXPECT_TRUE(Top().IsReleasePct);
}

TEST_F(EventsOfServer, PayForMissionsOnce)
{
    constexpr int RECEIVED = static_cast<int>(eMissionStatusType::AlreadyReceive);
    EXPECT_EQ("", Enter());
    EXPECT_EQ(static_cast<int>(eMissionStatusType::EnableReceive), Status(COME_TODAY));
    EXPECT_EQ(static_cast<int>(eMissionStatusType::NoClear), Status(READ_OPENING));
    int tickets = Top().BossTicketInfo->Stock;
    EXPECT_EQ("", Accept(eMissionType::Daily, COME_TODAY));
    // The first is received already and the second isn't cleared yet; both end in the same
    // refusal.
    EXPECT_THAT(Accept(eMissionType::Daily, COME_TODAY), HasSubstr("nothing to receive"));
    EXPECT_THAT(Accept(eMissionType::Always, READ_OPENING), HasSubstr("nothing to receive"));
    EXPECT_EQ("", Enter());
    EXPECT_EQ(tickets + 10, Top().BossTicketInfo->Stock);
    EXPECT_EQ(RECEIVED, Status(COME_TODAY));
    EXPECT_NE(RECEIVED, Status(READ_OPENING));
    // receivedToday is emptied on a new day, so the daily mission can be earned again.
    Later(DAY);
    EXPECT_EQ("", Enter());
    EXPECT_NE(RECEIVED, Status(COME_TODAY));
}

TEST_F(EventsOfServer, AreOpenInTheirTimeOnly)
{
    constexpr int NONE = 99999;
    EXPECT_NE("", Enter(NONE));
    GoTo("2019/04/02 12:00:00");
    EXPECT_EQ(eEventPeriod::TEASER, user()->EventStatus[0]->Period);
    EXPECT_THAT(Enter(), HasSubstr("closed"));
    // After its end the event can still be entered, but the visit brings no rewards; six days
    // later it is gone altogether.
    GoTo("2034/12/22 12:00:00");
    EXPECT_EQ("", Enter());
    EXPECT_EQ(eEventPeriod::RESULT, Fair().GetSelectEventPeriod());
    EXPECT_TRUE(Top().LoginBonus->Rewards.IsEmpty());
    GoTo("2034/12/28 12:00:00");
    EXPECT_TRUE(user()->EventStatus.IsEmpty());
    EXPECT_THAT(Enter(), HasSubstr("closed"));
}
