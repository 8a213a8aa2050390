// Chooses the character on the player's card, which saves it itself.
#pragma once

#include "outgame/party/PartsPartyEditOneUnit.h"

class PartsPartyEditSelectChara final : public PartsPartyEditOneUnit {
public:
    void SetCurrentId(int unitId);
    void SetSelectCharaId(Action<int> callback) { updateSelectCharaID = std::move(callback); }

    void OnClickDecide() override;

protected:
    void onInit() override;

private:
    Action<int> updateSelectCharaID;
};
