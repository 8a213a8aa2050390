/*
 * Sets up the buttons for the kinds of quests from one table, which couples each button with the
 * system that unlocks it and the place it leads to. StartView gives them their state and queues
 * the locks that are to open before the player's eyes. FinishFadeIn plays that queue, and
 * otherwise goes on with a tutorial or the dialog of unread stories. What is due for opening comes
 * from the list in TempData, and flags in the save data keep a first opening from being shown
 * twice. StartView has to run first, as FinishFadeIn relies on isCoopNew and releaseAnimation from
 * it.
 */
#include "modes/quest/ViewQuestTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/text/TextUtil.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/etc/MasterContentReleaseData.h"
#include "engine/ui/UISprite.h"
#include "modes/clan_battle/ClanBattleRewards.h"
#include "modes/clan_battle/ClanBattleUtil.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/quest/PartsQuestMapEventButtonController.h"
#include "modes/quest/QuestButton.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/CampaignData.h"
#include "sound/SoundManager.h"
#include "story/StoryReading.h"
#include "story/menus/StoryMenuDialogs.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/UserNotices.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewQuestTop, buttonMainQuest, buttonSpecialQuest, buttonDangeonQuest, buttonCoopQuest,
          buttonUniqueEquipment, buttonArena, buttonGrandArena, buttonClanBattle, eventButtonParent)

using TutorialDefine::SceneID;

static void GoToMainQuest()
{
    LoadingManager::Instance()->DisableTips();
    ViewUtil::ChangeToMainQuest();
}

// Who is led there for the first time is told a story before.
static void TellStoryBefore(eViewId view, int storyId)
{
    // The view goes into the story's data instead of being opened here, so that the story comes
    // first. The callback is bound to the view manager, because a free function has no screen of
    // its own to bind to.
    StoryUtility::RequestStoryViewing(storyId, Bind(ViewManager::Instance(), [view, storyId] {
                                          auto temp = TempData::Instance();
                                          temp->StoryTemp.SetupStoryData(storyId, view, false);
                                          temp->SelectStoryID = storyId;
                                          StoryUtility::GoToStory();
                                      }));
}

static void GoToArena()
{
    constexpr int ARENA_STORY = 4002001;
    if (TutorialState::IsArenaReleaseTutorial())
        TellStoryBefore(eViewId::NORMAL_ARENA_TOP, ARENA_STORY);
    else
        ViewUtil::ChangeToNormalArena();
}

static void GoToGrandArena()
{
    constexpr int GRAND_ARENA_STORY = 4002002;
    if (TutorialState::IsGrandArenaReleaseTutorial())
        TellStoryBefore(eViewId::GRAND_ARENA_TOP, GRAND_ARENA_STORY);
    else
        ViewUtil::ChangeToGrandArena();
}

// In the order in which their locks open
struct ViewQuestTop::Entry {
    // A pointer to the member and not to a button, since the table is shared by all instances of
    // the screen. It is resolved with this->*entry.button.
    Ref<QuestButton> ViewQuestTop::*button;
    eSystemId systemId;
    // A plain function pointer: the lambdas in the table can't capture anything and reach their
    // managers through Instance().
    void (*go)();
    SceneID scene = SceneID::NONE;   // of a tutorial, in which it is to be pressed
};
const List<ViewQuestTop::Entry>& ViewQuestTop::Entries()
{
    // Built at the first call and kept. StartView queues the animations while it walks through
    // these rows, so moving a row also changes when its lock opens.
    static const List<Entry> entries{
        {&ViewQuestTop::buttonMainQuest, eSystemId::NORMAL_QUEST, GoToMainQuest},
        {&ViewQuestTop::buttonSpecialQuest, eSystemId::SPECIAL_QUEST,
         [] { ViewManager::Instance()->ChangeView(eViewId::QUEST_SPECIAL); }, SceneID::TRAINING_QUEST_SELECT},
        {&ViewQuestTop::buttonDangeonQuest, eSystemId::EXPEDITION_QUEST, [] { ViewUtil::ChangeToDungeon(); }},
        {&ViewQuestTop::buttonUniqueEquipment, eSystemId::UNIQUE_EQUIPMENT,
         [] { ViewManager::Instance()->ChangeView(eViewId::QUEST_UNIQUE_EQUIP); }},
        {&ViewQuestTop::buttonArena, eSystemId::NORMAL_ARENA, GoToArena, SceneID::ARENA_RELEASE_ARENA_BUTTON},
        {&ViewQuestTop::buttonGrandArena, eSystemId::GRAND_ARENA, GoToGrandArena,
         SceneID::GRAND_ARENA_RELEASE_ARENA_BUTTON},
        {&ViewQuestTop::buttonClanBattle, eSystemId::CLAN_BATTLE, ClanBattleUtil::GoToClanBattle},
        {&ViewQuestTop::buttonCoopQuest, eSystemId::COOP_QUEST, ViewUtil::ChangeToCoop,
         SceneID::COOP_RELEASE_COOP_BUTTON},
    };
    return entries;
}

