/*
 * Runs the shops of one player: what lies in them, what it costs, and what he has bought. The
 * constructor reads his Books, renews each open shop whose time has come, and adds the trader
 * last. Buying and resetting change the shared ShopInfo objects inside these books, which last
 * only once Save has written them, whereas payments and goods go to the player's other records at
 * once. A purchase runs through finding the place, checking it, Pay and HandOver, and a Refusal
 * ends it at any of these steps. MeetTrader stands apart, as it makes and saves a Market of its
 * own.
 */
#include "server/Market.h"

#include "core/util/Random.h"
#include "data/eCurrencyId.h"
#include "data/eSystemId.h"
#include "outgame/shop/ShopRequests.h"
#include "server/Days.h"
#include "server/Household.h"
#include "server/Rewards.h"

namespace {

struct JewelCase {
    void Fields(FieldList& list);

    ::UserJewel userJewel;
};

}

FIELDS(JewelCase, userJewel)
FIELDS(Market::Stalls, shops, lastSlot, wins, traderKnown)
FIELDS(Market::Books, Optional(market), Optional(limitedShop))

static constexpr int64_t DAY = TimeUtil::DAY_SECOND;

// What each shop takes, how long its goods stay, and what it costs to have others at once. Goods that change are asked for
// by the player's level: type, id, how many, and their price; those that come back also tell how many there are.
struct Market::Counter {
    eSystemId shop;
    eCurrencyId currency;
    // In seconds, counted in fixed spans by EndOf: DAY / 4 means new goods four times a day.
    int64_t staysFor;
    int resetCost;
    // INVALID_VALUE means that the goods can't be changed by paying; Reset refuses then.
    eCurrencyId resetCurrency;
    int changing;   // how many of its goods change
    // A query with the four columns that Offer reads. The player's level takes the place of {0};
    // goods that don't depend on it still mention it in a condition.
    const char* goods;
    // Has a fifth column for how often one can buy: (2, 20003, 5, 30, 3) offers five pieces of
    // item 20003 for 30, three times.
    const char* stock = nullptr;
};

// The order here is that of the list in Shops. The memory piece shop never runs its query: Fill
// returns before that, and FillWithMemories finds its goods.
const Market::Counter Market::COUNTERS[] = {
    {eSystemId::NORMAL_SHOP, eCurrencyId::GoldIdAll, DAY / 4, 20, eCurrencyId::AllJewel, 9,
     "SELECT 4, equipment_id, 1, 20 * sale_price FROM equipment_data WHERE NOT craft_flg AND require_level <= {0}"
     " UNION ALL SELECT 2, item_id, 5, 25 * price FROM item_data WHERE item_type IN (1, 3) AND price > 0"},
    {eSystemId::ARENA_SHOP, eCurrencyId::ArenaCoin, DAY, 50, eCurrencyId::ArenaCoin, 5,
     "SELECT 2, 30000 + unit_id / 100, 5, 250 FROM unit_data WHERE unit_id % 100 = 1 AND {0} > 0"},
    {eSystemId::GRAND_ARENA_SHOP, eCurrencyId::GrandArenaCoin, DAY, 50, eCurrencyId::GrandArenaCoin, 5,
     "SELECT 2, 30000 + unit_id / 100, 10, 480 FROM unit_data WHERE unit_id % 100 = 1 AND {0} > 0"},
    {eSystemId::EXPEDITION_SHOP, eCurrencyId::DungeonCoin, DAY, 50, eCurrencyId::DungeonCoin, 5,
     "SELECT 2, 30000 + unit_id / 100, 5, 250 FROM unit_data WHERE unit_id % 100 = 1 AND {0} > 0"
     " UNION ALL SELECT 4, equipment_id, 1, 30 * promotion_level FROM equipment_data WHERE require_level <= {0}"},
    {eSystemId::CLAN_BATTLE_SHOP, eCurrencyId::ClanCoin, DAY, 50, eCurrencyId::ClanCoin, 5,
     "SELECT 2, 30000 + unit_id / 100, 5, 200 FROM unit_data WHERE unit_id % 100 = 1 AND {0} > 0"
     " UNION ALL VALUES (2, 20003, 3, 60), (2, 22003, 3, 80), (2, 23001, 10, 60)"},
    {eSystemId::MEMORY_PIECE_SHOP, eCurrencyId::MemoryPieceCoin, DAY, 0, eCurrencyId::INVALID_VALUE, 0, ""},
    {eSystemId::COUNTER_STOP_SHOP, eCurrencyId::CounterStopCoin, DAY, 10, eCurrencyId::CounterStopCoin, 5,
     "SELECT 4, equipment_id, 1, 20 * promotion_level FROM equipment_data WHERE require_level <= {0}",
     "VALUES (2, 20003, 5, 30, 3), (2, 22003, 5, 40, 3), (2, 23001, 10, 50, 2)"},
};

