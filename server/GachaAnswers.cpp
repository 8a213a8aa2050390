// The gachas that are open, and what is drawn from them.
#include "core/time/TimeUtil.h"
#include "core/util/Random.h"
#include "data/CurrencyRecords.h"
#include "data/GachaInfo.h"
#include "data/UnitData.h"
#include "data/UnitUtility.h"
#include "data/UserRecords.h"
#include "data/eCurrencyId.h"
#include "engine/base/Text.h"
#include "outgame/gacha/GachaRequests.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "server/Api.h"
#include "server/Days.h"
#include "server/Draws.h"
#include "server/Lessons.h"
#include "server/MasterBook.h"
#include "server/Presents.h"
#include "server/Rewards.h"

#include <mutex>
#include <sstream>

namespace {

// Of a thousand draws. The last of ten has two stars at least. Half of those with three bring a guest of honour.
constexpr struct {
    // Both columns must add up to 1000: 25 + 180 + 795, and 25 + 975 + 0 for the last of ten.
    int stars, rate, lastRate;
    int chips;   // for who is there already
} RATES[] = {{3, 25, 25, 50}, {2, 180, 975, 10}, {1, 795, 0, 1}};
constexpr int POINTS_FOR_A_UNIT = 200;

// No money: the game takes none from a draw.
constexpr struct {
    eInventoryType type;
    // The weights are per cent and must add up to 100, or DrawLooseChange can run past the end of
    // the table.
    int id, count, weight;
} LOOSE_CHANGE[] = {
    {eInventoryType::Item, 22001, 2, 25},     {eInventoryType::Item, 22002, 1, 5},
    {eInventoryType::Item, 20001, 2, 30},     {eInventoryType::Item, 20002, 1, 15},
    {eInventoryType::Item, 20003, 1, 5},      {eInventoryType::Item, 23001, 1, 10},
    {eInventoryType::Equip, 100022, 1, 5},    {eInventoryType::Equip, 100025, 1, 5},
};

// Ten draws, once only
bool IsOnce(int gachaId)
{
    auto type = GachaUtility::GetGachaType(gachaId);
    return type == GachaDefine::eGachaType::START_DASH || type == GachaDefine::eGachaType::LEGEND;
}

// Points go to one exchange at a time, that of the newest gacha which has one. The draws for beginners bring some, too.
void ChooseExchange(const List<Shared<GachaParameter>>& gachas)
{
    // OpenAt lists the newest gacha first, so the first exchange that isn't 0 wins. With 0, 12 and
    // 11 it is 12; the gacha with 11 then gets 0 and brings no points, while one for beginners
    // gets 12 whatever it had.
    int exchange = 0;
    for (const auto& gacha : gachas)
        exchange = exchange ? exchange : gacha->ExchangeId;
    for (const auto& gacha : gachas) {
        bool isForBeginners = GachaUtility::GetGachaType(gacha->Id) == GachaDefine::eGachaType::START_DASH;
        gacha->ExchangeId = isForBeginners || gacha->ExchangeId == exchange ? exchange : 0;
    }
}

struct GachaUse {
    void Fields(FieldList& list);

    // Of a gacha or of a campaign: CampaignLeft keeps its counts in the same list.
    int gachaId = 0;
    int64_t time = 0;   // of the last one that was free or cheaper
    int freeTimes = 0, discountTimes = 0;
};

struct GachaBook : MasterBook {
    int Number(int gachaId, const std::string& column)
    {
        return NumberOf("SELECT " + column + " FROM gacha_data WHERE gacha_id = ", gachaId);
    }

