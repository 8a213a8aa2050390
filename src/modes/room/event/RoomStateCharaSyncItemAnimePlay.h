// Somebody plays his part with an item that several use together.
#pragma once

#include "modes/room/character/RoomStateCharaItem.h"
#include "modes/room/event/RoomItemSyncAnimeData.h"

// Answers the questions of RoomStateCharaPlay for an animation that several share. Setup supplies
// the asset, the role and the place, and the overrides take their answers from these. When the
// play is over, the character goes back to waiting.
class RoomStateCharaSyncItemAnimePlay final : public RoomStateCharaPlay {
public:
    using RoomStateCharaPlay::RoomStateCharaPlay;
    // Has to come before the state plays, since the overrides read syncAnimeData.
    void Setup(Ref<const RoomItemSyncAnimeData> data, int newRole, const RoomItemPlace& newPlace,
               Action<eRoomAnimeTiming> callback);

private:
    // The role is an index here, so it must lie within animeParamList.
    const RoomAnimeChoice& Choice() const override { return syncAnimeData->animeParamList[role]; }
    int AnimeId() const override { return syncAnimeData->syncAnimeId; }
    std::string AnimeNameOf(eRoomPersonality nature, int number, eRoomAnimeTiming timing, bool isRandom) const override;
    void LoadAnimation() override { charaIns.LoadSkeletonSyncAnimationImmediately(AnimeId()); }
    void PlayWithItem(const PlayAnimeData& anime, eRoomAnimeTiming timing) override;
    std::pair<std::string, int> CueSheet() const override
    {
        return {syncAnimeData->cueSheetName, syncAnimeData->cueSheetNameHash};
    }
    void OnPlayed() override { charaIns.ChangeWaitAIWithInitEvent(); }

    Ref<const RoomItemSyncAnimeData> syncAnimeData;
    int role = 0;
    Action<eRoomAnimeTiming> callbackAnimeTiming;   // each part as it begins
};
