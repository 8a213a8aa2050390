// Chooses who lives on each floor of the room. A character appears only once in it.
#pragma once

#include "outgame/party/PartsCommonPartyEditAbstract.h"

class PartsPartyEditRoom final : public PartsCommonPartyEditAbstract {
public:
    PartsPartyEditRoom() : PartsCommonPartyEditAbstract(ePartyEdit::ROOM) {}
    void Init(int releaseFloorNum, int defaultFloorNum);   // floors are counted from 1

    void OnClickDecide() override;

protected:
    void onInit() override;
    void onClickScrollViewUnitIcon(UnitIcon& icon) override;
    void onUpdateUnitIcon(int index, UnitIcon& icon) override;
    void updateDecideButton() override;

private:
    void onSelectPlate(int index);

    int releaseFloorNum = 1, defaultFloorNum = 1;
    Dictionary<ePartyType, eSelectParty> floors;   // those that are open
};
