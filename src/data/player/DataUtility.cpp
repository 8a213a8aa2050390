#include "data/player/DataUtility.h"

#include "core/boot/SoftwareReset.h"
#include "core/device/CustomPreference.h"
#include "core/save/SaveDataManager.h"
#include "data/master/MasterDataManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/text/ConstText.h"
#include "ui/text/TextId.h"

static constexpr int INITIALIZE_MASTER_DATA = 21;   // by which the player's message can be traced

static void Restart()
{
    SaveDataManager::Instance()->SetResourceVersion("00000000");   // older than any
    SaveDataManager::Instance()->Save();
    SoftwareReset::exec();
}

bool DataUtility::InitializeMasterData()
{
    if (MasterDataManager::Instance()->Initialize())
        return true;
    DialogManager::Instance()->OpenSubmit(ConstText::Name(eTextId::SERVER_ERROR_0002),
                                          ConstText::Format(eTextId::DIALOG_SYSTEM_ERROR, INITIALIZE_MASTER_DATA),
                                          {.onClose = &Restart, .isBlue = true, .closesOnBackKey = false});
    return false;
}
