// How a fight against a boss of the clan's battle has ended: what it has lost, and the score that this brings. A
// rehearsal can be kept.
#pragma once

#include "modes/clan_battle/battle/DialogFightResult.h"

class BattleManager;
class PartsBossTotalDamage;
enum class eBattleResult : int;

class DialogBossResult final : public DialogFightResult {
public:
    void Initialize(BattleManager& battle);
    void Fields(FieldList& list) override;

protected:
    void Init() override;

private:
    struct Score {
        int damage = 0, points = 0, gold = 0;
        double coefficient = 1;
    };
    Score ScoreOfBattle() const;
    void setClanBattleParam();
    void OnClickNextButton() override;

    Ref<CustomUILabel> scoreRateLabel, manaLabel;
    Ref<PartsBossTotalDamage> partsBossTotalDamage;
    Ref<SceneObject> clanBattleRehearsalObject;
    Ref<CustomUIButton> savePartyButton, sendClanChatButton, saveMyLogButton;
};

// A rehearsal's is reckoned here, as the server would.
int ClanBattleScoreOf(int damage, double coefficient);

namespace Dialogs {

void OpenBossResult(BattleManager& battle, eBattleResult result);

}
