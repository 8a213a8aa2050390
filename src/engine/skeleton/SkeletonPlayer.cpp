/*
 * Ties a skeleton to the animation state that poses it. Requests to play go to the state, and its
 * callbacks keep the flag and the name of what began last. Advance first moves the state's time on
 * and then has ApplyNow write the pose. Both objects exist only once an asset is set.
 */
#include "engine/skeleton/SkeletonPlayer.h"

void SkeletonPlayer::SetSkeletonDataAsset(Ref<SkeletonDataAsset> asset)
{
    if (state)
        state->listener = nullptr;   // it may be telling something just now
    skeletonDataAsset = asset;
    // Handlers belong to one figure: whoever listens must set theirs again after a change of
    // asset.
    eventDelegate = nullptr;
    isPlayAnime = false;
    animeName.clear();
    skeleton = asset ? MakeShared<Skeleton>(asset->GetSkeletonData()) : nullptr;
    state = asset ? MakeShared<AnimationState>(asset->GetSkeletonData(), this) : nullptr;
}

void SkeletonPlayer::PlayAnime(const std::string& name, bool isLoop)
{
    loop = isLoop;
    if (name.empty())
        GetState().ClearTrack(0);
    else
        GetState().SetAnimation(0, name, loop);
}

void SkeletonPlayer::PlayAnime(int trackIndex, const std::string& name, bool isLoop)
{
    GetState().SetAnimation(trackIndex, name, isLoop);
}

void SkeletonPlayer::PlayAnimeNoOverlap(const std::string& name, bool isLoop)
{
    if (animeName != name)
        PlayAnime(name, isLoop);
}

void SkeletonPlayer::EntryAnime(const std::string& name, float delay) { GetState().AddAnimation(0, name, true, delay); }

bool SkeletonPlayer::IsAnimation(const std::string& name) const
{
    return GetSkeleton().Data().FindAnimation(name) != nullptr;
}

std::string SkeletonPlayer::AnimationName() const
{
    Shared<TrackEntry> current = state ? state->GetCurrent(0) : nullptr;
    return current ? current->animation->name : "";
}

void SkeletonPlayer::OnAnimeStart(const Shared<TrackEntry>&)
{
    isPlayAnime = true;
    // The start may be on any track, but the name is that of track 0.
    animeName = AnimationName();
}

void SkeletonPlayer::Advance(float seconds)
{
    if (Shared<AnimationState> played = state)
        played->Update(seconds * timeScale);
    // Reads the members afresh, so a figure put here during the update is the one that gets posed.
    ApplyNow();
}

void SkeletonPlayer::ApplyNow()
{
    Shared<Skeleton> moved = skeleton;   // whoever hears of an end may put another figure here
    if (Shared<AnimationState> played = state)
        played->Apply(*moved);
}
