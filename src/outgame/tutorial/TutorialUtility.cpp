#include "outgame/tutorial/TutorialUtility.h"

#include "data/player/TempData.h"
#include "data/player/UserData.h"
#include "modes/tower/TowerUtility.h"
#include "room/core/RoomUtil.h"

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
