// The first tutorial. While it runs the screens ask the server for nothing: what they would get came with the tutorial's
// last step, and is taken over here as from any answer.
#pragma once

#include "outgame/tutorial/TutorialFunctionAbstract.h"

struct UserQuestInfo;

class GameStartTutorial final : public TutorialFunctionAbstract {
public:
    void ExecTutorialAction(SceneID scene, const TutorialTask& task) override;

    static void Apply(TutorialDefine::eApiTask task, bool isFirst);   // the first of the two pieces of equipment
    static List<UserQuestInfo> createUserQuestInfo(TutorialDefine::TutorialStep step);
};
