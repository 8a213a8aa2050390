/*
 * Answers questions about the game's fixed data from the master database and turns its rows into
 * records such as rewards, enemies and new characters. Short lookups go through NumberOf, and
 * longer queries are put together as text, partly by Columns. The methods that add experience or
 * bond change the object they are given and leave saving it to the caller.
 */
#include "server/MasterBook.h"

#include "core/time/DateTime.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/UserRecords.h"

#include <filesystem>

MasterBook::MasterBook()
{
    // On Linux this link leads to the running program, so the data are found beside it whatever
    // the working directory is.
    auto program = std::filesystem::read_symlink("/proc/self/exe");
    if (!master.Open(program.parent_path() / "content/master.mdb"))
        throw DatabaseError("the server has no master data");
}

int MasterBook::NumberOf(const std::string& question, int value)
{
    // The value is put at the end, so the question must stop right after its comparison. Without a
    // row the answer is 0, which a caller can't tell from a stored 0.
    Query row = master.Query(question + std::to_string(value));
    return row.Step() ? row.GetInt(0) : 0;
}

std::string MasterBook::Columns(const std::string& pattern, int count)
{
    std::string columns;
    for (int i = 1; i <= count; i++) {
        columns += i == 1 ? "" : ", ";
        // "a_N, b_N" with a count of 2 becomes "a_1, b_1, a_2, b_2". Each capital N is replaced,
        // so the pattern can't have one in a name.
        for (char c : pattern)
            columns += c == 'N' ? std::to_string(i) : std::string(1, c);
    }
    return columns;
}

InventoryInfo MasterBook::RewardIn(const Query& row, int column)
{
    int count = row.GetInt(column + 2);
    return {.Id = row.GetInt(column + 1),
            .Type = static_cast<eInventoryType>(row.GetInt(column)),
            .Count = count,
            .Received = count};
}

List<InventoryInfo> MasterBook::RewardsIn(const Query& row, int count)
{
    List<InventoryInfo> rewards;
    // Rewards lie side by side as type, id and count, so the third begins at column 6. An id of 0
    // marks an empty place.
    for (int i = 0; i < 3 * count; i += 3)
        if (row.GetInt(i + 1) != 0)
            rewards.Add(RewardIn(row, i));
    return rewards;
}

List<EquipSlot> MasterBook::EquipmentOf(int unitId, int rank)
{
    Query row = master.Query("SELECT equip_slot_1, equip_slot_2, equip_slot_3, equip_slot_4, equip_slot_5, equip_slot_6"
                             " FROM unit_promotion WHERE unit_id = " +
                             std::to_string(unitId) + " AND promotion_level = " + std::to_string(rank));
    List<EquipSlot> slots;
    // Without a row for this rank the list stays empty instead of having empty slots.
    if (row.Step())
        for (int i = 0; i < UnitDefine::EQUIP_MAX_SLOT_NUM; i++)
            slots.Add({.Id = row.GetInt(i)});
    return slots;
}

// Zeros in front and the year first make the order of the texts that of the times, as long as the
// tables write their dates the same way.
std::string MasterBook::Date(int64_t time) { return "'" + DateTime(time).ToString("yyyy/MM/dd HH:mm:ss") + "'"; }
std::string MasterBook::During(int64_t time) { return Date(time) + " BETWEEN start_time AND end_time"; }

List<int> MasterBook::CampaignsAt(int64_t time, const std::string& condition)
{
    List<int> campaigns;
    // The condition follows an AND, so one with an OR in it needs brackets of its own.
    Query rows = master.Query("SELECT id FROM campaign_schedule WHERE " + During(time) + " AND " + condition);
    while (rows.Step())
        campaigns.Add(rows.GetInt(0));
    return campaigns;
}

int MasterBook::MaxStamina(int teamLevel)
{
    return NumberOf("SELECT max_stamina FROM experience_team WHERE team_level = ", teamLevel);
}

// The last level of the table only tells where the one before it would end.
int MasterBook::AddExperience(UserInfo& user, int exp)
{
    int total = user.TeamExp + exp;
    int most = NumberOf("SELECT MAX(total_exp) - 1 FROM experience_team WHERE team_level > ", 0);
    // If the last level began at 1000, the most would be 999: with 990 and 20 more he stops at
    // 999, and 11 are returned as left over. The outer max keeps what he already has from
    // shrinking.
    user.TeamExp = std::max(user.TeamExp, std::min(total, most));
    int level = NumberOf("SELECT MAX(team_level) FROM experience_team WHERE total_exp <= ", user.TeamExp);
    // Each level gained adds its own full stamina on top: from 10 to 12 he gets that of 11 and
    // that of 12.
    while (user.TeamLevel < level)
        user.UserStamina += MaxStamina(++user.TeamLevel);
    if (user.UserStamina >= MaxStamina(user.TeamLevel))
        user.StaminaFullRecoveryTime = 0;
    return total - user.TeamExp;
}

