/*
 * Turns what the server tells of exchange points and free campaign draws into answers about gachas
 * and buttons. SetCampaignGachaInfo copies the counts and notes which kinds of gacha take part
 * now; UpdateCampaignState folds both into the single CampaignState, and IsCheckState compares
 * that with a gacha's kind and a button. The state doesn't follow the counts by itself, so
 * UpdateCampaignState has to run after they change.
 */
#include "rules/GachaRecords.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/gacha/MasterCampaignFreegacha.h"
#include "data/master/gacha/MasterCampaignFreegachaData.h"
#include "data/master/gacha/MasterGachaData.h"
#include "player/UserData.h"
#include "rules/GachaUtility.h"

FIELDS(GachaPointInfo, ExchangeId, CurrentPoint, MaxPoint)
FIELDS(GachaPointReset, ExchangeId, LostGachaPoint)
FIELDS(CampaignGachaInfo, CampaignId, Named("fg1_exec_cnt", Fg1ExecCnt), Named("fg1_last_exec_time", Fg1LastExecTime),
       Named("fg10_exec_cnt", Fg10ExecCnt), Named("fg10_last_exec_time", Fg10LastExecTime))
FIELDS(NormalGachaTerm, Time)
FIELDS(NormalGachaSetting, TermList)

bool GachaCeilingPointInfo::IsExchange() const
{
    // MaxPoint starts at 0; without the test for it, 0 of 0 points would already be enough.
    return UserData::Instance()->IsReleaseGachaCeiling() && MaxPoint > 0 && CurrentPoint >= MaxPoint;
}

bool GachaCeilingPointInfo::IsTargetGachaCeiling(int gachaId) const
{
    // ExchangeId 0 means none and must not be compared, or gachas with an exchange_id of 0 would
    // match.
    if (ExchangeId == 0 || !UserData::Instance()->IsReleaseGachaCeiling())
        return false;
    auto gacha = MasterDataManager::Instance()->masterGachaData->Get(gachaId);
    // A START_DASH gacha counts for whichever exchange is current, whatever its own exchange_id
    // says.
    return gacha && (gacha->exchange_id == ExchangeId ||
                     GachaUtility::GetGachaType(gachaId) == GachaDefine::eGachaType::START_DASH);
}

void GachaCeilingPointInfo::SetExchangeUnixTime(int64_t& start, int64_t& end) const
{
    start = end = 0;
    if (ExchangeId == 0)
        return;
    for (auto gacha : MasterDataManager::Instance()->masterGachaData->dictionary()) {
        if (gacha->exchange_id != ExchangeId)
            continue;
        int64_t from = TimeUtil::ToUnixTime(gacha->start_time);
        // 0 means that no start was found yet, so the first match replaces it instead of losing to
        // it as the minimum. Gachas from 100 to 200 and from 150 to 300 give 100 to 300.
        start = start == 0 ? from : std::min(start, from);
        end = std::max(end, TimeUtil::ToUnixTime(gacha->end_time));
    }
}

void PaymentGachaCampaignInfo::SetCampaignGachaInfo(const CampaignGachaInfo& info)
{
    // The kinds are switched on below but not off, so the old ones must go first. An unknown
    // campaign then leaves the empty state.
    Reset();
    auto master = MasterDataManager::Instance();
    const List<int>* gachas = master->masterCampaignFreegachaData->CampaignGachaIdDict.TryGet(info.CampaignId);
    if (!gachas)
        return;   // it is for newer master data
    pullTargetGachaIDList = *gachas;
    CampaignId = info.CampaignId;
    SinglePullExecCount = info.Fg1ExecCnt;
    SinglePullLastExecTime = info.Fg1LastExecTime;
    MultiPullExecCount = info.Fg10ExecCnt;
    MultiPullLastExecTime = info.Fg10LastExecTime;
    if (!master->masterCampaignFreegacha->GetGachaGampaignDetailData(CampaignId))
        return;
    int64_t now = UserData::Instance()->NowUnixTime();
    for (int id : pullTargetGachaIDList) {
        auto gacha = master->masterGachaData->Get(id);
        // Kinds are judged by the time of this call; a gacha that starts or ends later doesn't
        // change them until the next call.
        if (!gacha || !TimeUtil::IsWithinTheTimeLimit(now, gacha->start_time, gacha->end_time))
            continue;
        using enum GachaDefine::eGachaType;
        GachaDefine::eGachaType type = GachaUtility::GetGachaType(id);
        isPlatinum |= type == PLATINUM;
        isPickup |= type == PICKUP;
        isAnniversary |= type == ANNIVERSARY;
        isFestival |= type == FESTIVAL;
    }
    UpdateCampaignState();
}

