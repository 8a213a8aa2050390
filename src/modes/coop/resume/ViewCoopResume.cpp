/*
 * Leads the player back into battle: the resume sequence starts when the fade-in is done, and its
 * end plays the text's tween and goes on to the battle.
 */
#include "modes/coop/resume/ViewCoopResume.h"

#include "core/util/FrameRateUtil.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/coop/session/CoopQuestResumeSequence.h"
#include "modes/coop/session/CoopUtility.h"

// The header only declares CoopQuestResumeSequence; here the type is complete.
ViewCoopResume::ViewCoopResume() = default;
ViewCoopResume::~ViewCoopResume() = default;

void ViewCoopResume::FinishFadeIn()
{
    FrameRateUtil::ChangeToMaxRate();
    CoopUtility::ShowResumeText(onResumeText, sceneObject);
    sequence = MakeShared<CoopQuestResumeSequence>();
    // Bound before the start, so that even a sequence that ends at once is heard.
    sequence->OnSequenceEnd = Bind(this, &ViewCoopResume::finishQuestStart);
    sequence->StartSequence();
}

void ViewCoopResume::finishQuestStart()
{
    onResumeText->PlayForward();
    CoopUtility::GoToBattleOnResume();
}

void ViewCoopResume::FinishView()
{
    auto coop = CoopTempData::Instance();
    // Cleared before the callback, so whatever follows the view finds both flags false.
    coop->IsMemberChange = coop->IsOrderBattleChange = false;
    callbackFinishView();
}
