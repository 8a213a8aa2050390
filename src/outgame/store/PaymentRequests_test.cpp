/*
 * Checks the JSON of the payment requests and what their answers change, without a store. Each
 * test starts with a product list already parsed into the Products of PaymentImpl, because a
 * finish updates the entries it finds there. Exchange compares what a task sends with the expected
 * text and then hands it the given answer. Within a test the state carries over from one answer to
 * the next.
 */
#include "outgame/store/PaymentRequests.h"

#include "TestExchange.h"
#include "core/Toolbox.h"
#include "outgame/store/PaymentImpl.h"

// The price comes once as a number and once as a string, and both must be read as text. The first
// product is no season pack but has a season end, which must be dropped.
static const char* const PRODUCTS = R"([
    {"id": 1, "store_product_id": "jewels_60", "name": "60 Jewels", "text": "", "price": 120, "purchase_limit": 0,
     "number_of_product_purchased": 0, "period_jewel_pack": 0, "icon_id": 1, "purchase_limit_reset": 0,
     "end_time": "2099/12/31 23:59:59", "end_time_visible": 0, "season_end_time": 77},
    {"id": 15, "store_product_id": "training", "name": "Training", "text": "More", "price": "240", "purchase_limit": 2,
     "number_of_product_purchased": 1, "period_jewel_pack": 1, "icon_id": 11, "purchase_limit_reset": 1,
     "end_time": "2018/05/01 13:00:00", "end_time_visible": 1, "season_end_time": 1525000000}])";

struct Purchases : Exchanges {
    Purchases()
    {
        PaymentItemListTask list;
        Exchange(list, "payment/item_list", "{}", PRODUCTS);
    }
    static PaymentProduct& Product(const std::string& id) { return Toolbox::PaymentImpl->Products[id]; }

    // The request is the same each time, so the tests differ only in the answer. Fields that the
    // task leaves alone are expected with their defaults.
    void Finish(const std::string& answer)
    {
        GooglePurchase purchase;
        purchase.orderId = "ORDER";
        purchase.signature = "SEAL";
        purchase.originalJson = "{}";
        PaymentSkuInfo sku;
        sku.price = "0.99";
        sku.currencyCode = "XTS";
        PaymentFinishTask task(purchase, sku);
        Exchange(task, "payment/finish",
                 R"({"payment": {"agegroup": 0, "signature": "SEAL", "original_receipt": "e30=", "currency_code": "XTS",
                     "country_code": "", "price": "0.99", "purchase_id": "ORDER", "product_id": ""}})",
                 answer);
    }
};

TEST_F(Purchases, AreOfferedWithTheirTimes)
{
    EXPECT_EQ("120", Product("jewels_60").price);
    EXPECT_EQ(0, Product("jewels_60").seasonEndTime) << "it is no season pack";
    EXPECT_EQ(1, Product("training").numberOfProductPurchased);
    EXPECT_EQ(1525000000, Product("training").seasonEndTime);

    PaymentSkuInfo sku;
    sku.productId = "training";
    // The two flags differ, so the test would notice if they were swapped.
    PaymentStartTask start(sku, false, true);
    Exchange(start, "payment/start",
             R"({"payment": {"product_id": "training", "error_message": "", "isalertagree": 0, "isalertactive": 1}})",
             "{}");
    PaymentCancelTask cancel("training", "user cancelled");
    Exchange(cancel, "payment/cancel",
             R"({"payment": {"product_id": "training", "error_message": "user cancelled", "isalertagree": 0,
                             "isalertactive": 0}})",
             "{}");
    PaymentSendLogTask log("KEY", "WORDS");
    Exchange(log, "payment/send_log", R"({"log_key": "KEY", "log_message": "WORDS"})", "{}");

    PaymentItemListTask none;
    // An empty list is a valid answer and removes the products loaded before.
    Exchange(none, "payment/item_list", "{}", "[]");
    EXPECT_EQ(0, Toolbox::PaymentImpl->Products.Count());
}

TEST_F(Purchases, TakeEffectAtOnce)
{
    // Starts from one purchase and a season end of 1525000000, so the new count of 2 and the later
    // end can only come from this answer. Gold and exp get different numbers to tell them apart.
    Finish(R"({"first_time": true, "before_jewel": 10, "before_free_jewel": 5, "after_jewel": 60, "after_free_jewel": 5,
               "purchased_times_data": {"csv_data_id": 15, "number_of_product_purchased": 2},
               "season_end_time_data": {"csv_data_id": 15, "season_end_time": 1525600000, "season_start_time": 1525000000,
                                        "training_quest_max_count": {"gold_quest": 5, "exp_quest": 6}}})");
    EXPECT_EQ(60, user->PaidJewel());
    EXPECT_EQ(5, user->FreeJewel());
    EXPECT_EQ(2, Product("training").numberOfProductPurchased);
    EXPECT_EQ(1525600000, Product("training").seasonEndTime);
    EXPECT_EQ(1525000000, Product("training").seasonStartTime);
    EXPECT_EQ(6, user->TrainingQuestMaxCountExp);
    EXPECT_EQ(5, user->TrainingQuestMaxCountGold);
    EXPECT_EQ(1525600000, user->TrainingQuestPackEndUnixTime);

    // Its sale has ended meanwhile.
    Finish(R"({"first_time": true, "before_jewel": 60, "before_free_jewel": 5, "after_jewel": 70, "after_free_jewel": 5,
               "purchased_times_data": {"csv_data_id": 999, "number_of_product_purchased": 1},
               "season_end_time_data": null})");
    // No product has the id 999, so its count goes nowhere, but the jewels must still arrive.
    EXPECT_EQ(70, user->PaidJewel());

    // The server had given them before; or has nothing to say.
    Finish(R"({"first_time": false, "after_jewel": 71, "after_free_jewel": 4,
               "purchased_times_data": {"csv_data_id": 15, "number_of_product_purchased": 9}})");
    // A repeated purchase still corrects the jewels: 71 + 4 = 75.
    EXPECT_EQ(75, user->TotalJewelNum());
    // The 9 of the repeated answer is ignored, as counts are taken only from a first one.
    EXPECT_EQ(2, Product("training").numberOfProductPurchased);
    Finish("{}");
    // Without `first_time` the answer is dropped before it is read, or the missing totals would
    // set the jewels to 0.
    EXPECT_EQ(75, user->TotalJewelNum());
}
