// The question before a character that a clan mate lends is paid for. A new mode has a line for its own kind of loan.
#pragma once

#include "engine/base/Callback.h"
#include "engine/base/Shared.h"

struct ClanDispatchUnit;
enum class eTextId : int;

struct SupportLoan {
    Shared<ClanDispatchUnit> unit;
    int price = 0;                // in gold; a multiple of its power, or the same for everybody
    bool isLastConfirm = true;    // the battle follows at once
    eTextId alert{};
    bool isCloseBackKey = false;
};

namespace Dialogs {

void OpenSupportUnitConfirm(const SupportLoan& loan, Action<> okCallback, Action<> cancelCallback);
void OpenDungeonSupportUnitConfirmDialog(Action<> okCallback, Action<> cancelCallback);   // for DispatchUnitId

}

// What he costs for one run or battle
int SupportUnitPrice(const ClanDispatchUnit& unit, bool isDungeon);
