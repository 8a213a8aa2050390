/*
 * Carries purchases through the device's store and the game's server in turn. InitializePayment
 * fetches the item list from the server, then starts the store and asks it for prices.
 * StartPurchase announces a purchase to the server, lets the player pay in the store, has the
 * server finish it and then consumes it in the store. The ev methods take the store's answers and
 * lead on to the next step. All steps share the selected product, the callbacks and
 * lastSucceededPurchase, so they are made for one purchase at a time.
 */
#include "outgame/store/PaymentImpl.h"

#include "core/Toolbox.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/LaunchSettings.h"
#include "engine/scene/World.h"
#include "network/NetworkManager.h"
#include "network/NetworkUI.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

static constexpr int PURCHASE_ALERT_RESULT_CODE = 319;   // the player is to be warned first

static LaunchSetting<std::string> productKey("store-key", "",
                                             "the public key with which the device's store signs receipts");

void PaymentProcessDependOnGameImpl::StartLoading(Action<> timeoutCallback)
{
    NetworkUI::StartLoading();
    // Ends a watch that may still run; otherwise both would count, and the player could be told of
    // a time-out twice.
    Toolbox::PaymentImpl->StopRoutine(watching);
    watching = Toolbox::PaymentImpl->StartRoutine(WatchForTimeout(std::move(timeoutCallback)));
}

void PaymentProcessDependOnGameImpl::StopLoading()
{
    NetworkUI::StopLoading();
    Toolbox::PaymentImpl->StopRoutine(watching);
}

// A player whom the store asks has all the time in the world, and requests of our own have a time-out of their own.
Routine PaymentProcessDependOnGameImpl::WatchForTimeout(Action<> timeoutCallback)
{
    constexpr float TIME_OUT = 30;
    bool wasAsking = false;
    for (float timer = 0; timer < TIME_OUT;) {
        co_await NextFrame();
        Ref<BillingPlugin> store = IABManager::Instance()->Plugin();
        bool isAsking = store && store->IsAsking();
        // True only in the frame in which the asking starts or ends, as exchange stores the new
        // state and returns the old one. The loading display goes away while the store asks and
        // comes back afterwards.
        if (isAsking != std::exchange(wasAsking, isAsking))
            isAsking ? NetworkUI::StopLoading() : NetworkUI::StartLoading();
        // Time counts only while neither the store is asking nor a request is under way. It is
        // unscaled, so a slowed or halted game time doesn't stretch the 30 seconds.
        if (!isAsking && !Toolbox::NetworkManager->IsConnecting())
            timer += World::Current().UnscaledDeltaTime();
    }
    NetworkUI::StopLoading();
    DialogManager::Instance()->OpenSubmit(DialogSubmit::eType::PAYMENT_ITEM_LIST_GET_ERROR, timeoutCallback);
}

void PaymentImpl::AddLaunchSettings() { LaunchSettings::Add(productKey); }

void PaymentImpl::Start() { Toolbox::PaymentImpl = this; }

void PaymentImpl::Send(Shared<NetworkTask> task, Action<> onSuccess, Action<> onFailure, Action<int> onResultCodeError)
{
    // Drops the result code for the two callbacks that take none; onResultCodeError is the one
    // that gets its code.
    auto without = [this](Action<> next) { return Bind(this, [next](NetworkTask::ResultCode) { next(); }); };
    StartRoutine(Toolbox::NetworkManager->Connect(task, without(onSuccess), without(onFailure), onResultCodeError));
}

// The player goes on, whether the log arrives or not.
void PaymentImpl::SendLog(const std::string& key, const std::string& message, Action<> next)
{
    Send(MakeShared<PaymentSendLogTask>(key, message), next, next, Bind(this, [next](int) { next(); }));
}

void PaymentImpl::InitializePayment(GameCallbacks callbacks)
{
    // Has to come before the new callbacks are stored, because it empties gameCallbacks.
    FinalizePayment();
    gameCallbacks = std::move(callbacks);
    receivePaymentFail = false;
    lastSucceededPurchase = {};   // if it still waits, the store tells so
    if (!IABManager::Instance()->Plugin())
        return gameCallbacks.ProductListFailedCallback();
    paymentProcessDependOnGame.StartLoading();
    Action<> fail = Bind(this, &PaymentImpl::OnProductListFailed);
    Send(MakeShared<PaymentItemListTask>(), Bind(this, &PaymentImpl::OnItemList), fail,
         Bind(this, [fail](int) { fail(); }));
}

void PaymentImpl::FinalizePayment()
{
    gameCallbacks = {};
    purchaseFailedCallback = nullptr;
    purchaseCancelCallback = nullptr;
    if (Ref<IABManager> store = IABManager::Instance())
        store->finalize();
}

