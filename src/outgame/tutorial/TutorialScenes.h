// What happens in the scenes of the tutorials. The manager walks these tables.
#pragma once

#include "data/TutorialDefine.h"
#include "engine/base/Callback.h"

enum class eDialogId : int;
enum class eViewId : int;

namespace TutorialDefine {

enum class TutorialType : int {
    BUTTON_MASK, ADV, DIALOG_TUTORIAL, DIALOG_WAIT, STORY_ADV_WAIT, CHANGE_VIEW, WAIT_TIME_NO_INPUT,
};

struct TutorialTask {
    // A scene without a phase starts right after the one before.
    bool StartsByItself() const { return usualCallPhaseType == eCallPhaseType::NONE; }
    void ResetCallPhaseType() { CallPhaseType = usualCallPhaseType; }

    eViewId ViewID;       // where it can happen; NONE: anywhere
    eDialogId DialogId;   // that has to be open then, or NONE
    TutorialType Type;
    eCallPhaseType CallPhaseType, usualCallPhaseType;
    int Param;
    Action<> DialogCallback = nullptr;   // after the story of an ADV
};

struct TutorialTaskInfo {
    SceneID StartScene, EndScene;   // the end has no task
    Dictionary<SceneID, TutorialTask> SceneDic;
};

Dictionary<eTutorial, TutorialTaskInfo> MakeTutorialTasks();

// A part of the prologue, and the battle that belongs to it, if any
struct TutorialStoryScene {
    int StoryId, QuestId;
};
extern const Dictionary<TutorialStep, TutorialStoryScene> dicStoryIdInfo;

}
