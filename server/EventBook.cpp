/*
 * Keeps a player's record of one event and answers from it: days, chapters, missions, bosses. The
 * constructor refuses an event that isn't running, loads the player's data and finds or adds the
 * page of this event, on which the other methods work. Changes stay in memory until Save writes
 * all pages. Come should precede Tell, since the bonus and the daily missions depend on it.
 * Missions, TellNews and Accept all judge by StatusOf, which counts progress afresh from days,
 * stories, quests and bosses.
 */
#include "server/EventBook.h"

#include "core/time/TimeUtil.h"
#include "data/MissionDefine.h"
#include "data/RizuzuzDefine.h"
#include "outgame/mission/eMissionCondition.h"
#include "player/Notification.h"
#include "server/Api.h"
#include "server/Days.h"
#include "server/EventBosses.h"
#include "server/EventQuests.h"
#include "server/Missions.h"
#include "server/Presents.h"
#include "server/Rewards.h"
#include "server/Stories.h"

// What the missions of events ask for, besides what the game knows itself
enum { DAYS_OF_EVENT = 9021, STORIES_OF_EVENT, ANY_QUEST_TODAY, QUEST_OF_EVENT };

namespace {

struct Reader {
    void Fields(FieldList& list);

    List<int> readStoryIds;
};

}

FIELDS(EventBook::Page, eventId, days, last, received, told, receivedToday, Optional(bossesOut))
FIELDS(EventBook::Pages, eventVisits)
FIELDS(Reader, readStoryIds)

static List<EventStatus> EventsAt(int64_t time, const std::string& condition)
{
    // An event counts from teaser_time up to, but not including, close_time. condition goes into
    // the query as it is, so it has to be SQL that the callers here put together.
    MasterBook book;
    Query row = book.master.Query("SELECT event_id, start_time, end_time FROM rizuzuz_schedule WHERE " +
                                  MasterBook::Date(time) + " >= teaser_time AND " + MasterBook::Date(time) +
                                  " < close_time AND " + condition + " ORDER BY start_time DESC");
    List<EventStatus> events;
    while (row.Step()) {
        // At start_time itself the event is already OPEN, and at end_time already RESULT.
        eEventPeriod period = time < TimeUtil::ToUnixTime(row.GetText(1))   ? eEventPeriod::TEASER
                              : time < TimeUtil::ToUnixTime(row.GetText(2)) ? eEventPeriod::OPEN
                                                                            : eEventPeriod::RESULT;
        events.Add({eEventType::RIZUZUZ, row.GetInt(0), period});
    }
    return events;
}

List<EventStatus> EventBook::Running(int64_t time) { return EventsAt(time, "1"); }

EventBook::EventBook(Visit& visit, int eventId) : visit(visit), eventId(eventId)
{
    List<EventStatus> events = EventsAt(visit.time, "event_id = " + std::to_string(eventId));
    if (events.IsEmpty() || events[0].Period == eEventPeriod::TEASER)
        throw Refusal("This event is closed.");
    period = events[0].Period;
    readStories = visit.player.Read<Reader>().readStoryIds;
    openStories = Stories::OpenOfEvents(visit);
    pages = visit.player.Read<Pages>();
    // page ends as the index of this event or as the number of pages, which is the index that the
    // added page gets. An index stays right even if Add moves the list.
    while (page < pages.eventVisits.Count() && pages.eventVisits[page].eventId != eventId)
        page++;
    if (page == pages.eventVisits.Count())
        pages.eventVisits.Add({.eventId = eventId});
    TurnToday();
}

// Clears only the copy in memory. last stays old until Come, so the next EventBook would clear the
// marks again; a daily mission must therefore not be received before Come, which CountOf makes
// sure of.
void EventBook::TurnToday()
{
    Page& own = pages.eventVisits[page];
    if (DayOf(own.last) < DayOf(visit.time))
        own.receivedToday.Clear();
}

void EventBook::Save() { visit.player.Write(pages); }

