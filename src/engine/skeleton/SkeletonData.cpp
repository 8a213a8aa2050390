/*
 * Turns the records of a file into data that figures can use by index: names of parents, bones and
 * slots are resolved once, and lengths are scaled. The constructor goes from bones to slots, skins
 * and motions, because each step looks names up in the earlier ones. Motions that come later pass
 * through the same AddAnimation. Bones, slots and skins are filled only during construction here,
 * while motions and mixes can still change.
 */
#include "engine/skeleton/SkeletonData.h"

#include <algorithm>
#include <stdexcept>

// The first of several equal names wins.
template <class Named>
static int IndexOf(const std::vector<Named>& all, std::string_view name)
{
    for (size_t i = 0; i < all.size(); i++)
        if (all[i].name == name)
            return static_cast<int>(i);
    return -1;
}

// A list with fewer than four numbers, such as an empty one, means white; numbers behind the
// fourth are ignored.
static Color ColorOf(const List<float>& parts)
{
    return parts.Count() < 4 ? WHITE : Color{parts[0], parts[1], parts[2], parts[3]};
}

// Turns counterclockwise where y points up: (1, 0) by 90 degrees becomes (0, 1).
static Vector2 Turned(Vector2 point, float degrees)
{
    float cos = std::cos(degrees / DEGREES_PER_RADIAN), sin = std::sin(degrees / DEGREES_PER_RADIAN);
    return {point.x * cos - point.y * sin, point.x * sin + point.y * cos};
}

// The slot must be a valid index, as it isn't checked here. The skin keeps owning what is
// answered.
const Attachment* Skin::Find(int slot, std::string_view attachment) const
{
    for (const auto& candidate : slots[slot])
        if (candidate->name == attachment)
            return candidate.get();
    return nullptr;
}

SkeletonData::SkeletonData(const SkeletonFile& file, float scale, Vector2 pictureSize)
    : width(file.width * scale), height(file.height * scale), scale(scale), mixes(file.mixes),
      otherMix(file.mix)
{
    for (const SkeletonFile::Bone& bone : file.bones) {
        // Looks only among the bones added so far, so a parent's index is always below its
        // child's. Skeleton::UpdateWorldTransform needs this to get by with one pass.
        int parent = FindBoneIndex(bone.parent);
        if (parent < 0 && !bone.parent.empty())
            throw std::runtime_error("the bone '" + bone.name + "' hangs at '" + bone.parent +
                                     "', which doesn't stand before it");
        // Only the position is a length. Multiplying the bone's own scale too would enlarge its
        // children once more at every level.
        bones.push_back({bone.name, parent, Vector2{bone.x, bone.y} * scale, {bone.scaleX, bone.scaleY}, bone.rotation});
    }
    for (const SkeletonFile::Slot& slot : file.slots) {
        int bone = FindBoneIndex(slot.bone);
        if (bone < 0)
            throw std::runtime_error("the slot '" + slot.name + "' hangs at '" + slot.bone + "', which is no bone");
        slots.push_back({slot.name, bone, slot.attachment, ColorOf(slot.color)});
    }
    for (const SkeletonFile::Skin& skin : file.skins)
        AddSkin(file, skin, pictureSize);
    // DefaultSkin reads the first skin without a check, so there has to be one, even if empty.
    if (skins.empty())
        AddSkin(file, {"default", {}}, pictureSize);
    for (const SkeletonAnimation& animation : file.animations)
        AddAnimation(animation);
}

static const SkeletonFile::Region* FindRegion(const SkeletonFile& file, const std::string& name)
{
    for (const SkeletonFile::Region& region : file.regions)
        if (region.name == name)
            return &region;
    return nullptr;
}

void SkeletonData::AddSkin(const SkeletonFile& file, const SkeletonFile::Skin& from, Vector2 pictureSize)
{
    // Asked before the new skin is added, since afterwards the list is never empty.
    bool isDefault = skins.empty();
    Skin& skin = *skins.emplace_back(std::make_unique<Skin>());
    skin.name = from.name;
    // One list for each slot, even without attachments, so that Skin::Find can use any slot's
    // index.
    skin.slots.resize(slots.size());
    for (const SkeletonFile::Attachment& part : from.attachments) {
        int slot = FindSlotIndex(part.slot);
        if (slot < 0)
            throw std::runtime_error("the attachment '" + part.name + "' is for '" + part.slot +
                                     "', which is no slot");
        Attachment attachment{part.name, !part.box.IsEmpty(), {}, {}};
        // Two numbers make a corner; an odd one at the end is dropped, so five numbers give two
        // corners.
        for (int i = 0; i + 1 < part.box.Count(); i += 2)
            attachment.corners.push_back(Vector2{part.box[i], part.box[i + 1]} * scale);
        if (!attachment.isBox) {
            // Without a region of its own, the part 'hat' takes the region 'hat' in the default
            // skin, but 'winter/hat' in a skin called 'winter'.
            std::string own = isDefault ? part.name : from.name + "/" + part.name;
            const SkeletonFile::Region* region = FindRegion(file, part.region.empty() ? own : part.region);
            // A part without a picture is left out rather than refused. Skeleton::GetAttachment
            // then falls back on the default skin, or finds nothing.
            if (!region)
                continue;
            Place(attachment, part, *region, file.density);
            // From pixels to shares of the picture: x 256 and width 128 in a picture 1024 wide
            // give 0.25 and 0.125.
            attachment.uv = {region->x / pictureSize.x, region->y / pictureSize.y, region->width / pictureSize.x,
                             region->height / pictureSize.y};
        }
        // Each attachment has its own place in memory, so pointers held by slots of figures don't
        // move when these lists do.
        skin.slots[slot].push_back(std::make_unique<Attachment>(std::move(attachment)));
    }
}

