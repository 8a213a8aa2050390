/*
 * Connects the tower's ordinary battles and rehearsals with the general battle screen. Opening
 * hands over the stage from TempData together with the party and a way to create the processor,
 * and Open ends in the common quest result. That result can take the rewards and the button for
 * posting to the clan from here. Both read TowerTempData, so the answer to the battle's finish has
 * to be in it by then.
 */
#include "modes/tower/battle/TowerBattle.h"

#include "core/SingletonTree.h"
#include "data/QuestRecords.h"
#include "data/ePartyType.h"
#include "modes/arena/battle/PostToClanButton.h"
#include "modes/battle/PartyOfBattle.h"
#include "modes/battle/ViewBattle.h"
#include "modes/quest/QuestResult.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/battle/TowerBattleProcessor.h"
#include "player/TempData.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

// Only a rehearsal gets its own processor; any other category is treated as a battle that counts.
static std::unique_ptr<BaseBattleProcessor> CreateProcessor(BattleManager& battle)
{
    if (battle.Stage->CurrentBattleCategory == eBattleCategory::TOWER_REHEARSAL)
        return std::make_unique<TowerRehearsalBattleProcessor>(battle);
    return std::make_unique<TowerBattleProcessor>(battle);
}

// Needs BattleStageData to be filled already, which the answer to a battle's or rehearsal's start
// does.
BattleOpening TowerBattle::Opening()
{
    auto temp = TempData::Instance();
    temp->SelectedPartyType = static_cast<int>(ePartyType::TOWER);
    return {.stage = temp->BattleStageData, .party = PartyOfBattle(), .createProcessor = CreateProcessor};
}

void TowerBattle::Open()
{
    LoadingManager::Instance()->DisableTips();
    ViewBattle::Open(Opening(), ShowQuestResult);
}

bool TowerBattle::IsOfTower(eBattleCategory category)
{
    return category == eBattleCategory::TOWER || category == eBattleCategory::TOWER_REHEARSAL;
}

// Box by box, as they fell
List<RewardData> TowerBattle::Rewards()
{
    auto tower = CreateSingletonTree<BattleManager>().Get<TowerTempData>();
    List<RewardData> rewards;
    for (const InventoryInfo& reward : tower->RewardInfoList) {
        // The number of rewards so far is the index of the current box. If there are more rewards
        // than boxes, the rest aren't rare: with two types and three rewards the third is plain.
        int box = rewards.Count();
        bool isRare =
            box < tower->TreasureTypeList.Count() && tower->TreasureTypeList[box] == eBattleTreasureBoxType::SpinRed;
        rewards.Add({reward.Id, reward.Type, reward.Received, isRare});
    }
    return rewards;
}

// Uses BeforeQuestId because a victory has already moved CurrentQuestId on to the next floor.
static void Post(const BattleManager& battle, const ClanUtility::BattleLogPost& post)
{
    const TempData& temp = *TempData::Instance();
    auto tower = CreateSingletonTree<BattleManager>().Get<TowerTempData>();
    ClanUtility::PostClanChatTowerBattleLog({battle.UnitList, temp.UnitDamageInfoList},
                                            {battle.EnemyList, temp.EnemyDamageInfoList}, battle.Stage->BattleLogId,
                                            tower->BeforeQuestId, battle.BattleResult == eBattleResult::WIN,
                                            battle.OnlyAutoClearFlag, *tower, post);
}

void TowerBattle::SetUpPostButton(CustomUIButton& button)
{
    // The current view may be another screen, and then the cast gives null and the button is
    // hidden. The same happens for a battle that isn't the tower's, extra floors included.
    auto* screen = dynamic_cast<ViewBattle*>(ViewManager::Instance()->CurrentView().Get());
    Ref<BattleManager> battle = screen ? screen->Battle() : nullptr;
    if (!battle || !IsOfTower(battle->BattleCategory))
        return button.SetActive(false);
    SetUpPostToClanButton(
        button, Bind(battle, [battle = battle.Get()](const ClanUtility::BattleLogPost& post) { Post(*battle, post); }));
}
