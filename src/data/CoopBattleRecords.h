// The battles of a co-op quest as the server tells them: whose turn it is, and what units and enemies bring along from
// the turns before.
#pragma once

#include "data/CoopPartyRecords.h"
#include "data/SkillLimitCounter.h"

struct CoopMemberUnit {
    void Fields(FieldList& list);

    int ViewerId = 0;
    List<UnitData> UnitList;
};

struct CoopUnitStatus {
    void Fields(FieldList& list);

    int UnitId = 0;
    int CurrentHp = 0;
    int Energy = 0;
    bool ExerciseSupportSkill = false;
};
struct CoopMemberBattleStatus {
    void Fields(FieldList& list);

    int ViewerId = 0;
    bool IsMyTurn = false;
    List<CoopUnitStatus> UnitStatus;
    int SupportSkillGauge = 0;   // in hundredths of a charge
};

struct CoopWaveEnemyData {
    void Fields(FieldList& list);

    int Index = 0;   // tells equal ones apart
    int UnitId = 0;
    int CurrentHp = 0;
    int Energy = 0;
    List<::SkillLimitCounter> SkillLimitCounter;
};
struct CoopWaveInfo {
    void Fields(FieldList& list);

    List<CoopWaveEnemyData> EnemyList;
    bool Cleared = false;
};

// What is reported at the end of a wave
struct CoopUnitInfo {
    void Fields(FieldList& list);

    int unit_id = 0;
    int current_hp = 0;
    int energy = 0;
    int index = 0;
};
struct SupportSkillGaugeInfo {
    void Fields(FieldList& list);

    int viewer_id = 0;
    int skill_gauge = 0;   // in hundredths of a charge
};

// A union burst, and the frame of the battle that all have agreed on
struct CoopSkillRecordInfo {
    void Fields(FieldList& list);

    int UnitId = 0;
    int UnitOwnerId = 0;
    int Frame = 0;
};

// A wave on the lobby's stage
struct CoopWaveStatus {
    int FrontEnemyUnitId = 0;
    bool IsLastBeated = false;
    bool IsPlayedDeadAnimation = false;

    void Reset() { IsPlayedDeadAnimation = false; }
};

// A player's party in the list of parties
struct CoopUserPartyInfo {
    int ViewerId = 0;
    std::string UserName;
    NodeFavoriteUnitInfo FavoriteUnit;
    List<UserCoopUnitParam> PartyUnitList;
    int TeamLv = 0;
    int Power = 0;
    bool IsFriend = false;
    bool IsReadied = false;
};
