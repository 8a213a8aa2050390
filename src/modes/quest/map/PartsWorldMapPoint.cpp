/*
 * Shows an area's name on the world map and hands a tap on it to a callback, along with the area's
 * id and the point's local position. Wake binds the button to a handler that reads the id and the
 * callback at the moment of the tap, so a later initializer changes what the tap does.
 */
#include "modes/quest/map/PartsWorldMapPoint.h"

#include "data/master/MasterDataManager.h"
#include "data/master/quest/MasterQuestAreaData.h"
#include "engine/ui/UIWidget.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsWorldMapPoint, Optional(symbolButton), uiWidget, Optional(ribbon), uiLabel)

void PartsWorldMapPoint::Wake()
{
    if (symbolButton)
        symbolButton->onClick = {Bind(this, [this] { onClick(areaId, sceneObject->LocalPosition().XY()); })};
}

void PartsWorldMapPoint::Initialize(int id, Action<int, Vector2> onTap)
{
    areaId = id;
    onClick = onTap;
    if (areaId == 0)
        SetAlpha(0);
    else if (auto area = MasterDataManager::Instance()->masterQuestAreaData->Get(areaId))
        uiLabel->SetText(area->area_name);
}

void PartsWorldMapPoint::InitializeInvisible(Action<int, Vector2> onTap)
{
    constexpr float INVISIBLE_ALPHA = 1 / 255.0f;   // with none at all it couldn't be tapped
    // areaId stays as it was, so a point that was not given an id before hands over 0.
    onClick = onTap;
    SetAlpha(INVISIBLE_ALPHA);
}

void PartsWorldMapPoint::InitializeDisable()
{
    onClick = nullptr;
    SetAlpha(0);
}

void PartsWorldMapPoint::SetAlpha(float alpha) { uiWidget->SetAlpha(alpha); }

void PartsWorldMapPoint::SetDepth(int depth)
{
    uiWidget->SetDepth(depth);
    // A point at depth 10 has its ribbon at 12 and its name at 13, so the name keeps above the
    // ribbon.
    if (ribbon)
        ribbon->SetDepth(depth + 2);
    uiLabel->SetDepth(depth + 3);
}
