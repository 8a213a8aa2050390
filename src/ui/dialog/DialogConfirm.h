// The questions that any screen may ask. Their rows are in Confirms.inc.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;

namespace DialogConfirm {

enum class eType : int {
#define CONFIRM(type, title, message, ok, firstCaution, secondCaution) type,
#include "ui/dialog/Confirms.inc"
#undef CONFIRM
};

struct Param {
    eTextId titleId, messageId, okId, firstCautionId, secondCautionId;
};
const Param& FetchParam(eType type);

}
