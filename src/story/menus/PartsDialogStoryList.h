// Lists of stories over another screen: of a running event, of the tower and of the raid.
#pragma once

#include "story/menus/PartsStoryPlate.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class PartsStoryGroupPlateController;
class PartsStoryPlateController;

class ParamDialogStoryList final : public ParamDialogCommonAbstract {
public:
    ParamDialogStoryList(eTextId title, eTextId message, PartsStoryPlate::StoryPlateType type, const List<int>& storyIds);

    // eTextId::NONE where the list has no message, as for events and extra stories.
    const eTextId MessageId;
    const PartsStoryPlate::StoryPlateType PlateType;
    // May begin with PartsStoryPlate::ALERT_ID, so not every entry is the id of a story.
    const List<int> StoryIdList;
};

// One class for all the lists of single stories; they differ only in what the param brings.
class PartsDialogStoryList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    // Has to reach the scroll list too, which keeps a sort order of its own.
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> topTextLabel;
    Ref<PartsStoryPlateController> storyController;
};

// The tower's seasons; a tap leaves the choice in TempData.
class ParamDialogStoryChunkList final : public ParamDialogCommonAbstract {
public:
    ParamDialogStoryChunkList(eTextId message, Action<> onSelect);

    const eTextId MessageId;
    // Called after the chosen group is in TempData, and without an argument. The closing action is
    // not kept here but in the base's FinishHideCallback.
    const Action<> OnSelectCallback;
};

// Built like PartsDialogStoryList, but its plates are groups: a tap chooses a season and doesn't
// start a story.
class PartsDialogStoryChunkList final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void SetDepth(int depth) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> topTextLabel;
    Ref<PartsStoryGroupPlateController> storyController;
};
