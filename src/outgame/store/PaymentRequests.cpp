/*
 * Turns the steps of a purchase into requests, and the server's answers into changes of the game's
 * state. The constructors fill parameter structs, which FIELDS maps to JSON, and two of the tasks
 * also parse what comes back. The item list replaces the Products of PaymentImpl. A finish looks
 * its product up there, so counts and season times land only if the list was loaded before. It
 * also sets the player's jewels in UserData and has PaymentImpl show the result.
 */
#include "outgame/store/PaymentRequests.h"

#include "core/Toolbox.h"
#include "data/QuestRecords.h"
#include "engine/base/Base64.h"
#include "outgame/store/PaymentImpl.h"
#include "player/UserData.h"

using namespace QuendoNetworkDefine;

namespace {

// The products come as a bare array, without fields of its own, so it is read from one level
// higher as the member `data`.
struct ItemListAnswer {
    void Fields(FieldList& list);
    List<PaymentProduct> data;
};

}

// Names turn into snake case, as `storeProductId` into `store_product_id`. Optional marks what an
// answer may leave out.
FIELDS(PaymentProduct, id, storeProductId, name, text, price, purchaseLimit, numberOfProductPurchased, periodJewelPack,
       iconId, purchaseLimitReset, endTime, endTimeVisible, Optional(seasonEndTime), Optional(seasonStartTime),
       Optional(activeSeasonEndTime))
FIELDS(ItemListAnswer, data)
FIELDS(PaymentStartCancelParams::Payment, productId, errorMessage, isalertagree, isalertactive)
FIELDS(PaymentStartCancelParams, payment)
FIELDS(PaymentFinishParams::Payment, agegroup, signature, originalReceipt, currencyCode, countryCode, price, purchaseId,
       productId)
FIELDS(PaymentFinishParams, payment)
FIELDS(PaymentSendLogParams, logKey, logMessage)
FIELDS(PaymentFinishAnswer::PurchasedTimes, csvDataId, numberOfProductPurchased)
FIELDS(PaymentFinishAnswer::Season, csvDataId, seasonEndTime, Optional(seasonStartTime), Optional(activeSeasonEndTime),
       Optional(trainingQuestMaxCount))
FIELDS(PaymentFinishAnswer, firstTime, afterJewel, afterFreeJewel, Optional(beforeJewel), Optional(beforeFreeJewel),
       Optional(purchasedTimesData), Optional(seasonEndTimeData))

void PaymentItemListTask::Parse()
{
    // After an error the products of the last good answer stay.
    if (resultCode != API_RESULT_SUCCESS_CODE)
        return;
    ItemListAnswer answer;
    ResponseData().Read(answer);
    Dictionary<std::string, PaymentProduct>& products = Toolbox::PaymentImpl->Products;
    products.Clear();
    for (const PaymentProduct& product : answer.data) {
        products.Add(product.storeProductId, product);   // twice the same one is an error
        if (!product.IsSeasonPack()) {
            // Changes the copy in the dictionary, as `product` is const. An ordinary product sent
            // with a season end of 77 is kept with 0.
            PaymentProduct& added = products[product.storeProductId];
            added.seasonStartTime = added.seasonEndTime = added.activeSeasonEndTime = 0;
        }
    }
}

PaymentStartTask::PaymentStartTask(const PaymentSkuInfo& sku, bool isAlertAgree, bool isAlertActive)
    : NetworkTask(ApiType::PaymentStart)
{
    // Filled by position: agree comes before active. Both are ints, so swapping them would still
    // compile.
    Params = PaymentStartCancelParams{{sku.productId, "", isAlertAgree, isAlertActive}};
}

PaymentCancelTask::PaymentCancelTask(const std::string& productId, const std::string& error)
    : NetworkTask(ApiType::PaymentCancel)
{
    Params = PaymentStartCancelParams{{productId, error}};
}

PaymentFinishTask::PaymentFinishTask(const GooglePurchase& purchase, const PaymentSkuInfo& sku)
    : NetworkTask(ApiType::PaymentFinish)
{
    PaymentFinishParams params;
    params.payment.signature = purchase.signature;
    // The signature covers the receipt's exact text, so that goes out unchanged inside Base64:
    // `{}` becomes `e30=`.
    params.payment.originalReceipt = ToBase64(purchase.originalJson);
    params.payment.currencyCode = sku.currencyCode;
    params.payment.price = sku.price;
    params.payment.purchaseId = purchase.orderId;
    Params = params;
}

PaymentSendLogTask::PaymentSendLogTask(const std::string& key, const std::string& message)
    : NetworkTask(ApiType::PaymentSendLog)
{
    Params = PaymentSendLogParams{key, message};
}

// Products are keyed by their store ids, but a finish names the server's id, hence the search. The
// pointer leads into the dictionary and is good until the next list clears it.
static PaymentProduct* ProductOf(int csvDataId)
{
    for (auto& [id, product] : Toolbox::PaymentImpl->Products)
        if (product.id == csvDataId)
            return &product;
    return nullptr;   // its sale has ended since
}

static void Apply(const PaymentFinishAnswer::Season& season)
{
    if (PaymentProduct* product = ProductOf(season.csvDataId); product && product->IsSeasonPack()) {
        // A time of 0 means that none was sent, and the known one stays.
        if (season.seasonEndTime != 0)
            product->seasonEndTime = season.seasonEndTime;
        if (season.seasonStartTime > 0)
            product->seasonStartTime = season.seasonStartTime;
        if (season.activeSeasonEndTime > 0)
            product->activeSeasonEndTime = season.activeSeasonEndTime;
    }
    // Applies even when the product is no longer listed, since these limits belong to the player.
    if (const Shared<TrainingQuestCount>& most = season.trainingQuestMaxCount) {
        auto user = UserData::Instance();
        user->TrainingQuestMaxCountExp = most->ExpQuest;
        user->TrainingQuestMaxCountGold = most->GoldQuest;
        user->TrainingQuestPackEndUnixTime = season.seasonEndTime;
    }
}

void PaymentFinishTask::Parse()
{
    // Asks whether the field is there, not whether it is true: a false one goes on to the branch
    // for repeated purchases.
    if (resultCode != API_RESULT_SUCCESS_CODE || !Data()["first_time"])
        return;
    PaymentFinishAnswer answer;
    Data().Read(answer);
    auto user = UserData::Instance();
    // Sets totals instead of adding, so an answer that comes twice gives nothing twice.
    user->UpdatePaidJewel(answer.afterJewel);
    user->UpdateFreeJewel(answer.afterFreeJewel);
    int total = answer.afterJewel + answer.afterFreeJewel;
    if (!answer.firstTime)
        return Toolbox::PaymentImpl->TryToShowBuyResultPopUpSecond(total);

    if (answer.purchasedTimesData)
        if (PaymentProduct* product = ProductOf(answer.purchasedTimesData->csvDataId))
            product->numberOfProductPurchased = answer.purchasedTimesData->numberOfProductPurchased;
    if (answer.seasonEndTimeData)
        Apply(*answer.seasonEndTimeData);
    // With 60 + 5 after and 10 + 5 before, it shows 50 bought and 65 in all.
    Toolbox::PaymentImpl->TryToShowBuyResultPopUp(total - answer.beforeJewel - answer.beforeFreeJewel, total);
}
