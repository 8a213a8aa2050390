/*
 * Plays one cue at a time with a delayed start, volume fades, pauses and a position that can
 * follow an emitter. Play prepares the playback and either begins it at once or leaves it waiting
 * while Update counts the delay down. After that Update watches for the end, then disables the
 * component and calls the stopped callback. Fades for start, stop and pause share the one fader
 * created in Wake, so a new fade replaces the one before.
 */
#include "sound/audio/AtomSourceEx.h"

#include "engine/audio/SoundSystem.h"
#include "engine/scene/World.h"

#include <algorithm>

void AtomSourceEx::Wake() { volumeFader = std::make_unique<AudioUtility::VolumeFader>(); }

void AtomSourceEx::OnDestroy()
{
    SoundSource::OnDestroy();
    volumeFader = nullptr;
}

uint32_t AtomSourceEx::Play(const RequestCueInfo& info, const PlayParameters& newParam, Action<> newCallback)
{
    auto system = SoundSystem::Instance();
    Shared<CueSheet> sheet = system ? system->FindCueSheet(info.CueSheetName) : nullptr;
    // An empty name means that the cue is looked up by its id. If nothing is found, the requested
    // name and id are kept as they came.
    const Cue* cue = !sheet ? nullptr : info.CueName.empty() ? sheet->Find(info.CueId) : sheet->Find(info.CueName);

    param = newParam;
    stoppedCallback = std::move(newCallback);
    cueSheet = info.CueSheetName;
    cueName = cue ? cue->name : info.CueName;
    CueId = cue ? cue->id : info.CueId;
    // A sound that fades in starts silent, so nothing is heard at full volume before Begin starts
    // the fade.
    SoundSource::SetVolume(param.FadeInTime > 0 ? 0 : param.Volume());
    startTime = static_cast<int>(param.StartTime * 1000);
    isLooping = param.IsLoop;
    timeStretch = std::clamp(param.TimeStretchRatio(), 0.25f, 4.0f);
    if (cue)
        TakePlace(*cue);

    waiting = Prepare();
    playbackId = waiting ? waiting->Id() : 0;
    offsetTime = param.OffsetTime;
    if (offsetTime <= 0)
        Begin();
    // A source that has ended or is paused is disabled, and without this Update would neither
    // count the delay nor notice the end.
    SetEnabled(true);
    return playbackId;
}

void AtomSourceEx::TakePlace(const Cue& cue)
{
    sceneObject->SetPosition(param.EmitterTrans ? param.EmitterTrans->Position() : param.EmitterPos);
    // Both distances come from the same place, the cue or the parameters, and are never mixed.
    bool hasDistances = cue.maxDistance > 0;
    place = {.is3D = param.Is3dSound,
             .minDistance = hasDistances ? cue.minDistance : param.MinDistance,
             .maxDistance = hasDistances ? cue.maxDistance : param.MaxDistance};
}

void AtomSourceEx::Begin()
{
    if (param.FadeInTime > 0)
        FadeVolume(0, param.Volume(), param.FadeInTime);
    if (waiting)
        waiting->Start();
    waiting = nullptr;
}

void AtomSourceEx::Update()
{
    if (waiting) {
        // Unscaled time keeps the delay the same when the game runs faster or slower.
        offsetTime -= World::Current().UnscaledDeltaTime();
        if (offsetTime <= 0)
            Begin();
        return;
    }
    SoundStatus status = Status();
    if (status == SoundStatus::PlayEnd || status == SoundStatus::Stop) {
        SoundSource::Stop();
        SetEnabled(false);
        // Disabling and clearing come before the call, so a callback that plays on this source
        // again keeps its new callback and stays enabled.
        std::exchange(stoppedCallback, nullptr)();
    } else if (param.EmitterTrans && param.IsHoming) {
        sceneObject->SetPosition(param.EmitterTrans->Position());
    } else if (param.Is3dSound && param.IsLoop && param.EmitterTrans.IsSet() && !param.EmitterTrans) {
        SoundSource::Stop();   // what it belonged to has gone, and nothing else would end it
    }
}

void AtomSourceEx::FadeVolume(float fromVolume, float toVolume, float fadeTime, Action<> onStart, Action<> onEnd,
                              Action<> onCancel)
{
    volumeFader->Kill();
    volumeFader->Do(fromVolume, toVolume, fadeTime, Bind(this, [this] { return Volume(); }),
                    Bind(this, [this](float volume) { SoundSource::SetVolume(volume); }), std::move(onStart),
                    std::move(onEnd), std::move(onCancel));
}

void AtomSourceEx::SetVolume(float toVolume, float fadeTime)
{
    if (fadeTime > 0)
        FadeVolume(Volume(), toVolume, fadeTime);
    else
        SoundSource::SetVolume(toVolume);
}

void AtomSourceEx::StopNow()
{
    waiting = nullptr;
    isDuringFadeStop = false;
    SoundSource::Stop();
    SetEnabled(true);   // also a paused one tells that it is over
}

void AtomSourceEx::Stop(float fadeOutTime)
{
    // A sound still waiting hasn't been heard yet, so there is nothing to fade out.
    if (fadeOutTime <= 0 || waiting) {
        StopNow();
        return;
    }
    FadeVolume(Volume(), 0, fadeOutTime, nullptr, Bind(this, &AtomSourceEx::StopNow),
               Bind(this, [this] { isDuringFadeStop = false; }));
    // Set only after the new fade has begun, because the cancel handler of a stop fade it replaces
    // clears the flag.
    isDuringFadeStop = true;
}

void AtomSourceEx::Hold(bool on)
{
    Pause(on);
    SetEnabled(!on);
}

void AtomSourceEx::FadePause(bool isPause, float fadeTime)
{
    // Pausing within a fade remembers its target: halfway from 0 to 0.8, it resumes to 0.8 and not
    // 0.4. A stop fade would have 0 as its target, so the current volume is taken. Pausing again
    // while held keeps the first value, since the volume may already have sunk.
    if (isPause && !isHeld)
        resumeVolume = IsFading() && !isDuringFadeStop ? volumeFader->EndVolume() : Volume();
    float heldVolume = isPause || isHeld ? resumeVolume : Volume();
    isHeld = isPause;
    if (fadeTime <= 0) {
        volumeFader->Kill();
        Hold(isPause);
        SoundSource::SetVolume(heldVolume);
    } else if (isPause) {
        // The pause itself waits for the end of the fade, as a held source couldn't be heard
        // fading.
        FadeVolume(Volume(), 0, fadeTime, nullptr, Bind(this, &AtomSourceEx::Hold, true));
    } else {
        // Resuming lets the source run first and then fades up from wherever the volume stands,
        // even if the fade out was cut short.
        FadeVolume(Volume(), heldVolume, fadeTime, Bind(this, &AtomSourceEx::Hold, false));
    }
}
