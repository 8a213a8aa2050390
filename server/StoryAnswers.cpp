// Stories: what the first reading gives, and who fights in their battles.
#include "core/time/TimeUtil.h"
#include "data/UnitData.h"
#include "server/Api.h"
#include "server/Presents.h"
#include "server/QuestBook.h"
#include "server/Rewards.h"
#include "server/Stories.h"
#include "story/ReadingRequests.h"
#include "story/StoryRequests.h"

namespace {

// What a player has read, kept with him. TakeReading adds to it and OpenOfEvents goes by it; as a
// second reading is refused, no id is added twice.
struct Reader {
    void Fields(FieldList& list);

    List<int> readStoryIds;
};

}

FIELDS(Reader, readStoryIds)

static List<InventoryInfo> RewardsOf(int storyId)
{
    constexpr int REWARDS = 3;
    std::string columns = MasterBook::Columns("reward_type_N, reward_id_N, reward_value_N", REWARDS), question;
    // The story may be in any of three tables, so one question asks them all, with the same
    // columns in the same order. The first row found is used.
    for (const char* table : {"story_detail", "event_story_detail", "tower_story_detail"})
        question += std::string(question.empty() ? "" : " UNION ALL ") + "SELECT " + columns + " FROM " + table +
                    " WHERE story_id = " + std::to_string(storyId);
    MasterBook book;
    Query row = book.master.Query(question);
    if (!row.Step())
        throw Refusal("There is no such story.");
    return MasterBook::RewardsIn(row, REWARDS);
}

// What he can't carry goes to his presents.
static StoryViewingReceiveParam TakeReading(Visit& visit, const StoryViewingPostParam& request)
{
    StoryViewingReceiveParam answer;
    // All the refusals come before the first Write, so a story that is unknown, read already or
    // not open yet changes nothing.
    List<InventoryInfo> rewards = RewardsOf(request.storyId);
    auto reader = visit.player.Read<Reader>();
    if (reader.readStoryIds.Contains(request.storyId))
        throw Refusal("You have read this story already.");
    // Only stories of events are checked for being open; others are taken as the client asks for
    // them.
    bool isOfEvent = MasterBook().NumberOf("SELECT count(*) FROM event_story_detail WHERE story_id = ", request.storyId);
    if (isOfEvent && !Stories::OpenOfEvents(visit).Contains(request.storyId))
        throw Refusal("This story isn't open yet.");
    reader.readStoryIds.Add(request.storyId);
    visit.player.Write(reader);
    for (InventoryInfo& reward : rewards) {
        // With room for 4 of 10, taken is 4 and the other 6 become presents. Share needs the full
        // Count, so it is lowered to 4 only afterwards. A reward for which there is no room is
        // still listed, with a Count of 0.
        int taken = std::min(Rewards::RoomFor(visit.player, reward), reward.Count);
        answer.AddPresentCount += Presents::Share(visit, reward, taken);
        reward.Count = taken;
        reward.Stock = Rewards::StockOf(visit.player, reward);
        answer.RewardInfo.Add(reward);
    }
    return answer;
}

// With an event comes its first story, and with each that he reads the next.
List<int> Stories::OpenOfEvents(Visit& visit)
{
    List<int> read = visit.player.Read<Reader>().readStoryIds, open;
    MasterBook book;
    Query story = book.master.Query(
        "SELECT story_id, pre_story_id, rizuzuz_schedule.start_time FROM event_story_detail "
        "JOIN event_story_data USING (story_group_id) JOIN rizuzuz_schedule ON event_id = value");
    while (story.Step()) {
        // 0 means that no story comes before it: such a one opens when its event starts. A later
        // one depends on the reading alone, and the time isn't looked at again. No end is checked,
        // so what was open stays open.
        int before = story.GetInt(1);
        if (before ? read.Contains(before) : TimeUtil::ToUnixTime(story.GetText(2)) <= visit.time)
            open.Add(story.GetInt(0));
    }
    return open;
}

// They know both their skills, and are a match for whom they meet.
static Shared<UnitData> Guest(MasterBook& book, int id)
{
    // One level for the unit, its union burst and both main skills.
    constexpr int LEVEL = 12, FIRST_SKILL = static_cast<int>(eSkillLocationCategory::MAIN_SKILL_1);
    auto unit = book.Newcomer(id, 1, 0);
    unit->UnitLevel = unit->UnionBurst[0].SkillLevel = LEVEL;
    unit->MainSkill.Clear();
    // The skills that the newcomer brought were cleared above; these two come from the unit's own
    // row. Their places are counted up from MAIN_SKILL_1, so the second must follow it directly in
    // the enum.
    for (int i = 0; const char* column : {"main_skill_1", "main_skill_2"})
        unit->MainSkill.Add({book.NumberOf(std::string("SELECT ") + column + " FROM unit_skill_data WHERE unit_id = ", id),
                             LEVEL, FIRST_SKILL + i++});
    return unit;
}

TutorialStoryQuestStart Stories::Battle(int questId)
{
    constexpr int PLACES = 5;
    QuestBook book;
    Query quest = book.master.Query("SELECT limit_time, " + MasterBook::Columns("guest_unit_N", PLACES) +
                                    " FROM story_quest_data WHERE story_quest_id = " + std::to_string(questId));
    if (!quest.Step())
        throw Refusal("There is no such battle.");
    TutorialStoryQuestStart start;
    start.QuestId = questId;
    start.LimitTime = quest.GetInt(0);
    // Column 0 is the time limit, so the number of a place is also its column. A 0 there is an
    // empty place and adds nobody.
    for (int i = 1; i <= PLACES; i++)
        if (int guest = quest.GetInt(i))
            start.GuestData.Add(Guest(book, guest));
    // The waves are numbered after their quest: 1234 has 12341, 12342 and 12343. The enemies are
    // then looked up from the waves found.
    start.QuestWaveInfo = book.WavesIn({questId * 10 + 1, questId * 10 + 2, questId * 10 + 3});
    start.EnemyList = book.EnemiesIn(start.QuestWaveInfo);
    return start;
}

// Only hands out the battle. It doesn't ask who the player is or what he has read, and writes
// nothing down.
static StoryQuestStartReceiveParam BeginStoryQuest(Visit&, const StoryQuestStartPostParam& request)
{
    return {{}, Stories::Battle(request.questId)};
}

static void CheckStory(Visit&, const StoryMaintenanceCheckPostParam&) {}   // none is ever closed here

void AddStoryAnswers(Api& api)
{
    api.Add("story/check", CheckStory);
    api.Add("story/start", TakeReading);
    api.Add("story/quest_start", BeginStoryQuest);
}
