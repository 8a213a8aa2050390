/*
 * Fills the detail panel for one co-op quest. Settings lets the base class do its part, then takes
 * the quest from the master data and the player's standing from CoopTempData, which has to be
 * filled before. Rewards and remaining tries are shown last, from the same two sources.
 */
#include "modes/coop/top/PartsCoopQuestDetail.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterCooperationQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "outgame/popup/PopUpDialogs.h"
#include "player/InitSettingParameter.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "ui/util/RewardIcons.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(PartsQuestDetailBase, PartsCoopQuestDetail, difficultySprite, difficultyLabel, ticketLabel, challengeLabel,
          enemyParent, firstRewardParent, rewardParent)

void PartsCoopQuestDetail::Settings(int questId, const QuestDetailCallbacks& given)
{
    PartsQuestDetailBase::Settings(questId, given);
    const Master::CooperationQuestData& quest = *masterDataMgr->masterCooperationQuestData->Get(questId);
    questNameLabel->SetText(quest.quest_name);
    CoopUtility::SetDifficultyLabel(quest.difficulty_level, difficultySprite, difficultyLabel);
    loadBgTexture(quest.cooperation_quest_detail_bg_id, quest.cooperation_quest_detail_bg_position);
    ShowEnemies(quest.EnemyImageIds, enemyParent);
    bool isCleared = CoopTempData::Instance()->ClearedQuestIdList.Contains(questId);
    TempData::Instance()->IsAlreadyCleared = isCleared;
    ShowRewards(quest, isCleared);
    ShowWhatIsLeft();
}

void PartsCoopQuestDetail::ShowRewards(const Master::CooperationQuestData& quest, bool isCleared)
{
    List<InventoryInfo> first = QuestUtility::FetchQuestRewardDataList(quest.clear_reward_group_id);
    for (int i = 0; i < first.Count(); i++) {
        ItemIcon& icon = firstRewardItemIcons.At(i, firstRewardParent);
        icon.SetId(ResourceDefine::ShownCurrencyId(first[i].Id), first[i].Type);
        icon.SetUseNum(first[i].Count);
        // A first-clear reward stays visible after it has been obtained, but its icon is disabled
        // and its label changes.
        icon.SetForceEnabled(!isCleared);
        icon.SetLeftTopLabel(
            ConstText::Name(isCleared ? eTextId::QUEST_REWARD_OBTAINED : eTextId::QUEST_REWARD_FIRST_CLEAR));
        Dialogs::TellWhenHeld(icon, first[i].Type);
    }
    // Icons of an earlier, longer row would otherwise remain: if three were shown before and this
    // quest has one, those from index 1 on are hidden.
    firstRewardItemIcons.HideFrom(first.Count());
    int count = 0;
    for (int id : quest.RepeatRewardImageIds) {
        // Zero marks an empty slot. The icon index grows only with an id that is shown, so 5, 0, 8
        // fill icons 0 and 1 without a gap, and HideFrom gets 2.
        if (id == 0)
            continue;
        // The type comes from the reward id itself, before ShownCurrencyId turns it into the id to
        // show.
        eInventoryType type = ResourceDefine::GetResourceTypeFromRewardId(id);
        ItemIcon& icon = rewardItemIcons.At(count++, rewardParent);
        icon.SetId(ResourceDefine::ShownCurrencyId(id), type);
        Dialogs::TellWhenHeld(icon, type);
    }
    rewardItemIcons.HideFrom(count);
}

// A lobby of one's own costs a ticket.
void PartsCoopQuestDetail::ShowWhatIsLeft()
{
    const CoopTempData& coop = *CoopTempData::Instance();
    const CooperationSetting& setting = *UserData::Instance()->InitSettingParameter->CoopSetting;
    ticketLabel->SetText(eTextId::TICKET_FRACTION_NUM, coop.TicketNum, setting.TicketUpperLimit);
    challengeLabel->SetText(eTextId::PROGRESS_PARAM, coop.ChallengeNum, setting.ChallengeCountLimit);
    // With no tickets and two challenges left, editButton is off and extraEditButton on: the
    // player can still join somebody else's lobby. Without challenges both are off.
    editButton->SetEnabled(coop.TicketNum > 0 && coop.ChallengeNum > 0);
    extraEditButton->SetEnabled(coop.ChallengeNum > 0);
}
