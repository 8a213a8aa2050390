// The player's stamina, what something leaves of it, and how long the next point takes. It stands beside whatever has a
// price, and follows the stamina by itself:
//
//     staminaDisplay->Initialize(quest.stamina);
#pragma once

#include "engine/scene/Component.h"

class CustomUILabel;

class PartsQuestStaminaDisplay final : public Component {
public:
    void Initialize(int cost);   // again, for another price
    void Deactivate();           // nothing is for sale

    bool staminaLess() const { return currentUserStamina < costStamina; }   // he has too little

    void Fields(FieldList& list) override;

private:
    void OnEnable() override;
    void SetupStaminaUpdate();
    void updateStaminaInfo();

    Ref<CustomUILabel> beforeStaminaLabel, afterStaminaLabel, restTimeForStaminaRecover;
    int costStamina = 0;
    int currentUserStamina = 0;
    bool isActive = false;
    Routine countdown;
};
