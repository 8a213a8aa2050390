/*
 * Keeps one page per event for a player, with the state of its bosses and the last fight. Building
 * the object finds or adds the page, starts a new day if need be, adds bosses that the page lacks
 * and unlocks those whose conditions are met. All of this happens in memory and lasts only once
 * Save writes the pages. The fights work on the same page.
 */
#include "server/EventBosses.h"

#include "core/time/TimeUtil.h"
#include "server/Adventurer.h"
#include "server/Days.h"
#include "server/EventBook.h"

FIELDS(EventBosses::Fight, bossId, mode, Optional(party), treasures, answer, specialAnswer)
FIELDS(EventBosses::Page, eventId, day, bosses, fight, round)
FIELDS(EventBosses::Pages, Optional(eventBosses))

EventBosses::EventBosses(Visit& visit, int eventId) : visit(visit), eventId(eventId)
{
    pages = visit.player.Read<Pages>();
    while (page < pages.eventBosses.Count() && Own().eventId != eventId)
        page++;
    if (page == pages.eventBosses.Count())
        pages.eventBosses.Add({.eventId = eventId});
    // The order matters: OpenWhoIsDue goes through the bosses in the page, so MeetAll must have
    // put them there.
    TurnToday();
    MeetAll();
    news = OpenWhoIsDue();
}

void EventBosses::TurnToday()
{
    if (Own().day == DayOf(visit.time))
        return;
    Own().day = DayOf(visit.time);
    // Wounds and the total of kills outlast the day.
    for (RizuzuzEventBossStatus& boss : Own().bosses)
        boss.DailyKillCount = 0;
}

int EventBosses::LifeOfWave(int waveGroup)
{
    return book.NumberOf("SELECT hp FROM wave_group_data JOIN event_enemy_parameter ON enemy_id = enemy_id_1"
                         " WHERE wave_group_id = ",
                         waveGroup);
}

void EventBosses::MeetAll()
{
    Query row = book.master.Query("SELECT boss_id, wave_group_id_1 FROM rizuzuz_boss WHERE event_id = " +
                                  std::to_string(eventId) + " ORDER BY difficulty");
    // Goes by position, not by id: with 2 bosses known, rows 0 and 1 are passed and row 2 is
    // added. This relies on the rows keeping their order, with new ones at the end.
    for (int i = 0; row.Step(); i++)
        if (i == Own().bosses.Count())
            Own().bosses.Add({.BossId = row.GetInt(0), .Hp = LifeOfWave(row.GetInt(1)), .AppearNum = 1});
}

// Each waits for quests and for other bosses. The one in a box is let out by whoever finds him there.
bool EventBosses::IsDue(const Query& conditions)
{
    Adventurer player(visit.player, visit.time);
    bool hasAny = false, isMet = true;
    for (int i = 0; i < 2; i++)
        if (int quest = conditions.GetInt(i)) {
            hasAny = true;
            isMet = isMet && player.RecordOf(quest).ClearFlg > 0;
        }
    for (int i = 2; i < 4; i++)
        if (int boss = conditions.GetInt(i)) {
            hasAny = true;
            isMet = isMet && KillsOf(boss) > 0;
        }
    // Without any condition he isn't due, rather than open to everybody.
    return hasAny && isMet;
}

List<RizuzuzEventBossStatus> EventBosses::OpenWhoIsDue()
{
    List<RizuzuzEventBossStatus> come;
    for (RizuzuzEventBossStatus& boss : Own().bosses) {
        if (boss.IsUnlocked)
            continue;
        Query row = book.master.Query(
            "SELECT condition_quest_id_1, condition_quest_id_2, condition_boss_id_1, condition_boss_id_2,"
            " force_unlock_time, difficulty FROM rizuzuz_boss_condition JOIN rizuzuz_boss USING (boss_id)"
            " WHERE boss_id = " +
            std::to_string(boss.BossId));
        // Without a row of conditions he stays locked.
        if (!row.Step())
            continue;
        std::string time = row.GetText(4);
        bool isInBox = row.GetInt(5) == static_cast<int>(eRizuzuzBossDifficulity::SPECIAL);
        boss.IsForceUnlocked = !time.empty() && TimeUtil::ToUnixTime(time) <= visit.time;
        // A time that has passed opens him whatever else he waits for. Once open he is skipped
        // above, so he stays open and is reported once.
        boss.IsUnlocked = boss.IsForceUnlocked || (isInBox ? EventBook(visit, eventId).IsOut(boss.BossId) : IsDue(row));
        if (boss.IsUnlocked)
            come.Add(boss);
    }
    return come;
}

List<RizuzuzEventBossStatus> EventBosses::WhoHasCome()
{
    // Without this the next visit would find them locked again and report them a second time.
    Save();
    return news;
}

List<RizuzuzEventBossStatus> EventBosses::Tell() const { return Own().bosses; }

int EventBosses::KillsOf(int bossId) const
{
    int kills = 0;
    for (const RizuzuzEventBossStatus& boss : Own().bosses)
        if (bossId == 0 || boss.BossId == bossId)
            kills += boss.KillNum;
    return kills;
}