    // Reads all gachas and keeps those whose time has come, with both ends included. The order by
    // falling id is what ChooseExchange relies on.
    List<Shared<GachaParameter>> OpenAt(int64_t time)
    {
        Query rows = master.Query("SELECT gacha_id, gacha_cost_type, price, discount_price, ticket_id, ticket_id_10,"
                                  " exchange_id, free_gacha_interval_time, start_time, end_time FROM gacha_data"
                                  " ORDER BY gacha_id DESC");
        List<Shared<GachaParameter>> gachas;
        while (rows.Step()) {
            auto gacha = MakeShared<GachaParameter>();
            gacha->Id = rows.GetInt(0);
            // A gacha of type NORMAL is free whatever its cost type says, and gives loose change
            // instead of characters.
            bool isFree = GachaUtility::GetGachaType(gacha->Id) == GachaDefine::eGachaType::NORMAL;
            gacha->Type = isFree ? eGachaType::FreeOnly : static_cast<eGachaType>(rows.GetInt(1));
            gacha->CostNumSingle = rows.GetInt(2);
            gacha->DiscountPrice = rows.GetInt(3);
            gacha->TicketId = rows.GetInt(4);
            gacha->TicketId10 = rows.GetInt(5);
            gacha->ExchangeId = rows.GetInt(6);
            gacha->FreeGachaIntervalTime = rows.GetInt(7);
            gacha->StartTime = TimeUtil::ToUnixTime(rows.GetText(8));
            gacha->EndTime = TimeUtil::ToUnixTime(rows.GetText(9));
            if (gacha->StartTime <= time && time <= gacha->EndTime)
                gachas.Add(gacha);
        }
        // Recommends the two newest characters with three stars for a gacha that can be used once,
        // and the line-up of the exchange for the others. This has to come before ChooseExchange,
        // which may set the exchange's id to 0.
        for (const auto& gacha : gachas)
            for (int unit : UnitsOf(IsOnce(gacha->Id)
                                        ? "SELECT unit_id FROM unit_data WHERE rarity = 3 ORDER BY unit_id DESC LIMIT 2"
                                        : "SELECT unit_id FROM gacha_exchange_lineup WHERE exchange_id = " +
                                              std::to_string(gacha->ExchangeId)))
                gacha->RecommendUnit.Add({unit, gacha->RecommendUnit.Count() + 1});
        ChooseExchange(gachas);
        return gachas;
    }

    List<int> UnitsOf(const std::string& question)
    {
        Query rows = master.Query(question);
        List<int> units;
        while (rows.Step())
            units.Add(rows.GetInt(0));
        return units;
    }

    int StarsOf(int unitId) { return NumberOf("SELECT rarity FROM unit_data WHERE unit_id = ", unitId); }

    // The free draws of a day; the id is 0 while there is no campaign.
    CampaignGachaInfo CampaignAt(int64_t time)
    {
        Query row = master.Query("SELECT campaign_id, freegacha_1, freegacha_10 FROM campaign_freegacha WHERE " +
                                 During(time));
        if (!row.Step())
            return {};
        return {.CampaignId = row.GetInt(0), .Fg1ExecCnt = row.GetInt(1), .Fg10ExecCnt = row.GetInt(2)};
    }
};

// What draws touch
struct Collector {
    // A copy of a part of the player's record. What is changed in it lasts only after it is
    // written back.
    void Fields(FieldList& list);

    UserJewel userJewel;
    List<Shared<UnitData>> unitList;
    List<Shared<UserChara>> userCharaInfo;
    GachaPointInfo gachaPointInfo;
    List<GachaUse> gachaUses;
    // Goes into the seed of the luck in GachaExec, so that the next draws differ from the last
    // ones.
    int gachaDraws = 0;

    GachaUse& UseOf(int gachaId, int64_t now);
    CampaignGachaInfo CampaignLeft(GachaBook& book, int64_t now);
    bool Has(int unitId) const;
    bool Knows(int charaId) const;
};

}

FIELDS(GachaUse, gachaId, time, freeTimes, discountTimes)
FIELDS(Collector, userJewel, unitList, userCharaInfo, Optional(gachaPointInfo), Optional(gachaUses),
       Optional(gachaDraws))

GachaUse& Collector::UseOf(int gachaId, int64_t now)
{
    for (GachaUse& use : gachaUses)
        if (use.gachaId == gachaId) {
            // A new day starts the counts again at 0. Gachas that can be used once keep theirs, or
            // they would be open again tomorrow.
            if (!IsOnce(gachaId) && DayOf(use.time) != DayOf(now))
                use = {.gachaId = gachaId, .time = now};
            return use;
        }
    gachaUses.Add({.gachaId = gachaId, .time = now});
    return gachaUses[gachaUses.Count() - 1];
}

// Its single draws are counted as free ones, its tens as cheaper ones, under the campaign's id.
CampaignGachaInfo Collector::CampaignLeft(GachaBook& book, int64_t now)
{
    // The book gives what the campaign allows, and the uses are taken off: 3 single draws with 1
    // used leave 2. Without a campaign the id and the allowance are 0, so nothing is left to draw.
    CampaignGachaInfo campaign = book.CampaignAt(now);
    const GachaUse& use = UseOf(campaign.CampaignId, now);
    campaign.Fg1ExecCnt -= use.freeTimes;
    campaign.Fg10ExecCnt -= use.discountTimes;
    return campaign;
}

