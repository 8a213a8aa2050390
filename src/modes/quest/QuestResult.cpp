#include "modes/quest/QuestResult.h"

#include "battle/BattleManager.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/RewardUtility.h"

static void LeaveForMap()
{
    LoadingManager::Instance()->DisableTips();
    ViewManager::Instance()->ChangeViewReturnId(eViewId::QUEST_MAP);
}

static std::string TextOfVictory()
{
    auto temp = TempData::Instance();
    std::string text = ConstText::Format(eTextId::QUEST_RESULT_STARS, temp->LatestClearStarNum);
    if (int gold = temp->BattleStageData->CurrentBattleGold)
        text += "\n" + ConstText::Format(eTextId::QUEST_RESULT_GOLD, gold);
    for (const List<InventoryInfo>* rewards : {&temp->BattleStageData->CurrentBattleReward, &temp->CurrentAdditionalBattleReward})
        for (const InventoryInfo& reward : *rewards)
            text += "\n" + ConstText::Format(eTextId::REWARD_TEXT, RewardUtility::GetRewardName(reward.Id, reward.Type),
                                             reward.Count);
    return text;
}

void ShowQuestResult(eBattleResult result)
{
    bool isWon = result == eBattleResult::WIN;
    DialogManager::Instance()->OpenSubmit(
        ConstText::Name(isWon ? eTextId::QUEST_RESULT_WON : eTextId::QUEST_RESULT_LOST),
        isWon ? TextOfVictory()
              : ConstText::Name(result == eBattleResult::TIME_OVER ? eTextId::QUEST_RESULT_TIME_OVER : eTextId::QUEST_RESULT_FALLEN),
        {.onClose = &LeaveForMap});
}
