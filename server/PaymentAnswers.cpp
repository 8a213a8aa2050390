// Jewels for play money. The store takes the money, and this side gives the jewels: once for each receipt that the
// store knows, to whoever paid. What it has given stands in books of its own.
#include "core/util/Cryptographer.h"
#include "data/CurrencyRecords.h"
#include "data/QuestRecords.h"
#include "engine/base/Base64.h"
#include "engine/base/Log.h"
#include "outgame/store/PaymentRequests.h"
#include "rules/AgeRules.h"
#include "server/Days.h"
#include "server/PaymentProducts.h"
#include "server/PaymentStore.h"
#include "server/SeasonPacks.h"

namespace {

struct ProductsRequest {};

struct Buyer {
    void Fields(FieldList& list);
    ::UserInfo userInfo;
    ::UserJewel userJewel;
};

struct TrainingOfDay {
    void Fields(FieldList& list);
    TrainingQuestCount trainingQuestMaxCount;
};

enum ResultCode { RECEIPT_ERROR = 303, LIMIT_ERROR = 304, AGE_GROUP_ERROR = 307, WARN_FIRST = 319 };

// What was given to whom. A purchase stands here at most once.
class PurchaseBook {
public:
    explicit PurchaseBook(Visit& visit) : visit(visit) {}

    // Monthly offers count from the beginning of this month, others from time 0, which takes in
    // all purchases.
    int CountOf(const PaymentOffer& offer)
    {
        return NumberOf("count(*)", "product = '" + std::string(offer.storeId) + "'",
                        offer.kind == PaymentOffer::MONTHLY ? BeginningOfMonth(visit.time) : 0);
    }
    // In SQLite total() gives 0 where there are no rows, while sum() would give NULL. The
    // condition "1" lets each row through.
    int JewelsOfMonth() { return NumberOf("total(jewels)", "1", BeginningOfMonth(visit.time)); }

    // False when it stood there already
    bool Enter(const std::string& orderId, const PaymentOffer& offer)
    {
        // Looking first tells a repeated order from a new one. FinishPurchase gives jewels and
        // begins packs only when Enter returns true, so the order id is what keeps a receipt from
        // paying twice.
        PreparedQuery known = visit.players.database.PreparedQuery("SELECT 1 FROM payment WHERE order_id = ?");
        known.BindText(1, orderId);
        if (known.Step())
            return false;
        PreparedQuery added = visit.players.database.PreparedQuery("INSERT INTO payment VALUES (?, ?, ?, ?, ?)");
        added.BindText(1, orderId);
        added.BindInt(2, visit.player.viewerId);
        added.BindText(3, offer.storeId);
        added.BindInt(4, offer.jewels);
        added.BindText(5, std::to_string(visit.time));
        added.Step();
        return true;
    }

    static int64_t BeginningOfMonth(int64_t time, int later = 0)
    {
        // A day of the game begins DAY_BEGINS after midnight, so the early hours of the 1st still
        // belong to the month before. The shift is taken off here and put back at the end.
        DateTime day(time - DAY_BEGINS);
        int month = day.Month() - 1 + later;
        // Months run from 0 here, so that they can pass the end of a year. For December and later
        // = 1, month is 12: the year grows by 12 / 12 = 1, and 12 % 12 + 1 = 1 is January.
        return DateTime(day.Year() + month / 12, month % 12 + 1, 1).unixTime + DAY_BEGINS;
    }

private:
    int NumberOf(const std::string& what, const std::string& condition, int64_t since)
    {
        Query query = visit.players.database.Query(
            "SELECT " + what + " FROM payment WHERE viewer_id = " + std::to_string(visit.player.viewerId) +
            " AND time >= " + std::to_string(since) + " AND " + condition);
        return query.Step() ? query.GetInt(0) : 0;
    }

    Visit& visit;
};

}

FIELDS(Buyer, userInfo, userJewel)
FIELDS(TrainingOfDay, trainingQuestMaxCount)

static PaymentProduct ProductOf(const PaymentOffer& offer, PurchaseBook& ledger, const SeasonPacks& packs, int64_t time)
{
    bool isMonthly = offer.kind == PaymentOffer::MONTHLY;
    PaymentProduct product;
    product.id = offer.id;
    product.storeProductId = offer.storeId;
    product.name = offer.name;
    product.text = offer.text;
    product.price = std::to_string(offer.price);
    product.purchaseLimit = offer.limit;
    product.numberOfProductPurchased = ledger.CountOf(offer);
    product.iconId = offer.icon;
    product.purchaseLimitReset = isMonthly;
    // A monthly offer ends where the next month's count begins. The others get a far date, which
    // goes out with endTimeVisible false.
    product.endTime =
        isMonthly ? DateTime(PurchaseBook::BeginningOfMonth(time, 1)).ToString("yyyy/MM/dd HH:mm:ss") : "2099/12/31 23:59:59";
    product.endTimeVisible = isMonthly;
    product.periodJewelPack = offer.kind == PaymentOffer::SEASON;
    SeasonPacks::Times season = packs.TimesOf(offer.id);
    product.seasonStartTime = season.begin;
    product.seasonEndTime = season.end;
    product.activeSeasonEndTime = season.activeEnd;
    return product;
}

// Packs the answer by hand: first the length of the array, then each product as bytes that are
// packed already. The length must match the number of products that follow.
static std::string ListProducts(Visit& visit, const ProductsRequest&)
{
    PurchaseBook ledger(visit);
    SeasonPacks packs(visit);
    Packer packer;
    packer.Array(static_cast<int>(PaymentOffer::All().size()));
    for (const PaymentOffer& offer : PaymentOffer::All())
        packer.Raw(Pack(ProductOf(offer, ledger, packs, visit.time)));
    return packer.bytes;
}

