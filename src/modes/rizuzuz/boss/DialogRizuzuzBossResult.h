// How a fight against a boss of an event has ended: what he has lost, and what that was worth. A victory leads on to
// its rewards; a defeat tells what is left of him. From both the player can fight him again.
#pragma once

#include "modes/clan_battle/battle/DialogFightResult.h"

class BattleManager;
class PartsQuestResultLater;
class UnitCtrl;
enum class eBattleResult : int;

class DialogRizuzuzBossResult final : public DialogFightResult {
public:
    void Initialize(BattleManager& battle);
    void Fields(FieldList& list) override;

protected:
    void Init() override;
    void ShowVictory() override;
    void HideVictory() override;
    void ShowDefeat() override;
    void OnCheered() override;

private:
    void UsePlate(const SceneObject& shown);
    void ShowResult();
    void ShowBoss(const UnitCtrl& boss);
    void setSpecialBattle(int currentHp);
    void ShowAim();
    void ShowCourtier(const UnitCtrl& enemy);
    void OnClickNextButton() override;
    void OpenLaterPage();
    void UpdateWays() const;
    void OnRewardsShown();
    void onClickRematchButton();
    void Leave() const;

    Ref<CustomUILabel> manaLabel, bossChallengeNumLabel;
    Ref<CustomUIButton> rematchButton, myPartySaveButton;
    Ref<SceneObject> content, partsLaterParent, resultParent;
    Ref<SceneObject> plate, wonPlate;   // what the fight has brought
    Ref<SceneObject> specialBattleRoot;
    Ref<CustomUILabel> specialBattleModeLabel, specialBattleTypeLabel;
    Ref<SceneObject> specialBattleAimParent;

    Ref<BattleManager> battle;
    Ref<SceneObject> ownSign;   // of the event
    List<Ref<SceneObject>> specialBattleAim;
    Ref<PartsQuestResultLater> partsLater;   // of a victory
};

namespace Dialogs {

void OpenRizuzuzBossResult(BattleManager& battle, eBattleResult result);

}
