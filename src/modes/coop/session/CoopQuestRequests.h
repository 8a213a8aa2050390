// What players ask about a co-op quest that runs: its start, the end of each wave, and the way back into it.
#pragma once

#include "data/BaseReceiveParam.h"
#include "data/CoopBattleRecords.h"
#include "data/InventoryInfo.h"

struct UnitDamageInfo;
struct UserGold;

struct CoopStartPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int useTicket;   // 1: one is spent
};
struct CoopStartReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int Seed = 0;
    List<CoopMemberUnit> MemberUnitList;   // in battle order
    List<CoopWaveInfo> WaveInfo;
    List<UnitData> EnemyList;              // waves refer to them by their units' ids
    int BattleLogId = 0;
};

// The admin reports a wave, the others only ask for what the server has made of it.
struct CoopWaveFinishPostParam {
    void Fields(FieldList& list);

    int lobbyId;
    int wave;   // from 1
    List<CoopUnitInfo> unitList;
    List<CoopUnitInfo> enemyList;
    List<Shared<UnitDamageInfo>> unitDamageList;
    List<SupportSkillGaugeInfo> supportSkillGaugeList;
    int remainTime;   // in ms
};
struct CoopWaveResultPostParam {
    void Fields(FieldList& list);

    int lobbyId;
};
struct CoopWaveResultReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    List<CoopMemberBattleStatus> MemberBattleStatus;
    List<CoopWaveInfo> WaveInfo;
    int BattleLogId = 0;
    int DecideType = 0;   // an eCoopDecideType; the rest comes at the end of the quest
    List<InventoryInfo> QuestReward;
    Shared<::UserGold> UserGold;
    List<Shared<UnitDamageInfo>> DamageRanking;
    int AddPresentCount = 0;
};
struct CoopWaveFinishReceiveParam : CoopWaveResultReceiveParam {
    void Apply();
};

struct CoopResumePostParam {
    void Fields(FieldList& list);

    int lobbyId;
};
struct CoopResumeReceiveParam : BaseReceiveParam {
    void Fields(FieldList& list);
    void Apply();

    int Seed = 0;
    List<CoopMemberBattleStatus> MemberBattleStatus;
    List<CoopWaveInfo> WaveInfo;
    List<CoopMemberUnit> MemberUnitList;
    List<UnitData> EnemyList;
    List<int> ClearedQuest;
    int AcceptWave = 0;         // the wave that runs, from 1 ...
    int AcceptBattleUser = 0;   // ... and whose turn it is
    int LobbyFiniteState = 0;   // an eCoopLobbyFiniteState
};