// Minors can buy a limited number of jewels each month.
static void RequireAge(const Buyer& buyer, int jewelsOfMonth, DateTime now)
{
    // jewelsOfMonth already includes the offer that is asked for, and exactly the limit still
    // passes. At twelve, 3900 jewels pass and 8400 are refused, as the limit is 5000. From 16 to
    // 19 it is 20000, and from 20 on there is none.
    constexpr int GROWN_UP = 20, YOUTH = 16, MOST_OF_YOUTH = 20000, MOST_OF_CHILD = 5000;
    if (buyer.userInfo.UserBirth == 0)
        throw Refusal(AGE_GROUP_ERROR, "Please tell us first in which month you were born.");
    int age = AgeRules::AgeOf(buyer.userInfo.UserBirth, now);
    int most = age >= YOUTH ? MOST_OF_YOUTH : MOST_OF_CHILD;
    if (age < GROWN_UP && jewelsOfMonth > most)
        throw Refusal(LIMIT_ERROR, "At your age you can't buy more than " + std::to_string(most) + " jewels a month.");
}

// Only checks, before the store takes any money, and saves nothing. The limits have to be tested
// here, since FinishPurchase gives whatever has been paid for.
static void StartPurchase(Visit& visit, const PaymentStartCancelParams& request)
{
    const PaymentOffer* offer = PaymentOffer::Find(request.payment.productId);
    if (!offer)
        throw Refusal(LIMIT_ERROR, "This isn't sold any more.");
    PurchaseBook ledger(visit);
    if (offer->limit > 0 && ledger.CountOf(*offer) >= offer->limit)
        throw Refusal(LIMIT_ERROR, "You can't buy this any more.");
    if (offer->kind == PaymentOffer::SEASON && !SeasonPacks(visit).CanBuy(offer->id))
        throw Refusal(LIMIT_ERROR, "You have this pack already.");
    RequireAge(visit.player.Read<Buyer>(), ledger.JewelsOfMonth() + offer->jewels, DateTime(visit.time));
    // Comes last, so he is warned only of a purchase that nothing else forbids.
    if (request.payment.isalertactive && !request.payment.isalertagree)
        throw Refusal(WARN_FIRST, "He wants to be warned before he spends money.");
}

// The store's books decide what was bought and by whom: the product comes from the order, not from
// the request. A receipt that comes again gets an answer too, but no new jewels, so that the game
// can finish a purchase whose first answer got lost.
static PaymentFinishAnswer FinishPurchase(Visit& visit, const PaymentFinishParams& request)
{
    auto order =
        visit.store.FindPaid(FromBase64(request.payment.originalReceipt).value_or(""), request.payment.signature);
    const PaymentOffer* offer = order ? PaymentOffer::Find(order->product) : nullptr;
    // offer is null whenever order is empty, and it is tested first, so order isn't read then. A
    // real receipt of another device is refused as well, because its customer is the MD5 of
    // another udid.
    if (!offer || order->customer != Cryptographer::MakeMd5(visit.player.udid))
        throw Refusal(RECEIPT_ERROR, "The store knows nothing of this purchase.");

    visit.mustOutlastPowerCuts = true;   // the store is told to forget the purchase
    auto buyer = visit.player.Read<Buyer>();
    PaymentFinishAnswer answer;
    answer.firstTime = PurchaseBook(visit).Enter(order->id, *offer);
    answer.beforeJewel = buyer.userJewel.Jewel;
    if (answer.firstTime)
        buyer.userJewel.Jewel += offer->jewels;   // he has paid for them, however many he has
    visit.player.Write(buyer);
    answer.afterJewel = buyer.userJewel.Jewel;
    answer.beforeFreeJewel = answer.afterFreeJewel = buyer.userJewel.FreeJewel;
    // Counted after Enter, so this purchase is included.
    answer.purchasedTimesData = MakeShared<PaymentFinishAnswer::PurchasedTimes>(
        PaymentFinishAnswer::PurchasedTimes{offer->id, PurchaseBook(visit).CountOf(*offer)});
    if (answer.firstTime && offer->kind == PaymentOffer::SEASON) {
        SeasonPacks packs(visit);
        // The times are asked for after this, so that they are those of the new purchase.
        packs.Begin(*offer);
        packs.Save();
        auto season = MakeShared<PaymentFinishAnswer::Season>();
        season->csvDataId = offer->id;
        SeasonPacks::Times times = packs.TimesOf(offer->id);
        season->seasonStartTime = times.begin;
        season->seasonEndTime = times.end;
        season->activeSeasonEndTime = times.activeEnd;
        if (PaymentOffer::IsTrainingPack(offer->id))
            season->trainingQuestMaxCount =
                MakeShared<TrainingQuestCount>(visit.player.Read<TrainingOfDay>().trainingQuestMaxCount);
        answer.seasonEndTimeData = season;
    }
    return answer;
}

// StartPurchase has saved nothing, so there is nothing to undo.
static void NoteCancel(Visit&, const PaymentStartCancelParams&) {}

static void NoteTrouble(Visit&, const PaymentSendLogParams& request)
{
    Log::Info("server: a purchase has trouble, " + request.logKey + ": " + request.logMessage);
}

void AddPaymentAnswers(Api& api)
{
    api.Add("payment/item_list", ListProducts);
    api.Add("payment/start", StartPurchase);
    api.Add("payment/cancel", NoteCancel);
    api.Add("payment/finish", FinishPurchase);
    api.Add("payment/send_log", NoteTrouble);
}
