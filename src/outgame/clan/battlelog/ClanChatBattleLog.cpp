/*
 * Turns the JSON text of a posted battle into a log object of the right type, or into nothing.
 * ReadBattleLog parses the text twice: first as the bare base to learn battle_type, then through
 * Read as the type that belongs to that number. Read hands a log on only after IsPossible has held
 * its parties and some list lengths against fixed limits. PartyOf picks one party out of a
 * three-fight log and takes an absent list for an empty party.
 */
#include "outgame/clan/battlelog/ClanChatBattleLog.h"

#include "engine/base/Json.h"

FIELDS(ClanChatUnitData, viewer_id, id, unit_rarity, unit_level, promotion_level, is_dead, unique_equipped_list)
FIELDS(ClanChatDamageReport, viewer_id, unit_id, unit_rarity, promotion_level, damage)
FIELDS(ClanChatUnitDataList, unit_data_1, unit_data_2, unit_data_3)
FIELDS(ClanChatDamageReportList, damage_report_1, damage_report_2, damage_report_3)
FIELDS(ClanChatBattleLogBase, battle_type)
FIELDS_ON(ClanChatBattleLogBase, ClanChatOneBattleLog, unit_data, damage_report, battle_log_id)
FIELDS_ON(ClanChatOneBattleLog, ClanChatQuestBattleLog, quest_id, clear_flg, operation_type)
FIELDS_ON(ClanChatOneBattleLog, ClanChatVersusBattleLog, enemy_data)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatArenaBattleLog, win_or_lose)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatDungeonBattleLog, quest_id, damage, operation_type)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatClanBattleLog, clan_battle_id, lap_num, order_num, damage, operation_type,
          from_mylog)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatStoryEventBattleLog, boss_id, damage, operation_type)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatStoryEventSpecialBattleLog, boss_id, mode, damage, operation_type)
FIELDS_ON(ClanChatVersusBattleLog, ClanChatTowerBattleLog, quest_id, win_or_lose, damage, operation_type)
FIELDS_ON(ClanChatBattleLogBase, ClanChatThreeBattlesLog, unit_data_list, damage_report_list, battle_log_id_list,
          enemy_data_list)
FIELDS_ON(ClanChatThreeBattlesLog, ClanChatGrandArenaBattleLog, win_or_lose_list)
FIELDS_ON(ClanChatThreeBattlesLog, ClanChatTowerExBattleLog, quest_id, win_or_lose, damage_list, operation_type_list)

static constexpr int PARTY = 5, FIGHTS = 3, ENEMIES = 5, REPORTS = 3 * (PARTY + ENEMIES);

// An empty party passes, which the three-fight check needs for fights that never took place. Five
// units with positive ids pass too; a sixth unit or a single id of 0 makes the whole log fail.
static bool IsParty(const List<ClanChatUnitData>& units)
{
    for (const ClanChatUnitData& unit : units)
        if (unit.id <= 0)
            return false;
    return units.Count() <= PARTY;
}

List<ClanChatUnitData> ClanUtility::PartyOf(const Shared<ClanChatUnitDataList>& parties, int fight)
{
    if (!parties)
        return {};
    // Whatever is neither 0 nor 1 gets the third party, so callers keep to 0, 1 and 2.
    return fight == 0 ? parties->unit_data_1 : fight == 1 ? parties->unit_data_2 : parties->unit_data_3;
}

static bool IsPossible(const ClanChatOneBattleLog& log)
{
    // The cast gives null for a quest log, which has no enemy_data, and the enemy check is then
    // skipped. Damage reports may number up to 3 * (5 + 5) = 30.
    auto versus = dynamic_cast<const ClanChatVersusBattleLog*>(&log);
    return IsParty(log.unit_data) && log.damage_report.Count() <= REPORTS && (!versus || IsParty(versus->enemy_data));
}

static bool IsPossible(const ClanChatThreeBattlesLog& log)
{
    for (int fight = 0; fight < FIGHTS; fight++)
        if (!IsParty(ClanUtility::PartyOf(log.unit_data_list, fight)) ||
            !IsParty(ClanUtility::PartyOf(log.enemy_data_list, fight)))
            return false;
    return log.battle_log_id_list.Count() <= FIGHTS;
}

template <class Log>
static Shared<ClanChatBattleLogBase> Read(const std::string& text)
{
    auto log = MakeShared<Log>();
    // Parsing has to come first, as IsPossible looks at what it filled in. Which IsPossible runs,
    // for one fight or for three, follows from Log's base.
    if (FromJson(text, *log) && IsPossible(*log))
        return log;
    return nullptr;
}

Shared<ClanChatBattleLogBase> ClanUtility::ReadBattleLog(const std::string& text)
{
    ClanChatBattleLogBase kind;
    if (!FromJson(text, kind))
        return nullptr;
    // A number without a case ends in null, just like a text that can't be parsed.
    switch (static_cast<eClanChatBattleType>(kind.battle_type)) {
        using enum eClanChatBattleType;
    case QUEST:         return Read<ClanChatQuestBattleLog>(text);
    case ARENA:         return Read<ClanChatArenaBattleLog>(text);
    case GRAND_ARENA:   return Read<ClanChatGrandArenaBattleLog>(text);
    case DUNGEON:       return Read<ClanChatDungeonBattleLog>(text);
    case CLAN_BATTLE:   return Read<ClanChatClanBattleLog>(text);
    case EVENT_BOSS:    return Read<ClanChatStoryEventBattleLog>(text);
    case EVENT_SPECIAL: return Read<ClanChatStoryEventSpecialBattleLog>(text);
    case TOWER:         return Read<ClanChatTowerBattleLog>(text);
    case TOWER_EX:      return Read<ClanChatTowerExBattleLog>(text);
    default:            return nullptr;
    }
}
