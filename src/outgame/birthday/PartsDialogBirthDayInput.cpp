/*
 * Runs the birthday entry as a chain of dialogs: input, confirmation, a request to the server and
 * a closing message. Each step opens the next from a callback, and cancelling the confirmation
 * leads back to the input with the same date. The input dialog and its parameter object share the
 * selected date: checkDate writes it while the player types, and the OK callback reads it.
 */
#include "outgame/birthday/PartsDialogBirthDayInput.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "engine/base/Text.h"
#include "engine/ui/input/UIInput.h"
#include "network/ApiManager.h"
#include "outgame/birthday/BirthdayDialogs.h"
#include "outgame/birthday/BirthdayRequests.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogBirthDayInput, uiInputMonth, uiInputDay)
FIELDS(PartsDialogBirthDayInputConfirm, labelName, labelDate)

std::optional<BirthDay> ReadBirthDay(const std::string& month, const std::string& day)
{
    // No year is asked for, so February has 29 days. The table is indexed by month minus one,
    // which is why the month is tested first below: 2/30 is compared with DAYS[1], 29, and
    // refused.
    constexpr int DAYS[] = {31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31};
    // Text that is not a number becomes 0, which the range test refuses, so empty fields need no
    // case of their own.
    BirthDay date{ParseInt(month).value_or(0), ParseInt(day).value_or(0)};
    if (date.month < 1 || date.month > 12 || date.day < 1 || date.day > DAYS[date.month - 1])
        return std::nullopt;
    return date;
}

ParamDialogBirthDayInput::ParamDialogBirthDayInput(BirthDay initial)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_BIRTH_DAY_INPUT), selected(initial)
{
}

void PartsDialogBirthDayInput::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    dialogParam = nullptr;   // the fields still change
    auto input = param.As<ParamDialogBirthDayInput>();
    uiInputMonth->SetValue(std::to_string(input->selected.month));
    uiInputDay->SetValue(std::to_string(input->selected.day));
    dialogParam = input;
    // Both fields share one handler, because whether a day is valid depends on the month.
    uiInputMonth->onChange = uiInputDay->onChange = {Bind(this, &PartsDialogBirthDayInput::checkDate)};
}

// "03" becomes 3, unless it is still being typed.
void PartsDialogBirthDayInput::checkDate()
{
    // Null while InitializeParam fills the fields for the first time or again. If 1/31 were shown
    // and 2/28 came in, setting the month first would otherwise be judged as 2/31.
    if (!dialogParam)
        return;
    std::optional<BirthDay> date = ReadBirthDay(uiInputMonth->Value(), uiInputDay->Value());
    dialogParam->right.isEnabled = date.has_value();
    dialogParam->SetRightButtonEnable(date.has_value());
    // An unfinished entry such as 0 stays as typed, so the player can go on to 05; selected keeps
    // its earlier value meanwhile.
    if (!date)
        return;
    dialogParam->selected = *date;
    uiInputMonth->SetValue(std::to_string(date->month), false);
    uiInputDay->SetValue(std::to_string(date->day), false);
}

// One class serves two dialogs: isStored picks the resource here and the wording of the name label
// later.
ParamDialogBirthDayInputConfirm::ParamDialogBirthDayInputConfirm(BirthDay date, bool isStored)
    : ParamDialogCommonAbstract(isStored ? eResourceId::PARTS_DIALOG_BIRTH_DAY_INPUT_FINISH
                                         : eResourceId::PARTS_DIALOG_BIRTH_DAY_INPUT_CONFIRM),
      date(date), isStored(isStored)
{
    SetTitle(eTextId::USER_BIRTHDAY_INPUT);
}

void PartsDialogBirthDayInputConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto shown = param.As<ParamDialogBirthDayInputConfirm>();
    labelName->SetText(shown->isStored ? eTextId::USER_BIRTHDAY_NAME_FORMAT : eTextId::USER_BIRTHDAY_CONFIRM,
                       UserData::Instance()->UserInfo->UserName);
    labelDate->SetText(eTextId::USER_BIRTHDAY_FORMAT, DateTimeUtils::ToShortMonthName(shown->date.month),
                       shown->date.day);
}

void Dialogs::OpenBirthDayInput(Action<int, int> finishCallback, Action<> cancelCallback, int initMonth, int initDay)
{
    auto param = MakeShared<ParamDialogBirthDayInput>(BirthDay{initMonth, initDay});
    // The OK callback is kept inside this param, so capturing the Shared there would make the
    // object hold itself alive. The plain pointer avoids that cycle.
    ParamDialogBirthDayInput* input = param.Get();
    param->SetTitle(eTextId::USER_BIRTHDAY_INPUT);
    param->SetTwoButtonParam(
        eTextId::CANCEL, std::move(cancelCallback), eTextId::OK,
        Bind(input, [input, finishCallback] { finishCallback(input->selected.month, input->selected.day); }));
    // Answers a press on OK while checkDate has it disabled, so the player learns that the day is
    // invalid.
    param->right.disabledCallback = Bind(DialogManager::Instance(), [] {
        ViewManager::Instance()->OpenNoticeWindow(eTextId::USER_BIRTHDAY_INVALID_DAY_NOTIFI);
    });
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenMiddleCommon(eDialogId::BIRTH_DAY_INPUT, param);
}

void Dialogs::OpenBirthDayInputConfirm(int month, int day, Action<> okCallback, Action<> cancelCallback)
{
    auto param = MakeShared<ParamDialogBirthDayInputConfirm>(BirthDay{month, day}, false);
    param->SetTwoButtonParam(eTextId::CANCEL, std::move(cancelCallback), eTextId::OK, std::move(okCallback));
    param->IsCloseBackKey = false;
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BIRTH_DAY_INPUT_CONFIRM, param);
}

void Dialogs::OpenBirthDayInputFinish(int month, int day, Action<> finishCallback)
{
    auto param = MakeShared<ParamDialogBirthDayInputConfirm>(BirthDay{month, day}, true);
    param->SetOneButtonParam(eTextId::OK, true, std::move(finishCallback));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BIRTH_DAY_INPUT_FINISH, param);
}

static void openBirthDayInputConfirmDialog(int month, int day, Action<> onFinish, Action<> onCancel)
{
    auto dialogs = DialogManager::Instance();
    // Both lambdas capture by value, since they run after this function has returned.
    auto accept = [=] {
        auto api = ApiManager::Instance();
        // 29 February is sent as 229, and 31 December as 1231.
        api->AddProfileSetBirthDayPostParam({.birthday = month * 100 + day});
        // The closing message opens from the request's callback, so it follows the answer and not
        // the tap.
        api->Exec(Bind(dialogs, [=] { Dialogs::OpenBirthDayInputFinish(month, day, onFinish); }));
    };
    // Begins the chain again with this date filled in. Both original callbacks are passed on, so
    // the player can go back and forth repeatedly without losing them.
    auto back = [=] { Dialogs::OpenBirthDayInputDialog(onFinish, onCancel, month, day); };
    Dialogs::OpenBirthDayInputConfirm(month, day, Bind(dialogs, accept), Bind(dialogs, back));
}

void Dialogs::OpenBirthDayInputDialog(Action<> finishCallback, Action<> cancelCallback, int initMonth, int initDay)
{
    auto dialogs = DialogManager::Instance();
    // The cancel callback is used twice: directly for cancelling the input, and handed down the
    // chain so that it is still there after a return from the confirmation.
    Dialogs::OpenBirthDayInput(Bind(dialogs,
                                    [finishCallback, cancelCallback](int month, int day) {
                                        openBirthDayInputConfirmDialog(month, day, finishCallback, cancelCallback);
                                    }),
                               cancelCallback, initMonth, initDay);
}
