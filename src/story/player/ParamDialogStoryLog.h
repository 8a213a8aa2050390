// The back log of the running story.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"

class ParamDialogStoryLog final : public ParamDialogCommonAbstract {
public:
    ParamDialogStoryLog();
};
