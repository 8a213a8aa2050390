/*
 * Writes a unit's comment and all its values into a column of name and value rows. The rows are
 * filled strictly from top to bottom: the bond, the power, then STATUS_VALUES in the order of the
 * table. That order is thus the order on the screen, and the last row is treated apart, because
 * accuracy may still be hidden.
 */
#include "outgame/profile/PartsUnitProfileStatusInfo.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/UnitData.h"
#include "data/UserRecords.h"
#include "data/eParamType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsUnitProfileStatusInfo::Value, name, value)
FIELDS(PartsUnitProfileStatusInfo, charaDetailLabel, values)

// After the bond and the power
static constexpr struct {
    eTextId name;
    eParamType type;
} STATUS_VALUES[] = {
    {eTextId::HP, eParamType::HP},
    {eTextId::ATTACK, eParamType::ATK},
    {eTextId::MAGIC_ATTACK, eParamType::MAGIC_ATK},
    {eTextId::DEFENSE, eParamType::DEF},
    {eTextId::MAGIC_DEFENSE, eParamType::MAGIC_DEF},
    {eTextId::CRITICAL_RATE, eParamType::PHYSICAL_CRITICAL},
    {eTextId::MAGIC_CRITICAL_RATE, eParamType::MAGIC_CRITICAL},
    {eTextId::DODGE_RATE, eParamType::DODGE},
    {eTextId::HP_DRAIN, eParamType::LIFE_STEAL},
    {eTextId::HP_AUTO_RECOVERY, eParamType::WAVE_HP_RECOVERY},
    {eTextId::MP_AUTO_RECOVERY, eParamType::WAVE_ENERGY_RECOVERY},
    {eTextId::HP_RECOVERY_RATE, eParamType::HP_RECOVERY_RATE},
    {eTextId::MP_RECOVERY_RATE, eParamType::ENERGY_RECOVERY_RATE},
    {eTextId::ENERGY_REDUCE_RATE, eParamType::ENERGY_REDUCE_RATE},
    {eTextId::ACCURACY, eParamType::ACCURACY},   // the last one: it opens later
};

void PartsUnitProfileStatusInfo::SetStatus(const UnitData& unit, bool isOwn)
{
    auto master = MasterDataManager::Instance()->masterUnitData->Get(unit.Id);
    charaDetailLabel->SetText(master ? TextUtil::ReplaceNewLine(master->Comment) : "");
    int place = 0;
    // Each call uses up one row. Two calls and the 15 entries of the table make 17, so the layout
    // must offer that many; a new entry in the table needs a new row as well.
    auto show = [&](eTextId name, const std::string& value) {
        values[place].name->SetText(name);
        values[place++].value->SetText(value);
    };
    // Whole numbers with their digits grouped, such as 12,345.
    auto number = [](int64_t value) { return Format("{0:N0}", value); };
    // The bond is looked up only for the player's own unit; for a lent one the search isn't made
    // at all.
    show(eTextId::LOVE_RANK_LABEL, isOwn ? number(UnitUtility::SearchCharaParamByUnitId(unit.Id)->LoveLevel)
                                         : ConstText::Name(eTextId::HYPHEN));
    show(eTextId::BATTLE_POWER, number(unit.Power));
    for (const auto& [name, type] : STATUS_VALUES)
        show(name, number(unit.GetTotalParam(type)));
    bool isAccuracyKnown = UserData::Instance()->JudgeAccuracyRelease();
    // Last() is the accuracy row only if the layout has exactly as many rows as are filled and
    // ACCURACY ends the table. Name and value are switched together, so neither stands alone.
    values.Last().name->SetActive(isAccuracyKnown);
    values.Last().value->SetActive(isAccuracyKnown);
}
