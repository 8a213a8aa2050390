/*
 * Keeps one road sprite stretched between two map points and remembers which points it joins. Lead
 * stores both ends and lays the sprite, while Clear forgets them and switches it off for reuse.
 * Colour and alpha are set apart, so that neither undoes the other.
 */
#include "modes/rizuzuz/map/QuestPointRoadParam.h"

#include "engine/ui/UISprite.h"

QuestPointRoadParam::QuestPointRoadParam(Ref<UISprite> sprite) : roadSprite(sprite) { Clear(); }

void QuestPointRoadParam::Clear()
{
    FromPointType = ToPointType = PointType::None;
    FromPointId = ToPointId = 0;
    CurViewState = ViewState::None;
    roadSprite->SetActive(false);
}

void QuestPointRoadParam::Lead(PointType fromType, int fromId, PointType toType, int toId, Vector2 from, Vector2 to)
{
    FromPointType = fromType;
    FromPointId = fromId;
    ToPointType = toType;
    ToPointId = toId;
    Vector2 way = to - from;
    SceneObject& road = *roadSprite->sceneObject;
    road.SetActive(true);
    road.SetLocalPosition((from + to) * 0.5f);
    // The sprite's length is its height, hence the extra 90 degrees: a way of (100, 0) has angle 0
    // and turns the upright sprite to 90, flat along it.
    road.SetLocalRotation(Quaternion::Euler({0, 0, std::atan2(way.y, way.x) * DEGREES_PER_RADIAN + 90}));
    roadSprite->SetHeight(static_cast<int>(way.Length()));
}

void QuestPointRoadParam::SetColor(Color color) { roadSprite->SetColor(color.WithAlpha(roadSprite->Alpha())); }

void QuestPointRoadParam::SetAlpha(float alpha)
{
    // SetAlpha can't lift the lock, whatever alpha it gets; Clear does.
    bool isHeldBack = CurViewState == ViewState::HideLock;
    roadSprite->SetAlpha(isHeldBack ? 0 : alpha);
    if (!isHeldBack)
        CurViewState = alpha > 0 ? ViewState::Show : ViewState::Hide;
}

void QuestPointRoadParam::SetHideLock()
{
    CurViewState = ViewState::HideLock;
    roadSprite->SetAlpha(0);
}

bool QuestPointRoadParam::Active() const { return roadSprite->sceneObject->IsActiveSelf(); }
