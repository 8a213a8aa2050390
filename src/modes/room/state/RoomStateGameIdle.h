// The player looks at his room, with or without the menus.
#pragma once

#include "modes/room/state/RoomStateGameBase.h"

// Before the room is there, and once it is being left
class RoomStateGameEmpty final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
};

class RoomStateGameStartingOwn final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
    void Init() override;
};

class RoomStateGameUsually final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
    void Update() override;
    bool CanMenuBeClosed() const override;
    void OnBackKey() override;
    void OnClickFullDisp() override;
    void OnClickViewMode() override;
};

// A tap brings the menus back.
class RoomStateGameFullDisp final : public RoomStateGameBase {
    using RoomStateGameBase::RoomStateGameBase;
    void Update() override;
    void OnBackKey() override { cancellFullDisp(); }
    void cancellFullDisp();
};
