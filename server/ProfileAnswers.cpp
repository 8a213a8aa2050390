// What players may know of each other, and what each one says of himself.
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "engine/text/Unicode.h"
#include "outgame/profile/PlayerName.h"
#include "outgame/profile/ProfileRecords.h"
#include "server/Api.h"
#include "server/Arena.h"
#include "server/Clans.h"
#include "server/People.h"
#include "server/Profiles.h"
#include "server/Tower.h"

namespace {

// The pieces of the player who is looked at, read in one go. Those he has not written come from
// player 0 or the sample, as for any record.
struct Known {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UnitData>> unitList;
    List<UserQuestInfo> questList;
    List<int> readStoryIds;
};

}

FIELDS(Known, userInfo, unitList, questList, readStoryIds)

// Main quests by their stars
static List<int> Cleared(const Known& known, SystemIdDefine::AreaType area)
{
    // The area is what remains of the quest's ID without its last six digits: 11001002 belongs to
    // area 11.
    constexpr int QUESTS_OF_AREA_TYPE = 1000000, MOST_STARS = 3;
    List<int> counts(MOST_STARS);
    for (const UserQuestInfo& quest : known.questList)
        if (quest.QuestId / QUESTS_OF_AREA_TYPE == static_cast<int>(area) && quest.ClearFlg > 0)
            counts[std::min(quest.ClearFlg, MOST_STARS) - 1]++;
    return counts;
}

static ProfileGetReceiveParam GetProfile(Visit& visit, const ProfileGetPostParam& request)
{
    Clans clans(visit);   // with it the server's other people have come
    // Must follow the line above: before the other people have moved in, a search for one of them
    // would end in the refusal.
    std::optional<Player> player = visit.players.FindByViewerId(request.targetViewerId);
    if (!player)
        throw Refusal("There is no player with this ID.");
    auto known = player->Read<Known>();
    ProfileGetReceiveParam answer;
    answer.UserInfo = MakeShared<ProfileUserInfo>();
    ProfileUserInfo& user = *answer.UserInfo;
    user.ViewerId = player->viewerId;
    user.UserName = known.userInfo.UserName;
    user.UserComment = known.userInfo.UserComment;
    user.Emblem = known.userInfo.Emblem;
    user.TeamLevel = known.userInfo.TeamLevel;
    user.TeamExp = known.userInfo.TeamExp;
    user.ArenaRank = Arena::RankOf(visit.players.database, eArena::NORMAL, player->viewerId);
    user.ArenaGroup = Arena::GroupOf(visit.players.database, eArena::NORMAL, player->viewerId);
    user.GrandArenaRank = Arena::RankOf(visit.players.database, eArena::GRAND, player->viewerId);
    user.GrandArenaGroup = Arena::GroupOf(visit.players.database, eArena::GRAND, player->viewerId);
    Tower::Record climb = Tower::RecordOf(visit, *player);
    user.TowerClearedFloorNum = climb.clearedFloor;
    user.TowerClearedExQuestCount = climb.exQuests;
    user.OpenStoryNum = known.readStoryIds.Count();
    user.UnitNum = known.unitList.Count();
    answer.QuestInfo = MakeShared<ProfileQuestInfo>();
    answer.QuestInfo->NormalQuest = Cleared(known, SystemIdDefine::AreaType::NORMAL);
    answer.QuestInfo->HardQuest = Cleared(known, SystemIdDefine::AreaType::HARD);
    // Reads the player's pieces once more and, for those who signed up, reckons the power of each
    // unit anew.
    People::Portrait portrait = People::PortraitOf(*player);
    user.TotalPower = portrait.totalPower;
    answer.FavoriteUnit = portrait.favorite;

    // The clan of the one who asks, 0 when he has none; the name below is that of the other's
    // clan. Without a clan of his own he is given the role MEMBER and code 0, and MayInvite isn't
    // asked. Otherwise it may also fill in the time of the next invitation.
    int own = clans.ClanOf(visit.player.viewerId);
    answer.ClanName = clans.NameOf(clans.ClanOf(player->viewerId));
    answer.OwnClanRole = static_cast<int>(own ? clans.RoleOf(visit.player.viewerId) : eClanRole::MEMBER);
    answer.ClanInviteResultCode = own ? clans.MayInvite(own, player->viewerId, &answer.InviteEnableTime) : 0;
    return answer;
}

static void RequireLength(const std::string& text, int most)
{
    // Counts UTF-16 units, not bytes or visible signs: a letter with an accent may take one, most
    // emoji take two, so a name of ten has room for five of those.
    if (Utf16Length(text) > most)
        throw Refusal("This text is too long.");
}

void Profiles::CheckName(const std::string& name)
{
    constexpr int LONGEST_NAME = 10;
    RequireLength(name, LONGEST_NAME);
    // True for an empty name as well as for one of nothing but spaces.
    if (name.find_first_not_of(' ') == std::string::npos)
        throw Refusal("Please choose a name.");
}

static void Rename(Visit& visit, const ProfileRenamePostParam& request)
{
    // Throws before anything is read or written, so a refused name leaves the old one.
    Profiles::CheckName(request.userName);
    auto player = visit.player.Read<Profile>();
    player.userInfo.UserName = request.userName;
    // Profile holds user_info alone, so no other piece is written.
    visit.player.Write(player);
}

static void Introduce(Visit& visit, const ProfileUpdateCommentPostParam& request)
{
    constexpr int LONGEST_WORDS = 60;
    // Only the length is checked; an empty comment is accepted.
    RequireLength(request.userComment, LONGEST_WORDS);
    auto player = visit.player.Read<Profile>();
    player.userInfo.UserComment = request.userComment;
    visit.player.Write(player);
}

void AddProfileAnswers(Api& api)
{
    api.Add("profile/get_profile", GetProfile);
    api.Add("profile/rename", Rename);
    api.Add("profile/update_comment", Introduce);
}
