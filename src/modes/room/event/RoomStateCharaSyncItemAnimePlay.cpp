/*
 * Plays one role of a shared animation on the character and on the item together. Setup stores
 * what the other methods read, AnimeNameOf builds the name from it, and PlayWithItem starts both
 * sides and then reports the part.
 */
#include "modes/room/event/RoomStateCharaSyncItemAnimePlay.h"

#include "skeleton/SkeletonDefine.h"

void RoomStateCharaSyncItemAnimePlay::Setup(Ref<const RoomItemSyncAnimeData> data, int newRole,
                                            const RoomItemPlace& newPlace, Action<eRoomAnimeTiming> callback)
{
    syncAnimeData = data;
    role = newRole;
    place = newPlace;
    callbackAnimeTiming = std::move(callback);
}

std::string RoomStateCharaSyncItemAnimePlay::AnimeNameOf(eRoomPersonality nature, int number, eRoomAnimeTiming timing,
                                                         bool isRandom) const
{
    return SkeletonDefine::GetRoomSyncItemAnimeName(AnimeId(), static_cast<int>(nature), role, number,
                                                    static_cast<int>(timing), isRandom);
}

void RoomStateCharaSyncItemAnimePlay::PlayWithItem(const PlayAnimeData& anime, eRoomAnimeTiming timing)
{
    charaIns.PlayItemAnime(anime.AnimeName, timing, itemDirType, -1);
    // The item gets the same personal number, timing and direction as the character, so that their
    // movements match.
    place.item->PlaySyncAnimation(charaIns.Personality(), anime.PersonalNo, role, timing, itemDirType);
    callbackAnimeTiming(timing);
}
