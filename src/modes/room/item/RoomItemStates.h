// What furniture does by itself: it rests, answers a tap with a motion, or shows that it is held.
#pragma once

#include "modes/room/item/RoomStateBase.h"

class RoomItemBase;

class RoomStateItemBase : public RoomStateBase {
public:
    explicit RoomStateItemBase(RoomItemBase& item) : item(item) {}

    void Init() override {}

protected:
    RoomItemBase& item;
};

// For one frame, to look as it does at rest
class RoomStateItemWaitAI final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Update() override;
};

class RoomStateItemForeverWait final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Update() override;
};

class RoomStateItemWait final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Init() override;
    void Update() override;

    float waitTime = 0;
};

// Until its motion has ended
class RoomStateItemRandomAnimation final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Update() override;
};

class RoomStateItemTouch final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Init() override;
    void Update() override;

    float waitTime = 0;
};

// Also while the player holds it
class RoomStateItemLevelUp final : public RoomStateItemBase {
    using RoomStateItemBase::RoomStateItemBase;
    void Update() override;
    void After() override;
};
