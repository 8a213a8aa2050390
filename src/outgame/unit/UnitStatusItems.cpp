/*
 * Fills scrolling lists that show one value of a unit a line. Init keeps the values and creates
 * the list, callbackContentSetData then looks up the value for a line by its index, and SetParam
 * writes it into the labels. InitParam collects the values of one of the player's units and goes
 * the same way through Init.
 */
#include "outgame/unit/UnitStatusItems.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "rules/OwnUnits.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitStatusItem, statusItemLabel, statusNumLabel)
FIELDS_ON(CustomUIScrollContentController, UnitStatusItemScrollController)
FIELDS_ON(UnitStatusItemScrollController, PartsUnitStatusItemController)

void PartsUnitStatusItem::SetParam(eParamType type, int64_t value, int64_t added)
{
    statusItemLabel->SetText(UnitDefine::ParameterKindDictionary()[type]);
    if (added == 0)
        statusNumLabel->SetTextNum(value);
    else
        statusNumLabel->SetText(eTextId::STRENGTHMEN_PARAM, value, added);
}

void UnitStatusItemScrollController::Init(const List<UnitStatus>& values, eResourceId line)
{
    // Kept before Create, because the lines are filled from this list and not from the argument.
    unitStatusList = values;
    Create(line, unitStatusList.Count(), true);
}

void UnitStatusItemScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsUnitStatusItem>(contents, dataIndex, unitStatusList.Count(), [this](auto& line, int index) {
        const UnitStatus& status = unitStatusList[index];
        line.SetParam(status.Type, status.Param, status.AddParam);
    });
}

void PartsUnitStatusItemController::InitParam(int unitId)
{
    using enum eParamType;
    // OwnUnit is asked only about a unit that the player has. For another one Init isn't reached,
    // so no list is created.
    if (!UserData::Instance()->IsMyUnit(unitId))
        return;
    const UnitData& unit = UnitUtility::OwnUnit(unitId);
    List<UnitStatus> values;
    // The lines keep this order, and a value of 0 gets none. AddParam stays 0, so SetParam shows
    // each value alone.
    for (eParamType type : {WAVE_HP_RECOVERY, WAVE_ENERGY_RECOVERY, DODGE, PHYSICAL_PENETRATE, MAGIC_PENETRATE, LIFE_STEAL,
                            HP_RECOVERY_RATE, ENERGY_REDUCE_RATE})
        if (int64_t value = unit.GetTotalParam(type))
            values.Add({type, value});
    Init(values, eResourceId::SCROLL_ITEM_PARTS_UNIT_STATUS_ITEM);
}
