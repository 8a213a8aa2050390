/*
 * Plays the whole way of a purchase against the test server: the game asks whether it may buy, the
 * store sells, and the receipt goes back for jewels or a pack. Pay speaks to the store alone,
 * while Start and Finish speak to the game's server, so a test can leave out a step or hand in a
 * receipt that isn't right. GoTo sets the server's clock, to try limits and packs at their edges.
 */
#include "outgame/store/PaymentRequests.h"

#include "core/util/Cryptographer.h"
#include "data/QuestRecords.h"
#include "engine/base/Json.h"
#include "network/Certification.h"
#include "modes/room/data/RoomRequests.h"
#include "outgame/mission/MissionRequests.h"
#include "outgame/store/PaymentImpl.h"
#include "outgame/store/PlayMoneyStore.h"
#include "outgame/support/BirthTask.h"
#include "server/TestQuests.h"

struct Buyers : QuestsOfServer {
    // RequireAge refuses whoever hasn't told his birth month, so the tests start with a
    // grown-up's.
    Buyers() { Send(MakeShared<UpdateBirthTask>(199001)); }

    // Answers why it was refused.
    std::string Send(Shared<NetworkTask> task)
    {
        refusal.clear();
        bool isOver = false;
        auto network = Toolbox::NetworkManager;
        auto end = [&isOver](auto) { isOver = true; };
        network->StartRoutine(network->Connect(task, Bind(network, end), Bind(network, end), Bind(network, end)));
        EXPECT_TRUE(game.FramesUntil([&] {
            std::exchange(close, nullptr)();
            return isOver;
        })) << refusal;
        return refusal;
    }
    std::string Start(const char* product)
    {
        PaymentSkuInfo sku;
        sku.productId = product;
        return Send(MakeShared<PaymentStartTask>(sku, false, false));
    }
    std::string Finish(const GooglePurchase& purchase)
    {
        return Send(MakeShared<PaymentFinishTask>(purchase, PaymentSkuInfo()));
    }
    // At the store, without asking our server
    GooglePurchase Pay(const char* product, const std::string& customer = Cryptographer::MakeMd5(Certification::Udid()))
    {
        HttpRequest request =
            HttpRequest::Post(server.server->Url() + "store/buy", {}, ToJson(StoreRequest{customer, {product}}));
        EXPECT_TRUE(game.FramesUntil([&] { return request.Update(); }));
        GooglePurchase purchase;
        EXPECT_TRUE(FromJson(request.Body(), purchase)) << request.Error();
        return purchase;
    }
    PaymentProduct& Product(const char* id)
    {
        // Asks for the list again each time, so that counts and end times are those of now.
        Send(MakeShared<PaymentItemListTask>());
        return Toolbox::PaymentImpl->Products[id];
    }
    void GoTo(int64_t time)
    {
        // The server's clock goes first, so that Load brings what the new day has changed.
        server.Obey("time " + DateTime(time).ToString("yyyy/MM/dd HH:mm:ss"));
        user()->TimeData.InitNextDayTime();   // as at the title
        Load();
    }
};

TEST_F(Buyers, GetJewelsForWhatTheyHavePaidOnce)
{
    int64_t jewels = user()->TotalJewelNum();
    // forged gets a wrong signature; raised keeps the right one but has another text as its
    // receipt. The store looks for both together, so neither is found.
    GooglePurchase paid = Pay("jewels_320"), forged = paid, raised = paid;
    forged.signature = "0123";
    raised.originalJson = ToJson(raised);
    EXPECT_THAT(Finish(forged), HasSubstr("knows nothing"));
    EXPECT_THAT(Finish(raised), HasSubstr("knows nothing"));
    // This one is really paid, but the customer isn't the MD5 of this device's udid.
    EXPECT_THAT(Finish(Pay("jewels_320", "somebody else")), HasSubstr("knows nothing"));
    Load();
    EXPECT_EQ(jewels, user()->TotalJewelNum());

    EXPECT_EQ("", Finish(paid));
    EXPECT_EQ(jewels + 320, user()->TotalJewelNum());
    EXPECT_EQ("", Finish(paid)) << "the answer may have got lost";
    Load();
    EXPECT_EQ(jewels + 320, user()->TotalJewelNum());
    EXPECT_EQ(320, user()->PaidJewel());
}

