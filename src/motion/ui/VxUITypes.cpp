/*
 * Turns a widget's direction into a vector and a key's direction into a step.
 */
#include "motion/ui/VxUITypes.h"

VxUIDirectionTypes GetDirectionType(Vector3 start, Vector3 end)
{
    Vector3 way = end - start;
    // Steeper than 30 degrees counts as vertical: (10, 6) does, as 6 exceeds half of 11.66.
    if (std::abs(way.y) > way.Length() * 0.5f)
        return way.y > 0 ? VxUIDirectionTypes::BottomToTop : VxUIDirectionTypes::TopToButtom;
    return way.x < 0 ? VxUIDirectionTypes::RightToLeft : VxUIDirectionTypes::LeftToRight;
}

Vector3 GetDirectionVector(VxUIDirectionTypes type)
{
    // In the order of the enum.
    static constexpr Vector3 VECTORS[] = {{}, {0, -1}, {0, 1}, {1, 0}, {-1, 0}, {}};
    return VECTORS[static_cast<int>(type)];
}

int GetStep(VxUIDirectionTypes type, VxUIInputDirectionTypes key)
{
    return static_cast<int>(Dot(GetDirectionVector(type), VxCommon::GetInputDirectionVector(key)));   // slanted ones: 0
}
