// The ids of all dialogs, how they open and what sound that makes.
#pragma once

#include "engine/base/Fields.h"

enum class eResourceId : int;
enum class eSE : int;

enum class eDialogId : int {
    NONE = -1,
#define DIALOG(id, resource) id,
#include "ui/dialog/Dialogs.inc"
#undef DIALOG
    MAX,
};
const EnumNames& NamesOf(eDialogId);

// Dialogs of a higher level lie over all of a lower one. The highest has room for one, and no place on the stack.
enum class eDialogDepthLevel : int { MIN, FRONT, SUPER_FRONT, MAX };

// NORMAL grows and fades in; ALPHA_ONLY fades in. The others are there at once, IGNORE_ALPHA without waiting for the frame
// rate to settle.
NAMED_ENUM(eDialogOpen, NORMAL, NONE, IGNORE_ALPHA, IGNORE_BG, ALPHA_ONLY)

NAMED_ENUM(eDialogOpenSe, DEFAULT, PRODUCT_UP, PROMOTION_RESULT, NONE, WINDOW_MOVE, BUY, SHOP_OPEN, LIKE_ROOM, RECIEVE_GIFT)

namespace DialogDefine {

eResourceId ResourceOf(eDialogId id);   // an id that is never opened is an error
eSE SoundOf(eDialogOpenSe sound);

}
