// Where a world's areas lie.
#pragma once

#include "engine/base/List.h"
#include "engine/scene/Class.h"

struct ScrollOffsetData {
    float rightOffset = 0, leftOffset = 0;   // how much farther the camera may be dragged

    void Fields(FieldList& list);
};

struct PointData {
    int areaId = 0;
    Vector3 pos;
    int iconType = 0;

    void Fields(FieldList& list);
};

class WorldMapPointData final : public Object {
public:
    List<PointData> DataList, HardDataList;   // in the order of the areas
    List<ScrollOffsetData> ScrollOffsetDataList;

    void Fields(FieldList& list);
};
