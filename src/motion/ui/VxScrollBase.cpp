/*
 * Keeps one scroll position and moves it by a small state machine. A swipe during a press enters
 * Scroll, lifting the finger enters ScrollOut with the finger's mean speed, and ScrollSpring leads
 * to a target or back within the ends. These states change only the position; UpdateValueChange
 * then measures the content, limits the position, lets the derived class place the content and
 * brings the bar into line. Item widgets are switched off during a drag, so each way out of Scroll
 * has to switch them on again.
 */
#include "motion/ui/VxScrollBase.h"

#include "engine/render/Camera.h"
#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxRootManager.h"

#include <algorithm>

FIELDS_ON(VxUIBase, VxScrollBase, Named("StartObject", startObject), Named("EndObject", endObject),
          Named("ScrollBarMotion", scrollBarMotion))

// Speeds count in each frame. Lengths, as in the settings, are those of a camera that sees five above its middle.
static constexpr float CAMERA_SIZE = 5;
static constexpr float LEAST_SPEED = 0.05f, LEAST_START_SPEED = 0.1f;
static constexpr float SPRING_TIME = 0.5f;
static constexpr float SCROLL_CANCEL_TIME = 1;   // a finger that rests so long doesn't mean to scroll
static constexpr int SELECT_ACTION_ID = 3691215;

VxScrollBase::VxScrollBase()
{
    for (VxInputTypes type : {VxInputTypes::Touch, VxInputTypes::Key, VxInputTypes::Ray})
        Switches(type).select = false;
    SetEnableOverInput(false);
}

void VxScrollBase::InitializeThisData()
{
    // Both marks are required and give the direction of scrolling. The bar is optional, and stays
    // hidden until UpdateScrollBar finds more content than the window holds.
    rangeStartObject = NeedObject(*motion->GameObject(), PathOf(VxCommon::ObjectPrefix, startObject, "pos_start"));
    rangeEndObject = NeedObject(*motion->GameObject(), PathOf(VxCommon::ObjectPrefix, endObject, "pos_end"));
    directionType = GetDirectionType(rangeStartObject->Position(), rangeEndObject->Position());
    scrollBar = FindWidget<VxScrollBar>(PathOf(VxCommon::MotionPrefix, scrollBarMotion, "scrBar_"));
    if (!scrollBar)
        return;
    scrollBar->SetParentUI(this);
    scrollBar->Motion()->SetVisible(false);
}

// A base camera size of 10 gives 2, so speeds and brakes double with the view.
float VxScrollBase::WorldUnit() const { return root->Parameter()->baseCameraSize / CAMERA_SIZE; }

void VxScrollBase::SetAutoScroll(bool enable, bool animation)
{
    isAutoScroll = enable;
    isAutoScrollAnimation = animation;
}

// With a content of 30, a window of 10 and 5 beyond, the position stays from -5 to 25. Content
// that fits the window stays at 0, whatever is allowed beyond; an endless one has no limits.
float VxScrollBase::Limit(float position, float beyond) const
{
    if (scrollModeType == ScrollModeTypes::Endless)
        return position;
    bool isMovable = allScrollLength > scrollRange;
    return isMovable ? std::clamp(position, -beyond, MaxScrollPosition() + beyond) : 0;
}

void VxScrollBase::SetTarget(float position)
{
    // This only notes the target. EnterScrollSpring has to follow, at once or when the run ends.
    useTargetScrollPosition = true;
    targetScrollPosition = Limit(position, 0);
}

void VxScrollBase::SetScrollPosition(float position, bool animation)
{
    UpdateForce();   // it may have grown
    if (animation) {
        SetTarget(position);
        EnterScrollSpring();
    } else {
        useTargetScrollPosition = false;
        currentScrollPosition = Limit(position, 0);
    }
    Refresh();
}

// What was on its way is there when it is seen again.
void VxScrollBase::Reset()
{
    VxUIBase::Reset();
    if (std::exchange(useTargetScrollPosition, false))
        currentScrollPosition = targetScrollPosition;
    // Only a drag had switched the items off, so no other state needs to switch them on.
    if (std::exchange(currentScrollState, ScrollStateTypes::None) == ScrollStateTypes::Scroll)
        EnableItemObjectList(true);
}

// From a press to a drag

void VxScrollBase::EnterDownIn()
{
    VxUIBase::EnterDownIn();
    currentScrollCancelTime = 0;
}

void VxScrollBase::UpdateDownLoop()
{
    VxUIBase::UpdateDownLoop();
    // The base's update can leave this state, and then the press must not become a drag.
    if (state != StateTypes::DownLoop)
        return;
    currentScrollCancelTime += DeltaTime();
    if (isSwiping) {
        EnterScroll();
    } else if (currentScrollCancelTime > SCROLL_CANCEL_TIME) {
        // EndScroll returns to the loop only when the widget isn't pressed, so the pressed state
        // has to go first.
        state = StateTypes::None;
        EndScroll();
    }
}

