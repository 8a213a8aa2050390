/*
 * Turns the place of the handle into a floor for ViewTowerTop: while it moves the column jumps
 * along, and only letting go selects the floor.
 */
#include "modes/tower/top/TowerSlider.h"

#include "modes/tower/top/ViewTowerTop.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(UISlider, TowerSlider, challengeFloorIcon)

void TowerSlider::Init(Ref<ViewTowerTop> host)
{
    towerTop = host;
    onChange = {Bind(this, &TowerSlider::OnValueChange)};
    onDragFinished = {Bind(this, [this] { towerTop->SelectFloor(eAppearAnimKind::None); })};
}

void TowerSlider::OnValueChange()
{
    auto highest = static_cast<float>(towerTop->AreaMaxFloorIdx());
    // The nearest floor wins: with 10 as the highest index, a value of 0.26 gives 2.6 and so floor
    // index 3.
    towerTop->JumpByFloorIdx(static_cast<int>(std::lrint(Value() * highest)));
}

void TowerSlider::SetupChallengeFloorIcon(int floorIdx, float rate)
{
    Rect bar = FullRect();
    // The rate runs along the full bar: 0 puts the mark at its lower edge, 1 at its upper one.
    challengeFloorIcon->sceneObject->SetLocalPosY(bar.y + bar.height * rate);
    challengeFloorIcon->onClick = {Bind(this, [this, floorIdx] { towerTop->JumpByFloorIdx(floorIdx); })};
}
