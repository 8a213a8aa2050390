// The list of all units: those whom the player has, before them whoever can come to him now, and behind them all others.
// A tap leads to a unit's own screen, or shows what brings her.
#pragma once

#include "core/ManagerSingleton.h"
#include "outgame/unit/UnitListPlate.h"
#include "ui/widget/CustomUIScrollContentController.h"

class PartsOrderButton;
class PartsSortButton;
class TabObject;
enum class eTextId : int;

class PartsUnitPlateController final : public CustomUIScrollContentController, private ManagerReferences {
public:
    using UnitPlateType = UnitListPlate::UnitPlateType;

    void Init();
    void Sort();   // anew, from what the player has now
    Ref<CustomUIButton> TutorialUnitButton() const { return tutorialUnitButton; }
    void Fields(FieldList& list) override;

private:
    struct Row {
        eTextId title;   // NONE: units
        UnitListPlates::Units units;
    };

    void callbackContentSetData(const ScrollContents& contents, int dataIndex) override;
    void AddRows(const List<UnitListPlates::Unit>& units);
    int FirstShownRow() const;
    void FindTutorialUnit(const UnitListPlates& line, const Row& row);

    void onClickPositionTab(int tab);
    void onOrderButton();
    void onSortButton();
    void onUnitPlateClicked(int unitId);
    void onUngetUnitPlateClicked(int unitId, UnitPlateType type);

    Ref<TabObject> positionTab;
    Ref<PartsOrderButton> orderButton;
    Ref<PartsSortButton> sortButton;
    Ref<CustomUIButton> myPartyButton;

    UnitSort::Order order;
    List<Row> sortUnitParamList;
    Ref<CustomUIButton> tutorialUnitButton;
};
