// How a story event explains itself: its pages, and the dialog that leads there once its quests have opened.
#pragma once

#include "data/RizuzuzDefine.h"
#include "engine/base/Callback.h"
#include "engine/base/List.h"

class Component;
enum class eInventoryType : int;
namespace Master {
struct EventIntroduction;
}

namespace RizuzuzUtility {

// The quest of the main story that opened the running event's quests, or 0. When it has just been cleared, this is
// announced once, and after the first of the event's own quests its boxes are.
int GetOpenEventQuestUnlockConditionQuestId();
void CheckReserveTutorial(int firstClearQuestId);
bool IsQuestOpenTutorialEnable();
void StartQuestOpenTutorial();

// What explains the chosen event: one page for each text of these kinds. The ids number the pictures of the pages. False
// when there is none.
bool GetHowToPlayTextArray(const List<RizuzuzDefine::DescriptionType>& selected, List<int>& resIds,
                           List<std::string>& textArray);
void OpenTutorialDialog(Action<> onEnd);   // all that the player has met so far

Ref<const Master::EventIntroduction> GetEventIntroduncionData(int eventId);   // its movie; may be null

// What a reward is, while its icon is held
void OpenRewardConditionPopup(const Component& icon, int rewardId, eInventoryType type);

}
