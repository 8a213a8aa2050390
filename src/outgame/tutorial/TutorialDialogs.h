// How things work, page by page.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

enum class eResourceId : int;
enum class eTutorialId : int;
namespace RizuzuzDefine {
enum class DescriptionType : int;
}

namespace Dialogs {

void OpenTutorial(eTutorialId tutorialId, Action<> tutorialEndCallback);   // without pages: nothing, nor the callback
void OpenTutorial(eResourceId tutorialResId, const List<std::string>& textArray, Action<> tutorialEndCallback);
void OpenTutorialAdventure(int tutorialStoryId, Action<> finishHide, Action<> finishShow, bool isVoiceDownLoad);
void OpenEventRizuzuzTutorial(const List<RizuzuzDefine::DescriptionType>& selectDescriptionTypes,
                              Action<> tutorialEndCallback);   // without pages the callback comes at once
void OpenUnitTutorial();

}
