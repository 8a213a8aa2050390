/*
 * Names the members with which each record of a skeleton or motion file is read and written, and
 * marks those that may be missing; the JSON of a figure and the packed bodies of SkeletonBinary
 * both hold these records.
 */
#include "engine/skeleton/SkeletonFile.h"

// The index of a track and the whole order of an Order aren't listed: SkeletonData::AddAnimation
// works them out for the skeleton at hand.
FIELDS(SkeletonAnimation::BoneTrack, bone, Optional(rotate), Optional(move), Optional(scale))
FIELDS(SkeletonAnimation::Shown, Optional(time), Optional(name))
FIELDS(SkeletonAnimation::SlotTrack, slot, Optional(color), Optional(attachments))
FIELDS(SkeletonAnimation::Order, Optional(time), Optional(slots))
FIELDS(SkeletonAnimation::Event, Optional(time), name, Optional(number), Optional(value))
FIELDS(SkeletonAnimation, name, Optional(duration), Optional(bones), Optional(slots), Optional(orders),
       Optional(events))

FIELDS(SkeletonFile::Bone, name, Optional(parent), Optional(x), Optional(y), Optional(rotation), Optional(scaleX),
       Optional(scaleY))
FIELDS(SkeletonFile::Slot, name, bone, Optional(attachment), Optional(color))
FIELDS(SkeletonFile::Attachment, slot, name, Optional(region), Optional(x), Optional(y), Optional(rotation),
       Optional(scaleX), Optional(scaleY), Optional(box))
FIELDS(SkeletonFile::Skin, name, Optional(attachments))
FIELDS(SkeletonFile::Region, name, x, y, width, height, Optional(offsetX), Optional(offsetY))
FIELDS(SkeletonFile::Mix, from, to, duration)
FIELDS(SkeletonFile, Optional(width), Optional(height), Optional(density), Optional(regions), Optional(bones),
       Optional(slots), Optional(skins), Optional(mixes), Optional(mix), Optional(animations))
