// What the server tells of the dungeon, and what the game reports of its battles. Units keep their HP and TP from
// battle to battle within an area.
#pragma once

#include "data/SkillLimitCounter.h"

struct SkinData;

NAMED_ENUM(eDungeonType, INVALID_VALUE = -1, NORMAL = 1, EVENT)

// A unit's state between battles, the player's or an opponent's
struct DungeonUnit {
    void Fields(FieldList& list);

    int UnitId = 0;
    int Hp = 0;   // 0: out until the area is left
    int Energy = 0;
    List<::SkillLimitCounter> SkillLimitCounter;
    int MaxHp = 0;
    int Power = 0;
    int Level = 0;
    int Rarity = 0;
    int PromotionLevel = 0;
    Shared<::SkinData> SkinData;   // only of another player's
    List<int> UniqueEquippedList;
};

// A floor of the area
struct DungeonQuest {
    void Fields(FieldList& list);

    int QuestId = 0;
    int LimitTime = 0;   // in seconds
    int Background = 0;
    int ChestId = 0;
    int VersusViewerId = 0;   // whose units defend it
    std::string Name;
    List<Shared<DungeonUnit>> VersusUnitList;
};

struct DungeonArea {
    void Fields(FieldList& list);

    eDungeonType DungeonType{};
    List<int> DungeonAreaIds;   // those that are open
};

// How often the player may still enter
struct RestChallengeInfo {
    void Fields(FieldList& list);

    eDungeonType DungeonType{};
    int Count = 0;
    int MaxCount = 0;
};

struct DungeonInfo {
    void Fields(FieldList& list);

    int EnterAreaId = 0;   // 0: he is in none
    List<RestChallengeInfo> RestChallengeCount;
    List<::DungeonArea> DungeonArea;
};

struct DungeonSetting {
    void Fields(FieldList& list);

    int SupportRentalCostCoefficient = 0;
    int BorderUnitLevel = 0;   // units below it may not enter
    int SupportLvBand = 0;     // how far above the player's level a borrowed unit may be
};

struct DungeonBattleStartUnit {
    void Fields(FieldList& list);

    int ownerViewerId = 0;
    int unitId = 0;
};

// A unit after a battle
struct DungeonQueryUnit {
    void Fields(FieldList& list);

    int ownerViewerId = 0;
    int unitId = 0;
    int retired = 0;   // 1: it has fallen
    int hp = 0;
    int energy = 0;
    List<SkillLimitCounter> skillLimitCounter;
};
