// What the edits have in common that choose a single unit: a tap on another one takes the place of the first.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"

class PartsPartyEditOneUnit : public PartsCommonPartyEditAbstract {
protected:
    PartsPartyEditOneUnit() : PartsCommonPartyEditAbstract(ePartyEdit::UNIT) {}

    void onClickScrollViewUnitIcon(UnitIcon& icon) override;
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;

    int ChosenUnitId() { return nowPartyUnitIdList().IsEmpty() ? 0 : nowPartyUnitIdList()[0]; }
};
