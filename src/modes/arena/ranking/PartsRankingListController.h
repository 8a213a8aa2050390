// The first hundred of a group. Their pages come from the server as the player scrolls towards them, each once.
#pragma once

#include "engine/base/Callback.h"
#include "modes/arena/PartsOpponentInfoPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

namespace ArenaDefine {

constexpr int RANKING_REQUEST_NUM_PER_ONCE = 20;   // ranks of a page
constexpr int RANK_TOP = 1, RANK_OFFSET = 100;     // the first and the last one that are shown

// The page that is still to come before or after a row, when the list begins and ends with these ranks; or 0
int NextRankingPage(int index, int count, int firstRank, int lastRank);

}

class PartsRankingListController final : public CustomUIScrollContentController {
public:
    void InitParam(bool isGrand, Action<int> request);   // asks for the first page at once
    void CreateRankingList();                            // with what has come by now
    bool IsEmpty() const { return rankingInfoList.IsEmpty(); }
    void AskAgain() { askedPages.Clear(); }   // the last page was refused

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Ask(int page);

    bool isGrandArena = false;
    Action<int> requestPage;
    List<int> askedPages;
    List<RankingInfo> rankingInfoList;
};
