// Keeps the gauge over furniture that rises in level.
#pragma once

#include "modes/room/item/RoomUpdateBase.h"

class RoomItemFloorLevelUp;
class RoomLevelUpGauge;

class RoomUpdateItemLevelUp final : public RoomUpdateBase {
public:
    explicit RoomUpdateItemLevelUp(RoomItemFloorLevelUp& item) : item(item) {}

    void Init();   // the gauge is there
    void ReleaseLevelUpGauge();
    void Update() override;
    Ref<RoomLevelUpGauge> LevelUpGauge() const { return levelUpGauge; }   // or null

private:
    RoomItemFloorLevelUp& item;
    Ref<RoomLevelUpGauge> levelUpGauge;
};
