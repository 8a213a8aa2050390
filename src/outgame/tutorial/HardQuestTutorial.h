// Explains the hard quests: after the first story the screen shows how they open.
#pragma once

#include "outgame/tutorial/TutorialFunctionAbstract.h"

class HardQuestTutorial final : public TutorialFunctionAbstract {
public:
    void SetUnlockEffectAction(Action<> action) { unlockEffectAction = std::move(action); }
    void ExecTutorialAction(SceneID scene, const TutorialTask& task) override;

private:
    Action<> unlockEffectAction;
};
