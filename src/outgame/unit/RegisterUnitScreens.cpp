#include "outgame/unit/RegisterUnitScreens.h"

#include "engine/scene/Class.h"
#include "outgame/unit/PartsEquipment.h"
#include "outgame/unit/UnitListPlate.h"
#include "outgame/unit/ViewUnitDetail.h"
#include "outgame/unit/ViewUnitTop.h"

void RegisterUnitScreens()
{
    REGISTER(PartsEquipment);
    REGISTER(PartsUnitPlateController);
    REGISTER(UnitListPlate);
    REGISTER(ViewUnitDetail);
    REGISTER(ViewUnitTop);
}
