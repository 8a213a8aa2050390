// What happens while a character uses an item: how often its middle part repeats, and what is heard.
#pragma once

#include "modes/room/data/RoomConstants.h"

struct RoomItemAnimeData {
    void Fields(FieldList& list);

    struct RoomItemAnimeParam {
        void Fields(FieldList& list);

        uint8_t loopCountMin = 1, loopCountMax = 1;
        std::string inSeName, middleSeName, ousSeName;
        int randomWeight = 1;
        bool isEnableByPersonal = true;
    };

    eRoomItemAnimeType itemAnimeType = eRoomItemAnimeType::Normal;
    uint8_t randomAnimeCount = 0;   // 0: the character's personality chooses
    int randomWeightTotal = 0;
    std::string cueSheetName;
    int cueSheetNameHash = -1;
    List<int> effectIdList;
    List<bool> personalAnimeArray = List<bool>(8);   // which personalities may use it
    List<RoomItemAnimeParam> animeParamList;         // by variant or by personality
    int itemVoiceId = -1;
    eRoomAnimeTiming voiceTiming = eRoomAnimeTiming::NONE;
};
