// Plays motions on a figure, on several tracks at once: a higher track replaces what the lower ones do to the same bones
// and slots. What no motion touches stays as it is, also when a track ends.
#pragma once

#include "engine/skeleton/Skeleton.h"

// One motion that plays, will play or has played.
struct TrackEntry {
    SkeletonData::Animation animation;
    bool loop = false;

    // Seconds since it began; it goes on past the motion's end. Whoever sets it sets the last time, too, so that what
    // lies between doesn't happen, and lets the state be applied.
    float time = 0;
    float lastTime = -1;       // until which its events have happened
    float nextLastTime = -1;   // what the last time becomes with the next update

    float AnimationTime() const;   // within the motion
};

// Hears of what happens, and may play something else then, or end the figure.
class AnimationListener {
public:
    virtual ~AnimationListener() = default;
    virtual void OnAnimeStart(const Shared<TrackEntry>& entry) = 0;      // it is the current one already
    virtual void OnAnimeComplete(const Shared<TrackEntry>& entry) = 0;   // at the end of each turn; it is still current
    virtual void OnAnimeEvent(const Shared<TrackEntry>& entry, const SkeletonAnimation::Event& event) = 0;
};

class AnimationState {
public:
    explicit AnimationState(std::shared_ptr<const SkeletonData> data, AnimationListener* listener = nullptr)
        : listener(listener), data(std::move(data))
    {
    }
    AnimationListener* listener;

    // Begins at once, also when the same motion plays already. A motion that is missing ends at once, so that nobody
    // waits for it for ever.
    Shared<TrackEntry> SetAnimation(int track, const std::string& name, bool loop);
    // Begins `delay` seconds after the present turn of what plays before it.
    Shared<TrackEntry> AddAnimation(int track, const std::string& name, bool loop, float delay = 0);
    void ClearTrack(int track);
    Shared<TrackEntry> GetCurrent(int track) const;   // or an empty one

    void Update(float seconds);
    void Apply(Skeleton& skeleton);   // and tells what has happened
    void ShowNew(Skeleton& skeleton);   // what began since then, so that nobody sees the figure at rest before it moves

    float timeScale = 1;

private:
    struct Waiting {
        Shared<TrackEntry> entry;
        float delay;
    };
    struct Track {
        Shared<TrackEntry> current;
        std::vector<Waiting> queue;
        float nextStart = 0;   // when the first of the queue begins, by the clock of the current one
        bool isNew = false;    // not applied yet

        // What its motions have moved, and what must find back when another one doesn't.
        std::vector<char> bones, slots;
        bool hasOrder = false;

        // The change from the motion before.
        float mixDuration = 0, mixTime = 0;
        std::vector<Bone> before;
    };

    Shared<TrackEntry> MakeEntry(const std::string& name, bool loop) const;
    Track& TrackAt(int index);
    void Begin(int track, Shared<TrackEntry> entry);
    static void Take(Track& track, Skeleton& skeleton);
    void Move(Skeleton& skeleton);
    void Tell(const Shared<TrackEntry>& entry) const;

    std::shared_ptr<const SkeletonData> data;
    std::vector<Track> tracks;
};
