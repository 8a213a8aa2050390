/*
 * Asks the player for the year and month of birth in two steps within one dialog. In INPUT he
 * types the month, and in CHECK he sees it with his purchase limit and must tick a box. The same
 * two buttons serve both steps, so their handlers look at procState to decide what to do. The
 * second OK sends the month to the server; the answer stores it in UserData, closes the dialog and
 * opens the result, whose OK leads on to the jewel store. The finish callback is handed along this
 * whole path.
 */
#include "outgame/support/PartsDialogAgeVerification.h"

#include "core/Toolbox.h"
#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "engine/base/Text.h"
#include "engine/ui/input/UIInput.h"
#include "network/NetworkManager.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/support/BirthTask.h"
#include "outgame/support/SupportDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/AgeRules.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogAgeVerification, partsInputBirthDay, partsCheckBirthDay, inputPlayerBirthDay, dispBirthDayLabel,
       paymentLimitLabel, checkButton, checkMarkSprite)
FIELDS(PartsDialogInputBirthdayResult, resultBirthdayLabel, moneyLimitInfoLabel)

ParamDialogAgeVerification::ParamDialogAgeVerification(Action<> finishCallback)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_AGE_VERIFICATION),
      BirthdayCheckFinishCallback(std::move(finishCallback))
{
}

ParamDialogInputBirthdayResult::ParamDialogInputBirthdayResult()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_INPUT_BIRTHDAY_RESULT)
{
}

void Dialogs::OpenAgeVerification(Action<> finishCallback)
{
    auto param = MakeShared<ParamDialogAgeVerification>(std::move(finishCallback));
    // The callbacks are stored in param itself, so they hold a plain pointer and not another
    // Shared to it. They reach the dialog through PartsDialog, which InitializeParam sets.
    ParamDialogAgeVerification* content = param.Get();
    param->SetTitle(eTextId::AGE_CHECK);
    param->SetTwoButtonParam(eTextId::CANCEL, Bind(content, [content] { content->PartsDialog->OnClickCancelButton(); }),
                             eTextId::PAYMENT_INPUT_BUTTON,
                             Bind(content, [content] { content->PartsDialog->OnClickOKButton(); }));
    // The buttons also move between the two steps, so a press must not close the dialog by itself.
    param->left.isAutoClose = param->right.isAutoClose = false;
    // Off until the input holds a valid month.
    param->right.isEnabled = false;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::AGE_VERIFICATION, param);
}

void PartsDialogAgeVerification::InitOnAwake()
{
    inputPlayerBirthDay->onChange.Add(Bind(this, &PartsDialogAgeVerification::checkBirthDayInputValue));
    checkButton->onClick = {Bind(this, &PartsDialogAgeVerification::onClickCheckButton)};
}

// Puts the dialog back to its first step and links it with its param, which the button callbacks
// need. The check at the end sets the OK button by whatever the input already holds.
void PartsDialogAgeVerification::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    paramDialogAge = param.As<ParamDialogAgeVerification>();
    paramDialogAge->PartsDialog = this;
    procState = eAgeVerificationProcess::INPUT;
    partsInputBirthDay->SetActive(true);
    partsCheckBirthDay->SetActive(false);
    checkBirthDayInputValue();
}

void PartsDialogAgeVerification::checkBirthDayInputValue()
{
    const std::string& text = inputPlayerBirthDay->Value();
    // Year and month in one number, as 200403, or 0 for text that is no number.
    BirthDay = ParseInt(text).value_or(0);
    // The input can report a change before there is a param. In CHECK the OK button follows the
    // tick, so the text must not switch it.
    if (paramDialogAge && procState == eAgeVerificationProcess::INPUT) {
        paramDialogAge->right.isEnabled = AgeRules::IsBirthMonth(text, UserData::Instance()->NowDateTime());
        paramDialogAge->SetRightButtonEnable(paramDialogAge->right.isEnabled);
    }
}

// 200403 is split into the year 2004 and month 3.
static void ShowMonth(CustomUILabel& label, int birthMonth)
{
    if (birthMonth == 0)   // he never told it
        label.SetText("");
    else
        label.SetText(eTextId::BIRTHDAY, birthMonth / 100, DateTimeUtils::ToShortMonthName(birthMonth % 100));
}

