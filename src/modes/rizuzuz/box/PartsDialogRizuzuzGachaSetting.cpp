/*
 * Lets the player choose the number of draws and whether to skip the opening. The toggles start
 * from the save data and are written back when the dialog begins to hide.
 */
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaSetting.h"

#include "core/text/TextId.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "ui/setting/PartsToggleSetting.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRizuzuzGachaSetting, partsPullCountSetting, partsSkipSetting, gachaPullCountLabels)

using RizuzuzUtility::GachaPullCounts;

ParamDialogRizuzuzGachaSetting::ParamDialogRizuzuzGachaSetting()
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RIZUZUZ_GACHA_SETTING)
{
}

void PartsDialogRizuzuzGachaSetting::InitializeParam(Shared<ParamDialogCommonAbstract>)
{
    // The save data holds the count itself while the toggle works with its position in
    // GachaPullCounts, so it is translated here and back in StartHide.
    partsPullCountSetting->InitParam(
        RizuzuzUtility::GetGachaPullCountIndex(saveDataMgr->EventRizuzuzGachaMultiCount()));
    partsSkipSetting->InitParam(saveDataMgr->EventRizuzuzGachaSkip() != 0);
    // Stops at the shorter of the two, as the layout may have more or fewer labels than there are
    // counts.
    for (int i = 0; i < std::min(gachaPullCountLabels.Count(), int(std::size(GachaPullCounts))); i++)
        gachaPullCountLabels[i]->SetText(eTextId::RIZUZUZ_GACHA_OPTION_PULL_COUNT, GachaPullCounts[i]);
}

void PartsDialogRizuzuzGachaSetting::StartHide()
{
    saveDataMgr->SetEventRizuzuzGachaMultiCount(GachaPullCounts[partsPullCountSetting->Selected()]);
    saveDataMgr->SetEventRizuzuzGachaSkip(partsSkipSetting->Selected());
    saveDataMgr->Save();
}