// Both are defined here and not in the header, because the unique_ptr member needs the complete
// type of the animation controller to delete it, and the header only declares that class.
ViewQuestTop::ViewQuestTop() = default;
ViewQuestTop::~ViewQuestTop() = default;

// Hard quests have no button of their own in the table, so their campaign is shown on that of the
// main quests: if only HARD_QUEST has one running, NORMAL_QUEST still answers true.
static bool HasCampaign(eSystemId systemId)
{
    auto user = UserData::Instance();
    auto runs = [&](eSystemId id) { return !user->CampaignData->GetCampaignData(id, user->NowUnixTime()).IsEmpty(); };
    return runs(systemId) || (systemId == eSystemId::NORMAL_QUEST && runs(eSystemId::HARD_QUEST));
}

void ViewQuestTop::StartView()
{
    if (TutorialState::IsStartTutorial())   // which has brought the answer already
        tutorialMgr->SetTutorialApiTask(TutorialDefine::eApiTask::QUEST_TOP, true);
    buttonCoopQuest->SetActive(CoopUtility::IsCoopOpened());
    // Settled before the loop, since IsHeldBack reads it while the buttons get their state.
    isCoopNew = !TutorialState::IsActive() && !saveDataMgr->TutorialCoopUnExec() &&
                UserUtil::CheckReleaseContents(eSystemId::COOP_QUEST);
    for (const Entry& entry : Entries()) {
        QuestButton& button = *(this->*entry.button);
        button.Button->onClick = {entry.go};
        // During the start tutorial no campaign is shown, whatever runs.
        setContentButtonState(button, entry.systemId, !TutorialState::IsStartTutorial() && HasCampaign(entry.systemId));
    }
    // Not before the loop, for setContentButtonState looks there for what is due and takes it out.
    TempData::Instance()->ContentReleaseSystemID.Clear();   // others are shown elsewhere, or not at all
    // If the loop has queued, say, the arena, co-op isn't presented on this visit. Buttons that
    // were held back for it in the loop stay locked nevertheless, as their state was set while
    // this was still true.
    isCoopNew = isCoopNew && !releaseAnimation;             // what was announced comes first
    if (isCoopNew)
        QueueReleaseAnimation(*buttonCoopQuest);
    blockLayerMgr->SetBlockContentRelease(bool(releaseAnimation));
    eventButtonParent->Init();
    callbackStartView();
}

// Until co-op was presented these wait, so that they get a moment of their own.
bool ViewQuestTop::IsHeldBack(eSystemId systemId) const
{
    // Looks at the same flags that ReserveFirstRelease sets. Once one of these two has opened
    // here, its flag is set and it is not locked again for the sake of co-op.
    return isCoopNew && ((systemId == eSystemId::UNIQUE_EQUIPMENT && !saveDataMgr->TutorialUniqueEquipUnlock()) ||
                         (systemId == eSystemId::CLAN_BATTLE && !saveDataMgr->TutorialClanBattleUnlock()));
}