// Switches the visible part and the buttons together. procState is set first, because
// checkBirthDayInputValue only touches the button in INPUT.
void PartsDialogAgeVerification::ChangeParts(eAgeVerificationProcess next)
{
    procState = next;
    bool isChecking = next == eAgeVerificationProcess::CHECK;
    partsInputBirthDay->SetActive(!isChecking);
    partsCheckBirthDay->SetActive(isChecking);
    // Only the label on the right changes. Both callbacks are passed back in as they were, since
    // they choose by procState.
    paramDialogAge->SetTwoButtonParam(eTextId::CANCEL, paramDialogAge->left.callback,
                                      isChecking ? eTextId::OK : eTextId::PAYMENT_INPUT_BUTTON,
                                      paramDialogAge->right.callback);
    if (!isChecking) {
        checkBirthDayInputValue();
        return;
    }
    // The consent holds for the month on show, so it has to be given anew each time this step is
    // entered.
    IsAgreed = false;
    checkMarkSprite->SetActive(false);
    paramDialogAge->SetRightButtonEnable(false);
    ShowMonth(*dispBirthDayLabel, BirthDay);
    // The limit follows from the age today, worked out from the month just typed and not from the
    // stored one.
    paymentLimitLabel->SetText(
        AgeRules::PurchaseLimitOf(AgeRules::AgeOf(BirthDay, UserData::Instance()->NowDateTime())));
}

// The tick, the OK button and IsAgreed change together; OnClickOKButton relies on IsAgreed.
void PartsDialogAgeVerification::onClickCheckButton()
{
    IsAgreed = !IsAgreed;
    checkMarkSprite->SetActive(IsAgreed);
    paramDialogAge->SetRightButtonEnable(IsAgreed);
    soundMgr->PlayToggleSe(IsAgreed);
}

// In CHECK this is a step back to correct the month; only in INPUT does it close the dialog.
void PartsDialogAgeVerification::OnClickCancelButton()
{
    if (procState == eAgeVerificationProcess::CHECK)
        ChangeParts(eAgeVerificationProcess::INPUT);
    else
        dialogMgr->ForceCloseOne(eDialogId::AGE_VERIFICATION);
}

void PartsDialogAgeVerification::OnClickOKButton()
{
    if (procState == eAgeVerificationProcess::INPUT)
        ChangeParts(eAgeVerificationProcess::CHECK);
    else if (IsAgreed)   // the manager waits for the answer, whatever becomes of this dialog
        Toolbox::NetworkManager->StartRoutine(Toolbox::NetworkManager->Connect(
            MakeShared<UpdateBirthTask>(BirthDay), Bind(this, &PartsDialogAgeVerification::OnUpdateBirthDay)));
}

void PartsDialogAgeVerification::OnUpdateBirthDay(NetworkTask::ResultCode)
{
    // 200403 becomes 20040301.
    UserData::Instance()->UserInfo->UserBirth = BirthDay * 100 + 1;   // the first day of that month
    dialogMgr->CloseOne();
    // The month is stored before this, as the result dialog reads it back from UserData.
    Dialogs::OpenBirthdayResult(paramDialogAge->BirthdayCheckFinishCallback);
}

// Its OK opens the jewel store, with the finish callback as what follows a purchase there.
void Dialogs::OpenBirthdayResult(Action<> finishCallback)
{
    auto param = MakeShared<ParamDialogInputBirthdayResult>();
    param->SetTitle(eTextId::PAYMENT_INPUT_RESULT_TITLE);
    param->SetOneButtonParam(eTextId::OK, false, Bind(DialogManager::Instance(), [finishCallback] {
                                 Dialogs::OpenChargesJewel(finishCallback);
                             }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::AGE_RESULT, param);
}

void PartsDialogInputBirthdayResult::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    auto user = UserData::Instance();
    int year, month;
    user->GetBirthdayYearMonth(year, month);
    // Puts year and month back into the form that ShowMonth takes: 2004 and 3 give 200403.
    ShowMonth(*resultBirthdayLabel, year * 100 + month);
    // Uses the age from UserData, so it shows the limit for the stored birthday.
    moneyLimitInfoLabel->SetText(AgeRules::PurchaseLimitOf(user->CalcPlayerAge()));
}
