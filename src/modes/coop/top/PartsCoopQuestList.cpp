/*
 * Builds the scrolling list of co-op quests and opens the details of the one that is tapped.
 * Initialize picks and sorts the quests, then creates the scroll contents, which ask
 * callbackContentSetData for each plate's data. The chosen quest is kept in CoopTempData, because
 * the callbacks for creating and joining a lobby are not told which quest is meant.
 */
#include "modes/coop/top/PartsCoopQuestList.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "core/util/ColorUtil.h"
#include "data/eBattleCategory.h"
#include "data/master/MasterDataManager.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/coop/session/CoopTempData.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "player/UserData.h"
#include "resource/ResourceIcons.h"
#include "resource/ResourceId.h"
#include "rules/QuestUtility.h"
#include "ui/screen/TweenPatternSetting.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsCoopQuestPlate, questThumbnail, questStageName, questComment, difficultyLabel, lockLabel, difficultySprite,
       plateButton, lockObject, clearedStamp)

static bool IsCleared(int questId) { return UserData::Instance()->IsConditionQuestCleared(questId); }

// Two kinds of clearing meet here: isCleared is about this co-op quest and sets the stamp, while
// the lock depends on another quest that has to be cleared first.
void PartsCoopQuestPlate::SetCoopQuestData(const Master::CooperationQuestData& quest, bool isCleared, Action<> onTap)
{
    questThumbnail->SetMainTexture(ResourceIcons::LoadIconCoopQuestImmediately(quest.lobby_background));
    questStageName->SetText(ColorUtil::EnchantCode(eColorGradation::TitleNavyBlue, quest.quest_name));
    questComment->SetText(TextUtil::ReplaceNewLine(quest.quest_comment));
    CoopUtility::SetDifficultyLabel(quest.difficulty_level, difficultySprite, difficultyLabel);
    clearedStamp->SetActive(isCleared);
    bool isOpen = IsCleared(quest.unlock_quest_id[0]);
    lockObject->SetActive(!isOpen);
    questComment->SetActive(isOpen);
    plateButton->SetEnabled(isOpen);
    plateButton->onClick = {std::move(onTap)};
    if (isOpen)
        return;
    std::string name = QuestUtility::CreateMainQuestName(quest.unlock_quest_id[0]);
    lockLabel->SetText(eTextId::RELEASE_QUEST_TEXT, name);
    // Needed only for a locked plate, whose button is disabled and answers a tap with the name of
    // the quest to clear. An open plate returns before this, as its enabled button uses onClick.
    plateButton->onDisabledClick = {
        Bind(this, [this, name] { viewMgr->OpenNoticeWindow(eTextId::QUEST_RELEASE_QUEST_CLEAR, name); })};
}

List<PartsCoopQuestScrollController::Quest> PartsCoopQuestScrollController::ListedQuests()
{
    List<Quest> quests;
    for (auto quest : MasterDataManager::Instance()->masterCooperationQuestData->dictionary())
        if (quest->limit_team_level <= UserData::Instance()->UserInfo->TeamLevel)
            quests.Add(quest);
    quests.Sort([](const Quest& one, const Quest& other) {
        auto place = [](const Quest& quest) {
            // Tuples compare from left to right, and false comes before true. An open quest 12 of
            // difficulty 3 gives (false, -3, 12), an open quest 20 of difficulty 5 gives (false,
            // -5, 20), and a locked one starts with true: the order is 20, 12, locked. The id
            // settles ties.
            return std::tuple(!IsCleared(quest->unlock_quest_id[0]), -quest->difficulty_level, quest->quest_id);
        };
        return place(one) < place(other);
    });
    return quests;
}

void PartsCoopQuestScrollController::Initialize(Action<> onCreate, Action<> onJoin)
{
    onCreateCallback = std::move(onCreate);
    onJoinCallback = std::move(onJoin);
    questDataList = ListedQuests();
    // Filled in the order of questDataList, so that the arrows follow the order of the list.
    questIdList.Clear();
    for (const Quest& quest : questDataList)
        if (IsCleared(quest->unlock_quest_id[0]) && IsCleared(quest->unlock_quest_id[1]))
            questIdList.Add(quest->quest_id);
    // Comes last, because the plates are filled by index from questDataList and the count must
    // match it.
    Create(eResourceId::SCROLL_ITEM_PARTS_COOP_QUEST_PLATE, questDataList.Count(), true);
}

void PartsCoopQuestScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCoopQuestPlate>(contents, dataIndex, questDataList.Count(), [this](auto& plate, int index) {
        int questId = questDataList[index]->quest_id;
        plate.SetCoopQuestData(*questDataList[index], CoopTempData::Instance()->ClearedQuestIdList.Contains(questId),
                               Bind(this, [this, questId] { OpenDetail(questId); }));
        TweenPatternSetting::CreateStepwise(plate, index);
    });
}

void PartsCoopQuestScrollController::OpenDetail(int questId)
{
    auto say = [this](eTextId text) { viewMgr->OpenNoticeWindow(text); };
    // Set before the dialog opens and again with each side arrow, so that a lobby is created or
    // searched for the quest on display and not for the one first tapped.
    CoopTempData::Instance()->QuestId = questId;
    Dialogs::OpenQuestDetail(
        eBattleCategory::COOP, questIdList, questId,
        {.sideArrow = [](int shownId) { CoopTempData::Instance()->QuestId = shownId; },
         .edit = onCreateCallback,
         .disabled = Bind(this,
                          [say] {
                              // The button is off for want of challenges or of tickets. Challenges
                              // are looked at first, so a player with neither is told to wait for
                              // the reset.
                              say(CoopTempData::Instance()->ChallengeNum < 1 ? eTextId::DAILY_CHALLENGE_RESET_WAIT
                                                                             : eTextId::COOP_TICKET_SHORTAGE);
                          }),
         .extraEdit = onJoinCallback,
         .disabledExtraEdit = Bind(this, [say] { say(eTextId::DAILY_CHALLENGE_RESET_WAIT); })});
}
