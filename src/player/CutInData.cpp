/*
 * Looks a unit up by its character, since the list holds character ids.
 */
#include "player/CutInData.h"

#include "data/UnitUtility.h"

FIELDS(CutInData, CutInPlayedCharaList, PlaybackType)

bool CutInData::IsCutInPlayedChara(int unitId) const
{
    return CutInPlayedCharaList.Contains(UnitUtility::GetCharaId(unitId));
}
