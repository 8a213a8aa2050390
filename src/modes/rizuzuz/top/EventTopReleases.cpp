// What an event's first screen announces, one thing after the other: locks break open, somebody explains what is new. Who has
// brought it about has only left a mark, which goes once it was seen.
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/RizuzuzRecords.h"
#include "data/master/MasterDataManager.h"
#include "data/master/rizuzuz/MasterRizuzuzBoss.h"
#include "data/master/rizuzuz/MasterRizuzuzMapEvent.h"
#include "data/master/unit/MasterUnitData.h"
#include "engine/ui/UISprite.h"
#include "modes/rizuzuz/RizuzuzBosses.h"
#include "modes/rizuzuz/RizuzuzMissions.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "modes/rizuzuz/RizuzuzRequests.h"
#include "modes/rizuzuz/RizuzuzStories.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "modes/rizuzuz/top/PartsEventTopBosses.h"
#include "modes/rizuzuz/top/ViewRizuzuzTop.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "rules/RizuzuzReserves.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/ParamDialogBulkConfirm.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/LayerDefine.h"
#include "ui/screen/ViewManager.h"

using namespace RizuzuzUtility;
using Difficulity = eRizuzuzBossDifficulity;
using TutorialDefine::eTutorial;
using TutorialDefine::SceneID;
static constexpr auto START = TutorialDefine::CommonTutorialStep::START;

// The login bonus comes first, and its end starts the chain of announcements.
void ViewRizuzuzTop::StartReleases() { ExecLoginBonus(Bind(this, &ViewRizuzuzTop::checkAndStartContentRelease)); }

// Runs the steps in order until one returns true, which means that it has taken over the screen.
// Most of them come back here when they are done, and the search begins again from the top. So a
// step has to use up its mark or flag before it calls back, or it would announce the same thing
// forever. When no step has anything to show, the chain ends in onEndContentRelease.
void ViewRizuzuzTop::checkAndStartContentRelease()
{
    using Step = bool (ViewRizuzuzTop::*)();
    // These two also run when the event is no longer open, as they tell of something that the
    // player already has.
    static constexpr Step ALWAYS[] = {&ViewRizuzuzTop::ShowJoinedUnit, &ViewRizuzuzTop::ShowStoryReward};
    // The order is that of the announcements. PresentSpecialBoss has to stay last, because it ends
    // the chain by itself and would cut off a step behind it.
    static constexpr Step WHILE_OPEN[] = {&ViewRizuzuzTop::UnlockQuests,        &ViewRizuzuzTop::UnlockMinigame,
                                          &ViewRizuzuzTop::PresentNormalBoss,   &ViewRizuzuzTop::PresentHardSide,
                                          &ViewRizuzuzTop::PresentVeryHardBoss, &ViewRizuzuzTop::PresentStory,
                                          &ViewRizuzuzTop::PresentSpecialBoss};
    for (Step step : ALWAYS)
        if ((this->*step)())
            return;
    if (SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN)
        for (Step step : WHILE_OPEN)
            if ((this->*step)())
                return;
    onEndContentRelease();
}

bool ViewRizuzuzTop::ShowJoinedUnit()
{
    // Emptied as it is read, so the next pass finds 0 and goes on. OnSceneEnds fills it after a
    // scene that unlocks a unit.
    auto unit = masterDataMgr->masterUnitData->Get(std::exchange(unlockUnitId, 0));
    if (!unit)
        return false;
    auto param = MakeShared<ParamDialogBulkConfirm>(eDialogSize::Small);
    param->SetTitle(eTextId::EVENT_LIMITED_UNIT_UNLOCK);
    param->SetUnitId(unit->UnitId, {}, {}, ParamDialogBulkConfirm::TablePos::BOTTOM);
    param->SetBlank(ParamDialogBulkConfirm::MIDIUM, ParamDialogBulkConfirm::TablePos::BOTTOM);
    param->SetText(ConstText::Format(eTextId::UNIT_GET_INFO_DETAIL, unit->UnitName),
                   ParamDialogBulkConfirm::TablePos::BOTTOM);
    param->SetOneButtonParam(eTextId::OK, true, Bind(this, &ViewRizuzuzTop::checkAndStartContentRelease));
    dialogMgr->OpenSmallCommon(eDialogId::BULK_CONFIRM_SMALL, param);
    return true;
}