int EventBook::ItemOf(const char* column)
{
    return book.NumberOf(std::string("SELECT ") + column + " FROM rizuzuz_item WHERE event_id = ", eventId);
}

// Five days, which begin anew: tickets for the boss, and now and then something more
List<InventoryInfo> EventBook::RewardsOfDay()
{
    static constexpr struct {
        int tickets, jewels, pieces;
    } DAYS[] = {{10, 50, 0}, {10, 0, 1}, {15, 20, 0}, {15, 0, 2}, {20, 100, 3}};
    // Needs days to be at least 1, which Come makes sure of. Day 5 gives index 4, the last row;
    // day 6 gives 0 and starts over.
    auto [tickets, jewels, pieces] = DAYS[(pages.eventVisits[page].days - 1) % std::size(DAYS)];
    List<InventoryInfo> rewards{
        {.Id = ItemOf("boss_ticket_id"), .Type = eInventoryType::Item, .Count = tickets},
        {.Id = static_cast<int>(eCurrencyId::FreeJewel), .Type = eInventoryType::Jewel, .Count = jewels},
        {.Id = ItemOf("unit_material_id_1"), .Type = eInventoryType::Item, .Count = pieces}};
    rewards.RemoveAll([](const InventoryInfo& reward) { return reward.Count == 0; });
    return rewards;
}

// Notes the first visit of a day and hands out its rewards. On a later visit that day it returns
// early, so today stays empty and nothing is given twice; the same goes for visits after the
// event's end. The days needn't follow one another: a missed day only delays the next reward.
void EventBook::Come()
{
    Page& own = pages.eventVisits[page];
    if (period != eEventPeriod::OPEN || DayOf(own.last) >= DayOf(visit.time))
        return;
    own.days++;
    own.last = visit.time;
    Save();
    today.TodaysCount = own.days;
    for (InventoryInfo reward : RewardsOfDay()) {
        // Count is what was meant and Received what fits: with room for 4 of 10, Received is 4.
        // The stock is asked after Share, so that it includes what was given.
        reward.Received = std::min(Rewards::RoomFor(visit.player, reward), reward.Count);
        presents += Presents::Share(visit, reward, reward.Received);
        reward.Stock = Rewards::StockOf(visit.player, reward);
        today.Rewards.Add(reward);
    }
}

// Missions. The tables of their kinds have the same columns.
List<EventBook::Mission> EventBook::MissionsOfEvent()
{
    static constexpr struct {
        eMissionType type;
        const char *table, *id;
    } KINDS[] = {{eMissionType::Daily, "rizuzuz_daily_mission_data", "daily_mission_id"},
                 {eMissionType::Always, "rizuzuz_stationary_mission_data", "stationary_mission_id"},
                 {eMissionType::Special, "rizuzuz_special_mission_data", "special_mission_id"},
                 {eMissionType::Emblem, "rizuzuz_emblem_mission", "mission_id"}};
    List<Mission> missions;
    for (auto [type, table, id] : KINDS) {
        Query row = book.master.Query(std::string("SELECT ") + id +
                                      ", mission_condition, condition_value_1, condition_num, mission_reward_id FROM " +
                                      table + " WHERE event_id = " + std::to_string(eventId));
        while (row.Step())
            missions.Add({row.GetInt(0), row.GetInt(1), row.GetInt(2), row.GetInt(3), row.GetInt(4), type});
    }
    return missions;
}

// Made at first use, so that requests without a question about quests don't need it; later calls
// get the same object. Bosses works alike.
EventQuests& EventBook::Quests()
{
    if (!quests)
        quests = MakeShared<EventQuests>(visit, eventId);
    return *quests;
}

EventBosses& EventBook::Bosses()
{
    if (!bosses)
        bosses = MakeShared<EventBosses>(visit, eventId);
    return *bosses;
}

