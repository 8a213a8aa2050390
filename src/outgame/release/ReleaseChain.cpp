// What has opened waits on the device, so that it is announced once and also after a restart. Whoever comes to rest on a
// screen asks for it here.
#include "data/eSystemId.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "player/UserUtil.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "ui/dialog/DialogManager.h"
#include "ui/header/FooterController.h"

using namespace TutorialDefine;
using StoryDefine::StoryDetailType;

// The entry is a pointer to a member function, so that the story and skill tutorials share these
// steps. The tutorial has to be entered before its SPECIFIC commands are run.
static void KeepTutorialGoing(void (TutorialManager::*enter)(CommonTutorialStep))
{
    auto tutorials = TutorialManager::Instance();
    (*tutorials.*enter)(CommonTutorialStep::START);
    tutorials->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
}

static void StartMainStoryTutorial()
{
    DialogManager::Instance()->CloseAll();
    // Only set here; AnnounceStories saves it once the tutorial has been started.
    SaveDataManager::Instance()->SetTutorialMainStoryAlreadyViewingStep(static_cast<int>(CommonTutorialStep::START));
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::MAIN);
    KeepTutorialGoing(&TutorialManager::MainStoryTutorialEntry);
}

static void StartGuildStoryTutorial()
{
    DialogManager::Instance()->CloseAll();
    SaveDataManager::Instance()->SetTutorialGuildStoryAlreadyViewingStep(static_cast<int>(CommonTutorialStep::START));
    // The footer may not exist, and then there is no icon to update.
    if (auto footer = FooterController::Instance())
        footer->UpdateFooterNoticeIcon(eViewCategory::STORY);
    TempData::Instance()->IsRecreateGuildStory = true;
    StoryUtility::UpdateStoryStatusDictionary(StoryDetailType::GUILD);
    KeepTutorialGoing(&TutorialManager::GuildStoryTutorialEntry);
}

// The first ones of their kinds explain themselves.
static void AnnounceStories(const List<int>& storyIds, StoryDetailType ignored, Action<> closeCallback)
{
    auto save = SaveDataManager::Instance();
    // Dropped as the announcement opens and not when it closes, so a restart in between doesn't
    // repeat it.
    save->ClearContentReleaseStoryIds(ignored);
    bool isGuildKnown = save->TutorialGuildStoryAlreadyViewing(), isMainKnown = save->TutorialMainStoryAlreadyViewing();
    // At most one tutorial starts, and the guild's comes first. If neither is known and both ids
    // wait, the guild tutorial starts. If only the main story's id waits while the guild's
    // tutorial is unknown, the plain dialog opens. A tutorial doesn't run closeCallback, so the
    // chain of announcements ends with it.
    if (isGuildKnown && !isMainKnown && storyIds.Contains(STORY_TUTORIAL_STORY_ID))
        StartMainStoryTutorial();
    else if (!isGuildKnown && storyIds.Contains(STORY_TUTORIAL_GUILD_STORY_ID))
        StartGuildStoryTutorial();
    else
        Dialogs::OpenReleaseStory(storyIds, std::move(closeCallback));
    // Covers the cleared ids and the step that a tutorial has just set.
    save->Save();
}

static void CheckStories(Action<> onEnd, StoryDetailType ignored)
{
    List<int> storyIds;
    // With NONE all ids are taken in their order. Otherwise the ignored kind is left out and the
    // rest is turned round: 1, 2, 3 becomes 3, 2, 1.
    for (int id : TutorialUtility::CreateReleaseStoryIds())
        if (ignored == StoryDetailType::NONE)
            storyIds.Add(id);
        else if (StoryUtility::TypeOfStory(id) != ignored)
            storyIds.Insert(0, id);   // the newest first
    TempData::Instance()->ReleaseUserStory.Clear();
    StoryUtility::UpdateAllStoryStatusDictionary();
    AnnounceStories(storyIds, ignored, std::move(onEnd));
}

// These three differ only in the kind they leave out. The one for main stories leaves out just
// EVENT and the one for events just MAIN, so guild stories come through both.
void Dialogs::CheckAndOpenContentReleaseStory(Action<> onEnd) { CheckStories(std::move(onEnd), StoryDetailType::NONE); }
void Dialogs::CheckAndOpenContentReleaseStoryMain(Action<> onEnd)
{
    CheckStories(std::move(onEnd), StoryDetailType::EVENT);
}
void Dialogs::CheckAndOpenContentReleaseStoryEvent(Action<> onEnd)
{
    CheckStories(std::move(onEnd), StoryDetailType::MAIN);
}

namespace {

// What one run announces
struct Announcement {
    // Has to run closeCallback also for an empty list, because AnnounceAll goes on from there. A
    // story tutorial is the exception and ends the chain.
    void (*open)(const List<int>& ids, Action<> closeCallback);
    List<int> ids;
};

}

