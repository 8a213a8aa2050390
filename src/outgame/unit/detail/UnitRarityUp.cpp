/*
 * Shows what the next star of a unit costs, and raises it once the player has agreed. ShowUnit
 * asks what is lacking and sets the labels, the alert and the buttons from it, and ShowMaterial
 * also keeps the item and number needed for the dialog on how to get them. The button leads
 * through the confirmation to RaiseRarity, which sends the request, plays the presentation and
 * only then tells the owner. Initialize must come first, as ShowUnit uses the effects.
 */
#include "outgame/unit/detail/UnitRarityUp.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "network/ApiManager.h"
#include "outgame/shop/MemoryPieces.h"
#include "outgame/unit/GrowthRequests.h"
#include "outgame/unit/UnitGrowthDialogs.h"
#include "outgame/unit/detail/PartsUnitDetailStatusEvolution.h"
#include "outgame/unit/detail/UnitDetailEffectManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/UnitNotification.h"
#include "rules/eUnitDetailStatus.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UnitRarityUp, statusEvolution, unitMaterialIcon, unitMaterialName, useMaterialNumLabel, useGoldNumLabel,
       currentGoldNumLabel, alertLabel, materialProgressBar, canRarityUpObject, alert, howtoGetUnitMaterialButton,
       rarityUpButton)

void UnitRarityUp::Initialize(Ref<UnitDetailEffectManager> effects, Action<> onRarityUp, Action<> onStockChanged)
{
    effectManager = effects;
    callbackRarityUp = std::move(onRarityUp);
    callbackStockChanged = std::move(onStockChanged);
    howtoGetUnitMaterialButton->onClick = {Bind(this, &UnitRarityUp::OpenDialogHowToGet)};
    rarityUpButton->onClick = {Bind(this, &UnitRarityUp::onClickRarityUpButton)};
    howtoGetUnitMaterialButton->onDisabledClick = rarityUpButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::ALERT_EVOLUTION_MAX); })};
}

void UnitRarityUp::ShowUnit(int unitId)
{
    using enum UnitDetailEffectManager::eEffectId;
    selectedUnitId = unitId;
    UnitUtility::RarityUpLack lack = UnitUtility::LackForRarityUp(unitId);
    statusEvolution->SetUnitEvolutionParameter(unitId);
    ShowMaterial(unitId, lack.isMax, lack.isMaterialShort);
    currentGoldNumLabel->SetTextCurrency(UserData::Instance()->TotalGold());
    alert->SetActive(bool(lack));
    alertLabel->SetText(lack.Reason());
    // Only the highest star disables the button. With too little material or gold it can still be
    // pressed, but loses its effect and the alert gives the reason.
    rarityUpButton->SetEnabled(!lack.isMax);
    if (lack)
        effectManager->Stop(RarityUpButton);
    else
        effectManager->Play(RarityUpButton, rarityUpButton->sceneObject);
}

void UnitRarityUp::ShowMaterial(int unitId, bool isRarityMax, bool isShort)
{
    auto stars = masterDataMgr->masterUnitRarity->GetListWithUnitId(unitId);
    // The list counts from 0 and the stars from 1, so the present rarity is the index of the next
    // one: a unit with 3 stars takes entry 3, the fourth. At the highest star that would be past
    // the end, so the last entry stands in to name the material.
    auto next = stars[isRarityMax ? stars.Count() - 1 : UnitUtility::OwnUnit(unitId).UnitRarity];
    necessaryMaterialId = next->unit_material_id;
    necessaryMaterialNum = isRarityMax ? 0 : next->consume_num;
    int materialNum = UserData::Instance()->SearchPossession(eInventoryType::Item, necessaryMaterialId);
    unitMaterialIcon->SetId(necessaryMaterialId, eInventoryType::Item);
    unitMaterialName->SetText(masterDataMgr->masterItemData->Get(necessaryMaterialId)->Name);
    if (isRarityMax) {
        useMaterialNumLabel->SetText(eTextId::HYPHEN);
        useGoldNumLabel->SetText(eTextId::HYPHEN);
    } else {
        useMaterialNumLabel->SetText(eTextId::PROGRESS_PARAM, materialNum, necessaryMaterialNum);
        useGoldNumLabel->SetTextCurrency(next->consume_gold);
    }
    howtoGetUnitMaterialButton->SetEnabled(materialNum < ShopUtility::CalcBuyMaterialLimit(necessaryMaterialId));
    canRarityUpObject->SetActive(!isRarityMax && !isShort);
    // The division is made only when material is short: 30 of 120 fill a quarter. Otherwise the
    // bar is full, also when there is more than needed or no star is left to reach.
    materialProgressBar->SetValue(isShort ? float(materialNum) / float(necessaryMaterialNum) : 1);
}

void UnitRarityUp::OpenDialogHowToGet()
{
    // Going off to a quest first notes this tab as the one last shown. A change in stock is passed
    // to the owner instead.
    Dialogs::OpenHowToGetUnitMaterial(
        necessaryMaterialId, necessaryMaterialNum,
        {.goQuest = [] { TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EVOLUTION); },
         .updateDisp = callbackStockChanged});
}

void UnitRarityUp::onClickRarityUpButton()
{
    Dialogs::OpenRarityUpConfirm(selectedUnitId, Bind(this, &UnitRarityUp::RaiseRarity));
}

void UnitRarityUp::RaiseRarity()
{
    // Both are kept from before the request, because by the time of the answer the unit may have
    // its new star and another one may be selected. From rarity 2 the presentation thus gets 3,
    // not 4.
    int unitId = selectedUnitId, rarity = UnitUtility::OwnUnit(unitId).UnitRarity;
    soundMgr->StopVoice();
    apiMgr->AddUnitEvolutionPostParam({.unitId = unitId, .currentUnitRarity = rarity});
    apiMgr->Exec(Bind(this, [this, unitId, rarity] {
        // The owner is told when the presentation ends, so the screen behind doesn't give away the
        // result, and the closing dialog opens on top of the refreshed screen.
        Dialogs::OpenRarityUp(Bind(this, [this, unitId] {
                                  callbackRarityUp();
                                  Dialogs::OpenPromotionCompleteDialog(unitId);
                              }),
                              unitId, rarity + 1);
    }));
}
