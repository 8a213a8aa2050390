#include "story/commands/StoryCommandBase.h"

#include "sound/SoundManager.h"

void StoryCommandBase::SetStoryManager() { soundManager = SoundManager::Instance(); }
void StoryCommandBase::SetTutorialStoryManager() { soundManager = SoundManager::Instance(); }

void StoryCommandBase::InitParam(const std::string& commandName, const List<std::string>& arguments, int commandIndex)
{
    name = commandName;
    args = arguments;
    index = commandIndex;
}

void StoryCommandBase::ExecCommand() { OnCompleteCommand(); }
void StoryCommandBase::TutorialExecCommand() { OnCompleteCommand(); }
void StoryCommandBase::OnCompleteCommand() { onComplete(index); }
