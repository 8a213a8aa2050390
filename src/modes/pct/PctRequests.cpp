/*
 * Lists the fields that travel with each request and answer of the game, and books a finished
 * round's presents and items into the player's data.
 */
#include "modes/pct/PctRequests.h"

#include "network/Api.h"
#include "player/UserData.h"
#include "rules/PresentInfo.h"

FIELDS(PctGradeInfo, gradeType, gradeCount)
FIELDS(PctBonusInfo, BonusType, BonusCount, AddPoint)
FIELDS(PctUnitPointInfo, UnitId, PctPoint)
FIELDS(PctTopReceiveParam, PctPoint, UnitPctPointList)
FIELDS(PctStartPostParam, unitId, useItemId, useItemCount)
FIELDS(PctStartReceiveParam, Seed, PctPlayId)
FIELDS(PctFinishPostParam, pctPlayId, basePctPoint, maxComboCount, gradeList, barrageCount, fruitsCount,
       specialItemCount, feverCount)
FIELDS(PctFinishReceiveParam, ItemList, BonusList, FinalPctPoint, AfterPctPoint, AfterPctUnitPoint,
       Optional(AddPresentCount))

DEFINE_API(PctTop)
DEFINE_API(PctStart)
DEFINE_API(PctFinish)

void PctFinishReceiveParam::Apply()
{
    // The count is optional in the answer and starts at 0.
    UserData::Instance()->PresentInfo->AddPresentCount(AddPresentCount);
    // ItemList holds what is left, not what was spent.
    UserData::Instance()->UpdateUserInventoryByList(eInventoryType::Item, ItemList);
}
