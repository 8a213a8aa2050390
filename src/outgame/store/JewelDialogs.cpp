// The ways into the jewel store, and what is asked and told about jewels and gold on the way.
#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "outgame/store/PartsDialogChargesJewel.h"
#include "outgame/store/PartsDialogJewelConsumeConfirm.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/StoreDialogs.h"
#include "outgame/support/SupportDialogs.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/dialog/PartsDialogAlerts.h"
#include "ui/util/ExtensionMethods.h"

using Confirm = ParamDialogBulkConfirm;

// onClosed runs when this message is closed, so a caller who waits for the store to close goes on
// even though it never opened.
static void OpenUnavailable(Action<> onClosed)
{
    DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::PAYMENT_ITEM_LIST_GET_ERROR, std::move(onClosed));
}

// Only the name of the product goes into the text; the message has no callback and nothing waits
// for it.
static void OpenPaymentSuccess(const std::string& productName)
{
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::DIALOG_PAYMENT_SUCCESS_TITLE),
                                          ConstText::Format(eTextId::DIALOG_PAYMENT_SUCCESS, productName));
}

// Starts the payment first and opens the dialog only when the list of products has come. onClosed
// is given to every way out: the end of the dialog's hiding, the closing of the error message and
// the timeout. A new way out must run it too, or the caller waits for good.
static void OpenStore(Action<> onBought, Action<> onClosed)
{
    auto dialogs = DialogManager::Instance();
    auto param = MakeShared<ParamDialogChargesJewel>(onBought);
    param->SetTitle(eTextId::DIALOG_GACHA_UNABLE_RUN_TEXT);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    // The payment ends as the dialog begins to hide, and onClosed follows when it has finished
    // hiding, so the caller finds the payment already ended.
    param->StartHideCallback = Bind(dialogs, [] { Toolbox::PaymentImpl->FinalizePayment(); });
    param->FinishHideCallback = onClosed;
    Toolbox::PaymentImpl->InitializePayment(
        {.PurchaseSuccessCallback = Bind(dialogs,
                                         [param, onBought](const std::string& productName, int, int) {
                                             // The caller hears of the purchase first. Then the
                                             // dialog, if it is still there, shows the new number
                                             // of jewels, and the message comes last.
                                             onBought();
                                             param->UpdateContents();
                                             OpenPaymentSuccess(productName);
                                         }),
         .ProductListSucceededCallback =
             Bind(dialogs, [dialogs, param] { dialogs->OpenFullSizeCommon(eDialogId::CHARGE_JEWEL, param); }),
         .ProductListFailedCallback = Bind(dialogs, [onClosed] { OpenUnavailable(onClosed); }),
         .TimeoutCallback = onClosed});
}

// A caller hears only of purchases this way, not of the closing of the store. A UserBirth of 0
// means that the player hasn't told his birth yet, so he is asked before he sees any prices.
void Dialogs::OpenChargesJewel(Action<> onBought)
{
    if (UserData::Instance()->UserInfo->UserBirth == 0)
        OpenAgeVerification(std::move(onBought));   // and from there back to here
    else
        OpenStore(std::move(onBought), nullptr);
}

// The counterpart for callers who only need to know when the player is done: it tells of the
// closing and not of purchases.
void Dialogs::OpenJewelStore(Action<> onClosed) { OpenStore(nullptr, std::move(onClosed)); }

// Only asks; spending the jewels is up to onClickOkButton. If there are too few, the second button
// leads to the store instead and onClickOkButton is dropped, so after buying jewels the player has
// to begin the action again.
void Dialogs::OpenJewelConsumeConfirm(eTextId titleTextId, eTextId confirmTextId, int consumedJewel,
                                      Action<> onClickOkButton)
{
    // What would be left stops at 0. With 80 jewels and a price of 50 the dialog shows 30; with 30
    // jewels it shows 0 instead of -20, and the alert below explains why.
    int64_t jewels = UserData::Instance()->TotalJewelNum(), left = std::max<int64_t>(0, jewels - consumedJewel);
    std::string name = ConstText::Name(eTextId::JEWEL);
    auto param = MakeShared<ParamDialogJewelConsumeConfirm>(
        ConstText::Format(confirmTextId, name, consumedJewel), ToStringCurrency(jewels),
        ColorUtil::EnchantCode(eColorGradation::Decrement, ToStringCurrency(left)));
    param->SetTitle(titleTextId);
    if (jewels < consumedJewel) {
        param->SetAlert(ConstText::Format(eTextId::DIALOG_SHORTAGE_TEXT, name));
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_JEWEL, [] { OpenChargesJewel(); });
    } else {
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onClickOkButton));
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::JEWEL_CONSUME_CONFIRM, param);
}

