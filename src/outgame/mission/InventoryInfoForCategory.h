// A row in a list of rewards by kinds: the name of a kind, or one of its rewards.
#pragma once

#include "data/InventoryInfo.h"

struct InventoryInfoForCategory {
    void SetTitle(const std::string& title)
    {
        IsTitle = true;
        TitleText = title;
    }
    void SetInventoryInfo(const ::InventoryInfo& inventoryInfo)
    {
        IsTitle = false;
        InventoryInfo = inventoryInfo;
    }

    bool IsTitle = false;
    std::string TitleText;
    ::InventoryInfo InventoryInfo;
};
