// How a unit gets on with its equipment: the quests that bring what it lacks, and what it wears that can be enhanced.
#pragma once

#include "modes/quest/where/ParamRecommendedQuestInfo.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class ItemIcon;
class PartsStarControl;

class ParamDialogRecommendedQuest final : public ParamDialogCommonAbstract {
public:
    ParamDialogRecommendedQuest();

    int UnitId = 0;
    List<ParamRecommendedQuestInfo> Lines;
    Action<> Refresh;   // the unit may have more now
};

class PartsRecommendedQuestPlate final : public CustomUIScrollContentObject {
public:
    void Initialize(const ParamRecommendedQuestInfo& line, Action<> onTap);
    void Fields(FieldList& list) override;

private:
    void ShowQuest(const ParamRecommendedQuestInfo& line);
    void ShowEnchant(const ParamEquipEnchant& enchant);

    List<Ref<SceneObject>> bodies;   // one for each type of line

    Ref<ItemIcon> equipIcon;
    Ref<CustomUILabel> equipName, requireNum;

    Ref<ItemIcon> materialIcon;
    Ref<CustomUILabel> questName;
    Ref<PartsStarControl> starControl;
    Ref<SceneObject> difficultyNormalObject, difficultyHardObject;
    Ref<CustomUIButton> questButton;

    Ref<ItemIcon> enchantIcon;
    Ref<CustomUILabel> enchantName, requireGold, requirePt;
    Ref<CustomUIButton> enchantButton;
};

class PartsDialogRecommendedQuestScrollController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<ParamRecommendedQuestInfo>& newLines, Action<int> onTap);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<ParamRecommendedQuestInfo> lines;
    Action<int> callbackTap;   // gets the line's index
};

class PartsDialogRecommendedQuest final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override { scrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    void ShowList();
    void OnTap(int index);
    void OpenEnchant(const ParamEquipEnchant& plan);
    void GoQuest(const ParamRecommendedQuestInfo& line);
    void refreshQuestList();

    Ref<PartsDialogRecommendedQuestScrollController> scrollController;

    Shared<ParamDialogRecommendedQuest> param;
    bool hasSkipped = false;   // runs of the quest whose details are open
};

namespace Dialogs {

void OpenRecommendedQuest(int unitId, Action<> refresh);   // a notice, if there is nothing to recommend

}
