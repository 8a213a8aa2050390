// The tutorials of story events. Each event brings stories of its own.
#pragma once

#include "outgame/tutorial/TutorialFunctionAbstract.h"

class EventTutorial final : public TutorialFunctionAbstract {
public:
    void ExecTutorialAction(SceneID scene, const TutorialTask& task) override;
};

class EventBoxGachaTutorial final : public TutorialFunctionAbstract {
public:
    void ExecTutorialAction(SceneID scene, const TutorialTask& task) override;
};
