// How often each nature waits, walks, poses or uses something, and which poses it likes: a data asset.
#pragma once

#include "engine/base/Dictionary.h"
#include "modes/room/data/RoomConstants.h"

class RoomCharacterAIData final : public Object {
public:
    struct AIParam {
        void Fields(FieldList& list);

        eRoomCharacterAI charaAI = eRoomCharacterAI::WALK;
        int randomWeight = 0;
    };
    struct Param {
        void Fields(FieldList& list);

        eRoomPersonality personality = eRoomPersonality::DEF;
        List<AIParam> aiParamList;
        List<int> animeRandomWeightList;   // by the number of the pose, at most RANDOM_ANIME_MAX
    };

    void Fields(FieldList& list);
    void Init();   // once it is loaded; an error when it lists something twice

    // By chance. A nature that isn't listed behaves like DEF.
    eRoomCharacterAI LotCharacterAI(eRoomPersonality personality) const;   // MAX: nothing, this time
    int LotAnimation(eRoomPersonality personality) const;                  // a pose from 0 on

    List<Param> paramList;

private:
    const Param& getPersonalityParam(eRoomPersonality personality) const;

    Dictionary<eRoomPersonality, int> personalityDic;   // places in the list
};

namespace RoomUtil {

int LotByWeight(const List<int>& weights);   // a place in the list; -1 when nothing has any weight

}
