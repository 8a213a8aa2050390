/*
 * Keeps a clan's members, sorts them and fills the visible rows. CreateMemberList stores what the
 * plates need, and SetSort then sorts and makes the rows, so a new list needs both calls in this
 * order. Rows ask for their member by index through callbackContentSetData.
 */
#include "outgame/clan/PartsClanMemberListController.h"

#include "resource/ResourceId.h"

using namespace ClanDefine;

void PartsClanMemberListController::CreateMemberList(const List<Shared<ClanMemberInfo>>& members,
                                                     eClanMemberViewType viewType, Action<> update)
{
    clanMemberInfoList = members;
    clanMemberViewType = viewType;
    updateView = std::move(update);
}

void PartsClanMemberListController::SetSort(eClanMemberSortType type, UnitSort::eSortOrderType order)
{
    // Sorting comes first, since the rows are filled by index from this list.
    Sort(clanMemberInfoList, type, order);
    Create(eResourceId::PARTS_CLAN_BATTLE_MEMBER_PLATE, clanMemberInfoList.Count(), true);
}

// Pairs are compared by their first part, and by the second if those are equal: (42, 1) comes
// before (42, 3). An unknown type gives everyone (0, 0), so nobody goes before another.
static std::pair<int64_t, int> PlaceOf(const ClanMemberInfo& member, eClanMemberSortType type)
{
    int role = static_cast<int>(member.Role);
    switch (type) {
    case eClanMemberSortType::ROLE:
        return {role, member.ViewerId};
    case eClanMemberSortType::PLAYER_LEVEL:
        return {member.Level, role};
    case eClanMemberSortType::POWER:
        return {member.TotalPower, role};
    case eClanMemberSortType::LOGIN_TIME:
        return {member.LastLoginTime, role};
    default:
        return {};
    }
}

void PartsClanMemberListController::Sort(List<Shared<ClanMemberInfo>>& members, eClanMemberSortType type,
                                         UnitSort::eSortOrderType order)
{
    bool isAscending = order == UnitSort::eSortOrderType::ASC;
    members.Sort([&](const Shared<ClanMemberInfo>& a, const Shared<ClanMemberInfo>& b) {
        // Descending swaps the two sides, so the second part is turned round too. Equal members
        // give false both ways, as a sort demands.
        return isAscending ? PlaceOf(*a, type) < PlaceOf(*b, type) : PlaceOf(*b, type) < PlaceOf(*a, type);
    });
}

void PartsClanMemberListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsClanBattleMemberPlate>(
        contents, dataIndex, clanMemberInfoList.Count(),
        [this](auto& plate, int index) { plate.Init(clanMemberInfoList[index], clanMemberViewType, updateView); });
}
