// The party that waits for the one that is being chosen.
#pragma once

#include "engine/base/Callback.h"
#include "engine/scene/Component.h"

class CustomUILabel;
class PartsPartyEditUnitIconsPlate;
class UnitIcon;
struct GrandArenaSearchOpponent;
struct SearchOpponent;
struct TowerUnit;
struct UnitDataForView;

class PartsPartyEditEnemyPlate final : public Component {
public:
    static constexpr int MASK_ID = 2;   // the unit of an opponent who hides his party

    void Init(const Shared<SearchOpponent>& opponent);
    void Init(const Shared<GrandArenaSearchOpponent>& opponent);
    void Init(const List<Shared<TowerUnit>>& newMonsters);   // of an extra floor of the tower
    void SetParty(int number);   // 0 is the only one
    Action<UnitIcon&, const Shared<UnitDataForView>&> onLongPressUnitIconCallback;

    void Fields(FieldList& list) override;

private:
    void CreateIcons();
    void ShowMonsters();
    void Show(const List<Shared<UnitDataForView>>& units, int number);

    Ref<CustomUILabel> labelTitle, labelAllPowerNum;
    Ref<PartsPartyEditUnitIconsPlate> unitIconsPlate;
    List<Ref<UnitIcon>> unitIconArray;
    List<List<Shared<UnitDataForView>>> parties;   // from 0, or from 1
    List<Shared<TowerUnit>> monsters;
    bool isOther = false;                          // not the player's own
};
