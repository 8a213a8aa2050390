/*
 * Shows the lap that was completed and then plays an animation during which input is blocked. The
 * lap number travels from the opening call in a parameter object, from which the dialog fills its
 * label. A sound goes with the dialog's appearance, and the animation starts after it. The block
 * is released at the animation's end or when the dialog starts to close.
 */
#include "outgame/gacha/PartsDialogBoxGachaComplete.h"

#include "core/text/TextId.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/tween/TweenScale.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBoxGachaComplete, topLabel, bottomLabel, smallAnimation, sparkles)

ParamDialogBoxGachaComplete::ParamDialogBoxGachaComplete(int lapNum)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BOX_GACHA_COMPLETE), LapNum(lapNum)
{
}

void Dialogs::OpenBoxGachaComplete(int lapNum, Action<> onClickButton)
{
    auto param = MakeShared<ParamDialogBoxGachaComplete>(lapNum);
    param->SetTitle(eTextId::RIZUZUZ_GACHA_TITLE);
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClickButton));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BOX_GACHA_COMPLETE, param);
}

void PartsDialogBoxGachaComplete::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (auto complete = param.As<ParamDialogBoxGachaComplete>())
        topLabel->SetText(eTextId::RIZUZUZ_GACHA_COMPLETE_1, complete->LapNum);
    bottomLabel->SetText(eTextId::RIZUZUZ_GACHA_COMPLETE_2);
    // Hidden until FinishShow starts it, so that it doesn't stand there unmoving while the dialog
    // opens.
    smallAnimation->SetActive(false);
}

void PartsDialogBoxGachaComplete::StartShow() { SoundManager::Instance()->PlaySe(eSE::SYS_NAME_PLATE_APPEAR); }

void PartsDialogBoxGachaComplete::FinishShow()
{
    auto block = BlockLayerManager::Instance();
    block->SetBlockCommon(true);
    smallAnimation->SetActive(true);
    smallAnimation->ResetToBeginning();
    // Set before playing, so that even a very short animation finds its callback and lifts the
    // block.
    smallAnimation->SetOnFinished(Bind(block, [block] { block->SetBlockCommon(false); }));
    smallAnimation->PlayForward();
    sparkles->Play();
}

// Whoever was in a hurry closes it before it has moved.
void PartsDialogBoxGachaComplete::StartHide()
{
    smallAnimation->SetActive(false);
    // Lifted here too, because an animation that was switched off may never report its end, and
    // the screen would stay blocked.
    BlockLayerManager::Instance()->SetBlockCommon(false);
}