void PaymentImpl::OnItemList()
{
    // Ends the watch over the server request. The store gets a new one with its own 30 seconds and
    // a callback for the time-out.
    paymentProcessDependOnGame.StopLoading();
    IABManager::Instance()->initialize(this);
    paymentProcessDependOnGame.StartLoading(Bind(this, [this] {
        // Copied out first, because FinalizePayment empties gameCallbacks.
        Action<> goOn = gameCallbacks.TimeoutCallback;
        FinalizePayment();   // an answer that comes after all surprises nobody
        goOn();
    }));
    Payment::purchaseInit(*productKey);
}

void PaymentImpl::OnProductListFailed()
{
    paymentProcessDependOnGame.StopLoading();
    gameCallbacks.ProductListFailedCallback();
}

void PaymentImpl::evInitializeSucceeded()
{
    // The store is asked about exactly the products in Products, whose keys are the store's
    // product ids.
    List<std::string> ids;
    for (const auto& [id, product] : Products)
        ids.Add(id);
    Payment::requestProductList(ids);
}

void PaymentImpl::evInitializeFailed(const std::string& error)
{
    paymentProcessDependOnGame.StopLoading();
    SendLog("evInitializeFailed", error, gameCallbacks.ProductListFailedCallback);
}

void PaymentImpl::evGetProductListFailed(const std::string& error)
{
    paymentProcessDependOnGame.StopLoading();
    SendLog("evGetProductListFailed", error, gameCallbacks.ProductListFailedCallback);
}

void PaymentImpl::evGetProductListSucceeded(const List<PaymentSkuInfo>& infos)
{
    paymentProcessDependOnGame.StopLoading();
    skuInfos = infos;
    // A product missing from the store's answer gets the price of a default PaymentSkuInfo, and
    // startSPPurchase will refuse to sell it.
    for (auto& [id, product] : Products)
        product.price = SkuOf(id).price;
    // One currency code serves all products, here that of the last entry. If the store sends no
    // entries, the former code stays.
    if (!infos.IsEmpty())
        ProductCurrencyCode = infos.Last().currencyCode;
    gameCallbacks.ProductListSucceededCallback();
}

// When nothing matches, the result is a default entry with an empty productId, which
// startSPPurchase uses as its test.
PaymentSkuInfo PaymentImpl::SkuOf(const std::string& productId) const
{
    for (const PaymentSkuInfo& sku : skuInfos)
        if (sku.productId == productId)
            return sku;
    return {};
}

std::string PaymentImpl::NameOf(const std::string& productId) const
{
    const PaymentProduct* product = Products.TryGet(productId);
    return product ? product->name : "";
}

void PaymentImpl::StartPurchase(const std::string& storeProductId, SuccessCallback purchaseSuccessCallback,
                                Action<std::string> failed, Action<> cancelled)
{
    // The request is kept in members because the store answers later through the ev methods, and
    // because the alert starts startSPPurchase again without these arguments.
    gameCallbacks.PurchaseSuccessCallback = std::move(purchaseSuccessCallback);
    purchaseFailedCallback = std::move(failed);
    purchaseCancelCallback = std::move(cancelled);
    selectedStoreProductId = storeProductId;
    receivePaymentFail = false;
    startSPPurchase(false);
}

void PaymentImpl::TellFailed() { purchaseFailedCallback(NameOf(selectedStoreProductId)); }

static std::string DescriptionOf(const GooglePurchase& purchase)
{
    static constexpr const char* STATES[] = {"Purchased", "Canceled", "Refunded"};
    int state = static_cast<int>(purchase.purchaseState);
    bool isKnown = state >= 0 && state < std::ssize(STATES);   // a store may have more of them
    return Format(" orderId:{0} purchaseToken:{1} purchaseState:{2} ", purchase.orderId, purchase.purchaseToken,
                  isKnown ? STATES[state] : std::to_string(state));
}

void PaymentImpl::startSPPurchase(bool isFromAlert)
{
    Action<> fail = Bind(this, &PaymentImpl::TellFailed);
    // A purchase that was paid for but not yet consumed blocks the next one. Its orderId stays
    // until evConsumePurchaseSucceeded or InitializePayment clears it.
    if (!lastSucceededPurchase.orderId.empty())
        return SendLog("purchaceStart Fail", DescriptionOf(lastSucceededPurchase), fail);
    PaymentSkuInfo sku = SkuOf(selectedStoreProductId);
    if (sku.productId.empty())
        return fail();
    // Consent to the alert holds for one purchase: a start that doesn't come from the alert asks
    // anew.
    if (!isFromAlert)
        isAlertAgree = false;
    bool isDispAlertDialog = SaveDataManager::Instance()->PurchaseAlertIndicate();
    auto task = MakeShared<PaymentStartTask>(sku, isAlertAgree, isDispAlertDialog);
    task->AddSkipQuendoCheckResultCode(PURCHASE_ALERT_RESULT_CODE);
    // On 319 the path loops once through the player: OpenPurchaseAlert, then its BUY button, then
    // startSPPurchase again, now with isAlertAgree set in the task.
    Send(task, Bind(this, &PaymentImpl::PayInStore), nullptr, Bind(this, [this](int code) {
             if (code == PURCHASE_ALERT_RESULT_CODE)
                 OpenPurchaseAlert();
         }));
}

