// To another group of an arena: the player sees where he may go, or all of them if he likes. What he has chosen is
// asked once more before it counts.
#pragma once

#include "data/ArenaRecords.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class UISprite;

namespace Dialogs {

void OpenSelectGroup(int joinGroup, const List<RankingGroupInfo>& allGroups, Action<int> onMove);

}

// Input and state of the selection in one: the opener fills in the groups, Select writes the
// choice, and each plate compares its own group with both JoinGroup and SelectGroup.
class ParamDialogSelectGroup final : public ParamDialogCommonAbstract {
public:
    ParamDialogSelectGroup();

    int JoinGroup = 0;
    // Stays unfiltered; the list works on its own copy.
    List<RankingGroupInfo> AllGroups;
    int SelectGroup = 0;   // 0: none yet
    // Called with the chosen group after the confirmation, not at the click on a plate.
    Action<int> OnMove;
};

// Keeps nothing of its group except in the click action, so one plate can serve one row after
// another.
class PartsGroupListPlate final : public CustomUIScrollContentObject {
public:
    void SetData(const RankingGroupInfo& group, const ParamDialogSelectGroup& dialog, Action<int> onClick);
    void Fields(FieldList& list) override;

private:
    Ref<CustomUIButton> groupButton;
    Ref<UISprite> plate;
    Ref<CustomUILabel> groupNameLabel;
    Ref<SceneObject> joinedLabel, selectedSign;
};

class PartsGroupListPlateController final : public CustomUIScrollContentController {
public:
    enum class eFilterType { MOVABLE_GROUP, ALL_GROUP };

    void Initialize(Shared<ParamDialogSelectGroup> dialog);
    // Needs Initialize first. A choice made before survives, as it lives in the parameter.
    void CreateList(eFilterType filter);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void Select(int group);

    Shared<ParamDialogSelectGroup> param;
    // The rows after the filter; a dataIndex counts in here and not in AllGroups.
    List<RankingGroupInfo> groupList;
};

class PartsDialogSelectGroup final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void SetDepth(int depth) override { groupListController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    using eFilterType = PartsGroupListPlateController::eFilterType;

    void SetFilter(eFilterType filter);

    Ref<CustomUILabel> joinGroupLabel, filterLabel;
    Ref<CustomUIButton> informationButton, changeFilterButton;
    Ref<PartsGroupListPlateController> groupListController;

    // Starts as MOVABLE_GROUP, the first enumerator, which is also what InitializeParam sets.
    eFilterType filterType{};
};

// Carries just the two groups to show; what OK does is put in by the opener.
class ParamDialogMoveGroupConfirm final : public ParamDialogCommonAbstract {
public:
    ParamDialogMoveGroupConfirm(int nowGroup, int selectGroup);

    const int NowGroup, SelectGroup;
};

class PartsDialogMoveGroupConfirm final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> nowGroup, selectGroup;
};
