// The rows of a ranking: clans, whose pages come as the player scrolls towards them, or the members of his clan.
#pragma once

#include "engine/base/Callback.h"
#include "modes/clan_battle/ranking/ClanRankingRows.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsClanBattleRankingScrollController final : public CustomUIScrollContentController {
public:
    void Initialize(Action<int> request) { requestPage = std::move(request); }

    // The first pages, and then what is there by now, around the own clan if he wants to see it
    void BeginClans(int ownRank, int clanBattleId, int period);
    void AddPage(int page, const List<ClanRankingRow>& rows) { pages.Add(page, rows); }
    int NeighbourOfOwn() const { return pages.NeighbourOf(pages.IndexOf(myClanRank)); }
    void ShowClans(bool isMyRank);

    void StopAsking() { isAsking = true; }   // until other clans are shown: the list may still be rolling
    void MorePages(int page, const List<ClanRankingRow>& rows);
    void AskAgain() { isAsking = false; }   // the last page was refused

    void ShowMembers(const List<MemberRankingRow>& rows, int clanBattleId);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Ask(int page);

    Action<int> requestPage;
    bool isAsking = false;
    bool scrollReadLock = false;   // while the list is built
    ClanRankingPages pages;
    List<MemberRankingRow> members;
    int myClanRank = 0, viewClanBattleId = 0, viewPeriod = 0;
};
