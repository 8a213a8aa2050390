/*
 * Answers a request for the store's goods with a failure: InitializePayment keeps the callbacks,
 * starts the loading display and its timeout, and evInitializeFailed stops both again before it
 * calls ProductListFailedCallback.
 */
#include "outgame/shop/PaymentImpl.h"

#include "core/Toolbox.h"
#include "network/NetworkUI.h"
#include "ui/dialog/DialogManager.h"

void PaymentProcessDependOnGameImpl::StartLoading(Action<> onTimeout)
{
    NetworkUI::StartLoading();
    // The former watch is stopped before its handle is overwritten; otherwise its timeout could
    // still fire.
    Toolbox::PaymentImpl->StopRoutine(watching);
    watching = Toolbox::PaymentImpl->StartRoutine(WatchForTimeout(std::move(onTimeout)));
}

void PaymentProcessDependOnGameImpl::StopLoading()
{
    NetworkUI::StopLoading();
    Toolbox::PaymentImpl->StopRoutine(watching);
}

Routine PaymentProcessDependOnGameImpl::WatchForTimeout(Action<> onTimeout)
{
    constexpr float TIME_OUT = 30;
    co_await Seconds(TIME_OUT);
    NetworkUI::StopLoading();
    DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::PAYMENT_ITEM_LIST_GET_ERROR, onTimeout);
}

// Has to run before InitializePayment, because the timeout routine is started and stopped through
// this pointer.
void PaymentImpl::Start() { Toolbox::PaymentImpl = this; }

void PaymentImpl::InitializePayment(GameCallbacks callbacks)
{
    FinalizePayment();
    gameCallbacks = std::move(callbacks);
    paymentProcessDependOnGame.StartLoading(gameCallbacks.TimeoutCallback);
    evInitializeFailed();
}

void PaymentImpl::evInitializeFailed()
{
    paymentProcessDependOnGame.StopLoading();
    gameCallbacks.ProductListFailedCallback();
}

void PaymentImpl::FinalizePayment() { gameCallbacks = {}; }
