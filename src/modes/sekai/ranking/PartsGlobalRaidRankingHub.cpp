/*
 * Sends the ranking requests and passes the answers to the scroll list.
 * InitRequestGlobalRaidRankingApi starts a ranking anew, and RequestNextRanking, which the list
 * itself calls, adds a page to it. Both go through Request, which numbers the requests so that an
 * outdated answer is dropped. Initialize has to come first, since it sets the ids and gives the
 * list its way back here.
 */
#include "modes/sekai/ranking/PartsGlobalRaidRankingHub.h"

#include "modes/sekai/SekaiRequests.h"
#include "modes/sekai/ranking/PartsGlobalRaidRankingScrollController.h"
#include "network/ApiManager.h"

using namespace GlobalRaidDefine;

FIELDS(PartsGlobalRaidRankingHub, scrollConetntController)

void PartsGlobalRaidRankingHub::Initialize(int ownClanId, int shownRaidId)
{
    FindManagers();
    clanId = ownClanId;
    raidId = shownRaidId;
    constexpr int BEFORE_ITS_PANEL = 101;
    scrollConetntController->SetSortOrder(BEFORE_ITS_PANEL);
    scrollConetntController->Initialize(this);
}

void PartsGlobalRaidRankingHub::Request(int page, bool isMyRank, Action<const SekaiRankingReceiveParam&> callback)
{
    // The number is taken when the request is made. If request 2 goes out before the answer to 1
    // is in, that answer finds 1 != 2 and its callback isn't run.
    Action<const SekaiRankingReceiveParam&> ifWanted =
        Bind(this, [this, callback, number = ++request](const SekaiRankingReceiveParam& answer) {
            if (number == request)
                callback(answer);
        });
    // The clan's ranking comes in one answer, so page and isMyRank have no effect on it.
    if (tabType == eRankingType::IN_CLAN)
        apiMgr->AddSekaiRankingInClanPostParam(
            {clanId, raidId}, Bind(this, [ifWanted](const SekaiRankingInClanReceiveParam& answer) { ifWanted(answer); }));
    else
        apiMgr->AddSekaiRankingPostParam({raidId, page, isMyRank}, ifWanted);
    apiMgr->Exec();
}

void PartsGlobalRaidRankingHub::InitRequestGlobalRaidRankingApi(eRankingType type, bool isMyRank,
                                                                Action<int, int64_t> finishCallback)
{
    // Request chooses the call by tabType, so this must be set before it.
    tabType = type;
    scrollConetntController->SetupApiRequest(type);
    Request(0, isMyRank, Bind(this, [this, isMyRank, finishCallback](const SekaiRankingReceiveParam& answer) {
                scrollConetntController->ShowFirst(answer, isMyRank);
                finishCallback(answer.MyRank, answer.MyDamage);
            }));
}

void PartsGlobalRaidRankingHub::RequestNextRanking(int page, bool isFront)
{
    // Pages already there, or past the known end, are refused here, so the list may ask without
    // checking.
    if (scrollConetntController->CheckPageRange(page, isFront))
        Request(page, false, Bind(this, [this, page, isFront](const SekaiRankingReceiveParam& answer) {
                    scrollConetntController->AddPage(answer, page, isFront);
                }));
}
