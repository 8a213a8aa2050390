/*
 * Keeps the seasons of the packs a player has bought, hands out their daily rewards, reminds him
 * when one runs out and grants more training quests. The constructor reads the stored books and
 * drops what ended long enough ago; the other members work on that copy. Only Save writes it back,
 * along with the news for the player, so Begin, Receive and RemindOnce have to come before it.
 * MoreTraining stands apart, as it reads the stored books.
 */
#include "server/SeasonPacks.h"

#include "data/QuestRecords.h"
#include "outgame/store/eSeasonPackId.h"
#include "player/InitSettingParameter.h"
#include "player/UserUtil.h"
#include "server/Days.h"
#include "server/MasterBook.h"
#include "server/PaymentProducts.h"

// Added to the gold and to the experience quests alike, and only once even if several training
// packs run.
static constexpr int MORE_TRAINING = 3;

struct SeasonPacks::News {
    void Fields(FieldList& list);

    List<UserSeasonPackInfo> seasonPack;
    int seasonPackAlert = 0;
    int64_t seasonPackEndTime = 0, trainingQuestPackEndTime = 0;
    TrainingQuestCount trainingQuestMaxCount;
};

namespace {

struct TrainingRules {
    void Fields(FieldList& list);
    InitSettingParameter iniSetting;
};

}

FIELDS(SeasonPacks::Season, packId, buyId, begin, end, receivedOn)
FIELDS(SeasonPacks::Books, Optional(seasons), Optional(remindedOn))
FIELDS(SeasonPacks::News, seasonPack, seasonPackAlert, seasonPackEndTime, trainingQuestPackEndTime,
       trainingQuestMaxCount)
FIELDS(TrainingRules, iniSetting)

static int NumberOf(const char* column, int packId)
{
    // The column becomes part of the query's text, so pass only fixed names, as the callers here
    // do.
    return MasterBook().NumberOf(std::string("SELECT ") + column + " FROM season_pack WHERE id = ", packId);
}

static const PaymentOffer& OfferOf(int packId)
{
    // Receive and Save look up every remembered season here, so a pack has to stay among the
    // offers as long as seasons of it are stored.
    for (const PaymentOffer& offer : PaymentOffer::All())
        if (offer.id == packId)
            return offer;
    throw Refusal("Nobody knows this pack any more.");
}

// The last ones are remembered for a day, so that he can be told.
SeasonPacks::SeasonPacks(Visit& visit) : visit(visit), books(visit.player.Read<Books>())
{
    // Seasons that are over can thus still be in the list, and each method has to compare the end
    // with the time of the visit.
    books.seasons.RemoveAll([&](const Season& season) { return season.end + TimeUtil::DAY_SECOND <= visit.time; });
}

int64_t SeasonPacks::EndOfLast(int packId) const
{
    // All training packs count as one kind, so one of them follows on another. The result is 0 if
    // nothing is remembered, and may lie up to a day in the past.
    int64_t end = 0;
    for (const Season& season : books.seasons)
        if (season.packId == packId ||
            (PaymentOffer::IsTrainingPack(packId) && PaymentOffer::IsTrainingPack(season.packId)))
            end = std::max(end, season.end);
    return end;
}

// Days are those of the game, so that a pack gives something as often as it lasts days.
void SeasonPacks::Begin(const PaymentOffer& offer)
{
    // For a term of 7 days bought at noon on day 1, the season begins at noon and ends as day 8
    // begins, which gives seven days of rewards. A second one bought meanwhile begins there and
    // ends as day 15 begins.
    int64_t last = EndOfLast(offer.id), term = NumberOf("term", offer.id) * TimeUtil::DAY_SECOND;
    bool follows = last > visit.time;
    // One above the highest number still remembered, so numbers differ within the list but start
    // at 1 again once it is empty.
    int buyId = 0;
    for (const Season& season : books.seasons)
        buyId = std::max(buyId, season.buyId);
    books.seasons.Add({.packId = offer.id,
                       .buyId = buyId + 1,
                       .begin = follows ? last : visit.time,
                       .end = (follows ? last : BeginOfDay(visit.time)) + term});
}

