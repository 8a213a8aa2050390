/*
 * Lists the data fields of the item and background assets and answers an item's lookups by level.
 * The two searches treat a miss differently: a missing offset gives null, which callers must check
 * for, whereas the collision search always returns something usable as a reference.
 */
#include "modes/room/data/RoomItemSetupData.h"

#include "core/util/Random.h"
#include "engine/base/Format.h"
#include "modes/room/data/RoomItemBackgroundData.h"

FIELDS(RoomPos, x, y)
FIELDS(RoomItemSetupData, drawParts, isRug, basePartsData, frontPartsData, touchAnimeMax, startAnimePosList, animeId,
       syncAnimeId, syncAnimeIndex, isReversePos, animeData, offsetList, collisionList)
FIELDS(RoomItemSetupData::PartsData, isExist, isSkeleton, isReverse)
FIELDS(RoomItemSetupData::OffsetData, level, invert, originX, originY, originW, originH, resizeX, resizeY, resizeW,
       resizeH)
FIELDS(RoomItemSetupData::CollisionData, level, pointArray)
FIELDS(RoomItemBackgroundData, isHouse, idArray)
FIELDS(RoomItemBackgroundData::Data, id, isAnime)

const RoomItemSetupData::OffsetData* RoomItemSetupData::SearchOffsetDataByLevel(int level, Invert invert) const
{
    for (const OffsetData& offset : offsetList)
        if (offset.level == level && offset.invert == invert)
            return &offset;
    return nullptr;
}

const RoomItemSetupData::CollisionData& RoomItemSetupData::SearchCollisionDataByLevel(int level) const
{
    // Static, because the caller gets a reference that must outlive this call.
    static const CollisionData DUMMY_COLLISION_DATA;
    for (const CollisionData& collision : collisionList)
        if (collision.level == level)
            return collision;
    // A level without an entry of its own uses the first one in the list.
    return collisionList.IsEmpty() ? DUMMY_COLLISION_DATA : collisionList[0];
}

std::string RoomItemSetupData::GetTouchAnimeName() const
{
    // The upper bound is left out of the draw, so 3 motions give the numbers 0 to 2.
    return Format(RoomDefine::ITEM_TOUCH_ANIME_NAME, Random::Global().Int(0, touchAnimeMax));
}
