// A battle that a member shows his clan. It travels through the chat as JSON, which all programs must read: the fields
// are named and ordered as they stand there.
#pragma once

#include "engine/base/Fields.h"
#include "outgame/clan/eClanChatBattleType.h"

struct ClanChatUnitData {
    void Fields(FieldList& list);

    int viewer_id = 0;   // whose unit it is; 0: an enemy
    int id = 0;
    int unit_rarity = 0, unit_level = 0, promotion_level = 0;
    int is_dead = 0;
    List<int> unique_equipped_list;
};

struct ClanChatDamageReport {
    void Fields(FieldList& list);

    int viewer_id = 0, unit_id = 0, unit_rarity = 0, promotion_level = 0;
    int damage = 0;
};

// Of up to three parties that fought one after the other
struct ClanChatUnitDataList {
    void Fields(FieldList& list);
    List<ClanChatUnitData> unit_data_1, unit_data_2, unit_data_3;
};
struct ClanChatDamageReportList {
    void Fields(FieldList& list);
    List<ClanChatDamageReport> damage_report_1, damage_report_2, damage_report_3;
};

struct ClanChatBattleLogBase {
    virtual ~ClanChatBattleLogBase() = default;
    void Fields(FieldList& list);

    int battle_type = 0;   // an eClanChatBattleType
};

// One fight
struct ClanChatOneBattleLog : ClanChatBattleLogBase {
    void Fields(FieldList& list);

    List<ClanChatUnitData> unit_data;
    List<ClanChatDamageReport> damage_report;
    int battle_log_id = 0;
};
struct ClanChatQuestBattleLog final : ClanChatOneBattleLog {
    void Fields(FieldList& list);
    int quest_id = 0, clear_flg = 0, operation_type = 0;
};
struct ClanChatVersusBattleLog : ClanChatOneBattleLog {
    void Fields(FieldList& list);
    List<ClanChatUnitData> enemy_data;
};
struct ClanChatArenaBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int win_or_lose = 0;
};
struct ClanChatDungeonBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int quest_id = 0, damage = 0, operation_type = 0;
};
struct ClanChatClanBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int clan_battle_id = 0, lap_num = 0, order_num = 0, damage = 0, operation_type = 0;
    int from_mylog = 0;   // 1: he has shown it from his own list of battles
};
struct ClanChatStoryEventBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int boss_id = 0, damage = 0, operation_type = 0;
};
struct ClanChatStoryEventSpecialBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int boss_id = 0, mode = 0, damage = 0, operation_type = 0;
};
struct ClanChatTowerBattleLog final : ClanChatVersusBattleLog {
    void Fields(FieldList& list);
    int quest_id = 0, win_or_lose = 0, damage = 0, operation_type = 0;
};

// Up to three fights
struct ClanChatThreeBattlesLog : ClanChatBattleLogBase {
    void Fields(FieldList& list);

    Shared<ClanChatUnitDataList> unit_data_list;
    Shared<ClanChatDamageReportList> damage_report_list;
    List<int> battle_log_id_list;
    Shared<ClanChatUnitDataList> enemy_data_list;
};
struct ClanChatGrandArenaBattleLog final : ClanChatThreeBattlesLog {
    void Fields(FieldList& list);
    List<int> win_or_lose_list;
};
struct ClanChatTowerExBattleLog final : ClanChatThreeBattlesLog {
    void Fields(FieldList& list);
    int quest_id = 0, win_or_lose = 0;
    List<int> damage_list, operation_type_list;
};

namespace ClanUtility {

// Empty for a text that is no battle, or has more in it than any could have: it may come from anybody.
Shared<ClanChatBattleLogBase> ReadBattleLog(const std::string& text);

List<ClanChatUnitData> PartyOf(const Shared<ClanChatUnitDataList>& parties, int fight);   // from 0

}
