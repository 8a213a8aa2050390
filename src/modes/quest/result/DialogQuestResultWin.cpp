/*
 * Leads through the pages after a battle. One of the Initialize methods fills the first page for
 * its kind of battle, hides all pages and stores in onShow how that page begins; startShow then
 * plays the music and calls it. When the first page of a quest, tower or shared battle is done,
 * its onNext creates a second page, except after a tower rehearsal, which leaves at once. The
 * buttons of the second page lead out, and for quests the choice of the next view depends on the
 * quest, the tutorial and what has just been unlocked.
 */
#include "modes/quest/result/DialogQuestResultWin.h"

#include "battle/BattleManager.h"
#include "core/text/TextId.h"
#include "modes/arena/battle/PartsArenaWin.h"
#include "modes/battle/BattleReport.h"
#include "modes/coop/result/PartsCoopWin.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/dungeon/battle/PartsDungeonWin.h"
#include "modes/quest/detail/QuestDetailInfo.h"
#include "modes/quest/replay/PartsQuestReplayResult.h"
#include "modes/quest/result/PartsQuestResultFormer.h"
#include "modes/quest/result/PartsQuestResultLater.h"
#include "modes/quest/result/QuestRetry.h"
#include "modes/tower/battle/TowerBattle.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/QuestUtility.h"
#include "rules/RizuzuzReserves.h"
#include "sound/SoundManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"

FIELDS_ON(DialogBase, DialogQuestResultWin, partsFormer, partsReplay, partsArena, partsCoop,
          partsDungeon, partsLaterParent)

void DialogQuestResultWin::Initialize(BattleManager& battle)
{
    SetIsCloseBackKey(false);
    isCheerful = true;
    battleCategory = battle.BattleCategory;
    // The dialog can serve several victories, and CreateLater makes a new second page for each.
    // The old one would otherwise stay beneath the new.
    if (partsLater)   // of the victory before
        partsLater->sceneObject->Destroy();
    partsFormer->Initialize(battle);
    partsFormer->onNext = Bind(this, &DialogQuestResultWin::OnNext);
    // Follows the filling of the page, so nothing is seen until the dialog shows and onShow
    // switches the right page on.
    HidePages();
    onShow = Bind(partsFormer, &PartsQuestResultFormer::StartAnimation);
}

void DialogQuestResultWin::InitializeReplay(eBattleResult result)
{
    SetIsCloseBackKey(false);
    // A watched battle may also end in defeat, and then startShow leaves out the victory music.
    isCheerful = result == eBattleResult::WIN;
    partsReplay->Initialize();
    HidePages();
    // This page is merely switched on here, where the others start an animation.
    onShow = Bind(partsReplay, [this] { partsReplay->SetActive(true); });
}

void DialogQuestResultWin::InitializeArena(BattleManager& battle)
{
    SetIsCloseBackKey(false);
    isCheerful = true;
    partsArena->Initialize(battle);
    HidePages();
    onShow = Bind(partsArena, &PartsArenaWin::StartAnimation);
}

void DialogQuestResultWin::InitializeCoop(BattleManager& battle)
{
    SetIsCloseBackKey(false);
    isCheerful = true;
    if (partsLater)
        partsLater->sceneObject->Destroy();
    partsCoop->Initialize(battle);
    partsCoop->onNext = Bind(this, &DialogQuestResultWin::OnNextCoop);
    HidePages();
    onShow = Bind(partsCoop, &PartsCoopWin::StartAnimation);
}

void DialogQuestResultWin::InitializeDungeon()
{
    SetIsCloseBackKey(false);
    isCheerful = true;
    partsDungeon->Initialize();
    HidePages();
    onShow = Bind(partsDungeon, &PartsDungeonWin::StartAnimation);
}

void DialogQuestResultWin::HidePages()
{
    partsDungeon->SetActive(false);
    partsArena->SetActive(false);
    partsCoop->SetActive(false);
    partsFormer->SetActive(false);
    partsReplay->SetActive(false);
}

void DialogQuestResultWin::startShow()
{
    if (isCheerful)
        soundMgr->PlayViewBGM(eBGM::QUEST_RESULT_WIN);
    // Set by each Initialize method, one of which must therefore have run before the dialog is
    // shown.
    onShow();
}

// Whether he can train once more today; in all other quests he can
static bool isRemainTrainingTryCount()
{
    int questId = TempData::Instance()->SelectedQuestId;
    // The tries are looked up for training quests alone; for others the first half already answers
    // true.
    return !QuestUtility::IsTrainingQuest(questId) || !QuestDetailInfo::Of(questId).Tries().IsUsedUp();
}

