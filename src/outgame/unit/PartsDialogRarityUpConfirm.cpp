/*
 * Shows what one more star costs a unit and what it gains by it, and lets the player confirm if
 * the step is possible. OpenRarityUpConfirm picks the buttons and opens the dialog.
 * InitializeParam then looks the unit up by its id, fills in the alert and the costs, and calls
 * ShowUnit, which also starts the status list. The list works out its rows once in InitParam and
 * copies them into plates when the scroll asks for them. Nothing is spent here: the confirming
 * button just runs the caller's callback.
 */
#include "outgame/unit/PartsDialogRarityUpConfirm.h"

#include "core/text/TextId.h"
#include "core/util/ColorUtil.h"
#include "data/UnitDefine.h"
#include "data/UnitParameter.h"
#include "data/eInventoryType.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/ui/UITexture.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/OwnUnits.h"
#include "rules/UnitEquipment.h"
#include "rules/UnitNotification.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/PartsStarControl.h"

FIELDS(PartsUnitRarityUpStatusPlate, statusItemLabel, statusNumLabel, nextValueParentObject, nextStatusNumLabel,
       addStatusNumLabel)
FIELDS(PartsDialogRarityUpConfirm, charaNameLabel, necessaryItemNumLabel, necessaryGoldLabel, beforePosessionItemNumLabel,
       beforePosessionGoldLabel, nextPosessionItemNumLabel, nextPosessionGoldLabel, alertMessageLabel, unitIconNode,
       alertObject, beforeUnitRarityControl, nextUnitRarityControl, charaImageTexture, statusScrollController)

ParamDialogRarityUpConfirm::ParamDialogRarityUpConfirm(int unitId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RARITY_UP_CONFIRM), UnitId(unitId)
{
}

void Dialogs::OpenRarityUpConfirm(int unitId, Action<> okCallback)
{
    auto param = MakeShared<ParamDialogRarityUpConfirm>(unitId);
    param->SetTitle(eTextId::DIALOG_CONFIRM_EVOLUTION_TITLE);
    // If the step is not possible there is just a close button, and okCallback is dropped: the
    // dialog then serves to show what is lacking.
    if (UnitUtility::IsRarityUpEnable(unitId))
        param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::PERFORMANCE_LABEL_RARITY_UP, std::move(okCallback));
    else
        param->SetOneButtonParam(eTextId::CLOSE, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::RARITY_UP_CONFIRM, param);
}

// With 500 owned and a cost of 120 the second label shows 380. When it is short there is no
// sensible remainder, so a hyphen takes its place and the owned amount is shown in the alert
// colour.
static void ShowCost(CustomUILabel& before, CustomUILabel& after, int64_t owned, int cost, bool isShort)
{
    if (isShort) {
        before.SetTextCurrency(owned, eColorGradation::Alert);
        after.SetText(eTextId::HYPHEN);
    } else {
        before.SetTextCurrency(owned);
        after.SetTextCurrency(owned - cost, eColorGradation::Decrement);
    }
}

void PartsDialogRarityUpConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    const UnitData& unit = UnitUtility::OwnUnit(param.As<ParamDialogRarityUpConfirm>()->UnitId);
    UnitUtility::RarityUpLack lack = UnitUtility::LackForRarityUp(unit.Id);
    alertObject->SetActive(bool(lack));
    alertMessageLabel->SetText(lack.Reason());
    ShowUnit(unit);

    // There may be no row for the next rarity, so each use of next below falls back to 0.
    auto next = MasterDataManager::Instance()->masterUnitRarity->Get(unit.Id, unit.UnitRarity + 1);
    auto user = UserData::Instance();
    int material = next ? next->consume_num : 0, gold = next ? next->consume_gold : 0;
    necessaryItemNumLabel->SetTextNum(material);
    necessaryGoldLabel->SetTextCurrency(gold);
    // The highest rarity counts as short for both costs, since there is no further step to pay for
    // and a remainder would mislead.
    ShowCost(*beforePosessionItemNumLabel, *nextPosessionItemNumLabel,
             next ? user->SearchPossession(eInventoryType::Item, next->unit_material_id) : 0, material,
             lack.isMaterialShort || lack.isMax);
    ShowCost(*beforePosessionGoldLabel, *nextPosessionGoldLabel, user->TotalGold(), gold, lack.isGoldShort || lack.isMax);
}

