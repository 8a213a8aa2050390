// Who has done how much in a battle, on both sides, the strongest first.
#pragma once

#include "data/eBattleCategory.h"
#include "ui/dialog/ParamDialogCommonAbstract.h"
#include "ui/dialog/PartsDialogAbstract.h"

class CustomUIButton;
class CustomUILabel;
class PartsGivenDamagePlate;
class UnitIcon;
struct UnitDamageInfo;

class ParamDialogDamageRanking final : public ParamDialogCommonAbstract {
public:
    ParamDialogDamageRanking();

    int MaxDamage() const;   // of both sides

    List<Shared<UnitDamageInfo>> PlayerDamageList, EnemyDamageList;
    List<int> EnemyColorIdList;   // for each enemy, or none at all; 0 is the usual colour
    bool IsEnemyShadowIcon = false;
    bool IsDispSaveMyPartyButton = true;
    bool IsPossessionUnitCheck = false;   // the party was another player's
    eBattleCategory BattleCategory = eBattleCategory::CLAN_BATTLE;
};

class PartsDialogDamageRanking final : public PartsDialogAbstract {
public:
    void InitializeParam(Shared<ParamDialogCommonAbstract> param) override;
    void StartShow() override;
    void Fields(FieldList& list) override;

private:
    void CreateIcons(const List<Ref<SceneObject>>& places, List<Ref<UnitIcon>>& icons);

    Ref<CustomUILabel> playerName, enemyName;
    List<Ref<PartsGivenDamagePlate>> partsGivenDamagePlatePlayer, partsGivenDamagePlateEnemy;
    List<Ref<SceneObject>> myUnitIconPoses, opponentUnitIconPoses;
    Ref<CustomUIButton> myPartySaveButton;

    List<Ref<UnitIcon>> myUnitIcons, opponentUnitIcons;
    List<Shared<UnitDamageInfo>> players, enemies;   // in their order
    int maxDamage = 0;
};
