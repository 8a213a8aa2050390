#include "outgame/tutorial/TutorialUtility.h"

#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/tower/TowerUtility.h"
#include "room/core/RoomUtil.h"
#include "ui/screen/SystemIdDefine.h"
#include "ui/screen/ViewManager.h"

// The third floor has a tutorial of its own. Its first part is still before the announcement.
static bool IsRoom3FReleasePossible()
{
    constexpr int LAST_BEFORE_ANNOUNCEMENT = 39, END = 121;
    auto user = UserData::Instance();
    auto save = SaveDataManager::Instance();
    int step = save->RoomTutorialStep3F();
    if (user->IsExistDeckRoom3F()) {
        if (step >= 1 && step <= LAST_BEFORE_ANNOUNCEMENT)
            return true;
        if (step >= END)
            return false;
        if (!TempData::Instance()->IsFirstReleaseRoom3F) {
            if (step == 0) {   // he had the floor before this device knew him
                save->SetRoomTutorialStep3F(END);
                save->Save();
            }
            return false;
        }
    }
    return RoomUtil::IsRoom3FContentReleased(user->NowUnixTime());
}

bool TutorialUtility::IsContentReleasePossible(eSystemId systemId)
{
    switch (systemId) {
    case eSystemId::TOWER:
        return TowerUtility::IsTowerOpened();
    case eSystemId::ROOM_3F:
        return IsRoom3FReleasePossible();
    default:
        return true;
    }
}

eSystemId TutorialUtility::GetRegistReleaseContent()
{
    return eSystemId(SaveDataManager::Instance()->GetContentReleaseSystemId());
}

static bool CanBeEntered(eSystemId systemId)
{
    switch (systemId) {
    case eSystemId::COOP_QUEST:
        return MasterDataManager::Instance()->masterContentReleaseData->CheckReleaseContents(static_cast<int>(systemId));
    case eSystemId::TOWER:
        return TowerUtility::IsTowerOpened();
    default:
        return true;
    }
}

eViewId TutorialUtility::GetReleaseContentStartViewId()
{
    eSystemId systemId = GetRegistReleaseContent();
    auto info = SystemIdDefine::ContentReleaseInfoDictionary.TryGet(systemId);
    bool isElsewhere = info && info->MoveTarget != ViewManager::Instance()->CurrentViewId();
    return isElsewhere && CanBeEntered(systemId) ? info->MoveTarget : eViewId::NONE;
}

bool TutorialUtility::IsHomeViewNeedToBack()
{
    return CheckAndStartForceExecTutorial(true) || GetReleaseContentStartViewId() != eViewId::NONE ||
           SaveDataManager::Instance()->ReserveTutorialLogin2DayExec() || RizuzuzUtility::IsQuestOpenTutorialEnable();
}
