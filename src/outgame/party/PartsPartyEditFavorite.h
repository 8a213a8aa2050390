// Chooses the one unit whom other players see beside the player's name.
#pragma once

#include "outgame/party/PartsPartyEditOneUnit.h"

class PartsPartyEditFavorite final : public PartsPartyEditOneUnit {
public:
    void OnClickDecide() override;

protected:
    void onInit() override;
};
