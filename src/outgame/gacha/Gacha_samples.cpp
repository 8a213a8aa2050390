/*
 * Puts together sample data for the gacha's dialogs and hands the calls that open them to
 * SAMPLE_DIALOG. The callbacks are null, since nothing has to follow when a sample closes.
 */
#include "core/text/TextId.h"
#include "outgame/gacha/GachaDialogs.h"
#include "outgame/gacha/PartsDialogBoxGachaComplete.h"
#include "outgame/gacha/PartsDialogGachaInformation.h"
#include "outgame/gacha/PartsDialogGachaUnitDetail.h"
#include "rules/GachaPull.h"
#include "ui/dialog/DialogSamples.h"

static void OpenSampleDraw()
{
    auto gacha = MakeShared<GachaParameter>();
    gacha->Id = 20001;
    gacha->Type = eGachaType::Payment;
    gacha->CostNumSingle = 150;
    GachaUtility::OpenJewelGachaPullDialog(
        GachaUtility::CreateGachaPullParameter(gacha, GachaDefine::eGachaPullType::Multi), nullptr, nullptr);
}

static void OpenSampleCharacters()
{
    auto param = MakeShared<ParamDialogGachaUnitDetail>();
    // Two characters give two rows: 1012 with two forms and 1007 with a single one.
    param->SetPickUpUnitData({{1012, {{101201, 1}, {101202, 2}}}, {1007, {{100701, 1}}}});
    param->SetTitle(eTextId::GACHA_UNIT_DETAIL_TITLE);
    param->SetOneButtonParam(eTextId::OK, false);
    DialogManager::Instance()->OpenFullSizeCommon(eDialogId::GACHA_UNIT_DETAIL, param);
}

SAMPLE_DIALOG(OpenBoxGachaComplete(3, nullptr));
SAMPLE_DIALOG(OpenSampleDraw());
SAMPLE_DIALOG(OpenSampleCharacters());
SAMPLE_DIALOG(GachaUtility::OpenCeilingExchangeLineupDialog(nullptr));
// PLATINUM rather than NORMAL, so that the tab with the odds is there as well.
SAMPLE_DIALOG(Dialogs::OpenGachaDetail(20001, GachaDefine::eGachaType::PLATINUM));
