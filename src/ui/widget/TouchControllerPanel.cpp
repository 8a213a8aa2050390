/*
 * Turns touches into an offset, ctrlPos, that it sends to a list of controlled objects. OnPress()
 * and OnDrag() record the finger and Update() moves the offset, one step a frame. A drag follows
 * the finger, its release slips on with falling speed, and then the offset fits itself to a
 * multiple of the gap. A tap skips the slip and brings the touched point to forcusPos. The objects
 * are told of each move through Publish() and of the end through EndMovement().
 */
#include "ui/widget/TouchControllerPanel.h"

#include "engine/ui/input/UIDispatcher.h"
#include "ui/dialog/DialogManager.h"

#include <cmath>

FIELDS(TouchControllerPanel, moveKind, ctrlObjList, forcusPos, Optional(tabBlockAreaLeftTop),
       Optional(tabBlockAreaRightBottom))

// Each frame
static constexpr float SLIP_FRICTION = 0.92f;
static constexpr float FIT_COEFFICIENT = 0.2f;

// Squares of lengths
static constexpr float STOP_SQR_SLIP_FORCE_CUT_LINE = 100;
static constexpr float STOP_SQR_FIT_FORCE_CUT_LINE = 5;
static constexpr float SQR_TAP_LINE = 50;

static float SquareOf(Vector2 way) { return way.x * way.x + way.y * way.y; }

void TouchControllerPanel::Init(Vector2 leftTopLimit, Vector2 rightBottomLimit, float horizontalGap, float verticalGap,
                                bool disableByDialog)
{
    FindManagers();
    leftTopLimitPos = leftTopLimit;
    rightBottomLimitPos = rightBottomLimit;
    fitGap = {horizontalGap, verticalGap};
    isDisableByDialog = disableByDialog;
    ctrlPos = {};
}

void TouchControllerPanel::OnPress(bool pressed)
{
    touchPos = UIDispatcher::CurrentTouch()->PointOn(*sceneObject).XY();
    isPressed = pressed;
    if (pressed) {
        touchStartPos = prevPos = touchPos;
        // A press during a slip thus stops it: with no speed left, Slip() goes on to the fit in
        // the next frame.
        deltaPos = {};
        return;
    }
    // A squared distance of 50 is about 7 units. A tap in the blocked area becomes a slip, which
    // doesn't jump to the touched point.
    bool isTap = SquareOf(touchPos - touchStartPos) < SQR_TAP_LINE && !IsInBlockArea(touchPos);
    state = isTap ? eState::Jump : eState::Slip;
}

void TouchControllerPanel::OnDrag(Vector2) { touchPos = UIDispatcher::CurrentTouch()->PointOn(*sceneObject).XY(); }

void TouchControllerPanel::Update()
{
    // A slip or fit under way freezes here and goes on when the dialog has closed.
    if (isDisableByDialog && dialogMgr->IsOpen())
        return;
    // Overrides a slip or fit still running; a finger that hasn't moved leaves them alone.
    if (isPressed && touchPos != touchStartPos)
        state = eState::Drag;
    switch (state) {
    case eState::None:
        break;
    case eState::Drag:
        // Kept after the release as the starting speed of the slip, so a finger that rested before
        // it was lifted gives none.
        deltaPos = AlongAxes(touchPos - prevPos);
        prevPos = touchPos;
        Move(deltaPos);
        break;
    case eState::Slip:
        Slip();
        break;
    case eState::Fit:
        Fit();
        break;
    case eState::Jump:
        // A tap 150 to the right of forcusPos asks for a move by -150. JumpTo() changes the state
        // to Fit, so this runs once.
        JumpTo(ctrlPos + forcusPos - touchStartPos);
        break;
    }
}

void TouchControllerPanel::Slip()
{
    deltaPos = deltaPos * SLIP_FRICTION;
    Move(deltaPos);
    // The slip ends at 10 units a frame or less: from 20 it takes nine frames.
    if (SquareOf(deltaPos) <= STOP_SQR_SLIP_FORCE_CUT_LINE)
        JumpTo(ctrlPos);
}

void TouchControllerPanel::Fit()
{
    // A fifth of the rest in each frame, 100, 80, 64 and so on, gets slower towards the end.
    // Within about 2.2 units the code below sets the exact place instead.
    Move((fitTargetPos - ctrlPos) * FIT_COEFFICIENT);
    if (SquareOf(fitTargetPos - ctrlPos) > STOP_SQR_FIT_FORCE_CUT_LINE)
        return;
    ctrlPos = fitTargetPos;
    Publish();
    EndMovement();
}

