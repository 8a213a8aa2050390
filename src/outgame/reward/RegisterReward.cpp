/*
 * Makes the components of the reward dialogs known to the scene system, including their list rows,
 * the list controllers and the level-up emblem; this has to run before a template that names one
 * of them is instantiated.
 */
#include "outgame/reward/RegisterReward.h"

#include "outgame/reward/PartsDialogMissionRewardAccept.h"
#include "outgame/reward/PartsDialogPlayerLevelUp.h"
#include "outgame/reward/PartsDialogRankingReward.h"
#include "outgame/reward/PartsDungeonClearReward.h"
#include "outgame/reward/TeamLevelUpAnimation.h"

void RegisterReward()
{
    REGISTER(PartsDialogMissionRewardAccept);
    REGISTER(PartsDialogPlayerLevelUp);
    REGISTER(PartsDialogRankingReward);
    REGISTER(PartsDungeonClearReward);
    REGISTER(PartsDungeonClearRewardPlate);
    REGISTER(PartsDungeonClearRewardPlateController);
    REGISTER(PartsMissionRewardList);
    REGISTER(PartsMissionRewardListController);
    REGISTER(PartsRankingRewardList);
    REGISTER(PartsRankingRewardListController);
    REGISTER(TeamLevelUpAnimation);
}
