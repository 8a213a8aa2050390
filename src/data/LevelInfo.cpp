/*
 * Names the fields of a result's levels, and makes a new LevelParameter from them at each call.
 */
#include "data/LevelInfo.h"

#include "data/ExpStatus.h"

FIELDS(GaugeInfo, StartLevel, Total, Optional(UnitId), Optional(CharaId))
FIELDS(LevelInfo, Optional(Team), Optional(Unit), Optional(Love))

Shared<LevelParameter> LevelInfo::ParsedLevelParam() const
{
    auto levels = MakeShared<LevelParameter>();
    levels->Parse(*this);
    return levels;
}
