// The gachas that the server offers now.
#pragma once

#include "engine/base/Fields.h"

// What a gacha is paid with. FreeOnly: it has nothing but free draws.
NAMED_ENUM(eGachaType, INVALID_VALUE = -1, Gold = 1, Payment, FreeOnly)

// A unit that a gacha features
struct RecommendUnit {
    void Fields(FieldList& list);

    int UnitId = 0;
    int DisplayOrder = 0;
};

struct GachaParameter {
    void Fields(FieldList& list);

    int Id = 0;   // also tells its kind: see GachaUtility::GetGachaType
    eGachaType Type = eGachaType::INVALID_VALUE;
    int64_t StartTime = 0, EndTime = 0;
    int CostNumSingle = 0;              // one draw
    int TicketId = 0, TicketId10 = 0;   // the items that pay for one and for ten; 0: none
    int ExchangeId = 0;                 // the exchange that takes its points; 0: it brings none
    List<::RecommendUnit> RecommendUnit;
    std::string UrlParam;   // of the page with its details

    // Free draws, and one a day that is cheaper
    int FreeGachaIntervalTime = 0;
    int FreeExecTimes = 0;   // those that were made
    int64_t LastFreeGachaTime = 0;
    int DiscountPrice = 0;
    int DiscountExecTimes = 0;
    int64_t LastDiscountGachaTime = 0;
};

struct GachaInfo {
    void Clear() { *this = {}; }

    Dictionary<int, Shared<GachaParameter>> GachaDictionary;   // by id, in the server's order
    int InSessionStartDashGachaID = 0;                         // 0: there is none
    int InSessionStarLegendGachaID = 0;
};
