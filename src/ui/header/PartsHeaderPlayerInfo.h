// What the player has, at the top of the screens: his level, stamina, gold and jewels, each with a way to more. Screens
// have panels of their own, which leave out what doesn't matter there.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUIButton;
class CustomUILabel;
class PartsStaminaCharge;
class RollingNumber;
class UIProgressBar;

class PartsHeaderPlayerInfoSimple : public Component {
public:
    void SetGold(int64_t gold);
    void SetJewel(int64_t jewel);
    void SetTeamLevel(int level, int nowExp, int totalExp);   // a total of 0: there is no higher level
    virtual void SetStamina(int now, int max, int overLimit);
    void SetPressNowTouchArea(Action<Vector3> onPressNow) { pressNowTouchArea = std::move(onPressNow); }

    void Fields(FieldList& list) override;

protected:
    void Wake() override;

private:
    void OnPressNow() { pressNowTouchArea(detailInfoPosition); }

    Ref<CustomUIButton> staminaButton, goldButton, jewelButton;
    Ref<RollingNumber> goldLabel, jewelLabel;
    Ref<CustomUILabel> teamLevelLabel, progressStaminaLabel;
    Ref<UIProgressBar> teamLevelProgressBar, staminaProgressBar;
    Ref<SceneObject> maxStaminaAnimation;   // while it is full
    Ref<CustomUIButton> touchArea;          // tells more while it is held
    Vector3 detailInfoPosition;             // where that is shown
    Action<Vector3> pressNowTouchArea;
};

// Home's
class PartsHeaderPlayerInfo final : public PartsHeaderPlayerInfoSimple {
public:
    void SetStamina(int now, int max, int overLimit) override;

    void Fields(FieldList& list) override;

private:
    Ref<PartsStaminaCharge> staminaCharge;
};

class PartsHeaderPlayerInfoRoom final : public PartsHeaderPlayerInfoSimple {
public:
    void SetCoin(int64_t coin);

    void Fields(FieldList& list) override;

private:
    Ref<RollingNumber> coinLabel;
};
