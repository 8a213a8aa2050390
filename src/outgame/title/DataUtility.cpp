/*
 * Opens the master database and then fits the player's state to it. InitializeMasterData calls
 * OpenMasterData and, if that succeeds, ApplyMasterData; a false from the one and an exception
 * from the other lead to the same reset dialog. With asset bundles the database is the downloaded
 * file, compared with its manifest hash and copied to a local path before it is opened.
 */
#include "outgame/title/DataUtility.h"

#include "core/time/TimeUtil.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "engine/app/Files.h"
#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "outgame/title/VisualCustomizeManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/CampaignData.h"
#include "rules/OwnUnits.h"
#include "rules/StoryUtility.h"
#include "rules/UnitEquipment.h"
#include "ui/unit/UnitPresentation.h"

#include <filesystem>

// Most tables are read long after this, so what has happened to the file must show now.
static void CheckDownloadedFile()
{
    std::string name = ResourceManager::GetAssetName(eResourceId::MASTER_DATA);
    auto handle = Toolbox::AssetManager->GetAssetHandle(name);
    // Without a handle there is no hash to compare with, so the check is left out.
    if (handle && Md5Text(AssetManager::LoadFileToString(name)) != handle->manifestDataHash)
        throw DatabaseError("'" + name + "' isn't the file that was downloaded");
}

// The downloaded one; without downloads that which tools/pack_master wrote beside the program.
static std::unique_ptr<DBProxy> OpenDatabase()
{
    // The link /proc/self/exe names the running program, so the file is found beside it whatever
    // the working directory is.
    std::string path = std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/master.mdb";
    if (ResourceManager::IsUseAssetBundle()) {
        // Must come before the copy below, so that a file with a wrong hash throws before it
        // replaces the local database.
        CheckDownloadedFile();
        path = AssetManager::BuildAssetLocalCachePathPreinSupported("manifest/master.mdb");
        auto file = ResourceManager::Instance()->LoadResourceImmediately<FileAsset>(eResourceId::MASTER_DATA);
        Files::Replace(path, file->bytes);
    }
    auto database = std::make_unique<DBProxy>();
    if (!database->Open(path))
        throw DatabaseError("can't open '" + path + "'");
    return database;
}

bool DataUtility::OpenMasterData()
{
    auto masterDataMgr = MasterDataManager::Instance();
    // A second call changes nothing: the database stays open and its tables aren't read again.
    if (masterDataMgr->IsSetupFinished())
        return true;
    // Whatever goes wrong in opening ends here as a warning, and the caller learns of it only
    // through the result.
    try {
        masterDataMgr->Initialize(OpenDatabase());
    } catch (const std::exception& error) {
        Log::Warning(std::string("the master data can't be used: ") + error.what());
        masterDataMgr->SetMasterDB(nullptr);
    }
    return masterDataMgr->IsSetupFinished();
}

// With the next start
static void DownloadMasterDataAgain()
{
    // Without its local hash and with the lowest version, the file no longer counts as present and
    // current. Save must follow, or the version would be lost with the restart.
    Toolbox::AssetManager->DeleteLocalDatahash(ResourceManager::GetAssetName(eResourceId::MASTER_DATA));
    SaveDataManager::Instance()->SetResourceVersion("00000000");   // older than any
    SaveDataManager::Instance()->Save();
}

// The new characters whose time it is, but for those that were shown
static void setupNewCharacterIntroduction()
{
    // What was shown is remembered by the introduction's id, but the list for the screens takes
    // its gachaId; the two must not be mixed up.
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
    // ApplyMasterData stands inside the try as well, because a player's state that doesn't fit the
    // tables has to end in the dialog too.
    try {
        if (OpenMasterData()) {
            ApplyMasterData();
            return true;
        }
    } catch (const std::exception& error) {
        Log::Error(std::string("the player's state doesn't fit the master data: ") + error.what());
    }
    // DownloadMasterDataAgain is only handed over here, for the dialog to call. The caller gets
    // false and must not go on with the game.
    Toolbox::AssetManager->HandleExceptionToResetDialog(AssetDefine::eExceptionCode::INITIALIZE_MASTER_DATA,
                                                        &DownloadMasterDataAgain);
    return false;
}
