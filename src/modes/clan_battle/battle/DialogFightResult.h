// How a fight against a boss has ended that many wear down together: the damage is counted up, and after a defeat the boss
// shows what is left of it. After a victory the party cheers first. DialogBossResult, DialogSekaiResult and
// DialogRizuzuzBossResult add what their modes tell.
#pragma once

#include "ui/dialog/DialogBase.h"

class Animator;
class BattleManager;
class CustomUIButton;
class CustomUILabel;
class DialogVexelPlayer;
class UIProgressBar;

class DialogFightResult : public DialogBase {
public:
    void OnBackKey() override {}   // the button leads on
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;
    virtual void OnClickNextButton() = 0;

    void SetEnd(const BattleManager& ended);   // from which everything else follows
    bool IsWon() const { return isWon; }
    virtual void ShowVictory();   // a sign above the winners
    virtual void HideVictory();
    virtual void ShowDefeat();    // a sign above what else there is to tell
    virtual void OnCheered();     // now it is told what the victory has brought
    void updateHpGauge(int64_t life, int64_t fullLife);

    Ref<Animator> dialogAnimator;
    Ref<SceneObject> resultSign, bossInfo;   // not after a victory
    Ref<CustomUILabel> nameLabel, hpLabel, damageLabel, damageParcentLabel;
    Ref<UIProgressBar> hpSlider;
    Ref<CustomUIButton> nextButton, reportButton;

    int64_t countDamage = 0;   // to which it is counted up

private:
    Routine Cheer();
    Routine CountUp();

    bool isWon = false;
    eResourceId victorySign{};
    Ref<DialogVexelPlayer> victory;
};
