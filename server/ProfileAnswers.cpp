// What players may know of each other.
#include "data/UnitDataForView.h"
#include "data/UserRecords.h"
#include "outgame/profile/PlayerName.h"
#include "outgame/profile/ProfileRecords.h"
#include "server/Api.h"

namespace {

struct Known {
    void Fields(FieldList& list);

    ::UserInfo userInfo;
    List<Shared<UnitData>> unitList;
};

}

FIELDS(Known, userInfo, unitList)

static Shared<UnitDataForView> ForView(const UnitData& unit)
{
    auto view = MakeShared<UnitDataForView>();
    view->Id = unit.Id;
    view->UnitLevel = unit.UnitLevel;
    view->UnitRarity = unit.UnitRarity;
    view->PromotionLevel = unit.PromotionLevel;
    view->Power = unit.Power;
    view->SkinData = unit.SkinData;
    view->UniqueEquipSlot = unit.UniqueEquipSlot;
    return view;
}

// Nobody has played a quest or read a story here yet, and there are no clans.
static ProfileGetReceiveParam GetProfile(Visit& visit, const ProfileGetPostParam& request)
{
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
    user.ArenaRank = known.userInfo.ArenaRank;
    user.UnitNum = known.unitList.Count();
    answer.QuestInfo = MakeShared<ProfileQuestInfo>();
    answer.QuestInfo->NormalQuest = answer.QuestInfo->HardQuest = {0, 0, 0};
    for (const auto& unit : known.unitList) {
        user.TotalPower += std::max(unit->Power, 0);
        if (unit->Id == known.userInfo.FavoriteUnitId)
            answer.FavoriteUnit = ForView(*unit);
    }
    return answer;
}

static void Rename(Visit& visit, const ProfileRenamePostParam& request)
{
    auto player = visit.player.Read<Known>();
    player.userInfo.UserName = request.userName;
    visit.player.Write(player);
}

void AddProfileAnswers(Api& api)
{
    api.Add("profile/get_profile", GetProfile);
    api.Add("profile/rename", Rename);
}
