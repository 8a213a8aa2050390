// The members of the player's clan who have come to a floor of the tower, or have cleared its extra floor.
#pragma once

#include "data/TowerRecords.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

class CustomUILabel;
class PartsEmblemAndUserInfo;
class UnitIcon;

class PartsDialogFloorArrivedMemberItem final : public CustomUIScrollContentObject {
public:
    void Init(const TowerClanMemberInfo& member, int exQuestId, const Action<int>& onClickIcon);
    void Fields(FieldList& list) override;

private:
    Ref<SceneObject> unitIconParent;
    Ref<PartsEmblemAndUserInfo> emblemAndUserInfo;
    Ref<CustomUILabel> clearedTimeLabel;

    Ref<UnitIcon> unitIcon;
};

class PartsDialogFloorArrivedMemberController final : public CustomUIScrollContentController {
public:
    void InitializeForClanMember(const List<TowerClanMemberInfo>& members, int exQuestId, Action<int> onClickIcon);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<TowerClanMemberInfo> memberList;
    int exQuestId = 0;
    Action<int> onClickIconCallback;
};

class PartsDialogFloorArrivedMember final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override { floorArrivedMemberController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsDialogFloorArrivedMemberController> floorArrivedMemberController;
    Ref<CustomUILabel> subTitleLabel;
};

namespace Dialogs {

// Without an extra quest, who stands on the floor itself. The callback gets whose icon was tapped.
void OpenFloorArrivedClanMember(int floorNum, int exQuestId, const List<TowerClanMemberInfo>& members,
                                Action<int> onClickIcon);

}
