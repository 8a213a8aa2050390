// Who has done how much in a battle. The party can be saved, and the clan may see it.
#pragma once

#include "data/eBattleCategory.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class DamageBoard;
struct UnitDamageInfo;

class ParamDialogDamageRanking final : public ParamDialogCommonAbstract {
public:
    ParamDialogDamageRanking();

    List<Shared<UnitDamageInfo>> PlayerDamageList, EnemyDamageList;
    List<int> EnemyColorIdList;   // for each enemy, or none at all; 0 is the usual colour
    bool IsEnemyShadowIcon = false;
    bool IsDispSaveMyPartyButton = true;
    bool IsPossessionUnitCheck = false;   // the party was another player's
    eBattleCategory BattleCategory = eBattleCategory::CLAN_BATTLE;
    Action<> PostChatBattlLog;   // shows the battle to the player's clan; null: there is no button for it
    Action<> DeleteLog;          // the same for a report that the player has kept
};

class PartsDialogDamageRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    Ref<DamageBoard> board;
    Ref<CustomUIButton> myPartySaveButton, sendClanChatButton, deleteLogButton;
};
