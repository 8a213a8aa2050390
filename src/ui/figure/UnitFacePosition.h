// Where the faces of units lie in their pictures, layer by layer.
#pragma once

#include "engine/base/Dictionary.h"
#include "engine/base/List.h"
#include "engine/base/Math.h"

class UnitFacePosition {
public:
    enum class Columns { LAYER, POS_X, POS_Y, WIDTH, HEIGHT };

    void SetCharaFacePosition(int unitId, const List<List<std::string>>& rows);   // once a unit, in the layers' order
    Rect GetCharaFacePosition(int unitId, int layer) const;                       // empty when there is none

private:
    Dictionary<int, Dictionary<int, Rect>> unitFacePositionDictionary;
};
