// What a character does where he stands: he poses, says something by himself or because he was tapped, and is glad about a
// gift.
#pragma once

#include "modes/room/character/RoomStateChara.h"

class RoomEffect;

class RoomStateCharaAnimation final : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;
};

class RoomStateCharaVoice : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override { Speak(eRoomCharaCommentTrigger::Auto); }
    void Update() override;
    void After() override { charaIns.CloseBalloon(true); }

protected:
    static constexpr float WAIT_TIME = 3;   // seconds, also when he says less

    void Speak(eRoomCharaCommentTrigger trigger);
    virtual bool TurnsToOthers() { return false; }

private:
    float waitTime = 0;
};

class RoomStateCharaTouch final : public RoomStateCharaVoice {
public:
    using RoomStateCharaVoice::RoomStateCharaVoice;
    void Init() override { Speak(eRoomCharaCommentTrigger::Tap); }

private:
    bool TurnsToOthers() override;
};

// Before a gift is chosen, and afterwards. Whoever gives it moves him on.
class RoomStateCharaGivePresentWait final : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override { charaIns.PlayIdol(); }
    void Update() override {}
};

class RoomStateCharaGivePresent final : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Setup(RoomDefine::eGivePresentType type) { givePresentType = type; }

    void Init() override;
    void Update() override;
    void After() override;

private:
    Ref<RoomEffect> roomEffect;
    RoomDefine::eGivePresentType givePresentType = RoomDefine::eGivePresentType::Normal;
};
