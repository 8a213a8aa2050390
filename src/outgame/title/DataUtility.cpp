#include "outgame/title/DataUtility.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "engine/base/Log.h"
#include "outgame/party/UnitParty.h"
#include "outgame/title/VisualCustomizeManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/StoryUtility.h"
#include "rules/UnitEquipment.h"
#include "ui/unit/UnitPresentation.h"

// With the next start
static void DownloadMasterDataAgain()
{
    Toolbox::AssetManager->DeleteLocalDatahash(ResourceManager::GetAssetName(eResourceId::MASTER_DATA));
    SaveDataManager::Instance()->SetResourceVersion("00000000");   // older than any
    SaveDataManager::Instance()->Save();
}

// The new characters whose time it is, but for those that were shown
static void setupNewCharacterIntroduction()
{
    List<int> shown = SaveDataManager::Instance()->NewCharacterIntroduction();
    for (auto introduction : MasterDataManager::Instance()->masterUnitIntroduction->dictionary())
        if (!shown.Contains(introduction->id) &&
            TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), introduction->start_time,
                                           introduction->end_time))
            TempData::CreateInstance()->NewCharacterIntroductionIdList.Add(introduction->gachaId);
}

static void ApplyMasterData()
{
    auto user = UserData::Instance();
    VisualCustomizeManager::SaveCsvToLocalDataHash();
    setupNewCharacterIntroduction();
    user->CampaignData->UpdateCampaignData();
    user->ApplyMasterData();
    user->InitTowerStory();
    user->CreateStoryViewingStatus();
    UnitUtility::UpdateSameCharaPossession(true);
    UnitUtility::SaveOwnedCharaTypesForTitleCall();
    UnitUtility::UpdateAllUnitEquipmentSlot();
    StoryUtility::InitCharaStoryBonusParam();
}

bool DataUtility::InitializeMasterData()
{
    try {
        if (MasterDataManager::Instance()->Initialize()) {
            ApplyMasterData();
            return true;
        }
    } catch (const std::exception& error) {
        Log::Error(std::string("the player's state doesn't fit the master data: ") + error.what());
    }
    Toolbox::AssetManager->HandleExceptionToResetDialog(AssetDefine::eExceptionCode::INITIALIZE_MASTER_DATA,
                                                        &DownloadMasterDataAgain);
    return false;
}
