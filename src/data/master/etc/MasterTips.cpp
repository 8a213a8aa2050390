/*
 * Finds a comic by its unit and number, or by both packed into one integer.
 */
#include "data/master/etc/MasterTips.h"

MasterTips::Row MasterTips::GetTipsData(int64_t createTipsId)
{
    // The low 30 bits are the unit, the next 20 the number: 2147483748 is unit 100, number 2.
    return getTipsData(createTipsId & 0x3FFFFFFF, createTipsId >> 30 & 0xFFFFF);
}

MasterTips::Row MasterTips::getTipsData(int unitId, int tipsIndex)
{
    for (auto tips : dictionary())
        if (tips->value == unitId && tips->tips_index == tipsIndex)
            return tips;
    return nullptr;
}
