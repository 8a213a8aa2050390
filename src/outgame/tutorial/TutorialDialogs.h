// How things work, page by page; and what has opened.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

enum class eResourceId : int;
enum class eSystemId : int;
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

void OpenReleaseContent(const List<int>& systemIds, Action<> closeCallback);   // the first of these has opened
// Announces the features that have opened since, here or on the screen that shows them, to which it leads. The callback
// gets the one that is to be shown there, or INVALID_VALUE.
void CheckAndOpenContentRelease(Action<eSystemId> onContentReleaseDialogEnd);
void OpenEventQuestUnlock(Action<> closeCallBack);   // the running event's quests have; its button leads there

}
