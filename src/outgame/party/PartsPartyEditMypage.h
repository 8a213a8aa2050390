// Chooses the favourites who stand on the home screen, in the order in which they are tapped.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"

class PartsPartyEditMypage final : public PartsCommonPartyEditAbstract {
public:
    PartsPartyEditMypage() : PartsCommonPartyEditAbstract(ePartyEdit::MY_PAGE) {}

    void OnClickDecide() override;

protected:
    void onInit() override;
    void onClickScrollViewUnitIcon(UnitIcon& icon) override;
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;
};