// The members come in threes: single draws, tens, both.
static eCampaignGachaState Before(eCampaignGachaState both, int steps)
{
    // Relies on the order of the enum: PLATINUM_GACHA_SINGLE_AND_MULTI_PULL is the third after
    // PULL_OVER, so 1 step back is the member for tens and 2 steps back the one for single draws.
    return eCampaignGachaState(static_cast<int>(both) - steps);
}

void PaymentGachaCampaignInfo::UpdateCampaignState()
{
    using enum eCampaignGachaState;
    // Pairs are tested before single kinds, as isPlatinum alone would otherwise hide them.
    eCampaignGachaState both = isPlatinum && isPickup        ? PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL
                               : isPlatinum && isAnniversary ? ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL
                               : isPlatinum                  ? PLATINUM_GACHA_SINGLE_AND_MULTI_PULL
                               : isPickup                    ? PICKUP_GACHA_SINGLE_AND_MULTI_PULL
                               : isAnniversary               ? ANNIVERSARY_GACHA_SINGLE_AND_MULTI_PULL
                               : isFestival                  ? FESTIVAL_GACHA_SINGLE_AND_MULTI_PULL
                                                             : PULL_OVER;
    // With 2 single draws and no tens left, the state is 2 steps before the one for both.
    bool single = SinglePullExecCount > 0, multi = MultiPullExecCount > 0;
    if (both == PULL_OVER || (!single && !multi))
        CampaignState = PULL_OVER;
    else
        CampaignState = single && multi ? both : Before(both, single ? 2 : 1);
}

// `both` of its three members, or the one of this button
static bool IsOneOf(eCampaignGachaState state, eCampaignGachaState both, GachaDefine::eGachaPullType pullType)
{
    using enum GachaDefine::eGachaPullType;
    return state == both || (pullType == Single && state == Before(both, 2)) ||
           (pullType == Multi && state == Before(both, 1));
}

static eCampaignGachaState StateOfBothButtons(GachaDefine::eGachaType type)
{
    switch (type) {
    case GachaDefine::eGachaType::PLATINUM:
        return eCampaignGachaState::PLATINUM_GACHA_SINGLE_AND_MULTI_PULL;
    case GachaDefine::eGachaType::PICKUP:
        return eCampaignGachaState::PICKUP_GACHA_SINGLE_AND_MULTI_PULL;
    case GachaDefine::eGachaType::ANNIVERSARY:
        return eCampaignGachaState::ANNIVERSARY_GACHA_SINGLE_AND_MULTI_PULL;
    case GachaDefine::eGachaType::FESTIVAL:
        return eCampaignGachaState::FESTIVAL_GACHA_SINGLE_AND_MULTI_PULL;
    default:
        return eCampaignGachaState::PULL_OVER;
    }
}

// When two kinds take part, the state tells nothing of the single gacha: IsCampaignTarget does.
bool PaymentGachaCampaignInfo::IsCheckState(int gachaId, GachaDefine::eGachaPullType pullType) const
{
    using enum eCampaignGachaState;
    // Must come before the loop: StateOfBothButtons gives PULL_OVER for other kinds of gacha,
    // which would then count as a match.
    if (CampaignState == PULL_OVER)
        return false;
    for (auto both :
         {PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL, ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL,
          StateOfBothButtons(GachaUtility::GetGachaType(gachaId))})
        if (IsOneOf(CampaignState, both, pullType))
            return true;
    return false;
}
