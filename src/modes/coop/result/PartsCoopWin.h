// After a co-op quest was won, before the rewards: a moment with the others.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class Animator;
class BattleManager;
class CustomUIButton;

class PartsCoopWin final : public Component {
public:
    void Initialize(BattleManager& battle);
    void StartAnimation();

    Action<> onNext;   // by the button, or because the lobby is over

    void Fields(FieldList& list) override;

private:
    Routine ShowButtons();
    void GoOn();

    Ref<Animator> buttonAnimator;
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton;
    Ref<BattleManager> battleManager;
};
