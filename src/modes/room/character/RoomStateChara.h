// What a character does by himself: he stands, walks, gets out of the way, hangs from the player's hand, comes and
// goes.
#pragma once

#include "core/ManagerSingleton.h"
#include "modes/room/character/RoomCharacter.h"

class RoomMapDataManager;

class RoomStateCharaBase : public RoomStateBase {
public:
    explicit RoomStateCharaBase(RoomCharacter& charaIns);

protected:
    RoomCharacter& charaIns;
    RoomMapDataManager& mapDataMgr;
};

// Waits until the manager lets him choose something, or somebody wants something of him.
class RoomStateCharaWaitAI final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override {}
    void Update() override { charaIns.RunAIEvent(); }
};

class RoomStateCharaWait final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;

    static constexpr float WAIT_TIME_MIN = 1, WAIT_TIME_MAX = 2;   // seconds
    float waitTime = 0;
};

// Follows a route from cell to cell. Until he reaches the next one he keeps the last.
class RoomStateCharaWalk : public RoomStateCharaBase {
public:
    using RoomStateCharaBase::RoomStateCharaBase;

protected:
    void Init() override;
    void Update() override;
    void After() override;   // he stands on his cell, or walks on
    virtual void finishMove() { charaIns.ChangeWaitAI(); }

    void searchRoute(RoomPos trgPos, bool isRun, bool isEscape);   // from the last search, and the first step
    bool updateCommonBefore();   // true: he has reached a cell and may go on
    void updateCommonAfter();    // the next step
    void updateMovePos();
    eRoomCharaMove getMoveType() const { return charaIns.Route().GetMoveType(charaIns.Pos, moveCount); }

    RoomPos targetPos;
    int moveCount = 0;   // the place in the route to which this step leads

private:
    void BeginStep();
    bool IsOnCell() const;

    bool isRun = false;
    float waitTime = 0, waitTimeMax = 0;   // of this step
    Vector2 moveVec, animationStartPos;
};

class RoomStateCharaEscapeWalk final : public RoomStateCharaWalk {
    using RoomStateCharaWalk::RoomStateCharaWalk;
    void Init() override;
    void Update() override;
    void After() override;
};

// In the player's hand, and put down again. Carried about wildly he struggles.
class RoomStateCharaMove final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override {}
};

class RoomStateCharaPanicMove final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override {}
};

class RoomStateCharaMoveEnd : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;
    void After() override;
};

class RoomStateCharaPanicMoveEnd final : public RoomStateCharaMoveEnd {
    using RoomStateCharaMoveEnd::RoomStateCharaMoveEnd;
    void Init() override;
};

// The mascot comes and goes.
class RoomStateCharaAppear final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;
};

class RoomStateCharaDisappear final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override;
    void Update() override;
    void After() override;   // she is gone
};

class RoomStateCharaTutorial final : public RoomStateCharaBase {
    using RoomStateCharaBase::RoomStateCharaBase;
    void Init() override { charaIns.PlayIdol(); }
    void Update() override {}
};
