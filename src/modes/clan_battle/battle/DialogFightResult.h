// How a fight against a boss has ended that many wear down together: the damage is counted up, and after a defeat the boss
// shows what is left of it. After a victory the party cheers there. DialogBossResult and DialogSekaiResult add what their
// modes tell.
#pragma once

#include "ui/dialog/DialogBase.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UIProgressBar;

class DialogFightResult : public DialogBase {
public:
    void OnBackKey() override {}   // the button leads on
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;
    virtual void OnClickNextButton() = 0;

    void SetWon(bool isVictory);
    void updateHpGauge(int64_t life, int64_t fullLife);

    Ref<Animator> dialogAnimator;
    Ref<SceneObject> resultSign, bossInfo;   // not after a victory
    Ref<CustomUILabel> nameLabel, hpLabel, damageLabel, damageParcentLabel;
    Ref<UIProgressBar> hpSlider;
    Ref<CustomUIButton> nextButton, reportButton;

    int64_t countDamage = 0;   // to which it is counted up

private:
    Routine CountUp();

    bool isWon = false;
};
