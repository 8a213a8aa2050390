// Asks the server for the rankings of a world raid, and hands their pages to the list.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class PartsGlobalRaidRankingScrollController;
struct SekaiRankingReceiveParam;

namespace GlobalRaidDefine {

enum class eRankingType { WHOLE, IN_CLAN };   // of all players, of the clan's members

constexpr int RANKING_REQUEST_NUM_PER_ONCE = 10;   // ranks of a page

constexpr int PageOf(int rank) { return rank < 1 ? 0 : (rank - 1) / RANKING_REQUEST_NUM_PER_ONCE; }

}

class PartsGlobalRaidRankingHub final : public Component, private ManagerReferences {
public:
    using eRankingType = GlobalRaidDefine::eRankingType;

    void Initialize(int clanId, int raidId);

    // The first page, or that on which the player stands. The callback gets his rank and damage.
    void InitRequestGlobalRaidRankingApi(eRankingType type, bool isMyRank, Action<int, int64_t> finishCallback);
    void RequestNextRanking(int page, bool isFront);   // of the whole one, unless it is there

    void Fields(FieldList& list) override;

private:
    void Request(int page, bool isMyRank, Action<const SekaiRankingReceiveParam&> callback);

    Ref<PartsGlobalRaidRankingScrollController> scrollConetntController;

    int clanId = 0, raidId = 0;
    eRankingType tabType = eRankingType::WHOLE;
    int request = 0;   // a late answer to an earlier one counts no more
};
