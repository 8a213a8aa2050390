/*
 * Builds an index by character from rows keyed by unit, on the first call, and returns that same
 * dictionary afterwards.
 */
#include "data/master/album/MasterActualUnitBackground.h"

#include "data/UnitUtility.h"

const Dictionary<int, MasterActualUnitBackground::Row>& MasterActualUnitBackground::RealityUnitBackgroundDictionary()
{
    if (realityUnitBackgroundDictionary.Count() == 0)
        for (auto background : dictionary())
            realityUnitBackgroundDictionary.Set(UnitUtility::GetCharaId(background->unitId), background);
    return realityUnitBackgroundDictionary;
}