// A closed one may be open for the player, but nothing happens there now.
void ViewQuestTop::setContentButtonState(QuestButton& entry, eSystemId systemId, bool hasCampaign)
{
    // The team level by which the master data mark a content as not to be released at all.
    constexpr int RELEASE_INVALID_LEVEL = 999;
    bool isClanBattle = systemId == eSystemId::CLAN_BATTLE;
    // Being released concerns the player, being closed concerns the clan battle itself. Only the
    // clan battle can be closed; for the other systems isOpen equals isReleased.
    bool isReleased = UserUtil::CheckReleaseContents(systemId) && !IsHeldBack(systemId);
    bool isClosed = isClanBattle && (!ClanBattleUtil::IsClanBattleOpen(false) ||
                                     masterDataMgr->masterContentReleaseData->GetContentReleaseTeamLevel(
                                         static_cast<int>(systemId)) == RELEASE_INVALID_LEVEL);
    bool isOpen = isReleased && !isClosed;
    bool isHeld = isOpen && isClanBattle && ClanBattleUtil::IsClanBattleHeld();

    // The order matters: a clan battle that is closed and also not released yet tells that it is
    // in preparation, and names no condition that wouldn't help. An open button keeps an empty
    // text, unless a clan battle is being held.
    std::string reason;
    if (isClosed)
        reason = ConstText::Name(eTextId::IN_PREPARATION);
    else if (!isReleased)
        reason = TextUtil::ReplaceNewLine(UserUtil::GetUnreleaseContentsText(systemId));
    else if (isHeld)
        reason = ConstText::Name(eTextId::CLAN_BATTLE_HELD_TEXT);
    entry.SetOpen(isOpen);
    entry.SetReason(reason);
    entry.Button->onDisabledClick = {
        Bind(this, [this, systemId] { viewMgr->OpenNoticeWindow(UserUtil::GetUnreleaseContentsText(systemId)); })};
    entry.Campaign->SetActive(isOpen && hasCampaign && !isClanBattle);
    // This comes down to "not both released and closed": the badge shows on an open button and on
    // one still locked for the player, but not on one that he has reached and that is closed.
    entry.NoticeBadge->SetActive((isOpen || !isReleased) && isClanBattle &&
                                 UserData::Instance()->IsClanBattleNotification());
    entry.ClanBattleHeld->SetActive(isHeld);
    if (!isOpen)
        return;
    // Has to come before the look into the list, because it may add the very id that is taken out
    // there. So announced systems and those without an announcement go the same way from here.
    ReserveFirstRelease(systemId);
    if (TempData::Instance()->ContentReleaseSystemID.Remove(systemId))
        QueueReleaseAnimation(entry);
}

// These two open without an announcement.
void ViewQuestTop::ReserveFirstRelease(eSystemId systemId) const
{
    // The flag is set together with the entry in the list, so that the next visit finds nothing
    // due. It is written out by the Save at the end of FinishFadeIn.
    List<eSystemId>& due = TempData::Instance()->ContentReleaseSystemID;
    if (systemId == eSystemId::UNIQUE_EQUIPMENT && !saveDataMgr->TutorialUniqueEquipUnlock()) {
        saveDataMgr->SetTutorialUniqueEquipUnlock(true);
        due.Add(systemId);
    } else if (systemId == eSystemId::CLAN_BATTLE && !saveDataMgr->TutorialClanBattleUnlock()) {
        saveDataMgr->SetTutorialClanBattleUnlock(true);
        due.Add(systemId);
    }
}

