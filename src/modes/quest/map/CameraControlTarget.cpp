/*
 * Looks at one area and glides to the next. Glide notes where the view begins and ends and calls
 * Start; updateCoroutine then blends between the two, stops and calls back. Drags are handled by
 * updateScrollCoroutine, which takes them only while moveTime has reached moveTimeMax, so a glide
 * locks them out. SetPos places the camera and then the flat map, which must follow every move.
 * The drag limits, the map's place and the figure's place are all counted from cameraBasePos,
 * which Glide sets to the new area at its beginning.
 */
#include "modes/quest/map/CameraControlTarget.h"

#include "engine/scene/World.h"
#include "modes/quest/map/PartsMapBase.h"
#include "modes/rizuzuz/RizuzuzQuests.h"
#include "rules/QuestUtility.h"
#include "skeleton/UnitSkeletonController.h"
#include "ui/screen/ViewManager.h"
#include "ui/util/MathUtil.h"
#include "ui/widget/TouchManager.h"

static constexpr float ORTH_SIZE = 0.2f;
static constexpr float PIXEL_SIZE = 0.2f;   // one pixel of the flat map in units of the world, as this camera sees them

CameraControlTarget::CameraControlTarget(Ref<Component> mono, Ref<Camera> camera, Ref<PartsMapBase> map,
                                         int scrollWidth, int scrollHeight)
    : CameraControl(mono, camera, scrollWidth, scrollHeight), partsQuestMapBase(map)
{
}

void CameraControlTarget::SetScrollOffset(float left, float right)
{
    scrollOffsetLeft = left;
    scrollOffsetRight = right;
}

void CameraControlTarget::Start()
{
    // updateCoroutine reads glideFrom and glideTo, and only Glide fills them.
    if (!glideTo)
        return;
    curCamera->isOrthographic = true;
    curCamera->orthographicSize = ORTH_SIZE;
    pinchSpeed = 0;
    touchManager->SetMultiTouchOff();
    CameraControl::Start();
}

void CameraControlTarget::Stop()
{
    // Two zeros count as a finished glide, which opens the dragging.
    moveTimeMax = moveTime = 0;
    CameraControl::Stop();
}

void CameraControlTarget::SetCameraOffset(Vector3 offset)
{
    cameraOffset = offset;
    SetPos(pos);
}

void CameraControlTarget::SetPos(Vector3 point)
{
    pos = point;
    setCameraPos(Length(), pos);
    SetQuestMapPos();
}

void CameraControlTarget::SetCurrentParam(float newAngle, Vector3 point)
{
    angle = newAngle;
    SetPos(point);
}

// Both maps hang under the same object, but only this camera sees the world.
void CameraControlTarget::SetQuestMapPos()
{
    SceneObject& map = *partsQuestMapBase->sceneObject;
    // Begins again from the place in the world each time; otherwise the shift of the last call
    // would be added to this one.
    map.SetLocalPosition(cameraBasePos + questMapPosOffset);
    // The viewport is what both cameras share: the map goes where the UI camera shows the same
    // spot of the screen. With this camera 4 units right of the area, the map lands at -20.
    map.SetPosition(
        ViewManager::Instance()->CurCamera()->ViewportToWorld(curCamera->WorldToViewport(map.Position())));
}

float CameraControlTarget::ScrollEnd(bool isRight) const
{
    int width = partsQuestMapBase->GetScrollWidth();
    return isRight ? cameraBasePos.x + (width + scrollOffsetRight) : cameraBasePos.x - (width + scrollOffsetLeft);
}

