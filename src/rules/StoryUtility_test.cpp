/*
 * Plays the story rules through with small master tables and one test player. A test changes what
 * the player has, such as bonds, read stories, quests, units, the clock or the raid, and then
 * updates, because states and unread marks are kept in UserData and change only with an update.
 * The tests of lock texts, bonuses and released stories call their functions directly. Expected
 * values follow from the numbers in the tables, so a changed row can upset several tests.
 */
#include "rules/StoryUtility.h"

#include "core/save/TestSave.h"
#include "core/text/ConstText.h"
#include "data/SekaiTempData.h"
#include "data/master/TestMaster.h"
#include "data/master/story/MasterStoryDetail.h"
#include "player/UserUtil.h"
#include "rules/TestPlayer.h"

#include <gtest/gtest.h>

using namespace StoryUtility;

// Lissel (100101) has stories 1001001 to 1001007, one for each rule; the others stand for their kinds.
static const char* STORIES = R"(
    story_detail
    story_id| story_group_id| title       | visible_type| pre_story_id| love_level| requirement_id| unlock_quest_id| ...
    1001001 | 1001          | and         | 0           | 0           | 2         | 100101        | 0
    1001002 | 1001          | bond        | 1           | 1001001     | 2         | 100101        | 0
    1001003 | 1001          | after       | 2           | 1001001     | 9         | 100101        | 0
    1001004 | 1001          | or          | 3           | 1001001     | 2         | 100101        | 0
    1001005 | 1001          | quest       | 4           | 1001001     | 9         | 100101        | 11001001
    1001006 | 1001          | both        | 5           | 1001001     | 9         | 100101        | 11001001
    1001007 | 1001          | Other Lissel| 6           | 0           | 9         | 100102        | 0
    1002001 | 1002          | a stranger's| 8           | 0           | 0         | 100201        | 0
    2001001 | 2001          | main        | 2           | 0           | 0         | 0             | 0
    3001001 | 3001          | guild       | 1           | 0           | 5         | 1             | 0
    4006001 | 4006          | raid        | 8           | 0           | 0         | 0             | 0
    4006002 | 4006          | raid's end  | 8           | 0           | 0         | 0             | 0

    event_story_detail
    story_id | story_group_id | title         | visible_type | ...
    5001000  | 5001           | Opening Scene | 2
    5001001  | 5001           | event         | 2

    sekai_unlock_story_condition
    story_id | sekai_id | condition_entry | condition_fix_reward_id | condition_time
    4006001  | 1        | 1               | 0                       | 2018/04/02 13:00:00
    4006002  | 1        | 0               | 1                       | 2018/04/02 13:00:01

    sekai_boss_fix_reward
    fix_reward_id | sekai_id | fix_reward_group_id | boss_total_damage | ...
    1             | 1        | 1                   | 500

    sekai_top_data
    id | sekai_id | boss_hp_from | boss_hp_to | ...
    1  | 1        | 1000         | 0

    chara_story_status
    story_id | unlock_story_name | status_type_1 | status_rate_1 | status_type_2 | status_rate_2 | chara_id_1 | ...
    1001002  | a                 | 1             | 5             | 2             | 10            | 1001
    1001003  | b                 | 2             | 10            | 0             | 3             | 1001

    unit_status_coefficient
    coefficient_id | hp_coefficient | overall_coefficient | ...
    1              | 100            | 1

    guild
    guild_id | guild_name | description | guild_master | member1 | member2 | member3 | member4 | ...
    1        | Petals     |             | 1001         | 1001    | 1002    | 0       | 1003
)";

// The player starts with character 1001 at bond 1, one below the lowest level that her stories ask
// for, and with the clock at the second in which raid story 4006001 opens. The enum gives the
// states as plain numbers.
struct StoryRules : testing::Test, TestSave {
    enum { LOCKED = 1, UNVIEWED, VIEWING };

    StoryRules()
    {
        // The master data must be there before the player is made. TempData is dropped so that no
        // flag or released story of an earlier test is left over.
        TestMaster(STORIES);
        TempData::DeleteInstance();
        player.emplace(10, 0);
        user = player->user.Get();
        SetBond(1001, 1);
        user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:00"));
    }
    ~StoryRules() override { SekaiTempData::DeleteInstance(); }

    void SetBond(int charaId, int level)
    {
        // Replaces the whole record, so a test can call this again to change a bond.
        user->CharaParameterDictionary.Set(charaId, MakeShared<UserChara>(UserChara{charaId, 0, level}));
    }
    // Forced, since character and guild stories would otherwise wait for their flags in TempData.
    void Update() { UpdateAllStoryStatusDictionary(nullptr, true); }

