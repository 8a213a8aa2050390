// An item that speaks for the character to whom it belongs: each tap brings his next sentence.
#pragma once

#include "engine/base/List.h"
#include "engine/base/Shared.h"

class RoomItemBase;
class SoundSource;
namespace Master {
struct RoomUnitComments;
}

class RoomItemFuncVoiceTextCareTaker {
public:
    static Shared<RoomItemFuncVoiceTextCareTaker> Create(RoomItemBase& roomItem);   // null: it says nothing

    explicit RoomItemFuncVoiceTextCareTaker(RoomItemBase& roomItem);

    void SetCharaBalloonText();
    void CloseCharaBalloonText();

private:
    RoomItemBase& roomItem;
    int unitId;
    Ref<SoundSource> voiceSource;
    List<Ref<const Master::RoomUnitComments>> tapCommentList;   // those for this time of the day
    int showCommentIndex = 0;
};
