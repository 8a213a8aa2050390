/*
 * Gives a profile's name without its version text, which TextUtil cuts off.
 */
#include "data/master/unit/MasterUnitProfile.h"

#include "core/text/TextUtil.h"

std::string Master::UnitProfile::UnitNameOnly() const { return TextUtil::DeleteVersionText(unit_name); }