// Runs only after the server has accepted PaymentStartTask, so the player isn't asked to pay for a
// purchase that it refuses.
void PaymentImpl::PayInStore()
{
    paymentProcessDependOnGame.StartLoading();
    Payment::purchaseProduct(selectedStoreProductId);
}

void PaymentImpl::OpenPurchaseAlert()
{
    constexpr auto BOTTOM = ParamDialogBulkConfirm::TablePos::BOTTOM;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::PURCHASE_ALERT);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(eTextId::PURCHASE_ALERT_DIALOG_TOP_TEXT);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM);
    param->SetText(eTextId::PURCHASE_ALERT_DIALOG_CONTINUE_PURCHASING_TEXT);
    param->SetText(eTextId::PURCHASE_ALERT_DIALOG_CAUTION_TEXT, BOTTOM);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::BUY, Bind(this, [this] {
                                 // Has to be set before the call, which copies it into the new
                                 // task; passing true keeps it from being reset there.
                                 isAlertAgree = true;
                                 startSPPurchase(true);
                             }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}

void PaymentImpl::evPurchaseSucceeded(const GooglePurchase& purchase)
{
    // After a failure, a success is not taken until StartPurchase or InitializePayment has reset
    // the flag.
    if (receivePaymentFail)
        return;
    paymentProcessDependOnGame.StopLoading();
    lastSucceededPurchase = purchase;
    // The store may report a purchase left over from earlier instead of the one just selected.
    // Taking the product from the purchase makes the result show the right name.
    selectedStoreProductId = purchase.productId;
    // The purchase is consumed only once the server has finished it. If that request fails, the
    // flag leaves the result to TryToShowBuyResultPopUpSecond.
    Send(MakeShared<PaymentFinishTask>(purchase, SkuOf(purchase.productId)), Bind(this, &PaymentImpl::Consume),
         Bind(this, [this] { showBuyResultPopUpSecond = true; }));
}

// The jewels are there. The store may forget the purchase, and sell the same again.
void PaymentImpl::Consume()
{
    paymentProcessDependOnGame.StartLoading();
    Payment::consumePurchase(lastSucceededPurchase.productId);
}

void PaymentImpl::evPurchaseFailed(const std::string& error)
{
    receivePaymentFail = true;
    paymentProcessDependOnGame.StopLoading();
    Action<> fail = Bind(this, &PaymentImpl::TellFailed);
    // The player is told of the failure whether the server could be informed or not.
    Send(MakeShared<PaymentCancelTask>(selectedStoreProductId, error), fail, fail);
}

void PaymentImpl::evPurchaseCancelled()
{
    paymentProcessDependOnGame.StopLoading();
    Send(MakeShared<PaymentCancelTask>(selectedStoreProductId, "user cancelled"), purchaseCancelCallback,
         purchaseCancelCallback);
}

void PaymentImpl::evConsumePurchaseSucceeded()
{
    paymentProcessDependOnGame.StopLoading();
    // The empty orderId lets startSPPurchase through again.
    lastSucceededPurchase = {};
}

// lastSucceededPurchase stays set here, so startSPPurchase turns down new purchases until a later
// consume succeeds or InitializePayment runs.
void PaymentImpl::evConsumePurchaseFailed(const std::string& error)
{
    paymentProcessDependOnGame.StopLoading();
    SendLog("evConsumePurchaseFailed", error);
}

void PaymentImpl::TryToShowBuyResultPopUp(int amount, int total)
{
    gameCallbacks.PurchaseSuccessCallback(NameOf(selectedStoreProductId), amount, total);
    // The result has been told, so TryToShowBuyResultPopUpSecond must not tell it again.
    showBuyResultPopUpSecond = false;
}

void PaymentImpl::TryToShowBuyResultPopUpSecond(int total)
{
    // Reads and clears the flag in one step, so a result left open is told once. Only the total is
    // known here, so the amount is passed as 0.
    if (std::exchange(showBuyResultPopUpSecond, false))
        gameCallbacks.PurchaseSuccessCallback(NameOf(selectedStoreProductId), 0, total);
}
