// Stands on the floor. A rug takes up its cells, too, but lies below all others, and people walk over it.
#pragma once

#include "modes/room/item/RoomItemBase.h"

class RoomItemFloor : public RoomItemBase {
public:
    eType Type() const override { return eType::Floor; }

    void SetPos(RoomPos pos) override;
    void SetMovePos(RoomPos pos) override;
    bool IsMovePos(RoomPos pos, DirTypes setDirType) override;
    void AddPosFlag(RoomPos pos, DirTypes setDirType) override;
    void RemoveFlag(RoomPos pos, DirTypes setDirType) override;
    void SetDepth(int setDepth) override;
    void SetCulling(const List<RoomPos>& selectedPosList) override;

    RoomPos GetAnimePos() const override;
    bool IsAnimePosEnableAll() const override;
    RoomPos GetAppearVudirePos() const override;

private:
    RoomPos AnimeCell(int animePosNo, RoomPos pos, DirTypes dirType) const;   // it may lie off the floor
    void EachAnimeCell(RoomPos pos, DirTypes dirType,
                       const std::function<void(RoomPos cell, int animePosNo, bool isReverse)>& visit) const;
};
