/*
 * Creates the icons of a party under its nodes and plays an animation at one of them. Members are
 * numbered against the order of the nodes: with five nodes, member 0 stands at node 4.
 */
#include "outgame/party/PartsPartyEditUnitIconsPlate.h"

#include "engine/ui/tween/TweenScale.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/util/ExtensionMethods.h"

FIELDS(PartsPartyEditUnitIconsPlate, unitIconNodes, Optional(tweenScales))

List<Ref<UnitIcon>> PartsPartyEditUnitIconsPlate::CreateChildObject(eResourceId icon, bool isOne)
{
    // NodeOf reads this, so it must be set before the icons are placed.
    isUnitOne = isOne;
    for (int i = 0; i < unitIconNodes.Count(); i++)
        unitIconNodes[i]->SetActive(i == 0 || !isOne);
    List<Ref<UnitIcon>> icons;
    for (int i = 0; i < (isOne ? 1 : unitIconNodes.Count()); i++)
        icons.Add(ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(icon, unitIconNodes[NodeOf(i)]));
    return icons;
}

void PartsPartyEditUnitIconsPlate::PlayAnimation(int index)
{
    // The tweens are optional; if present, they follow the order of the nodes.
    if (!tweenScales.IsEmpty())
        PlayForwardWithCheck(tweenScales[NodeOf(index)]);
}
