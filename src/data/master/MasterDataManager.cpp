/*
 * Hands the opened database to the tables, then calls their set-ups one by one in a fixed order.
 * Some set-ups are given another table to work with, so they are tied to the place of that table's
 * own set-up. The flag that IsSetupFinished returns is set last, so an exception on the way leaves
 * it as it was.
 */
#include "data/master/MasterDataManager.h"

#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/gacha/MasterCampaignFreegacha.h"
#include "data/master/gacha/MasterCampaignFreegachaData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/story/MasterEventStoryData.h"
#include "data/master/story/MasterEventStoryDetail.h"
#include "data/master/story/MasterStoryData.h"
#include "data/master/story/MasterStoryDetail.h"
#include "data/master/story/MasterTowerStoryData.h"
#include "data/master/story/MasterTowerStoryDetail.h"
#include "data/master/unit/MasterEventNaviComment.h"
#include "data/master/unit/MasterGuild.h"
#include "data/master/unit/MasterUnitData.h"
#include "data/master/unit/MasterUnitEnemyData.h"
#include "data/master/unit/MasterUnitUniqueEquip.h"

void MasterDataManager::Initialize(std::unique_ptr<DBProxy> masterDbProxy)
{
    // Comes first, because without a database each look-up in the set-ups below is an error.
    // Ownership moves into the tables here.
    SetMasterDB(std::move(masterDbProxy));

    // Several of these add their rows to other tables, so the order matters.
    masterUnitEnemyData->SetUp(*masterUnitData);
    masterUnitUniqueEquip->Setup();
    masterEquipmentEnhanceData->Setup();
    masterUniqueEquipmentEnhanceData->Setup();
    masterQuestAreaData->Setup();
    masterExperienceUnit->Setup();
    masterExperienceTeam->Setup();
    masterLoveChara->Setup();
    masterNaviComment->Setup();
    masterEventNaviComment->Setup(*masterNaviComment);
    masterGuild->SetUp();
    // The event and tower details are both handed masterStoryDetail, whose own Setup follows only
    // after them.
    masterEventStoryDetail->Setup(*masterStoryDetail);
    masterEventStoryData->Setup(*masterStoryData);
    masterTowerStoryDetail->Setup(*masterStoryDetail);
    masterTowerStoryData->Setup(*masterStoryData);
    masterStoryDetail->Setup();
    masterCampaignFreegacha->Setup();
    masterCampaignFreegachaData->Setup();

    // Reached only when no set-up threw; `print master` refuses to answer before this.
    isSetupFinished = true;
}
