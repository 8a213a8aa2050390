// The victories of others in a quest.
#pragma once

#include "modes/quest/replay/QuestReplayRequests.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"
#include "ui/widget/CustomUIScrollContentController.h"

// Takes the replays and their quest to the dialog. Both are const, so they stay as the constructor
// set them.
class ParamDialogQuestCaptureReplay final : public ParamDialogCommonAbstract {
public:
    ParamDialogQuestCaptureReplay(const List<QuestReplayData>& replays, int questId);

    const List<QuestReplayData> ReplayDataList;
    const int QuestId;
};

// Keeps the replays for as long as plates are filled, since a plate gets its data by index from
// questCaptureList. Initialize has to run first.
class PartsQuestCaptureReplayController final : public CustomUIScrollContentController {
public:
    void Initialize(const List<QuestReplayData>& replays, int questId);

private:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

    List<QuestReplayData> questCaptureList;
    int questId = 0;
};

class PartsDialogQuestCaptureReplay final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    // The list sorts one step above the dialog itself: a depth of 10 gives it 11.
    void SetDepth(int depth) override { scrollController->SetSortOrder(depth + 1); }
    void Fields(FieldList& list) override;

private:
    Ref<PartsQuestCaptureReplayController> scrollController;
    Ref<SceneObject> alertObject;   // nobody has won yet
};
