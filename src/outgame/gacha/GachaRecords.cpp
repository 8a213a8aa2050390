#include "outgame/gacha/GachaRecords.h"

FIELDS(GachaPointInfo, ExchangeId, CurrentPoint, MaxPoint)
FIELDS(NormalGachaTerm, Time)
FIELDS(NormalGachaSetting, TermList)
