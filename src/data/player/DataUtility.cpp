#include "data/player/DataUtility.h"

#include "core/boot/SoftwareReset.h"
#include "core/device/CustomPreference.h"
#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitIntroduction.h"
#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "data/player/UserUtil.h"
#include "engine/base/Log.h"
#include "outgame/campaign/CampaignData.h"
#include "story/StoryUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"
#include "unit/UnitEquipment.h"
#include "unit/UnitParty.h"
#include "unit/UnitPresentation.h"

static constexpr int INITIALIZE_MASTER_DATA = 21;   // by which the player's message can be traced

static void Restart()
{
    SaveDataManager::Instance()->SetResourceVersion("00000000");   // older than any
    SaveDataManager::Instance()->Save();
    SoftwareReset::exec();
}

// The new characters whose time it is, but for those that were shown
static void setupNewCharacterIntroduction()
{
    List<int> shown = SaveDataManager::Instance()->NewCharacterIntroduction();
    for (auto introduction : MasterDataManager::Instance()->masterUnitIntroduction->dictionary())
        if (!shown.Contains(introduction->id) &&
            UserUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), introduction->start_time,
                                           introduction->end_time))
            TempData::CreateInstance()->NewCharacterIntroductionIdList.Add(introduction->gachaId);
}

static void ApplyMasterData()
{
    auto user = UserData::Instance();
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
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::SERVER_ERROR_0002),
                                          ConstText::Format(eTextId::DIALOG_SYSTEM_ERROR, INITIALIZE_MASTER_DATA),
                                          {.onClose = &Restart, .isBlue = true, .closesOnBackKey = false});
    return false;
}
