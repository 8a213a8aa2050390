/*
 * Opens the dialogs about the boxes of an event's gacha and leads the player through a reset. The
 * gacha and the box come from the selected event, so that has to be chosen first. A reset is a
 * chain of callbacks: a question, the request to the server, a notice that it is done, and only
 * then the action the caller gave. A forced reset skips the question.
 */
#include "modes/rizuzuz/box/BoxDialogs.h"

#include "core/text/TextId.h"
#include "data/master/event/MasterEventGachaData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxGachaRequests.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaLineup.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaRemainReward.h"
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaSetting.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "network/ApiManager.h"
#include "outgame/gacha/PartsDialogBoxGachaComplete.h"
#include "player/TempData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

using namespace RizuzuzUtility;

static int GachaId() { return GetEventGachaData(SelectedEvent().SelectedEventId)->gacha_id; }

// Leaves the buttons out; the callers add their own before they open the dialog.
static Shared<ParamDialogBulkConfirm> SmallText(eTextId title, eTextId text)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(title);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(text);
    return param;
}

static void openResetEndDialog(Action<> onEnd)
{
    auto param = SmallText(eTextId::RIZUZUZ_GACHA_RESET_END_TITLE, eTextId::RIZUZUZ_GACHA_RESET_END_INFO);
    param->SetOneButtonParam(eTextId::OK, true, std::move(onEnd));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

static void OpenGachaResetConfirmDialog(Action<> onClickOK)
{
    auto param = SmallText(eTextId::RIZUZUZ_GACHA_RESET_CONFIRM, eTextId::RIZUZUZ_GACHA_RESET_CONFIRM_INFO);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(DialogManager::Instance(), [onClickOK] {
        // Sent only on OK. The caller's action waits behind the notice, so it runs once the player
        // has confirmed that too. Cancel has no action of its own.
        ExecBoxGachaReset(GachaId(), Bind(DialogManager::Instance(), [onClickOK] { openResetEndDialog(onClickOK); }));
    }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

static void SetButtons(ParamDialogCommonAbstract& param, Action<> onReset)
{
    // While no reset is allowed, the dialog can only be closed and onReset is dropped.
    if (!IsBoxGachaResetEnable()) {
        param.SetOneButtonParam(eTextId::CLOSE, false);
        return;
    }
    param.SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::RIZUZUZ_GACHA_RESET3,
                            Bind(DialogManager::Instance(), [onReset] { OpenGachaResetConfirmDialog(onReset); }));
    // Keeps the dialog open beneath the question, so that a cancel leads back to it.
    param.right.isAutoClose = false;
}

void Dialogs::OpenRizuzuzGachaLineup(int firstLapNum, Action<> onReset)
{
    auto param = MakeShared<ParamDialogRizuzuzGachaLineup>(firstLapNum);
    param->SetTitle(eTextId::RIZUZUZ_GACHA_LINEUP_DIALOG_TITLE_NEW);
    SetButtons(*param, std::move(onReset));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::RIZUZUZ_GACHA_LINEUP, param);
}

void Dialogs::OpenRizuzuzGachaRemainReward(Action<> onReset, bool forceReset)
{
    auto box = SelectedEvent().SearchBoxGachaStepData(SelectedEvent().NowGachaStepCount);
    // Without data for the present step nothing opens, and onReset does not run.
    if (!box)
        return;
    auto param =
        MakeShared<ParamDialogRizuzuzGachaRemainReward>(box->StepCount, CreateBoxGachaStepItemList(*box, true));
    param->SetTitle(eTextId::RIZUZUZ_GACHA_NOW_REWARD_NEW);
    if (forceReset) {
        // The forced way goes straight to the request and shows no notice, so the caller has to
        // put one into onReset. With one button and the back key off, the reset is the only way
        // on.
        param->SetOneButtonParam(eTextId::RIZUZUZ_GACHA_RESET3, true,
                                 Bind(DialogManager::Instance(), [onReset] { ExecBoxGachaReset(GachaId(), onReset); }));
        param->IsCloseBackKey = false;
    } else {
        SetButtons(*param, std::move(onReset));
    }
    DialogManager::Instance()->OpenBigCommon(eDialogId::RIZUZUZ_GACHA_REMAIN_REWARD, param);
}

void Dialogs::OpenRizuzuzGachaSetting(Action<> onClose)
{
    auto param = MakeShared<ParamDialogRizuzuzGachaSetting>();
    param->SetTitle(eTextId::RIZUZUZ_GACHA_OPTION);
    param->SetOneButtonParam(eTextId::CLOSE, false, std::move(onClose));
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::RIZUZUZ_GACHA_LINEUP, param);
}

void RizuzuzUtility::OpenRizuzuzGachaLineupDialog(Action<> onReset)
{
    // The step is read when the dialog opens, not when it is asked for, as a request to the server
    // may lie in between.
    Action<> open = Bind(DialogManager::Instance(), [onReset] {
        Dialogs::OpenRizuzuzGachaLineup(SelectedEvent().NowGachaStepCount, onReset);
    });
    auto gacha = GetEventGachaData(SelectedEvent().SelectedEventId);
    // A lineup that is already at hand opens at once; otherwise it is fetched first.
    if (SelectedEvent().IsBoxGacahLineupDataEnable(*gacha))
        return open();
    ApiManager::Instance()->AddEventGachaLineupPostParam({gacha->event_id, gacha->gacha_id});
    ApiManager::Instance()->Exec(open);
}

void RizuzuzUtility::OpenRizuzuzGachaCompleteDialog(Action<> onClose)
{
    // Follows the completion dialog: the forced list of rewards, the reset, the notice, and last
    // onClose.
    auto goOn = [onClose] {
        Dialogs::OpenRizuzuzGachaRemainReward(
            Bind(DialogManager::Instance(), [onClose] { openResetEndDialog(onClose); }), true);
    };
    Dialogs::OpenBoxGachaComplete(SelectedEvent().NowGachaStepCount, Bind(DialogManager::Instance(), goOn));
}