// Knows what others don't have yet, and is cheaper.
const Market::Counter Market::TRADER = {
    eSystemId::LIMITED_SHOP,
    eCurrencyId::GoldIdAll,
    DAY,
    0,
    eCurrencyId::INVALID_VALUE,
    8,
    "SELECT 4, equipment_id, 1, 15 * sale_price FROM equipment_data WHERE require_level <= {0} + 8"
    " UNION ALL VALUES (2, 20003, 3, 6000), (2, 22003, 3, 9000), (2, 23001, 10, 5000)"};

static int64_t EndOf(int64_t time, int64_t staysFor)
{
    // Gives the next boundary, strictly after the time. With spans of 21600 seconds, 50000 seconds
    // after DAY_BEGINS gives 50000 / 21600 = 2, so the end is 3 * 21600 = 64800 after it. Exactly
    // 43200 gives 64800 as well.
    return ((time - DAY_BEGINS) / staysFor + 1) * staysFor + DAY_BEGINS;
}

Shared<ShopInfo> Market::Known(const List<Shared<ShopInfo>>& shops, const Counter& counter) const
{
    for (const Shared<ShopInfo>& shop : shops)
        if (eSystemId(shop->SystemId) == counter.shop)
            return shop;
    auto shop = MakeShared<ShopInfo>();
    shop->SystemId = static_cast<int>(counter.shop);
    return shop;
}

Market::Market(Visit& visit)
    : visit(visit), level(visit.player.Read<Profile>().userInfo.TeamLevel), books(visit.player.Read<Books>())
{
    constexpr int MEETINGS = 3;
    // The list is built anew from the old one, so a shop that isn't open for his level drops out,
    // along with what was known of it.
    List<Shared<ShopInfo>> known = std::move(books.market.shops);
    books.market.shops.Clear();
    for (const Counter& counter : COUNTERS) {
        if (!IsOpen(counter.shop))
            continue;
        Shared<ShopInfo> shop = Known(known, counter);
        if (visit.time >= shop->NextRenewalTime) {
            shop->NextRenewalTime = EndOf(visit.time, counter.staysFor);
            shop->ResetCount = 0;
            Fill(*shop, counter);
        }
        // Done on each visit and not just on renewal, so that a character who has joined since
        // finds a place at once.
        if (counter.shop == eSystemId::MEMORY_PIECE_SHOP)
            FillWithMemories(*shop);
        books.market.shops.Add(shop);
    }
    if (!IsOpen(TRADER.shop))
        return;
    Shared<ShopInfo> trader = Known(known, TRADER);
    // The notice goes when her hour is over. While she is WAITING no closing time has been set for
    // that first meeting, and the notice must stay until GreetTrader.
    if (visit.time >= trader->CloseTime && books.market.traderKnown != WAITING)
        books.limitedShop.Clear();
    // A new day only gives back her meetings. Her goods change in UnpackTrader, when she really
    // comes.
    if (visit.time >= trader->NextRenewalTime) {
        trader->NextRenewalTime = EndOf(visit.time, TRADER.staysFor);
        trader->RemainingAppearCount = trader->MaxAppearNum = MEETINGS;
    }
    books.market.shops.Add(trader);
}

void Market::UnpackTrader(ShopInfo& trader)
{
    // Starts the count towards her next visit. Wins during her hour already count for it.
    books.market.wins = 0;
    trader.RemainingAppearCount--;
    trader.CloseTime = visit.time + TimeUtil::HOUR_SECOND;
    Fill(trader, TRADER);
    books.limitedShop = {MakeShared<LimitedShop>(LimitedShop{trader.SystemId, trader.CloseTime})};
}

