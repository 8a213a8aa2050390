// A figure that plays motions: what those in the scene and those among widgets have in common.
#pragma once

#include "engine/base/Callback.h"
#include "engine/skeleton/AnimationState.h"
#include "engine/skeleton/SkeletonDataAsset.h"

class SkeletonPlayer : public AnimationListener {
public:
    Ref<SkeletonDataAsset> GetSkeletonDataAsset() const { return skeletonDataAsset; }

    // An error as long as there is no figure.
    Skeleton& GetSkeleton() const { return *skeleton; }
    AnimationState& GetState() const { return *state; }
    bool IsValid() const { return bool(skeleton); }

    // Begins at once on track 0, also when it plays already; "" ends what plays there.
    virtual void PlayAnime(const std::string& name, bool loop);
    virtual void PlayAnime(int trackIndex, const std::string& name, bool loop);
    void PlayAnimeNoOverlap(const std::string& name, bool loop);   // unless it was the last that began
    void EntryAnime(const std::string& name, float delay = 0);     // after what plays on track 0, and then for ever
    bool IsAnimation(const std::string& name) const;               // the skeleton has it

    bool IsPlayAnime() const { return isPlayAnime; }
    const std::string& AnimeName() const { return animeName; }     // what was on track 0 when a motion began last
    std::string AnimationName() const;                             // what is on track 0 now; "" for nothing

    using EventHandler = Action<Shared<TrackEntry>, const SkeletonAnimation::Event&>;
    void SetAnimeEventDelegate(EventHandler handler) { eventDelegate = std::move(handler); }

    bool loop = false;   // of track 0
    float timeScale = 1;
    void Advance(float seconds);
    void ApplyNow();   // after times were changed by hand
    bool CanBeSeen() const { return IsValid() && skeletonDataAsset; }   // its picture goes with its data

protected:
    void SetSkeletonDataAsset(Ref<SkeletonDataAsset> asset);   // a new figure, at rest

    void OnAnimeStart(const Shared<TrackEntry>& entry) override;
    void OnAnimeComplete(const Shared<TrackEntry>&) override { isPlayAnime = false; }
    void OnAnimeEvent(const Shared<TrackEntry>& entry, const SkeletonAnimation::Event& event) override
    {
        eventDelegate(entry, event);
    }

    bool isPlayAnime = false;
    std::string animeName;

private:
    Ref<SkeletonDataAsset> skeletonDataAsset;
    Shared<Skeleton> skeleton;
    Shared<AnimationState> state;
    EventHandler eventDelegate;
};
