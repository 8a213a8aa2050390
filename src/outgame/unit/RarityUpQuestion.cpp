// Another star for a unit, asked and told in rows.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"

using enum ParamDialogBulkConfirm::TablePos;

// The id must be one that the master data has, because the entry is used at once.
static std::string NameOf(int unitId)
{
    return MasterDataManager::Instance()->masterUnitData->Get(unitId)->UnitNameOnly();
}

// Both dialogs below draw the unit from this. Any unique equipment value above 0 counts as having
// one.
static ParamDialogBulkConfirm::UnitLook LookOf(const UnitData& unit)
{
    return {.rarity = unit.UnitRarity,
            .rank = unit.PromotionLevel,
            .hasUniqueEquip = UnitUtility::GetUniqueEquipInfo(unit) > 0};
}

// The player must own the unit, whose present look is the starting point. Powers, items and gold
// price are taken as the caller worked them out; what is looked up here besides the look is the
// name and the gold that the player holds.
void Dialogs::OpenUnitRarityUpConfirm(int unitId, int currentPower, int plusPower, const List<InventoryInfo>& useItem,
                                      int useGold, Action<> onOk)
{
    // The second look is a full copy, so raising its stars leaves the first alone: 3 stars become
    // 3 and 4, with the same rank and equipment on both sides.
    ParamDialogBulkConfirm::UnitLook now = LookOf(UnitUtility::OwnUnit(unitId)), then = now;
    then.rarity++;
    auto param = MakeShared<ParamDialogBulkConfirm>();
    param->SetTitle(eTextId::DIALOG_CONFIRM_EVOLUTION_TITLE);
    param->SetBlank(ParamDialogBulkConfirm::MINIMUM);
    param->SetHeaderText(eTextId::DIALOG_CONFIRM_EVOLUTION_MESSAGE);
    param->SetNamePlate(NameOf(unitId));
    param->SetUnitId(unitId, now, then);
    param->SetCommonParam(PartsDialogCommonItems::UNIT_POWER,
                          ConstText::Format(eTextId::STRENGTHMEN_PARAM, currentPower, plusPower));
    param->SetHeaderText(eTextId::CONSUMPTION_ITEM);
    param->SetItems(useItem);
    param->SetCommonParam(PartsDialogCommonItems::GOLD, useGold, UserData::Instance()->TotalGold(), BOTTOM);
    // Cancelling has no callback, so the caller hears of OK alone.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, std::move(onOk));
    DialogManager::Instance()->OpenBigCommon(eDialogId::BULK_CONFIRM_BIG, param);
}

// Call this once the player's data has the new star. The look is read from the owned unit at this
// moment, so an earlier call would still show the old stars, while the power is whatever the
// caller passes.
void Dialogs::OpenUnitRarityUpComplete(int unitId, int power)
{
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::DIALOG_COMPLETE_EVOLUTION_TITLE);
    param->SetNamePlate(NameOf(unitId));
    param->SetUnitId(unitId, LookOf(UnitUtility::OwnUnit(unitId)));
    param->SetCommonParam(PartsDialogCommonItems::UNIT_POWER, power, 0, BOTTOM);
    param->SetOneButtonParam(eTextId::OK, true);
    DialogManager::Instance()->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
}
