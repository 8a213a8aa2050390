/*
 * Plays purchases against a pretend store and a pretend server, and checks three trails: what the
 * game was told, which calls reached the store, and which requests reached the server. The tests
 * speak for the store: they wait for its call, then give the answer through IABManager, which
 * brings it to PaymentImpl. Requests and routines need frames to move on, so most checks run
 * frames until the result is there. `calls` and `told` grow until they are cleared, and the
 * expected texts depend on that.
 */
#include "outgame/store/PaymentImpl.h"

#include "TestPlayingGame.h"
#include "core/text/TextId.h"
#include "engine/base/Json.h"
#include "network/AnsweringServer.h"
#include "player/SaveDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUIButton.h"

#include <gmock/gmock.h>

namespace {

// Does nothing by itself: the test answers for it.
class PretendStore final : public BillingPlugin {
public:
    void init(const std::string&) override { calls += "init "; }
    void queryInventory(const List<std::string>& ids) override { calls += "query" + std::to_string(ids.Count()) + " "; }
    void purchaseProduct(const std::string& id, const std::string&) override { calls += "buy:" + id + " "; }
    void consumeProduct(const std::string& id) override { calls += "consume:" + id + " "; }
    bool IsAsking() const override { return isAsking; }

    // A call adds one word and a space, such as `buy:jewels `, so the end of the text shows what
    // came last.
    std::string calls;
    // While true, the store counts as busy with the player, and its silence doesn't lead to a
    // timeout.
    bool isAsking = false;
};

// Members are built in the order they stand here: the game is there before `payment` is taken from
// Toolbox.
struct StoreOfDevice : testing::Test {
    AnsweringServer server;
    PlayingGame game;
    Ref<PretendStore> store;
    Ref<IABManager> plugin = IABManager::Instance();
    Ref<PaymentImpl> payment = Toolbox::PaymentImpl;
    std::string told;

    StoreOfDevice()
    {
        REGISTER(PretendStore);
        server.SignIn();
        store = payment->sceneObject->AddComponent<PretendStore>();
        plugin->SetPlugin(store);
        // An empty object is enough for these, as their tasks read nothing from the answer. The
        // finish needs at least `first_time`, or its task ignores it.
        for (const char* path : {"payment/start", "payment/cancel", "payment/send_log"})
            server.Answer(path, "{}");
        server.Answer("payment/item_list",
                      R"([{"id": 1, "store_product_id": "jewels", "name": "Jewels", "text": "", "price": 1,
                           "purchase_limit": 0, "number_of_product_purchased": 0, "period_jewel_pack": 0, "icon_id": 1,
                           "purchase_limit_reset": 0, "end_time": "2099/12/31", "end_time_visible": 0},
                          {"id": 2, "store_product_id": "unsold", "name": "Unsold", "text": "", "price": 1,
                           "purchase_limit": 0, "number_of_product_purchased": 0, "period_jewel_pack": 0, "icon_id": 1,
                           "purchase_limit_reset": 0, "end_time": "2099/12/31", "end_time_visible": 0}])");
        // Brings 60 + 0 - 0 - 0 = 60 jewels and makes 60 in all, which TellBought writes as
        // `Jewels:60/60 `.
        server.Answer("payment/finish", R"({"first_time": true, "before_jewel": 0, "before_free_jewel": 0,
            "after_jewel": 60, "after_free_jewel": 0, "purchased_times_data": null, "season_end_time_data": null})");
    }

    Action<> Tell(const char* what)
    {
        return Bind(payment, [this, what] { told += std::string(what) + " "; });
    }
    PaymentImpl::SuccessCallback TellBought()
    {
        return Bind(payment, [this](const std::string& name, int amount, int total) {
            told += name + ":" + std::to_string(amount) + "/" + std::to_string(total) + " ";
        });
    }
    void Begin()
    {
        // Otherwise Called would find the `init` of an earlier start, and the test would answer
        // before the store was asked.
        store->calls.clear();
        payment->InitializePayment({.PurchaseSuccessCallback = TellBought(),
                                    .ProductListSucceededCallback = Tell("listed"),
                                    .ProductListFailedCallback = Tell("failed"),
                                    .TimeoutCallback = Tell("late")});
    }
    // Goes on from Begin to the store's inventory. `purchases` lands between the brackets of the
    // JSON array: empty means that nothing was left over, PAID that one purchase was.
    void BeginWith(const char* purchases = "")
    {
        Begin();
        EXPECT_TRUE(Called("init"));
        plugin->BillingSupported();
        // Only `jewels` gets a price, 990000 micros or 0.99. The server's other product is missing
        // here, which makes it unsold.
        plugin->QueryInventorySucceeded(std::string(R"({"purchases": [)") + purchases +
                                        R"(], "skus": [{"productId": "jewels", "price_amount_micros": 990000}]})");
    }
    void Buy(const char* product)
    {
        payment->StartPurchase(product, TellBought(),
                               Bind(payment, [this](const std::string& name) { told += "no " + name + " "; }),
                               Tell("cancelled"));
    }
    // An older call satisfies this too, so clear `calls` first or compare its end when the same
    // call is expected again.
    bool Called(const std::string& call)
    {
        return game.FramesUntil([&] { return store->calls.find(call) != std::string::npos; });
    }
    // Compares the whole text, so a callback too many or in the wrong order fails. One that comes
    // after the match shows up only in the next comparison.
    bool IsTold(const std::string& words)
    {
        return game.FramesUntil([&] { return told == words; });
    }
    std::string Requests()
    {
        // Takes the requests out of the server, so the next check sees just the newer ones.
        std::string paths;
        for (const TestServer::Request& request : server.TakeRequests())
            paths += request.path + " ";
        return paths;
    }
    static constexpr char PAID[] = R"({"orderId": "A1", "productId": "jewels", "purchaseState": 0})";
};

}