void SkeletonData::Place(Attachment& attachment, const SkeletonFile::Attachment& part,
                         const SkeletonFile::Region& region, float density) const
{
    // Density is pixels per unit: a region of 200 by 100 at density 2 reaches 50 and 25 units from
    // its middle. The part's scale comes first, then its rotation, then its shift; another order
    // would give another place.
    Vector2 half{region.width / density / 2, region.height / density / 2};
    for (Vector2 side : {Vector2{-1, -1}, {-1, 1}, {1, 1}, {1, -1}}) {
        Vector2 corner{(region.offsetX + side.x * half.x) * part.scaleX,
                       (region.offsetY + side.y * half.y) * part.scaleY};
        attachment.corners.push_back((Turned(corner, part.rotation) + Vector2{part.x, part.y}) * scale);
    }
}

int SkeletonData::FindBoneIndex(std::string_view name) const { return IndexOf(bones, name); }
int SkeletonData::FindSlotIndex(std::string_view name) const { return IndexOf(slots, name); }

const Skin* SkeletonData::FindSkin(std::string_view name) const
{
    for (const auto& skin : skins)
        if (skin->name == name)
            return skin.get();
    return nullptr;
}

// Keys that can't be read in whole are left out. Answers the time of the last one.
static float CheckKeys(List<float>& keys, int valuesPerKey)
{
    // A key is two numbers, the time first, and then its values. Ten numbers with two values each
    // keep two keys of four, and the answer is keys[4].
    int size = 2 + valuesPerKey;
    keys.Resize(keys.Count() / size * size);
    return keys.IsEmpty() ? 0 : keys[keys.Count() - size];
}

// The slots that are named share out the places which they have at rest.
static std::vector<int> WholeOrder(const SkeletonData& data, const List<std::string>& names)
{
    // Unknown and repeated names are passed over, so each slot still occurs exactly once. If slots
    // 3 and 1 of five are named in this order, they share places 1 and 3, which gives 0, 3, 2, 1,
    // 4.
    std::vector<int> order, moved, places;
    for (const std::string& name : names)
        if (int slot = data.FindSlotIndex(name); slot >= 0 && std::ranges::find(moved, slot) == moved.end())
            moved.push_back(slot);
    places = moved;
    std::ranges::sort(places);
    for (size_t i = 0; i < data.slots.size(); i++)
        order.push_back(static_cast<int>(i));
    for (size_t i = 0; i < moved.size(); i++)
        order[places[i]] = moved[i];
    return order;
}

void SkeletonData::AddAnimation(SkeletonAnimation animation)
{
    float end = 0;
    for (SkeletonAnimation::BoneTrack& track : animation.bones) {
        end = std::max({end, CheckKeys(track.rotate, 1), CheckKeys(track.move, 2), CheckKeys(track.scale, 2)});
        track.index = FindBoneIndex(track.bone);
        // CheckKeys has cut the list to whole keys of four, so both values exist. Turns and scales
        // are no lengths and stay as they are.
        for (int key = 0; key < track.move.Count(); key += 4) {
            track.move[key + 2] *= scale;
            track.move[key + 3] *= scale;
        }
    }
    for (SkeletonAnimation::SlotTrack& track : animation.slots) {
        end = std::max(end, CheckKeys(track.color, 4));
        track.index = FindSlotIndex(track.slot);
        for (const SkeletonAnimation::Shown& key : track.attachments)
            end = std::max(end, key.time);
    }
    for (SkeletonAnimation::Order& key : animation.orders) {
        end = std::max(end, key.time);
        key.all = WholeOrder(*this, key.slots);
    }
    // Sorted first, because the end is read from the last event.
    animation.events.Sort([](const auto& a, const auto& b) { return a.time < b.time; });
    if (!animation.events.IsEmpty())
        end = std::max(end, animation.events.Last().time);
    // Tracks for bones or slots that this skeleton lacks go, so those that stay have a valid
    // index. Their keys have already counted towards the end.
    animation.bones.RemoveAll([](const auto& track) { return track.index < 0; });
    animation.slots.RemoveAll([](const auto& track) { return track.index < 0; });
    if (animation.duration <= 0)
        animation.duration = end;
    // Copied, because the motion with its name is moved away in the next call.
    std::string name = animation.name;
    animations.Set(name, std::make_shared<const SkeletonAnimation>(std::move(animation)));
}

float SkeletonData::Mix(const std::string& from, const std::string& to) const
{
    // The direction counts: a time from one motion to another says nothing about the way back.
    for (const SkeletonFile::Mix& mix : mixes)
        if (mix.from == from && mix.to == to)
            return mix.duration;
    return otherMix;
}

void SkeletonData::SetMix(const std::string& from, const std::string& to, float duration)
{
    // Removes the earlier entries of this pair first, or Mix would go on finding the old one.
    mixes.RemoveAll([&](const SkeletonFile::Mix& mix) { return mix.from == from && mix.to == to; });
    mixes.Add({from, to, duration});
}
