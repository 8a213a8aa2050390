/*
 * Announces a new player level with the old and new stamina limits, and plays an effect with it.
 * OpenPlayerLevelUp works out the old level and opens the dialog, and InitializeParam looks up the
 * limits and fills the labels. The effect is created once on awake and stays hidden until the
 * dialog has finished opening; it stops as the dialog starts to hide. During the tutorial the OK
 * button is handed to it as well.
 */
#include "outgame/reward/PartsDialogPlayerLevelUp.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/exp/MasterExperienceTeam.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/reward/TeamLevelUpAnimation.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogBase.h"
#include "ui/dialog/DialogFundationObject.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogPlayerLevelUp, beforeLevelLabel, afterLevelLabel, beforeStaminaMaxLabel, afterStaminaMaxLabel,
       effectRoot)

ParamDialogPlayerLevelUp::ParamDialogPlayerLevelUp(int before, int after)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PLAYER_LEVEL_UP), BeforeLevel(before), AfterLevel(after)
{
}

void Dialogs::OpenPlayerLevelUp(int afterLevel, int increasedLevel, Action<> onClosed)
{
    // The old level is derived from the rise: level 12 after a rise of 3 gives 9 and 12.
    auto param = MakeShared<ParamDialogPlayerLevelUp>(afterLevel - increasedLevel, afterLevel);
    param->SetTitle(eTextId::PLAYER_LEVEL_UP);
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::PLAYER_LEVEL_UP, param);
}

void PartsDialogPlayerLevelUp::InitOnAwake()
{
    levelUpAnimation = resourceMgr->InstantiateAndGetComponent<TeamLevelUpAnimation>(
        eResourceId::PLAYER_LEVEL_UP_EFFECT, effectRoot);
    // Created this early because SetDepth uses it without a check, but kept hidden until
    // FinishShow.
    levelUpAnimation->SetActive(false);
}

void PartsDialogPlayerLevelUp::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogPlayerLevelUp>();
    if (!param)
        return;
    beforeLevelLabel->SetTextNum(param->BeforeLevel);
    afterLevelLabel->SetTextNum(param->AfterLevel, eColorGradation::Increment);

    auto staminaOf = [this](int level) {
        auto row = masterDataMgr->masterExperienceTeam->Get(level);
        // A level without a row in the table counts as a limit of 0.
        return row ? row->max_stamina : 0;
    };
    int before = staminaOf(param->BeforeLevel), after = staminaOf(param->AfterLevel);
    beforeStaminaMaxLabel->SetTextNum(before);
    // Not all levels raise the limit. From 60 to 60 the new value is grey, from 60 to 62 it gets
    // the colours of a rise.
    if (after == before)
        afterStaminaMaxLabel->SetText(ColorUtil::EnchantCode(eColor::GRAY, after));
    else
        afterStaminaMaxLabel->SetTextNum(after, eColorGradation::Increment);
}

// One above the dialog, so that the effect is drawn over it.
void PartsDialogPlayerLevelUp::SetDepth(int depth) { levelUpAnimation->SetDepth(depth + 1); }

void PartsDialogPlayerLevelUp::StartShow()
{
    soundMgr->PlayJingle(eJINGLE::JINGLE_LEVEL_UP_01);
    soundMgr->PlaySe(eSE::SYS_UNIT_LEVEL_UP_03);
}

void PartsDialogPlayerLevelUp::FinishShow()
{
    levelUpAnimation->SetActive(true);
    levelUpAnimation->Play();
    if (!TutorialState::IsStartTutorial())
        return;
    using enum TutorialDefine::SceneID;
    // Two level-ups occur in the tutorial, and the current step tells them apart: at EQUIP it is
    // the first.
    bool isFirst = TutorialUtility::GetConvertEnumCurrentTutorialStep() == TutorialDefine::TutorialStep::EQUIP;
    auto frame = dialogBase->sceneObject->GetComponentInChildren<DialogFundationObject>();
    tutorialMgr->SetTutorialButtonInfo({isFirst ? QUEST_1_LEVEL_UP_OK : QUEST_2_LEVEL_UP_OK, frame->oneButtonWhite});
}

void PartsDialogPlayerLevelUp::StartHide()
{
    levelUpAnimation->Stop();
    levelUpAnimation->SetActive(false);
}

void PartsDialogPlayerLevelUp::OnBackKey() { TutorialUtility::LevelUpDialogOnBackKey(); }
