/*
 * Answers questions about quests from the master tables: what they cost, when they open, what they
 * give and which enemies wait in them. Event, training and other quests are kept in different
 * tables; TableOf and ConditionsOf choose by the quest's id, so most callers needn't care. Waves
 * throws the dice for the drops while it reads, so two calls for the same quest can differ, and
 * whoever needs the same drops later has to keep the result. EnemiesIn then takes such waves and
 * gathers the data of their enemies.
 */
#include "server/QuestBook.h"

#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/QuestDefine.h"
#include "data/RizuzuzDefine.h"
#include "rules/QuestUtility.h"
#include "rules/eCampaignCategory.h"

static constexpr int PLACES_IN_WAVE = 5, DROPS_OF_ENEMY = 5, CONDITIONS = 5, REWARDS_OF_GROUP = 5;
static constexpr int FIRST_OF_EVENTS = 50'000'000;   // the enemies there have numbers of their own

// Training has no bond, no reward for a first clear, and a limit for all its quests together. Events ask for no level.
static const char* TableOf(int questId)
{
    // The inner SELECT supplies the columns that a table lacks as 0, so Of and IsOpen can ask for
    // them whatever the kind. A level limit of 0, for instance, lets every team in.
    if (QuestUtility::IsEventQuest(questId))
        return "(SELECT 0 AS limit_team_level, * FROM rizuzuz_quest)";
    return QuestUtility::IsTrainingQuest(questId)
               ? "(SELECT 0 AS love, 0 AS clear_reward_group, 0 AS daily_limit, * FROM training_quest_data)"
               : "quest_data";
}

// The column's name is pasted into the SQL text, so it has to be one that the table, or its inner
// SELECT, really has.
int QuestBook::Of(const char* column, int questId)
{
    return NumberOf(std::string("SELECT ") + column + " FROM " + TableOf(questId) + " WHERE quest_id = ", questId);
}

// The first kind that fits decides, so the order of the questions matters. Training has no such
// campaign and costs the full stamina.
static List<eCampaignCategory> CampaignsThatHalve(int questId)
{
    using enum eCampaignCategory;
    if (QuestUtility::IsTrainingQuest(questId))
        return {};
    if (QuestDefine::IsUniqueQuet(questId))
        return {HALF_STAMINA_UNIQUE_EQUIP};
    if (QuestUtility::IsEventQuest(questId))
        return {RizuzuzDefine::IsHard(questId) ? HALF_STAMINA_RIZUZUZ_HARD : HALF_STAMINA_RIZUZUZ_NORMAL,
                HALF_STAMINA_RIZUZUZ_BOTH};
    return {QuestDefine::IsHardQuest(questId) ? HALF_STAMINA_HARD : HALF_STAMINA_NORMAL, HALF_STAMINA_BOTH};
}

int QuestBook::StaminaFor(int questId, int64_t now)
{
    int stamina = Of("stamina", questId);
    // Starting with 0 keeps the list from being empty for training and lets each category simply
    // add a comma and its number.
    std::string categories = "0";
    for (eCampaignCategory category : CampaignsThatHalve(questId))
        categories += ", " + std::to_string(static_cast<int>(category));
    // Several campaigns at once still halve only once. The division rounds down, so 15 becomes 7.
    return CampaignsAt(now, "campaign_category IN (" + categories + ")").IsEmpty() ? stamina : stamina / 2;
}

// Each of the five places is thrown for separately, so an enemy can drop anything from nothing to
// all five. An unknown dropId gives an empty list.
static List<InventoryInfo> RollDrops(MasterBook& book, int dropId)
{
    List<InventoryInfo> drops;
    Query row = book.master.Query("SELECT " +
                                  MasterBook::Columns("reward_type_N, reward_id_N, reward_num_N, odds_N", DROPS_OF_ENEMY) +
                                  " FROM enemy_reward_data WHERE drop_reward_id = " + std::to_string(dropId));
    // A place takes four columns: the second one has its type in 4, id in 5, number in 6 and odds
    // in 7. Id 0 marks an empty place, and odds of 0 never drop.
    if (row.Step())
        for (int i = 0; i < 4 * DROPS_OF_ENEMY; i += 4)
            if (row.GetInt(i + 1) != 0 && Random::Global().Int(0, 100) < row.GetInt(i + 3))
                drops.Add(MasterBook::RewardIn(row, i));
    return drops;
}

