/*
 * Reports a story that was just read, chooses the next one and ties the room tutorials to their
 * buttons and scenes. Begin runs first: it tells the server about the story, moves the third
 * floor's step on, and either leaves for another story or calls `next`. Guide follows once the
 * room is there. The third floor's step lives in the save data and survives leaving the room,
 * while TempData carries the story's number and the IsStoryViewing flag from the room to the story
 * and back.
 */
#include "modes/room/ui/RoomStories.h"

#include "data/eSystemId.h"
#include "modes/room/character/RoomCharacterManager.h"
#include "modes/room/data/RoomRules.h"
#include "modes/room/ui/RoomUIManager.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "story/ReadingRequests.h"
#include "story/StoryReading.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/TouchManager.h"

using TutorialDefine::SceneID;
using Step = TutorialDefine::RoomTutorialStep3F;

static Step ThirdFloorStep() { return Step(SaveDataManager::Instance()->RoomTutorialStep3F()); }

static void KeepThirdFloorStep(Step step)
{
    SaveDataManager::Instance()->SetRoomTutorialStep3F(static_cast<int>(step));
    SaveDataManager::Instance()->Save();
}

// The player has left the game, or the room, on his way to the third floor.
static bool IsThirdFloorInterrupted()
{
    // Compares steps by their number, so the steps of the third floor must keep their order in the
    // enum.
    return !TutorialState::IsRoom3FTutorial() && ThirdFloorStep() >= Step::START_ROOM_VIEW &&
           ThirdFloorStep() <= Step::START_CO_ADV_03 && RoomUtil::IsRoom3FReleased(UserData::Instance()->NowUnixTime());
}

static int ThirdFloorStory()
{
    // The three stories have numbers counted from the floor's first one, and the saved step tells
    // which is due. The first two steps share a story. A step not named here has none, which
    // PlayNextStory takes as nothing to play.
    int first = RoomUtil::SearchPlayStoryIdByFloor(eRoomFloor::THIRD);
    switch (ThirdFloorStep()) {
    case Step::START_ROOM_VIEW:
    case Step::START_CO_ADV_02: return first;
    case Step::START_ROOM_STORY_ADV_01: return first + RoomDefine::STORY_ID_INCREMENTS_1;
    case Step::START_ROOM_STORY_ADV_02: return first + RoomDefine::STORY_ID_INCREMENTS_2;
    default: return RoomDefine::INVALID_VALUE;
    }
}

static void OnThirdFloorStoryRead()
{
    // Moves on by one step for each story read. The step is read anew in each test, so the `else`
    // matters: with separate tests, a single story would run through from the first step to
    // START_ROOM_STORY_ADV_03.
    if (ThirdFloorStep() == Step::START_ROOM_VIEW || ThirdFloorStep() == Step::START_CO_ADV_02)
        KeepThirdFloorStep(Step::START_ROOM_STORY_ADV_01);
    else if (ThirdFloorStep() == Step::START_ROOM_STORY_ADV_01)
        KeepThirdFloorStep(Step::START_ROOM_STORY_ADV_02);
    else if (ThirdFloorStep() == Step::START_ROOM_STORY_ADV_02)
        KeepThirdFloorStep(Step::START_ROOM_STORY_ADV_03);
}

// One story a visit is enough; whoever has just read one sees his room. A tutorial tells that of its own floor only.
static int NextStory()
{
    // The tutorials are asked before IsStoryViewing, because the third floor tells its stories one
    // after another, although one has just been read.
    if (TutorialState::IsRoom3FTutorial())
        return ThirdFloorStory();
    if (TutorialState::IsRoom1FTutorial())
        return RoomUtil::SearchEnablePlayStoryIdByFloor(eRoomFloor::FIRST);
    if (TutorialState::IsRoom2FTutorial())
        return RoomUtil::SearchEnablePlayStoryIdByFloor(eRoomFloor::SECOND);
    // Begin clears this flag only after the choice is made, so on the way back from a story it is
    // still set here and no second one follows.
    if (TempData::Instance()->IsStoryViewing)
        return RoomDefine::INVALID_VALUE;
    int64_t now = UserData::Instance()->NowUnixTime();
    // The lowest floor with an unread story wins. One of the third floor is held back until that
    // floor's content is released, even if the search finds it.
    for (eRoomFloor floor : {eRoomFloor::FIRST, eRoomFloor::SECOND, eRoomFloor::THIRD}) {
        int story = RoomUtil::SearchEnablePlayStoryIdByFloor(floor);
        bool isOpen = floor != eRoomFloor::THIRD || RoomUtil::IsRoom3FContentReleased(now);
        if (story != RoomDefine::INVALID_VALUE && isOpen)
            return story;
    }
    return RoomDefine::INVALID_VALUE;
}

// Returns true when the room is being left for a story; the caller must then not go on with the
// room.
static bool PlayNextStory()
{
    int story = NextStory();
    if (story == RoomDefine::INVALID_VALUE)
        return false;
    auto temp = TempData::Instance();
    // ROOM_TOP is where the story leads back to, and so to Begin, which finds the flag and the
    // number set here.
    temp->StoryTemp.SetupStoryData(story, eViewId::ROOM_TOP, false);
    temp->IsStoryViewing = true;
    temp->SelectStoryID = story;
    StoryUtility::GoToStory();
    return true;
}

