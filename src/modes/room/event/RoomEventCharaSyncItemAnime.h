// Several characters play together with items that belong together, such as the instruments of a band, and their music
// takes the place of the screen's.
#pragma once

#include "modes/room/event/RoomEventGathering.h"
#include "modes/room/event/RoomItemSyncAnimeData.h"

class RoomEventDataCharaSyncItemAnime final : public RoomEventDataBase {
public:
    struct LotParam {
        Ref<const RoomItemSyncAnimeData> set;
        int patternIndex;
    };

    void LoadSyncAnimeData(int syncAnimeId);   // of an item that stands in the room
    Ref<const RoomItemSyncAnimeData> GetSyncAnimeData(int syncAnimeId) const
    {
        return syncAnimeDataDic.Get(syncAnimeId, nullptr);
    }
    bool IsEnableExec() override { return !lotParamList.IsEmpty(); }
    Shared<RoomEventUpdateBase> CreateEvent() override;

private:
    Dictionary<int, Ref<const RoomItemSyncAnimeData>> syncAnimeDataDic;
    List<LotParam> lotParamList;   // each pattern of each set
};

class RoomEventUpdateCharaSyncItemAnime final : public RoomEventUpdateGathering {
public:
    explicit RoomEventUpdateCharaSyncItemAnime(const List<RoomEventDataCharaSyncItemAnime::LotParam>& lotParamList)
        : RoomEventUpdateGathering(ITEM_GATHERING), lotParamList(lotParamList)
    {
    }
    bool After() override;

private:
    struct Piece {
        int itemIndex, role;
    };

    bool Choose() override;
    bool CanGoOn() const override;
    void Play() override;
    bool IsPlaying() const override { return IsAnybodyIn(RoomObjectBase::eState::SyncItemAnimePlay); }

    List<Piece> searchPieces(const RoomItemSyncAnimeData::PatternParam& pattern) const;   // empty: some are missing
    void OnTiming(eRoomAnimeTiming timing);
    Routine FadeOutMusic();
    void StopMusic();
    void ResumeMusic();

    List<RoomEventDataCharaSyncItemAnime::LotParam> lotParamList;   // those that weren't tried yet
    Ref<const RoomItemSyncAnimeData> set;
    List<Piece> pieces;   // by participant
    bool isPlayBgm = false, isStopBgm = false;
    Routine fadeOut;
};