bool Collector::Has(int unitId) const
{
    for (const auto& unit : unitList)
        if (unit->Id == unitId)
            return true;
    return false;
}

bool Collector::Knows(int charaId) const
{
    for (const auto& chara : userCharaInfo)
        if (chara->CharaId == charaId)
            return true;
    return false;
}

// Guards orderedUnits, which belongs to the whole server: whichever player draws next takes the
// first one.
static std::mutex orderLock;
static List<int> orderedUnits;

void Draws::Order(const std::string& units)
{
    std::istringstream words(units);
    List<int> order;
    for (std::string word; words >> word;) {
        int unitId = ParseInt(word).value_or(0);
        // Both a word that is no number and an unknown id end up with 0 stars and are refused. The
        // old order stays until all words have been checked.
        if (GachaBook().StarsOf(unitId) == 0)
            throw std::invalid_argument("nobody can be drawn as '" + word + "'");
        order.Add(unitId);
    }
    std::lock_guard guard(orderLock);
    orderedUnits = order;
}

// 0: whoever comes
static int TakeOrderedUnit()
{
    std::lock_guard guard(orderLock);
    if (orderedUnits.IsEmpty())
        return 0;
    int unitId = orderedUnits[0];
    orderedUnits.RemoveAt(0);
    return unitId;
}

// Points last as long as a gacha that brings them. He gets star chips for the others.
static Shared<GachaPointReset> ForgetPoints(Visit& visit, Collector& player, const List<Shared<GachaParameter>>& open)
{
    constexpr int LOST_POINTS_MESSAGE = 6;
    GachaPointInfo& points = player.gachaPointInfo;
    // Points stay as long as one of the open gachas still leads to their exchange.
    for (const auto& gacha : open)
        if (gacha->ExchangeId == points.ExchangeId)
            return nullptr;
    if (points.CurrentPoint == 0)
        return nullptr;
    // Copied first, since points refers into the player and is emptied below. Each point becomes
    // one chip: 37 points bring 37.
    auto lost = MakeShared<GachaPointReset>(GachaPointReset{points.ExchangeId, points.CurrentPoint});
    Presents::Add(visit,
                  {.Id = static_cast<int>(eCurrencyId::MemoryPieceCoin),
                   .Type = eInventoryType::Item,
                   .Count = points.CurrentPoint},
                  LOST_POINTS_MESSAGE);
    points = {};
    // Written at once, because GachaIndex doesn't write the player itself.
    visit.player.Write(player);
    return lost;
}

static GachaIndexReceiveParam GachaIndex(Visit& visit, const GachaIndexPostParam&)
{
    GachaBook book;
    auto player = visit.player.Read<Collector>();
    GachaIndexReceiveParam answer;
    answer.GachaInfo = book.OpenAt(visit.time);
    answer.Nngtime = 1;
    for (const auto& gacha : answer.GachaInfo) {
        const GachaUse& use = player.UseOf(gacha->Id, visit.time);
        gacha->FreeExecTimes = use.freeTimes;
        gacha->DiscountExecTimes = use.discountTimes;
        gacha->LastFreeGachaTime = gacha->LastDiscountGachaTime = use.time;
    }
    // Works only after the loop above has filled in the counts. PayFor marks a gacha of this kind
    // as used through its discount times.
    answer.GachaInfo.RemoveAll([](const Shared<GachaParameter>& gacha) {
        return IsOnce(gacha->Id) && gacha->DiscountExecTimes > 0;
    });
    answer.GachaPointReset = ForgetPoints(visit, player, answer.GachaInfo);
    CampaignGachaInfo campaign = player.CampaignLeft(book, visit.time);
    if (campaign.CampaignId != 0)
        answer.CampaignInfo = MakeShared<CampaignGachaInfo>(campaign);
    return answer;
}

static void UseTicket(Visit& visit, int ticketId)
{
    // A ticket id of 0 means that this gacha takes none.
    if (ticketId == 0 || !Rewards::Take(visit.player, {.Id = ticketId, .Type = eInventoryType::Item, .Count = 1}))
        throw Refusal("You haven't got a ticket for this.");
}