// A target beyond the limits would never be reached.
void TouchControllerPanel::JumpTo(Vector2 target)
{
    Vector2 place = Snapped(target);
    // Starting from the present place keeps the axis that doesn't move where it is.
    fitTargetPos = ctrlPos;
    if (moveKind == eMoveKind::Horizontal)
        fitTargetPos.x = Limited(place).x;
    else if (moveKind == eMoveKind::Vertical)
        fitTargetPos.y = Limited(place).y;
    state = eState::Fit;
}

void TouchControllerPanel::Move(Vector2 way)
{
    Vector2 wanted = ctrlPos + way;
    ctrlPos = Limited(wanted);
    // At a limit the speed on that axis is dropped, so a slip doesn't go on pushing against the
    // edge.
    if (ctrlPos.x != wanted.x)
        deltaPos.x = 0;
    if (ctrlPos.y != wanted.y)
        deltaPos.y = 0;
    Publish();
}

void TouchControllerPanel::Publish()
{
    // ctrlPos is in the panel's own units; at a scale of 0.5 an offset of 100 reaches the objects
    // as 50.
    Vector3 offset = Vector3(AlongAxes(ctrlPos)) * sceneObject->LossyScale();
    for (Ref<BaseTouchControlledObject> object : ctrlObjList)
        object->ReceiveCtrlPos(offset);
}

void TouchControllerPanel::EndMovement()
{
    // Set before the objects are told, so that a movement one of them starts in reply isn't wiped
    // out.
    state = eState::None;
    for (Ref<BaseTouchControlledObject> object : ctrlObjList)
        object->ProcessEndMovement();
}

void TouchControllerPanel::TeleportByVerticalRate(float rate)
{
    // With limits of 0 at the top and -1000 at the bottom, a rate of 0.5 gives -500, then snapped
    // to the gap.
    ctrlPos.y = Snapped({0, (rightBottomLimitPos.y - leftTopLimitPos.y) * rate}).y;
    state = eState::None;
    Publish();
}

void TouchControllerPanel::JumpByVerticalRate(float rate)
{
    JumpTo({ctrlPos.x, (rightBottomLimitPos.y - leftTopLimitPos.y) * rate});
}

void TouchControllerPanel::Teleport()
{
    // Moves at once, without a fit, and here the touched point is snapped rather than the
    // resulting place.
    Move(AlongAxes(forcusPos - Snapped(touchStartPos)));
    EndMovement();
}

Vector2 TouchControllerPanel::AlongAxes(Vector2 way) const
{
    return {moveKind == eMoveKind::Vertical ? 0 : way.x, moveKind == eMoveKind::Horizontal ? 0 : way.y};
}

Vector2 TouchControllerPanel::Limited(Vector2 position) const
{
    // Y grows upwards, so the right bottom corner holds the lower limit of y and the left top
    // corner the upper one.
    return {std::max(leftTopLimitPos.x, std::min(position.x, rightBottomLimitPos.x)),
            std::max(rightBottomLimitPos.y, std::min(position.y, leftTopLimitPos.y))};
}

// To the nearest multiple; from the middle towards zero.
static float SnapTo(float gap, float value)
{
    // fmod keeps the sign of the value. With a gap of 100, -170 leaves -70 and goes to -200, while
    // 150 leaves exactly half and goes to 100.
    float rest = std::fmod(value, gap);
    return value - rest + (std::abs(rest) > gap / 2 ? std::copysign(gap, rest) : 0);
}

Vector2 TouchControllerPanel::Snapped(Vector2 position) const
{
    return {SnapTo(fitGap.x, position.x), SnapTo(fitGap.y, position.y)};
}

bool TouchControllerPanel::IsInBlockArea(Vector2 position) const
{
    if (!tabBlockAreaLeftTop || !tabBlockAreaRightBottom)
        return false;
    // The corners are taken into the panel's space, in which touch positions are measured.
    Matrix4 toPanel = sceneObject->ToLocal();
    Vector3 leftTop = toPanel.Point(tabBlockAreaLeftTop->Position());
    Vector3 rightBottom = toPanel.Point(tabBlockAreaRightBottom->Position());
    return position.x >= leftTop.x && position.x <= rightBottom.x && position.y >= rightBottom.y &&
           position.y <= leftTop.y;
}
