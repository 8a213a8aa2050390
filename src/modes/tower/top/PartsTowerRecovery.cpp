/*
 * Runs the button that heals everybody at once, from its look to the server's answer. ShowState
 * sets button, mark and label from the shared tower data. A tap on the enabled button goes through
 * Ask, the dialog's OK and Recover to the server, and OnRecovered then draws the state anew and
 * tells the result. A tap on the disabled one ends in TellWhyNot, which weighs the same count and
 * the same rule for the next day as the label does. Setup has to come first, since it hands over
 * the data that the rest reads.
 */
#include "modes/tower/top/PartsTowerRecovery.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/ePartyType.h"
#include "modes/tower/TowerRequests.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/top/TowerPeriod.h"
#include "network/ApiManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/TowerUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogCommonText.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTowerRecovery, allRecoveryButton, allRecoveryEnableNotification, availableTimeLabel)

void PartsTowerRecovery::Setup(Shared<TowerTempData> tower, Func<bool> isBusy)
{
    FindManagers();
    towerTempData = tower;
    // The question whether the screen is busy is put at each tap and not once at setup, so the
    // answer fits the moment.
    allRecoveryButton->onClick = {Bind(this, [this, isBusy] {
        if (!isBusy())
            Ask();
    })};
    allRecoveryButton->onDisabledClick = {Bind(this, [this, isBusy] {
        if (!isBusy())
            TellWhyNot();
    })};
    ShowState();
}

void PartsTowerRecovery::ShowState()
{
    bool canRecover = TowerUtility::CalcCanRecover(*towerTempData);
    allRecoveryButton->SetEnabled(canRecover);
    allRecoveryEnableNotification->SetActive(canRecover);
    // A countdown from an earlier call would go on writing over the text set below, so it ends
    // first, even when no new one follows.
    StopRoutine(remainingTime);
    auto user = UserData::Instance();
    // With a recovery left the label says so. With none it counts down to the daily reset, and it
    // is seen only if the next day still allows a recovery.
    bool isLeft = towerTempData->RemainResetCount != 0;
    availableTimeLabel->SetActive(isLeft || TowerUtility::CalcCanRecoverNextDay(user->NowUnixTime()));
    if (isLeft)
        availableTimeLabel->SetText(eTextId::RECOVERY_ENABLE_TEXT);
    else
        remainingTime =
            user->TimeData.StartTimeLeft(this, user->DailyResetTime, Bind(this, &PartsTowerRecovery::OnTimeLeft));
}

void PartsTowerRecovery::OnTimeLeft(const TimeUtil::TimeLeftParam& left)
{
    // Days are folded into hours, so 1 day and 3 hours read as 27 hours. Below one hour the
    // minutes are shown, never less than 0, and the end reads as 0 minutes.
    int hours = left.day * TimeUtil::DAY_HOUR + left.hour;
    std::string time = left.isEnd  ? ConstText::Format(eTextId::MINUTES_FOR_FORMAT, 0)
                       : hours > 0 ? ConstText::Format(eTextId::HOURS_FOR_FORMAT, hours)
                                   : ConstText::Format(eTextId::MINUTES_FOR_FORMAT, std::max(0, left.minute));
    availableTimeLabel->SetText(eTextId::TOWER_LIMIT_RECOVER_REMAIN_TIME_FOR_TOP, time);
}

void PartsTowerRecovery::Ask()
{
    // True means that the player is already on his way out of this season, so no dialog may open
    // on top of that.
    if (TowerUtility::LeaveWhenOver())
        return;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::TOWER_RECOVER);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(eTextId::TOWER_RECOVER_CONFIRM);
    param->SetAlert(eTextId::TOWER_RECOVER_CONFIRM_ALERT, eTextId::TOWER_RESET_ALERT_SUPPORT);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, Bind(this, &PartsTowerRecovery::Recover));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void PartsTowerRecovery::Recover()
{
    apiMgr->AddTowerResetPostParam({});
    // Whatever the error code is, a refusal leads to a new entry into the tower.
    apiMgr->Exec(Bind(this, &PartsTowerRecovery::OnRecovered), [](int) { TowerUtility::EnterAnew(); });
}

void PartsTowerRecovery::OnRecovered()
{
    auto user = UserData::Instance();
    // The party kept for the tower is emptied after a recovery, so the next challenge doesn't
    // start from the old one.
    if (user->IsPartyRegistered(ePartyType::TOWER))
        user->ClearPartyUnitIdArray(ePartyType::TOWER);
    // Who has recovered by himself needs no lesson in it: checkRecoveryTutorial reads this flag
    // and passes on.
    if (!saveDataMgr->TutorialTowerRecovery())
        saveDataMgr->SetTutorialTowerRecovery(true);
    // The button and the label behind the dialog show the new state before it opens.
    ShowState();
    auto param = MakeShared<ParamDialogCommonText>(eDialogSize::Small);
    param->SetTitle(eTextId::TOWER_RECOVER);
    param->MainText = ConstText::Name(eTextId::TOWER_RECOVER_RESULT);
    param->SetAlert(eTextId::TOWER_RECOVER_RESULT_ALERT);
    param->SetOneButtonParam(eTextId::OK, false);
    param->OpenSe = eDialogOpenSe::NONE;
    dialogMgr->OpenSmallCommon(eDialogId::COMMON_SMALL_TEXT, param);
}

void PartsTowerRecovery::TellWhyNot()
{
    auto user = UserData::Instance();
    int64_t now = user->NowUnixTime();
    // The order matters: while a recovery is left, the reason told is that nobody is hurt. Only
    // without one does the time count, either as the wait until the reset or as the end of the
    // season.
    if (towerTempData->RemainResetCount != 0)
        viewMgr->OpenNoticeWindow(eTextId::TOWER_NO_DAMAGE_ALERT);
    else if (TowerUtility::CalcCanRecoverNextDay(now))
        viewMgr->OpenNoticeWindow(eTextId::TOWER_LIMIT_RECOVER_REMAIN_TIME,
                                  UserUtil::CalcDiffTimeForDayHourMinuteLeastZero(now, user->DailyResetTime));
    else
        viewMgr->OpenNoticeWindow(eTextId::TOWER_CANNOT_RECOVERY_BY_PERIOD);
}
