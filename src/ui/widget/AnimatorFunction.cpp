/*
 * Clip events arrive in OnClipEvent, which matches them by name and passes their argument to one
 * of the methods for clips. Those either run an added callback by its index or ask the
 * SoundManager for a sound, and stay silent when there is no manager.
 */
#include "ui/widget/AnimatorFunction.h"

#include "engine/animator/Animator.h"
#include "sound/SoundManager.h"

FIELDS(AnimatorFunction, animator)

void AnimatorFunction::Init(const Action<>& action)
{
    callback.Clear();
    // An empty action leaves the list empty, so clips then call nothing.
    Add(action);
}

void AnimatorFunction::Add(const Action<>& action)
{
    // An empty action takes no place: the next one added gets its index.
    if (action)
        callback.Add(action);
}

void AnimatorFunction::CallbackIndexAction(int idx)
{
    if (idx >= 0 && idx < callback.Count())
        callback[idx]();
}

void AnimatorFunction::onAnimationSeEvent(const std::string& cueName)
{
    if (auto sound = SoundManager::Instance())
        sound->PlaySe(cueName);
}

void AnimatorFunction::onAnimationSeEventFromName(const std::string& seName)
{
    size_t comma = seName.find(',');
    if (comma == seName.npos)
        throw std::runtime_error("the sound '" + seName + "' should read SHEET,CUE");
    // Further parts are ignored: "A,B,C" gives the sheet A and the cue B.
    std::string cue = seName.substr(comma + 1);
    if (auto sound = SoundManager::Instance())
        audioPlaybackAction(sound->PlaySeFromName(seName.substr(0, comma), cue.substr(0, cue.find(','))));
}

void AnimatorFunction::onAnimationSeEventFromEnum(eSE sound)
{
    if (auto manager = SoundManager::Instance())
        manager->PlaySe(sound);
}

bool AnimatorFunction::OnClipEvent(const ClipEvent& event)
{
    // The first name that matches ends the chain.
    return event.Call("CallbackAction", this, &AnimatorFunction::CallbackAction) ||
           event.Call("CallbackIndexAction", this, &AnimatorFunction::CallbackIndexAction) ||
           event.Call("onAnimationSeEvent", this, &AnimatorFunction::onAnimationSeEvent) ||
           event.Call("onAnimationSeEventFromName", this, &AnimatorFunction::onAnimationSeEventFromName) ||
           event.Call("onAnimationSeEventFromEnum", this, &AnimatorFunction::onAnimationSeEventFromEnum);
}
