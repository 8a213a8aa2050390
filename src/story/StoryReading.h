// From a list of stories into one of them and back: the question whether to download it, the hand-over to the story's
// screen, and what the server has to say when it was read.
//
//     tap -> OpenDownloadDialog -> ChangeView(STORY_ADVENTURE) ... the list opens again -> RequestStoryViewing
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

class UnitIcon;
enum class eViewId : int;
namespace Master {
struct StoryDetail;
}

namespace StoryUtility {

// The one that TempData names as SelectStoryID. It asks about voices, unless the player does without any.
void OpenDownloadDialog(Action<> okAction, Action<> cancelAction = nullptr);
void OpenDownloadDialogByStoryId(Action<bool> voiceDownloadOkAction, Action<> cancelAction, int storyId);
void OpenDownloadDialogBySize(Action<bool> voiceDownloadOkAction, Action<> cancelAction, int64_t voiceOnSize,
                              int64_t voiceOffSize);   // of something else, in bytes

void GoToStory();   // to the one that is set up, without tips on the way

// What opens with a feature is told by a story first.
void PlayContentOp(int storyId, eViewId returnViewId, Action<> callback);

// Lists ask this when they open. Only somebody who comes back from a story that was new to him brings a request.
void RequestStoryViewing(Action<> successCallback, Action<> notViewingCallback);   // the latter also if it is refused
void RequestStoryViewing(int storyId, Action<> callback, Action<int> onRefused = nullptr);

bool CheckIsAlreadyViewing(int storyId);
bool CheckIsAlreadyViewing(Ref<const Master::StoryDetail> story);

void OpenStoryRewardDialog(bool isCharaStory, Action<> onHide = nullptr);   // nothing without rewards

// A list that closes for a story with a battle in it prepares that, too.
void StoryBattleFinishView(Action<> callbackFinishView);
void SetUpStoryParty();   // the guests that came with the battle

bool SetStoryUnitIcon(UnitIcon& icon, int unitId);   // whether he has the unit
std::string GetStoryNumberText(const std::string& title);   // "Episode 3" of "Lissel, Episode 3"

}
