/*
 * Turns a quest id into a battle's stage from the master data. It looks among the ordinary floors
 * first and asks for an extra floor only if that fails; an id found in neither throws.
 */
#include "modes/tower/TowerStage.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerExQuestData.h"
#include "data/master/tower/MasterTowerQuestData.h"

Shared<BattleStage> TowerUtility::CreateStage(eBattleCategory category, int questId)
{
    auto master = MasterDataManager::Instance();
    auto quest = master->masterTowerQuestData->Get(questId);
    auto extra = quest ? nullptr : master->masterTowerExQuestData->Get(questId);
    if (!quest && !extra)
        throw std::runtime_error("the tower has no quest " + std::to_string(questId));
    // The two records have different types, so the cast names their common base for both branches.
    // The reference doesn't copy; quest and extra keep the record alive until the return.
    const Master::TowerFloor& floor = quest ? static_cast<const Master::TowerFloor&>(*quest) : *extra;
    auto stage = MakeShared<BattleStage>();
    stage->CurrentBattleCategory = category;
    stage->CurrentBattleId = questId;
    stage->CurrentBattleBackgrounds = {floor.background};
    stage->CurrentBattleBGM = stage->CurrentBattleBGMSheet = {floor.wave_bgm};
    stage->BattleName =
        ConstText::Format(quest ? eTextId::TOWER_QUEST_NAME : eTextId::TOWER_EX_QUEST_NAME, floor.floor_num);
    stage->BattleTimeLimit = static_cast<float>(floor.limit_time);
    return stage;
}