List<Shared<LimitedShop>> Market::MeetTrader(Visit& visit, int wins)
{
    constexpr int WINS_BETWEEN = 3;
    // This Market is saved below, so the caller has nothing to save. The wins are kept even when
    // she doesn't come.
    Market market(visit);
    if (!market.IsOpen(TRADER.shop))
        return {};
    Shared<ShopInfo> trader = market.Find(TRADER.shop);
    Stalls& stalls = market.books.market;
    stalls.wins += wins;
    if (stalls.traderKnown == UNKNOWN) {
        // The first meeting is merely announced, with 0 as its closing time. Her goods and her
        // hour wait for GreetTrader, so she can't leave before he has seen her.
        stalls.traderKnown = WAITING;
        market.books.limitedShop = {MakeShared<LimitedShop>(LimitedShop{trader->SystemId, 0})};
    } else if (stalls.traderKnown == KNOWN && visit.time >= trader->CloseTime && trader->RemainingAppearCount > 0 &&
               stalls.wins >= WINS_BETWEEN) {
        market.UnpackTrader(*trader);
    }
    market.Save();
    return market.books.limitedShop;
}

void Market::GreetTrader()
{
    // Greeting her again changes nothing; otherwise each greeting would use up a meeting and bring
    // new goods.
    if (books.market.traderKnown != WAITING)
        return;
    books.market.traderKnown = KNOWN;
    UnpackTrader(*Find(TRADER.shop));
}

void Market::SendTraderAway(int64_t closeTime)
{
    Shared<ShopInfo> trader = Find(TRADER.shop);
    // A request that names another closing time is about an earlier visit and must not end the
    // present one.
    if (trader->CloseTime != closeTime || visit.time >= closeTime)
        return;   // she has gone by herself
    // A time in the past closes the stall for Buy, and lets MeetTrader bring her back after enough
    // wins if she has meetings left.
    trader->CloseTime = visit.time - 1;
    books.limitedShop.Clear();
}

bool Market::IsOpen(eSystemId shop)
{
    // One row at or below his level is enough. A shop without a row in this table stays closed.
    Query row = book.master.Query("SELECT 1 FROM content_release_data WHERE team_level <= " + std::to_string(level) +
                                  " AND system_id = " + std::to_string(static_cast<int>(shop)));
    return row.Step();
}

ShopItem& Market::Offer(ShopInfo& shop, eCurrencyId currency, const Query& good, int column)
{
    auto item = MakeShared<ShopItem>();
    // The number comes from the saved books and goes on across all shops that use Offer, so it
    // must never be set back.
    item->SlotId = ++books.market.lastSlot;
    item->Type = eInventoryType(good.GetInt(column));
    item->ItemId = good.GetInt(column + 1);
    item->Num = good.GetInt(column + 2);
    item->Price = MakeShared<Price>(Price{static_cast<int>(currency), good.GetInt(column + 3)});
    shop.ItemList.Add(item);
    return *item;
}

static bool Has(const ShopInfo& shop, int itemId)
{
    // Goes by the id alone: the same item in another quantity or at another price counts as there
    // already.
    for (const Shared<ShopItem>& item : shop.ItemList)
        if (item->ItemId == itemId)
            return true;
    return false;
}

// What it always has for players of his level comes first.
void Market::Fill(ShopInfo& shop, const Counter& counter)
{
    constexpr int PLACES = 10, COLUMNS = 4;
    shop.ResetCost = counter.resetCost;
    shop.ResetCostId = static_cast<int>(counter.resetCurrency);
    if (counter.shop == eSystemId::MEMORY_PIECE_SHOP)
        return;   // its goods stay
    // Goods from Offer have no renewal time of their own and go. Those from FillWithStock carry
    // one and stay until then, with their count of purchases, so paying for a reset doesn't refill
    // them.
    shop.ItemList.RemoveAll([this](const Shared<ShopItem>& item) { return item->RenewalTime <= visit.time; });
    // All the stock ends at the same time, so an empty list means that its week is over or that
    // the shop is new.
    if (counter.stock && shop.ItemList.IsEmpty())
        FillWithStock(shop, counter);
    // The id is built from the shop's number: 201 would give (201 + 1000) * 1000 + 1 = 1201001. An
    // upper level of -1 means there is none.
    Query standing = book.master.Query(
        "SELECT " + MasterBook::Columns("reward_type_N, reward_id_N, reward_count_N, price_N", PLACES) +
        " FROM fix_lineup_group_set WHERE lineup_group_set_id = " + std::to_string((shop.SystemId + 1000) * 1000 + 1) +
        " AND team_level_from <= " + std::to_string(level) +
        " AND (team_level_to = -1 OR team_level_to >= " + std::to_string(level) + ")");
    while (standing.Step())
        for (int place = 0; place < PLACES; place++)
            if (standing.GetInt(COLUMNS * place + 1) != 0)
                Offer(shop, counter.currency, standing, COLUMNS * place);

    Query changing = book.master.Query("SELECT * FROM (" + Format(counter.goods, level) + ") ORDER BY random()");
    // The end is fixed before anything is added: with three goods in stock, two standing ones and
    // five that change, it is ten. Goods already there are passed over without taking a place, and
    // the shop has fewer if the query runs out.
    for (int end = shop.ItemList.Count() + counter.changing; shop.ItemList.Count() < end && changing.Step();)
        if (!Has(shop, changing.GetInt(1)))
            Offer(shop, counter.currency, changing, 0);
}