TEST_F(StoreOfDevice, SellsWhatItHasAPriceFor)
{
    BeginWith();
    EXPECT_TRUE(IsTold("listed "));
    EXPECT_EQ("0.99", payment->Products["jewels"].price);
    // The server's own price of 1 must not be left standing for a product that the store doesn't
    // sell.
    EXPECT_EQ("", payment->Products["unsold"].price);
    Buy("unsold");
    EXPECT_TRUE(IsTold("listed no Unsold "));

    Buy("jewels");
    EXPECT_TRUE(Called("buy:jewels"));
    plugin->PurchaseCancelled();
    EXPECT_TRUE(IsTold("listed no Unsold cancelled "));

    told.clear();
    Buy("jewels");
    // Called would be content with the purchase that was cancelled above, so this waits for the
    // second one.
    game.FramesUntil([&] { return store->calls.ends_with("buy:jewels buy:jewels "); });
    plugin->PurchaseSucceeded(PAID);
    EXPECT_TRUE(IsTold("Jewels:60/60 "));
    EXPECT_TRUE(Called("consume:jewels"));
    // There are two starts, both for `jewels`: the unsold product was refused without asking the
    // server.
    EXPECT_EQ("payment/item_list payment/start payment/cancel payment/start payment/finish ", Requests());

    // It has yet to forget the purchase.
    Buy("jewels");
    EXPECT_TRUE(IsTold("Jewels:60/60 no Jewels "));
    plugin->ConsumePurchaseSucceeded("{}");
    Buy("jewels");
    EXPECT_TRUE(game.FramesUntil([&] { return store->calls.ends_with("consume:jewels buy:jewels "); }));
}

// What was paid for comes, also after a purchase that failed, and after an answer that got lost.
TEST_F(StoreOfDevice, KeepsWhatWasPaidUntilItHasCome)
{
    BeginWith();
    Buy("jewels");
    EXPECT_TRUE(Called("buy:jewels"));
    plugin->PurchaseFailed("the card is stuck");
    EXPECT_TRUE(IsTold("listed no Jewels "));
    plugin->PurchaseSucceeded(PAID);   // belongs to nothing any more
    // Gives a wrongly sent request time to arrive before its absence is checked.
    game.world.Frames(10);
    EXPECT_THAT(Requests(), testing::Not(testing::HasSubstr("finish")));

    told.clear();
    // The store still lists the purchase at the next start. The product list is told first, then
    // the jewels.
    BeginWith(PAID);
    EXPECT_TRUE(IsTold("listed Jewels:60/60 "));

    server.Answer("payment/finish", R"({"first_time": false, "after_jewel": 60, "after_free_jewel": 0})");
    // One entry for each request in turn: the product list arrives whole, the answer to the finish
    // breaks off.
    server.Misbehave({TestServer::NONE, TestServer::CUT});
    told.clear();
    BeginWith(PAID);
    game.world.Frames(60);
    EXPECT_EQ("listed ", told);
    DialogManager::Instance()->Clear();
    BeginWith(PAID);
    // The server had counted the purchase already, so the amount is 0 and only the total of 60 is
    // news. `listed` stands twice because `told` wasn't cleared between the two starts.
    EXPECT_TRUE(IsTold("listed listed Jewels:0/60 "));
}