void ViewQuestTop::QueueReleaseAnimation(QuestButton& entry)
{
    // Created with the first item and not earlier: a controller that exists means that there is
    // something to play, and StartView and FinishFadeIn test it for just that.
    if (!releaseAnimation)
        releaseAnimation = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    // The button is open already, but is locked again without a reason until its turn comes in the
    // animation, whose callback opens it. The lambda's reference is to the button itself, as entry
    // is a reference too, and not to something local to this call.
    entry.SetOpen(false);
    entry.SetReason("");
    releaseAnimation->AddItem(
        {entry.Button, entry.LockIcon, Bind(&entry, [&entry] { entry.SetOpen(true); })});
}

void ViewQuestTop::FinishFadeIn()
{
    eventButtonParent->PlayButtonAnimation();
    // Not an alternative to the branches below. When co-op is new, StartView has queued its
    // button, so the tutorial is entered and then the animation starts as well.
    if (isCoopNew)
        StartCoopTutorial();
    // The other branches wait for the animation: OnReleasesShown asks for the tutorials again when
    // it is over.
    if (releaseAnimation)
        releaseAnimation->StartAnimation(Bind(this, &ViewQuestTop::OnReleasesShown));
    else if (TutorialState::IsActive())
        PointAtEntries();
    else if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
    else
        Dialogs::OpenUnreadStoryDialog([] { UserUtil::OpenMaintenanceAnnounceDialog(nullptr); });
    // Noted whichever branch was taken, not just after the dialog.
    saveDataMgr->SetUnreadStoryDialogDisplayedTime(UserData::Instance()->NowUnixTime());
    saveDataMgr->Save();   // also which locks have opened
}

void ViewQuestTop::OnReleasesShown()
{
    auto temp = TempData::Instance();
    // Both values are taken and reset in one go, so that a move is asked for once. The target is
    // reset even if the flag wasn't set, and can't turn up at a later visit.
    auto target = static_cast<eViewId>(std::exchange(temp->ContentReleaseMoveViewId, 0));
    if (std::exchange(temp->IsContentReleaseMove, false) && target != eViewId::NONE)
        viewMgr->ChangeView(target);
    else if (TutorialState::IsActive())
        PointAtEntries();
    else if (RizuzuzUtility::IsQuestOpenTutorialEnable())
        RizuzuzUtility::StartQuestOpenTutorial();
}

void ViewQuestTop::StartCoopTutorial() const
{
    saveDataMgr->SetTutorialCoop(false);
    // The callback captures nothing and fetches the manager anew, so it doesn't depend on this
    // screen still being there when it is called.
    tutorialMgr->CoopReleaseTutorialEntry(TutorialDefine::CoopTutorialStep::QUEST_TOP_START, [] {
        SaveDataManager::Instance()->ClearContentReleaseSystemIds();
        SaveDataManager::Instance()->Save();
    });
}

// The tutorial that runs takes the one that it needs.
void ViewQuestTop::PointAtEntries() const
{
    // The main quest has no scene in the table because its scene depends on the step: QUEST_1 or,
    // at any other step, QUEST_2.
    bool isFirstQuest = TutorialUtility::CheckCurrentStep(TutorialDefine::TutorialStep::QUEST_1);
    tutorialMgr->SetTutorialButtonInfo(
        {isFirstQuest ? SceneID::QUEST_1_QUEST_MAIN : SceneID::QUEST_2_QUEST_MAIN, buttonMainQuest->Button});
    // Rows without a scene are passed on as well, with NONE.
    for (const Entry& entry : Entries())
        tutorialMgr->SetTutorialButtonInfo({entry.scene, (this->*entry.button)->Button});
    // Last, for the buttons have to be known before the tutorial looks for its own.
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewQuestTop::FinishView()
{
    soundMgr->StopVoice();
    callbackFinishView();
}

// Back from a story, home is nearer than the story.
void ViewQuestTop::OnBackKey()
{
    if (viewMgr->BeforeViewId() == eViewId::STORY_ADVENTURE)
        viewMgr->ChangeViewReturnId(eViewId::HOME);
    else
        ViewBase::OnBackKey();
}
