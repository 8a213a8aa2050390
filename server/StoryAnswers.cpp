// Stories: what the first reading gives, and who fights in their battles.
#include "data/UnitData.h"
#include "server/Api.h"
#include "server/Presents.h"
#include "server/QuestBook.h"
#include "server/Rewards.h"
#include "story/ReadingRequests.h"
#include "story/StoryRequests.h"

static constexpr int REWARD_LEFT_BEHIND = 5;   // the message on the present

namespace {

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
    List<InventoryInfo> rewards = RewardsOf(request.storyId);
    auto reader = visit.player.Read<Reader>();
    if (reader.readStoryIds.Contains(request.storyId))
        throw Refusal("You have read this story already.");
    reader.readStoryIds.Add(request.storyId);
    visit.player.Write(reader);
    for (InventoryInfo& reward : rewards) {
        InventoryInfo taken = reward, left = reward;
        reward.Count = taken.Count = std::clamp(Rewards::RoomFor(visit.player, reward), 0, reward.Count);
        Rewards::Give(visit.player, taken);
        reward.Stock = Rewards::StockOf(visit.player, reward);
        answer.RewardInfo.Add(reward);
        left.Count -= taken.Count;
        if (left.Count > 0) {
            Presents::Add(visit, left, REWARD_LEFT_BEHIND);
            answer.AddPresentCount++;
        }
    }
    return answer;
}

static Shared<UnitData> Guest(int id)
{
    auto unit = MakeShared<UnitData>();
    unit->Id = id;
    unit->UnitLevel = 15;
    unit->StartRarety = unit->UnitRarity = unit->PromotionLevel = 1;
    return unit;
}

// The enemies are those of the quest that opens the story.
static StoryQuestStartReceiveParam BeginStoryQuest(Visit&, const StoryQuestStartPostParam& request)
{
    constexpr int PLACES = 5;
    QuestBook book;
    std::string id = std::to_string(request.questId);
    Query quest = book.master.Query("SELECT limit_time, " + MasterBook::Columns("guest_unit_N", PLACES) +
                                    " FROM story_quest_data WHERE story_quest_id = " + id);
    if (!quest.Step())
        throw Refusal("There is no such battle.");
    StoryQuestStartReceiveParam answer;
    answer.QuestId = request.questId;
    answer.LimitTime = quest.GetInt(0);
    for (int i = 1; i <= PLACES; i++)
        if (int guest = quest.GetInt(i))
            answer.GuestData.Add(Guest(guest));

    Query wave = book.master.Query(
        "SELECT " + MasterBook::Columns("enemy_id_N", PLACES) + " FROM wave_group_data JOIN quest_data"
        " ON wave_group_id IN (wave_group_id_1, wave_group_id_2, wave_group_id_3) JOIN story_detail"
        " ON quest_id = unlock_quest_id WHERE story_quest_id = " + id + " ORDER BY wave_group_id");
    while (wave.Step()) {
        WaveEnemyInfoList enemies;
        for (int i = 0; i < PLACES; i++)
            if (int enemy = wave.GetInt(i))
                enemies.EnemyInfoList.Add({.EnemyId = enemy, .DropReward = {}});
        answer.QuestWaveInfo.Add(enemies);
    }
    answer.EnemyList = book.EnemiesIn(answer.QuestWaveInfo);
    return answer;
}

static void CheckStory(Visit&, const StoryMaintenanceCheckPostParam&) {}   // none is ever closed here

void AddStoryAnswers(Api& api)
{
    api.Add("story/check", CheckStory);
    api.Add("story/start", TakeReading);
    api.Add("story/quest_start", BeginStoryQuest);
}
