/*
 * Shows one story's unlock conditions together with a plate for the quest that opens it, both from
 * the same param, and a tap on the plate opens that quest.
 */
#include "modes/quest/where/PartsDialogStoryUnlockConditionQuest.h"

#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "modes/quest/QuestFromElsewhere.h"
#include "modes/quest/where/MaterialQuestList.h"
#include "story/menus/PartsDialogStoryUnlockCondition.h"

FIELDS(PartsDialogStoryUnlockConditionQuest, conditionInfoItem, questInfoItem)

void PartsDialogStoryUnlockConditionQuest::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    conditionInfoItem->InitializeParam(given);
    // `given` has to be a ParamDialogStoryUnlockCondition, since the quest is found through its
    // StoryId.
    auto story = masterDataMgr->masterStoryDetail->Get(given.As<ParamDialogStoryUnlockCondition>()->StoryId);
    questInfoItem->Initialize(MaterialQuestList::Plate::Quest(*masterDataMgr->masterQuestData->Get(story->unlock_quest_id)),
                              Bind(this, [](int questId) { QuestUtility::GoQuestUnusual(questId, {}); }));
}
