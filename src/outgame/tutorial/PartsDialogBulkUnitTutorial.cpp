/*
 * Offers a choice of explanations about strengthening characters and opens the one that is picked.
 * InitializeParam wires each button to onClickHowToPlay with its tutorial id and adapts the
 * buttons to what the player has unlocked. A choice closes this dialog and opens the explanation
 * in its place.
 */
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"

#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS(PartsDialogBulkUnitTutorial, unitButton, skilLUpButton, equipEnhanceButton, talentBloomingButton,
       uniqueEquipButton, skilLUpUnlockObject, equipEnhanceUnlockObject)

ParamDialogBulkTutorial::ParamDialogBulkTutorial()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BULK_UNIT_TUTORIAL_MIDDLE)
{
}

void Dialogs::OpenUnitTutorial()
{
    auto param = MakeShared<ParamDialogBulkTutorial>();
    param->SetTitle(eTextId::HOW_TO_PLAY);
    param->SetOneButtonParam(eTextId::CANCEL, false);
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::BULK_UNIT_TUTOREAL_MIDDLE, param);
}

// The parameter goes unused: what is shown depends only on the player's progress.
void PartsDialogBulkUnitTutorial::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    unitButton->onClick = {Bind(this, &PartsDialogBulkUnitTutorial::onClickHowToPlay, eTutorialId::UNIT)};
    talentBloomingButton->onClick = {
        Bind(this, &PartsDialogBulkUnitTutorial::onClickHowToPlay, eTutorialId::TALENT_BLOOMING)};
    // Unlike the two features below, this one is hidden completely until it is released, with no
    // lock to hint at it.
    uniqueEquipButton->SetActive(UserData::Instance()->IsReleaseUniqueEquip());
    uniqueEquipButton->onClick = {
        Bind(this, &PartsDialogBulkUnitTutorial::onClickHowToPlay, eTutorialId::UNIQUE_EQUIPMENT)};
    // A locked feature stays visible under its lock. Its button is disabled, and a press then
    // brings a notice through onDisabledClick instead of the explanation. Both handlers are set in
    // either case, so SetEnabled alone decides between them.
    auto setUp = [this](CustomUIButton& button, SceneObject& lock, eSystemId feature, eTutorialId tutorialId) {
        bool isOpen = UserUtil::CheckReleaseContents(feature);
        lock.SetActive(!isOpen);
        button.SetEnabled(isOpen);
        button.onClick = {Bind(this, &PartsDialogBulkUnitTutorial::onClickHowToPlay, tutorialId)};
        button.onDisabledClick = {Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOT_UNLOCKED_CONTENTS); })};
    };
    setUp(*skilLUpButton, *skilLUpUnlockObject, eSystemId::UNIT_SKILL_LVUP, eTutorialId::SKILLUP);
    setUp(*equipEnhanceButton, *equipEnhanceUnlockObject, eSystemId::UNIT_EQUIP_ENHANCE, eTutorialId::EQUIP_ENHANCE);
}

void PartsDialogBulkUnitTutorial::onClickHowToPlay(eTutorialId tutorialId)
{
    // This dialog goes first, so the explanation doesn't open on top of it.
    dialogBase->Hide();
    Dialogs::OpenTutorial(tutorialId, nullptr);
}
