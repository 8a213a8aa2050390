/*
 * Makes unit rows out of enemy rows, so that enemies can be looked up in the unit table too.
 */
#include "data/master/unit/MasterUnitData.h"

#include "core/text/TextUtil.h"
#include "data/master/unit/MasterUnitEnemyData.h"

std::string Master::UnitData::UnitNameOnly() const { return TextUtil::DeleteVersionText(UnitName); }

void MasterUnitEnemyData::SetUp(MasterUnitData& units)
{
    for (auto enemy : dictionary()) {
        // Fields that aren't set below keep their defaults.
        Master::UnitData unit;
        unit.UnitId = enemy->unit_id;
        unit.UnitName = enemy->unit_name;
        unit.PrefabId = enemy->prefab_id;
        unit.MotionType = enemy->motion_type;
        unit.SeType = enemy->se_type;
        unit.MoveSpeed = enemy->move_speed;
        unit.SearchAreaWidth = enemy->search_area_width;
        unit.AtkType = enemy->atk_type;
        unit.AtkCastTime = enemy->normal_atk_cast_time;
        unit.CutIn1 = enemy->cutin;
        unit.VisualChangeFlag = enemy->visual_change_flag;
        unit.Comment = enemy->comment;
        // A key that is there already is an error, so this runs once, and no enemy may share its
        // id with a unit.
        units.Add(unit);
    }
}