// Opens the first entry and hands the rest to its closing callback, which calls this again. With
// A, B and C, closing A opens B, closing B opens C, and closing C reaches the empty list and runs
// onEnd. An entry without ids calls back at once, so no dialog appears for it.
static void AnnounceAll(List<Announcement> waiting, Action<> onEnd)
{
    if (waiting.IsEmpty())
        return onEnd();
    // A copy, since RemoveAt takes the entry out of the list before it is used.
    Announcement next = waiting[0];
    waiting.RemoveAt(0);
    next.open(next.ids, Bind(DialogManager::Instance(), [waiting, onEnd] { AnnounceAll(waiting, onEnd); }));
}

// Whoever closes the game during the tutorial that follows hears of it again.
static void ForgetAfterTutorial(eSystemId systemId)
{
    // Works only after the screen's callback has started the tutorial, which is why HandOver calls
    // onEnd first. If none is active, nothing is cleared here and the ids stay reserved.
    if (TutorialState::IsActive() && TutorialUtility::ContentReleaseInfoDictionary[systemId].IsTutorialEndCheck)
        TutorialManager::Instance()->AddEndTutorialCallback([] {
            SaveDataManager::Instance()->ClearContentReleaseSystemIds();
            SaveDataManager::Instance()->Save();
        });
}

static void StartSkillTutorial()
{
    auto temp = TempData::Instance();
    SaveDataManager::Instance()->SetUnitContentRelease(UnitContentID::SKILL, false);
    temp->IsContentReleaseMove = false;
    temp->ContentReleaseMoveViewId = 0;
    KeepTutorialGoing(&TutorialManager::UnitSkillEnhanceTutorialEntry);
}

// The screen shows the feature, and a tutorial may follow. Without one, the other announcements do.
static void HandOver(eSystemId shown, Action<eSystemId> onEnd, Action<> goOn)
{
    switch (shown) {
        using enum eSystemId;
    // The room differs from the features below only in that all dialogs are closed first.
    case ROOM_1F:
        DialogManager::Instance()->CloseAll();
        [[fallthrough]];
    case HARD_QUEST:
    case SPECIAL_QUEST:
    case COOP_QUEST:
    case eSystemId::TOWER:
    case UNIQUE_EQUIPMENT:
    case LIMITED_SHOP:
    case NORMAL_ARENA:
    case GRAND_ARENA:
    case ROOM_2F:
    case ROOM_3F:
    case CLAN:
        // The screen takes over and goOn isn't run. Areas and stories are cleared only when they
        // are announced, so those still waiting are found by the next check.
        onEnd(shown);
        return ForgetAfterTutorial(shown);
    case UNIT_SKILL_LVUP:
        // The tutorial needs a skill that is still low enough to be raised. Otherwise the feature
        // is treated like one without a tutorial.
        if (UserData::Instance()->IsLowSkillLevel(TUTORIAL_PARTY_MEMBER_1, SKILL_ENHANCE_TUTORIAL_ID,
                                                  SKILL_ENHANCE_TUTORIAL_LEVEL))
            return StartSkillTutorial();
        break;
    default:
        break;
    }
    // ERROR ends up here too, which is how the chain goes on when no feature was waiting.
    if (!TutorialState::IsActive())
        goOn();
}

static void AnnounceDungeon(const List<int>& dungeonIds, Action<> closeCallback)
{
    Dialogs::OpenReleaseDungeon(dungeonIds, Bind(DialogManager::Instance(), [closeCallback] {
                                    auto save = SaveDataManager::Instance();
                                    // Dropped only when the dialog closes, so a restart before
                                    // that announces the dungeon again. For {0} no dialog opens
                                    // and this runs at once, and the check spares a needless save.
                                    if (save->ReserveContentReleaseDungeonId() != 0) {
                                        save->SetReserveContentReleaseDungeonId(0);
                                        save->Save();
                                    }
                                    closeCallback();
                                }));
}

static void AnnounceAreas(const List<int>& areaIds, Action<> closeCallback)
{
    // Unlike the dungeon, areas are dropped and saved before the dialog opens, so they aren't
    // repeated after a restart.
    SaveDataManager::Instance()->ClearContentReleaseOpenAreaIds();
    SaveDataManager::Instance()->Save();
    Dialogs::OpenReleaseArea(areaIds, std::move(closeCallback));
}

static void AnnounceAllStories(const List<int>& storyIds, Action<> closeCallback)
{
    AnnounceStories(storyIds, StoryDetailType::NONE, std::move(closeCallback));
}

// Its screen unlocks them all before the player's eyes. The first one is spoken of.
static eSystemId ReserveUnlocking(const List<int>& systemIds)
{
    // Stays ERROR if no feature has a screen to go to.
    eSystemId shown = eSystemId::ERROR;
    for (int id : systemIds) {
        // Features without an entry or without a screen aren't queued. If the first of three has
        // no target, the other two are queued and the second is returned, although the dialog
        // still names the first.
        auto info = TutorialUtility::ContentReleaseInfoDictionary.TryGet(eSystemId(id));
        if (!info || info->MoveTarget == eViewId::NONE)
            continue;
        TempData::Instance()->ContentReleaseSystemID.Add(eSystemId(id));
        if (shown == eSystemId::ERROR)
            shown = eSystemId(id);
    }
    return shown;
}

