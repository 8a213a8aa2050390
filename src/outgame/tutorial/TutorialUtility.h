// Rules around the tutorials: how far the player is in the first one, which one is due, what has opened and still waits
// to be announced, and which explanations he has seen.
#pragma once

#include "data/TutorialDefine.h"
#include "engine/base/Callback.h"

class CustomUIButton;
enum class eSystemId : int;
enum class eTextId : int;
enum class eTutorialId : int;
enum class eViewId : int;

namespace TutorialUtility {

using TutorialDefine::TutorialStep;

// The first tutorial
TutorialStep GetConvertEnumCurrentTutorialStep();
inline bool CheckCurrentStep(TutorialStep step) { return GetConvertEnumCurrentTutorialStep() == step; }
inline bool CheckLessCurrentStep(TutorialStep step) { return GetConvertEnumCurrentTutorialStep() < step; }
TutorialStep tutorialNextStep(TutorialStep step, bool isStart);   // isStart: it is told of again, at the game's start
void ExecTaskUpdateStep(Action<> callback, const std::string& userName = "", bool isStart = false);
void ExecTaskUpdateStep(TutorialStep step, Action<> callback, const std::string& userName = "");

// Its party for quests, which is made up for a while
void TemporarilyAddUnit(int unitId);   // in the last place
void TemporarilyRemoveUnit();          // all of them
void SettingTutorialGachaUnit();       // leaves only those that every player gets

void LevelUpDialogOnBackKey();

// A feature whose opening is announced
struct ContentReleaseInfo {
    eViewId MoveTarget;        // where the player is led then; NONE: he stays
    eTextId Text;              // its name
    bool MoveButtonEnable;     // a button leads there, too
    bool IsTutorialEndCheck;   // during a tutorial the announcement waits for its end
};
extern const Dictionary<eSystemId, ContentReleaseInfo> ContentReleaseInfoDictionary;   // in the order of announcing

// Those that are open now but were never announced. The first also notes them all as announced.
List<eSystemId> UpdateContentReleaseList(bool isNewListCreate);   // an empty list unless asked for
eSystemId GetNewContentReleaseSystemId();                         // the first, or ERROR

// What has opened waits on the device until it was announced. The Update functions add what is new since, and answer
// whether that was something.
bool UpdateReleaseAreaIds();
bool UpdateReleaseStoryIds();
bool UpdateReserveContentReleaseIds();
List<int> CreateReleaseAreaIds();
List<int> CreateReleaseStoryIds();
List<int> CreateContentReleaseIds();
void SetDungeonContentReleaseParam();     // the quest map begins where the dungeon has opened
eSystemId GetRegistReleaseContent();      // the first feature, or ERROR
eViewId GetReleaseContentStartViewId();   // the screen that presents it, or NONE
bool CheckReleaseContentAndMoveStartView();
bool CheckContentReleaseWithTutorial();   // a tutorial comes with it
bool IsContentReleasePossible(eSystemId systemId);   // it may be announced now; most may at once
bool isStoryRelease(int storyId);
bool IsStoryTutorialReserve();

// Tutorials that begin by themselves
bool CheckAndStartForceExecTutorial(bool isCheckOnly);   // whether one is due
bool IsHomeViewNeedToBack();                             // home has something to announce
bool IsRoomTutorialExec();
bool IsTheEndEquipEnchantTutorial();
void EndTutorialCreateViewStack(TutorialDefine::eTutorial tutorial);   // where the back key leads from then on
void StartLogin2DayTutorial(Ref<CustomUIButton> missionButton);

// Explanations with pictures. Most are shown once by themselves, and then only when the player asks.
void ViewingTutorialDialog(eTutorialId tutorialId, Action<> onFinish);
void CheckAndStartTutorialDialog(eTutorialId tutorialId, Action<> onFinish, bool isMarked = true,
                                 Action<> onViewed = nullptr);   // it has been seen already
bool isViewedTutorialDialog(eTutorialId tutorialId);
void tutorialDialogViewingSave(eTutorialId tutorialId);

}
