// What a label's letters are drawn with. A bitmap font has them in one size only, and labels stretch them to theirs.
#pragma once

#include "engine/base/Object.h"

class UIFont final : public Object {
public:
    UIFont(int size, bool isBold) : size(size), isBold(isBold) {}

    const int size;   // in pixels; 0 draws them in every size
    const bool isBold;
};
