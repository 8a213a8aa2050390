/*
 * Plays and tells everything that waits for the player once the screen has faded in. Celebrate
 * picks one animation at a time from flags in the shared tower data, and each routine returns to
 * it when it is done. When no flag is left, a chain of callbacks takes over: the lesson on
 * recovery, new furniture, an unlocked story, the limited shop, the clan points and at last the
 * list of stories. Each link must call the next one, or the rest is never told.
 */
#include "data/master/MasterDataManager.h"
#include "data/master/tower/MasterTowerQuestData.h"
#include "modes/clan_battle/ClanBattlePoints.h"
#include "modes/tower/TowerEntry.h"
#include "modes/tower/TowerTempData.h"
#include "modes/tower/TowerUnits.h"
#include "modes/tower/top/FloorArrivedAnimController.h"
#include "modes/tower/top/PartsFloorDetailInfoGroup.h"
#include "modes/tower/top/PartsTowerObject.h"
#include "modes/tower/top/ViewTowerTop.h"
#include "outgame/reward/RewardDialogs.h"
#include "outgame/shop/ShopUtility.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

using TutorialDefine::TowerTutorialStep;

void ViewTowerTop::FinishFadeIn()
{
    isFinishFadeIn = true;
    // The flag is taken and cleared in one go, so the reward is shown once for each story read.
    // Both callbacks open the same dialog, whichever of them the tutorial check calls.
    if (std::exchange(isOpenStoryReward, false))
        TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::TOWER, Bind(this, [] {
            StoryUtility::OpenStoryRewardDialog(false);
        }), true, Bind(this, [] { StoryUtility::OpenStoryRewardDialog(false); }));
    Celebrate();
    if (std::exchange(isBackFromReplay, false))
        floorDetailInfoGroup->OpenReplayList();
}

// One feast after the other: each comes back here.
void ViewTowerTop::Celebrate()
{
    // The order of the tests is the order of the feasts. Each flag has to fall before its routine
    // comes back, or the same feast would play for ever. CelebrateExtra doesn't touch its own, so
    // the test itself clears it.
    if (towerTempData->IsStartFirstTutorial)
        StartRoutine(CelebrateTop());
    else if (towerTempData->IsPlayExUnlockAnim)
        StartRoutine(OpenExtraFloor());
    else if (towerTempData->IsPlayFloorMovingAnim)
        StartRoutine(ClimbToNextFloor());
    else if (std::exchange(towerTempData->IsPlayExClearAnim, false))
        StartRoutine(CelebrateExtra());
    else
        checkRecoveryTutorial();
}

Routine ViewTowerTop::ClimbToNextFloor()
{
    constexpr float READY_FLOOR_ARRIVED_ANIM_TIME = 0.2f;
    TouchBlock block;
    towerTempData->IsPlayFloorMovingAnim = false;
    // The new floor must be selected before the number plays, because the choice of animation and
    // the number in it both come from the selected floor.
    forceSelectFloor(stayingFloorIdx, eAppearAnimKind::Vertical);
    // Both the column and the details have to come to rest, and they need not do so in the same
    // frame.
    while (isMoving || !floorDetailInfoGroup->CheckEndAnim())
        co_await NextFrame();
    co_await Seconds(READY_FLOOR_ARRIVED_ANIM_TIME);
    if (towerObject->SelectedFloorData().IsBossFloor)
        co_await PlayNumber(eResourceId::ANIM_TOWER_BOSS_FLOOR_CLEAR, eSE::TOWER_REACH_BOSS);
    else
        co_await PlayNumber(eResourceId::ANIM_TOWER_NORMAL_FLOOR_CLEAR, eSE::TOWER_REACH_NORMAL);
    block.Lift();
    Celebrate();
}

Routine ViewTowerTop::CelebrateTop()
{
    TouchBlock block;
    co_await PlayNumber(eResourceId::ANIM_TOWER_TOP_FLOOR_CLEAR, eSE::TOWER_REACH_TOP);
    block.Lift();
    tutorialMgr->TowerTutorialEntry(TowerTutorialStep::START_REACHING, Bind(this, [this] {
        // The flag falls only when the lesson reports back, so until then Celebrate would still
        // choose this feast first.
        towerTempData->IsStartFirstTutorial = false;
        Celebrate();
    }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

// A touch ends it.
Routine ViewTowerTop::PlayNumber(eResourceId animationId, eSE sound)
{
    constexpr int SORT_ORDER = 10000;
    AudioPlayback playback = soundMgr->PlaySe(sound);
    auto animation = resourceMgr->InstantiateAndGetComponent<FloorArrivedAnimController>(animationId, sceneObject);
    animation->Setup(towerObject->SelectedFloorData().FloorNum);
    animation->Play(SORT_ORDER);
    while (animation->IsPlaying() && !touchMgr->IsDown())
        co_await NextFrame();
    // A touch may end the animation early, and the sound must not outlast it.
    soundMgr->StopSe(playback);
    // Each call makes its own instance under the screen, so it has to go again or they would pile
    // up.
    animation->sceneObject->Destroy();
}

// What is to be told comes one after the other, each only when there is something.
void ViewTowerTop::checkRecoveryTutorial()
{
    // The lesson is given once, and only when a recovery is possible right now; otherwise the
    // chain goes on at once.
    if (saveDataMgr->TutorialTowerRecovery() || !TowerUtility::CalcCanRecover(*towerTempData))
        return checkNewRoomItemGot();
    tutorialMgr->TowerTutorialEntry(TowerTutorialStep::START_RECOVERY, Bind(this, [this] {
        saveDataMgr->SetTutorialTowerRecovery(true);
        saveDataMgr->Save();
        checkNewRoomItemGot();
    }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewTowerTop::checkNewRoomItemGot()
{
    // Taking the list out of the shared data leaves it empty, so the same furniture isn't shown
    // again on the next visit.
    List<int> furniture = std::exchange(towerTempData->GotRoomItemReward, {});
    if (furniture.IsEmpty())
        return openUnlockedStory();
    // The first answer changes to the room and ends the chain here; the other goes on to the
    // story.
    Dialogs::OpenTowerResultClearReward(furniture, Bind(this, [this] { viewMgr->ChangeView(eViewId::ROOM_TOP); }),
                                        Bind(this, &ViewTowerTop::openUnlockedStory));
}

void ViewTowerTop::openUnlockedStory()
{
    // The nesting gives the order: story, then shop, then clan points, then OnAllTold. Each part
    // gets the next one as its callback.
    TowerUtility::OpenUnlockedStory(*towerTempData, Bind(this, [this] {
        ShopUtility::OpenLimitedShopIfOpen(
            Bind(this, [this] { ClanBattleUtil::OpenClanPointDialog(Bind(this, &ViewTowerTop::OnAllTold)); }));
    }));
}

void ViewTowerTop::OnAllTold()
{
    // The story list opens only if it was asked for, and clearing the flag keeps it from opening
    // again the next time.
    if (!std::exchange(towerTempData->IsStoryDialogOpen, false))
        return;
    // With 0 no season is chosen, so where there are several, openStoryChunkList stops at the
    // choice of a season and doesn't go on to the stories of one.
    TempData::Instance()->SelectStoryTowerGroupID = 0;
    openStoryChunkList();
}
