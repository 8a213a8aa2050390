/*
 * Lists the quests that give one item and passes a tapped quest's id to the caller. Init stores
 * the callback and the ids before Create, because callbackContentSetData sets up each row from
 * them.
 */
#include "modes/quest/where/PartsQuestListController.h"

#include "core/text/TextId.h"
#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(QuestList, questNumber, questName, diffTextures, notSelectObj, button)
FIELDS_ON(CustomUIScrollContentController, PartsQuestListController, noQuest)

void QuestList::SetUp(int questId, Action<int> onTap)
{
    questNumber->SetText(eTextId::STORY_CAPTER_TITLE, QuestDefine::QuestIdToQuestNumber(questId));
    questName->SetText(MasterDataManager::Instance()->masterQuestData->Get(questId)->quest_name);
    // Two separate tests: a quest that is neither normal nor hard shows no difficulty picture.
    diffTextures[0]->SetActive(QuestDefine::IsNormalQuest(questId));
    diffTextures[1]->SetActive(QuestDefine::IsHardQuest(questId));
    bool isKnown = UserData::Instance()->QuestMapParameterDictionary.ContainsKey(questId);
    notSelectObj->SetActive(!isKnown);
    // isKnown is fixed when the row is set up. It takes an entry in the player's map, cleared or
    // not; without one the button is still there, but a tap does nothing.
    button->onClick = {Bind(this, [isKnown, onTap, questId] {
        if (isKnown)
            onTap(questId);
    })};
}

void PartsQuestListController::Init(int itemId, Action<int> onTap)
{
    callBack = std::move(onTap);
    questIds = QuestUtility::CreateRewardItemList(itemId);
    noQuest->SetActive(questIds.IsEmpty());
    Create(eResourceId::SCROLL_ITEM_QUEST_LIST, questIds.Count(), true);
}

void PartsQuestListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<QuestList>(contents, dataIndex, questIds.Count(),
                            [this](QuestList& row, int index) { row.SetUp(questIds[index], callBack); });
}
