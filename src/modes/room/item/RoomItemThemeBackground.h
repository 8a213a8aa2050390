// What is seen around the room: a house, with the outer wall of this floor and a roof on the last one, or a plain
// picture. Both look as they do at this time of the day.
#pragma once

#include "modes/room/item/RoomItemTheme.h"

#include <functional>

struct ResourceIdAndIndex;

class RoomItemThemeBackground final : public RoomItemTheme {
public:
    RoomItemThemeBackground() : RoomItemTheme(RoomDefine::eItemType::BgTheme) {}

    void Change(Ref<const Master::RoomItem> changeRoomItem) override;
    void SetActiveOuterWall(bool active) { RoomItemTheme::SetActive(spriteOuterWall, active); }
    void SetActivePoleRoof(bool active);

    // What must be downloaded before a change
    static void CollectNeedResourceForChange(const Master::RoomItem& roomItem,
                                             const std::function<void(const ResourceIdAndIndex&)>& setResourceAction);

private:
    void ShowHouse();
    void ShowPicture(int pictureId);

    Ref<RoomSpriteController> spriteOuterWall, spritePoleLeft, spritePoleRight, spriteRoof;
    int floorId = -1;   // that it was built for
};
