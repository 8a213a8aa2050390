// The question whether to skip a story: what it is called, and what happens in it.
#pragma once

#include "ui/dialog/ParamDialogCommonAbstract.h"

class ParamDialogStorySkip final : public ParamDialogCommonAbstract {
public:
    ParamDialogStorySkip();

    std::string StoryChapterTitleText, StoryChapterDetailText;
};
