/*
 * Shows PartsCharacterDetail inside a full-size common dialog. The open functions pack the unit
 * into a ParamDialogCharacterDetail, and InitializeParam hands it on to the panel. While the
 * dialog is open, the panel reports the cue sheet of each voice; FinishHide removes the one noted
 * last.
 */
#include "outgame/character/PartsDialogCharacterDetail.h"

#include "core/text/TextId.h"
#include "data/UnitStatus.h"
#include "outgame/character/CharacterDialogs.h"
#include "outgame/character/PartsCharacterDetail.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/unit/UnitPresentation.h"

FIELDS(PartsDialogCharacterDetail, characterDetailParent)

ParamDialogCharacterDetail::ParamDialogCharacterDetail()
    : ParamDialogCommonAbstract(eResourceId::DIALOG_CHARACTER_DETAIL)
{
}

void Dialogs::OpenDialogCharacterDetail(Shared<UnitData> unitData, bool trialStoryView)
{
    auto param = MakeShared<ParamDialogCharacterDetail>();
    param->SetTitle(eTextId::UNIT_DETAIL_TITLE);
    param->SetOneButtonParam(eTextId::CLOSE, false);
    param->CharacterData = unitData;
    param->TrialStoryViewEnable = trialStoryView;
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::CHARACTER_DETAIL, param);
}

void UnitUtility::OpenDialogCharacterDetail(int unitId, bool trialStoryView)
{
    Dialogs::OpenDialogCharacterDetail(GetUnitMaxParam(unitId), trialStoryView);
}

void PartsDialogCharacterDetail::InitializeParam(Shared<ParamDialogCommonAbstract> param)
{
    auto detail = param.As<ParamDialogCharacterDetail>();
    // Parameters of another type are ignored, and the panel is left as it is.
    if (!detail)
        return;
    // Created once and kept; a later call fills the same panel with the new unit.
    if (!partsCharacterDetail)
        partsCharacterDetail = resourceMgr->InstantiateAndGetComponent<PartsCharacterDetail>(
            eResourceId::PARTS_CHARACTER_DETAIL, characterDetailParent);
    partsCharacterDetail->SetData(detail->CharacterData, detail->TrialStoryViewEnable,
                                  Bind(this, [this](const std::string& name) { cueSheetName = name; }));
}

void PartsDialogCharacterDetail::FinishHide()
{
    // Empty when no voice has played. The exchange clears the name before the removal, so a second
    // FinishHide doesn't remove the sheet again.
    if (!cueSheetName.empty())
        SoundManager::Instance()->RemoveCueSheet(std::exchange(cueSheetName, ""));
}
