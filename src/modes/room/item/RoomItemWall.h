// Hangs on one of the walls, which decides the side that it shows.
#pragma once

#include "modes/room/item/RoomItemBase.h"

class RoomItemWall final : public RoomItemBase {
public:
    eType Type() const override { return eType::Wall; }

    void SetPos(RoomPos pos) override;
    void SetMovePos(RoomPos pos) override;
    bool IsMovePos(RoomPos pos, DirTypes setDirType) override;
    void AddPosFlag(RoomPos pos, DirTypes setDirType) override;
    void RemoveFlag(RoomPos pos, DirTypes setDirType) override;
    void SetDepth(int setDepth) override;
    void SetCulling(const List<RoomPos>& selectedPosList) override;

    // Nobody uses it.
    RoomPos GetAnimePos() const override { return RoomDefine::INVALID_POS; }
    bool IsAnimePosEnableAll() const override { return false; }
    RoomPos GetAppearVudirePos() const override { return RoomDefine::INVALID_POS; }
};
