// Whether a layout that names kinds of furniture could be made of what the player has.
#include "modes/room/data/RoomConstants.h"
#include "server/House.h"

// Picks a piece of his own for each kind that is named, and then has the result checked like a
// real layout. The books stay as they are.
void House::RequireThatHeHas(const RoomFloorLayoutForMyset& layout, int background)
{
    List<int> used;
    // Each piece serves once: three places of one kind need three pieces. Those that stand on some
    // floor now count too.
    auto take = [&](int itemId) {
        for (const RoomUserItem& item : books.userRoomItemList)
            if (item.RoomItemId == itemId && used.AddIfNoContains(item.SerialId))
                return item.SerialId;
        throw Refusal("You don't have this furniture.");
    };
    if (layout.floor.Count() + layout.wall.Count() > RoomDefine::SET_ROOM_ITEM_MAX)
        throw Refusal("This is too much for one floor.");
    RoomFloorLayout own;
    for (const RoomItemPositionForMyset& place : layout.floor)
        own.floor.Add({take(place.roomItemId), place.direction, place.x, place.y});
    for (const RoomItemPositionForMyset& place : layout.wall)
        own.wall.Add({take(place.roomItemId), place.direction, place.x, place.y});
    RequireThatAllFits(own);

    // Those with which rooms begin needn't be his.
    using enum eRoomItemDefaultThemeId;
    // Any theme but the free one must be his and of the right type; take finds the piece,
    // RequireTheme checks the type.
    auto requireTheme = [&](int itemId, eRoomItemDefaultThemeId free, RoomDefine::eItemType type) {
        if (itemId != static_cast<int>(free))
            RequireTheme(take(itemId), type);
    };
    // Has to come before the theme is read below.
    if (!layout.theme)
        throw Refusal("There is no theme.");
    requireTheme(layout.theme->floorTheme, Floor, RoomDefine::eItemType::FloorTheme);
    requireTheme(layout.theme->wallTheme, Wall, RoomDefine::eItemType::WallTheme);
    requireTheme(background, Bg, RoomDefine::eItemType::BgTheme);
}
