/*
 * Fills a quest's plate in a list and leads from a tap to its details and on to the choice of a
 * party. Derived plates call ShowQuest first, which draws the quest and decides whether it is
 * locked, and then SetOnTap. The state of the button doubles as the lock, so IsOpen simply reads
 * it.
 */
#include "modes/quest/training/PartsQuestPlate.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/quest/AreaQuest.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/quest/detail/DialogQuestDetail.h"
#include "modes/quest/QuestStart.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsQuestPlate, questThumbnail, questStageName, clearStarControl, plateButton, lockObject, lockLabel)

void PartsQuestPlate::ShowQuest(const Master::AreaQuest& quest, eResourceId thumbnail, const List<int>& conditions)
{
    FindManagers();
    auto user = UserData::Instance();
    targetQuestId = quest.quest_id;
    // Null for a quest without a record, which then shows no stars.
    const UserQuestInfo* record = user->QuestMapParameterDictionary.TryGet(targetQuestId);
    clearStarControl->SetStars(record ? record->ClearFlg : 0, PartsStarControl::SPRITE_COMMON_STAR_ON_NAME,
                               PartsStarControl::SPRITE_COMMON_STAR_OFF_NAME);
    questThumbnail->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(thumbnail, targetQuestId));
    questStageName->SetText(ColorUtil::EnchantCode(eColorGradation::TitleNavyBlue, quest.quest_name));

    // Undoes an earlier Lock, as the same plate may be filled again with another quest or after a
    // change.
    lockObject->SetActive(false);
    plateButton->SetEnabled(true);
    // The first quest not cleared gives the reason and ends the method, so the level is looked at
    // only when all conditions are met.
    for (int id : conditions)
        if (!user->IsConditionQuestCleared(id)) {
            std::string name = QuestUtility::CreateQuestName(id);
            return Lock(ConstText::Format(eTextId::RELEASE_QUEST_TEXT, name),
                        ConstText::Format(eTextId::QUEST_RELEASE_QUEST_CLEAR, name));
        }
    if (user->UserInfo->TeamLevel < quest.limit_team_level)
        Lock(ConstText::Format(eTextId::RELEASE_LEVEL_TEXT, quest.limit_team_level),
             ConstText::Format(eTextId::QUEST_RELEASE_PLAYER_LEVEL, quest.limit_team_level));
}

void PartsQuestPlate::Lock(const std::string& reason, const std::string& notice)
{
    lockObject->SetActive(true);
    lockLabel->SetText(reason);
    plateButton->SetEnabled(false);
    // A disabled button still answers a tap, with the notice. It is captured by value, as the
    // caller's text is gone by then.
    plateButton->onDisabledClick = {Bind(this, [this, notice] { viewMgr->OpenNoticeWindow(notice); })};
}

bool PartsQuestPlate::IsOpen() const { return plateButton->IsEnabled(); }

void PartsQuestPlate::SetOnTap(const List<int>& questIdList, Action<> onClose, Action<> onChanged)
{
    plateButton->onClick = {Bind(this, [this, questIdList, onClose, onChanged] {
        // Read through this at the time of the tap, so it is the quest that the plate shows then.
        TempData::Instance()->SelectedQuestId = targetQuestId;
        // Paging through the details moves the selection along, so that ChooseParty starts from
        // the quest last shown and not from the one tapped.
        Dialogs::OpenQuestDetail(
            questIdList, targetQuestId, [](int questId) { TempData::Instance()->SelectedQuestId = questId; },
            onClose, [] { QuestStart::ChooseParty(); }, onChanged, nullptr, onClose);
    })};
}
