// What of an item can be touched: a shape around its picture, not its cells. Touched, it bounces.
#pragma once

#include "engine/scene/Component.h"
#include "modes/room/data/RoomItemSetupData.h"

class RoomItemScale final : public Component {
public:
    void Init(int itemIndex);
    void SetCollider(int itemLevel, const RoomItemSetupData& setupData);   // anew for another level or side

    float Top() const;                            // how high it is, in units of its own object
    bool PointInCollider(Vector2 pt) const;   // in the world; nothing hidden is hit
    void StartScalAnimation();
    bool IsAnimation() const { return isAnimation; }

    int ItemIndex() const { return itemIndex; }   // in RoomItemManager

private:
    void Update() override;

    int itemIndex = -1;
    bool isAnimation = false;
    float animationTime = 0;
    List<Vector2> points;   // around it
};