// Progress of a mission, counted afresh and never more than needed: 7 wins for a mission that asks
// for 5 count as 5. A condition not listed here counts as 0, so a mission that needs at least 1
// stays uncleared.
int EventBook::CountOf(const Mission& mission)
{
    const Page& own = pages.eventVisits[page];
    bool isDaily = mission.type == eMissionType::Daily;
    // Come does nothing after the end of the event, so daily missions rest from the next day on,
    // too.
    if (isDaily && DayOf(own.last) != DayOf(visit.time))
        return 0;   // what he receives today is only kept once he has come
    int count = 0;
    switch (mission.condition) {
    case DAYS_OF_EVENT:
        count = isDaily ? 1 : own.days;
        break;
    case STORIES_OF_EVENT:
        for (const RizuzuzEventStoryState& story : Stories())
            count += story.IsReaded;
        break;
    case ANY_QUEST_TODAY:
        count = Quests().WinsToday();
        break;
    case QUEST_OF_EVENT:
        count = Quests().IsCleared(mission.value);
        break;
    case static_cast<int>(eMissionCondition::RIZUZUZ_COMMON_BOSS_KILL_NUM):
        count = Bosses().KillsOf(mission.value);
        break;
    case static_cast<int>(eMissionCondition::RIZUZUZ_ALL_MISSION_CLEAR):
        count = CountOthers(mission);
        break;
    default:
        break;
    }
    return std::min(count, mission.needed);
}

// Counts the finished missions of type Always, received or not. The mission that asks is left out,
// since it would otherwise ask for its own count without end.
int EventBook::CountOthers(const Mission& mission)
{
    int done = 0;
    for (const Mission& other : MissionsOfEvent())
        if (other.type == eMissionType::Always && other.id != mission.id)
            done += CountOf(other) >= other.needed;
    return done;
}

// Marks of daily missions live in receivedToday and go with the day; all others last.
bool EventBook::IsReceived(const Mission& mission) const
{
    const Page& own = pages.eventVisits[page];
    return (mission.type == eMissionType::Daily ? own.receivedToday : own.received).Contains(mission.id);
}

eMissionStatusType EventBook::StatusOf(const Mission& mission)
{
    return IsReceived(mission)                 ? eMissionStatusType::AlreadyReceive
           : CountOf(mission) < mission.needed ? eMissionStatusType::NoClear
                                               : eMissionStatusType::EnableReceive;
}

List<Shared<UserMissionInfo>> EventBook::Missions()
{
    List<Shared<UserMissionInfo>> infos;
    for (const Mission& mission : MissionsOfEvent())
        infos.Add(MakeShared<UserMissionInfo>(UserMissionInfo{.MissionId = mission.id,
                                                              .MissionStatus = static_cast<int>(StatusOf(mission)),
                                                              .ClearNum = CountOf(mission)}));
    return infos;
}

// told remembers the ids, so each mission is told once. It is asked last because AddIfNoContains
// also adds, and a mission that isn't cleared yet must not be marked.
List<MissionNotice> EventBook::TellNews()
{
    List<MissionNotice> news;
    for (const Mission& mission : MissionsOfEvent())
        if (mission.type != eMissionType::Daily && StatusOf(mission) == eMissionStatusType::EnableReceive &&
            pages.eventVisits[page].told.AddIfNoContains(mission.id))
            news.Add({mission.id, mission.needed, mission.needed});
    Save();
    return news;
}

List<InventoryInfo> EventBook::RewardsOf(const Mission& mission)
{
    const char* table =
        mission.type == eMissionType::Emblem ? "rizuzuz_emblem_mission_reward" : "rizuzuz_mission_reward_data";
    Query row = book.master.Query(std::string("SELECT reward_type, reward_id, reward_num FROM ") + table +
                                  " WHERE mission_reward_id = " + std::to_string(mission.reward) + " ORDER BY id");
    List<InventoryInfo> rewards;
    while (row.Step())
        rewards.Add(MasterBook::RewardIn(row));
    return rewards;
}

