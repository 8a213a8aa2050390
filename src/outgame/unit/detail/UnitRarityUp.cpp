#include "outgame/unit/detail/UnitRarityUp.h"

#include "core/text/TextId.h"
#include "data/UnitData.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterItemData.h"
#include "data/master/unit/MasterUnitRarity.h"
#include "engine/ui/input/UIProgressBar.h"
#include "modes/quest/where/PartsDialogBulkRarityUpHowtogetBig.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/OwnUnits.h"
#include "rules/eUnitDetailStatus.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(UnitRarityUp, unitMaterialIcon, unitMaterialName, useMaterialNumLabel, alertLabel, materialProgressBar,
       howtoGetUnitMaterialButton)

void UnitRarityUp::ShowUnit(int unitId)
{
    selectedUnitId = unitId;
    auto stars = masterDataMgr->masterUnitRarity->GetListWithUnitId(unitId);
    int rarity = UnitUtility::OwnUnit(unitId).UnitRarity;
    bool isRarityMax = rarity >= stars.Count();
    necessaryMaterialId = stars[isRarityMax ? stars.Count() - 1 : rarity]->unit_material_id;
    necessaryMaterialNum = isRarityMax ? 0 : stars[rarity]->consume_num;

    int held = UserData::Instance()->SearchPossession(eInventoryType::Item, necessaryMaterialId);
    unitMaterialIcon->SetId(necessaryMaterialId, eInventoryType::Item);
    unitMaterialName->SetText(masterDataMgr->masterItemData->Get(necessaryMaterialId)->Name);
    if (isRarityMax)
        useMaterialNumLabel->SetText(eTextId::HYPHEN);
    else
        useMaterialNumLabel->SetText(eTextId::PROGRESS_PARAM, held, necessaryMaterialNum);
    materialProgressBar->SetValue(isRarityMax ? 1 : std::min(1.0f, float(held) / float(necessaryMaterialNum)));
    alertLabel->SetText(isRarityMax                   ? eTextId::ALERT_EVOLUTION_MAX
                        : held < necessaryMaterialNum ? eTextId::ALERT_UNIT_MATERIAL
                                                      : eTextId::NONE);
    howtoGetUnitMaterialButton->SetEnabled(!isRarityMax);
    howtoGetUnitMaterialButton->onClick = {Bind(this, &UnitRarityUp::OpenDialogHowToGet)};
    howtoGetUnitMaterialButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::ALERT_EVOLUTION_MAX); })};
}

void UnitRarityUp::OpenDialogHowToGet()
{
    Dialogs::OpenHowToGetUnitMaterial(
        necessaryMaterialId, necessaryMaterialNum,
        {.goQuest = [] { TempData::Instance()->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EVOLUTION); },
         .updateDisp = Bind(this, [this] { ShowUnit(selectedUnitId); })});
}