// Some goods can be bought several times, and are back after a week.
void Market::FillWithStock(ShopInfo& shop, const Counter& counter)
{
    Query goods = book.master.Query(counter.stock);
    while (goods.Step()) {
        ShopItem& item = Offer(shop, counter.currency, goods, 0);
        item.SeqId = shop.ItemList.Count();
        item.StockCount = goods.GetInt(4);
        item.PurchaseCount = 0;
        item.RenewalTime = static_cast<int>(EndOf(visit.time, 7 * DAY));
    }
}

static constexpr int MEMORY_PRICES = 1;   // the price group

// How much one costs as the how many-th, and up to which one
static std::pair<int, int> MemoryPrice(MasterBook& book, int count)
{
    // Returns the price and the last purchase it holds for. If a step went from 21 to 40 at a
    // price of 2, a count of 25 would give {2, 40}. A negative end means no limit and becomes
    // 999999.
    std::string number = std::to_string(count);
    Query step = book.master.Query("SELECT count, iif(buy_count_to < 0, 999999, buy_count_to) AS last"
                                   " FROM shop_static_price_group WHERE price_group_id = " +
                                   std::to_string(MEMORY_PRICES) + " AND buy_count_from <= " + number +
                                   " AND last >= " + number);
    if (!step.Step())
        throw Refusal("This isn't sold any more.");
    return {step.GetInt(0), step.GetInt(1)};
}

// Those of his characters. How often he has bought each stays known for good.
void Market::FillWithMemories(ShopInfo& shop)
{
    Household home(visit);
    for (const UnitData& unit : home.Units()) {
        int memory = book.NumberOf("SELECT unit_material_id FROM unit_rarity WHERE unit_id = ", unit.Id);
        // What is already there is left alone, as its entry holds how often he has bought it and
        // the price he has reached.
        if (memory == 0 || Has(shop, memory))
            continue;
        auto item = MakeShared<ShopItem>();
        // The id itself serves as the place, so it stays the same from visit to visit and lastSlot
        // isn't needed.
        item->SlotId = item->ItemId = memory;
        item->Type = eInventoryType::Item;
        item->Num = 1;
        item->ExchangeCount = 0;
        item->PriceGroup = MEMORY_PRICES;
        item->Price =
            MakeShared<Price>(Price{static_cast<int>(eCurrencyId::MemoryPieceCoin), MemoryPrice(book, 1).first});
        shop.ItemList.Add(item);
    }
}

Shared<ShopInfo> Market::Find(eSystemId shop) const
{
    // The caller shares the object with the books, so what he changes in it is kept by Save.
    for (const Shared<ShopInfo>& open : Shops())
        if (eSystemId(open->SystemId) == shop)
            return open;
    throw Refusal("This shop is closed.");
}

// Both tests rely on the order of the enum: gold from GoldIdAll up, jewels from AllJewel to just
// below it, and below that the coins, which are held as items.
static bool IsGold(eCurrencyId currency) { return currency >= eCurrencyId::GoldIdAll; }
static bool IsJewel(eCurrencyId currency) { return !IsGold(currency) && currency >= eCurrencyId::AllJewel; }

