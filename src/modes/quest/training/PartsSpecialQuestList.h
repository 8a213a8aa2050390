// The levels of one kind of training.
#pragma once

#include "data/master/quest/MasterTrainingQuestData.h"
#include "modes/quest/training/PartsQuestPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsSpecialQuestPlate final : public PartsQuestPlate {
public:
    void SetSpecialQuestData(const Master::TrainingQuestData& quest, const List<int>& questIdList, Action<> onSkip);
};

class PartsSpecialQuestScrollController final : public CustomUIScrollContentController {
public:
    using Quest = Ref<const Master::TrainingQuestData>;

    void Initialize(const List<Quest>& quests, Action<> onSkip);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Quest> questDataList;
    List<int> questIdList;   // that can be played, for the arrows of the details
    Action<> onQuestDetailDialogClose;
};
