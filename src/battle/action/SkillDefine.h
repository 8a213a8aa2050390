// Which class carries out which kind of action. A new kind is a new row of the table in the source file.
#pragma once

#include "battle/action/ActionParameter.h"

namespace SkillDefine {

Shared<ActionParameter> CreateAction(eActionType type);   // empty for a kind that nobody carries out

// What becomes of a union burst that only serves its owner when he is a partner's and leaves afterwards: it serves the
// foremost of those who fight (FORWERD), it keeps him on the field and so serves himself (REMAIN), or neither.
enum class eCoopOwnerBehaviour { FORWERD, REMAIN, NONE };
eCoopOwnerBehaviour SkillActionCoopOwner(eActionType type);

}
