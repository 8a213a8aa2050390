/*
 * Carries one cue from preparation to its end on an OpenAL source. The mixer calls Update again
 * and again: it prepares a stream or a whole decoded sound, starts it once it should be heard,
 * applies gain, pitch, reverb and place, and answers false when the voice is finished. Start, Stop
 * and Pause merely set flags that the next Update acts on. Before a running source is halted, its
 * gain goes to 0 and some mixing has to pass. The `applied` fields hold what the source was last
 * told, so unchanged values aren't sent again.
 */
#include "engine/audio/Voice.h"

#include "engine/audio/Mixer.h"
#include "engine/audio/OpenAL.h"

#include <algorithm>

void Voice::Colour::Add(const MixerSettings& settings, const Dictionary<std::string, float>& values)
{
    for (const auto& control : settings.controls)
        if (const float* value = values.TryGet(control.name)) {
            // Pitches multiply while the strongest reverb wins. A control with pitch 1.2 at a
            // value of 0.5 gives a factor of 1.1.
            pitch *= std::lerp(1.0f, control.pitch, *value);
            reverb = std::max(reverb, control.reverb * *value);
        }
}

void Voice::SetControls(const Dictionary<std::string, float>& values)
{
    // Begins from neutral, so a control that is no longer among the values loses its effect.
    colour = {};
    colour.Add(mixer.settings, values);
}

// A start behind the end of a loop falls into the loop: music is resumed where it was left.
static int64_t FirstSample(const Voice::Request& request)
{
    const Cue& cue = *request.cue;
    int64_t first = std::max<int64_t>(request.startTime, 0) * SoundFile::RATE / 1000;
    if (!cue.loopEnd && !request.isLooping)
        return first;
    int64_t end = cue.loopEnd ? cue.loopEnd : cue.length;
    // With a loop from 48,000 to 144,000, a start at 4,000 ms is sample 192,000. It lies 144,000
    // behind the loop's start, which leaves 48,000 after one round of 96,000, so it begins at
    // 96,000.
    return first < end ? first : cue.loopStart + (first - cue.loopStart) % (end - cue.loopStart);
}

Voice::Voice(Mixer& mixer, uint32_t id, Request wanted)
    : mixer(mixer), id(id), request(std::move(wanted)), first(FirstSample(request))
{
}

Voice::~Voice()
{
    EndLife();
    // The feeding thread may still hold the stream, so it must let go of the source before that is
    // deleted.
    if (stream)
        stream->Close();
    if (source)
        alDeleteSources(1, &source);
}

// Answers whether the sound can begin.
bool Voice::Prepare()
{
    const Cue& cue = *request.cue;
    if (!source) {
        alGenSources(1, &source);
        bool isStretched = request.timeStretch != 1;   // only a whole sound can be
        if ((cue.isStreamed || !cue.blocks.IsEmpty()) && !isStretched) {
            stream = std::make_shared<SoundStream>(
                source, SoundStream::Request{request.sheet, &cue, first, request.isLooping, place.is3D});
            stream->SetNextBlock(nextBlock);
            mixer.Add(stream);
        } else {
            // A stretched sound gets a buffer of its own, since SoundOf isn't told the ratio.
            sound = isStretched ? std::make_shared<DecodedSound>() : request.sheet->SoundOf(cue, place.is3D);
            if (sound->state == DecodedSound::UNKNOWN) {
                sound->state = DecodedSound::DECODING;
                // The task holds the sheet, which keeps `cue` alive, and the sound, but not the
                // voice, which may end before the decoding does.
                mixer.Work([sheet = request.sheet, &cue, isMono = place.is3D, stretch = request.timeStretch,
                            sound = sound] { sheet->Decode(cue, isMono, stretch, *sound); });
            }
        }
    }
    if (stream)
        return stream->IsReady();
    if (sound->state != DecodedSound::READY)
        return false;
    alSourcei(source, AL_BUFFER, static_cast<ALint>(sound->buffer));
    alSourcei(source, AL_LOOPING, cue.loopEnd || request.isLooping);
    // `first` counts samples of the cue, but the buffer is stretched: at a ratio of 2, sample
    // 48,000 lies at 96,000.
    alSourcei(source, AL_SAMPLE_OFFSET, static_cast<ALint>(static_cast<double>(first) * request.timeStretch));
    return true;
}

bool Voice::ShouldBeHeard() const
{
    if (!isStarted || isPaused || isStopping)
        return false;
    for (const std::string& category : GetCue().categories)
        if (mixer.Category(category).isPaused)
            return false;
    return true;
}

bool Voice::Update()
{
    if (first >= GetCue().length || (sound && sound->state == DecodedSound::FAILED))
        return false;
    if (state == PREPARING && Prepare()) {
        state = READY;
        // Apply skips a place that equals the default, so a new source needs this call to get its
        // angles and be made relative to the listener.
        Place();
    }
    // Asked of a running voice alone, since a damaged stream can be over before it was ever
    // started.
    if (isRunning && IsOver())
        return false;
    if (ShouldBeHeard() && state != PREPARING) {
        // Settled once, as the voice leaves READY, and kept after a pause.
        if (state == READY)
            part = mixer.PartOf(*this);
        // Comes before Run, so that the first samples already have the right gain and place.
        Apply(volume);
        if (!isRunning)
            Run(true);
        state = PLAYING;
    } else if (isRunning && FallSilent()) {
        Run(false);
    }
    // A paused or unstarted voice lives on. A stopped one ends as soon as it no longer runs, at
    // once if it never did.
    return isRunning || !isStopping;
}