// An id picks one mission, and type is ignored then; an id of 0 takes every mission of the type
// that can be received. Each is marked before its rewards are gathered, and Pay comes once for all
// of them.
RizuzuzMissionAcceptReceiveParam EventBook::Accept(eMissionType type, int missionId)
{
    Page& own = pages.eventVisits[page];
    RizuzuzMissionAcceptReceiveParam answer;
    for (const Mission& mission : MissionsOfEvent()) {
        bool isMeant = missionId ? mission.id == missionId : mission.type == type;
        if (!isMeant || StatusOf(mission) != eMissionStatusType::EnableReceive)
            continue;
        (mission.type == eMissionType::Daily ? own.receivedToday : own.received).Add(mission.id);
        answer.Rewards.AddRange(RewardsOf(mission));
    }
    Save();
    ::Missions::Pay(visit, answer);
    return answer;
}

// In the order of their ids, on which Tell relies: the first is the opening, the last the ending.
List<RizuzuzEventStoryState> EventBook::Stories()
{
    List<RizuzuzEventStoryState> stories;
    Query row =
        book.master.Query("SELECT story_id FROM event_story_detail JOIN event_story_data USING (story_group_id) "
                          "WHERE value = " +
                          std::to_string(eventId) + " ORDER BY story_id");
    while (row.Step()) {
        int id = row.GetInt(0);
        stories.Add({id, openStories.Contains(id), readStories.Contains(id)});
    }
    return stories;
}

// Gives the status of a boss the first time he is let out, and an empty list afterwards.
List<RizuzuzEventBossStatus> EventBook::LetOut(int bossId)
{
    List<RizuzuzEventBossStatus> news;
    if (!pages.eventVisits[page].bossesOut.AddIfNoContains(bossId))
        return news;
    Save();
    // A new EventBosses is made after Save, as the one that Bosses() keeps may be older than the
    // change.
    news = EventBosses(visit, eventId).Tell();
    news.RemoveAll([bossId](const RizuzuzEventBossStatus& boss) { return boss.BossId != bossId; });
    return news;
}

// No row, or a story that hasn't been read, keeps it closed.
bool EventBook::IsMinigameOpen()
{
    constexpr int STORY_VIEWED = 1;
    Query row = book.master.Query("SELECT conditions_id_1 FROM minigame WHERE release_conditions_1 = " +
                                  std::to_string(STORY_VIEWED) + " AND event_id = " + std::to_string(eventId));
    return row.Step() && readStories.Contains(row.GetInt(0));
}

RizuzuzTopReceiveParam EventBook::Tell()
{
    RizuzuzTopReceiveParam answer;
    for (const EventStatus& event : Running(visit.time))
        answer.EventStatus.Add({event});
    List<RizuzuzEventStoryState> chapters = Stories();
    // The event has to have at least one chapter here. With five, index 0 is the opening, 4 the
    // ending, and 1 to 3 go to Stories.
    answer.Opening = MakeShared<RizuzuzEventStoryState>(chapters[0]);
    answer.Ending = MakeShared<RizuzuzEventStoryState>(chapters.Last());
    for (int i = 1; i < chapters.Count() - 1; i++)
        answer.Stories.Add(chapters[i]);
    InventoryInfo tickets{.Id = ItemOf("boss_ticket_id"), .Type = eInventoryType::Item, .Count = 0, .Received = 0};
    tickets.Stock = Rewards::StockOf(visit.player, tickets);
    answer.BossTicketInfo = MakeShared<InventoryInfo>(tickets);
    answer.Bosses = Bosses().Tell();
    // Holds rewards only if Come gave them in this very request.
    answer.LoginBonus = MakeShared<RizuzuzLoginBonusData>(today);
    answer.AddPresentCount = presents;
    answer.Missions = Missions();
    // One open hard quest is enough.
    for (int questId : Quests().Open())
        answer.IsHardQuestUnlocked = answer.IsHardQuestUnlocked || RizuzuzDefine::IsHard(questId);
    answer.IsReleasePct = IsMinigameOpen();
    answer.SpecialBattleInfo = Bosses().TellSpecial();
    return answer;
}