void PartsDialogRarityUpConfirm::ShowUnit(const UnitData& unit)
{
    // Held at the unit's maximum: at 5 of 5 the next rarity is 5 again, not 6, and both star rows
    // look the same.
    int rarity = unit.UnitRarity, nextRarity = std::min(rarity + 1, UnitUtility::GetUnitMaxRarity(unit.Id));
    charaNameLabel->SetText(MasterDataManager::Instance()->masterUnitData->Get(unit.Id)->UnitNameOnly());
    // Made once and kept, or a second initialisation would put another icon under the same node.
    if (!unitIcon)
        unitIcon = resourceMgr->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, unitIconNode);
    unitIcon->SetUnitIcon(unit.Id, rarity, 0, unit.PromotionLevel, UnitUtility::GetUniqueEquipInfo(unit));
    unitIcon->SetVisibleStarIcon(false);
    beforeUnitRarityControl->SetStars(rarity, "common_star_on", "common_star_off");
    nextUnitRarityControl->SetStars(nextRarity, "common_star_m_on", "common_star_m_off");
    charaImageTexture->SetMaterial(UnitUtility::LoadUnitProfileThumbnailMaterial(unit.Id, nextRarity));
    statusScrollController->InitParam(unit.Id);
}

void PartsUnitRarityUpStatusPlateController::InitParam(int unitId)
{
    using enum eParamType;
    const UnitData& now = UnitUtility::OwnUnit(unitId);
    int nextRarity = std::min(now.UnitRarity + 1, UnitUtility::GetUnitMaxRarity(unitId));
    // The figures to compare come from a separate UnitData at the next rarity, while now stays a
    // const view of the unit that the player owns.
    Shared<UnitData> next = now.CreateRarityUpUnitDataForView(nextRarity);
    // Assigning the whole list drops the rows of an earlier call. The level is the same on both
    // sides because a star does not raise it, so its plate shows no increase.
    unitStatusList = {
        {eTextId::LOVE_RANK_UPPER_LIMIT, UnitUtility::GetUpperLimitLoveRank(unitId, now.UnitRarity),
         UnitUtility::GetUpperLimitLoveRank(unitId, nextRarity)},
        {eTextId::LV_LABEL, now.UnitLevel, now.UnitLevel},
        {eTextId::BATTLE_POWER, now.Power, next->Power},
    };
    // Accuracy gets a row only once it has been released for the player; the other parameters are
    // listed without a condition.
    for (eParamType type : {HP, ATK, MAGIC_ATK, DEF, MAGIC_DEF, PHYSICAL_CRITICAL, MAGIC_CRITICAL, WAVE_HP_RECOVERY,
                            WAVE_ENERGY_RECOVERY, DODGE, LIFE_STEAL, HP_RECOVERY_RATE, ENERGY_REDUCE_RATE,
                            ENERGY_RECOVERY_RATE, ACCURACY})
        if (type != ACCURACY || UserData::Instance()->JudgeAccuracyRelease())
            unitStatusList.Add(
                {UnitDefine::ParameterKindDictionary()[type], now.GetTotalParam(type), next->GetTotalParam(type)});
    // Has to come after the last Add, because the count given here is the number of rows the
    // scroll will show.
    Create(eResourceId::SCROLL_ITEM_PARTS_UNIT_RARITY_UP_STATUS_ITEM, unitStatusList.Count(), true);
}

void PartsUnitRarityUpStatusPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsUnitRarityUpStatusPlate>(contents, dataIndex, unitStatusList.Count(), [this](auto& plate, int index) {
        const UnitStatusItem& item = unitStatusList[index];
        plate.SetParam(item.TextId, item.NowValue, item.NextValue);
    });
}

void PartsUnitRarityUpStatusPlate::SetParam(eTextId textId, int64_t now, int64_t next)
{
    statusItemLabel->SetText(textId);
    statusNumLabel->SetTextCurrency(now);
    // Going from 1200 to 1350 shows 1350 and an increase of 150. If the value stays the same or
    // falls, this part is switched off.
    nextValueParentObject->SetActive(next > now);
    nextStatusNumLabel->SetTextCurrency(next);
    addStatusNumLabel->SetText(eTextId::PLUS_NUM, next - now);
}
