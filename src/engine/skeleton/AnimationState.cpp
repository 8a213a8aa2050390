/*
 * Moves the clocks of the tracks, poses a skeleton from them and reports events and ends to the
 * listener. Update and Apply take turns: Apply poses and tells what happened up to the present
 * time, and the next Update takes that time over as the last one and may let a waiting motion
 * begin. A motion that begins is only marked as new; the next posing resets what its predecessor
 * moved and prepares the mix. Bones are mixed, while slots and draw order change at once. The
 * listener may start motions during its calls, so references into the tracks must not be used
 * after one.
 */
#include "engine/skeleton/AnimationState.h"

#include "engine/base/Log.h"

#include <algorithm>

using Animation = SkeletonAnimation;

float TrackEntry::AnimationTime() const
{
    float duration = animation->duration;
    // With a duration of 2 and a time of 5 a loop is at 1, while a single run stays at 2. A loop
    // without duration would divide by zero and takes the second way.
    return loop && duration > 0 ? std::fmod(time, duration) : std::min(time, duration);
}

Shared<TrackEntry> AnimationState::MakeEntry(const std::string& name, bool loop) const
{
    auto entry = MakeShared<TrackEntry>();
    entry->animation = data->FindAnimation(name);
    entry->loop = loop;
    if (!entry->animation) {
        Log::Warning("a figure lacks the motion '" + name + "'");
        // An empty motion with the wanted name stands in, so an entry never lacks its animation.
        auto missing = std::make_shared<Animation>();
        missing->name = name;
        entry->animation = missing;
    }
    return entry;
}

AnimationState::Track& AnimationState::TrackAt(int index)
{
    if (index < 0)
        throw std::invalid_argument("a figure's tracks are counted from 0");
    // Growing may move all tracks in memory, so a Track reference from before is no longer valid.
    // The marks get one place for each bone and slot, which lets the motions' indices be used
    // directly.
    while (static_cast<int>(tracks.size()) <= index) {
        Track& track = tracks.emplace_back();
        track.bones.resize(data->bones.size());
        track.slots.resize(data->slots.size());
    }
    return tracks[index];
}

void AnimationState::Begin(int index, Shared<TrackEntry> entry)
{
    Track& track = TrackAt(index);
    // Has to be read before current is replaced, as the mix depends on the pair of motions.
    track.mixDuration = track.current ? data->Mix(track.current->animation->name, entry->animation->name) : 0;
    track.mixTime = 0;
    track.current = entry;
    track.isNew = true;
    if (listener)
        listener->OnAnimeStart(entry);
}

Shared<TrackEntry> AnimationState::SetAnimation(int index, const std::string& name, bool loop)
{
    auto entry = MakeEntry(name, loop);
    Track& track = TrackAt(index);
    track.queue.clear();
    Begin(index, entry);
    return entry;
}

Shared<TrackEntry> AnimationState::AddAnimation(int index, const std::string& name, bool loop, float delay)
{
    Track& track = TrackAt(index);
    if (!track.current)
        return SetAnimation(index, name, loop);
    auto entry = MakeEntry(name, loop);
    if (track.queue.empty()) {
        const TrackEntry& current = *track.current;
        float duration = current.animation->duration;
        // Counted on the current entry's clock. For a loop it is the end of the present turn:
        // duration 2, time 5 and delay 0.5 give 5 - 1 + 2 + 0.5 = 6.5. Only the first in the queue
        // has such a time; Update works out the others when their predecessor begins.
        track.nextStart = (current.loop ? current.time - current.AnimationTime() + duration : duration) + delay;
    }
    track.queue.push_back({entry, delay});
    return entry;
}

void AnimationState::ClearTrack(int index)
{
    Track& track = TrackAt(index);
    // The marks of moved bones and slots stay, so the pose is kept and the next motion on this
    // track can still reset it.
    track.current = nullptr;
    track.mixDuration = 0;
    track.queue.clear();
}

Shared<TrackEntry> AnimationState::GetCurrent(int index) const
{
    return index >= 0 && index < static_cast<int>(tracks.size()) ? tracks[index].current : nullptr;
}

