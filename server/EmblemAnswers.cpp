// Which emblems a player has, and how he earns more. What he has reached counts whenever it was.
#include "data/MissionDefine.h"
#include "data/UnitData.h"
#include "outgame/emblem/EmblemRequests.h"
#include "outgame/mission/eMissionCondition.h"
#include "server/Emblems.h"
#include "server/MasterBook.h"

namespace {

struct Wearer {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<UserEmblem> userEmblemList;
};

struct Career {
    void Fields(FieldList& list);
    int Reached(int condition, int value) const;   // 0 for what nobody counts yet

    ::UserInfo userInfo;
    List<UnitData> unitList;
    List<UserQuestInfo> questList;
    List<int> readStoryIds;
};

struct Achievements {
    void Fields(FieldList& list);
    UserMissionInfo& Of(int missionId);

    List<UserMissionInfo> missions;
};

}

FIELDS(Wearer, userInfo, userEmblemList)
FIELDS(Career, userInfo, unitList, questList, readStoryIds)
FIELDS(Achievements, missions)

// Conditions that the game leaves to the server
static constexpr int CLEARED_QUEST = 1003, CLEARED_QUESTS = 1004, MASTERED_QUESTS = 1005, READ_STORIES = 7001;

int Career::Reached(int condition, int value) const
{
    constexpr int ALL_STARS = 3;
    auto count = [](const auto& list, auto test) {
        int found = 0;
        for (const auto& one : list)
            found += test(one);
        return found;
    };
    switch (condition) {
    case int(eMissionCondition::TEAM_LV):
        return userInfo.TeamLevel;
    case int(eMissionCondition::UNIT_GET_TOTAL):
        return unitList.Count();
    case int(eMissionCondition::UNIT_RANK_TOTAL):
        return count(unitList, [&](const UnitData& unit) { return unit.PromotionLevel >= value; });
    case int(eMissionCondition::STAR_UNIT_GET_TOTAL):
        return count(unitList, [&](const UnitData& unit) { return unit.UnitRarity >= value; });
    case CLEARED_QUEST:
        return count(questList,
                     [&](const UserQuestInfo& quest) { return quest.QuestId == value && quest.ClearFlg > 0; });
    case CLEARED_QUESTS:
        return count(questList, [](const UserQuestInfo& quest) { return quest.ClearFlg > 0; });
    case MASTERED_QUESTS:
        return count(questList, [](const UserQuestInfo& quest) { return quest.ClearFlg == ALL_STARS; });
    case READ_STORIES:
        return readStoryIds.Count();
    default:
        return 0;
    }
}

UserMissionInfo& Achievements::Of(int missionId)
{
    for (UserMissionInfo& mission : missions)
        if (mission.MissionId == missionId)
            return mission;
    missions.Add({.MissionId = missionId, .MissionStatus = static_cast<int>(eMissionStatusType::NoClear)});
    return missions.Last();
}

List<MissionNotice> Emblems::CountMissions(Visit& visit)
{
    auto career = visit.player.Read<Career>();
    auto achieved = visit.player.Read<Achievements>();
    List<MissionNotice> news;
    MasterBook book;
    Query rows = book.master.Query(
        "SELECT mission_id, mission_condition, condition_value_1, condition_num FROM emblem_mission_data");
    while (rows.Step()) {
        int needed = rows.GetInt(3), reached = std::min(career.Reached(rows.GetInt(1), rows.GetInt(2)), needed);
        UserMissionInfo& mission = achieved.Of(rows.GetInt(0));
        if (mission.MissionStatus != static_cast<int>(eMissionStatusType::NoClear))
            continue;
        mission.ClearNum = reached;
        if (reached < needed)
            continue;
        mission.MissionStatus = static_cast<int>(eMissionStatusType::EnableReceive);
        news.Add({mission.MissionId, reached, 1});
    }
    visit.player.Write(achieved);
    return news;
}

bool Emblems::IsOwned(const Player& player, int emblemId)
{
    for (const UserEmblem& emblem : player.Read<Wearer>().userEmblemList)
        if (emblem.EmblemId == emblemId)
            return true;
    return false;
}

static EmblemTopReceiveParam ShowEmblems(Visit& visit, const EmblemTopPostParam&)
{
    EmblemTopReceiveParam answer;
    answer.UserEmblemList = visit.player.Read<Wearer>().userEmblemList;
    return answer;
}

static void Wear(Visit& visit, const EmblemChangePostParam& request)
{
    if (!Emblems::IsOwned(visit.player, request.emblemId))
        throw Refusal("You haven't earned this emblem.");
    auto player = visit.player.Read<Wearer>();
    player.userInfo.Emblem = MakeShared<EmblemData>(request.emblemId, 0);
    visit.player.Write(player);
}

void AddEmblemAnswers(Api& api)
{
    api.Add("emblem/top", ShowEmblems);
    api.Add("emblem/change", Wear);
}
