// How characters come together for a chat, or for something that they play with together. Each goes to a place of his
// own. Who arrives first calls, the others look up and run, and when all are there the event goes on with them.
#pragma once

#include "modes/room/character/RoomStateChara.h"

struct RoomGathering {
    using eState = RoomObjectBase::eState;
    using eAIEvent = RoomObjectBase::eAIEvent;

    eState Move, Run, Notice, Wait, Call, CallEnd, There, Last;   // There: all have come
    eAIEvent Invited, Called;
    bool isForItems;   // the places are those from which items are used

    bool Contains(eState state) const { return state >= Call && state <= Last; }

    void Take(RoomPos pos) const;                           // nobody else stops there
    void Leave(RoomPos pos, const RoomCharacter& chara) const;   // but he keeps the cell on which he stands
};
extern const RoomGathering CHAT_GATHERING, ITEM_GATHERING;

// Where somebody goes, and where he looks there
class RoomStatePlace {
public:
    virtual ~RoomStatePlace() = default;
    void Setup(RoomPos pos, eRoomCharaMove dir) { placePos = pos, placeDir = dir; }

protected:
    RoomPos placePos;
    eRoomCharaMove placeDir = eRoomCharaMove::None;
};

class RoomStateCharaGatherMove : public RoomStateCharaWalk, public RoomStatePlace {
public:
    RoomStateCharaGatherMove(RoomCharacter& charaIns, const RoomGathering& kind)
        : RoomStateCharaWalk(charaIns), kind(kind)
    {
    }
    void Init() override { Begin(false); }
    void Update() override;
    void After() override;

protected:
    void Begin(bool isRun);
    void finishMove() override;

    const RoomGathering& kind;
};

class RoomStateCharaGatherRun final : public RoomStateCharaGatherMove {
public:
    using RoomStateCharaGatherMove::RoomStateCharaGatherMove;
    void Init() override;
    void Update() override { RoomStateCharaWalk::Update(); }
};

// Somebody has called him.
class RoomStateCharaGatherNotice final : public RoomStateCharaBase, public RoomStatePlace {
public:
    RoomStateCharaGatherNotice(RoomCharacter& charaIns, const RoomGathering& kind)
        : RoomStateCharaBase(charaIns), kind(kind)
    {
    }
    void Init() override;
    void Update() override;
    void After() override { kind.Leave(placePos, charaIns); }

private:
    const RoomGathering& kind;
};

// He is there. When all are, the event moves him.
class RoomStateCharaGatherThere : public RoomStateCharaBase {
public:
    RoomStateCharaGatherThere(RoomCharacter& charaIns, const RoomGathering& kind)
        : RoomStateCharaBase(charaIns), kind(kind)
    {
    }
    void Init() override { kind.Take(charaIns.Pos); }
    void Update() override;
    void After() override { kind.Leave(charaIns.Pos, charaIns); }

protected:
    const RoomGathering& kind;
};

class RoomStateCharaGatherWait final : public RoomStateCharaGatherThere, public RoomStatePlace {
public:
    using RoomStateCharaGatherThere::RoomStateCharaGatherThere;
    void Init() override;
};

class RoomStateCharaGatherCall final : public RoomStateCharaGatherThere {
public:
    using RoomStateCharaGatherThere::RoomStateCharaGatherThere;
    void Init() override;
};

class RoomStateCharaGatherCallEnd final : public RoomStateCharaGatherThere {
public:
    using RoomStateCharaGatherThere::RoomStateCharaGatherThere;
    void Init() override;
    void Update() override;
};

// After a chat each smiles, a little later than the others, and goes his way.
class RoomStateCharaChatEnd final : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;

private:
    float delay = 0;
};