static bool TakeFromCampaign(Visit& visit, Collector& player, GachaBook& book, const GachaParameter& gacha, bool isTen)
{
    CampaignGachaInfo left = player.CampaignLeft(book, visit.time);
    // The campaign covers only the gachas listed for it, so a count that is left isn't enough.
    bool isMeant = book.NumberOf("SELECT COUNT(*) FROM campaign_freegacha_data WHERE campaign_id = " +
                                     std::to_string(left.CampaignId) + " AND gacha_id = ",
                                 gacha.Id) > 0;
    if (!isMeant || (isTen ? left.Fg10ExecCnt : left.Fg1ExecCnt) <= 0)
        return false;
    // Looked up again, because CampaignLeft gives back a copy of the counts, and the use has to be
    // noted in the player.
    GachaUse& use = player.UseOf(left.CampaignId, visit.time);
    (isTen ? use.discountTimes : use.freeTimes)++;
    return true;
}

// A case that accepts the draw pays and returns; one that doesn't breaks off to the refusal at the
// end. Each checks the number of draws too, since GachaExec repeats its loop as often as the
// request says.
static void PayFor(Visit& visit, Collector& player, GachaBook& book, const GachaParameter& gacha,
                   const GachaExecPostParam& request)
{
    int count = request.gachaTimes;
    bool isUsual = count == 1 || count == GachaDefine::GACHA_PULL_MAX_COUNT;
    GachaUse& use = player.UseOf(gacha.Id, visit.time);
    switch (static_cast<eGachaDrawType>(request.drawType)) {
    case eGachaDrawType::Free:
        // The number of free draws is set in the master data and must be met exactly. Any use
        // today closes it until UseOf starts the counts again.
        if (gacha.Type != eGachaType::FreeOnly || count != book.Number(gacha.Id, "free_gacha_count") ||
            use.freeTimes > 0)
            break;
        use.freeTimes += count;
        return;
    case eGachaDrawType::Discount:
        // One single draw a day at the lower price. Gachas that can be used once are kept out, as
        // they need the same counter for themselves.
        if (gacha.Type != eGachaType::Payment || IsOnce(gacha.Id) || count != 1 || use.discountTimes > 0)
            break;
        use.discountTimes++;
        return Rewards::PayJewels(player.userJewel, gacha.DiscountPrice, true);
    case eGachaDrawType::Payment:
        if (gacha.Type != eGachaType::Payment || IsOnce(gacha.Id) || !isUsual)
            break;
        // The price is for one draw: at 150 jewels, ten cost 1500.
        return Rewards::PayJewels(player.userJewel, gacha.CostNumSingle * count);
    case eGachaDrawType::StartDash:
    case eGachaDrawType::Legend:
        // Here the price is for all ten, so it isn't multiplied. The discount count is the mark
        // that it has been used, by which GachaIndex hides it.
        if (!IsOnce(gacha.Id) || count != GachaDefine::GACHA_PULL_MAX_COUNT || use.discountTimes > 0)
            break;
        use.discountTimes++;
        return Rewards::PayJewels(player.userJewel, gacha.CostNumSingle, true);
    case eGachaDrawType::Ticket:
        if (!isUsual)
            break;
        // Single draws and tens have tickets of their own. UseTicket refuses when the gacha has
        // none for this number.
        return UseTicket(visit, count == 1 ? gacha.TicketId : gacha.TicketId10);
    case eGachaDrawType::CampaignSingle:
    case eGachaDrawType::Campaign10Shot:
        // The number of draws, not the draw type, decides which of the campaign's two counts is
        // used.
        if (isUsual && TakeFromCampaign(visit, player, book, gacha, count > 1))
            return;
        break;
    default:
        break;
    }
    throw Refusal("This draw isn't offered any more.");
}

static int DrawStars(Random& luck, bool isLast)
{
    // Goes through the shares from three stars down. A 100 isn't below 25, so 75 is left, which is
    // below 180: two stars. For the last of ten no number leads to one star, as its share is 0.
    int number = luck.Int(0, 1000);
    for (const auto& rate : RATES) {
        int share = isLast ? rate.lastRate : rate.rate;
        if (number < share)
            return rate.stars;
        number -= share;
    }
    return 1;
}