void MasterBook::AddExperience(UnitData& unit, int exp, int highestLevel)
{
    int most = NumberOf("SELECT total_exp FROM experience_unit WHERE unit_level = ", highestLevel);
    // Stops at the experience with which the highest level begins, so nothing is saved up for a
    // later one. Who has more already keeps it.
    unit.UnitExp = std::max(unit.UnitExp, std::min(unit.UnitExp + exp, most));
    unit.UnitLevel = std::min(
        highestLevel, NumberOf("SELECT MAX(unit_level) FROM experience_unit WHERE total_exp <= ", unit.UnitExp));
}

void MasterBook::AddBond(UserChara& character, int points, int rarity)
{
    // The character's stars set how far the bond can grow.
    int most = NumberOf("SELECT MAX(total_love) FROM love_chara WHERE unlocked_class = 1 AND rarity <= ", rarity);
    character.CharaLove = std::max(character.CharaLove, std::min(character.CharaLove + points, most));
    character.LoveLevel = NumberOf("SELECT MAX(love_level) FROM love_chara WHERE total_love <= ", character.CharaLove);
}

Shared<UnitData> MasterBook::Enemy(int enemyId, const std::string& table)
{
    constexpr int MAIN_SKILLS = 10, EX_SKILLS = 5;
    // The join needs a row in both tables, so an enemy without skills counts as missing, too.
    Query row = master.Query("SELECT level, rarity, promotion_level, resist_status_id, union_burst, union_burst_level, " +
                             Columns("main_skill_N, main_skill_lv_N", MAIN_SKILLS) + ", " +
                             Columns("ex_skill_N, ex_skill_lv_N", EX_SKILLS) +
                             " FROM " + table + " JOIN unit_skill_data USING (unit_id) WHERE enemy_id = " +
                             std::to_string(enemyId));
    if (!row.Step())
        throw DatabaseError("the master data have no enemy " + std::to_string(enemyId) + " with its skills");
    auto enemy = MakeShared<UnitData>();
    enemy->Id = enemyId;
    enemy->UnitLevel = row.GetInt(0);
    enemy->StartRarety = enemy->UnitRarity = row.GetInt(1);
    enemy->PromotionLevel = row.GetInt(2);
    enemy->ResistStatusId = row.GetInt(3);
    int column = 4;
    for (auto [skills, count] : {std::pair(&enemy->UnionBurst, 1), {&enemy->MainSkill, MAIN_SKILLS},
                                 {&enemy->ExSkill, EX_SKILLS}})
        for (int i = 0; i < count; i++, column += 2)
            if (int skill = row.GetInt(column))
                skills->Add({skill, row.GetInt(column + 1)});
    return enemy;
}

Shared<UnitData> MasterBook::Newcomer(int unitId, int stars, int64_t time)
{
    auto unit = MakeShared<UnitData>();
    unit->Id = unitId;
    unit->GetTime = time;
    unit->StartRarety = unit->UnitRarity = stars;
    unit->UnitLevel = unit->PromotionLevel = 1;
    int burst = NumberOf("SELECT union_burst FROM unit_skill_data WHERE unit_id = ", unitId);
    unit->UnionBurst.Add({burst, 1, static_cast<int>(eSkillLocationCategory::UNION_BURST_SKILL)});
    int skill = NumberOf("SELECT main_skill_1 FROM unit_skill_data WHERE unit_id = ", unitId);
    unit->MainSkill.Add({skill, 1, static_cast<int>(eSkillLocationCategory::MAIN_SKILL_1)});
    unit->EquipSlot = EquipmentOf(unitId, 1);
    // Who has no equipment of his own keeps an empty list, which Market::MemoriesNeeded takes as a
    // sign to count the stars alone.
    if (int own = NumberOf("SELECT equip_id FROM unit_unique_equip WHERE unit_id = ", unitId))
        unit->UniqueEquipSlot.Add({.Id = own, .Rank = 1});
    return unit;
}
