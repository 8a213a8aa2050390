/*
 * Sets the outlines for a floor's opponents, each chosen by how wide an area the unit searches.
 */
#include "modes/dungeon/course/DungeonSilhouette.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UISprite.h"

FIELDS(DungeonSilhouette, outlines)

static const char* OutlineOf(int unitId)
{
    auto unit = MasterDataManager::Instance()->masterUnitData->Get(UnitUtility::GetUnitResourceId(unitId));
    // A unit without master data counts as NONE and so gets the front outline.
    switch (unit ? UnitUtility::GetUnitPosType(static_cast<float>(unit->SearchAreaWidth)) : eUnitBattlePos::NONE) {
    case eUnitBattlePos::MIDDLE: return "outline_middle";
    case eUnitBattlePos::BACK: return "outline_back";
    default: return "outline_front";
    }
}

void DungeonSilhouette::Show(const DungeonQuest& floor)
{
    // Goes by the outlines, not the opponents: spare outlines are hidden, and opponents beyond the
    // last outline are not shown.
    for (int i = 0; i < outlines.Count(); i++) {
        bool isThere = i < floor.VersusUnitList.Count();
        outlines[i]->SetActive(isThere);
        if (isThere)
            outlines[i]->SetSpriteName(OutlineOf(floor.VersusUnitList[i]->UnitId));
    }
}