TEST_F(StoreOfDevice, LetsThePlayerGoOnWhateverHappensToIt)
{
    Begin();
    EXPECT_TRUE(Called("init"));
    plugin->BillingNotSupported("no card");
    EXPECT_TRUE(IsTold("failed "));

    told.clear();
    Begin();
    EXPECT_TRUE(Called("init"));
    plugin->QueryInventorySucceeded("nonsense");
    EXPECT_TRUE(IsTold("failed "));

    told.clear();
    server.Misbehave({TestServer::STATUS_500});
    Begin();
    EXPECT_TRUE(IsTold("failed "));
    DialogManager::Instance()->Clear();

    told.clear();
    plugin->SetPlugin(nullptr);
    Begin();
    // Compared without running a frame: with no plugin, the failure is told before
    // InitializePayment returns.
    EXPECT_EQ("failed ", told) << "nothing can be bought on this device";
}

TEST_F(StoreOfDevice, IsGivenUpWhenItIsSilentButNotWhileItAsks)
{
    Begin();
    EXPECT_TRUE(Called("init"));
    store->isAsking = true;
    // Sixty steps pass without a dialog while the store is asking, yet thirty-two are enough below
    // once it no longer is.
    game.world.Frames(60, 1);
    EXPECT_FALSE(DialogManager::Instance()->IsOpen());
    store->isAsking = false;
    game.world.Frames(32, 1);
    game.world.Frames(60);
    EXPECT_TRUE(DialogManager::Instance()->IsOpen());
    // The game hears of the timeout once the player has closed the dialog.
    DialogManager::Instance()->CloseBackKey();
    EXPECT_TRUE(IsTold("late "));
    plugin->BillingSupported();
    game.world.Frames(10);
    // An answer after the timeout must not revive the start: no inventory query follows `init`.
    EXPECT_EQ("init ", store->calls);
}

TEST_F(StoreOfDevice, IsAskedOnlyAfterAWarningIfThePlayerWantsOne)
{
    BeginWith();
    SaveDataManager::Instance()->SetPurchaseAlertIndicate(true);
    // With this result the warning opens instead of the store. The answer is replaced before the
    // button is pressed, so that the second start goes through.
    server.Answer("payment/start", "{}", R"({"result_code": 319})");
    Buy("jewels");
    EXPECT_TRUE(game.FramesUntil([] { return ScriptNames::Find("BULK_CONFIRM_SMALL").isScreen; }));
    EXPECT_THAT(server.TakeRequests().back().params, testing::HasSubstr(R"("isalertactive":1,"isalertagree":0)"));
    server.Answer("payment/start", "{}");
    ScriptNames::Find("BULK_CONFIRM_SMALL/twoRightButton").object->GetComponent<CustomUIButton>()->OnClick();
    EXPECT_TRUE(Called("buy:jewels"));
    // Agreeing sends the start again, now with `isalertagree` at 1, and only then is the store
    // called.
    EXPECT_THAT(server.TakeRequests().back().params, testing::HasSubstr(R"("isalertactive":1,"isalertagree":1)"));
}

TEST_F(StoreOfDevice, LeavesNothingBehind)
{
    BeginWith();
    auto buy = [&](int count) {
        for (int i = 0; i < count; i++) {
            store->calls.clear();
            told.clear();
            Buy("jewels");
            EXPECT_TRUE(Called("buy"));
            plugin->PurchaseSucceeded(PAID);
            EXPECT_TRUE(Called("consume"));
            plugin->ConsumePurchaseSucceeded("{}");
        }
        // Recorded requests would count as held memory, and the frames let finished work be
        // released.
        server.TakeRequests();
        game.world.Frames(10);
    };
    // A few purchases first, so that what is allocated once and kept is already in the first
    // measurement.
    buy(3);
    size_t before = HeldMemory();
    buy(40);
    // Spread over 40 purchases this allows about 409 bytes each, so a larger leak per purchase is
    // noticed.
    constexpr size_t OF_OTHER_THREADS = 16384;
    EXPECT_GT(before + OF_OTHER_THREADS, HeldMemory());
}
