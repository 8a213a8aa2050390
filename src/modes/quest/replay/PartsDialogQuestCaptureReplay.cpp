/*
 * Shows the replays of one quest as a scrolling list, or a notice in its place when there are
 * none. The parameter brings the list and the quest's id to InitializeParam, which passes them to
 * the scroll controller. From there each plate is filled by index through callbackContentSetData.
 */
#include "modes/quest/replay/PartsDialogQuestCaptureReplay.h"

#include "core/text/TextId.h"
#include "modes/quest/replay/PartsQuestCaptureReplayPlate.h"
#include "resource/ResourceId.h"

FIELDS(PartsDialogQuestCaptureReplay, scrollController, alertObject)

ParamDialogQuestCaptureReplay::ParamDialogQuestCaptureReplay(const List<QuestReplayData>& replays, int questId)
    : ParamDialogCommonAbstract(eResourceId::PARTS_DIALOG_QUEST_CAPTURE_REPLAY), ReplayDataList(replays),
      QuestId(questId)
{
    SetTitle(eTextId::DIALOG_QUEST_CAPTURE_REPLAY_TITLE);
    SetOneButtonParam(eTextId::CLOSE, false);
}

void PartsQuestCaptureReplayController::Initialize(const List<QuestReplayData>& replays, int id)
{
    // Both members are set before the plates are created, because callbackContentSetData reads
    // them.
    questCaptureList = replays;
    questId = id;
    Create(eResourceId::SCROLL_ITEM_QUEST_CAPTURE_REPLAY_PLATE, replays.Count(), true);
    ForceItemUpdate();
}

void PartsQuestCaptureReplayController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsQuestCaptureReplayPlate>(
        contents, dataIndex, questCaptureList.Count(),
        [this](auto& plate, int index) { plate.SetData(questCaptureList[index], questId); });
}

void PartsDialogQuestCaptureReplay::InitializeParam(Shared<ParamDialogCommonAbstract> given)
{
    auto param = given.As<ParamDialogQuestCaptureReplay>();
    // Without a parameter of this type the dialog stays as it is.
    if (!param)
        return;
    bool isEmpty = param->ReplayDataList.IsEmpty();
    alertObject->SetActive(isEmpty);
    scrollController->SetActive(!isEmpty);
    if (!isEmpty)
        scrollController->Initialize(param->ReplayDataList, param->QuestId);
}
