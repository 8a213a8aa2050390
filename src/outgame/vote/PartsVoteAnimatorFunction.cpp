/*
 * Plays, halts or skips the animation that reveals the podium. Events in the clip come back
 * through OnClipEvent by name, and the one at the end runs the callback set with SetViewCallback.
 */
#include "outgame/vote/PartsVoteAnimatorFunction.h"

#include "engine/animator/Animator.h"
#include "engine/ui/UITexture.h"

FIELDS_ON(AnimatorFunction, PartsVoteAnimatorFunction, blackTexture)

static constexpr char LIGHTING_UP_ANIMATON_NAME[] = "CharacterVoteResult_anime";

void PartsVoteAnimatorFunction::StartAnimation()
{
    // StopAnimation switches the animator off, so it has to be on again before Play.
    Animator()->SetEnabled(true);
    Animator()->Play(LIGHTING_UP_ANIMATON_NAME, 0, 0);
}

void PartsVoteAnimatorFunction::StopAnimation() { Animator()->SetEnabled(false); }
void PartsVoteAnimatorFunction::CallEndAnimation() { Animator()->Play(LIGHTING_UP_ANIMATON_NAME, 0, 1); }

void PartsVoteAnimatorFunction::drawingCalcParam()
{
    constexpr float VOTE_ANIMATION_CALC_PARAM = 0.01f;
    blackTexture->SetAlpha(VOTE_ANIMATION_CALC_PARAM);
}

bool PartsVoteAnimatorFunction::OnClipEvent(const ClipEvent& event)
{
    // The base class goes first; once one of them takes the event, the rest aren't asked.
    return AnimatorFunction::OnClipEvent(event) ||
           event.Call("onAnimationEnd", this, &PartsVoteAnimatorFunction::onAnimationEnd) ||
           event.Call("drawingCalcParam", this, &PartsVoteAnimatorFunction::drawingCalcParam);
}