void VxScrollBase::EnterScroll()
{
    state = StateTypes::None;   // the touch stays
    currentScrollState = ScrollStateTypes::Scroll;
    isScrollStateNew = true;
    useTargetScrollPosition = false;
    // A drag is measured from these two starting places and not from frame to frame. So rounding
    // doesn't add up, and content held at a limit meets the finger again when it comes back.
    startWorldPosition = Along(GetWorldPosition(CurrentTouchInput()->CurrentScreenPosition()));
    startScrollPosition = currentScrollPosition;
    EnableItemObjectList(false);
    Fire(VxUIHooks::ScrollStart);
}

void VxScrollBase::EnterScrollOut()
{
    const VxTouchInput* touch = CurrentTouchInput();
    VxTouchInput::Track finger = touch ? touch->GetAvarage().screen : VxTouchInput::Track();
    // The conversion is for points, so the place of pixel zero is subtracted to leave just the
    // movement.
    Vector3 moved = GetWorldPosition(finger.direction * finger.speed) - GetWorldPosition({});
    float speed = Along(moved) * VxRootManager::Instance()->Settings().scrollSpeedValue;
    bool isAtRest = std::abs(speed) < LEAST_SPEED * WorldUnit();
    // The content follows the finger, so the position runs the other way. With a world unit of 1,
    // a speed of 0.03 becomes 0, 0.07 becomes -0.1 and 0.5 becomes -0.5.
    outStartSpeed = isAtRest ? 0 : std::copysign(std::max(std::abs(speed), LEAST_START_SPEED * WorldUnit()), -speed);
    outCurrentSpeed = outStartSpeed;
    // From here on CurrentTouchInput gives null, so the finger's speed must have been read before.
    currentInputType = VxInputTypes::None;
    currentScrollState = ScrollStateTypes::ScrollOut;
    isScrollStateNew = true;
    EnableItemObjectList(true);
    Fire(VxUIHooks::ScrollOutStart);
}

void VxScrollBase::EnterScrollSpring()
{
    float end = Limit(useTargetScrollPosition ? targetScrollPosition : currentScrollPosition, 0);
    // Without a target, a position within the ends needs no spring. With one the spring runs even
    // if it is already there, so its hooks still fire.
    if (end == currentScrollPosition && !useTargetScrollPosition) {
        EndScroll();
        return;
    }
    scrollBlendValue.SetBlend(currentScrollPosition, end, SPRING_TIME);
    currentScrollState = ScrollStateTypes::ScrollSpring;
    isScrollStateNew = true;
    Fire(VxUIHooks::ScrollSpringStart);
}

void VxScrollBase::EndScroll()
{
    if (std::exchange(currentScrollState, ScrollStateTypes::None) == ScrollStateTypes::Scroll)
        EnableItemObjectList(true);
    useTargetScrollPosition = false;
    if (!IsDownState())   // a new press goes on
        EnterLoop();
    // The end is told last, so a hook that starts another scroll doesn't have its state
    // overwritten here.
    Fire(VxUIHooks::ScrollEnd);
}

void VxScrollBase::UpdateState()
{
    isScrollStateNew = false;
    VxUIBase::UpdateState();
    // A state entered during this update takes its first step in the next one. Forced updates have
    // no time and must not move anything, since speeds count by frames.
    if (isScrollStateNew || DeltaTime() == 0)
        return;
    if (currentScrollState == ScrollStateTypes::Scroll)
        UpdateScroll();
    else if (currentScrollState == ScrollStateTypes::ScrollOut)
        UpdateScrollOut();
    else if (currentScrollState == ScrollStateTypes::ScrollSpring)
        UpdateScrollSpring();
}

void VxScrollBase::UpdateScroll()
{
    Fire(VxUIHooks::ScrollLoop);
    VxTouchInput* touch = CurrentTouchInput();
    // The hook may have ended or changed the scroll, so the state is checked again. The other two
    // updates do the same.
    if (currentScrollState != ScrollStateTypes::Scroll)
        return;
    if (touch) {   // the program may have taken it away
        float moved = Along(GetWorldPosition(touch->CurrentScreenPosition())) - startWorldPosition;
        // Started at 4, a finger that moved 3 along the direction gives 1. With a blank part of
        // 0.5, a window of 10 lets the drag go 5 beyond either end.
        currentScrollPosition = Limit(startScrollPosition - moved, scrollRange * blankLengthMultiplyValue);
    }
    if (!touch || GetInputUpType() != VxInputRangeTypes::None)
        EnterScrollOut();
}

