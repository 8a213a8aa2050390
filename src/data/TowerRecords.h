// What the server tells of the tower.
#pragma once

#include "data/SkillLimitCounter.h"

struct SkinData;

struct TowerSetting {
    void Fields(FieldList& list);

    int InitialEnergy = 0;         // with which a unit enters
    int TimeupHpPenalty = 0;       // what a battle that runs out of time costs, in thousandths of the most HP
    int TimeupEnergyPenalty = 0;
    int SupportRentalCostCoefficient = 0;
    int ReduceEnemyEnergyValue = 0;   // what enemies lose after a battle, down to the limit
    int ReduceEnemyEnergyLowerLimit = 0;
    int GetClearedExQuestInterval = 0;
    int SupportLvBand = 0;       // how far above the player's level a borrowed unit may be; below 1: any
    int UsableUnitCount = 0;     // 0: all that are strong enough
};

struct TowerStatus {
    void Fields(FieldList& list);

    int ClearedFloorNum = 0;       // the highest
    int LastLoginScheduleId = 0;   // when the player was last there
};

// A unit's state between the tower's battles, the player's or an enemy
struct TowerUnit {
    void Fields(FieldList& list);

    int UnitId = 0;        // of an enemy its own id in the master data
    int IdentifyNum = 0;   // an enemy's place in its wave, from 1
    int Hp = 0;            // 0: out
    int Energy = 0;
    List<::SkillLimitCounter> SkillLimitCounter;
    int MaxHp = 0;
    int SavedHp = 0;   // as the server told it last
    int Level = 0;
    int Rarity = 0;
    int PromotionLevel = 0;
    int EnemyColor = 0;
    Shared<::SkinData> SkinData;   // only of another player's
};

// A unit after a battle, for the server
struct TowerQueryUnit {
    void Fields(FieldList& list);

    int ownerViewerId = 0;   // 0: an enemy
    int unitId = 0;
    int identifyNum = 0;
    int damage = 0;          // that it has done
    int hp = 0;
    int energy = 0;
    List<SkillLimitCounter> skillLimitCounter;
};

// How the units of up to three recorded parties began their battles
struct TowerReplayPartyStatusList {
    void Fields(FieldList& list);

    List<Shared<TowerUnit>> PartyStatus1, PartyStatus2, PartyStatus3;
};
