/*
 * Shows the number of the player's box and what is left in it, both taken from the parameter and
 * not from the event's data.
 */
#include "modes/rizuzuz/box/PartsDialogRizuzuzGachaRemainReward.h"

#include "core/text/TextId.h"
#include "resource/ResourceId.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsDialogRizuzuzGachaRemainReward, lapInfoLabel, partsRewardListController)

ParamDialogRizuzuzGachaRemainReward::ParamDialogRizuzuzGachaRemainReward(int lapNum,
                                                                         const List<BoxRewardItemData>& items)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_RIZUZUZ_GACHA_REAIN_REWARD), LapNum(lapNum), ItemList(items)
{
}

void PartsDialogRizuzuzGachaRemainReward::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogRizuzuzGachaRemainReward>();
    if (!param)
        return;
    lapInfoLabel->SetText(eTextId::RIZUZUZ_GACHA_LINEUP_COUNT, param->LapNum);
    // Now puts what is left beside the total, where the lineup, which uses the same list, gives
    // the total alone.
    partsRewardListController->Init(param->ItemList, PartsRizuzuzGachaRemainRewardPlate::CountViewType::Now);
}
