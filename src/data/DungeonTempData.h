// What the dungeon's screens and battles hand to each other. Who enters it begins a new one.
#pragma once

#include "core/Singleton.h"
#include "data/ClanRecords.h"
#include "data/DungeonRecords.h"
#include "data/InventoryInfo.h"
#include "engine/base/Callback.h"

struct UnitParameter;
namespace Master {
struct DungeonAreaData;
struct DungeonQuestData;
}

// Both sides of the battle that begins, as the server sent them
struct ContinuousBattle {
    void Reset() { *this = {}; }
    void Begin(const List<Shared<UnitData>>& userUnits, const List<Shared<UnitData>>& enemyUnits);

    List<Shared<UnitParameter>> UserUnitList, EnemyUnitList;
};

// What the details of a floor show
struct DungeonDetailData {
    Shared<DungeonQuest> DungeonEnemyData;
    Ref<const Master::DungeonQuestData> DungeonQuestData;
    Ref<const Master::DungeonAreaData> DungeonAreaData;
    Action<> RightButtonCallback;
};

// In the saved party of the dungeon a unit id of 1 stands for the borrowed unit, which is DispatchUnitId here.
class DungeonTempData final : public Singleton<DungeonTempData> {
public:
    static Shared<DungeonTempData> Init();   // the only one, emptied

    void ResetData();
    void SetInfo(const DungeonInfo& info);   // where the player is, and what is open
    void SetRestChallengeCount(const List<RestChallengeInfo>& counts);
    bool IsActiveSeasonPack() const { return SeasonPackRate > 0; }

    int CurrentQuestId = 0;   // the floor that comes next
    int CurrentCourseId = 0;
    bool IsCompleted = false;   // there is none
    int EnterAreaId = 0;        // 0: in no area
    int DispatchUnitId = 0, DispatchOwnerId = 0;   // borrowed, and from whom
    int VersusViewerId = 0;
    Dictionary<eDungeonType, RestChallengeInfo> ChallengeCountInfoDic;
    Dictionary<eDungeonType, DungeonArea> AreaInfoDic;   // stays when the area is left
    Dictionary<int, Shared<DungeonUnit>> UnitsDic;       // the player's own, by id
    Dictionary<int, Shared<DungeonQuest>> QuestDic;      // the floors of the area, by id
    ContinuousBattle DungeonBattle;
    List<InventoryInfo> RewardInfoList;                  // of the last floor
    List<Shared<ClanDispatchUnit>> DispatchUnitList;     // that can be borrowed
    List<DungeonQueryUnit> DungeonEnemyUnitList;         // as the last battle left them
    List<int> DungeonClearedAreaIdList;                  // stays, too
    int FinishQuestId = 0;
    int FirstAreaClearFlag = 0;
    int SeasonPackRate = 0;   // what a season pack adds; 0: none
};
