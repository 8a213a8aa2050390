// One skill of a unit: what it is, how strong, and what its next level costs.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"

class Animator;
class CustomUIButton;
class CustomUILabel;
class UISprite;
class UITexture;

class PartsUnitSkillPlate final : public Component, private ManagerReferences {
public:
    struct PlateInfo {
        int unitId = 0, place = 0, skillId = 0, level = 0, maxLevel = 0;
        int releaseRank = 0;
        bool isReleased = false;   // the unit has this rank
    };
    void Show(const PlateInfo& newInfo, Action<int> onEnhance);   // which gets the price

    Ref<CustomUIButton> Button() const { return button; }   // that raises it
    Ref<SceneObject> IconObject() const;
    bool IsOfTutorial() const;   // which has it raised once, whatever else would stand against it
    void Fields(FieldList& list) override;

private:
    void Wake() override;
    std::string ReasonNotTo() const;   // empty: it can be raised
    void onClickButton();

    Ref<UITexture> skillIcon;
    Ref<UISprite> typeSprite;
    Ref<CustomUILabel> skillName, skillLevel, useGold, releaseCondition;
    Ref<SceneObject> costParent, unlockObject;
    Ref<CustomUIButton> button, skillButton;
    Ref<Animator> animator;

    PlateInfo info;
    int currentCost = 0;
    Action<int> callbackEnhance;
};
