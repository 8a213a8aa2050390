#include "data/master/MasterDataManager.h"

#include "data/master/exp/MasterExperienceTeam.h"
#include "data/master/exp/MasterExperienceUnit.h"
#include "data/master/exp/MasterLoveChara.h"
#include "data/master/gacha/MasterCampaignFreegacha.h"
#include "data/master/gacha/MasterCampaignFreegachaData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "data/master/inventory/MasterUniqueEquipmentEnhanceData.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "data/master/sekai/MasterSekaiAddTimesData.h"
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
#include "engine/app/Files.h"
#include "engine/base/Hash.h"
#include "engine/base/Log.h"
#include "resource/AssetManager.h"
#include "resource/BuiltInResources.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

#include <filesystem>

// Most tables are read long after this, so what has happened to the file must show now.
static void CheckDownloadedFile()
{
    std::string name = ResourceManager::GetAssetName(eResourceId::MASTER_DATA);
    auto handle = Toolbox::AssetManager->GetAssetHandle(name);
    if (handle && Md5Text(AssetManager::LoadFileToString(name)) != handle->manifestDataHash)
        throw DatabaseError("'" + name + "' isn't the file that was downloaded");
}

// The downloaded one; without downloads that which tools/pack_master wrote beside the program.
static std::unique_ptr<DBProxy> OpenMasterDatabase()
{
    std::string path = std::filesystem::read_symlink("/proc/self/exe").parent_path().string() + "/content/master.mdb";
    if (ResourceManager::IsUseAssetBundle()) {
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

bool MasterDataManager::Initialize()
{
    if (isSetupFinished)
        return true;
    try {
        Initialize(OpenMasterDatabase());
    } catch (const std::exception& error) {
        Log::Warning(std::string("the master data can't be used: ") + error.what());
        SetMasterDB(nullptr);
    }
    return isSetupFinished;
}

void MasterDataManager::Initialize(std::unique_ptr<DBProxy> masterDbProxy)
{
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
    masterEventStoryDetail->Setup(*masterStoryDetail);
    masterEventStoryData->Setup(*masterStoryData);
    masterTowerStoryDetail->Setup(*masterStoryDetail);
    masterTowerStoryData->Setup(*masterStoryData);
    masterStoryDetail->Setup();
    masterCampaignFreegacha->Setup();
    masterCampaignFreegachaData->Setup();
    masterSekaiAddTimesData->Setup();

    isSetupFinished = true;
}
