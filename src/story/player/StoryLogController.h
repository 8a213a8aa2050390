// The list of the pages that were read.
#pragma once

#include "ui/widget/CustomUIScrollContentController.h"

class StoryLogController final : public CustomUIScrollContentController {
public:
    void Init(Action<> voicePlayCallback);   // told whenever a page's voice was asked for

protected:
    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;

private:
    Action<> voicePlayCallback;
};
