#include "modes/dungeon/DungeonScript.h"

#include "data/DungeonTempData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Format.h"

static std::string PrintDungeon(const std::string&)
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto quest = MasterDataManager::Instance()->masterDungeonQuestData->Get(dungeon->CurrentQuestId);
    int standing = 0;
    int64_t life = 0;
    for (const auto& [unitId, unit] : dungeon->UnitsDic) {
        standing += unit->Hp > 0;
        life += unit->Hp;
    }
    return Format("dungeon {0}, floor {1}{2}, {3} tries left, {4} characters with {5} HP", dungeon->EnterAreaId,
                  quest ? quest->FloorNum : 0, dungeon->IsCompleted ? " cleared" : "",
                  dungeon->ChallengeCountInfoDic.Get(eDungeonType::NORMAL, {}).Count, standing, life);
}

void AddDungeonPrint() { ScriptRunner::AddPrint("dungeon", &PrintDungeon); }
