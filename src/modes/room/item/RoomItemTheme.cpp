/*
 * Shows one theme item as a single sprite, which is made when first needed and then reused with
 * another material. Change is the way in: it remembers the item, then either removes the sprite or
 * gives it the new look. The two static helpers own the making and the removal, and derived themes
 * can use them for further sprites.
 */
#include "modes/room/item/RoomItemTheme.h"

#include "modes/room/RoomResourceManager.h"
#include "modes/room/data/RoomRules.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"

using eRoomSpriteType = RoomSpriteController::eRoomSpriteType;

// Takes the handle by reference and fills it, so a second call returns the same controller without
// a new Init.
RoomSpriteController& RoomItemTheme::createSpriteController(Ref<RoomSpriteController>& sprite)
{
    if (!sprite) {
        sprite = ResourceManager::Instance()->InstantiateAndGetComponent<RoomSpriteController>(
            eResourceId::ROOM_SPRITE_CONTROLLER, RoomResourceManager::Instance()->MapObjectMgrObj());
        sprite->Init();
    }
    return *sprite;
}

void RoomItemTheme::destroySpriteController(Ref<RoomSpriteController>& sprite)
{
    if (!sprite)
        return;
    // The resource goes first, while the controller still exists. Clearing the handle lets the
    // next create call make a new one.
    sprite->UnloadResource();
    sprite->sceneObject->Destroy();
    sprite = nullptr;
}

void RoomItemTheme::SetActive(Ref<RoomSpriteController> sprite, bool active)
{
    if (sprite)
        sprite->SetActive(active);
}

void RoomItemTheme::Change(Ref<const Master::RoomItem> changeRoomItem)
{
    // The item passed in must not be null. The same id again keeps the present sprite.
    if (roomItem && roomItem->id == changeRoomItem->id)
        return;
    roomItem = changeRoomItem;
    if (RoomUtil::IsTransparentItem(roomItem->id))
        return destroySpriteController(mainSprite);
    // Every type but FloorTheme is drawn as a wall.
    createSpriteController(mainSprite)
        .ChangeMaterial(roomItem->id, RoomDefine::ITEM_DEFAULT_LEVEL, RoomSpriteController::eDepth::Back,
                        RoomSpriteController::eDirection::Normal,
                        type == RoomDefine::eItemType::FloorTheme ? eRoomSpriteType::Floor : eRoomSpriteType::Wall);
}
