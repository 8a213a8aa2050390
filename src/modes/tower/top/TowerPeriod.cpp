/*
 * Sends a player away from a season that is no longer the running one. LeaveWhenOver makes the
 * decision, and the other two carry it out; when it returns true, the way out has already begun
 * and the caller must stop.
 */
#include "modes/tower/top/TowerPeriod.h"

#include "core/SingletonTree.h"
#include "data/master/tower/MasterTowerSchedule.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "player/UserData.h"
#include "rules/TowerUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"

class ViewTowerTop;

void TowerUtility::LeaveOutOfPeriod()
{
    DialogManager::Instance()->OpenFrontSubmit(DialogSubmit::eType::TOWER_OUT_OF_PERIOD, [] {
        ViewManager::Instance()->ChangeViewReturnId(eViewId::HOME);
    });
}

bool TowerUtility::LeaveWhenOver()
{
    auto season = GetCurrentSchedule();
    // A player who entered season 5 stays while 5 runs. If 6 runs, he enters anew; if none does,
    // he goes home.
    if (season && season->tower_schedule_id == UserData::Instance()->TowerLastLoginScheduleId)
        return false;
    if (season)
        EnterAnew();
    else
        LeaveOutOfPeriod();
    return true;
}

void TowerUtility::EnterAnew()
{
    // The old data goes before the new entry asks for its own. If that fails as well, the way
    // leads home.
    CreateSingletonTree<ViewTowerTop>().Get<TowerTempData>()->ResetData();
    GoToTowerTop([](int) { ViewManager::Instance()->ChangeViewReturnId(eViewId::HOME); });
}
