// Plays the short stories of the tutorials in their dialog. They know fewer words than others, and none that needs a
// screen of its own.
#pragma once

#include "story/player/StoryManagerBase.h"

class DialogTutorialAdventure;

class TutorialStoryManager final : public StoryManagerBase<TutorialStoryManager> {
public:
    void Init() override;
    void StartStory() override;
    void execCommand(int index) override;
    void onExit() override;
    void SkipStory() override;
    void SetTouchEnabled(bool isEnable) override;
    void SetWindowVisible(bool isVisible) override;
    StoryStage& Stage() const override;

    void AddChoiceButton(const std::string& label, int tag, int affectParam) override;
    void SelectChoice(int tag);
    void CompleteInvisibleChoiceButton(bool isAutoPlayContinuation);

    Ref<DialogTutorialAdventure> TutorialScene;

private:
    void PrepareHandler(StoryCommandBase& handler) override;
    List<CommandStruct> commandListFilter(List<CommandStruct> commands) override;
    void ExecHandler(StoryCommandBase& handler) override;
    bool IsTutorial() const override { return true; }
};
