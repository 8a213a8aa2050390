// How a fight against a boss of the clan's battle has ended: what it has lost, and the score that this brings. A
// rehearsal can be kept.
#pragma once

#include "ui/dialog/DialogBase.h"

class Animator;
class BattleManager;
class CustomUIButton;
class CustomUILabel;
class PartsBossTotalDamage;
class UIProgressBar;
enum class eBattleResult : int;

class DialogBossResult final : public DialogBase {
public:
    void Initialize(BattleManager& battle);
    void OnBackKey() override {}   // the button leads on
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void startShow() override;

private:
    struct Score {
        int damage = 0, points = 0, gold = 0;
        double coefficient = 1;
    };
    Score ScoreOfBattle() const;
    void setClanBattleParam();
    void updateHpGauge(int life, int fullLife);
    Routine CountUp();
    void OnClickNextButton();

    Ref<Animator> dialogAnimator;
    Ref<SceneObject> resultSign, bossInfo;   // not after a victory, where the party cheers
    Ref<CustomUILabel> nameLabel, hpLabel, damageLabel, damageParcentLabel, scoreRateLabel, manaLabel;
    Ref<UIProgressBar> hpSlider;
    Ref<PartsBossTotalDamage> partsBossTotalDamage;
    Ref<SceneObject> clanBattleRehearsalObject;
    Ref<CustomUIButton> nextButton, reportButton, savePartyButton, sendClanChatButton, saveMyLogButton;

    bool isWon = false;
    int countDamage = 0;   // the score, which is counted up to
};

// A rehearsal's is reckoned here, as the server would.
int ClanBattleScoreOf(int damage, double coefficient);

namespace Dialogs {

void OpenBossResult(BattleManager& battle, eBattleResult result);

}
