/*
 * Works out what a player gets for coming on a new day and puts it among his presents. Today reads
 * his Attendance, returns an empty list on a further visit of the same day, and otherwise begins
 * the day for Adventurer and Missions. From the second day on, cards and campaigns both end in
 * Grant, which adds the present and returns its record for the list. The counts change in the copy
 * that Today has read, so they last through its Write at the end.
 */
#include "server/LoginBonuses.h"

#include "core/util/Random.h"
#include "data/eLoginBonusType.h"
#include "server/Adventurer.h"
#include "server/Days.h"
#include "server/MasterBook.h"
#include "server/Missions.h"
#include "server/Presents.h"

#include <algorithm>

static constexpr int DAILY_BONUS = 1, WELCOME_BONUS = 2, DAYS_OF_A_CARD = 7;
static constexpr int MESSAGE = 2;   // a gift_message that names the day

// What the fortunes of the New Year give, by their numbers from 1 on, and how many of a hundred players draw each.
static constexpr struct {
    int share, jewels, gold;
} FORTUNES[] = {{10, 500, 50000}, {30, 200, 20000}, {40, 100, 10000}, {20, 50, 5000}};

namespace {

struct Attendance {
    struct Days {
        void Fields(FieldList& list);
        int count = 0;      // for which he got a reward
        int64_t last = 0;   // when he came last
    };
    struct CampaignDays : Days {
        void Fields(FieldList& list);
        int id = 0;
    };
    void Fields(FieldList& list);
    Days loginDays;
    List<CampaignDays> campaignDays;
};

struct Campaign {
    int id;
    eLoginBonusType type;
    int dayCount;
    int64_t begins;
};

}

FIELDS(Attendance::Days, count, last)
FIELDS_ON(Attendance::Days, Attendance::CampaignDays, id)
FIELDS(Attendance, loginDays, campaignDays)

static List<Campaign> CampaignsAt(int64_t time)
{
    MasterBook book;
    Query row = book.master.Query("SELECT login_bonus_id, login_bonus_type, count_num, start_time, end_time "
                                  "FROM login_bonus_data WHERE login_bonus_type IN (4, 5, 6, 8)");
    List<Campaign> campaigns;
    while (row.Step()) {
        DateTime first = DateTime::Parse(row.GetText(3)), end = DateTime::Parse(row.GetText(4));
        int64_t begins = BeginningBefore(time, first);
        // Only the distance between the two dates counts here, not the end date: with ten days
        // between them, a campaign is on from begins until just before begins + 10 days.
        if (time < begins + (end - first))
            campaigns.Add({row.GetInt(0), eLoginBonusType(row.GetInt(1)), row.GetInt(2), begins});
    }
    return campaigns;
}

static List<InventoryInfo> RewardsOf(int bonusId, int day)
{
    MasterBook book;
    Query row =
        book.master.Query("SELECT reward_type, reward_id, reward_num FROM login_bonus_detail WHERE login_bonus_id = " +
                          std::to_string(bonusId) + " AND count = " + std::to_string(day) + " ORDER BY id");
    List<InventoryInfo> rewards;
    while (row.Step())
        rewards.Add(MasterBook::RewardIn(row));
    return rewards;
}

// It lies in the box of presents: a game that goes on from day to day is told of nothing else then.
static LoginBonusData Grant(Visit& visit, int bonusId, const char* type, int totalCount, int day,
                            const InventoryInfo& reward)
{
    LoginBonusData bonus;
    bonus.CampaignId = bonusId;
    // The total runs on while the day starts again with each card: for the ninth reward of the
    // daily bonus they are 9 and 2.
    bonus.TotalCount = totalCount;
    bonus.CountNum = day;
    bonus.Type = type;
    bonus.RewardType = reward.Type;
    bonus.RewardId = reward.Id;
    bonus.RewardCount = reward.Count;
    Presents::Add(visit, reward, MESSAGE, day);
    return bonus;
}

static LoginBonusData GrantOfCard(Visit& visit, int bonusId, const char* type, int totalCount)
{
    // Maps 1 to 7 onto themselves and 8 onto 1 again. Taking one off before the remainder keeps
    // the seventh day from becoming 0.
    int day = (totalCount - 1) % DAYS_OF_A_CARD + 1;
    return Grant(visit, bonusId, type, totalCount, day, RewardsOf(bonusId, day)[0]);
}

