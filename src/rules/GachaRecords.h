// What the server tells of the gacha.
#pragma once

#include "data/GachaDefine.h"

// Points that draws bring, to be exchanged for a unit
struct GachaPointInfo {
    void Fields(FieldList& list);

    int ExchangeId = 0;   // the exchange that takes them; 0: none
    int CurrentPoint = 0;
    int MaxPoint = 0;   // what a unit costs
};

// The player's own
struct GachaCeilingPointInfo : GachaPointInfo {
    // For a new exchange: the points of the old one are lost. What a unit costs there comes with the next draw.
    void Reset(int newExchangeId)
    {
        ExchangeId = newExchangeId;
        CurrentPoint = AddPoint = 0;
    }
    void SetParam(const GachaPointInfo& info) { *this = {info}; }
    bool IsExchange() const;                                        // there are enough points
    bool IsTargetGachaCeiling(int gachaId) const;                   // draws from it bring such points
    void SetExchangeUnixTime(int64_t& start, int64_t& end) const;   // while its gachas last

    int AddPoint = 0;   // by the last draw
};

// Points that were lost with their exchange
struct GachaPointReset {
    void Fields(FieldList& list);

    int ExchangeId = 0;
    int LostGachaPoint = 0;
};

// A time of day at which there are new free draws
struct NormalGachaTerm {
    void Fields(FieldList& list);

    std::string Time;   // "05:00:00", perhaps behind a date
};
struct NormalGachaSetting {
    void Fields(FieldList& list);

    List<NormalGachaTerm> TermList;
};

// The free draws of a campaign: which of them are left
NAMED_ENUM(eCampaignGachaState, PULL_OVER, PLATINUM_GACHA_SINGLE_PULL, PLATINUM_GACHA_MULTI_PULL,
           PLATINUM_GACHA_SINGLE_AND_MULTI_PULL, PICKUP_GACHA_SINGLE_PULL, PICKUP_GACHA_MULTI_PULL,
           PICKUP_GACHA_SINGLE_AND_MULTI_PULL, PICKUP_AND_PLATINUM_GACHA_SINGLE_PULL,
           PICKUP_AND_PLATINUM_GACHA_MULTI_PULL, PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL,
           ANNIVERSARY_GACHA_SINGLE_PULL, ANNIVERSARY_GACHA_MULTI_PULL, ANNIVERSARY_GACHA_SINGLE_AND_MULTI_PULL,
           ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_PULL, ANNIVERSARY_AND_PLATINUM_GACHA_MULTI_PULL,
           ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL, FESTIVAL_GACHA_SINGLE_PULL, FESTIVAL_GACHA_MULTI_PULL,
           FESTIVAL_GACHA_SINGLE_AND_MULTI_PULL, MAX)

// As the server tells them: single draws (fg1) and tens
struct CampaignGachaInfo {
    void Fields(FieldList& list);

    int CampaignId = 0;
    int Fg1ExecCnt = 0, Fg1LastExecTime = 0;
    int Fg10ExecCnt = 0, Fg10LastExecTime = 0;
};

struct PaymentGachaCampaignInfo {
    void Reset() { *this = {}; }
    void SetCampaignGachaInfo(const CampaignGachaInfo& info);
    void UpdateCampaignState();   // after a draw

    bool IsCampaignTarget(int gachaId) const { return pullTargetGachaIDList.Contains(gachaId); }
    bool IsCheckState(int gachaId, GachaDefine::eGachaPullType pullType) const;   // this button may be free
    int RemainCount(GachaDefine::eGachaPullType pullType) const
    {
        return pullType == GachaDefine::eGachaPullType::Single ? SinglePullExecCount : MultiPullExecCount;
    }

    int CampaignId = -1;
    int SinglePullExecCount = 0, MultiPullExecCount = 0;   // those that are left
    int64_t SinglePullLastExecTime = 0, MultiPullLastExecTime = 0;
    eCampaignGachaState CampaignState{};

private:
    List<int> pullTargetGachaIDList;
    bool isPlatinum = false, isPickup = false, isAnniversary = false, isFestival = false;   // kinds that take part now
};
