// How the others of a clan fight: each once a day, at an hour of his own, as well as his level lets him. It follows
// from the person and the day, never from chance.
#include "data/UnitData.h"
#include "rules/UnitDamageInfo.h"
#include "server/ClanBattle.h"
#include "server/Days.h"

struct Fellow {
    void Fields(FieldList& list);

    UserInfo userInfo;
    List<Shared<UnitData>> unitList;
};
FIELDS(Fellow, userInfo, unitList)

uint32_t LuckOf(int viewerId, int64_t day)
{
    auto number = static_cast<uint32_t>(viewerId * 2654435761U ^ day * 2246822519U);
    number = (number ^ number >> 15) * 2246822519U;
    return number ^ number >> 13;
}

int64_t TimeOfFight(int viewerId, int64_t day)
{
    return day * TimeUtil::DAY_SECOND + DAY_BEGINS + LuckOf(viewerId, day) % TimeUtil::DAY_SECOND;
}

// Some days go better than others.
int UsualDamage(int level, uint32_t luck)
{
    constexpr int DAMAGE_OF_A_LEVEL = 30;   // for each hundredth of an ordinary day
    return level * DAMAGE_OF_A_LEVEL * static_cast<int>(80 + luck % 41);
}

void ClanBattle::CatchUp()
{
    int64_t last = NumberOf("SELECT time FROM clan_battle_clock WHERE clan_id = ?", {clanId});
    Season now = season;
    if (last && last < now.start) {   // how the period of his last look went on
        season = SeasonAt(last);
        FightUntil(last, season.end);
    }
    season = now;
    FightUntil(std::max(last, season.start), std::min(visit.time, season.end));
    Do("INSERT OR REPLACE INTO clan_battle_clock VALUES (?, ?)", {clanId, visit.time});
}

void ClanBattle::CatchUpAll()
{
    int own = clanId;
    for (int other :
         NumbersOf("SELECT DISTINCT clan_id FROM clan_member WHERE viewer_id < ?", {Players::FIRST_VIEWER_ID})) {
        clanId = other;
        CatchUp();
    }
    clanId = own;
}

void ClanBattle::FightUntil(int64_t from, int64_t until)
{
    List<Blow> blows;
    for (int viewerId : NumbersOf("SELECT viewer_id FROM clan_member WHERE clan_id = ? AND viewer_id < ?",
                                  {clanId, Players::FIRST_VIEWER_ID})) {
        int level = 0;
        for (int64_t day = DayOf(from); day <= DayOf(until); day++) {
            int64_t time = TimeOfFight(viewerId, day);
            if (time <= from || time > until)
                continue;
            if (!level)
                level = visit.players.FindByViewerId(viewerId)->Read<Profile>().userInfo.TeamLevel;
            blows.Add({viewerId, time, UsualDamage(level, LuckOf(viewerId, day))});
        }
    }
    blows.Sort([](const Blow& one, const Blow& other) { return one.time < other.time; });
    for (const Blow& blow : blows)
        Strike(blow, {});
}

// His usual party. The first of them are the ones he relies on.
ClanFight UsualFight(Players& players, int viewerId, int damage)
{
    constexpr int PARTY = 5, SHARES[] = {30, 25, 20, 15, 10}, WHAT_COMES_BACK = 10;
    ClanFight fight;
    int left = damage;
    for (const Shared<UnitData>& unit : players.FindByViewerId(viewerId)->Read<Fellow>().unitList)
        if (int place = fight.Units.Count(); place < PARTY) {
            int share = damage / 100 * SHARES[place];
            left -= share;
            fight.Units.Add(AsItFights(*unit, viewerId));
            fight.Units.Last().Damage = share;
        }
    fight.Units[0].Damage += left;
    fight.BossDamage = damage / WHAT_COMES_BACK;
    return fight;
}
