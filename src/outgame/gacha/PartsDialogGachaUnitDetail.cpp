#include "outgame/gacha/PartsDialogGachaUnitDetail.h"

#include "data/UnitStatus.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"

FIELDS(PartsDialogGachaUnitDetail, charaDataScrollController)

ParamDialogGachaUnitDetail::ParamDialogGachaUnitDetail()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_GACHA_UNIT_DETAIL)
{
}

void ParamDialogGachaUnitDetail::SetPickUpUnitData(const Dictionary<int, List<RecommendUnit>>& byCharacter)
{
    units.Clear();
    for (const auto& [charaId, unitsOfCharacter] : byCharacter)
        units.AddRange(unitsOfCharacter);
}

void PartsGachaDischargeCharacterDetail::SetData(int unitId, Action<const std::string&> cueSheetName)
{
    if (!partsCharacterDetail)
        partsCharacterDetail = ResourceManager::Instance()->InstantiateAndGetComponent<PartsCharacterDetail>(
            eResourceId::PARTS_CHARACTER_DETAIL, sceneObject);
    partsCharacterDetail->SetData(UnitUtility::GetUnitMaxParam(unitId), false, std::move(cueSheetName));
}

void GachaDischargeCharacterScrollController::Create(const List<RecommendUnit>& unitsToShow,
                                                     Action<const std::string&> cueSheetChangeAction)
{
    recommendUnits = unitsToShow;
    onCueSheet = std::move(cueSheetChangeAction);
    CustomUIScrollContentController::Create(eResourceId::SCROLL_ITEM_PARTS_GACHA_DISCHARGE_CHARACTER_DETAIL,
                                            recommendUnits.Count(), true);
}

void GachaDischargeCharacterScrollController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsGachaDischargeCharacterDetail>(
        contents, dataIndex, recommendUnits.Count(),
        [this](auto& row, int index) { row.SetData(recommendUnits[index].UnitId, onCueSheet); });
}

void PartsDialogGachaUnitDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    if (auto detail = param.As<ParamDialogGachaUnitDetail>())
        charaDataScrollController->Create(detail->units,
                                          Bind(this, [this](const std::string& name) { cueSheetNameList.Add(name); }));
}

void PartsDialogGachaUnitDetail::SetDepth(int depth) { charaDataScrollController->SetSortOrder(depth); }

void PartsDialogGachaUnitDetail::FinishHide()
{
    for (const std::string& name : cueSheetNameList)
        SoundManager::Instance()->RemoveCueSheet(name);
    cueSheetNameList.Clear();
}
