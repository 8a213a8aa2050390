/*
 * Draws by weight what a character does next and which animation he plays. Init must run first, as
 * both draws find the weights of a nature through the index it builds. LotByWeight answers with a
 * place in the list or -1, and each draw deals with -1 in its own way.
 */
#include "modes/room/character/RoomCharacterAIData.h"

#include "core/util/Random.h"

#include <algorithm>

FIELDS(RoomCharacterAIData::AIParam, charaAI, randomWeight)
FIELDS(RoomCharacterAIData::Param, personality, aiParamList, animeRandomWeightList)
FIELDS(RoomCharacterAIData, paramList)

int RoomUtil::LotByWeight(const List<int>& weights)
{
    int total = 0;
    for (int weight : weights)
        total += weight;
    // With weights 2, 0, 3 the total is 5: 0 and 1 give place 0, 2 to 4 give place 2, and the zero
    // is never drawn. An empty list or nothing but zeros gives -1.
    int drawn = Random::Global().Int(0, total), sum = 0;
    for (int i = 0; i < weights.Count(); i++)
        if (drawn < (sum += weights[i]))
            return i;
    return -1;
}

// The room begins again and again with the same asset.
void RoomCharacterAIData::Init()
{
    personalityDic.Clear();
    for (int i = 0; i < paramList.Count(); i++) {
        HashSet<eRoomCharacterAI> kinds;
        for (const AIParam& param : paramList[i].aiParamList)
            if (!kinds.Add(param.charaAI))
                throw ReferenceError("the nature " + NameOf(paramList[i].personality) + " has something twice");
        // Holds places in paramList, so a changed list needs Init again.
        personalityDic.Add(paramList[i].personality, i);
    }
}

const RoomCharacterAIData::Param& RoomCharacterAIData::getPersonalityParam(eRoomPersonality personality) const
{
    const int* place = personalityDic.TryGet(personality);
    // A nature without an entry of its own uses that of DEF, which the asset must therefore have.
    return paramList[place ? *place : personalityDic[eRoomPersonality::DEF]];
}

eRoomCharacterAI RoomCharacterAIData::LotCharacterAI(eRoomPersonality personality) const
{
    const Param& param = getPersonalityParam(personality);
    List<int> weights;
    for (const AIParam& each : param.aiParamList)
        weights.Add(each.randomWeight);
    int drawn = RoomUtil::LotByWeight(weights);
    // The weights were gathered in the list's order, so the place fits both. MAX says that nothing
    // was drawn.
    return drawn < 0 ? eRoomCharacterAI::MAX : param.aiParamList[drawn].charaAI;
}

int RoomCharacterAIData::LotAnimation(eRoomPersonality personality) const
{
    // Here -1 becomes 0, so without weights it is the first animation.
    return std::max(0, RoomUtil::LotByWeight(getPersonalityParam(personality).animeRandomWeightList));
}
