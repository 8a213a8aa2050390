// Who has done how much in a battle, on both sides, the strongest first.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class PartsGivenDamagePlate;
class UISprite;
class UnitIcon;
struct UnitDamageInfo;

class DamageBoard final : public Component {
public:
    // A colour for each enemy, or none at all; 0 is the usual one. The bars stay empty until they are let grow.
    void Show(const List<Shared<UnitDamageInfo>>& players, const List<Shared<UnitDamageInfo>>& enemies,
              const List<int>& enemyColorIds, bool isEnemyShadow);
    void ShowDamages(bool isGrowing);

    static int HeightFor(int playerCount, int enemyCount);
    const List<Shared<UnitDamageInfo>>& Players() const { return players; }

    void Fields(FieldList& list) override;

private:
    void CreateIcons(const List<Ref<SceneObject>>& places, List<Ref<UnitIcon>>& icons);

    Ref<UISprite> playerPanel, enemyPanel;
    Ref<CustomUILabel> playerName, enemyName;
    List<Ref<PartsGivenDamagePlate>> partsGivenDamagePlatePlayer, partsGivenDamagePlateEnemy;
    List<Ref<SceneObject>> myUnitIconPoses, opponentUnitIconPoses;

    List<Ref<UnitIcon>> myUnitIcons, opponentUnitIcons;
    List<Shared<UnitDamageInfo>> players, enemies;   // in their order
    int maxDamage = 0;                               // of both sides
};
