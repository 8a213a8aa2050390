// A floor of the drawn tower, seen from outside: how high it is, whether it can be reached, and what waits there.
#pragma once

#include "engine/scene/Component.h"
#include "modes/tower/TowerFloorData.h"

class CustomUILabel;
class UIGrid;
class UISprite;

class PartsTowerFloorObject final : public Component {
public:
    static constexpr float HEIGHT = 134;   // from one floor to the next
    static constexpr int INVAILD_LINK_FLOOR_NUM = -1;

    // The rate says how far up the tower it is: stone and light change with it.
    void Setup(const TowerFloorData& floor, float rate, bool isExtraMode, bool isExtraCleared);
    void Off();   // it shows no floor
    int LinkFloorNum() const { return linkFloorNum; }

    void Fields(FieldList& list) override;

private:
    void ShowNumber(const TowerFloorData& floor);
    void ShowState(const TowerFloorData& floor, bool isExtraView, bool isExtraCleared);
    void ShowStone(const TowerFloorData& floor, float rate);

    Ref<UISprite> wall;
    List<Ref<SceneObject>> additionalParts;   // decorations, at most one of them
    Ref<SceneObject> bossFront;               // seen from afar
    Ref<SceneObject> lockLayer, lockIcon, clearIcon;
    Ref<SceneObject> floorBackNormal, floorBackNow, floorBackExtra;   // behind the number: cleared, next, extra
    Ref<CustomUILabel> floorNumLabel, floorTextLabel, extraLabel;
    Ref<SceneObject> playerIcon;
    Ref<CustomUILabel> reachedClanMemeberNumLabel;
    Ref<SceneObject> storyIcon, bossIcon, extraIcon, newFurnitureIcon, furnitureLvUpIcon;
    Ref<UIGrid> iconGrid;
    Ref<SceneObject> glitterEffectParent;

    int linkFloorNum = INVAILD_LINK_FLOOR_NUM;
};
