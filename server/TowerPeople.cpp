// How far the others of a player's clan have climbed. Who plays here has his own books; the people go by what they can do.
#include "core/time/TimeUtil.h"
#include "data/UnitDataForView.h"
#include "server/Clans.h"
#include "server/People.h"
#include "server/Tower.h"

// He reaches about as high as he is strong, four floors a day.
static int FloorOf(const UserInfo& person, int64_t seconds)
{
    // A person of level 30 whose ViewerId ends in 7 reaches 30 - 9 + 2 = 23. Two and a half days
    // into the season make ten quarters of a day, so he is on floor 10; after six days he stays at
    // 23. The inner max keeps the upper bound at 1 or more, as clamp must not get an upper bound
    // below the lower one.
    constexpr int FLOORS_OF_A_DAY = 4, LEVEL_AT_THE_FOOT = 9;
    int reach = person.TeamLevel - LEVEL_AT_THE_FOOT + person.ViewerId % 5;
    return std::clamp(static_cast<int>(seconds / (TimeUtil::DAY_SECOND / FLOORS_OF_A_DAY)), 1, std::max(1, reach));
}

static constexpr int FLOORS_TO_EXTRA = 2;   // after this many more he has also cleared the extra one below

Tower::Record Tower::RecordOf(const Visit& visit, const Player& player)
{
    if (!People::IsOneOfThem(player.viewerId)) {
        auto his = player.Read<Books>();
        // A player who has never entered the tower has no record.
        if (his.towerStatus.LastLoginScheduleId == 0)
            return {};
        return {his.towerStatus.ClearedFloorNum, his.towerClimb.exQuests.Count()};
    }
    MasterBook book;
    Query season = book.master.Query("SELECT start_time, max_floor_num FROM tower_schedule"
                                     " JOIN tower_area_data ON tower_area_id = max_tower_area_id WHERE " +
                                     MasterBook::During(visit.time));
    // Between two seasons nobody of the people has climbed anything.
    if (!season.Step())
        return {};
    int floor = FloorOf(People::PortraitOf(player).user, visit.time - TimeUtil::ToUnixTime(season.GetText(0)));
    floor = std::min(floor, season.GetInt(1));
    // FloorOf gives the floor he is standing on, so one less is cleared. On floor 12 he has
    // cleared 11, and the extra quests up to floor_num 10.
    return {floor - 1, book.NumberOf("SELECT count(*) FROM tower_ex_quest_data WHERE floor_num <= ",
                                     floor - FLOORS_TO_EXTRA)};
}

List<TowerClanMemberInfo> Tower::ClanMates(bool withExQuests)
{
    List<TowerClanMemberInfo> mates;
    if (!IsInClan())
        return mates;
    for (int viewerId : Clans(visit).MembersOf(climber.userClan->ClanId)) {
        if (viewerId == visit.player.viewerId)
            continue;
        Player member = *visit.players.FindByViewerId(viewerId);
        bool isPerson = People::IsOneOfThem(viewerId);
        auto theirs = member.Read<Books>();
        // His books still tell of another season, so he is left out until he enters this one. The
        // people have no such books and always count.
        if (!isPerson && theirs.towerStatus.LastLoginScheduleId != season)
            continue;
        People::Portrait portrait = People::PortraitOf(member);
        TowerClanMemberInfo mate;
        mate.ClearedData = {.ViewerId = viewerId,
                            .UserName = portrait.user.UserName,
                            .TeamLevel = portrait.user.TeamLevel,
                            .FavoriteUnit = portrait.favorite,
                            .ClearedTime =
                                isPerson ? People::LastLogin(viewerId, visit.time) : theirs.towerClimb.clearedTime,
                            .Emblem = portrait.user.Emblem};
        // Both sides give the floor now being climbed: FloorOf does so already, while a player's
        // books hold the last cleared one and need one more.
        int floor =
            isPerson ? FloorOf(portrait.user, visit.time - seasonStart) : theirs.towerStatus.ClearedFloorNum + 1;
        // Whoever has cleared the top floor would otherwise stand one above it.
        mate.FloorNum = std::min(floor, HighestFloor());
        // The extra quests of the people are worked out from their floor, all with the same time,
        // that of their last login.
        if (withExQuests && isPerson) {
            Query quests = book.master.Query("SELECT tower_ex_quest_id FROM tower_ex_quest_data WHERE floor_num <= " +
                                             std::to_string(mate.FloorNum - FLOORS_TO_EXTRA));
            while (quests.Step())
                mate.ClearedExQuestList.Add({quests.GetInt(0), mate.ClearedData.ClearedTime});
        } else if (withExQuests) {
            mate.ClearedExQuestList = theirs.towerClimb.exQuests;
        }
        mates.Add(mate);
    }
    return mates;
}
