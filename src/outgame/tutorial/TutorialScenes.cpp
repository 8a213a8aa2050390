/*
 * Turns the list in TutorialScenes.inc into one table per tutorial, and pairs the first steps with
 * their stories. The list is flat: a TUTORIAL entry opens a tutorial and the SCENE entries after
 * it belong to it, so their order carries meaning and a TUTORIAL has to come first.
 */
#include "outgame/tutorial/TutorialScenes.h"

#include "outgame/tutorial/TutorialDialogDefine.h"
#include "ui/dialog/DialogDefine.h"
#include "ui/screen/ViewDefine.h"

namespace TutorialDefine {

Dictionary<eTutorial, TutorialTaskInfo> MakeTutorialTasks()
{
    struct Row {
        eTutorial tutorial;   // of the scenes that follow; NONE in those
        SceneID scene;        // of a tutorial its end
        TutorialTask task = {};
    };
    // SCENE gives the phase twice, for CallPhaseType and usualCallPhaseType, so that
    // ResetCallPhaseType can restore what the list says. The numbers in both macros are dropped
    // here.
    const Row ROWS[] = {
#define TUTORIAL(id, end, endNumber) {eTutorial::id, SceneID::end},
#define SCENE(id, number, view, dialog, type, phase, param)                                                            \
    {eTutorial::NONE,                                                                                                  \
     SceneID::id,                                                                                                      \
     {eViewId::view, eDialogId::dialog, TutorialType::type, eCallPhaseType::phase, eCallPhaseType::phase, param}},
#include "data/TutorialScenes.inc"
#undef SCENE
#undef TUTORIAL
    };
    Dictionary<eTutorial, TutorialTaskInfo> tutorials;
    TutorialTaskInfo* tutorial = nullptr;
    for (const Row& row : ROWS)
        if (row.tutorial != eTutorial::NONE) {
            // The pointer is renewed with each Add, so it is used for the tutorial added last and
            // for no older one.
            tutorial = &tutorials.Add(row.tutorial, {SceneID::NONE, row.scene, {}});
        } else {
            // The first scene listed becomes the start; NONE shows that none has come yet.
            if (tutorial->StartScene == SceneID::NONE)
                tutorial->StartScene = row.scene;
            tutorial->SceneDic.Add(row.scene, row.task);
        }
    return tutorials;
}

// NON_QUEST_ID marks the parts that have a story but no battle.
const Dictionary<TutorialStep, TutorialStoryScene> dicStoryIdInfo = {
    {TutorialStep::PROLOGUE_FIRST, {2000001, PROLOGUE_1_QUEST_ID}},
    {TutorialStep::PROLOGUE_LATTER_A, {2000003, NON_QUEST_ID}},
    {TutorialStep::PROLOGUE_LATTER_B, {2000004, NON_QUEST_ID}},
    {TutorialStep::PROLOGUE_LATTER_C, {2000005, NON_QUEST_ID}},
    {TutorialStep::PROLOGUE_LATTER_D, {2000006, PROLOGUE_2_PART_D_QUEST_ID_1}},
    {TutorialStep::PROLOGUE_LATTER_E, {2000007, NON_QUEST_ID}},
    {TutorialStep::QUEST_1, {2000008, NON_QUEST_ID}},
};

}