bool ViewRizuzuzTop::ShowStoryReward()
{
    // The flag is taken back even when there is no reward to show, so a later pass does not ask
    // again.
    if (!std::exchange(storyViewingFlag, false) || TempData::Instance()->StoryRewardData.IsEmpty())
        return false;
    Dialogs::OpenStoryRewardResult(TempData::Instance()->StoryRewardData, nullptr,
                                   Bind(this, &ViewRizuzuzTop::checkAndStartContentRelease));
    return true;
}

// Opens a lock on this screen with an animation. The button is held by reference until that ends,
// so it has to be one that lives as long as the view, not a local copy.
void ViewRizuzuzTop::BreakLock(ButtonInfo& button, eSaveType mark, Action<> onEnd)
{
    // Kept in a member because the animation goes on after this method has returned.
    unlocking = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlocking->ChangeLayer(LayerDefine::LAYER_DIALOG);
    unlocking->AddItem({button.Button, button.LockIconSprite, nullptr});
    unlocking->StartAnimation(Bind(this, [&button, mark, onEnd] {
        button.SetEnable(true);
        // The mark goes before onEnd, which leads back to the steps that test it. It is still set
        // while the lock breaks, so an announcement that does not get to its end is not lost.
        ResetRizuzuzSave(mark);
        onEnd();
    }));
}

bool ViewRizuzuzTop::UnlockQuests()
{
    // Both are needed: the quests are open, and the player has not yet been shown that they are.
    if (!IsUnlockQuest() || !CheckRizuzuzSave(eSaveType::TOP_QUEST_UNLOCK_RESERVE))
        return false;
    BreakLock(UsedQuestInfo(), eSaveType::TOP_QUEST_UNLOCK_RESERVE,
              Bind(this, &ViewRizuzuzTop::checkAndStartContentRelease));
    return true;
}

// Its pages are shown once for all events, and call nobody back after that.
bool ViewRizuzuzTop::UnlockMinigame()
{
    if (!hasMinigame || !CheckRizuzuzSave(eSaveType::MINIGAME_UNLOCK_RESERVE))
        return false;
    // Held by value in the callback below, which runs long after this call is over.
    Action<> goOn = Bind(this, &ViewRizuzuzTop::checkAndStartContentRelease);
    BreakLock(minigameInfo, eSaveType::MINIGAME_UNLOCK_RESERVE, Bind(this, [goOn] {
                  TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::MINIGAME_PCT, goOn, true, goOn);
              }));
    return true;
}

// Breaks the lock of one boss if he exists, is unlocked and still has the given mark; otherwise it
// returns false and leaves the mark alone. The bosses' part plays the animation and enables the
// button, while the mark is cleared here, before the chain goes on.
bool ViewRizuzuzTop::UnlockBoss(Difficulity difficulty, eSaveType mark)
{
    int bossId = GetCurrentEventBossId(difficulty);
    if (!IsBossExist(bossId) || !IsUnlockBoss(bossId, true) || !CheckRizuzuzSave(mark))
        return false;
    bosses->UnlockBoss(difficulty, Bind(this, [this, mark] {
                           ResetRizuzuzSave(mark);
                           checkAndStartContentRelease();
                       }));
    return true;
}