    // How Lissel's stories stand: L(ocked), U(nread), R(ead)
    std::string OfLissel()
    {
        Update();
        std::string states;
        // The state is the index into the text: 1 gives L, 2 gives U and 3 gives R. A question
        // mark would show a state of 0.
        for (const UserStory& story : GetUserCharacterStory(1001))
            states += "?LUR"[story.State];
        return states;
    }
    // Reads what the last update left and makes none itself, so call Update() after a change.
    int StateOf(int storyId)
    {
        auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
        return UserUtil::GetUserStoryStatusDic(GetStoryDetailType(story->story_group_id))->Get(storyId, {}).State;
    }

    std::optional<TestPlayer> player;
    UserData* user = nullptr;
};

TEST_F(StoryRules, OpenByWhatWasReadTheBondAndQuests)
{
    EXPECT_EQ("LLLLLLL", OfLissel());
    SetBond(1001, 2);
    // Bond 2 opens the first, which has no story before it, the second, which asks for the bond
    // only, and the fourth, for which either condition will do. The third waits for 1001001 to be
    // read.
    EXPECT_EQ("UULULLL", OfLissel());
    user->ViewingStoryIdList.Add(1001001);
    user->ViewingStoryIdList.Add(1001002);
    // Reading 1001001 opens the third although its love_level is 9, since its kind looks only at
    // the story before it.
    EXPECT_EQ("RRUULLL", OfLissel());
    user->QuestMapParameterDictionary.Add(11001001, {11001001, 1});
    // The quest opens the fifth by itself, and the sixth because 1001001 has been read as well.
    EXPECT_EQ("RRUUUUL", OfLissel());
    SetBond(1001, 9);
    EXPECT_EQ("RRUUUUL", OfLissel());   // the other Lissel hasn't come yet
    player->AddUnit(TestUnit(100102, 1));
    EXPECT_EQ("RRUUUUU", OfLissel());

    // What its bond alone has opened counts as read all the same.
    user->ViewingStoryIdList = {1001002};
    // With 1001001 unread again, the third and the sixth close, while bond and quest keep the
    // fourth and the fifth open.
    EXPECT_EQ("URLUULU", OfLissel());
    EXPECT_FALSE(GetUserCharacterNextStory(1001));
}

TEST_F(StoryRules, AreMarkedAsNewWhereThePlayerCanReadThem)
{
    Update();
    EXPECT_TRUE(user->UnViewedMainStory);
    // This story has no conditions to meet, so it is open even though its character isn't the
    // player's. Only the mark is held back.
    EXPECT_EQ(UNVIEWED, StateOf(1002001));
    EXPECT_FALSE(user->UnViewedCharacterStory);   // nobody of his
    SetBond(1002, 1);
    // Neither forced nor asked for: the new bond is there, but the mark stays as it was.
    UpdateStoryStatusDictionary(StoryDetailType::CHARACTER);
    EXPECT_FALSE(user->UnViewedCharacterStory);   // nobody has asked for these
    TempData::Instance()->IsRecreateCharacterStory = true;
    UpdateStoryStatusDictionary(StoryDetailType::CHARACTER);
    EXPECT_TRUE(user->UnViewedCharacterStory);
    // The update has used up the request, so the next one skips character stories again.
    EXPECT_FALSE(TempData::Instance()->IsRecreateCharacterStory);

    // The server opens the stories of events.
    EXPECT_EQ(LOCKED, StateOf(5001001));
    user->EventUnlockStoryIdList.Add(5001001);
    Update();
    EXPECT_EQ(UNVIEWED, StateOf(5001001));
    // The event counts as unlocked only with its opening, 5001000; a later story isn't enough.
    EXPECT_FALSE(user->CheckEventStoryAlreadyUnlock());
    user->EventUnlockStoryIdList.Add(5001000);
    Update();
    EXPECT_TRUE(user->CheckEventStoryAlreadyUnlock());

    user->ViewingStoryIdList = {2001001, 2003005, 2002001, 3001001};
    // The last main story in reading order counts, not the highest: 2002001 comes after 2003005,
    // and the guild's 3001001 is passed over. Its group is 2002.
    EXPECT_EQ(2002, user->LatestViewingMainId());
    user->ViewingStoryIdList.Clear();
    EXPECT_EQ(2000, user->LatestViewingMainId());
}

TEST_F(StoryRules, OfGuildsAddUpTheBondsOfTheirMembers)
{
    SetBond(1001, 2);
    SetBond(1002, 2);
    SetBond(1003, 9);   // behind an empty place
    // The bonds 2 + 2 make 4. The 9 of character 1003 isn't added, because counting stops at the
    // empty member3.
    EXPECT_FALSE(isUnlockCharacterLoveLevel(1, 5));
    SetBond(1002, 3);
    // Now 2 + 3 makes exactly the 5 asked for.
    EXPECT_TRUE(isUnlockCharacterLoveLevel(1, 5));
}