int64_t Market::Holding(eCurrencyId currency) const
{
    if (IsGold(currency)) {
        Shared<UserGold> purse = Household(visit).Purse();
        // Paid and free gold count together. Widening the first one keeps the sum from overflowing
        // an int.
        return int64_t(purse->GoldIdPay) + purse->GoldIdFree;
    }
    if (!IsJewel(currency))
        return Rewards::StockOf(visit.player, Rewards::Coins(currency));
    UserJewel jewels = visit.player.Read<JewelCase>().userJewel;
    return int64_t(jewels.Jewel) + jewels.FreeJewel;
}

// Who was shown another sum doesn't know yet what he has bought: the same request may have come twice.
void Market::Pay(eCurrencyId currency, int64_t price, int shown)
{
    int64_t held = Holding(currency);
    // If he had 500 and paid 200, a repeated request still shows 500 while he holds 300, and it
    // ends here instead of paying twice.
    if (held != shown)
        throw Refusal("What you have has changed in the meantime.");
    if (held < price)
        throw Refusal("You can't afford this.");
    // Fits into an int, since the price is no more than what he holds, and that equals the int he
    // was shown.
    int sum = static_cast<int>(price);
    if (IsGold(currency)) {
        Household home(visit);
        home.PayGold(sum);
        home.Save();
    } else if (IsJewel(currency)) {
        auto jewels = visit.player.Read<JewelCase>();
        Rewards::PayJewels(jewels.userJewel, sum);
        visit.player.Write(jewels);
    } else {
        Rewards::Take(visit.player, Rewards::Coins(currency, sum));
    }
}

template <class Answer>
void Market::TellPurse(eCurrencyId currency, Answer& answer) const
{
    // Gold and jewels are told whatever he paid with; other coins are added as an item. It has to
    // come after the payment to tell what is left.
    answer.UserGold = Household(visit).Purse();
    answer.UserJewel = MakeShared<UserJewel>(visit.player.Read<JewelCase>().userJewel);
    if (IsGold(currency) || IsJewel(currency))
        return;
    InventoryInfo left = Rewards::Coins(currency);
    left.Stock = static_cast<int>(Holding(currency));
    answer.ItemData.Add(left);
}

void Market::HandOver(eCurrencyId currency, const List<InventoryInfo>& goods, ShopBuyReceiveParam& answer)
{
    if (!Rewards::Give(visit.player, goods))
        throw Refusal("You can't carry any more of this.");
    for (InventoryInfo good : goods) {
        // Asked after all goods have been given, so that the answer tells what he holds now.
        good.Stock = Rewards::StockOf(visit.player, good);
        answer.PurchaseList.Add(good);
    }
    TellPurse(currency, answer);
}

static ShopItem& ItemAt(const ShopInfo& shop, int slot)
{
    for (const Shared<ShopItem>& item : shop.ItemList)
        if (item->SlotId == slot)
            return *item;
    throw Refusal("There are other goods now.");
}

static InventoryInfo Take(ShopItem& item)
{
    if (item.IsSold())
        throw Refusal("This has been sold already.");
    // A negative stock means goods that are sold once. With a stock of 3 the count goes to 1, 2
    // and 3, and the third purchase marks it as sold. The same place twice in one request is
    // therefore refused for goods sold once.
    if (item.StockCount < 0 || ++item.PurchaseCount >= item.StockCount)
        item.Sold = static_cast<int>(ShopDefine::eTypeItemStatus::PURCHASED);
    return {.Id = item.ItemId, .Type = item.Type, .Count = item.Num};
}

void Market::Buy(eSystemId shopId, const List<int>& slots, int shownCurrency, ShopBuyReceiveParam& answer)
{
    Shared<ShopInfo> shop = Find(shopId);
    // Memory pieces have to go through BuyMemories, which checks their rising price and how many
    // he can use.
    if (slots.IsEmpty() || shopId == eSystemId::MEMORY_PIECE_SHOP)
        throw Refusal("There is nothing to buy.");
    if (shopId == TRADER.shop && visit.time >= shop->CloseTime)
        throw Refusal("The trader has moved on.");
    int64_t price = 0;
    List<InventoryInfo> goods;
    for (int slot : slots) {
        ShopItem& item = ItemAt(*shop, slot);
        // Marks the goods before they are paid for. The mark lies in the books alone, so a Refusal
        // from Pay that keeps the caller from saving leaves them unsold.
        goods.Add(Take(item));
        price += item.Price->CurrencyNum;
    }
    // The first price can speak for all, as Offer gives everything in one shop the same currency.
    auto currency = eCurrencyId(ItemAt(*shop, slots[0]).Price->CurrencyId);
    Pay(currency, price, shownCurrency);
    HandOver(currency, goods, answer);
}

