// After a victory in the arena: what everybody has done, the party to be saved, and the way back.
#pragma once

#include "engine/scene/Component.h"

class Animator;
class BattleManager;
class CustomUIButton;

class PartsArenaWin final : public Component {
public:
    void Initialize(BattleManager& battle);
    void StartAnimation();
    void Fields(FieldList& list) override;

private:
    Routine ShowButtons();

    Ref<Animator> buttonAnimator;
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton, postToClanChatButton;
};
