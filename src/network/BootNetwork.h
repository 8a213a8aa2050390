// Tells the rest of the program that requests can be made, and whether the server let this start of the game begin.
#pragma once

#include "engine/scene/Component.h"

class BootNetwork final : public Component {
public:
    void Fields(FieldList& list) override;

    Routine SetupNetwork();   // logs in, unless that is done
    bool IsDoneGameStartCheck = false;

private:
    void Start() override;
    Routine Boot();

    bool autoSetup = false;   // otherwise the title logs in, once the player has accepted the terms
};
