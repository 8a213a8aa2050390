/*
 * Shows how a unit has gained by its new star: its icon and stars, and a list of values with those
 * that rose marked. The rank is only passed on to the icon, for all that the names speak of
 * promotion. The player's unit already has the new star here, so the dialog must be opened after
 * the answer has been applied. The list compares it with a copy made for the star before.
 */
#include "outgame/unit/PartsDialogPromotionComplete.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/StarIconCtrl.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPromotionCompletePlate, rightObject, leftItemLabel, leftValueLabel, rightItemLabel, rightValueLabel)
FIELDS(PartsDialogPromotionComplete, unitNameLabel, unitIconPos, unitStar, itemListController)

ParamDialogPromotionComplete::ParamDialogPromotionComplete(int unitId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_PROMOTION_COMPLETE), UnitId(unitId)
{
}

void Dialogs::OpenPromotionCompleteDialog(int unitId)
{
    auto param = MakeShared<ParamDialogPromotionComplete>(unitId);
    param->SetTitle(eTextId::DIALOG_COMPLETE_EVOLUTION_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenBigCommon(eDialogId::UNIT_PROMOTION_COMPLETE, param);
}

void PartsDialogPromotionComplete::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogPromotionComplete>();
    if (!param)
        return;
    const UnitData& unit = UnitUtility::OwnUnit(param->UnitId);
    // The unit must be in the master data, as the entry is used without a check.
    unitNameLabel->SetText(MasterDataManager::Instance()->masterUnitData->Get(unit.Id)->UnitNameOnly());
    // Made once and kept, so that filling the dialog again doesn't add a second icon.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconPos);
    unitIcon->SetUnitIcon(unit.Id, unit.UnitRarity, 0, unit.PromotionLevel, UnitUtility::GetUniqueEquipInfo(unit));
    // The stars are shown by unitStar instead.
    unitIcon->SetVisibleStarIcon(false);
    unitStar->SetStar(unit.UnitRarity);
    itemListController->Init(unit);
}

void PartsPromotionCompleteListController::Init(const UnitData& unit)
{
    using Name = eTextId;
    using Type = eParamType;

    // With 3 stars the comparison is with 2. A unit of 1 star is compared with 1 star, so that the
    // rarity never falls to 0.
    int rarity = unit.UnitRarity, lastRarity = std::max(1, rarity - 1);
    // Made for this comparison only; the player's own unit isn't touched.
    Shared<UnitData> before = unit.CreateRarityUpUnitDataForView(lastRarity);
    // Takes a value from the unit as it is and marks it if the copy with fewer stars has less. An
    // equal or lower value isn't marked.
    auto row = [&](Name name, Type type) {
        int64_t value = unit.GetTotalParam(type);
        return PartsPromotionCompletePlate::Param{name, value, value > before->GetTotalParam(type)};
    };
    // The limit of the love rank depends on unit and stars and is no eParamType, so it can't go
    // through row; nor does Power, which is a field of the unit.
    int bond = UnitUtility::GetUpperLimitLoveRank(unit.Id, rarity);
    // Each inner list is one plate, with its left entry first and its right one second.
    dispItemList = {
        {{Name::LOVE_RANK_UPPER_LIMIT, bond, bond > UnitUtility::GetUpperLimitLoveRank(unit.Id, lastRarity)},
         {Name::DIALOG_UNIT_SORT_TYPE_POWER, unit.Power, unit.Power > before->Power}},
        {row(Name::ATTACK, Type::ATK), row(Name::MAGIC_ATTACK, Type::MAGIC_ATK)},
        {row(Name::DEFENSE, Type::DEF), row(Name::MAGIC_DEFENSE, Type::MAGIC_DEF)},
        {row(Name::HP, Type::HP), row(Name::CRITICAL_RATE, Type::PHYSICAL_CRITICAL)},
        {row(Name::DODGE_RATE, Type::DODGE), row(Name::MAGIC_CRITICAL_RATE, Type::MAGIC_CRITICAL)},
        {row(Name::HP_AUTO_RECOVERY, Type::WAVE_HP_RECOVERY), row(Name::MP_AUTO_RECOVERY, Type::WAVE_ENERGY_RECOVERY)},
        {row(Name::HP_DRAIN, Type::LIFE_STEAL), row(Name::HP_RECOVERY_RATE, Type::HP_RECOVERY_RATE)},
        {row(Name::MP_RECOVERY_RATE, Type::ENERGY_RECOVERY_RATE),
         row(Name::ENERGY_REDUCE_RATE, Type::ENERGY_REDUCE_RATE)},
    };
    // Stands alone on its plate, whose right half SetData then hides.
    if (UserData::Instance()->JudgeAccuracyRelease())
        dispItemList.Add({row(Name::ACCURACY, Type::ACCURACY)});
    // Has to follow the last Add, as the number of plates is fixed by the count given here.
    Create(eResourceId::PARTS_DIALOG_PROMOTION_PLATE, dispItemList.Count(), true);
}

void PartsPromotionCompleteListController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    // Reads dispItemList whenever a plate is filled, so the list has to outlive Init.
    FillContents<PartsPromotionCompletePlate>(contents, dataIndex, dispItemList.Count(),
                                              [this](auto& plate, int index) { plate.SetData(dispItemList[index]); });
}

void PartsPromotionCompletePlate::SetData(const Item& item)
{
    auto show = [](CustomUILabel& name, CustomUILabel& value, const Param& param) {
        using enum eColorGradation;
        name.SetText(param.ItemName);
        // The colour alone tells that a value has risen; by how much isn't shown.
        value.SetTextCurrency(param.Value, param.HasGrown ? Increment : NONE);
    };
    // An item needs at least one entry, since the left half is filled without a check.
    show(*leftItemLabel, *leftValueLabel, item[0]);
    // Switched on as well as off, so that a plate filled before with a single entry gets its right
    // half back.
    rightObject->SetActive(item.Count() > 1);
    if (item.Count() > 1)
        show(*rightItemLabel, *rightValueLabel, item[1]);
}
