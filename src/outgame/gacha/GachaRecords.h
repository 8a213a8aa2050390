// What the server tells of the gacha.
#pragma once

#include "engine/base/Fields.h"

// Points that draws bring, to be exchanged for a unit
struct GachaPointInfo {
    void Fields(FieldList& list);

    int ExchangeId = 0;   // the exchange that takes them; 0: none
    int CurrentPoint = 0;
    int MaxPoint = 0;     // what a unit costs
};

// The player's own
struct GachaCeilingPointInfo : GachaPointInfo {
    // For a new exchange: the points of the old one are lost. What a unit costs there comes with the next draw.
    void Reset(int newExchangeId)
    {
        ExchangeId = newExchangeId;
        CurrentPoint = AddPoint = 0;
    }
    bool IsExchange() const;   // there are enough points

    int AddPoint = 0;   // by the last draw
};

// A time of day at which there are new free draws
struct NormalGachaTerm {
    void Fields(FieldList& list);

    std::string Time;   // a date and time, of which only the time counts
};
struct NormalGachaSetting {
    void Fields(FieldList& list);

    List<NormalGachaTerm> TermList;
};

// The free draws of a campaign: which of them are left
NAMED_ENUM(eCampaignGachaState,
    PULL_OVER, PLATINUM_GACHA_SINGLE_PULL, PLATINUM_GACHA_MULTI_PULL, PLATINUM_GACHA_SINGLE_AND_MULTI_PULL,
    PICKUP_GACHA_SINGLE_PULL, PICKUP_GACHA_MULTI_PULL, PICKUP_GACHA_SINGLE_AND_MULTI_PULL,
    PICKUP_AND_PLATINUM_GACHA_SINGLE_PULL, PICKUP_AND_PLATINUM_GACHA_MULTI_PULL,
    PICKUP_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL, ANNIVERSARY_GACHA_SINGLE_PULL, ANNIVERSARY_GACHA_MULTI_PULL,
    ANNIVERSARY_GACHA_SINGLE_AND_MULTI_PULL, ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_PULL,
    ANNIVERSARY_AND_PLATINUM_GACHA_MULTI_PULL, ANNIVERSARY_AND_PLATINUM_GACHA_SINGLE_AND_MULTI_PULL,
    FESTIVAL_GACHA_SINGLE_PULL, FESTIVAL_GACHA_MULTI_PULL, FESTIVAL_GACHA_SINGLE_AND_MULTI_PULL, MAX)

struct PaymentGachaCampaignInfo {
    void Reset() { *this = {}; }

    int CampaignId = -1;
    int SinglePullExecCount = 0, MultiPullExecCount = 0;   // those that are left
    int64_t SinglePullLastExecTime = 0, MultiPullLastExecTime = 0;
    eCampaignGachaState CampaignState{};
};