SeasonPacks::Times SeasonPacks::TimesOf(int packId) const
{
    Times times;
    for (const Season& season : books.seasons)
        if (season.packId == packId && season.end > visit.time)
            times = {season.begin, season.end, times.end};
    return times;
}

bool SeasonPacks::CanBuy(int packId)
{
    Times times = TimesOf(packId);
    // A season that is still to begin rules out another purchase. With a repurchase_day of 3, less
    // than three full days must be left; exactly three are too many.
    return times.begin <= visit.time &&
           times.end - visit.time < NumberOf("repurchase_day", packId) * TimeUtil::DAY_SECOND;
}

List<InventoryInfo> SeasonPacks::Receive(int missionId, int buyId)
{
    List<InventoryInfo> rewards;
    for (Season& season : books.seasons) {
        const InventoryInfo& daily = OfferOf(season.packId).daily;
        // Mission 0 asks for all seasons at once; otherwise both the purchase and its mission have
        // to match.
        bool isMeant = missionId == 0 || (season.buyId == buyId && NumberOf("mission_id", season.packId) == missionId);
        // An Id of 0 marks a pack without a daily reward. The end itself no longer belongs to a
        // season, so where one follows another only the later one gives.
        if (!isMeant || daily.Id == 0 || season.receivedOn == DayOf(visit.time) || visit.time < season.begin ||
            visit.time >= season.end)
            continue;
        season.receivedOn = DayOf(visit.time);
        rewards.Add(daily);
    }
    return rewards;
}

void SeasonPacks::RemindOnce()
{
    using enum UserUtil::eSeasonPackAlertType;
    constexpr int JEWEL_PACK = static_cast<int>(eSeasonPackId::DAILY_JEWEL_PACK);
    int64_t end = EndOfLast(JEWEL_PACK);
    // He is reminded at most once a day, and only while he could buy the pack again. An end of 0
    // means that no such pack is remembered.
    if (end == 0 || books.remindedOn == DayOf(visit.time) || !CanBuy(JEWEL_PACK))
        return;
    books.remindedOn = DayOf(visit.time);
    alert = static_cast<int>(end > visit.time ? ExpireAlertEarly : ExpireAlertExpired);
    alertEnd = end;
}

void SeasonPacks::Save()
{
    News news;
    for (const Season& season : books.seasons) {
        const InventoryInfo& daily = OfferOf(season.packId).daily;
        if (daily.Id == 0 || visit.time < season.begin || visit.time >= season.end)
            continue;
        // True for a running season when another is queued behind it, counting any training pack
        // for a training pack.
        bool isExtended = EndOfLast(season.packId) > season.end;
        news.seasonPack.Add({.MissionId = NumberOf("mission_id", season.packId),
                             .BuyId = season.buyId,
                             .SeasonEndTime = static_cast<int>(season.end),
                             .Extended = isExtended,
                             .Received = season.receivedOn == DayOf(visit.time),
                             .Rewards = {{static_cast<int>(daily.Type), daily.Id, daily.Count}}});
    }
    news.seasonPackAlert = alert;
    news.seasonPackEndTime = alertEnd;
    // A copy, because the rules just read are gone after this statement.
    const QuestSetting usual = *visit.player.Read<TrainingRules>().iniSetting.QuestSetting;
    // Has to come before MoreTraining, which reads the stored books and would otherwise miss a
    // training pack begun on this visit.
    visit.player.Write(books);
    int more = MoreTraining(visit.player, visit.time);
    news.trainingQuestMaxCount.GoldQuest = usual.ChallengeCountSpecialGold + more;
    news.trainingQuestMaxCount.ExpQuest = usual.ChallengeCountSpecialExp + more;
    // Asked only while a training pack runs, since EndOfLast would also return an end that has
    // passed.
    news.trainingQuestPackEndTime = more > 0 ? EndOfLast(static_cast<int>(eSeasonPackId::TRAINING_PACK_WEEKLY)) : 0;
    visit.player.Write(news);
}

int SeasonPacks::MoreTraining(const Player& player, int64_t time)
{
    for (const Season& season : player.Read<Books>().seasons)
        if (PaymentOffer::IsTrainingPack(season.packId) && season.begin <= time && time < season.end)
            return MORE_TRAINING;
    return 0;
}