// Until it is slow, or far enough beyond its end. A strong brake must not turn it round.
void VxScrollBase::UpdateScrollOut()
{
    Fire(VxUIHooks::ScrollOutLoop);
    if (currentScrollState != ScrollStateTypes::ScrollOut)
        return;
    // With a unit of 1 and a brake of 0.03, a speed of 0.12 moves by 0.09, 0.06 and 0.03, and the
    // last is slow enough to end the run.
    float brake = VxRootManager::Instance()->Settings().scrollAccelValue * WorldUnit();
    float speed = std::max(std::abs(outCurrentSpeed) - brake, 0.0f);
    outCurrentSpeed = std::copysign(speed, outCurrentSpeed);
    currentScrollPosition += outCurrentSpeed;
    bool isOutside = Limit(currentScrollPosition, scrollRange * blankLengthMultiplyValue) != currentScrollPosition;
    if (speed >= LEAST_SPEED * WorldUnit() && !isOutside)
        return;
    // An endless one has no end to spring back to, so it springs only if a target was set.
    if (scrollModeType == ScrollModeTypes::Normal || useTargetScrollPosition)
        EnterScrollSpring();
    else
        EndScroll();
}

void VxScrollBase::UpdateScrollSpring()
{
    Fire(VxUIHooks::ScrollSpringLoop);
    if (currentScrollState != ScrollStateTypes::ScrollSpring)
        return;
    scrollBlendValue.Update(DeltaTime());
    currentScrollPosition = scrollBlendValue.CurrentValue();
    if (scrollBlendValue.IsOver())
        EndScroll();
}

// The content

void VxScrollBase::UpdateValueChange()
{
    // The order matters: the limits need both lengths, and the content needs the limited position.
    scrollRange = Along(rangeEndObject->Position() - rangeStartObject->Position());
    allScrollLength = MeasureLength();
    currentScrollPosition = Limit(currentScrollPosition, scrollRange * blankLengthMultiplyValue);
    PlaceContent();
    UpdateScrollBar();
}

void VxScrollBase::MoveContent(SceneObject& content, Vector3 localStart) const
{
    // The shift is a world vector and is turned into the parent's space. It counts from the
    // starting place, so repeated calls don't add up.
    Vector3 moved = GetDirectionVector(directionType) * -currentScrollPosition;
    Vector3 place = localStart + (content.Parent() ? content.Parent()->ToLocal().Direction(moved) : moved);
    if (content.LocalPosition() != place)
        content.SetLocalPosition(place);
}

void VxScrollBase::UpdateScrollBar()
{
    if (!scrollBar)
        return;
    bool isNeeded = scrollRange < allScrollLength;
    if (scrollBar->Motion()->Visible() != isNeeded)
        scrollBar->Motion()->SetVisible(isNeeded);
    if (scrollBar->IsDragged()) {
        if (currentScrollState != ScrollStateTypes::None)
            EndScroll();
        // Noting the bar's own value as told keeps the next update from sending it back. A drag of
        // the bar also ends a scroll in progress.
        currentScrollPosition = barPosition = scrollBar->Value();
    } else if (isNeeded &&
               (barLength != allScrollLength || barRange != scrollRange || barPosition != currentScrollPosition)) {
        barLength = allScrollLength;
        barRange = scrollRange;
        barPosition = currentScrollPosition;
        scrollBar->SetRange(0, allScrollLength, scrollRange);
        scrollBar->SetValue(currentScrollPosition);
    }
}

void VxScrollBase::TakeItemWidgets(SceneObject& item)
{
    for (const Ref<VxUIBase>& widget : item.GetComponentsInChildren<VxUIBase>(true)) {
        if (!widget->Exist())
            continue;
        // Hit areas inside the items are tied to the window's collider; a widget that shares this
        // one's hit area is left out.
        itemWidgets.Add(widget);
        if (widget->HitAreaObject() && widget->HitAreaObject() != hitAreaObject)
            widget->HitAreaObject()->SetSubCollider(Collider(), true);
        Action<const std::any&> onSelect = Bind(this, &VxScrollBase::OnItemSelectInStart, widget);
        widget->Hook(VxUIHooks::SelectInStart).vxAction.AddAction(onSelect, {}, SELECT_ACTION_ID, true);
    }
}

void VxScrollBase::OnItemSelectInStart(Ref<VxUIBase> widget, const std::any&)
{
    if (isAutoScroll)
        ScrollIntoView(RangeOf(*widget), isAutoScrollAnimation);
}

void VxScrollBase::EnableItemObjectList(bool enable)
{
    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    for (const Ref<VxUIBase>& widget : itemWidgets) {
        if (!widget)
            continue;
        // This flag is apart from the widget's own one, so an item that was disabled for itself
        // keeps that setting.
        widget->SetParentEnable(enable);
        if (manager.CurrentInputUI(0) == widget)
            manager.SetCurrentInputUI(nullptr, 0);
    }
}

void VxScrollBase::ScrollIntoView(Range item, bool animation)
{
    // With a window of 10 at position 5, an item from 13 to 17 scrolls to 7, and one from 3 to 6
    // scrolls to 3. An item that begins exactly at the window's start doesn't scroll, even if it
    // is longer.
    float start = item.start - currentScrollPosition, end = item.end - currentScrollPosition;
    if (start > 0 && end > scrollRange)
        SetScrollPosition(item.end - scrollRange, animation);
    else if (start < 0)
        SetScrollPosition(item.start, animation);
}
