#include "server/MasterBook.h"

#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/UserRecords.h"

#include <filesystem>

MasterBook::MasterBook()
{
    auto program = std::filesystem::read_symlink("/proc/self/exe");
    if (!master.Open(program.parent_path() / "content/master.mdb"))
        throw DatabaseError("the server has no master data");
}

int MasterBook::NumberOf(const std::string& question, int value)
{
    Query row = master.Query(question + std::to_string(value));
    return row.Step() ? row.GetInt(0) : 0;
}

InventoryInfo MasterBook::RewardIn(const Query& row, int column)
{
    int count = row.GetInt(column + 2);
    return {.Id = row.GetInt(column + 1),
            .Type = static_cast<eInventoryType>(row.GetInt(column)),
            .Count = count,
            .Received = count};
}

List<EquipSlot> MasterBook::EquipmentOf(int unitId, int rank)
{
    Query row = master.Query("SELECT equip_slot_1, equip_slot_2, equip_slot_3, equip_slot_4, equip_slot_5, equip_slot_6"
                             " FROM unit_promotion WHERE unit_id = " +
                             std::to_string(unitId) + " AND promotion_level = " + std::to_string(rank));
    List<EquipSlot> slots;
    if (row.Step())
        for (int i = 0; i < UnitDefine::EQUIP_MAX_SLOT_NUM; i++)
            slots.Add({.Id = row.GetInt(i)});
    return slots;
}

int MasterBook::MaxStamina(int teamLevel)
{
    return NumberOf("SELECT max_stamina FROM experience_team WHERE team_level = ", teamLevel);
}

void MasterBook::AddExperience(UserInfo& user, int exp)
{
    user.TeamExp += exp;
    int level = NumberOf("SELECT MAX(team_level) FROM experience_team WHERE total_exp <= ", user.TeamExp);
    while (user.TeamLevel < level)
        user.UserStamina +=
            NumberOf("SELECT recover_stamina_count FROM experience_team WHERE team_level = ", ++user.TeamLevel);
    if (user.UserStamina >= MaxStamina(user.TeamLevel))
        user.StaminaFullRecoveryTime = 0;
}
