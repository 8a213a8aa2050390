// How large the moving parts of a battle's background are.
#pragma once

#include "engine/base/Fields.h"

class SkeletonGroundScale final : public Object {
public:
    float Scale = 1;

    void Fields(FieldList& list);
};
