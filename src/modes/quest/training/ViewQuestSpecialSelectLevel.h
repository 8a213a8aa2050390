// The levels of the training that was chosen, and how often the player may still train today.
#pragma once

#include "modes/quest/training/PartsSpecialQuestList.h"
#include "ui/screen/ViewBase.h"

class CustomUILabel;
namespace TimeUtil {
struct TimeLeftParam;
}

class ViewQuestSpecialSelectLevel final : public ViewBase {
public:
    void StartView() override;
    void FinishView() override;
    void Fields(FieldList& list) override;

private:
    void FindQuests();
    void ShowTriesLeft();
    void ShowTimeLeft(TimeUtil::TimeLeftParam left);
    void Refresh();

    Ref<PartsSpecialQuestScrollController> scrollController;
    Ref<CustomUILabel> trainingChallengeCountLabel, trainingChallengeCountResetTimeLabel;

    bool isGold = false;   // else experience
    List<PartsSpecialQuestScrollController::Quest> questDataList;
};
