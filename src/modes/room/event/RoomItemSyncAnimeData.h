// Items that several characters use together, such as the instruments of a band: a data asset for each set. Every item has
// a role in its set, and a pattern says how many of each role play.
#pragma once

#include "modes/room/data/RoomItemAnimeData.h"

class RoomItemSyncAnimeData final : public Object {
public:
    struct PatternParam {
        void Fields(FieldList& list);
        int Count(int role) const;   // so many items of this role

        List<int> pattern;   // a role for each who takes part
    };
    struct RoomSyncAnimeParam : RoomAnimeChoice {
        void Fields(FieldList& list);
    };
    void Fields(FieldList& list);

    bool HasMusic() const { return !bgmCueSheetName.empty() && !bgmCueName.empty(); }

    int syncAnimeId = -1;
    std::string cueSheetName;   // of the instruments' sounds
    int cueSheetNameHash = -1;
    float fadeOutBgmTiming = 0;   // seconds until the screen's music ends, unless theirs begins before
    eRoomAnimeTiming playBgmTiming = eRoomAnimeTiming::NONE;   // their music begins with this part. Without one they
                                                               // only come together.
    std::string bgmCueSheetName, bgmCueName;
    List<int> effectIdList;
    List<RoomSyncAnimeParam> animeParamList;   // by role
    List<PatternParam> patternList;
};
