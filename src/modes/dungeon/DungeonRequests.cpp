/*
 * Describes the two dungeon requests and carries their answers into DungeonTempData. Apply of the
 * first stores the general state, that of the second the entered area with its quests and the
 * units' health. Screens can then read all this from DungeonTempData without the answers.
 */
#include "modes/dungeon/DungeonRequests.h"

#include "data/DungeonTempData.h"
#include "data/UnitParameter.h"
#include "modes/dungeon/DungeonUtility.h"
#include "network/Api.h"
#include "player/InitSettingParameter.h"
#include "player/UserData.h"

FIELDS(DungeonInfoReceiveParam, EnterAreaId, RestChallengeCount, DungeonArea, Optional(DungeonClearedAreaIdList),
       Optional(SeasonPackRate))
FIELDS(DungeonEnterAreaPostParam, dungeonAreaId)
FIELDS(DungeonEnterAreaReceiveParam, QuestId, Complete, AreaQuestList, DungeonUnit, RestChallengeCount,
       Optional(SeasonPackRate))

DEFINE_API(DungeonInfo)
DEFINE_API(DungeonEnterArea)

void DungeonInfoReceiveParam::Apply()
{
    auto dungeon = DungeonTempData::CreateInstance();
    dungeon->SetInfo({EnterAreaId, RestChallengeCount, DungeonArea});
    dungeon->DungeonClearedAreaIdList = DungeonClearedAreaIdList;
    dungeon->SeasonPackRate = SeasonPackRate;
}

// Whoever isn't listed has not fought yet.
static void parseDungeonUnitInfo(const List<Shared<DungeonUnit>>& units, DungeonTempData& dungeon)
{
    auto user = UserData::Instance();
    dungeon.UnitsDic.Clear();
    for (const Shared<DungeonUnit>& unit : units)
        if (const Shared<UnitParameter>* own = user->UnitParameterDictionary.TryGet(unit->UnitId)) {
            // The maximum comes from the player's own unit data and limits the health received:
            // 900 with a maximum of 800 becomes 800. Listed units that he doesn't own are left
            // out.
            unit->MaxHp = static_cast<int>((*own)->UniqueData->TotalHp());
            unit->Hp = std::min(unit->Hp, unit->MaxHp);
            dungeon.UnitsDic.Set(unit->UnitId, unit);
        }
    const Shared<DungeonSetting>& setting = user->InitSettingParameter->DungeonSetting;
    for (const auto& [unitId, own] : user->UnitParameterDictionary) {
        // The level limit holds only for units that aren't listed, and a unit exactly at the limit
        // is let in. Without a setting there is no limit.
        if (dungeon.UnitsDic.ContainsKey(unitId) || (setting && own->UniqueData->UnitLevel < setting->BorderUnitLevel))
            continue;
        auto unit = MakeShared<DungeonUnit>();
        unit->UnitId = unitId;
        // Such a unit starts with full health.
        unit->Hp = unit->MaxHp = static_cast<int>(own->UniqueData->TotalHp());
        dungeon.UnitsDic.Add(unitId, unit);
    }
}

void DungeonEnterAreaReceiveParam::Apply()
{
    auto dungeon = DungeonTempData::CreateInstance();
    dungeon->CurrentQuestId = QuestId;
    dungeon->IsCompleted = Complete;
    DungeonUtility::SetQuests(AreaQuestList);
    parseDungeonUnitInfo(DungeonUnit, *dungeon);
    dungeon->SetRestChallengeCount(RestChallengeCount);
    dungeon->SeasonPackRate = SeasonPackRate;
}
