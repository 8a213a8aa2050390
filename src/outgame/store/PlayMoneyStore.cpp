/*
 * Serves as the billing plugin of IABManager when an own server URL is set, and turns store calls
 * into JSON posts to that server. The calls return at once; a routine polls the request once a
 * frame and then reports to IABManager through a success or a failure method. A purchase makes two
 * trips: the inventory is asked for the one product, a dialog shows it, and only its pay button
 * sends "buy". isAsking is true from the opening of that dialog until one of its buttons is
 * pressed.
 */
#include "outgame/store/PlayMoneyStore.h"

#include "core/device/CustomPreference.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/util/Cryptographer.h"
#include "engine/base/Json.h"
#include "engine/net/HttpRequest.h"
#include "network/Certification.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

FIELDS(StoreRequest, customer, productIds)

void PlayMoneyStore::Start()
{
    // With an empty URL the manager's plugin is left as it is.
    if (!CustomPreference::GetOwnServerURL().empty())
        IABManager::Instance()->SetPlugin(this);
}

// "consume" goes to the URL followed by "store/consume". No slash is put between, so the URL has
// to end in one. The device id goes out only as its MD5 digest.
static HttpRequest Send(const std::string& what, const List<std::string>& productIds)
{
    StoreRequest request{Cryptographer::MakeMd5(Certification::Udid()), productIds};
    return HttpRequest::Post(CustomPreference::GetOwnServerURL() + "store/" + what, {}, ToJson(request));
}

// The parameters are taken by value because the routine runs on over later frames, when the
// caller's strings and lists are gone.
Routine PlayMoneyStore::Ask(std::string what, List<std::string> productIds, Message succeeded, Message failed)
{
    HttpRequest request = Send(what, productIds);
    // The wait comes before the first Update, so no answer reaches the manager within the call
    // that asked.
    do
        co_await NextFrame();
    while (!request.Update());
    std::string answer = request.IsOk() ? request.Body() : request.Error();
    ((*IABManager::Instance()).*(request.IsOk() ? succeeded : failed))(answer);
}

// The frame between lets init return before the manager hears that billing is supported.
Routine PlayMoneyStore::Greet()
{
    co_await NextFrame();
    IABManager::Instance()->BillingSupported();
}

void PlayMoneyStore::init(const std::string&) { StartRoutine(Greet()); }

void PlayMoneyStore::queryInventory(const List<std::string>& productIds)
{
    StartRoutine(Ask("inventory", productIds, &IABManager::QueryInventorySucceeded, &IABManager::QueryInventoryFailed));
}

void PlayMoneyStore::consumeProduct(const std::string& productId)
{
    StartRoutine(
        Ask("consume", {productId}, &IABManager::ConsumePurchaseSucceeded, &IABManager::ConsumePurchaseFailed));
}

void PlayMoneyStore::purchaseProduct(const std::string& productId, const std::string&)
{
    StartRoutine(AskPlayer(productId));
}

Routine PlayMoneyStore::AskPlayer(std::string productId)
{
    HttpRequest request = Send("inventory", {productId});
    do
        co_await NextFrame();
    while (!request.Update());
    StoreInventory answer;
    // The body is parsed only if the request went well. A failed request, an unreadable body and
    // an empty product list all end as PurchaseFailed, and no dialog opens.
    if (!request.IsOk() || !FromJson(request.Body(), answer) || answer.skus.IsEmpty())
        IABManager::Instance()->PurchaseFailed("the store doesn't sell " + productId + " " + request.Error());
    else
        OpenQuestion(answer.skus[0]);
}

void PlayMoneyStore::OpenQuestion(const GoogleSkuDetail& product)
{
    isAsking = true;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::PLAY_MONEY_STORE);
    param->SetNamePlate(product.title);
    param->SetText(product.description);
    param->Infos.Add({ParamDialogBulkConfirm::PlateType::SINGLE,
                      ParamDialogBulkConfirm::TablePos::CENTER,
                      {ConstText::Name(eTextId::PLAY_MONEY_PRICE), product.price}});
    param->SetText(eTextId::PLAY_MONEY_NOTE, ParamDialogBulkConfirm::TablePos::BOTTOM);
    param->SetTwoButtonParam(eTextId::CANCEL,
                             Bind(this,
                                  [this] {
                                      // Cleared before the manager is told, so whatever it does in
                                      // answer already finds IsAsking() false.
                                      isAsking = false;
                                      IABManager::Instance()->PurchaseCancelled();
                                  }),
                             eTextId::PLAY_MONEY_PAY, Bind(this, [this, id = product.productId] {
                                 isAsking = false;
                                 StartRoutine(
                                     Ask("buy", {id}, &IABManager::PurchaseSucceeded, &IABManager::PurchaseFailed));
                             }));
    constexpr bool IS_KEPT = true;   // whatever becomes of the screen behind it
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param, eDialogDepthLevel::MIN, IS_KEPT);
}