// Gives the rows meant for this team level, in the order of the waves. Both ends of a level range
// belong to it; a level outside all ranges gives an empty list.
List<int> QuestBook::PatternsOf(int eventQuestId, int teamLevel)
{
    Query row = master.Query("SELECT id FROM event_wave_group_data WHERE wave_group_id = " +
                             std::to_string(eventQuestId) + " AND " + std::to_string(teamLevel) +
                             " BETWEEN match_lv_min AND match_lv_max ORDER BY wave");
    List<int> patterns;
    while (row.Step())
        patterns.Add(row.GetInt(0));
    return patterns;
}

// What enemies of events carry is drawn so many times out of a group.
static List<InventoryInfo> RollGroup(MasterBook& book, int group, int draws, int odds)
{
    List<InventoryInfo> drops;
    for (int i = 0; i < draws; i++) {
        // The first throw decides whether this draw gives anything at all; the second one, below,
        // decides what. Draws don't affect each other, so the same reward can come twice.
        if (Random::Global().Int(0, 100) >= odds)
            continue;
        int luck = Random::Global().Int(0, 100);
        Query row = book.master.Query("SELECT reward_type, reward_id, reward_num, odds FROM event_enemy_reward_group "
                                      "WHERE reward_group_id = " + std::to_string(group) + " ORDER BY id");
        // Takes the odds off the throw until it falls within an entry. With odds of 30, 50 and 20,
        // a throw of 60 passes the first, leaving 30, and stops at the second because 30 is less
        // than 50.
        while (row.Step() && luck >= row.GetInt(3))
            luck -= row.GetInt(3);
        if (luck >= 0 && row.GetInt(1) != 0)
            drops.Add(MasterBook::RewardIn(row));
    }
    return drops;
}

static WaveEnemyInfoList WaveOfEvent(MasterBook& book, int pattern)
{
    Query row = book.master.Query(
        "SELECT " + MasterBook::Columns("enemy_id_N, drop_gold_N, reward_group_id_N, reward_lot_count_N, reward_odds_N",
                                        PLACES_IN_WAVE) +
        " FROM event_wave_group_data WHERE id = " + std::to_string(pattern));
    // A place takes five columns, so the second one has its enemy in 5, gold in 6, group in 7,
    // draws in 8 and odds in 9. Enemy 0 means that nobody stands there.
    WaveEnemyInfoList wave;
    if (row.Step())
        for (int i = 0; i < 5 * PLACES_IN_WAVE; i += 5)
            if (int enemy = row.GetInt(i))
                wave.EnemyInfoList.Add(
                    {enemy, row.GetInt(i + 1), RollGroup(book, row.GetInt(i + 2), row.GetInt(i + 3), row.GetInt(i + 4))});
    return wave;
}

// The team level matters for events only, where it chooses the patterns; other quests have fixed
// groups.
List<WaveEnemyInfoList> QuestBook::Waves(int questId, int teamLevel)
{
    if (QuestUtility::IsEventQuest(questId)) {
        List<WaveEnemyInfoList> waves;
        for (int pattern : PatternsOf(questId, teamLevel))
            waves.Add(WaveOfEvent(*this, pattern));
        return waves;
    }
    // All three groups are passed on, even if the quest has fewer waves; WavesIn leaves out those
    // without a row.
    return WavesIn({Of("wave_group_id_1", questId), Of("wave_group_id_2", questId), Of("wave_group_id_3", questId)});
}

List<WaveEnemyInfoList> QuestBook::WavesIn(const List<int>& groups)
{
    List<WaveEnemyInfoList> waves;
    for (int group : groups) {
        Query row = master.Query("SELECT " + Columns("enemy_id_N, drop_gold_N, drop_reward_id_N", PLACES_IN_WAVE) +
                                 " FROM wave_group_data WHERE wave_group_id = " + std::to_string(group));
        // A group without a row adds no empty wave, so the result can be shorter than the list of
        // groups.
        if (!row.Step())
            continue;
        WaveEnemyInfoList wave;
        // Three columns for each place; an enemy id of 0 is an empty place.
        for (int i = 0; i < 3 * PLACES_IN_WAVE; i += 3)
            if (int enemy = row.GetInt(i))
                wave.EnemyInfoList.Add({enemy, row.GetInt(i + 1), RollDrops(*this, row.GetInt(i + 2))});
        waves.Add(wave);
    }
    return waves;
}

