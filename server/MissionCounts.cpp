// How far a player is with his missions. What he has reached counts whenever it was; the daily ones ask for what he has
// done since the day began.
#include "core/time/DateTime.h"
#include "data/MissionDefine.h"
#include "data/UnitData.h"
#include "outgame/mission/eMissionCondition.h"
#include "server/MasterBook.h"
#include "server/Missions.h"

namespace {

// What has gone into all units: levels above their first, and pieces of equipment, with those that they left behind
struct Growth {
    void Fields(FieldList& list);

    int levels = 0, pieces = 0;
};

// What conditions are reckoned from, read at once by Count. Nothing here is written back.
struct Career {
    void Fields(FieldList& list);
    Growth GrowthSoFar() const;
    int Reached(int condition, int value, DateTime now) const;   // 0 for what nobody counts yet

    ::UserInfo userInfo;
    List<UnitData> unitList;
    List<UserQuestInfo> questList;
    List<int> readStoryIds;
    Growth growthAtDawn;
    int arenaFights = 0, furniturePutUp = 0;
};

// Shares the field growthAtDawn with Career: BeginDay stores it through this type, and Count reads
// it through the other.
struct Morning {
    void Fields(FieldList& list);
    Growth growthAtDawn;
};

struct Achievements {
    void Fields(FieldList& list);
    UserMissionInfo& Of(int missionId, int place);

    List<UserMissionInfo> missions;
};

}

FIELDS(Growth, levels, pieces)
FIELDS(Career, userInfo, unitList, questList, readStoryIds, Optional(growthAtDawn), Optional(arenaFights),
       Optional(furniturePutUp))
FIELDS(Morning, growthAtDawn)
FIELDS(Achievements, missions)

// Conditions that the game leaves to the server
static constexpr int WON_MAIN_QUESTS = 1001, CLEARED_QUEST = 1003, CLEARED_QUESTS = 1004, MASTERED_QUESTS = 1005,
                     FOUGHT_IN_ARENAS = 2001, FURNISHED_ROOM = 5001, RAISED_UNITS = 6001, PUT_ON_EQUIPMENT = 6004,
                     READ_STORIES = 7001;

// With a function that answers yes or no this counts rows, as true adds 1 and false 0.
template <class Row>
static int Sum(const List<Row>& rows, auto valueOf)
{
    int sum = 0;
    for (const Row& row : rows)
        sum += valueOf(row);
    return sum;
}

// Each promotion above the first stands for a full set of slots, so the number doesn't fall when a
// promoted unit starts with empty ones. At UnitLevel 10 and PromotionLevel 3, with 2 of 6 slots
// filled, a unit adds 9 levels and 2 + (3 - 1) * 6 = 14 pieces.
Growth Career::GrowthSoFar() const
{
    auto worn = [](const UnitData& unit) {
        return Sum(unit.EquipSlot, [](const EquipSlot& slot) { return slot.IsSlot; }) +
               (unit.PromotionLevel - 1) * unit.EquipSlot.Count();
    };
    return {Sum(unitList, [](const UnitData& unit) { return unit.UnitLevel - 1; }), Sum(unitList, worn)};
}

