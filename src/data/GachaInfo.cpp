/*
 * Names the fields of a gacha and its featured units; TicketId10, ExchangeId and UrlParam are
 * optional.
 */
#include "data/GachaInfo.h"

FIELDS(RecommendUnit, UnitId, DisplayOrder)
FIELDS(GachaParameter, Id, Type, StartTime, EndTime, CostNumSingle, TicketId, Optional(TicketId10),
       Optional(ExchangeId), RecommendUnit, Optional(UrlParam), FreeGachaIntervalTime, FreeExecTimes, LastFreeGachaTime,
       DiscountPrice, DiscountExecTimes, LastDiscountGachaTime)