// Asks before the gold shop opens. onBought is handed on to that shop and isn't run by the button
// here, so cancelling leaves the caller without a call.
void Dialogs::OpenBuyGoldConfirm(Action<> onBought)
{
    auto param = MakeShared<Confirm>();
    param->SetTitle(eTextId::LACK_GOLD_TITLE);
    param->SetText(eTextId::LACK_GOLD_MESSAGE, Confirm::TablePos::CENTER);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY_GOLD,
                             Bind(DialogManager::Instance(), [onBought] { OpenChargesGold(onBought); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// One row of OpenOwnConfirm: which plate it is, and the amount on it.
struct HeldMoney {
    PartsDialogCommonItems::PlateType row;
    int64_t count;
};

// The common form of the two dialogs below. The rows are added in the order in which they are
// given, and the alert about what is used up first follows them.
static void OpenOwnConfirm(eTextId title, std::initializer_list<HeldMoney> money, eTextId alert, Action<> onClosed)
{
    auto param = MakeShared<Confirm>(eDialogSize::Small);
    param->SetTitle(title);
    param->SetBlank(Confirm::MIDIUM);
    for (const HeldMoney& held : money)
        param->SetCommonParam(held.row, held.count);
    param->SetAlertPlate(alert);
    param->SetOneButtonParam(eTextId::OK, false, std::move(onClosed));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

// Shows the three counts as UserData gives them and changes nothing. setCallback goes to the only
// button.
void Dialogs::OpenJewelOwnConfirm(Action<> setCallback)
{
    auto user = UserData::Instance();
    OpenOwnConfirm(eTextId::VIEW_JEWEL_STORE_HAVE_JEWEL,
                   {{PartsDialogCommonItems::TOTAL_JEWEL, user->TotalJewelNum()},
                    {PartsDialogCommonItems::CHARGE_JEWEL, user->PaidJewel()},
                    {PartsDialogCommonItems::FREE_JEWEL, user->FreeJewel()}},
                   eTextId::ALERT_FREE_JEWEL_CONSUME, std::move(setCallback));
}

// The same rows for gold, in the same order of total, paid and free, so that both dialogs read
// alike.
void Dialogs::OpenGoldOwnConfirm(Action<> setCallback)
{
    auto user = UserData::Instance();
    OpenOwnConfirm(eTextId::VIEW_JEWEL_STORE_HAVE_GOLD,
                   {{PartsDialogCommonItems::TOTAL_GOLD, user->TotalGold()},
                    {PartsDialogCommonItems::CHARGE_GOLD, user->PaidGold()},
                    {PartsDialogCommonItems::FREE_GOLD, user->FreeGold()}},
                   eTextId::ALERT_FREE_GOLD_CONSUME, std::move(setCallback));
}

// PAYMENT is a question with two buttons. Any other type is a notice with one button, and then
// neither callback is used, so a caller who needs an answer must pass PAYMENT.
void Dialogs::OpenMinorsPurchaseConfirmation(eMinorsDispType type, Action<> callbackOk, Action<> callbackCancel)
{
    constexpr int MINORS_PURCHASE_FONT_SIZE = 20;
    auto param = MakeShared<ParamDialogUpAlertCommonText>();
    bool isAsked = type == eMinorsDispType::PAYMENT;
    eTextId title = isAsked ? eTextId::MINORS_PURCHASE_TITLE : eTextId::PARENTAL_PERMISSION_TITLE;
    param->SetTitle(title);
    // The title's text appears a second time as the alert above the message.
    param->AlertText = ConstText::Name(title);
    param->MainText =
        ConstText::Name(isAsked ? eTextId::MINORS_PURCHASE_MESSAGE : eTextId::PARENTAL_PERMISSION_MESSAGE);
    if (isAsked) {
        // Only the question sets its font sizes; the notice keeps those that the param comes with.
        param->MainTextFontSize = param->AlertTextFontSize = MINORS_PURCHASE_FONT_SIZE;
        param->SetTwoButtonParam(eTextId::CANCEL, std::move(callbackCancel), eTextId::OK, std::move(callbackOk));
    } else {
        param->SetOneButtonParam(eTextId::OK, true);
    }
    DialogManager::Instance()->OpenSmallCommon(eDialogId::COMMON_UP_ALERT_TEXT, param);
}
