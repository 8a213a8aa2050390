// Why a story is still locked.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUILabel;

class ParamDialogStoryUnlockCondition final : public ParamDialogCommonAbstract {
public:
    explicit ParamDialogStoryUnlockCondition(int storyId);

    bool IsQuestDialog() const;   // it shows the quest that opens the story
    const int StoryId;
};

class PartsDialogStoryUnlockCondition final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void Fields(FieldList& list) override;

private:
    Ref<CustomUILabel> labelStoryTitle, labelUnlockConditions;
};
