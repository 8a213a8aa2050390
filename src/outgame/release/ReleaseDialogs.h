// What has opened is announced: features, areas, dungeons, stories and quests.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

enum class eSystemId : int;

namespace Dialogs {

// Announces all that waits for it, one dialog after the other, here or on the screen that shows it, to which it leads. A
// feature comes alone: the callback gets it, so that its tutorial can follow, and the rest waits for the next time.
// Otherwise the callback gets INVALID_VALUE at the end. It isn't called where a tutorial takes over.
void CheckAndOpenContentRelease(Action<eSystemId> onContentReleaseDialogEnd);

// Only the stories that wait. Those of the main story keep for their own screens while events are told, and the other
// way round.
void CheckAndOpenContentReleaseStory(Action<> onEnd);
void CheckAndOpenContentReleaseStoryMain(Action<> onEnd);
void CheckAndOpenContentReleaseStoryEvent(Action<> onEnd);

// One dialog for all of these; without any the callback comes at once.
void OpenReleaseArea(const List<int>& areaIds, Action<> closeCallback);
void OpenReleaseDungeon(const List<int>& dungeonIds, Action<> closeCallback);
void OpenReleaseStory(const List<int>& storyIds, Action<> closeCallback);
void OpenFirstReleaseTrainingQuest(const List<int>& questIds, Action<> closeCallback);
void OpenFirstReleaseCoopQuest(const List<int>& questIds, Action<> closeCallback);
void OpenReleaseUniqueEquipQuest(const List<int>& questIds, Action<> closeCallback);

void OpenReleaseContent(const List<int>& systemIds, Action<> closeCallback);   // only the first of these features
void OpenEventQuestUnlock(Action<> closeCallBack);   // the running event's quests have opened; its button leads there
void OpenTowerUnlock(Action<> closeCallBack);

}
