/*
 * Lists the fields of the point and term records and tells when points suffice for an exchange.
 */
#include "outgame/gacha/GachaRecords.h"

#include "data/player/UserData.h"

FIELDS(GachaPointInfo, ExchangeId, CurrentPoint, MaxPoint)
FIELDS(NormalGachaTerm, Time)
FIELDS(NormalGachaSetting, TermList)

bool GachaCeilingPointInfo::IsExchange() const
{
    // While MaxPoint is 0 no price is known, and 0 points would otherwise pass.
    return UserData::Instance()->IsReleaseGachaCeiling() && MaxPoint > 0 && CurrentPoint >= MaxPoint;
}
