// Why a story is still locked, with the quest that opens it. A tap leads there.
#pragma once

#include "ui/dialog/PartsDialogAbstract.h"

class MaterialQuestList;
class PartsDialogStoryUnlockCondition;

class PartsDialogStoryUnlockConditionQuest final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> given) override;
    void Fields(FieldList& list) override;

private:
    Ref<PartsDialogStoryUnlockCondition> conditionInfoItem;
    Ref<MaterialQuestList> questInfoItem;
};
