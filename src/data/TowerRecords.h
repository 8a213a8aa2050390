// What the server tells of the tower.
#pragma once

#include "data/SkillLimitCounter.h"

struct EmblemData;
struct ReplayUnitDataForView;
struct SkinData;
struct UnitData;
struct UnitDataForView;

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
    List<::SkillLimitCounter> SkillLimitCounter = {};
    int MaxHp = 0;
    int SavedHp = 0;   // as the server told it last
    int Level = 0;
    int Rarity = 0;
    int PromotionLevel = 0;
    int EnemyColor = 0;
    Shared<::SkinData> SkinData = {};   // only of another player's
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

// A member of the player's clan, and when he cleared his last floor
struct TowerClearedUserInfo {
    void Fields(FieldList& list);

    int ViewerId = 0;
    std::string UserName;
    int TeamLevel = 0;
    Shared<UnitDataForView> FavoriteUnit;   // may be empty, like the emblem
    int64_t ClearedTime = 0;
    Shared<EmblemData> Emblem;
};

// An extra floor that he has cleared
struct ClearedExQuestList {
    void Fields(FieldList& list);

    int QuestId = 0;
    int64_t ExClearedTime = 0;
};

struct TowerClanMemberInfo {
    void Fields(FieldList& list);

    TowerClearedUserInfo ClearedData;
    int FloorNum = 0;   // where he stands
    List<::ClearedExQuestList> ClearedExQuestList;
};

// The three parties for an extra floor, in the order in which they fight
struct TowerExPartyInfo {
    void Fields(FieldList& list);

    List<Shared<UnitData>> First, Second, Third;
};

// What one of them has achieved
struct TowerWaveResultUnitInfo {
    void Fields(FieldList& list);

    int unitId = 0;
    int ownerViewerId = 0;   // of a borrowed one who lends it
    int damage = 0;
    int isAlive = 0;
};
struct TowerWaveResultInfo {
    void Fields(FieldList& list);

    int waveNum = 0;   // the party's, from 1
    List<TowerWaveResultUnitInfo> unitInfoList;
    int remainTime = 0;   // in milliseconds
};

// How others have cleared a floor. The key fetches the battles; who fought by hand gives none.
struct TowerReplayPartyInfo {
    void Fields(FieldList& list);

    int Power = 0;
    List<Shared<ReplayUnitDataForView>> UnitInfo;
};
struct TowerReplaySummary {
    void Fields(FieldList& list);

    int TeamLevel = 0;
    int WinParty = 0;   // from 1: the last one
    std::string EncKey;
    List<TowerReplayPartyInfo> PartyList;
};

// The parties of up to three recorded battles
struct TowerReplayPartyList {
    void Fields(FieldList& list);

    List<Shared<UnitData>> Party1, Party2, Party3;
};

// How their units began
struct TowerReplayPartyStatusList {
    void Fields(FieldList& list);

    List<Shared<TowerUnit>> PartyStatus1, PartyStatus2, PartyStatus3;
};
