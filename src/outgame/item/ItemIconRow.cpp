/*
 * Keeps a pool of icons for one row: a filling asks for places 0, 1, 2 and so on, then hides the
 * rest from the first unused place.
 */
#include "outgame/item/ItemIconRow.h"

#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

ItemIcon& ItemIconRow::At(int place, Ref<SceneObject> parent)
{
    constexpr float STEP = 140;
    // Only the next free place makes an icon, so places must be asked for without gaps. The parent
    // matters only then. Place 2 lands at x = 280.
    if (place == icons.Count()) {
        icons.Add(
            ResourceManager::Instance()->InstantiateAndGetComponent<ItemIcon>(eResourceId::PARTS_ITEM_ICON, parent));
        icons[place]->sceneObject->SetLocalPosition({place * STEP, 0});
    }
    icons[place]->SetActive(true);
    return *icons[place];
}

void ItemIconRow::HideFrom(int place)
{
    for (int i = place; i < icons.Count(); i++)
        icons[i]->SetActive(false);
}
