/*
 * Announces one opened feature and plays particles while its dialog is shown. The Dialogs
 * functions build the parameter and open the small dialog; InitializeParam fills the labels and
 * the sign, FinishShow starts the effect and StartHide turns it off. INVALID_VALUE as the id
 * selects the event's quests, with a sign and a quest lookup of their own. OpenReleaseContent also
 * looks after the ids saved on the device, while the other two only hand the button a way to go
 * on.
 */
#include "outgame/release/PartsDialogReleaseSystemContent.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogReleaseSystemContent, iconSprite, iconEvent, clearStageLabel, releaseContentLabel, effectRoot)

ParamDialogReleaseSystemContent::ParamDialogReleaseSystemContent(eSystemId systemId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RELEASE_SYSTEM_CONTENT), ReleaseContentSystemId(systemId)
{
    SetTitle(eTextId::DIALOG_CONTENT_RELEASE_TITLE);
}

void PartsDialogReleaseSystemContent::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    eSystemId systemId = param.As<ParamDialogReleaseSystemContent>()->ReleaseContentSystemId;
    bool isOfEvent = systemId == eSystemId::INVALID_VALUE;
    int questId = 0;
    eTextId name = eTextId::RIZUZUZ_EVENT_QUEST;
    if (isOfEvent) {
        questId = RizuzuzUtility::GetOpenEventQuestUnlockConditionQuestId();
    } else {
        auto release = masterDataMgr->masterContentReleaseData->Get(static_cast<int>(systemId));
        // A feature without a row gets quest 0, which hides clearStageLabel further down.
        questId = release ? release->quest_id : 0;
        name = TutorialUtility::ContentReleaseInfoDictionary[systemId].Text;
        // The sprite's name ends in the number of the enum value, so a feature numbered 12 needs a
        // sprite called icon_unlock_12.
        iconSprite->SetSpriteName("icon_unlock_" + std::to_string(static_cast<int>(systemId)));
    }
    iconSprite->SetActive(!isOfEvent);
    iconEvent->SetActive(isOfEvent);
    releaseContentLabel->SetText(eTextId::CONTENT_SYSTEM_RELEASE_MESSAGE, ConstText::Name(name));
    clearStageLabel->SetActive(questId > 0);   // others open with the player's level
    if (questId > 0)
        clearStageLabel->SetText(eTextId::CONTENT_SYSTEM_RELEASE_MESSAGE_STAGE, QuestUtility::CreateMainQuestName(questId));
}

void PartsDialogReleaseSystemContent::FinishShow()
{
    // Loaded at the first showing and kept, so later ones only turn it on again.
    if (!effectObj)
        effectObj = resourceMgr->LoadImmediately(eResourceId::CONTENT_SYSTEM_RELEASE_EFFECT, effectRoot);
    effectObj->SetActive(true);
    for (Ref<ParticleSystem> particles : effectObj->GetComponentsInChildren<ParticleSystem>()) {
        // Set at each showing, so that a kept effect follows the depth SetDepth was given last.
        // That depth is one above the dialog's, which sorts the particles over it.
        particles->SetSortingOrder(effectDepth);
        particles->Play();
    }
}

void PartsDialogReleaseSystemContent::StartHide()
{
    // There is no effect yet if the dialog is hidden before FinishShow has run.
    if (effectObj)
        effectObj->SetActive(false);
}

// One announcement tells of them all: its screen shows the others. What a tutorial follows stays reserved until that has
// ended.
void Dialogs::OpenReleaseContent(const List<int>& systemIds, Action<> closeCallback)
{
    // Nothing to announce: the callback runs in place and the saved ids are left alone, so the
    // caller can pass its list on unchecked.
    if (systemIds.IsEmpty() || systemIds[0] == 0)
        return closeCallback();
    auto systemId = eSystemId(systemIds[0]);
    auto param = MakeShared<ParamDialogReleaseSystemContent>(systemId);
    auto dialogs = DialogManager::Instance();
    param->SetOneButtonParam(eTextId::CLOSE, false, Bind(dialogs, [systemId, closeCallback] {
                                 auto save = SaveDataManager::Instance();
                                 // With IsTutorialEndCheck the ids stay saved when the dialog
                                 // closes, and ForgetAfterTutorial in the release chain has them
                                 // cleared at the end of the tutorial. For the others they go
                                 // here, before closeCallback can open the next announcement.
                                 if (!TutorialUtility::ContentReleaseInfoDictionary[systemId].IsTutorialEndCheck) {
                                     save->ClearContentReleaseSystemIds();
                                     save->Save();
                                 }
                                 closeCallback();
                             }));
    dialogs->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
}

static void OpenWithWay(eSystemId systemId, Action<> onGo)
{
    auto param = MakeShared<ParamDialogReleaseSystemContent>(systemId);
    param->SetOneButtonParam(eTextId::RIZUZUZ_MOVE_EVENT_VIEW, true, std::move(onGo));
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
}

void Dialogs::OpenEventQuestUnlock(Action<> closeCallBack)
{
    // closeCallBack runs only from the button of this dialog. Without an open event nothing is
    // shown and it isn't called, so a caller can't count on it to go on.
    if (RizuzuzUtility::GetOpenEventStatus())
        OpenWithWay(eSystemId::INVALID_VALUE, std::move(closeCallBack));
}

void Dialogs::OpenTowerUnlock(Action<> closeCallBack) { OpenWithWay(eSystemId::TOWER, std::move(closeCallBack)); }
