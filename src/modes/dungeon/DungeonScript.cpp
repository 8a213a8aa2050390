/*
 * Sums up the shared dungeon data in one line of text, which scripts get under the name "dungeon".
 */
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
    int unhurt = 0, hurt = 0, fallen = 0;
    // Life below 1 counts as fallen, below the maximum as hurt, and else as unhurt: 0, 7 and 30 of
    // 30 give one of each.
    for (const auto& [unitId, unit] : dungeon->UnitsDic)
        ++(unit->Hp < 1 ? fallen : unit->Hp < unit->MaxHp ? hurt : unhurt);
    // Without a quest for the current id the floor is 0.
    return Format("{0}, floor {1}{2}, {3} tries left, {4} unhurt, {5} hurt, {6} fallen", dungeon->EnterAreaId,
                  quest ? quest->FloorNum : 0, dungeon->IsCompleted ? " cleared" : "",
                  dungeon->ChallengeCountInfoDic.Get(eDungeonType::NORMAL, {}).Count, unhurt, hurt, fallen);
}

void AddDungeonPrint() { ScriptRunner::AddPrint("dungeon", &PrintDungeon); }