void AnimationState::Update(float seconds)
{
    seconds *= timeScale;
    // By index and with a fresh size, because the listener called in Begin may add tracks.
    for (int i = 0; i < static_cast<int>(tracks.size()); i++) {
        if (!tracks[i].current)
            continue;
        TrackEntry& current = *tracks[i].current;
        // nextLastTime is set when events are told. Two updates without an Apply between them
        // therefore lose no events: the next telling covers both.
        current.lastTime = current.nextLastTime;
        tracks[i].mixTime += seconds;
        // Compares the time already told, not the one being reached, so the current motion is
        // shown and reported up to this point before the next takes over.
        if (std::vector<Waiting>& queue = tracks[i].queue; !queue.empty() && current.lastTime >= tracks[i].nextStart) {
            Shared<TrackEntry> next = queue.front().entry;
            // The overshoot counts for the new motion: with a start at 2, a last time of 2.1 and a
            // step of 0.1 it begins at 0.2.
            next->time = current.lastTime - tracks[i].nextStart + seconds;
            queue.erase(queue.begin());
            if (!queue.empty())
                tracks[i].nextStart = next->animation->duration + queue.front().delay;
            Begin(i, next);
        } else {
            current.time += seconds;
        }
    }
}

namespace {

// The keys around a moment, and how far it lies between them.
struct Between {
    const float *from, *to;
    float part;

    // The keys lie flat, each as time, kind of curve and then its values, and the list must not be
    // empty. The search leaves low at the last key not later than the time, or at the first. With
    // times 0, 1, 2 and a time of 1.5, low ends at 1 and part is 0.5.
    Between(const List<float>& keys, int values, float time)
    {
        int size = 2 + values, low = 0, high = keys.Count() / size;
        const float* first = &keys[0];
        while (high - low > 1) {
            int middle = (low + high) / 2;
            (first[middle * size] <= time ? low : high) = middle;
        }
        from = first + low * size;
        to = low + 1 < keys.Count() / size ? from + size : from;
        // Before the first key the clamp gives 0 and so its value. Behind the last, both keys are
        // the same one, and its value holds without a division by zero.
        part = to[0] > from[0] ? Clamp01((time - from[0]) / (to[0] - from[0])) : 0;
        if (from[1] == float(Animation::STEPPED))
            part = part < 1 ? 0.0f : 1.0f;
        else if (from[1] == float(Animation::SMOOTH))
            part = part * part * (3 - 2 * part);
        from += 2;
        to += 2;
    }

    float At(int value) const { return from[value] + (to[value] - from[value]) * part; }
};

// Relies on keys in order of time; null means that the time lies before the first.
template <class Key>
const Key* LastKey(const List<Key>& keys, float time)
{
    const Key* last = nullptr;
    for (const Key& key : keys)
        if (key.time <= time)
            last = &key;
    return last;
}

// Writes only what the motion has keys for, which is how several tracks can share a skeleton.
// Rotation and position are added to the rest pose and scale is multiplied with it, so a rest
// scale of 2 and a key of 1.5 give 3; colours replace.
void Pose(const Animation& animation, float time, Skeleton& skeleton)
{
    const SkeletonData& rest = skeleton.Data();
    for (const Animation::BoneTrack& track : animation.bones) {
        const SkeletonData::BoneData& start = rest.bones[track.index];
        Bone& bone = skeleton.bones[track.index];
        if (!track.rotate.IsEmpty())
            bone.rotation = start.rotation + Between(track.rotate, 1, time).At(0);
        if (!track.move.IsEmpty()) {
            Between keys(track.move, 2, time);
            bone.position = start.position + Vector2{keys.At(0), keys.At(1)};
        }
        if (!track.scale.IsEmpty()) {
            Between keys(track.scale, 2, time);
            bone.scale = {start.scale.x * keys.At(0), start.scale.y * keys.At(1)};
        }
    }
    for (const Animation::SlotTrack& track : animation.slots) {
        if (!track.color.IsEmpty()) {
            Between keys(track.color, 4, time);
            skeleton.slots[track.index].color = {keys.At(0), keys.At(1), keys.At(2), keys.At(3)};
        }
        if (!track.attachments.IsEmpty()) {
            const Animation::Shown* key = LastKey(track.attachments, time);
            skeleton.Show(track.index, key ? key->name : rest.slots[track.index].attachment);
        }
    }
    if (const Animation::Order* key = LastKey(animation.orders, time))
        skeleton.drawOrder = key->all;
    else if (!animation.orders.IsEmpty())
        skeleton.SetOrderToSetupPose();
}

}

