// What happens while a character uses an item: which motion is played, how often its middle part repeats, and what is
// heard.
#pragma once

#include "modes/room/data/RoomConstants.h"

// One motion out of several: that of the character's nature, or one by chance
struct RoomAnimeChoice {
    struct RoomItemAnimeParam {
        void Fields(FieldList& list);
        int LotLoopCount() const;   // below the maximum, unless both are equal

        uint8_t loopCountMin = 1, loopCountMax = 1;
        std::string inSeName, middleSeName, ousSeName;
        int randomWeight = 1;
        bool isEnableByPersonal = true;
    };

    bool IsEnableAnime(eRoomPersonality personality) const;
    bool IsRandomAnime() const { return randomAnimeCount != 0; }
    int GetLoopNum(int index) const
    {
        return index < animeParamList.Count() ? animeParamList[index].LotLoopCount() : 1;
    }
    // Not the one that was played last, as long as another one can take its share
    int LotRandomNo(int animeId, int oldPlayAnimeId, int oldRandomNo) const;

    uint8_t randomAnimeCount = 0;   // 0: the character's personality chooses
    int randomWeightTotal = 0;
    List<bool> personalAnimeArray = List<bool>(8);   // which personalities may use it
    List<RoomItemAnimeParam> animeParamList;         // by variant or by personality
};

struct RoomItemAnimeData : RoomAnimeChoice {
    void Fields(FieldList& list);

    eRoomItemAnimeType itemAnimeType = eRoomItemAnimeType::Normal;
    std::string cueSheetName;
    int cueSheetNameHash = -1;
    List<int> effectIdList;
    int itemVoiceId = -1;   // of what the character says meanwhile
    eRoomAnimeTiming voiceTiming = eRoomAnimeTiming::NONE;
};
