// What the server sets for all players: costs, limits, switches. Each feature reads its own:
//     UserData::Instance()->InitSettingParameter->ClanSetting->DispatchInterval
#pragma once

#include "engine/base/Fields.h"

struct ArenaSetting;
struct BattleLogType;
struct ClanBattleSetting;
struct ClanSetting;
struct CooperationSetting;
struct DungeonSetting;
struct EquipStrSetting;
struct GrandArenaSetting;
struct LimitSetting;
struct NormalGachaSetting;
struct QuestSetting;
struct RecoverChallengeCountSetting;
struct RoomSetting;
struct TowerSetting;
struct UniqueEquipSetting;
struct UnreadStoryNoticeSetting;

// When the comics open, on phones and on computers; 0: never
struct CartoonSetting {
    void Fields(FieldList& list);

    int64_t OpenTimeSp = 0;
    int64_t OpenTimeDmm = 0;
};

// Which screens tell the server that they begin
struct SendApi {
    void Fields(FieldList& list);

    int Notice = 0;
    int Home = 0;   // 1: home must ask for home/index
};

// What the server needn't send may be empty.
struct InitSettingParameter {
    void Fields(FieldList& list);

    Shared<EquipStrSetting> EquipStr;
    Shared<::QuestSetting> QuestSetting;
    Shared<::DungeonSetting> DungeonSetting;
    Shared<ArenaSetting> Arena;
    Shared<GrandArenaSetting> GrandArena;
    Shared<LimitSetting> Limit;
    Shared<::ClanSetting> ClanSetting;
    Shared<::ClanBattleSetting> ClanBattleSetting;
    Shared<::RoomSetting> RoomSetting;
    Shared<::TowerSetting> TowerSetting;
    Shared<::RecoverChallengeCountSetting> RecoverChallengeCountSetting;   // of hard quests
    Shared<CooperationSetting> CoopSetting;
    Shared<::SendApi> SendApi;
    Shared<::BattleLogType> BattleLogType;
    Shared<::NormalGachaSetting> NormalGachaSetting;
    Shared<::RecoverChallengeCountSetting> RizuzuzRecoverChallengeCountSetting;
    Shared<::CartoonSetting> CartoonSetting;
    int Acctime = 0;   // when accuracy begins to count
    Shared<::UniqueEquipSetting> UniqueEquipSetting;
    Shared<::RecoverChallengeCountSetting> EquipRecoverChallengeCount;
    Shared<::UnreadStoryNoticeSetting> UnreadStoryNoticeSetting;
    int MaxBossBattleSkipNum = 0;
    int MaxGachaCount = 0;   // draws from an event's boxes at once
};