// Its tutorial unlocks the room before the player's eyes. Without one the way there is open from now on.
static void OpenWayToRoom()
{
    if (auto footer = FooterController::Instance(); footer && !TutorialState::IsRoom1FTutorial())
        footer->CheckFooterIconLockedFlag(true);
}

// An empty list is fine: OpenReleaseContent calls back at once, and HandOver goes on with the
// other announcements.
static void AnnounceFeatures(const List<int>& systemIds, Action<eSystemId> onEnd, Action<> goOn)
{
    eSystemId shown = ReserveUnlocking(systemIds);
    Dialogs::OpenReleaseContent(systemIds, Bind(DialogManager::Instance(), [shown, onEnd, goOn] {
                                    // Has to come before OpenWayToRoom, because it may start the
                                    // very tutorial that function asks about.
                                    HandOver(shown, onEnd, goOn);
                                    OpenWayToRoom();
                                }));
}

// Looks at the first id alone, the one the dialog will name.
static bool HasTutorial(const List<int>& systemIds)
{
    auto info = systemIds.IsEmpty() ? nullptr
                                    : TutorialUtility::ContentReleaseInfoDictionary.TryGet(eSystemId(systemIds[0]));
    return info && info->IsTutorialEndCheck;
}

// Announces in a fixed order: dungeon, feature, then areas, stories and quests. Each part is
// opened by the closing callback of the one before. The callback gets the feature whose screen
// takes over, EXPEDITION_QUEST for the first dungeon, or INVALID_VALUE when the chain has run out
// or had to wait. It isn't called when the check leads to another screen or a story or skill
// tutorial starts.
void Dialogs::CheckAndOpenContentRelease(Action<eSystemId> onContentReleaseDialogEnd)
{
    if (TutorialUtility::CheckReleaseContentAndMoveStartView())
        return;   // that screen asks again
    List<int> systemIds = TutorialUtility::CreateContentReleaseIds();
    if (HasTutorial(systemIds) && TutorialUtility::CheckReleaseContentAndMoveStartView())
        return;   // it is announced where its tutorial begins, and not here as well
    auto temp = TempData::Instance();
    auto save = SaveDataManager::Instance();
    // Reading empties the list in TempData, so these quests are told once. If the feature is still
    // closed they are dropped, not kept for later.
    List<int> coopQuestIds = std::exchange(temp->FirstReleaseCoopQuestId, {});
    if (!UserUtil::CheckReleaseContents(eSystemId::COOP_QUEST))
        coopQuestIds.Clear();   // nobody could go there
    // The order here is the order in which they are announced.
    List<Announcement> others{{AnnounceAreas, TutorialUtility::CreateReleaseAreaIds()},
                              {AnnounceAllStories, TutorialUtility::CreateReleaseStoryIds()},
                              {OpenFirstReleaseTrainingQuest, std::exchange(temp->FirstReleaseTrainingQuestId, {})},
                              {OpenFirstReleaseCoopQuest, coopQuestIds},
                              {OpenReleaseUniqueEquipQuest, std::exchange(temp->ReleaseUniqueEquipQuestId, {})}};
    temp->ReleaseQuestAreaID.Clear();
    temp->ReleaseUserStory.Clear();
    StoryUtility::UpdateAllStoryStatusDictionary();

    // Turns the callback that wants an id into one without arguments, as the dialogs take it.
    auto end = [onContentReleaseDialogEnd](eSystemId systemId) {
        return Bind(DialogManager::Instance(), [onContentReleaseDialogEnd, systemId] { onContentReleaseDialogEnd(systemId); });
    };
    // One feature that can't be shown yet holds everything back. If ROOM_3F is reserved and can't
    // be shown, a waiting area 11001 isn't announced either, and both stay saved for a later
    // check.
    for (int id : systemIds)
        if (!TutorialUtility::IsContentReleasePossible(eSystemId(id)))
            return onContentReleaseDialogEnd(eSystemId::INVALID_VALUE);

    int dungeonId = save->ReserveContentReleaseDungeonId();
    if (QuestUtility::IsFirstDungeonRelease()) {   // stays until its tutorial has ended
        save->SetTutorialDungeonFirstArrow(true);
        // Features and the other announcements are left out this time, and AnnounceDungeon is
        // passed by because it would drop the reservation.
        return OpenReleaseDungeon({dungeonId}, end(eSystemId::EXPEDITION_QUEST));
    }
    // The chain is put together from its end: this is the last part, which the steps below receive
    // as their way on.
    Action<> goOn = Bind(DialogManager::Instance(),
                         [others, last = Action<>(end(eSystemId::INVALID_VALUE))] { AnnounceAll(others, last); });
    // Without a reserved dungeon this passes {0}, which opens no dialog and leads straight to the
    // features.
    AnnounceDungeon({dungeonId}, Bind(DialogManager::Instance(), [systemIds, onContentReleaseDialogEnd, goOn] {
                        AnnounceFeatures(systemIds, onContentReleaseDialogEnd, goOn);
                    }));
}
