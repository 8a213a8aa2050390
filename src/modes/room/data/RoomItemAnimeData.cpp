/*
 * Draws which motion variant is played and how often its middle part repeats.
 */
#include "modes/room/data/RoomItemAnimeData.h"

#include "core/util/Random.h"

FIELDS(RoomItemAnimeData, itemAnimeType, randomAnimeCount, randomWeightTotal, cueSheetName, cueSheetNameHash,
       effectIdList, personalAnimeArray, animeParamList, itemVoiceId, voiceTiming)
FIELDS(RoomAnimeChoice::RoomItemAnimeParam, loopCountMin, loopCountMax, inSeName, middleSeName, ousSeName,
       randomWeight, isEnableByPersonal)

int RoomAnimeChoice::RoomItemAnimeParam::LotLoopCount() const
{
    return Random::Global().Int(loopCountMin, loopCountMax);
}

bool RoomAnimeChoice::IsEnableAnime(eRoomPersonality personality) const
{
    int index = static_cast<int>(personality);
    // A personality beyond the end of the list may not use the motion.
    return index < personalAnimeArray.Count() && personalAnimeArray[index];
}

int RoomAnimeChoice::LotRandomNo(int animeId, int oldPlayAnimeId, int oldRandomNo) const
{
    int drawn = Random::Global().Int(0, randomWeightTotal), sum = 0, last = 0;
    for (int i = 0; i < randomAnimeCount && i < animeParamList.Count(); i++) {
        sum += animeParamList[i].randomWeight;
        // The skipped variant's weight stays in the sum, so its share falls to the next one: with
        // weights 1, 1, 1 and number 1 played last, a draw of 1 gives 2. With number 2 last, a
        // draw of 2 repeats it.
        if (animeId == oldPlayAnimeId && i == oldRandomNo)
            last = i;
        else if (drawn < sum)
            return i;
    }
    return last;
}
