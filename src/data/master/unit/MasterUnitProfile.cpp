#include "data/master/unit/MasterUnitProfile.h"

#include "ui/text/TextUtil.h"

std::string Master::UnitProfile::UnitNameOnly() const { return TextUtil::DeleteVersionText(unit_name); }
