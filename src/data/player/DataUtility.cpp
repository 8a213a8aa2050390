/*
 * Loads the master data and then brings the player's state into line with it. Loading comes first,
 * because the later steps read the tables. If loading reports failure or anything throws a
 * standard exception, an error dialog is requested with a callback that discards the local master
 * data.
 */
#include "data/player/DataUtility.h"

#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "engine/base/Log.h"
#include "outgame/campaign/CampaignData.h"
#include "resource/AssetManager.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "story/StoryUtility.h"
#include "ui/title/VisualCustomizeManager.h"
#include "unit/UnitEquipment.h"
#include "unit/UnitParty.h"
#include "unit/UnitPresentation.h"

// With the next start
static void DownloadMasterDataAgain()
{
    // Without its stored hash and with the lowest version, the local copy no longer passes for
    // current.
    Toolbox::AssetManager->DeleteLocalDatahash(ResourceManager::GetAssetName(eResourceId::MASTER_DATA));
    SaveDataManager::Instance()->SetResourceVersion("00000000");   // older than any
    // The version must be written out, or it would be lost with the restart.
    SaveDataManager::Instance()->Save();
}

// The new characters whose time it is, but for those that were shown
static void setupNewCharacterIntroduction()
{
    List<int> shown = SaveDataManager::Instance()->NewCharacterIntroduction();
    // Shown introductions are compared by row id, but the gacha id is what is handed on, as the
    // movies are looked up by it.
    for (auto introduction : MasterDataManager::Instance()->masterUnitIntroduction->dictionary())
        if (!shown.Contains(introduction->id) &&
            UserUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), introduction->start_time,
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
        // A plain false skips the steps below and reaches the dialog without a log entry.
        if (MasterDataManager::Instance()->Initialize()) {
            // Kept inside the try, so that a player's state that doesn't fit the tables ends in
            // the same dialog as a failed load. Steps done before the exception are not undone.
            ApplyMasterData();
            return true;
        }
    } catch (const std::exception& error) {
        Log::Error(std::string("the player's state doesn't fit the master data: ") + error.what());
    }
    // The function is passed on, not called here, so nothing is deleted at this point.
    Toolbox::AssetManager->HandleExceptionToResetDialog(AssetDefine::eExceptionCode::INITIALIZE_MASTER_DATA,
                                                        &DownloadMasterDataAgain);
    return false;
}
