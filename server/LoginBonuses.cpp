#include "server/LoginBonuses.h"

#include "server/Days.h"
#include "server/MasterBook.h"
#include "server/Quests.h"
#include "server/Rewards.h"

static constexpr int DAILY_BONUS = 1, WELCOME_BONUS = 2, DAYS_OF_A_CARD = 7;

namespace {

struct Attendance {
    struct Days {
        void Fields(FieldList& list);
        int count = 0;      // for which he got a reward
        int64_t last = 0;   // when he came last
    };
    void Fields(FieldList& list);
    Days loginDays;
};

}

FIELDS(Attendance::Days, count, last)
FIELDS(Attendance, loginDays)

static InventoryInfo RewardOf(int bonusId, int day)
{
    MasterBook book;
    Query row =
        book.master.Query("SELECT reward_type, reward_id, reward_num FROM login_bonus_detail WHERE login_bonus_id = " +
                          std::to_string(bonusId) + " AND count = " + std::to_string(day));
    return row.Step() ? MasterBook::RewardIn(row) : InventoryInfo();
}

// What he can't carry is lost.
static LoginBonusData Grant(Visit& visit, int bonusId, const char* type, int totalCount)
{
    LoginBonusData bonus;
    bonus.CampaignId = bonusId;
    bonus.TotalCount = totalCount;
    bonus.CountNum = (totalCount - 1) % DAYS_OF_A_CARD + 1;
    bonus.Type = type;
    InventoryInfo reward = RewardOf(bonusId, bonus.CountNum);
    bonus.RewardType = reward.Type;
    bonus.RewardId = reward.Id;
    bonus.RewardCount = reward.Count;
    Rewards::Give(visit.player, reward);
    return bonus;
}

LoginBonusList LoginBonuses::Today(Visit& visit)
{
    LoginBonusList list;
    auto attendance = visit.player.Read<Attendance>();
    Attendance::Days& days = attendance.loginDays;
    bool isFirst = days.last == 0;
    if (!isFirst && DayOf(days.last) >= DayOf(visit.time))
        return list;
    days.last = visit.time;
    Quests::ForgetTries(visit.player);
    if (!isFirst) {
        days.count++;
        list.Normal.Add(Grant(visit, DAILY_BONUS, "normal", days.count));
        if (days.count <= DAYS_OF_A_CARD)
            list.First.Add(Grant(visit, WELCOME_BONUS, "first", days.count));
    }
    visit.player.Write(attendance);
    return list;
}
