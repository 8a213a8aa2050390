// The way back into a co-op quest that was interrupted. The player only waits here until he has found the others.
#pragma once

#include "ui/screen/ViewBase.h"

class CoopQuestResumeSequence;
class TweenAlpha;

class ViewCoopResume final : public ViewBase {
public:
    ViewCoopResume();
    ~ViewCoopResume() override;

    void StartView() override { callbackStartView(); }
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override {}   // the dialogs of the way lead back, should it fail

private:
    void finishQuestStart();

    Shared<CoopQuestResumeSequence> sequence;
    Ref<TweenAlpha> onResumeText;
};
