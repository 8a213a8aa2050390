// Where the icons of a party's members stand.
#pragma once

#include "engine/scene/Component.h"

class TweenScale;
class UnitIcon;
enum class eResourceId : int;

class PartsPartyEditUnitIconsPlate final : public Component {
public:
    // One icon, or five: these stand from right to left, as the front fights.
    List<Ref<UnitIcon>> CreateChildObject(eResourceId icon, bool isUnitOne);
    void PlayAnimation(int index);   // an icon shows that its unit has just come

    void Fields(FieldList& list) override;

private:
    int NodeOf(int index) const { return isUnitOne ? 0 : unitIconNodes.Count() - 1 - index; }

    List<Ref<SceneObject>> unitIconNodes;
    List<Ref<TweenScale>> tweenScales;
    bool isUnitOne = false;
};
