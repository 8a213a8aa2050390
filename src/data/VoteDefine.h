// The times of a vote: first the players vote, then the votes are counted, then the result is shown.
#pragma once

#include "engine/base/Fields.h"

namespace VoteDefine {

NAMED_ENUM(eVotePeriodType, CLOSE = -1, ALL, VOTE, AGGREGATE, RESULT)

}