static void DrawFortune(Visit& visit, int bonusId, int day, List<LoginBonusData>& drawn)
{
    Random luck(visit.player.viewerId + static_cast<int>(DayOf(visit.time)));
    int number = 0;
    // Walks through the shares until the rest falls inside one. A 35 passes the first (35 - 10 =
    // 25) and stops at the second, as 25 < 30, which gives 200 jewels and 20000 gold. The shares
    // must add up to 100, or the walk could run past the table.
    for (int rest = luck.Int(0, 100); rest >= FORTUNES[number].share; number++)
        rest -= FORTUNES[number].share;
    InventoryInfo jewels{.Id = 91002, .Type = eInventoryType::Jewel, .Count = FORTUNES[number].jewels};
    InventoryInfo gold{.Id = 94002, .Type = eInventoryType::Gold, .Count = FORTUNES[number].gold};
    for (const InventoryInfo& reward : {jewels, gold}) {
        drawn.Add(Grant(visit, bonusId, "lottery", day, day, reward));
        drawn[drawn.Count() - 1].LotteryType = number + 1;
    }
}

static Attendance::CampaignDays& DaysOf(int campaignId, List<Attendance::CampaignDays>& books)
{
    int at = 0;
    while (at < books.Count() && books[at].id != campaignId)
        at++;
    if (at == books.Count())
        books.Add({{}, campaignId});
    // The reference points into the list, so it has to be done with before the next campaign adds
    // an entry.
    return books[at];
}

// A countdown goes on without him; others wait until he comes.
static void GrantCampaigns(Visit& visit, List<Attendance::CampaignDays>& books, LoginBonusList& list)
{
    for (const Campaign& campaign : CampaignsAt(visit.time)) {
        Attendance::CampaignDays& days = DaysOf(campaign.id, books);
        // He was last here before this round of the campaign began, so his count is from an
        // earlier round. A new entry has 0 here and starts afresh, too.
        if (days.last < campaign.begins)
            days.count = 0;
        bool isCountdown = campaign.type == eLoginBonusType::COUNTDOWN;
        // A countdown goes by the calendar: two days after its beginning it is at day 3, even if
        // he missed day 2. The others go on from his own count.
        int day = isCountdown ? static_cast<int>(DayOf(visit.time) - DayOf(campaign.begins)) + 1 : days.count + 1;
        if (day > campaign.dayCount)
            continue;
        days.count = day;
        days.last = visit.time;
        if (campaign.type == eLoginBonusType::CAMPAIGN_NEWYEAR)
            DrawFortune(visit, campaign.id, day, list.Lottery);
        for (const InventoryInfo& reward : RewardsOf(campaign.id, day))   // a fortune has none of its own
            (isCountdown ? list.Countdown : list.Campaign)
                .Add(Grant(visit, campaign.id, isCountdown ? "countdown" : "campaign", day, day, reward));
    }
}

LoginBonusList LoginBonuses::Today(Visit& visit)
{
    LoginBonusList list;
    auto attendance = visit.player.Read<Attendance>();
    Attendance::Days& days = attendance.loginDays;
    bool isFirst = days.last == 0;
    // Compares numbers of days, not hours passed, so a late visit and an early one the next day
    // both count.
    if (!isFirst && DayOf(days.last) >= DayOf(visit.time))
        return list;
    days.last = visit.time;
    Adventurer::BeginDay(visit.player);
    Missions::BeginDay(visit.player);
    // The first visit leaves just its date behind. The count stays 0 until the second day, which
    // is what HasComeBefore relies on.
    if (!isFirst) {
        days.count++;
        list.Normal.Add(GrantOfCard(visit, DAILY_BONUS, "normal", days.count));
        if (days.count <= DAYS_OF_A_CARD)
            list.First.Add(GrantOfCard(visit, WELCOME_BONUS, "first", days.count));
        GrantCampaigns(visit, attendance.campaignDays, list);
    }
    visit.player.Write(attendance);
    return list;
}

bool LoginBonuses::HasComeBefore(const Player& player) { return player.Read<Attendance>().loginDays.count > 0; }
