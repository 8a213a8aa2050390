/*
 * Switches between the tabs of a floor and plays the feasts of the extra floor, its unlocking and
 * its clearing. Both routines block touches while they play, lift the block and then return to
 * Celebrate, which picks what comes next.
 */
#include "modes/tower/TowerTempData.h"
#include "modes/tower/top/PartsFloorDetailInfoGroup.h"
#include "modes/tower/top/ViewTowerTop.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"
#include "resource/ResourceId.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"

using TowerDefine::eTabSelectStatus;

void ViewTowerTop::ChooseTab(eTabSelectStatus tab)
{
    selectedTabState = tab;
    // The tab is remembered on every switch, also when the unlocking below makes it.
    saveDataMgr->SetTowerExTabSelected(tab == eTabSelectStatus::EXTRA);
    saveDataMgr->Save();
    MakeDetails(eAppearAnimKind::None);
    PlaySelectedFloorEffect();
    floorDetailInfoGroup->IsButtonActive = true;
}

// On the floor that was cleared: only then does he climb on.
Routine ViewTowerTop::OpenExtraFloor()
{
    TouchBlock block;
    // The callback and the waiting loop share this flag; the loop looks at it once a frame.
    auto isOpen = MakeShared<bool>(false);
    floorDetailInfoGroup->PlayUnlockExAnimation(Bind(this, [isOpen] { *isOpen = true; }));
    while (!*isOpen)
        co_await NextFrame();
    // This must be false before Celebrate runs again, or it would start this routine once more.
    towerTempData->IsPlayExUnlockAnim = false;
    ChooseTab(eTabSelectStatus::EXTRA);
    co_await PlayNumber(eResourceId::ANIM_TOWER_EX_UNLOCK, eSE::TOWER_REACH_NORMAL);
    // Touches have to work again before the tutorial or the next feast begins.
    block.Lift();
    if (saveDataMgr->TutorialTowerExRelease()) {
        Celebrate();
        co_return;
    }
    // The first time, the lesson stands between: Celebrate waits until it is over and its flag is
    // saved.
    tutorialMgr->TowerTutorialEntry(TutorialDefine::TowerTutorialStep::START_EX_RELEASE, Bind(this, [this] {
        saveDataMgr->SetTutorialTowerExRelease(true);
        saveDataMgr->Save();
        Celebrate();
    }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

Routine ViewTowerTop::CelebrateExtra()
{
    TouchBlock block;
    co_await PlayNumber(eResourceId::ANIM_TOWER_EX_CLEAR, eSE::TOWER_CLEAR_EX);
    block.Lift();
    Celebrate();
}