// What the motion before has moved goes back to rest, at once or in the course of the change.
void AnimationState::Take(Track& track, Skeleton& skeleton)
{
    // A mix needs something that was moved before. The snapshot has to be taken before the resets
    // below, and it holds the pose as last shown, even in the middle of an earlier mix.
    bool hasBefore = std::ranges::find(track.bones, 1) != track.bones.end();
    if (track.mixDuration > 0 && hasBefore)
        track.before = skeleton.bones;
    else
        track.mixDuration = 0;
    for (size_t i = 0; i < track.bones.size(); i++)
        if (track.bones[i])
            skeleton.SetBoneToSetupPose(static_cast<int>(i));
    for (size_t i = 0; i < track.slots.size(); i++)
        if (track.slots[i])
            skeleton.SetSlotToSetupPose(static_cast<int>(i));
    if (track.hasOrder)
        skeleton.SetOrderToSetupPose();

    const Animation& animation = *track.current->animation;
    // During a mix the old marks stay beside the new ones, so bones that only the former motion
    // moved are led back to rest as well.
    if (track.mixDuration == 0)
        std::ranges::fill(track.bones, 0);
    std::ranges::fill(track.slots, 0);
    for (const Animation::BoneTrack& moved : animation.bones)
        track.bones[moved.index] = 1;
    for (const Animation::SlotTrack& changed : animation.slots)
        track.slots[changed.index] = 1;
    track.hasOrder = !animation.orders.IsEmpty();
    track.isNew = false;
}

void AnimationState::Move(Skeleton& skeleton)
{
    // All resets come before the first pose, or one track's reset would wipe out what another has
    // just set.
    for (Track& track : tracks)
        if (track.current && track.isNew)
            Take(track, skeleton);
    // A mix needs the unmixed target each time. Without this reset, a bone that the new motion
    // doesn't move would be mixed from its own last result.
    for (Track& track : tracks)
        for (size_t i = 0; track.mixDuration > 0 && i < track.bones.size(); i++)
            if (track.bones[i])
                skeleton.SetBoneToSetupPose(static_cast<int>(i));
    for (Track& track : tracks) {
        if (!track.current)
            continue;
        Pose(*track.current->animation, track.current->AnimationTime(), skeleton);
        if (track.mixDuration == 0)
            continue;
        // A bone shown at 40 degrees that rests at 0 and isn't moved any more is at 30 after a
        // quarter of the mix.
        float part = Clamp01(track.mixTime / track.mixDuration);
        for (size_t i = 0; i < track.bones.size(); i++)
            if (Bone& bone = skeleton.bones[i]; track.bones[i]) {
                bone.position = Lerp(track.before[i].position, bone.position, part);
                bone.scale = Lerp(track.before[i].scale, bone.scale, part);
                bone.rotation = Lerp(track.before[i].rotation, bone.rotation, part);
            }
        if (part == 1)
            track.mixDuration = 0;
    }
    // Once is enough, after the last track has written its bones.
    skeleton.UpdateWorldTransform();
}

void AnimationState::ShowNew(Skeleton& skeleton)
{
    // Tells no events; those of the new motion's beginning are left for the next Apply.
    if (std::ranges::any_of(tracks, [](const Track& track) { return track.current && track.isNew; }))
        Move(skeleton);
}

void AnimationState::Apply(Skeleton& skeleton)
{
    Move(skeleton);
    // The entry is held by a copy, as the listener may replace it on its track. A motion that the
    // listener starts on a later track is still new and unposed, so it isn't told in this round.
    for (size_t i = 0; i < tracks.size(); i++)
        if (Shared<TrackEntry> entry = tracks[i].current; entry && !tracks[i].isNew)
            Tell(entry);
}

void AnimationState::Tell(const Shared<TrackEntry>& entry) const
{
    const Animation& animation = *entry->animation;
    // The start is excluded and the end included, so an event on the border of two steps is told
    // once.
    auto tellEvents = [&](float after, float until) {
        for (const Animation::Event& event : animation.events)
            if (listener && event.time > after && event.time <= until)
                listener->OnAnimeEvent(entry, event);
    };
    auto tellEnd = [&] {
        if (listener)
            listener->OnAnimeComplete(entry);
    };
    float duration = animation.duration, last = entry->lastTime, now = entry->time;
    entry->nextLastTime = now;
    if (entry->loop && duration > 0) {
        // -1 lets events at time 0 count in the first turn. With duration 2, a step from 1.75 to
        // 2.25 gives from 1.75 and to 0.25: events up to 2, the end, then those up to 0.25.
        float from = last < 0 ? -1 : std::fmod(last, duration), to = std::fmod(now, duration);
        // The max keeps the initial -1 from counting as a second that has passed.
        bool hasEnded = now - std::max(last, 0.0f) >= duration || to < from;
        tellEvents(from, hasEnded ? duration : to);
        if (hasEnded) {
            tellEnd();
            tellEvents(-1, to);
        }
    } else {
        tellEvents(last, std::min(now, duration));
        // True only for the step that reaches the end, so it is told once; a motion of duration 0
        // ends with its first telling.
        if (now >= duration && (last < 0 || last < duration))
            tellEnd();
    }
}
