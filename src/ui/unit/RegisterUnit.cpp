/*
 * Makes this directory's components known to the engine and adds a "units" print to the script
 * runner. The print goes through the player's units, copies each into a flat UnitReport and joins
 * the reports into one JSON array.
 */
#include "ui/unit/RegisterUnit.h"

#include "data/UnitParameter.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/app/ScriptRunner.h"
#include "engine/base/Json.h"
#include "player/UserData.h"
#include "ui/unit/PartsDialogUnitSort.h"
#include "ui/unit/PartsOrderButton.h"
#include "ui/unit/PartsPositionPlate.h"
#include "ui/unit/PartsRankPlate.h"
#include "ui/unit/PartsSortButton.h"
#include "ui/unit/PartsUnitSortTypeToggle.h"
#include "ui/unit/StarIconCtrl.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitIconContentObject.h"
#include "ui/unit/UnitIconGauge.h"
#include "ui/unit/UnitIconSupport.h"

// A unit as scripts print it
struct UnitReport {
    void Fields(FieldList& list);

    int id = 0;
    std::string name;
    int level = 0, rarity = 0, rank = 0, power = 0;
    StatusParam status;   // with its equipment and bonuses
};
FIELDS(UnitReport, id, name, level, rarity, rank, power, status)

// One unit a line
static std::string PrintUnits(const std::string&)
{
    std::string json;
    for (const auto& [unitId, parameter] : UserData::Instance()->UnitParameterDictionary) {
        const UnitData& unit = *parameter->UniqueData;
        // Filled by position, so the values must follow the order of UnitReport's members. A unit
        // without master data is still printed, with an empty name.
        UnitReport report{unitId, parameter->MasterData ? parameter->MasterData->UnitName : "", unit.UnitLevel,
                          unit.UnitRarity, unit.PromotionLevel, unit.Power, {}};
        // The status starts empty and is filled with the total of each parameter type that has a
        // name, so a newly named type is included without a change here.
        for (const auto& [name, type] : NamesOf(eParamType()).All())
            report.status.SetParam(eParamType(type), unit.GetTotalParam(eParamType(type)));
        // The first unit opens the array and later ones put a comma before themselves, so no comma
        // trails. If nothing was added, the result is "[]".
        json += (json.empty() ? "[\n" : ",\n") + ToJson(report);
    }
    return json.empty() ? "[]" : json + "\n]";
}

void RegisterUnit()
{
    REGISTER(PartsDialogUnitSort);
    REGISTER(PartsOrderButton);
    REGISTER(PartsPositionPlate);
    REGISTER(PartsRankPlate);
    REGISTER(PartsSortButton);
    REGISTER(PartsUnitSortTypeToggle);
    REGISTER(StarIconCtrl);
    REGISTER(UnitIcon);
    REGISTER(UnitIconContentObject);
    REGISTER(UnitIconGauge);
    REGISTER(UnitIconSupport);
    REGISTER(UnitScrollContentObject);
    ScriptRunner::AddPrint("units", &PrintUnits);
}
