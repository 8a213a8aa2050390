// What the members of a co-op battle see of each other: a plate for each in the order in which they fight, the stamps
// that they send, and a banner when another one's unit bursts.
#pragma once

#include "core/Singleton.h"
#include "core/util/XorShift128Random.h"
#include "engine/base/List.h"
#include "modes/coop/battle/CoopChatText.h"

class InBattleStamp;
class UserCoopStatusObject;

class CoopBattleChatController final : public SingletonComponent<CoopBattleChatController> {
public:
    void Init(bool isCoop);   // outside co-op there is nothing of this

    void IndicateChatText(int viewerId, eTypeChatText type, const std::string& message = "",
                          int stampId = CoopChatText::DEFAULT_STAMP);
    Vector3 GetTargetPlayerIconPos(int viewerId) const;   // in the world; zero for who doesn't fight

    void Fields(FieldList& list) override;

private:
    void ShowMember(int place);
    void initStamp();
    Routine dispStamp(Ref<InBattleStamp> stamp, int stampId);
    Vector3 getRandomPos();
    float RandomBetween(float min, float max);

    List<Ref<UserCoopStatusObject>> coopStatusObjs;   // in battle order
    Ref<CoopChatText> chatText;
    Ref<SceneObject> chatObject, coopUserObject;

    List<int> orderList;   // viewer ids
    List<Ref<InBattleStamp>> stampList;   // one for each of them
    int depth = 0;                        // each new stamp covers the others
    XorShift128Random xorShiftRandom{0, 0, 0, 0};
};