Vector3 CameraControlTarget::ClampPosition(Vector3 point, bool isScaled) const
{
    constexpr int FITS_THE_SCREEN = 12;   // so many quests
    // An area with few quests holds x at its middle, unless scrolling is forced or either offset
    // is set.
    if (partsQuestMapBase->ActiveQuestCount() <= FITS_THE_SCREEN && !isScrollForceEnable && scrollOffsetLeft == 0 &&
        scrollOffsetRight == 0)
        return {cameraBasePos.x, point.y, point.z};

    // Unequal offsets move the middle: ends at 50 and 170 give 110 and a range of 60.
    float left = ScrollEnd(false), right = ScrollEnd(true), middle = (left + right) / 2;
    // Never below 0, since std::clamp needs its lower bound first.
    float range = std::max(right - middle, 0.0f);
    if (isScaled) {   // what no longer fits the screen can be looked at, too
        float half = ViewManager::Instance()->ActiveScreenWidth() / 2 * PIXEL_SIZE;
        // With 128 units to each side, a scale of 2 hides 64 of them and adds these to the range;
        // a scale of 0.5 takes 128 away, which leaves 0 and holds x at the middle.
        range = std::max(0.0f, range + (half - half / cameraScale));
    }
    float height = partsQuestMapBase->GetScrollHeight(), y = 0;
    // Without height scrolling y becomes 0, whatever was asked for. With it, the left offset
    // widens the way down and the right one the way up.
    if (isHeightScrollEnable)
        y = std::clamp(point.y, cameraBasePos.y - (height + scrollOffsetLeft),
                       cameraBasePos.y + (height + scrollOffsetRight));
    return {std::clamp(point.x, middle - range, middle + range), y, point.z};
}

void CameraControlTarget::SetScale(float scale)
{
    cameraScale = scale;
    // The size shrinks as the map grows, so the world and the flat map are enlarged alike: a scale
    // of 2 gives a size of 0.1.
    curCamera->orthographicSize = ORTH_SIZE / scale;
    partsQuestMapBase->sceneObject->SetLocalScale({scale, scale, 1});
}

// Coming from the whole world it begins with as much as was seen there.
CameraControlTarget::Sight CameraControlTarget::Present() const
{
    // Length is in local units; the scale brings it to those of the world.
    float distance = Length() * curCamera->sceneObject->LossyScale().y;
    return {pos, angle, curCamera->fieldOfView,
            curCamera->isOrthographic ? curCamera->orthographicSize
                                      : std::tan(curCamera->fieldOfView / 2 / DEGREES_PER_RADIAN) * distance};
}

void CameraControlTarget::SetTargetPos(Vector3 areaPoint, Vector3 offset, Action<> finished)
{
    Glide({areaPoint + offset, CAMERA_ANGLE_INIT, QUEST_MAP_FOV, ORTH_SIZE}, areaPoint, finished);
}

void CameraControlTarget::SetTargetDungeonPoint(Vector3 areaPoint, Vector3 offset, Action<> finished)
{
    Vector3 target = areaPoint + offset;
    // Keeping the present y makes the glide level and leaves the height out of the way that sets
    // its time.
    Glide({{target.x, pos.y, target.z}, CAMERA_ANGLE_INIT, QUEST_MAP_FOV, ORTH_SIZE}, areaPoint, finished);
}

Vector3 CameraControlTarget::SetTargetWorldPoint(float toAngle, Vector3 point, Action<> finished)
{
    Vector3 way = point - pos;
    // Set before Glide, which takes the present field of view as the beginning.
    curCamera->fieldOfView = QUEST_MAP_FOV;
    Glide({point, toAngle, WORLD_MAP_FOV, ORTH_SIZE}, point, finished);
    // Set after Glide, whose Start makes the camera orthographic.
    curCamera->isOrthographic = false;
    return way;
}

void CameraControlTarget::Glide(Sight to, Vector3 areaPoint, Action<> finished)
{
    constexpr float MOVE_TIME_MIN = 0.2f, MOVE_TIME_MAX = 0.6f, MOVE_SPEED = 1500;
    // 600 units at 1500 a second take 0.4 seconds.
    moveTimeMax = std::clamp((to.pos - pos).Length() / MOVE_SPEED, MOVE_TIME_MIN, MOVE_TIME_MAX);
    moveTime = 0;
    // Must come before Start, which changes the projection and the size that Present reads.
    glideFrom = Present();
    glideTo = to;
    cameraBasePos = areaPoint;
    animationEndCallback = finished;
    Start();
    // Start has set the final size; the first frame would jump to it.
    curCamera->orthographicSize = glideFrom->orthographicSize;
}