TEST_F(StoryRules, OfTheRaidOpenWithTimeAndDamage)
{
    SekaiTempData::DeleteInstance();
    Update();
    EXPECT_EQ(LOCKED, StateOf(4006001));   // he hasn't been there
    SekaiTempData::CreateInstance()->CurrentBossHp = 900;
    Update();
    // This one has no reward row, so its time alone opens it once there is a raid.
    EXPECT_EQ(UNVIEWED, StateOf(4006001));
    EXPECT_EQ(LOCKED, StateOf(4006002));
    user->TimeData.Set(TimeUtil::ToUnixTime("2018/04/02 13:00:01"));
    Update();
    // The time has come, but 900 HP are still more than 1000 - 500.
    EXPECT_EQ(LOCKED, StateOf(4006002));
    SekaiTempData::Instance()->CurrentBossHp = 500;
    Update();
    EXPECT_EQ(UNVIEWED, StateOf(4006002));
}

TEST_F(StoryRules, TellWhatTheyLack)
{
    // Works the status out anew for each call, so no Update() is needed.
    auto lacks = [&](int storyId) {
        auto story = MasterDataManager::Instance()->masterStoryDetail->Get(storyId);
        std::string text;
        for (const std::string& line : CreateStoryLockInfoText(*story, CreateUserStoryData(*story, true), false))
            text += line + "; ";
        return text;
    };
    ConstTextData::CreateInstanceAndLoadInitialize();
    EXPECT_EQ("", lacks(2001001));
    // The bond of 9 is missing too, but it isn't named, as this story doesn't depend on it.
    EXPECT_EQ("Read \"and\".; ", lacks(1001003));
    EXPECT_EQ("Read \"and\".; Clear quest 1-1 Normal.; ", lacks(1001006));
    EXPECT_EQ("Win the character of \"Other Lissel\" in class 2.; Reach bond level 9 with Other Lissel.; ",
              lacks(1001007));
    EXPECT_EQ("Reach bond level 5 with all of Petals together.; ", lacks(3001001));
    ConstTextData::DeleteInstance();
}

TEST_F(StoryRules, MakeTheirCharactersStrongerOnce)
{
    UnitData& lissel = player->AddUnit(TestUnit(100101, 1));
    UnitData& joss = player->AddUnit(TestUnit(100201, 1));
    user->ViewingStoryIdList = {1001002};
    // Gives the units already held the bonuses of all stories read so far: 1001002 brings 5 HP and
    // 10 attack to character 1001, and nothing to 1002.
    InitCharaStoryBonusParam();
    ASSERT_TRUE(lissel.BonusParam);
    EXPECT_EQ(5, lissel.BonusParam->Hp);
    EXPECT_EQ(10, lissel.BonusParam->Atk);
    EXPECT_FALSE(joss.BonusParam);

    user->ViewingStoryIdList.Add(1001003);
    AddCharaStoryBonusParamEachStory(1001003);
    // The new story's 10 is added to the 10 from before.
    EXPECT_EQ(20, lissel.BonusParam->Atk);
    AddCharaStoryBonusParamEachStory(1001001);   // gives nothing
    EXPECT_EQ(20, lissel.BonusParam->Atk);

    // An answer that says nothing of it doesn't make her weaker.
    EXPECT_EQ(500, lissel.Power);
    auto answered = MakeShared<UnitData>(TestUnit(100101, 1));
    answered->Power = -1;   // not told, either
    user->UpdateUnitParameter(answered);
    EXPECT_EQ(20, answered->BonusParam->Atk);
    // The 5 HP of the bonus times hp_coefficient 100 make 500, which takes the place of the -1.
    EXPECT_EQ(500, answered->Power);
}

TEST_F(StoryRules, ThatOpenAreReportedButForThoseOfTheRoom)
{
    SetBond(1001, 1);
    // Earlier stories count as read here, so 1001003 and 1001004 are open even at bond 1 and won't
    // be new afterwards.
    List<UserStory> before = GetReleaseStory({1001});
    SetBond(1001, 2);
    List<UserStory> after = GetReleaseStory({1001});
    CreateTemporaryReleaseStory(before, after);
    EXPECT_EQ((List<int>{1001001, 1001002}), TempData::Instance()->ReleaseUserStory);
    EXPECT_TRUE(TempData::Instance()->IsRecreateCharacterStory);
    // No guild or extra story is among the new ones.
    EXPECT_FALSE(TempData::Instance()->IsRecreateGuildStory);
}
