// Carries out the scenes of a tutorial. Most do what their table says.
#pragma once

#include "engine/base/Shared.h"
#include "outgame/tutorial/TutorialManager.h"

class TutorialFunctionAbstract {
public:
    using eTutorial = TutorialDefine::eTutorial;
    using SceneID = TutorialDefine::SceneID;
    using TutorialTask = TutorialDefine::TutorialTask;

    static Shared<TutorialFunctionAbstract> Create(eTutorial tutorial);

    virtual ~TutorialFunctionAbstract() = default;
    virtual void ExecTutorialAction(SceneID scene, const TutorialTask& task);

protected:
    static void getFooterButton(SceneID scene);   // which is to be tapped

    const Ref<TutorialManager> tutorialManager = TutorialManager::Instance();
};
