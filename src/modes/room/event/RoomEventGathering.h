// An event for which characters first come together: a chat, or something that they play with together.
#pragma once

#include "modes/room/character/RoomCharacter.h"
#include "modes/room/event/RoomEvent.h"
#include "modes/room/event/RoomStateCharaGather.h"

class RoomEventUpdateGathering : public RoomEventUpdateBase {
public:
    explicit RoomEventUpdateGathering(const RoomGathering& kind) : kind(kind) {}

    void Init() override { tryCount = TRY_COUNT_MAX; }
    bool Update() override;
    bool After() override;
    bool IsUseUnitId(int unitId) const override;

protected:
    enum class eState { TRY, MOVE, CALL, PREPARE, PLAY, EXIT };
    struct Participant {
        Ref<RoomCharacter> Chara;
        RoomPos Pos;
        eRoomCharaMove Dir = eRoomCharaMove::None;
    };

    virtual bool Choose() = 0;    // who comes, and where to. False: it doesn't work out this time
    virtual bool CanGoOn() const { return true; }
    virtual void Play() = 0;      // all are there
    virtual bool IsPlaying() const = 0;

    static List<Ref<RoomCharacter>> FreeCharacters();   // whom an event may take
    static bool CanReach(RoomCharacter& chara, RoomPos pos);
    bool IsAnybodyIn(RoomObjectBase::eState state) const;

    const RoomGathering& kind;
    List<Participant> participants;
    eState state = eState::TRY;
    bool isExec = false;   // somebody was called

private:
    static constexpr int TRY_COUNT_MAX = 30;   // frames

    void stateTry();
    void stateMove();
    void stateCall();
    void statePrepare();
    bool AreAllIn(RoomObjectBase::eState place) const;
    bool AreAllWithUs() const;
    void BeginToPlay();
    void Release(RoomCharacter& chara) const;

    int tryCount = 0;
};
