// One unit: what it can do, sweets that give it experience, its equipment, and the memories for its next star. Sweets
// that are chosen show at once how far it would come. The arrows lead through the list from which the player came.
#pragma once

#include "engine/base/Dictionary.h"
#include "outgame/item/ItemIconRow.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class CustomUILabel;
class PartsEquipment;
class PartsStarControl;
class TabObject;
class UIProgressBar;
class UnitRarityUp;

class ViewUnitDetail final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override { callbackFinishView(); }
    void Fields(FieldList& list) override;

private:
    void GoOnLooking();
    void ShowUnit(int newUnitId);
    void Turn(int step);
    void ShowStatus();
    void ShowSweets();
    void ChooseSweet(int itemId);
    void LevelUp();
    void OnGrown();
    enum { LEVEL_TAB, EQUIPMENT_TAB, STARS_TAB };
    void SelectTab(int tab);
    int ChosenExp() const;
    int LevelWithChosen() const;   // no unit rises above the player

    Ref<CustomUILabel> unitNameLabel, levelLabel, nextExpLabel;
    Ref<PartsStarControl> rarityStars;
    Ref<UIProgressBar> nextExpBar;
    Ref<CustomUILabel> powerLabel, hpLabel, atkLabel, matLabel, defLabel, mdefLabel;
    Ref<SceneObject> sweetParent, noItemCautionNode;
    Ref<CustomUIButton> levelUpButton, resetButton, profileButton, leftButton, rightButton;

    Ref<TabObject> tabObject;
    Ref<SceneObject> growth;
    Ref<PartsEquipment> equipment;
    Ref<UnitRarityUp> rarityUp;

    bool isAfterBattle = false;
    int unitId = 0;
    ItemIconRow sweets;
    Dictionary<int, int> chosen;   // how many of each item
};
