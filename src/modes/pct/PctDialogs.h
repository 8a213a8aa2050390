// The dialogs of the game of timing.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/List.h"

struct PctFinishReceiveParam;
struct PctGradeInfo;

namespace Dialogs {

void OpenMinigamePctItemSelect();   // with what to bake, and then it begins
void OpenMinigamePctPause(int point, int itemId, Action<> returnAction, Action<> retireAction);
void OpenMinigamePctRewardList();
void OpenMinigamePctResult(int point, const PctFinishReceiveParam& receiveParam, int maxCombo,
                           const List<PctGradeInfo>& gradeInfoList, int cakeLevel);

}