// Who is there already brings star chips instead.
static InventoryInfo Welcome(Visit& visit, Collector& player, GachaBook& book, int unitId, int stars)
{
    // The newcomer is added to the copy, so the caller has to write the player afterwards. Because
    // it is added at once, a second one in the same ten draws already counts as there.
    if (!player.Has(unitId)) {
        auto unit = book.Newcomer(unitId, stars, visit.time);
        player.unitList.Add(unit);
        // Several units can be forms of one character, who is entered only when the first of them
        // comes.
        if (int charaId = UnitUtility::GetCharaId(unitId); !player.Knows(charaId))
            player.userCharaInfo.Add(MakeShared<UserChara>(UserChara{.CharaId = charaId}));
        return {.Id = unitId, .Type = eInventoryType::Unit, .Count = 1, .Received = 1, .Stock = 1, .UnitData = unit};
    }
    int chips = 0;
    // The chips depend on the stars: 50, 10 or 1. Stars that aren't in the table would bring none.
    for (const auto& rate : RATES)
        if (rate.stars == stars)
            chips = rate.chips;
    InventoryInfo reward{.Id = static_cast<int>(eCurrencyId::MemoryPieceCoin),
                         .Type = eInventoryType::Item,
                         .Count = chips,
                         .Received = chips};
    Rewards::Give(visit.player, reward);
    // Asked after giving, so that the stock includes the new chips.
    reward.Stock = Rewards::StockOf(visit.player, reward);
    reward.ExchangeData = MakeShared<DuplicateUnitInfo>(DuplicateUnitInfo{unitId, stars, chips});
    return reward;
}

// The second form of a character comes to who has met the first.
static InventoryInfo DrawUnit(Visit& visit, Collector& player, GachaBook& book, Random& luck,
                              const GachaParameter& gacha, bool isLast)
{
    // An ordered character comes before all chance, whatever the gacha offers, and uses up no
    // luck.
    if (int unitId = TakeOrderedUnit())
        return Welcome(visit, player, book, unitId, book.StarsOf(unitId));
    int stars = IsOnce(gacha.Id) && isLast ? UnitDefine::SKIN_CHANGE_RARITY : DrawStars(luck, isLast);
    List<int> units = book.UnitsOf("SELECT unit_id FROM unit_data WHERE rarity = " + std::to_string(stars));
    // 100102 stays only for a player who has 100101. As Welcome adds to the same player, a first
    // form drawn now opens the second for the next of the ten draws.
    units.RemoveAll([&](int unitId) { return unitId % 100 > 1 && !player.Has(unitId - 1); });
    bool isPickup = GachaUtility::GetGachaType(gacha.Id) == GachaDefine::eGachaType::PICKUP;
    // Only at three stars in a pickup gacha is a coin thrown. If it falls right, the guests
    // replace the whole list, and the rule about second forms isn't applied to them.
    if (isPickup && stars == 3 && luck.Int(0, 2) == 0 && !gacha.RecommendUnit.IsEmpty()) {
        units.Clear();
        for (const RecommendUnit& guest : gacha.RecommendUnit)
            units.Add(guest.UnitId);
    }
    // Int leaves out its upper end, so the count is a fitting limit for the index. The list must
    // not be empty.
    return Welcome(visit, player, book, units[luck.Int(0, units.Count())], stars);
}

static InventoryInfo DrawLooseChange(Visit& visit, Random& luck)
{
    int number = luck.Int(0, 100);
    for (const auto& change : LOOSE_CHANGE) {
        // Each weight is taken off until the number falls below 0. A 27 leaves 2 after the first
        // 25 and -3 after the next 5, so the second entry is drawn.
        number -= change.weight;
        if (number >= 0)
            continue;
        InventoryInfo reward{.Id = change.id, .Type = change.type, .Count = change.count, .Received = change.count};
        if (!Rewards::Give(visit.player, reward))
            reward.Count = 0;   // his pockets are full
        reward.Stock = Rewards::StockOf(visit.player, reward);
        return reward;
    }
    throw std::logic_error("the weights of loose change must add up to 100");
}

