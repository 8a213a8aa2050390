// How far the still picture of a unit is moved up, so that its face stands where it should.
#pragma once

#include "engine/base/Fields.h"

class StillDisplayOffsetAsset final : public Object {
public:
    static int LoadAndGetOffsetY(int skinId);   // 0 where nothing was set

    int OffsetY = 0;

    void Fields(FieldList& list);
};
