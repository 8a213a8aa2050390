/*
 * Keeps the rows of one ranking list and fills the plates as the scroll view calls for them. For
 * clans the order is BeginClans, AddPage for the first pages, then ShowClans; after that, reaching
 * either end of the list requests a neighbouring page, which MorePages adds. isAsking holds back
 * further requests while one is under way, and scrollReadLock does so while the list is being
 * built.
 */
#include "modes/clan_battle/ranking/PartsClanBattleRankingScrollController.h"

#include "data/UnitDataForView.h"
#include "modes/clan_battle/ranking/PartsClanBattleRankingPlate.h"
#include "resource/ResourceId.h"

void PartsClanBattleRankingScrollController::BeginClans(int ownRank, int clanBattleId, int period)
{
    pages.Clear();
    myClanRank = ownRank;
    viewClanBattleId = clanBattleId;
    viewPeriod = period;
}

void PartsClanBattleRankingScrollController::ShowClans(bool isMyRank)
{
    constexpr eResourceId PLATE = eResourceId::SCROLL_ITEM_CLAN_BATTLE_RANKING_PLATE;
    constexpr int DEVIDE_INDEX_POS = 2;
    // The own clan is found by its rank. A negative index, when it is not among the loaded rows or
    // not wanted, builds the list from the start.
    int count = pages.Rows.Count(), own = isMyRank ? pages.IndexOf(myClanRank) : -1;
    isAsking = false;
    scrollReadLock = true;
    // With 40 rows, own index 0 or 1 sits at the top, 38 or 39 at the bottom and the rest in the
    // centre. The top is tested first, so index 1 of 3 rows goes there.
    if (own < 0)
        Create(PLATE, count, true);
    else
        CreateIndex(PLATE, count, own,
                    own < DEVIDE_INDEX_POS            ? eIndexPos::TOP
                    : own >= count - DEVIDE_INDEX_POS ? eIndexPos::BOTTOM
                                                      : eIndexPos::CENTER);
    scrollReadLock = false;
}

void PartsClanBattleRankingScrollController::MorePages(int page, const List<ClanRankingRow>& rows)
{
    constexpr eResourceId PLATE = eResourceId::SCROLL_ITEM_CLAN_BATTLE_RANKING_PLATE;
    isAsking = false;
    // This must be worked out before Add, which makes the page part of what Before() is reckoned
    // from.
    bool isFront = page == pages.Before();
    pages.Add(page, rows);
    scrollReadLock = true;
    if (isFront)
        CreateFront(PLATE, pages.Rows.Count());
    else
        Create(PLATE, pages.Rows.Count(), false);
    scrollReadLock = false;
}

void PartsClanBattleRankingScrollController::ShowMembers(const List<MemberRankingRow>& rows, int clanBattleId)
{
    // With no clan pages left, an empty member list falls through to the clan branch with a count
    // of 0 and requests nothing.
    pages.Clear();
    members = rows;
    viewClanBattleId = clanBattleId;
    Create(eResourceId::SCROLL_ITEM_CLAN_BATTLE_BOSS_RANKING_PLATE, members.Count(), true);
    ForceItemUpdate();
}

void PartsClanBattleRankingScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    if (!members.IsEmpty())
        return FillContents<PartsClanBattleBossRankingPlate>(
            contents, dataIndex, members.Count(),
            [this](auto& plate, int index) { plate.Initialize(members[index], viewClanBattleId); });
    int count = pages.Rows.Count();
    // Looked up at each fill, since a page added in front shifts the indices.
    int own = pages.IndexOf(myClanRank);
    FillContents<PartsClanBattleRankingPlate>(contents, dataIndex, count, [this, own](auto& plate, int index) {
        plate.Initialize(pages.Rows[index], index == own, viewClanBattleId, viewPeriod);
    });
    if (scrollReadLock || count == 0)
        return;
    // With a single row, index 0 counts as the last one, so the following page is requested and
    // not the one before.
    if (dataIndex >= count - 1)
        Ask(pages.After());
    else if (dataIndex < 1)
        Ask(pages.Before());
}

void PartsClanBattleRankingScrollController::Ask(int page)
{
    // The page is tested first, so that an invalid one does not leave isAsking set. The flag is up
    // before requestPage runs, and an answer handled inside that call can still clear it.
    if (page < ClanBattleDefine::FIRST_PAGE_VALUE || std::exchange(isAsking, true))
        return;
    requestPage(page);
}
