// Gives its object a prepared animation for one moment in the life of a screen, such as sliding in with it:
//
//     PartsQuestPlate
//         .TweenPatternSetting startTiming=ON_START_VIEW_SLIDE_IN pattern=SLIDE_IN_R startDelay=0.1
#pragma once

#include "ui/screen/ViewAnimationManager.h"

class TweenPatternSetting final : public Component {
public:
    using ePattern = eTweenPattern;
    using eStartTiming = ViewAnimationManager::eStartTiming;

    // Once. Without a pattern in the template there is none until this is called.
    void CreateAndRegisterTweenParam(eStartTiming timing, ePattern pattern, bool createStandbyObject);

    // The lines of a list that stands when its screen comes in follow one after the other. This component stands on an
    // object within their plates: the plates themselves belong to the list.
    static void CreateStepwise(const Component& plate, int line);

    void Fields(FieldList& list) override;

private:
    void Wake() override;
    void OnDestroy() override;

    eStartTiming startTiming = eStartTiming::ON_START_VIEW_SLIDE_IN;
    ePattern pattern = ePattern::NONE;
    float startDelay = 0;
    bool destoryOnFinishSlideIn = true;
    bool excludePlayingJudgment = false;
    bool createStandbyObject = true;   // hides the object from the standby moment until its animation begins
    eStartTiming standbyObjectStartTiming = eStartTiming::ON_START_WAIT;
    bool isCreated = false;
};
