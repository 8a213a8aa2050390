/*
 * Looks up the fixed contents of confirm and submit dialogs and the texts of button labels, using
 * an enum value, cast to int, as the index into a constexpr table.
 */
#include "core/text/TextId.h"
#include "ui/dialog/DialogConfirm.h"
#include "ui/dialog/DialogSubmit.h"
#include "ui/dialog/PartsDialogCommonText.h"

const DialogConfirm::Param& DialogConfirm::FetchParam(eType type)
{
    // The expansion drops type, so a row is found by its place alone: the rows of Confirms.inc
    // must stand in the order of eType's values.
    static constexpr Param PARAMS[] = {
#define CONFIRM(type, title, message, ok, firstCaution, secondCaution)                                                 \
    {eTextId::title, eTextId::message, eTextId::ok, eTextId::firstCaution, eTextId::secondCaution},
#include "ui/dialog/Confirms.inc"
#undef CONFIRM
    };
    return PARAMS[static_cast<int>(type)];
}

const DialogSubmit::Param& DialogSubmit::FetchParam(eType type)
{
    static constexpr Param PARAMS[] = {
#define SUBMIT(type, title, message, label, isBlue, size)                                                              \
    {eTextId::title, eTextId::message, eButtonLabel::label, isBlue, eDialogSize::size},
#include "ui/dialog/Submits.inc"
#undef SUBMIT
    };
    return PARAMS[static_cast<int>(type)];
}

eTextId DialogSubmit::FetchParam(eButtonLabel label)
{
    // Found by place as well: a new eButtonLabel needs its text at the same position here.
    static constexpr eTextId TEXTS[] = {
        eTextId::CLOSE,              // CLOSE
        eTextId::OK,                 // OK
        eTextId::SYSTEM_TEXT_0006,   // GOTO_TITLE
        eTextId::CANCEL,             // CANCEL
        eTextId::QUIT_APPLICATION,   // QUIT_APP
        eTextId::SYSTEM_TEXT_0012,   // RETRY
    };
    return TEXTS[static_cast<int>(label)];
}
