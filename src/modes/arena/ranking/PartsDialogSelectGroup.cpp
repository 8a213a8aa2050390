/*
 * Lets the player pick a group and confirm it before the caller hears of it. OpenSelectGroup puts
 * the groups and the caller's action into one parameter, which the dialog, the list controller and
 * the plates share. A click on a plate runs Select, which notes the group there, arms the right
 * button and refreshes the rows. That button opens the confirmation, and only its OK calls onMove
 * with the chosen group. A change of the filter rebuilds the list from the full set.
 */
#include "modes/arena/ranking/PartsDialogSelectGroup.h"

#include "core/text/TextId.h"
#include "engine/ui/UISprite.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "resource/ResourceId.h"
#include "ui/dialog/DialogManager.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsGroupListPlate, groupButton, plate, groupNameLabel, joinedLabel, selectedSign)
FIELDS(PartsDialogSelectGroup, joinGroupLabel, filterLabel, informationButton, changeFilterButton, groupListController)
FIELDS(PartsDialogMoveGroupConfirm, nowGroup, selectGroup)

ParamDialogSelectGroup::ParamDialogSelectGroup() : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_SELECT_GROUP) {}

ParamDialogMoveGroupConfirm::ParamDialogMoveGroupConfirm(int nowGroup, int selectGroup)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_MOVE_GROUP_CONFIRM), NowGroup(nowGroup),
      SelectGroup(selectGroup)
{
}

static void OpenMoveGroupConfirm(int nowGroup, int selectGroup, Action<int> onMove)
{
    auto param = MakeShared<ParamDialogMoveGroupConfirm>(nowGroup, selectGroup);
    param->SetTitle(eTextId::DIALOG_ARENA_CHANGE_GROUP_CAUTION_TITLE);
    // Bound to the dialog manager and holding copies, so it does not rely on a part of the
    // selection dialog that may be gone by then.
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK,
                             Bind(DialogManager::Instance(), [onMove, selectGroup] { onMove(selectGroup); }));
    DialogManager::Instance()->OpenSmallCommon(eDialogId::ARENA_MOVE_GROUP_CONFIRM, param);
}

void Dialogs::OpenSelectGroup(int joinGroup, const List<RankingGroupInfo>& allGroups, Action<int> onMove)
{
    auto param = MakeShared<ParamDialogSelectGroup>();
    param->JoinGroup = joinGroup;
    param->AllGroups = allGroups;
    param->OnMove = std::move(onMove);
    param->SetTitle(eTextId::DIALOG_ARENA_CHANGE_GROUP_TITLE);
    param->SetTwoButtonParam(eTextId::CANCEL, nullptr, eTextId::OK, nullptr);
    // Nothing is chosen yet and the right button has no callback. Select gives it one and then
    // enables it.
    param->right.isEnabled = false;
    DialogManager::Instance()->OpenBigCommon(eDialogId::ARENA_SELECT_GROUP, param);
}

// The list of groups serves both arenas, so the player's own can be among those that are open.
static bool IsOpen(const RankingGroupInfo& group, const ParamDialogSelectGroup& dialog)
{
    // For a player in group 3, with 1 and 3 marked as destinations and 5 not, only 1 can be
    // clicked.
    return group.IsDestination == 1 && group.GroupId != dialog.JoinGroup;
}

void PartsGroupListPlate::SetData(const RankingGroupInfo& group, const ParamDialogSelectGroup& dialog,
                                  Action<int> onClick)
{
    // Plates are reused for other rows, so each state is written both ways; a sign that was only
    // ever switched on would stay for the next group.
    bool isSelected = group.GroupId == dialog.SelectGroup;
    groupNameLabel->SetText(eTextId::ARENA_GROUP_KANA, group.GroupId);
    joinedLabel->SetActive(group.GroupId == dialog.JoinGroup);
    selectedSign->SetActive(isSelected);
    plate->SetSpriteName(isSelected ? "list_row_on" : "list_row");
    groupButton->SetEnabled(IsOpen(group, dialog));
    // The id is copied because groupList, which the group belongs to, is replaced by the next
    // CreateList.
    groupButton->onClick = {Bind(this, [onClick, id = group.GroupId] { onClick(id); })};
}

void PartsGroupListPlateController::Initialize(Shared<ParamDialogSelectGroup> dialog) { param = dialog; }

void PartsGroupListPlateController::CreateList(eFilterType filter)
{
    // Starts from all groups each time, so that rows taken out by the filter can come back.
    groupList = param->AllGroups;
    if (filter == eFilterType::MOVABLE_GROUP)
        groupList.RemoveAll([this](const RankingGroupInfo& group) { return !IsOpen(group, *param); });
    Create(eResourceId::PARTS_DIALOG_GROUP_LIST_PLATE, groupList.Count(), true);
}

void PartsGroupListPlateController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsGroupListPlate>(contents, dataIndex, groupList.Count(), [this](auto& plate, int index) {
        plate.SetData(groupList[index], *param, Bind(this, &PartsGroupListPlateController::Select));
    });
}

void PartsGroupListPlateController::Select(int group)
{
    param->SelectGroup = group;
    // Captures single values and not param: the callback is kept in param, and a Shared to itself
    // in there would keep it alive.
    param->right.callback = Bind(DialogManager::Instance(), [joined = param->JoinGroup, group, onMove = param->OnMove] {
        OpenMoveGroupConfirm(joined, group, onMove);
    });
    param->SetRightButtonEnable(true);
    // Fills the visible rows again, so that the sign moves from the old choice to the new one.
    ForceItemUpdate();
}

void PartsDialogSelectGroup::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogSelectGroup>();
    if (!param)
        return;
    joinGroupLabel->SetText(eTextId::ARENA_GROUP_KANA, param->JoinGroup);
    informationButton->onClick = {Bind(this, [] { Dialogs::OpenTutorial(eTutorialId::ARENA, nullptr); })};
    changeFilterButton->onClick = {Bind(this, [this] {
        SetFilter(filterType == eFilterType::ALL_GROUP ? eFilterType::MOVABLE_GROUP : eFilterType::ALL_GROUP);
    })};
    groupListController->Initialize(param);
    SetFilter(eFilterType::MOVABLE_GROUP);
}

void PartsDialogSelectGroup::SetFilter(eFilterType filter)
{
    filterType = filter;
    filterLabel->SetText(filter == eFilterType::ALL_GROUP ? eTextId::ALL_GROUP : eTextId::ONLY_MOVABLE_GROUP);
    groupListController->CreateList(filter);
}

void PartsDialogMoveGroupConfirm::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogMoveGroupConfirm>();
    if (!param)
        return;
    nowGroup->SetText(eTextId::ARENA_GROUP_KANA, param->NowGroup);
    selectGroup->SetText(eTextId::ARENA_GROUP_KANA, param->SelectGroup);
}
