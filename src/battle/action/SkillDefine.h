// Which class carries out which kind of action. A new kind is a new row of the table in the source file.
#pragma once

#include "battle/action/ActionParameter.h"

namespace SkillDefine {

Shared<ActionParameter> CreateAction(eActionType type);   // empty for a kind that nobody carries out

}
