/*
 * Fills the icon on every call, but makes one only while the caller's reference is empty, so a row
 * that is filled again keeps its own.
 */
#include "outgame/clan/FavoriteUnitIcon.h"

#include "data/UserRecords.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"

void ShowFavoriteUnit(Ref<UnitIcon>& icon, Ref<SceneObject> place, const Shared<UnitDataForView>& unit, int viewerId)
{
    if (!icon)
        icon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON, place);
    if (unit)
        icon->SetSimpleUnitIcon(*unit, false, viewerId != UserData::Instance()->UserInfo->ViewerId);
    else
        icon->SetNonCharacter();
}