void Market::Reset(eSystemId shopId, int shownCurrency, ShopResetReceiveParam& answer)
{
    Shared<ShopInfo> shop = Find(shopId);
    auto currency = eCurrencyId(shop->ResetCostId);
    if (currency == eCurrencyId::INVALID_VALUE)
        throw Refusal("There are no other goods.");
    Pay(currency, shop->ResetCost, shownCurrency);
    for (const Counter& counter : COUNTERS)
        if (counter.shop == shopId)
            Fill(*shop, counter);
    // The time of the next renewal stays as it was, so the new goods last no longer than the old
    // ones would have.
    shop->ResetCount++;
    answer.Shop = shop;
    TellPurse(currency, answer);
}

// For all the stars that are missing, and for the equipment that belongs to this character alone
int Market::MemoriesNeeded(int materialId)
{
    constexpr int PARTS = 10;
    Household home(visit);
    const UnitData& unit =
        home.UnitOf(book.NumberOf("SELECT unit_id FROM unit_rarity WHERE unit_material_id = ", materialId));
    // Adds up the stars above his present one; total() gives 0 instead of NULL when none are left.
    int needed = book.NumberOf("SELECT total(consume_num) FROM unit_rarity WHERE rarity > " +
                                   std::to_string(unit.UnitRarity) + " AND unit_id = ",
                               unit.Id);
    if (unit.UniqueEquipSlot.IsEmpty())
        return needed;
    const EquipSlot& own = unit.UniqueEquipSlot[0];
    bool isMade = own.IsSlot;
    for (const InventoryInfo& piece : home.Equipment())
        isMade |= piece.Id == own.Id;
    // The comparison is 1 or 0, so a part counts with its number only if it is this material. One
    // that needs 50 of it adds 50, another adds 0.
    std::string parts =
        "SELECT " + MasterBook::Columns("(item_id_N = " + std::to_string(materialId) + ") * consume_num_N", PARTS);
    std::string ofPiece = " AND equip_id = " + std::to_string(own.Id);
    // Once the piece is made, the condition 0 removes the crafting half. The other half adds the
    // steps from the present rank on, or from rank 1 while there is none.
    Query recipes = book.master.Query(
        parts + " FROM unique_equipment_craft WHERE " + (isMade ? "0" : "1") + ofPiece + " UNION ALL " + parts +
        " FROM unique_equipment_rankup WHERE unique_equip_rank >= " + std::to_string(std::max(1, own.Rank)) + ofPiece);
    while (recipes.Step())
        for (int i = 0; i < PARTS; i++)
            needed += recipes.GetInt(i);
    return needed;
}

void Market::BuyMemories(int slot, int purchases, int shownPrice, int shownCurrency, ShopBuyReceiveParam& answer)
{
    // The pointer from Find is gone after this line, but the books hold the same shop and keep the
    // item alive.
    ShopItem& item = ItemAt(*Find(eSystemId::MEMORY_PIECE_SHOP), slot);
    auto [price, last] = MemoryPrice(book, item.ExchangeCount + 1);
    // One purchase can't reach into the next price step: with 18 bought and a price that holds up
    // to 20, he can buy two at most.
    if (purchases < 1 || purchases > last - item.ExchangeCount || shownPrice != int64_t(price) * purchases)
        throw Refusal("The price has changed in the meantime.");
    InventoryInfo memories{.Id = item.ItemId, .Type = item.Type, .Count = item.Num * purchases};
    // What he already holds counts as well: if he needs 100 and has 95, he can get five more.
    if (Rewards::StockOf(visit.player, memories) + memories.Count > MemoriesNeeded(item.ItemId))
        throw Refusal("Your character has no use for so many.");
    Pay(eCurrencyId::MemoryPieceCoin, shownPrice, shownCurrency);
    item.ExchangeCount += purchases;
    // The next purchase may belong to a dearer step, so the price shown is looked up again.
    item.Price->CurrencyNum = MemoryPrice(book, item.ExchangeCount + 1).first;
    HandOver(eCurrencyId::MemoryPieceCoin, {memories}, answer);
}