// A sound that ends in the middle of a wave clicks, so it is silenced first.
bool Voice::FallSilent()
{
    if (silentSince < 0) {
        Apply(0);
        silentSince = mixer.mixedCount;
    }
    // If the count was 40 when the gain went to 0, a mixer for a device must reach 42, another one
    // 41.
    return mixer.mixedCount - silentSince >= (mixer.isForDevice ? 2 : 1);
}

void Voice::Run(bool on)
{
    isRunning = on;
    silentSince = -1;
    if (stream)
        stream->Run(on);
    else if (on)
        alSourcePlay(source);
    else
        alSourcePause(source);
}

bool Voice::IsOver() const
{
    if (stream)
        return stream->IsOver();
    ALint answer = 0;
    alGetSourcei(source, AL_SOURCE_STATE, &answer);
    return answer == AL_STOPPED;
}

bool Voice::HasJustBegun() const
{
    constexpr int64_t MOMENT = 50;   // milliseconds
    return isRunning && Time() - first * 1000 / SoundFile::RATE < MOMENT;
}

int64_t Voice::Time() const
{
    int64_t sample = first;
    if (state == PLAYING && stream) {
        sample = stream->Position();
    } else if (state == PLAYING) {
        ALint offset = 0;
        alGetSourcei(source, AL_SAMPLE_OFFSET, &offset);
        // Undoes the stretching, so that the time is that of the cue: offset 96,000 at a ratio of
        // 2 is sample 48,000, or 1,000 ms.
        sample = static_cast<int64_t>(offset / request.timeStretch);
    }
    return sample * 1000 / SoundFile::RATE;
}

void Voice::AddTo(std::span<float> samples)
{
    if (state != PLAYING || !isRunning)
        return;
    try {
        // A second file just for this, because the stream's own belongs to the feeding thread and
        // seeking there would disturb what is heard.
        if (!shownFile)
            shownFile = request.sheet->Open(GetCue());
        shownFile->Seek(Time() * SoundFile::RATE / 1000);
        std::vector<int16_t> heard = shownFile->Read(std::ssize(samples), true);
        // Near the end fewer samples come, and the rest of the span stays as it was. The values
        // are added, so several voices can share one span.
        for (size_t i = 0; i < heard.size(); i++)
            samples[i] += appliedGain * static_cast<float>(heard[i]) / 32768;
    } catch (const SoundError&) {
        // Whoever plays it has said so.
    }
}

void Voice::SetNextBlock(int index)
{
    nextBlock = index;
    if (stream)
        stream->SetNextBlock(index);
}

void Voice::Apply(float gain)
{
    const Cue& cue = GetCue();
    // A copy, so that the controls of the categories don't pile up in `colour` from call to call.
    Colour wanted = colour;
    // The factors multiply: a volume of 0.5, a cue at 0.8 and a category at 0.5, with the others
    // at 1, make 0.2. A gain of 0 from FallSilent stays 0.
    gain *= part * cue.volume * mixer.BusGain(cue.bus);
    for (const std::string& name : cue.categories) {
        const SoundCategory& category = mixer.Category(name);
        gain *= category.isMuted ? 0 : category.volume;
        wanted.Add(mixer.settings, category.controls);
    }
    if (gain != appliedGain)
        alSourcef(source, AL_GAIN, appliedGain = gain);
    if (wanted.pitch != appliedPitch)
        alSourcef(source, AL_PITCH, appliedPitch = wanted.pitch);
    if (wanted.reverb != appliedReverb)
        mixer.SetReverb(source, appliedReverb = wanted.reverb);
    // A sound with a place is placed again even if it didn't move, because the listener may have
    // been switched on or off.
    if (place != appliedPlace || place.is3D)
        Place();
}

void Voice::Place()
{
    appliedPlace = place;
    bool isPlaced = place.is3D && mixer.listener.isEnabled;
    // Without a real span between the distances the rolloff is 0: the sound still has a direction
    // but is equally loud everywhere.
    bool fades = isPlaced && place.maxDistance > place.minDistance;
    alSourcei(source, AL_SOURCE_RELATIVE, !isPlaced);
    alSourcef(source, AL_ROLLOFF_FACTOR, fades ? 1 : 0);
    if (fades) {
        alSourcef(source, AL_REFERENCE_DISTANCE, place.minDistance);
        alSourcef(source, AL_MAX_DISTANCE, place.maxDistance);
    }
    // OpenAL's axes are right-handed, so z changes its sign.
    if (isPlaced)
        alSource3f(source, AL_POSITION, place.position.x, place.position.y, -place.position.z);
    float pan = place.pan / DEGREES_PER_RADIAN;
    // A pan of 30 degrees puts the left channel straight ahead and the right one 60 degrees to the
    // right.
    float angles[] = {PI / 6 - pan, -PI / 6 - pan};   // of the left and the right channel, to the left
    alSourcefv(source, AL_STEREO_ANGLES, angles);
}
