// What the unit's own screen shows, also when it is returned to.
#pragma once

#include "engine/base/Fields.h"

NAMED_ENUM(eUnitDetailStatus, EQUIPMENTS, LV, SKILL, EVOLUTION, UNIQUE_EQUIPMENT, EQUIP_ENCHANT, UNIT_RELEASE,
           UNIQUE_EQUIP_ENCHANT, UNIQUE_EQUIP_RANKUP, NONE)
