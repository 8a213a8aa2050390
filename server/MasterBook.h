// The master data, for what the server decides by it: the same file that players download.
#pragma once

#include "data/InventoryInfo.h"
#include "engine/database/DBProxy.h"

struct EquipSlot;
struct UserInfo;

struct MasterBook {
    MasterBook();   // an error when the build hasn't made the file

    int NumberOf(const std::string& question, int value);   // the first number of the answer, or 0
    static InventoryInfo RewardIn(const Query& row, int column = 0);   // its type, id and number, from this column on

    List<EquipSlot> EquipmentOf(int unitId, int rank);   // empty when there is no such rank
    int MaxStamina(int teamLevel);
    void AddExperience(UserInfo& user, int exp);   // each level that he reaches also gives him stamina

    DBProxy master;
};