static void GoOn(const Action<>& next)
{
    auto tutorials = TutorialManager::Instance();
    if (IsThirdFloorInterrupted() && UserData::Instance()->IsExistDeckRoom3F()) {
        // Takes up the broken-off tutorial again before a story is chosen, since NextStory goes by
        // the tutorial that is running.
        tutorials->RoomReleaseTutorialEntry(TutorialDefine::RoomTutorialStep::START_3F);
        tutorials->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
        // The room must open first here: Guide sets up the scene after which the first story
        // plays.
        if (ThirdFloorStep() <= Step::START_CO_ADV_02)   // the story comes after a scene in the room
            return next();
    }
    if (TutorialState::IsRoom3FTutorial())
        SaveDataManager::Instance()->ClearContentReleaseSystemIds();
    if (!PlayNextStory())
        next();
}

// A story that the server doesn't count is told again another time.
void RoomStories::Begin(Action<> next)
{
    auto temp = TempData::Instance();
    // Both steps lead to the same first story, so this moves the tutorial on without skipping one.
    if (ThirdFloorStep() == Step::START_ROOM_VIEW && UserData::Instance()->IsExistDeckRoom3F())
        SaveDataManager::Instance()->SetRoomTutorialStep3F(static_cast<int>(Step::START_CO_ADV_02));
    Ref<ApiManager> apis = ApiManager::Instance();
    Action<> proceed = Bind(apis, [next] {
        GoOn(next);
        // If a story was chosen, another screen is next and the flag must last until the player
        // returns. If the room stays, the visit with a story is over.
        if (ViewManager::Instance()->NextViewId() == eViewId::ROOM_TOP)
            TempData::Instance()->IsStoryViewing = false;
    });
    if (!temp->IsStoryViewing)
        return proceed();
    // Copied before anything goes on, as the choice of a next story overwrites SelectStoryID.
    temp->ViewingStoryID = temp->SelectStoryID;
    apis->AddStoryViewingPostParam({.storyId = temp->SelectStoryID});
    apis->Exec(Bind(apis, [proceed] {
                   // The step moves only when the server has answered well, and before `proceed`,
                   // which chooses the next story by it. After a failure it stays, and the room
                   // goes on all the same.
                   if (TutorialState::IsRoom3FTutorial() || IsThirdFloorInterrupted())
                       OnThirdFloorStoryRead();
                   proceed();
               }),
               Bind(apis, [proceed](int) { proceed(); }));
}

// The end of the tutorial of the third floor: a page that explains it
static void FinishThirdFloor(const Action<>& next)
{
    TutorialManager::Instance()->SetDialogCallbackAction(
        SceneID::ROOM_3F_RELEASE_ADV_4, Bind(TutorialManager::Instance(), [next] {
            Dialogs::OpenTutorial(eTutorialId::ROOM_3F, Bind(TutorialManager::Instance(), [next] {
                                      TouchManager::Instance()->SetActive(true);
                                      // The step ends only here, in the action given to the page.
                                      // A player who leaves before that still has the step after
                                      // the third story.
                                      KeepThirdFloorStep(Step::END);
                                      RoomCharacterManager::Instance()->ChangeVudireStateWaitAI();
                                      next();
                                  }));
        }));
}

// A tab must be pressed for its floor. It leaves the room's touches switched off until then.
static void PointAtFloor(SceneID scene, int index)
{
    auto tabs = RoomUIManager::Instance()->FloorMoveTabList();
    // Tabs count from 0, so the second floor has index 1 and the third index 2. With fewer tabs no
    // button is set.
    if (index < tabs.Count())
        TutorialManager::Instance()->SetTutorialButtonInfo({scene, tabs[index].Button});
}

void RoomStories::Guide(Action<> next)
{
    Ref<TutorialManager> tutorials = TutorialManager::Instance();
    if (!TutorialUtility::IsRoomTutorialExec())
        return next();
    // Off for all three tutorials; each branch has its own place where touches come back.
    TouchManager::Instance()->SetActive(false);
    auto touchAgain = [next] {
        TouchManager::Instance()->SetActive(true);
        next();
    };
    if (TutorialState::IsRoom1FTutorial()) {
        tutorials->SetDialogCallbackAction(SceneID::ROOM_RELEASE_IMAGE, Bind(tutorials, [next] {
                                               SaveDataManager::Instance()->SetTutorialRoomFloor1(true);
                                               next();
                                           }));
        tutorials->SetTutorialButtonInfo({.SceneId = SceneID::ROOM_RELEASE_ALL_RECEIVE_BUTTON,
                                          .Button = RoomUIManager::Instance()->AllReceiveButton(),
                                          .ResetFocusAction = Bind(tutorials, [](SceneID) {
                                              // The first floor gets its touches back here and not
                                              // along with `next`, so the receive button holds the
                                              // focus until then.
                                              TouchManager::Instance()->SetActive(true);
                                          })});
    } else if (TutorialState::IsRoom2FTutorial()) {
        tutorials->SetDialogCallbackAction(SceneID::ROOM_2F_RELEASE_ADV_3, Bind(tutorials, touchAgain));
        PointAtFloor(SceneID::ROOM_2F_RELEASE_BUTTON_2F, 1);
    } else {
        PointAtFloor(SceneID::ROOM_3F_RELEASE_BUTTON_3F, 2);
        // Before the first story, the scene's end leads to it, and `next` isn't called on this
        // visit. Later visits play the story that is due. When the step after the third one has
        // none left, the closing page is prepared.
        if (ThirdFloorStep() <= Step::START_CO_ADV_02) {
            tutorials->IsRoomTutorialStart3F = true;
            tutorials->SetDialogCallbackAction(SceneID::ROOM_3F_RELEASE_ADV_2,
                                               Bind(tutorials, [] { PlayNextStory(); }));
        } else if (!PlayNextStory()) {
            FinishThirdFloor(next);
        }
    }
}
