// After a floor was won: which one, what everybody has done, the party to be saved, and the way back to the others.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class CustomUIButton;
class CustomUILabel;

class PartsDungeonWin final : public Component {
public:
    void Initialize();
    void StartAnimation();
    void Fields(FieldList& list) override;

private:
    Routine ShowButtons();

    Ref<Animator> buttonAnimator;
    Ref<CustomUILabel> dungeonFloorDisplayLabel;
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton;
};
