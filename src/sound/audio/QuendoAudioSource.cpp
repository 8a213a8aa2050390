/*
 * Plays a channel's cues on two sources, of which usingIndex names the current one. Play stays on
 * it unless it is fading, while the cross fades pause it and switch to the other. What the other
 * holds stays there until it is resumed or cleared for a new cue.
 */
#include "sound/audio/QuendoAudioSource.h"

QuendoAudioSource::QuendoAudioSource(Ref<SceneObject> parent)
    : quendoAudioSourceObj(SceneObject::Create("QuendoAudioSource", parent))
{
    for (Ref<AtomSourceEx>& source : sourceList) {
        source = quendoAudioSourceObj->AddComponent<AtomSourceEx>();
        source->SetEnabled(false);
    }
}

QuendoAudioSource::~QuendoAudioSource()
{
    EndLife();
    if (quendoAudioSourceObj)
        quendoAudioSourceObj->Destroy();
}

void QuendoAudioSource::RefreshInUse() { IsInUse = sourceList[0]->IsEnabled() || sourceList[1]->IsEnabled(); }

bool QuendoAudioSource::IsPlaying() const
{
    SoundStatus status = Current().Status();
    return status == SoundStatus::Prep || status == SoundStatus::Playing;
}

bool QuendoAudioSource::IsPaused() const { return sourceList[0]->IsPaused() || sourceList[1]->IsPaused(); }

void QuendoAudioSource::Clear()
{
    // A cross fade may have left this source paused; without lifting that, the next cue would
    // inherit the pause.
    Current().Stop();
    Current().FadePause(false);
}

uint32_t QuendoAudioSource::Play(const RequestCueInfo& info, const PlayParameters& param, Action<> stoppedCallback)
{
    IsInUse = true;
    if (IsFading())
        Switch();   // it finishes its fade alone
    // An action start cue joins what plays, so nothing is stopped for it.
    if (!param.IsActionStartCue)
        Clear();
    return Current().Play(info, param, std::move(stoppedCallback));
}

uint32_t QuendoAudioSource::PlayCrossFade(const RequestCueInfo& info, const PlayParameters& param,
                                          Action<> stoppedCallback)
{
    IsInUse = true;
    // The pause goes to the current source, so it must come before Switch. One that is already
    // fading to a stop is left to finish that.
    if (!IsDuringFadeStop())
        Pause(true, param.FadeOutTime);
    Switch();
    Clear();
    return Current().Play(info, param, std::move(stoppedCallback));
}

uint32_t QuendoAudioSource::ResumeCrossFade(const PlayParameters& param)
{
    IsInUse = true;
    // The index flips between 0 and 1, so this is the source not in use. The check relies on a
    // paused cue still reporting Playing.
    if (sourceList[usingIndex ^ 1]->Status() != SoundStatus::Playing)
        return 0;
    Pause(true, param.FadeOutTime);
    Switch();
    AudioUtility::DelayMethod(param.OffsetTime, Bind(this, &QuendoAudioSource::FadeIn, param.FadeInTime));
    // After Switch this is the id of the resumed cue, not of the one fading out.
    return PlaybackId();
}

void QuendoAudioSource::SetPan(float degrees)
{
    // Both sources get it, so that it still holds after the next Switch.
    for (const Ref<AtomSourceEx>& source : sourceList)
        source->SoundSource::SetPan(degrees);
}

void QuendoAudioSource::SetAisacControl(const std::string& name, float value)
{
    for (const Ref<AtomSourceEx>& source : sourceList)
        source->SetControl(name, value);
}

void QuendoAudioSource::SetSelectorLabel(const std::string& selector, const std::string& label)
{
    for (const Ref<AtomSourceEx>& source : sourceList)
        source->SoundSource::SetSelectorLabel(selector, label);
}
