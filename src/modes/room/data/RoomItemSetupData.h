// How an item is put together, from its data asset: its one or two pictures, where they lie for each level, what of
// them can be touched, and where characters stand to use it.
#pragma once

#include "modes/room/data/RoomItemAnimeData.h"

class RoomItemSetupData final : public Object {
public:
    void Fields(FieldList& list);

    NAMED_ENUM_IN_CLASS(Invert, None, R, L)   // which half of a picture that was drawn for both sides

    struct PartsData {
        void Fields(FieldList& list);

        bool isExist = false;
        bool isSkeleton = false;   // a figure, not a picture
        bool isReverse = false;    // with a drawing of its own for the left side
    };
    // In pixels: the picture as it was drawn, and what of it is left without its empty edges
    struct OffsetData {
        void Fields(FieldList& list);

        int level = 0;
        Invert invert = Invert::None;
        int originX = 0, originY = 0, originW = 0, originH = 0;
        int resizeX = 0, resizeY = 0, resizeW = 0, resizeH = 0;
    };
    struct CollisionData {
        void Fields(FieldList& list);

        int level = 0;
        List<Vector2> pointArray;   // around what is seen, from the middle of the item's footprint
    };

    const OffsetData* SearchOffsetDataByLevel(int level, Invert invert) const;   // or null
    const CollisionData& SearchCollisionDataByLevel(int level) const;            // without points: can't be touched
    std::string GetTouchAnimeName() const;                                       // one of several, by chance
    bool IsAnime() const { return !startAnimePosList.IsEmpty(); }                // characters use it

    RoomDefine::eDrawParts drawParts = RoomDefine::eDrawParts::Base;
    bool isRug = false;   // people walk over it
    PartsData basePartsData, frontPartsData;
    int touchAnimeMax = 0;              // so many motions answer a tap
    List<RoomPos> startAnimePosList;    // where characters begin to use it, from its own cell
    int animeId = 0;
    int syncAnimeId = -1, syncAnimeIndex = -1;   // items that move together
    bool isReversePos = false;          // it can be used from the other side, too
    RoomItemAnimeData animeData;
    List<OffsetData> offsetList;
    List<CollisionData> collisionList;
};