void CameraControlTarget::Show(const Sight& from, const Sight& to, float share)
{
    auto between = [share](float a, float b) { return MathUtil::EaseInOut(a, b, share); };
    pos = {between(from.pos.x, to.pos.x), isHeightScrollEnable ? between(from.pos.y, to.pos.y) : pos.y,
           between(from.pos.z, to.pos.z)};
    angle = between(from.angle, to.angle);
    curCamera->fieldOfView = between(from.fieldOfView, to.fieldOfView);
    curCamera->orthographicSize = between(from.orthographicSize, to.orthographicSize);
    // Comes last, because the place of the camera depends on the angle, too.
    SetPos(pos);
}

// It stops before it tells of its end: the next glide may begin there.
Routine CameraControlTarget::updateCoroutine()
{
    while (moveTime < moveTimeMax) {
        co_await NextFrame();
        // Held at the maximum so that the last share is exactly 1 and the glide ends on its
        // target.
        moveTime = std::min(moveTime + World::Current().DeltaTime(), moveTimeMax);
        Show(*glideFrom, *glideTo, moveTime / moveTimeMax);
        updateAction();
    }
    Stop();
    // Emptied before the call, so that a glide begun by the callback keeps the callback it stores.
    std::exchange(animationEndCallback, nullptr)();
}

Routine CameraControlTarget::updateScrollCoroutine()
{
    constexpr float NEAR_SPEED = 0.8f;
    while (true) {
        // Fingers are followed during a glide as well, but their push moves nothing until it is
        // over.
        FollowFingers();
        if (moveTime >= moveTimeMax) {
            if (!isEventCameraEnable) {
                Vector2 way = TakePush(NEAR_SPEED);
                // Runs without a push, too, and so also bounds and shows what Move writes to
                // pos.x.
                SetPos(ClampPosition(pos - way, true));
            }
            updateAction();
        }
        co_await NextFrame();
    }
}

void CameraControlTarget::SetPosX(int areaId, bool force, bool isMoveDefault)
{
    Vector3 figure = cameraBasePos;
    // A figure at 100 on the flat map stands 20 units beside the middle of the area; without a
    // figure the middle itself is meant.
    if (auto controller = partsQuestMapBase->UnitSkeletonController())
        figure = figure + controller->sceneObject->LocalPosition() * PIXEL_SIZE;
    // Such an area jumps to the figure within the bounds, and neither flag matters.
    if (RizuzuzUtility::IsRizuzuzArea(areaId))
        return SetPos(ClampPosition(figure, true));
    if (force)
        SetPos(figure);
    if (!isMoveDefault)
        return;
    switch (QuestUtility::GetQuestDiffStateAreaId(areaId)) {
    case SystemIdDefine::AreaType::NORMAL:
        MoveTo(figure.x);
        break;
    case SystemIdDefine::AreaType::HARD:
    case SystemIdDefine::AreaType::UNIQUE_EQUIP:
        SetPos(cameraBasePos);
        break;
    default:
        break;
    }
}

void CameraControlTarget::MoveTo(float x)
{
    // Two moves at once would both write pos.x.
    mono->StopRoutine(moveCameraCoroutine);
    moveCameraCoroutine = mono->StartRoutine(Move(x));
}

// The scrolling brings the camera there.
Routine CameraControlTarget::Move(float toX)
{
    constexpr float SET_POS_X_MOVE_TIME = 0.75f;
    // Read once, because pos.x changes on the way.
    float fromX = pos.x;
    for (float elapsed = 0; elapsed < SET_POS_X_MOVE_TIME;) {
        co_await NextFrame();
        elapsed += World::Current().DeltaTime();
        pos.x = Lerp(fromX, toX, elapsed / SET_POS_X_MOVE_TIME);
    }
}

// Another way may take the place of this one.
Routine CameraControlTarget::UntilMoved()
{
    while (moveCameraCoroutine.IsRunning())
        co_await NextFrame();
}

Routine CameraControlTarget::MoveToScrollEnd(bool isRight)
{
    // The move begins with the call itself; the routine returned only waits for it.
    MoveTo(ScrollEnd(isRight));
    return UntilMoved();
}

Routine CameraControlTarget::MoveToPlace(Vector3 place)
{
    // Bounded beforehand, so that the move doesn't spend its time pushing against the edge.
    MoveTo(ClampPosition(cameraBasePos + place * PIXEL_SIZE, true).x);
    return UntilMoved();
}