void DialogQuestResultWin::OnNext()
{
    bool isTower = TowerBattle::IsOfTower(battleCategory);
    // A rehearsal has no second page, so this comes before CreateLater.
    if (battleCategory == eBattleCategory::TOWER_REHEARSAL)
        return LeaveTower();
    CreateLater();
    if (isTower)
        partsLater->InitializeTower(Depth());
    else
        partsLater->Initialize(Depth(), isRemainTrainingTryCount() ? eTextId::NEXT : eTextId::TO_TRAINING_TOP);
    // Bound before ShowLater, so that the page has its way out when its animation starts.
    partsLater->onNext = Bind(this, isTower ? &DialogQuestResultWin::LeaveTower : &DialogQuestResultWin::OnExitResult);
    partsLater->onRematch = &QuestRetry::Ask;
    ShowLater();
}

void DialogQuestResultWin::CreateLater()
{
    partsLater = resourceMgr->InstantiateAndGetComponent<PartsQuestResultLater>(eResourceId::PARTS_DIALOG_RESULT_LATER,
                                                                               partsLaterParent);
}

void DialogQuestResultWin::ShowLater()
{
    partsLater->sceneObject->ChangeChildObjectLayer(sceneObject->layer);   // which the dialog has taken meanwhile
    partsLater->StartAnimation();
}

void DialogQuestResultWin::OnNextCoop()
{
    CreateLater();
    partsLater->InitializeCoop(Depth());
    partsLater->onNext = Bind(this, [this] {
        // The same question stands before each of the ways out. On a new day the date notice takes
        // the place of the chosen view.
        if (UserData::Instance()->TimeData.IsNextDayCheck(true))
            return viewMgr->ShowDialogDateChanged();
        CoopUtility::ExitCoop(false);
    });
    ShowLater();
}

// Serves both as the exit of the second page and, after a rehearsal, as that of the first.
void DialogQuestResultWin::LeaveTower()
{
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    BattleReport::LeaveBattle();
}

void DialogQuestResultWin::OnExitResult()
{
    auto temp = TempData::Instance();
    bool isTutorial = TutorialState::IsStartTutorial();
    // During the tutorial the change of date does not interrupt.
    if (!isTutorial && UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    // Concerns a main quest cleared for the first time; a repeated one stays selected. The
    // questions below read the selected id again and then see -1, not the quest just won.
    if (!temp->IsAlreadyCleared && QuestUtility::IsMainQuest(temp->SelectedQuestId))
        temp->SelectedQuestId = -1;   // the map shows the next one

    LoadingManager::Instance()->DisableTips();
    // Tries are counted as in OnNext, so the view fits the label: the levels while some are left,
    // otherwise the choice of trainings.
    if (QuestUtility::IsTrainingQuest(temp->SelectedQuestId))
        return viewMgr->ChangeViewReturnId(isRemainTrainingTryCount() ? eViewId::QUEST_SPECIAL_LEVEL
                                                                      : eViewId::QUEST_SPECIAL);
    // With the minigame reserve set the way leads to the top of the event. Without it the code
    // falls through to the usual return at the end, and the unlocks below are not asked for.
    if (QuestUtility::IsEventQuest(temp->SelectedQuestId)) {   // its map announces what is new by itself
        if (RizuzuzUtility::CheckRizuzuzSave(RizuzuzDefine::eSaveType::MINIGAME_UNLOCK_RESERVE))
            return viewMgr->ChangeView(eViewId::RIZUZUZ_TOP);
    } else if (!isTutorial) {
        // The order decides when several things were unlocked: taps are blocked first if a
        // tutorial follows, then the view of the new content is taken, and the first dungeon
        // counts after that.
        if (TutorialUtility::CheckContentReleaseWithTutorial())
            TutorialManager::Instance()->SetTutorialBlockObject(true);
        if (eViewId view = TutorialUtility::GetReleaseContentStartViewId(); view != eViewId::NONE)
            return viewMgr->ChangeView(view);
        if (QuestUtility::IsFirstDungeonRelease())
            return viewMgr->ChangeView(eViewId::QUEST_MAP);
    }
    // Reached when nothing above has claimed the way. The tutorial goes on at the quest map,
    // whatever view the battle was begun from.
    viewMgr->ChangeViewReturnId(isTutorial ? eViewId::QUEST_MAP : BattleReport::ReturnView());
}
