// The notices with one button that any screen may show. Their rows are in Submits.inc.
#pragma once

#include "engine/base/Fields.h"

enum class eTextId : int;
enum class eDialogSize : int;

namespace DialogSubmit {

enum class eType : int {
#define SUBMIT(type, title, message, label, isBlue, size) type,
#include "ui/dialog/Submits.inc"
#undef SUBMIT
};

enum class eButtonLabel : int { CLOSE, OK, GOTO_TITLE, CANCEL, QUIT_APP, RETRY };

struct Param {
    eTextId titleId, messageId;
    eButtonLabel buttonLabelType;
    bool buttonIsBlue;
    eDialogSize dialogSize;
};
const Param& FetchParam(eType type);
eTextId FetchParam(eButtonLabel label);

}
