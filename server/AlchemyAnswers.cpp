// Gold for jewels: each purchase of a day costs more and brings more, luck adds to it, and some gifts come along.
#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/ShopRecords.h"
#include "outgame/store/GoldRequests.h"
#include "server/Api.h"
#include "server/Days.h"
#include "server/MasterBook.h"
#include "server/Rewards.h"

namespace {

// Read once and written once, so jewels, gold and the count of the day change together.
struct GoldBuyer {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    ::UserJewel userJewel;
    ::UserGold userGold;
    ::Shop shop;
};

// The last purchase. Home tells of it in case that its answer got lost.
struct LastPurchase {
    void Fields(FieldList& list);

    List<int> gold;
    int paidJewel = 0, freeJewel = 0;
    List<AlchemyReward> alchemyRewardList;
    int64_t alchemyRewardTime = 0;
};

}

FIELDS(GoldBuyer, userInfo, userJewel, userGold, shop)
FIELDS(LastPurchase, gold, paidJewel, freeJewel, alchemyRewardList, alchemyRewardTime)

// So many of a hundred purchases bring this as well.
static constexpr struct {
    // Each gift is drawn for itself, so one purchase can bring none of them or all three.
    int share, id, count;
} GIFTS[] = {{40, 23001, 3}, {30, 20001, 2}, {20, 90005, 1}};
// The shares lie one after another: of the numbers 0 to 99, the first 5 bring 200 percent, the
// next 20 bring 50, the next 40 bring 20, and the remaining 35 nothing.
static constexpr struct {
    int share, percent;
} BONUSES[] = {{5, 200}, {20, 50}, {40, 20}};

// For 1000 gold and a draw of 12, the first share is passed, 12 - 5 = 7 falls into the second, and
// 500 gold are added.
static int BonusFor(int gold, Random& luck)
{
    int rest = luck.Int(0, 100);
    for (auto [share, percent] : BONUSES) {
        if (rest < share)
            return gold * percent / 100;
        rest -= share;
    }
    return 0;
}

// The draw comes before Give, so a gift that isn't won is never handed out, and one that Give
// turns down is left out of the answer. The stock is read after giving and includes the gift.
static AlchemyReward GiftsFor(Visit& visit, Random& luck)
{
    AlchemyReward gifts;
    for (auto [share, id, count] : GIFTS) {
        InventoryInfo gift{.Id = id, .Type = eInventoryType::Item, .Count = count, .Received = count};
        if (luck.Int(0, 100) >= share || !Rewards::Give(visit.player, gift))
            continue;
        gift.Stock = Rewards::StockOf(visit.player, gift);
        gifts.RewardInfoList.Add(gift);
    }
    return gifts;
}

// The jewels are of one kind, and enough for all purchases together.
static ShopAlchemyReceiveParam BuyGold(Visit& visit, const ShopAlchemyPostParam& request)
{
    auto buyer = visit.player.Read<GoldBuyer>();
    // This and jewels below refer into buyer; what is changed through them is stored by
    // Write(buyer), and lost if a refusal comes first.
    Alchemy& today = *buyer.shop.Alchemy;
    bool isPaid = request.payOrFree == static_cast<int>(AlchemyRewardData::JewelType::Paid);
    int& jewels = isPaid ? buyer.userJewel.Jewel : buyer.userJewel.FreeJewel;
    if (jewels != request.currentCurrencyNum)
        throw Refusal("Your jewels have changed in the meantime.");
    // With 20 purchases a day and 18 made, at most 2 pass.
    if (request.multipleCount < 1 || request.multipleCount > today.MaxCount - today.ExecCount)
        throw Refusal("You can't buy so much gold today.");

    MasterBook book;
    int ofLevel = book.NumberOf("SELECT initial_get_gold_count FROM goldset_data_teamlevel WHERE team_level = ",
                                buyer.userInfo.TeamLevel);
    ShopAlchemyReceiveParam answer;
    int price = 0, atLeast = 0;
    int sure = 0;   // as much of each purchase as the first one brings at least
    for (int i = 0; i < request.multipleCount; i++) {
        int number = ++today.ExecCount;
        int cost = book.NumberOf("SELECT use_jewel_count FROM goldset_data WHERE buy_count = ", number);
        // No price for this number means that the table ends before the day's limit does.
        if (cost == 0)
            throw Refusal("You can't buy so much gold today.");
        int gold = ofLevel + book.NumberOf("SELECT get_gold_count FROM goldset_data WHERE buy_count = ", number);
        price += cost;
        atLeast += gold;
        sure = i == 0 ? gold : sure;
        // The seed depends on player, day and number of the purchase, so asking again after a
        // refusal draws the same luck. Multiplying by MaxCount keeps the days apart: with 20, day
        // 100 takes 2001 to 2020 and day 101 starts at 2021.
        Random luck(visit.player.viewerId + static_cast<int>(DayOf(visit.time)) * today.MaxCount + number);
        answer.Gold.Add(gold + BonusFor(gold, luck));
        answer.AlchemyRewardList.Add(GiftsFor(visit, luck));
        answer.FreeGold += answer.Gold.Last();
    }
    if (jewels < price)
        throw Refusal("You haven't got enough jewels for this.");
    int room = Rewards::RoomFor(visit.player, {.Type = eInventoryType::Gold});
    if (atLeast > room)   // as the game reckons it; luck may lead above it
        throw Refusal("You can't carry that much gold.");
    jewels -= price;
    // FreeGold holds the whole sum until here. If three paid purchases bring 1000, 1100 and 1200
    // gold, 3 * 1000 count as paid and the other 300 as free. With free jewels all of it is free
    // gold.
    answer.PaidGold = isPaid ? sure * request.multipleCount : 0;
    answer.FreeGold -= answer.PaidGold;
    buyer.userGold.GoldIdPay += answer.PaidGold;
    buyer.userGold.GoldIdFree += answer.FreeGold;
    visit.player.Write(buyer);

    answer.TeamLevel = buyer.userInfo.TeamLevel;
    (isPaid ? answer.PaidJewel : answer.FreeJewel) = price;
    answer.Alchemy = buyer.shop.Alchemy;
    answer.UserJewel = MakeShared<UserJewel>(buyer.userJewel);
    answer.UserGold = MakeShared<UserGold>(buyer.userGold);
    answer.AlchemyRewardTime = visit.time;
    // Carries the same time as the answer, so both tell of the same purchase.
    visit.player.Write(
        LastPurchase{answer.Gold, answer.PaidJewel, answer.FreeJewel, answer.AlchemyRewardList, visit.time});
    return answer;
}

void AddAlchemyAnswers(Api& api) { api.Add("shop/alchemy", BuyGold); }
