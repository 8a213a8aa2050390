// The master data, for what the server decides by it: the same file that players download.
#pragma once

#include "data/InventoryInfo.h"
#include "engine/database/DBProxy.h"

struct EquipSlot;
struct UnitData;
struct UserChara;
struct UserInfo;

struct MasterBook {
    MasterBook();   // an error when the build hasn't made the file

    int NumberOf(const std::string& question, int value);   // the first number of the answer, or 0
    static std::string Columns(const std::string& pattern, int count);   // N in it becomes 1, 2, 3 ...
    static InventoryInfo RewardIn(const Query& row, int column = 0);   // its type, id and number, from this column on
    static List<InventoryInfo> RewardsIn(const Query& row, int count);   // from the first column on; id 0: none

    List<EquipSlot> EquipmentOf(int unitId, int rank);   // empty when there is no such rank
    static std::string Date(int64_t time);     // as questions have it, in quotes
    static std::string During(int64_t time);   // the condition for rows with a start and an end
    List<int> CampaignsAt(int64_t time, const std::string& condition = "1");   // the ids of those that run then
    int MaxStamina(int teamLevel);
    // Each level that he reaches also gives him stamina. Answers what is too much for the last one.
    int AddExperience(UserInfo& user, int exp);
    void AddExperience(UnitData& unit, int exp, int highestLevel);   // what is too much for that is lost
    void AddBond(UserChara& character, int points, int rarity);      // a unit with more stars can come closer
    Shared<UnitData> Enemy(int enemyId, const std::string& table = "enemy_parameter");   // modes have tables of their own
    Shared<UnitData> Newcomer(int unitId, int stars, int64_t time);   // as strong as somebody who has just come

    DBProxy master;
};