// Gives one UnitData for each different enemy: three of the same id in the waves are read from the
// tables once. The id alone decides the table, and 50,000,000 itself already belongs to events.
List<Shared<UnitData>> QuestBook::EnemiesIn(const List<WaveEnemyInfoList>& waves)
{
    Dictionary<int, Shared<UnitData>> enemies;
    for (const WaveEnemyInfoList& wave : waves)
        for (const WaveEnemyInfo& enemy : wave.EnemyInfoList)
            if (!enemies.ContainsKey(enemy.EnemyId))
                enemies.Add(enemy.EnemyId, Enemy(enemy.EnemyId, enemy.EnemyId < FIRST_OF_EVENTS ? "enemy_parameter"
                                                                                                : "event_enemy_parameter"));
    List<Shared<UnitData>> each;
    for (const auto& [id, enemy] : enemies)
        each.Add(enemy);
    return each;
}

// A group without a row gives an empty list and no error, so callers needn't check the number
// first.
List<InventoryInfo> QuestBook::RewardsOf(int groupId)
{
    Query row = master.Query("SELECT " + Columns("reward_type_N, reward_id_N, reward_num_N", REWARDS_OF_GROUP) +
                             " FROM quest_reward_data WHERE reward_group_id = " + std::to_string(groupId));
    return row.Step() ? RewardsIn(row, REWARDS_OF_GROUP) : List<InventoryInfo>();
}

// A quest without a record counts as not cleared, and so does one whose record has a ClearFlg of
// 0.
static bool IsCleared(int questId, const List<UserQuestInfo>& records)
{
    for (const UserQuestInfo& record : records)
        if (record.QuestId == questId)
            return record.ClearFlg > 0;
    return false;
}

List<int> QuestBook::ConditionsOf(int questId)
{
    struct Place {
        std::string columns, table;
        int count;
    };
    // count must match the number of columns, because they are read by position below. For events
    // these are two quests of the event and one of the main story, which makes 3.
    Place place = QuestUtility::IsTrainingQuest(questId)
                      ? Place{Columns("unlock_quest_id_N", 2), "training_quest_data", 2}
                  : QuestUtility::IsEventQuest(questId)
                      ? Place{Columns("condition_quest_id_N", 2) + ", condition_main_quest_id", "rizuzuz_quest_condition", 3}
                      : Place{Columns("condition_quest_id_N", CONDITIONS), "quest_condition_data", CONDITIONS};
    Query row = master.Query("SELECT " + place.columns + " FROM " + place.table +
                             " WHERE quest_id = " + std::to_string(questId));
    List<int> quests;
    // Unused columns hold 0 and are skipped. No row means no conditions.
    if (row.Step())
        for (int i = 0; i < place.count; i++)
            if (int quest = row.GetInt(i))
                quests.Add(quest);
    return quests;
}

// All conditions must be cleared. A quest with none is unlocked, and so is an id that doesn't
// exist, which is why IsOpen looks for the quest itself first.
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
    // Step comes first: it refuses unknown ids, and the columns can be read only once there is a
    // row. The conditions need another query and are therefore asked last.
    return quest.Step() && teamLevel >= quest.GetInt(0) &&
           TimeUtil::IsWithinTheTimeLimit(now, quest.GetText(1), quest.GetText(2)) && IsUnlocked(questId, records);
}

// The reverse of ConditionsOf, but for quest_condition_data alone, so quests of training and
// events aren't found. A quest listed here may have other conditions still open; IsUnlocked has to
// settle that.
List<int> QuestBook::QuestsAfter(int questId)
{
    List<int> quests;
    // The number stands on the left of IN and the columns on the right, so a row fits if any of
    // its five conditions is this quest.
    Query rows = master.Query("SELECT quest_id FROM quest_condition_data WHERE " + std::to_string(questId) + " IN (" +
                              Columns("condition_quest_id_N", CONDITIONS) + ") ORDER BY quest_id");
    while (rows.Step())
        quests.Add(rows.GetInt(0));
    return quests;
}
