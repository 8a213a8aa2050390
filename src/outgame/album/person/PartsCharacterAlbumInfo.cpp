/*
 * Fills a row of icons with the forms of one character and passes taps on them to the owner of the
 * row. Initialize keeps the callbacks and gathers the unit ids, Create asks for that many places,
 * and callbackContentSetData gives each place its id by index.
 */
#include "outgame/album/person/PartsCharacterAlbumInfo.h"

#include "data/UnitUtility.h"
#include "data/master/MasterDataManager.h"
#include "data/master/unit/MasterUnitData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/unit/UnitIcon.h"
#include "ui/widget/CustomUIButton.h"

void PartsCharacterAlbumContentObject::SetData(int unitId, const Action<int>& callback, const Action<int>& longPress)
{
    // A place can be filled more than once, so its icon is made the first time and reused later.
    // Look, collider and handlers are set anew each time.
    if (!unitIcon)
        unitIcon = ResourceManager::Instance()->InstantiateAndGetComponent<UnitIcon>(eResourceId::PARTS_UNIT_ICON,
                                                                                     sceneObject);
    bool isOwned = UserData::Instance()->IsMyUnit(unitId);
    if (isOwned)
        unitIcon->SetUnitIconForUserUnit(unitId);
    else
        unitIcon->SetNonCharacter();
    unitIcon->SetScale(eUnitIconScale::SMALL);
    auto button = unitIcon->ButtonObject();
    // An empty place takes no touch, so the callbacks are meant for owned forms only.
    button->SetCollider(isOwned);
    button->onClick = {Bind(this, [=] { callback(unitId); })};
    button->onLongPress = {Bind(this, [=] { longPress(unitId); })};
}

void PartsCharacterAlbumInfoController::Initialize(int charaId, Action<int> callback, Action<int> longPressCallback)
{
    iconCallback = std::move(callback);
    iconLongPress = std::move(longPressCallback);
    // Cleared first, or a second call would add its forms to those of the character before.
    unitIdList.Clear();
    for (auto unit : MasterDataManager::Instance()->masterUnitData->dictionary())
        if (UnitUtility::IsUnitTypePersonOnly(unit->UnitId) && UnitUtility::GetCharaId(unit->UnitId) == charaId)
            unitIdList.Add(unit->UnitId);
    // Comes last, because filling the places reads the list and both callbacks.
    Create(eResourceId::SCROLL_ITEM_PARTS_CHARACTER_ALBUM_PLATE, unitIdList.Count(), true);
}

void PartsCharacterAlbumInfoController::callbackContentSetData(const ScrollContents& contents, int dataIndex)
{
    FillContents<PartsCharacterAlbumContentObject>(
        contents, dataIndex, unitIdList.Count(),
        [this](auto& icon, int index) { icon.SetData(unitIdList[index], iconCallback, iconLongPress); });
}
