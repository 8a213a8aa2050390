/*
 * Announces that a feature of the game, or the quest of an event, has opened. Both kinds share one
 * dialog, and eSystemId::INVALID_VALUE in its parameter marks the event.
 * CheckAndOpenContentRelease collects the newly opened features, notes those that have a screen to
 * visit and passes the list to OpenReleaseContent, which shows the first. The particle effect
 * starts when the dialog has finished showing and is switched off when it begins to hide.
 */
#include "outgame/tutorial/PartsDialogReleaseSystemContent.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UISprite.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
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
    // The parameter has to be a ParamDialogReleaseSystemContent, which both openers below create.
    eSystemId systemId = param.As<ParamDialogReleaseSystemContent>()->ReleaseContentSystemId;
    bool isOfEvent = systemId == eSystemId::INVALID_VALUE;
    int questId = 0;
    eTextId name = eTextId::RIZUZUZ_EVENT_QUEST;
    if (isOfEvent) {
        questId = RizuzuzUtility::GetOpenEventQuestUnlockConditionQuestId();
    } else {
        auto release = masterDataMgr->masterContentReleaseData->Get(static_cast<int>(systemId));
        // A feature without a row gets quest 0, and the line about the cleared stage is then left
        // out.
        questId = release ? release->quest_id : 0;
        name = TutorialUtility::ContentReleaseInfoDictionary[systemId].Text;
        // The icon's name ends in the feature's number: id 7 gives "icon_unlock_7".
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
    // Loaded at the first showing and kept, so later showings only switch it on and play it again.
    if (!effectObj)
        effectObj = resourceMgr->LoadImmediately(eResourceId::CONTENT_SYSTEM_RELEASE_EFFECT, effectRoot);
    effectObj->SetActive(true);
    for (Ref<ParticleSystem> particles : effectObj->GetComponentsInChildren<ParticleSystem>()) {
        // Set at each showing, so that the particles follow the effectDepth of the moment.
        particles->SetSortingOrder(effectDepth);
        particles->Play();
    }
}

void PartsDialogReleaseSystemContent::StartHide()
{
    // The effect may not exist yet if the dialog hides before it has finished showing.
    if (effectObj)
        effectObj->SetActive(false);
}

// One announcement tells of them all: its screen shows the others. What a tutorial follows would stay reserved until that
// has ended, but nobody begins those yet.
void Dialogs::OpenReleaseContent(const List<int>& systemIds, Action<> closeCallback)
{
    // With nothing to announce the callback runs at once, so the caller goes on just as if the
    // dialog had been closed.
    if (systemIds.IsEmpty() || systemIds[0] == 0)
        return closeCallback();
    auto param = MakeShared<ParamDialogReleaseSystemContent>(eSystemId(systemIds[0]));
    auto dialogs = DialogManager::Instance();
    // The saved ids are cleared before the callback, so a callback that looks for new releases
    // doesn't find the same ones again.
    param->SetOneButtonParam(eTextId::CLOSE, false, Bind(dialogs, [closeCallback] {
                                 SaveDataManager::Instance()->ClearContentReleaseSystemIds();
                                 closeCallback();
                             }));
    dialogs->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
}

void Dialogs::CheckAndOpenContentRelease(Action<eSystemId> onContentReleaseDialogEnd)
{
    // The callback isn't called in this case, so the caller mustn't count on it.
    if (TutorialUtility::CheckReleaseContentAndMoveStartView())
        return;   // that screen asks again
    List<int> systemIds = TutorialUtility::CreateContentReleaseIds();
    // One feature that can't be released yet holds back all of them. With ids 5 and 9, if 9 isn't
    // possible, no dialog opens, nothing is noted in TempData and the callback gets INVALID_VALUE.
    for (int id : systemIds)
        if (!TutorialUtility::IsContentReleasePossible(eSystemId(id)))
            return onContentReleaseDialogEnd(eSystemId::INVALID_VALUE);
    // The feature given to the callback is the first with a screen to move to, which need not be
    // the one announced. If 5 has no such screen and 9 has, the dialog names 5 but the callback
    // gets 9. If none has one, it gets INVALID_VALUE.
    eSystemId shown = eSystemId::INVALID_VALUE;
    for (int id : systemIds) {
        auto info = TutorialUtility::ContentReleaseInfoDictionary.TryGet(eSystemId(id));
        if (!info || info->MoveTarget == eViewId::NONE)
            continue;
        TempData::Instance()->ContentReleaseSystemID.Add(eSystemId(id));
        if (shown == eSystemId::INVALID_VALUE)
            shown = eSystemId(id);
    }
    OpenReleaseContent(systemIds, Bind(DialogManager::Instance(), [onContentReleaseDialogEnd, shown] {
                           onContentReleaseDialogEnd(shown);
                       }));
}

void Dialogs::OpenEventQuestUnlock(Action<> closeCallBack)
{
    // Without an open event the callback is dropped, not called.
    if (!RizuzuzUtility::GetOpenEventStatus())
        return;
    auto param = MakeShared<ParamDialogReleaseSystemContent>(eSystemId::INVALID_VALUE);
    param->SetOneButtonParam(eTextId::RIZUZUZ_MOVE_EVENT_VIEW, true, std::move(closeCallBack));
    // The back key doesn't close it, so the player goes on by the button that carries the
    // callback.
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::CONTENT_RELEASE_SMALL, param);
}