// Answers an amount that Count compares with condition_num. What value means depends on the
// condition: a time, a rank, a number of stars or a quest's id; several conditions don't use it.
int Career::Reached(int condition, int value, DateTime now) const
{
    constexpr int ALL_STARS = 3;
    switch (condition) {
    // At 12:45:10 this compares 124510 with 123000 and gives 1. At 09:05:00 the text "090500" is
    // read as decimal 90500 and gives 0.
    case int(eMissionCondition::LOGIN_TIME):   // the tables write 123000 for half past twelve
        return std::stoi(now.ToString("HHmmss")) >= value;
    case int(eMissionCondition::TEAM_LV):
        return userInfo.TeamLevel;
    case int(eMissionCondition::UNIT_GET_TOTAL):
        return unitList.Count();
    case int(eMissionCondition::UNIT_RANK_TOTAL):
        return Sum(unitList, [&](const UnitData& unit) { return unit.PromotionLevel >= value; });
    case int(eMissionCondition::STAR_UNIT_GET_TOTAL):
        return Sum(unitList, [&](const UnitData& unit) { return unit.UnitRarity >= value; });
    // Adds up clears, not quests: two quests with counts of 2 and 3 make 5.
    case WON_MAIN_QUESTS:
        return Sum(questList, [](const UserQuestInfo& quest) { return quest.DailyClearCount; });
    case CLEARED_QUEST:
        return Sum(questList, [&](const UserQuestInfo& quest) { return quest.QuestId == value && quest.ClearFlg > 0; });
    case CLEARED_QUESTS:
        return Sum(questList, [](const UserQuestInfo& quest) { return quest.ClearFlg > 0; });
    case MASTERED_QUESTS:
        return Sum(questList, [](const UserQuestInfo& quest) { return quest.ClearFlg == ALL_STARS; });
    case FOUGHT_IN_ARENAS:
        return arenaFights;
    case FURNISHED_ROOM:
        return furniturePutUp;
    // Growth since BeginDay last ran. While growthAtDawn is still zero, all growth so far counts.
    case RAISED_UNITS:
        return GrowthSoFar().levels - growthAtDawn.levels;
    case PUT_ON_EQUIPMENT:
        return GrowthSoFar().pieces - growthAtDawn.pieces;
    case READ_STORIES:
        return readStoryIds.Count();
    default:
        return 0;
    }
}

// Makes the entry when there is none, at NoClear. The caller should be done with the reference
// before the next call, since adding to the list may move its entries.
UserMissionInfo& Achievements::Of(int missionId, int place)
{
    for (UserMissionInfo& mission : missions)
        if (mission.MissionId == missionId)
            return mission;
    missions.Add({.MissionId = missionId,
                  .DispOrder = place,
                  .MissionStatus = static_cast<int>(eMissionStatusType::NoClear)});
    return missions.Last();
}

// Missions past NoClear are skipped, so each is news once, and a finished one stays finished even
// if the amount behind it falls later. A daily mission starts over when BeginDay removes its
// entry.
List<MissionNotice> Missions::Count(Visit& visit)
{
    auto career = visit.player.Read<Career>();
    auto achieved = visit.player.Read<Achievements>();
    List<MissionNotice> news;
    MasterBook book;
    // The three parts must name their columns in the same order, as the loop reads them by
    // position.
    Query rows = book.master.Query(
        "SELECT daily_mission_id, disp_group, mission_condition, condition_value_1, condition_num FROM daily_mission_data"
        " UNION ALL SELECT stationary_mission_id, disp_group, mission_condition, condition_value_1, condition_num"
        " FROM stationary_mission_data"
        " UNION ALL SELECT mission_id, disp_group, mission_condition, condition_value_1, condition_num"
        " FROM emblem_mission_data");
    while (rows.Step()) {
        UserMissionInfo& mission = achieved.Of(rows.GetInt(0), rows.GetInt(1));
        if (mission.MissionStatus != static_cast<int>(eMissionStatusType::NoClear))
            continue;
        int needed = rows.GetInt(4);
        // Progress stops at what is needed: 7 of 5 is kept as 5 and is done, while 2 of 3 stays 2
        // and waits for the next count.
        mission.ClearNum = std::min(career.Reached(rows.GetInt(2), rows.GetInt(3), DateTime(visit.time)), needed);
        if (mission.ClearNum < needed)
            continue;
        mission.MissionStatus = static_cast<int>(eMissionStatusType::EnableReceive);
        news.Add({mission.MissionId, needed, 1});
    }
    // Written even without news, because progress and new entries have to be kept too.
    visit.player.Write(achieved);
    return news;
}

// Entries of daily missions are removed, not reset, and the next Count makes them anew at NoClear.
// This includes those whose reward hasn't been taken.
void Missions::BeginDay(Player& player)
{
    MasterBook book;
    auto achieved = player.Read<Achievements>();
    achieved.missions.RemoveAll([&](const UserMissionInfo& mission) {
        return book.NumberOf("SELECT COUNT(*) FROM daily_mission_data WHERE daily_mission_id = ", mission.MissionId) > 0;
    });
    player.Write(achieved);
    // Taken from the units as they are at this moment, so whatever is raised before this call
    // doesn't count for the new day.
    player.Write(Morning{player.Read<Career>().GrowthSoFar()});
}
