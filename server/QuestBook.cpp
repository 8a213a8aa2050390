#include "server/QuestBook.h"

#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/QuestDefine.h"
#include "rules/QuestUtility.h"
#include "rules/eCampaignCategory.h"

static constexpr int PLACES_IN_WAVE = 5, DROPS_OF_ENEMY = 5, CONDITIONS = 5, REWARDS_OF_GROUP = 5;

// Training has no bond, no reward for a first clear, and a limit for all its quests together.
static const char* TableOf(int questId)
{
    return QuestUtility::IsTrainingQuest(questId)
               ? "(SELECT 0 AS love, 0 AS clear_reward_group, 0 AS daily_limit, * FROM training_quest_data)"
               : "quest_data";
}

int QuestBook::Of(const char* column, int questId)
{
    return NumberOf(std::string("SELECT ") + column + " FROM " + TableOf(questId) + " WHERE quest_id = ", questId);
}

static List<eCampaignCategory> CampaignsThatHalve(int questId)
{
    using enum eCampaignCategory;
    if (QuestUtility::IsTrainingQuest(questId))
        return {};
    if (QuestDefine::IsUniqueQuet(questId))
        return {HALF_STAMINA_UNIQUE_EQUIP};
    return {QuestDefine::IsHardQuest(questId) ? HALF_STAMINA_HARD : HALF_STAMINA_NORMAL, HALF_STAMINA_BOTH};
}

int QuestBook::StaminaFor(int questId, int64_t now)
{
    int stamina = Of("stamina", questId);
    std::string categories = "0";
    for (eCampaignCategory category : CampaignsThatHalve(questId))
        categories += ", " + std::to_string(static_cast<int>(category));
    return CampaignsAt(now, "campaign_category IN (" + categories + ")").IsEmpty() ? stamina : stamina / 2;
}

static List<InventoryInfo> RollDrops(MasterBook& book, int dropId)
{
    List<InventoryInfo> drops;
    Query row = book.master.Query("SELECT " +
                                  MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N, odds_N", DROPS_OF_ENEMY) +
                                  " FROM enemy_reward_data WHERE drop_reward_id = " + std::to_string(dropId));
    if (row.Step())
        for (int i = 0; i < 4 * DROPS_OF_ENEMY; i += 4)
            if (row.GetInt(i + 1) != 0 && Random::Global().Int(0, 100) < row.GetInt(i + 3))
                drops.Add(MasterBook::RewardIn(row, i));
    return drops;
}

List<WaveEnemyInfoList> QuestBook::Waves(int questId)
{
    return WavesIn({Of("wave_group_id_1", questId), Of("wave_group_id_2", questId), Of("wave_group_id_3", questId)});
}

List<WaveEnemyInfoList> QuestBook::WavesIn(const List<int>& groups)
{
    List<WaveEnemyInfoList> waves;
    for (int group : groups) {
        Query row = master.Query("SELECT " + Columns("enemy_id_N, drop_gold_N, drop_reward_id_N", PLACES_IN_WAVE) +
                                 " FROM wave_group_data WHERE wave_group_id = " + std::to_string(group));
        if (!row.Step())
            continue;
        WaveEnemyInfoList wave;
        for (int i = 0; i < 3 * PLACES_IN_WAVE; i += 3)
            if (int enemy = row.GetInt(i))
                wave.EnemyInfoList.Add({enemy, row.GetInt(i + 1), RollDrops(*this, row.GetInt(i + 2))});
        waves.Add(wave);
    }
    return waves;
}

List<Shared<UnitData>> QuestBook::EnemiesIn(const List<WaveEnemyInfoList>& waves)
{
    Dictionary<int, Shared<UnitData>> enemies;
    for (const WaveEnemyInfoList& wave : waves)
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
            if (!enemies.ContainsKey(enemy.EnemyId))
                enemies.Add(enemy.EnemyId, Enemy(enemy.EnemyId));
    List<Shared<UnitData>> each;
    for (const auto& [id, enemy] : enemies)
        each.Add(enemy);
    return each;
}

List<InventoryInfo> QuestBook::RewardsOf(int groupId)
{
    Query row = master.Query("SELECT " + Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS_OF_GROUP) +
                             " FROM quest_reward_data WHERE reward_group_id = " + std::to_string(groupId));
    return row.Step() ? RewardsIn(row, REWARDS_OF_GROUP) : List<InventoryInfo>();
}

static bool IsCleared(int questId, const List<UserQuestInfo>& records)
{
    for (const UserQuestInfo& record : records)
        if (record.QuestId == questId)
            return record.ClearFlg > 0;
    return false;
}

List<int> QuestBook::ConditionsOf(int questId)
{
    bool isTraining = QuestUtility::IsTrainingQuest(questId);
    int count = isTraining ? 2 : CONDITIONS;
    Query row = master.Query("SELECT " + Columns(isTraining ? "unlock_quest_id_N" : "condition_quest_id_N", count) +
                             " FROM " + (isTraining ? "training_quest_data" : "quest_condition_data") +
                             " WHERE quest_id = " + std::to_string(questId));
    List<int> quests;
    if (row.Step())
        for (int i = 0; i < count; i++)
            if (int quest = row.GetInt(i))
                quests.Add(quest);
    return quests;
}

bool QuestBook::IsUnlocked(int questId, const List<UserQuestInfo>& records)
{
    for (int condition : ConditionsOf(questId))
        if (!IsCleared(condition, records))
            return false;
    return true;
}

bool QuestBook::IsOpen(int questId, const List<UserQuestInfo>& records, int teamLevel, int64_t now)
{
    Query quest = master.Query(std::string("SELECT limit_team_level, start_time, end_time FROM ") + TableOf(questId) +
                               " WHERE quest_id = " + std::to_string(questId));
    return quest.Step() && teamLevel >= quest.GetInt(0) &&
           TimeUtil::IsWithinTheTimeLimit(now, quest.GetText(1), quest.GetText(2)) && IsUnlocked(questId, records);
}

List<int> QuestBook::QuestsAfter(int questId)
{
    List<int> quests;
    Query rows = master.Query("SELECT quest_id FROM quest_condition_data WHERE " + std::to_string(questId) + " IN (" +
                              Columns("condition_quest_id_N", CONDITIONS) + ") ORDER BY quest_id");
    while (rows.Step())
        quests.Add(rows.GetInt(0));
    return quests;
}