TEST_F(Buyers, ReachTheirLimits)
{
    EXPECT_EQ("", Start("welcome_bundle"));
    EXPECT_EQ("", Finish(Pay("welcome_bundle")));
    EXPECT_THAT(Start("welcome_bundle"), HasSubstr("any more"));
    EXPECT_THAT(Start("unheard_of"), HasSubstr("isn't sold"));
    for (int i = 0; i < 2; i++) {
        HttpRequest request;
        EXPECT_EQ("", Start("monthly_bundle"));
        EXPECT_EQ("", Finish(Pay("monthly_bundle", Cryptographer::MakeMd5(Certification::Udid()))));
        // The store doesn't sell a product again while it is held, so each round has to consume it
        // before the next can buy.
        request =
            HttpRequest::Post(server.server->Url() + "store/consume", {},
                              ToJson(StoreRequest{Cryptographer::MakeMd5(Certification::Udid()), {"monthly_bundle"}}));
        game.FramesUntil([&] { return request.Update(); });
    }
    EXPECT_EQ(2, Product("monthly_bundle").numberOfProductPurchased);
    EXPECT_THAT(Start("monthly_bundle"), HasSubstr("any more"));
    // endTime is the very moment from which purchases are counted anew.
    GoTo(DateTime::Parse(Product("monthly_bundle").endTime).unixTime);
    EXPECT_EQ("", Start("monthly_bundle"));

    Send(MakeShared<UpdateBirthTask>(200601));   // twelve years old
    // The month is a new one, so the 500 + 2 * 1000 jewels from before don't count, and 3900 stays
    // within 5000. Together they would make 6400.
    EXPECT_EQ("", Start("jewels_3900"));
    EXPECT_THAT(Start("jewels_8400"), HasSubstr("5000 jewels a month"));
    Send(MakeShared<UpdateBirthTask>(0));
    EXPECT_THAT(Start("jewels_60"), HasSubstr("were born"));
}

TEST_F(Buyers, GetSomethingFromTheirPacksEachDay)
{
    EXPECT_EQ("", Start("jewel_pack"));
    EXPECT_EQ("", Finish(Pay("jewel_pack")));
    EXPECT_THAT(Start("jewel_pack"), HasSubstr("already"));
    int64_t end = Product("jewel_pack").seasonEndTime, now = user()->NowUnixTime();
    auto receive = [&] {
        ApiManager::Instance()->AddMissionAcceptPostParam({.type = 1, .id = 12000009, .buyId = 1});
        return Exec();
    };
    int64_t jewels = user()->TotalJewelNum();
    EXPECT_EQ("", receive());
    EXPECT_THAT(receive(), HasSubstr("nothing to receive"));
    GoTo(now + TimeUtil::DAY_SECOND);
    EXPECT_EQ("", receive());
    // Two receipts of 50 each since jewels was read.
    EXPECT_LE(jewels + 100, user()->TotalJewelNum());   // and what the new day has brought

    // Near its end a pack can be bought again, though it still runs.
    GoTo(end - 2 * TimeUtil::DAY_SECOND);
    EXPECT_EQ("", Start("jewel_pack"));
    GoTo(end);
    EXPECT_THAT(receive(), HasSubstr("nothing to receive"));
}

TEST_F(Buyers, TrainMoreWithATrainingPack)
{
    Load();
    int usual = user()->TrainingQuestMaxCountGold;
    EXPECT_EQ("", Finish(Pay("training_week")));
    EXPECT_EQ(usual + 3, user()->TrainingQuestMaxCountGold);
    int64_t end = user()->TrainingQuestPackEndUnixTime;
    EXPECT_EQ("", Finish(Pay("training_month")));
    // The month begins where the week ends, so the second pack runs to end + 30 days and the two
    // don't overlap.
    EXPECT_EQ(end + 30 * TimeUtil::DAY_SECOND, Product("training_month").seasonEndTime) << "one after the other";
    // One day after the second pack has ended, too.
    GoTo(end + 31 * TimeUtil::DAY_SECOND);
    EXPECT_EQ(usual, user()->TrainingQuestMaxCountGold);
}

TEST_F(Buyers, GetMoreStorageForJewels)
{
    auto extend = [](int shown) { ApiManager::Instance()->AddRoomExtendStoragePostParam({.storageNum = shown}); };
    int storage = user()->MaxStorageNum;
    int64_t jewels = user()->TotalJewelNum();
    // The request carries the storage that the player was shown, and is refused when that isn't
    // the present number. So the repeated request below fails, and the 100 jewels are paid once.
    extend(storage - 1);
    EXPECT_THAT(Exec(), HasSubstr("has changed"));
    extend(storage);
    EXPECT_EQ("", Exec());
    extend(storage);
    EXPECT_THAT(Exec(), HasSubstr("has changed")) << "the same request may have come twice";
    Load();
    EXPECT_LT(storage, user()->MaxStorageNum);
    EXPECT_EQ(jewels - 100, user()->TotalJewelNum());
}
