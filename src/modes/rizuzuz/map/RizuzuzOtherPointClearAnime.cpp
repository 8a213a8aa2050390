/*
 * Plays the stamping of an answered quiz's mark and calls back at its end, or shows the finished
 * mark at once.
 */
#include "modes/rizuzuz/map/RizuzuzOtherPointClearAnime.h"

#include "engine/animator/Animator.h"

FIELDS(RizuzuzOtherPointClearAnime, animator)

void RizuzuzOtherPointClearAnime::Play(Action<> onEnd)
{
    onAnimeEnd = std::move(onEnd);
    animator->Play("Clear", 0, 0);
    animator->Advance(0);
    StartRoutine(WaitForEnd());
}

Routine RizuzuzOtherPointClearAnime::WaitForEnd()
{
    co_await Animator::EndOf(animator);
    // The field is emptied before the call, so the callback may start Play again without losing
    // its new callback.
    std::exchange(onAnimeEnd, nullptr)();
}

void RizuzuzOtherPointClearAnime::Show()
{
    onAnimeEnd = nullptr;
    animator->Play("Show", 0, 0);
    animator->Advance(0);
}
