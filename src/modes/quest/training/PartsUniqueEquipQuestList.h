// The quests that bring what unique equipment is made of. Each can be fought so often a day.
#pragma once

#include "data/master/quest/MasterQuestData.h"
#include "modes/quest/training/PartsQuestPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsUniqueEquipQuestPlate final : public PartsQuestPlate {
public:
    void SetUniqueEquipQuestData(const Master::QuestData& quest, const List<int>& questIdList, Action<> onChanged);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> questChallengeNumObject;
    Ref<CustomUILabel> questChallengeNumLabel;
};

class PartsUniqueEquipQuestScrollController final : public CustomUIScrollContentController {
public:
    using Quest = Ref<const Master::QuestData>;

    void Initialize(const List<Quest>& quests);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<Quest> questDataList;
    List<int> questIdList;   // that are open, for the arrows of the details
};