static GachaExecReceiveParam GachaExec(Visit& visit, const GachaExecPostParam& request)
{
    GachaBook book;
    // Worked out again from the clock, so a gacha that has closed since the player saw the list is
    // refused.
    const List<Shared<GachaParameter>> offered = book.OpenAt(visit.time);
    Shared<GachaParameter> gacha;
    for (const auto& open : offered)
        if (open->Id == request.gachaId)
            gacha = open;
    if (!gacha)
        throw Refusal("This gacha is over.");

    auto player = visit.player.Read<Collector>();
    ForgetPoints(visit, player, offered);   // he may have looked at them yesterday
    // Pays before anything is drawn. It also keeps the number of draws to what the gacha offers.
    PayFor(visit, player, book, *gacha, request);
    // The same luck for the same player, so that runs can be repeated.
    Random luck(visit.player.viewerId + 7919 * player.gachaDraws);
    GachaExecReceiveParam answer;
    for (int i = 0; i < request.gachaTimes; i++) {
        player.gachaDraws++;
        // Counted from 0, so only the last of a full pull gets the better rates; a single draw
        // never does.
        bool isLast = i == GachaDefine::GACHA_PULL_MAX_COUNT - 1;
        answer.RewardInfoList.Add(gacha->Type == eGachaType::FreeOnly
                                      ? DrawLooseChange(visit, luck)
                                      : DrawUnit(visit, player, book, luck, *gacha, isLast));
    }
    if (gacha->ExchangeId != 0) {
        GachaPointInfo& points = player.gachaPointInfo;
        // Points of another exchange aren't carried over: the count begins again at 0. If that
        // exchange is over, ForgetPoints has already turned them into chips.
        if (points.ExchangeId != gacha->ExchangeId)
            points = {gacha->ExchangeId, 0, POINTS_FOR_A_UNIT};
        // One point for each draw, up to the maximum: 195 and ten draws make 200, and the other
        // five are lost.
        points.CurrentPoint = std::min(points.CurrentPoint + request.gachaTimes, points.MaxPoint);
        answer.GachaPointInfo = MakeShared<GachaPointInfo>(points);
    }
    // Written once at the end, with the payment, the new characters, the counts and the points
    // together.
    visit.player.Write(player);
    return answer;
}

static GachaExchangePointReceiveParam ExchangePoints(Visit& visit, const GachaExchangePointPostParam& request)
{
    GachaBook book;
    auto player = visit.player.Read<Collector>();
    GachaPointInfo& points = player.gachaPointInfo;
    int stars = book.NumberOf("SELECT rarity FROM gacha_exchange_lineup WHERE exchange_id = " +
                                  std::to_string(points.ExchangeId) + " AND unit_id = ",
                              request.unitId);
    // The request must name the points as they are in the record. If it is sent twice, the second
    // still says 200 where 0 are left, and is refused.
    bool isUpToDate = request.exchangeId == points.ExchangeId && request.currentPoint == points.CurrentPoint;
    if (!isUpToDate || stars == 0 || points.CurrentPoint < points.MaxPoint)
        throw Refusal("You can't exchange your points for this character.");
    // The maximum is also the price of a character. One whom the player has already can be chosen
    // too, but Welcome then gives chips.
    points.CurrentPoint -= points.MaxPoint;
    GachaExchangePointReceiveParam answer;
    answer.RewardInfoList.Add(Welcome(visit, player, book, request.unitId, stars));
    answer.GachaPointInfo = MakeShared<GachaPointInfo>(points);
    visit.player.Write(player);
    return answer;
}

TutorialGachaIndex Lessons::Gachas(const Visit& visit)
{
    TutorialGachaIndex index{GachaBook().OpenAt(visit.time)};
    // Leaves only gachas of type PLATINUM for the lesson.
    index.GachaInfo.RemoveAll([](const Shared<GachaParameter>& gacha) {
        return GachaUtility::GetGachaType(gacha->Id) != GachaDefine::eGachaType::PLATINUM;
    });
    return index;
}

// Gives a character without payment, points or luck. Only first forms are asked for, whose ids end
// in 01, with those of two stars in front and the others behind them. The first whom the player
// doesn't have yet comes, so the lesson brings a new character as long as there is one.
TutorialGachaExec Lessons::Draw(Visit& visit)
{
    constexpr int STARS = 2;
    GachaBook book;
    auto player = visit.player.Read<Collector>();
    List<int> units = book.UnitsOf("SELECT unit_id FROM unit_data WHERE unit_id % 100 = 1 ORDER BY abs(rarity - " +
                                   std::to_string(STARS) + ")");
    units.RemoveAll([&](int unitId) { return player.Has(unitId); });
    if (units.IsEmpty())
        throw Refusal("You know everybody already.");
    TutorialGachaExec result;
    result.RewardInfoList.Add(Welcome(visit, player, book, units[0], STARS));
    visit.player.Write(player);
    return result;
}

void AddGachaAnswers(Api& api)
{
    api.Add("gacha/index", GachaIndex);
    api.Add("gacha/exec", GachaExec);
    api.Add("gacha/exchange_point", ExchangePoints);
}