// When he has come by himself, somebody explains that first.
bool ViewRizuzuzTop::PresentNormalBoss()
{
    int bossId = GetCurrentEventBossId(Difficulity::NORMAL);
    if (!IsBossExist(bossId) || !IsUnlockBoss(bossId, true))
        return false;
    // Without the map's mark there is nothing to explain, and the lock breaks at once if its own
    // mark is set.
    if (!CheckRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE))
        return UnlockBoss(Difficulity::NORMAL, eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE);
    // Here the boss was not unlocked by force. The map's mark is dropped unused, and the lock
    // breaks without an explanation.
    if (GetEventBossStatusInfo(bossId)->IsForceUnlocked != 1) {
        ResetRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE);
        return UnlockBoss(Difficulity::NORMAL, eSaveType::TOP_NORMAL_BOSS_UNLOCK_RESERVE);
    }
    tutorialMgr->EventBossTimelyReleaseTutorialEntry(START, eTutorial::EVENT_BOSS_TIMELY_APEAR_TOP, Bind(this, [this] {
                                                         SelectedEvent().ViewRizuzuzMapStartId =
                                                             GetNewQuestId(AreaType::RIZUZUZ_NORMAL);
                                                         // With this mark gone, the next pass takes the first
                                                         // branch above and breaks the lock. So a boss who
                                                         // came by himself is first explained and then
                                                         // opened, in two passes.
                                                         ResetRizuzuzSave(eSaveType::MAP_BOSS_UNLOCK_RESERVE);
                                                         checkAndStartContentRelease();
                                                     }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    return true;
}

bool ViewRizuzuzTop::PresentHardSide()
{
    RizuzuzTempData& event = SelectedEvent();
    // The explanation is due only while the hard quests are unlocked, their mark is set and
    // neither flag says that it was performed. In all other cases just the lock of the hard boss
    // is left to look at.
    if (!event.TopReceiveParam->IsHardQuestUnlocked || !CheckRizuzuzSave(eSaveType::MAP_HARD_UNLOCK_RESERVE) ||
        event.IsHardUnlockPerform || event.IsHardTutorialPerform)
        return UnlockBoss(Difficulity::HARD, eSaveType::TOP_HARD_BOSS_UNLOCK_RESERVE);
    tutorialMgr->EventHardUnlockTutorialEntry(START, eTutorial::EVENT_HARD_UNLOCK_TUTORIAL_TOP, Bind(this, [this] {
                                                  // Set before the view changes, so that the
                                                  // explanation is not given again on the way back.
                                                  // The chain is not called from here, since the map
                                                  // takes over.
                                                  SelectedEvent().IsHardUnlockPerform = true;
                                                  viewMgr->ChangeView(eViewId::RIZUZUZ_MAP);
                                              }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    return true;
}

// The map shows how he lands there, at the newest quest of his area. Where he has no place on it, he only opens here.
bool ViewRizuzuzTop::PresentVeryHardBoss()
{
    auto boss = GetRizuzuzBossInfo(GetCurrentEventBossId(Difficulity::VERY_HARD));
    if (!boss || !IsBossExist(boss->boss_id) || !IsUnlockBoss(boss->boss_id, true))
        return false;
    // Not above 0 when the area has no quest to start from, and then the map is left out.
    int startId = GetNewQuestIdFromArea(boss->area_id);
    // On the way to the map this mark is left as it is, and the chain stops without a callback
    // because the view changes.
    if (CheckRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE) && startId > 0) {
        SelectedEvent().ViewRizuzuzMapStartId = startId;
        viewMgr->ChangeView(eViewId::RIZUZUZ_MAP);
        return true;
    }
    // Without the map the mark has no more use. The one for this screen then decides whether the
    // lock breaks here.
    ResetRizuzuzSave(eSaveType::VERY_HARD_BOSS_UNLOCK_RESERVE);
    return UnlockBoss(Difficulity::VERY_HARD, eSaveType::TOP_VERY_HARD_BOSS_UNLOCK_RESERVE);
}

bool ViewRizuzuzTop::PresentStory()
{
    return CheckAndOpenDialogUnlockStory(Bind(this, [this] {
        // The exchange stands on the left so that it runs in any case. The other way round, an
        // openStoryDialog that is already true would skip it and leave the event's flag set for
        // later. Once true, openStoryDialog stays so until onEndContentRelease uses it.
        openStoryDialog = std::exchange(SelectedEvent().IsOpenStoryDialog, false) || openStoryDialog;
        checkAndStartContentRelease();
    }));
}

bool ViewRizuzuzTop::PresentSpecialBoss()
{
    int bossId = GetCurrentEventBossId(Difficulity::SPECIAL);
    if (!CheckRizuzuzSave(eSaveType::SPECIAL_BOSS_UNLOCK))
        return false;
    // Cleared before the checks and the tutorial, unlike the other marks. A boss who is missing or
    // has reached his kill limit is thus not announced at a later visit either.
    ResetRizuzuzSave(eSaveType::SPECIAL_BOSS_UNLOCK);
    if (!IsBossExist(bossId) || IsBossKillLimit(bossId))
        return false;
    // From here until OnSpecialBossExplained a tap on a boss button does not open its dialog,
    // because onClickBossBattleButton looks at this flag.
    bosses->SetIsBossButtonTutorial(true);
    // The way from here is the tutorial, the pages about the special boss, ExplainSpecialBoss with
    // a story if there is one, and then OnSpecialBossExplained.
    tutorialMgr->EventSpecialBossAppearTop(START, eTutorial::EVENT_SPECIAL_BOSS_APPEAR_TOP, Bind(this, [this] {
                                               Dialogs::OpenEventRizuzuzTutorial(
                                                   {RizuzuzDefine::DescriptionType::SPECIAL_BOSS},
                                                   Bind(this, &ViewRizuzuzTop::ExplainSpecialBoss));
                                           }));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    tutorialMgr->SetTutorialButtonInfo(
        {SceneID::EVENT_SPECIAL_BOSS_APPEAR_TOP_BOSS_BUTTON, bosses->ButtonOf(Difficulity::SPECIAL)});
    return true;
}

void ViewRizuzuzTop::ExplainSpecialBoss()
{
    int bossId = GetCurrentEventBossId(Difficulity::SPECIAL), storyId = 0;
    // Looks for a story that belongs to this very boss. The loop does not stop at a match, so the
    // last row wins, and a storyId that remains 0 means that there is none.
    for (auto event : masterDataMgr->masterRizuzuzMapEvent->GetListWithTargetEventId(SelectedEvent().SelectedEventId))
        if (event->event_type == static_cast<int>(RizuzuzDefine::eMapEventType::BossTutorialAdv) &&
            event->condition_id == bossId)
            storyId = event->param1;
    if (!storyId)
        return OnSpecialBossExplained();
    SelectedEvent().TutorialAdvId = storyId;
    tutorialMgr->EventSpecialBossAppearDetailAdvTop(START, eTutorial::EVENT_SPECIAL_BOSS_APPEAR_TOP_DETAIL,
                                                    Bind(this, &ViewRizuzuzTop::OnSpecialBossExplained));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewRizuzuzTop::OnSpecialBossExplained()
{
    // Taps have to count again before the screen is handed back to the player.
    bosses->SetIsBossButtonTutorial(false);
    // Ends the chain directly instead of going through it once more, as the special boss is its
    // last step.
    onEndContentRelease();
    bosses->OpenBoss(Difficulity::SPECIAL);
}

void ViewRizuzuzTop::onEndContentRelease()
{
    // Takes back the story that PlayReservedScene selected.
    TempData::Instance()->SelectStoryID = -1;
    // The story dialog gets this same method as its callback. The flag is emptied first, so the
    // second run passes this point and goes on to the box or a boss.
    if (std::exchange(openStoryDialog, false))
        return onClickEventStoryButton(Bind(this, &ViewRizuzuzTop::onEndContentRelease));
    if (TutorialState::IsEventBoxGachaTutorial() || IsGachaTutorialPossible())
        return LeadToBox();
    ResetGachaTutotial();   // there is nothing to draw with
    // -1 stands for no boss. Writing it back as the value is read makes the request count once,
    // and without one the navigator speaks instead.
    int bossToOpen = std::exchange(SelectedEvent().ForceOpenBossDialogDifficulity, -1);
    if (bossToOpen == -1)
        viewMgr->PlayNaviVoice();
    else
        bosses->OpenBoss(Difficulity(bossToOpen));
}

void ViewRizuzuzTop::LeadToBox()
{
    // A tutorial that is already under way is taken up again, otherwise it is entered at its
    // start. Both then lead to the box button.
    if (TutorialState::IsEventBoxGachaTutorial())
        tutorialMgr->SetTutorialBlockObject(false);
    else
        tutorialMgr->EventBoxGachaTutorialEntry(START);
    tutorialMgr->SetTutorialButtonInfo({SceneID::EVENT_BOX_GACHA_MOVE_BUTTON, gachaInfo.Button});
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}
