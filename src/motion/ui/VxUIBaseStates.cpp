// What a widget does from update to update: its states, and the labels that show them.
#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

// What a state tells and shows, and what follows it.
struct VxUIBase::Phase {
    // Enter fires start, UpdatePhase fires loop in each update and end once the state is over.
    // UpdateDownIn and UpdateDownLoop fire their hooks themselves and read no row.
    VxUIHooks start, loop, end;
    Labels label;
    StateTypes next;
};
// One row for each of StateTypes, in the same order, since the state's number is the index here. A
// row whose next is its own state stays until something else ends it.
const VxUIBase::Phase VxUIBase::PHASES[] = {
    {VxUIHooks::None, VxUIHooks::None, VxUIHooks::None, LOOP, StateTypes::None},
    {VxUIHooks::None, VxUIHooks::Loop, VxUIHooks::None, LOOP, StateTypes::Loop},
    {VxUIHooks::DownInStart, VxUIHooks::DownInLoop, VxUIHooks::DownInEnd, DOWN_IN, StateTypes::DownLoop},
    {VxUIHooks::None, VxUIHooks::DownLoop, VxUIHooks::None, DOWN_LOOP, StateTypes::DownLoop},
    {VxUIHooks::DownOutStart, VxUIHooks::DownOutLoop, VxUIHooks::DownOutEnd, DOWN_OUT, StateTypes::Loop},
    {VxUIHooks::SelectInStart, VxUIHooks::SelectInLoop, VxUIHooks::SelectInEnd, SELECT_IN, StateTypes::SelectLoop},
    {VxUIHooks::None, VxUIHooks::SelectLoop, VxUIHooks::None, SELECT_LOOP, StateTypes::SelectLoop},
    {VxUIHooks::SelectOutStart, VxUIHooks::SelectOutLoop, VxUIHooks::SelectOutEnd, SELECT_OUT, StateTypes::Loop},
    {VxUIHooks::OverInStart, VxUIHooks::OverInLoop, VxUIHooks::OverInEnd, OVER_IN, StateTypes::OverLoop},
    {VxUIHooks::None, VxUIHooks::OverLoop, VxUIHooks::None, OVER_LOOP, StateTypes::OverLoop},
    {VxUIHooks::OverOutStart, VxUIHooks::OverOutLoop, VxUIHooks::OverOutEnd, OVER_OUT, StateTypes::Loop},
};

// Labels

int VxUIBase::FindLabel(const std::string& name) const
{
    return motion->Parameter().ExistLabel(name) ? motion->Parameter().GetLabelIndex(name) : -1;
}

VxUIBase::LabelSet VxUIBase::FindLabels(const char* ending) const
{
    // In the order of Labels, as the index is shared. With "2" as ending, DOWN_IN gets the index
    // of "DownIn2".
    static constexpr const char* NAMES[] = {"Loop",       "Disable",   "DownIn", "DownLoop", "DownOut", "SelectIn",
                                            "SelectLoop", "SelectOut", "OverIn", "OverLoop", "OverOut"};
    LabelSet found{};
    for (int i = 0; i < LABEL_COUNT; i++)
        found[i] = FindLabel(std::string(NAMES[i]) + ending);
    return found;
}

void VxUIBase::AddUILabels(const LabelSet& set)
{
    for (int label : set)
        if (label >= 0)
            isUILabel[label] = true;
}

bool VxUIBase::PlayMotion(int label, bool force)
{
    int current = motion->CurrentLabelIndex();
    // Without force, only a label marked by AddUILabels is cut off, so other labels of the motion
    // play on. A label that is already current isn't started again.
    if (label < 0 || label == current || (!force && !isUILabel[current]))
        return false;
    motion->SetMotionPlay(motion->Parameter().labelParamList[label].name);
    return true;
}

bool VxUIBase::IsWaitingFor(int label) const
{
    // A missing label, or one that something else has replaced, holds nobody up: the state that
    // asks moves on at once.
    bool isAtRest = motion->NextLabelIndex() < 0 && motion->CurrentState() == VxMotion::StateTypes::Pause;
    return label >= 0 && label == motion->CurrentLabelIndex() && !isAtRest;
}

// Out of a press, or of whatever else there was.
void VxUIBase::ResetMotion()
{
    // Goes by the label that is shown, not by the state, which EnterLoop has already set to Loop.
    int current = motion->CurrentLabelIndex();
    for (auto [in, loop, out] : {std::array{DOWN_IN, DOWN_LOOP, DOWN_OUT},
                                 {SELECT_IN, SELECT_LOOP, SELECT_OUT},
                                 {OVER_IN, OVER_LOOP, OVER_OUT}})
        if (current == labels[in] || current == labels[loop]) {
            // Without a way out, -1 becomes 0, the first label of the motion, so that it still
            // leaves the pressed look.
            PlayMotion(std::max(labels[out], 0), true);
            return;
        }
    PlayMotion(labels[LOOP], false);
}

// Updates

void VxUIBase::BeginFrame()
{
    isForced = false;
    updateDepth = 0;
    UpdateFirst();
}

void VxUIBase::UpdateForce()
{
    if (!exist)
        return;
    // A hook may call a setter within this update. The former value is put back, so the outer
    // update goes on as what it was; updateDepth keeps counting until BeginFrame.
    bool wasForced = std::exchange(isForced, true);
    updateDepth++;
    UpdateFirst();
    UpdateSecond();
    isForced = wasForced;
}

void VxUIBase::UpdateFirst()
{
    isActive = enable && parentEnable && motion->GameObject()->IsActive() && motion->VisibleInHierarchy();
    if (isActive != prevIsActive || isFirstUpdate)
        Reset();
    UpdateEnable();
    UpdateCollider();
}

void VxUIBase::UpdateSecond()
{
    if (isActive)
        UpdateState();
    // Kept for inactive widgets too, or UpdateFirst would reset them in each frame instead of once
    // per change.
    prevIsActive = isActive;
}

void VxUIBase::Reset()
{
    ResetPrevValue();
    EnterLoop();
}

void VxUIBase::UpdateEnable()
{
    // Goes by enable alone, so a widget that is merely held by a disabled one keeps its look. The
    // two comparisons with enable are true when the look is wrong: grayscale while enabled, or
    // none while disabled.
    bool isShownDisabled = motion->CurrentLabelIndex() == labels[DISABLE];
    if (enableType == VxUIEnableTypes::Normal && !enable)
        ResetMotion();
    else if (enableType == VxUIEnableTypes::WithGrayscale && motion->IsGrayscale() == enable)
        motion->SetGrayscale(!enable);
    else if (enableType == VxUIEnableTypes::WithDisableLabel && isShownDisabled == enable)
        PlayMotion(labels[enable ? LOOP : DISABLE], true);
}

void VxUIBase::UpdateCollider()
{
    if (hitAreaObject && hitAreaObject->EnableCollider() != isActive)
        hitAreaObject->SetEnableCollider(isActive, false);
}

void VxUIBase::UpdateState()
{
    // May change the state, so the state is looked at afterwards: a press that begins here gets
    // its first UpdateDownIn in the same update.
    UpdateCommonStart();
    if (state == StateTypes::DownIn)
        UpdateDownIn();
    else if (state == StateTypes::DownLoop)
        UpdateDownLoop();
    else if (state != StateTypes::None)
        UpdatePhase();
    UpdateCommonEnd();
}

void VxUIBase::UpdateCommonStart()
{
    Fire(VxUIHooks::CommonStart);
    // A press goes before over, and over before select. A request that loses, or finds no
    // collider, keeps its flag for a later update.
    if (IsInputDown())
        EnterDownIn();
    else if (Collider() && std::exchange(forceOverIn, false))
        Enter(StateTypes::OverIn);
    else if (Collider() && std::exchange(forceSelectIn, false))
        Enter(StateTypes::SelectIn);
    isStateNew = false;
}

void VxUIBase::UpdateCommonEnd()
{
    if (std::exchange(initializeValueChange, false))
        InitializeValueChange();
    UpdateValueChange();
    UpdateValueChangeState();
    UpdatePrevValueChange();
    if (isSwiping)
        Fire(VxUIHooks::SwipeLoop);
    Fire(VxUIHooks::CommonEnd);
}

// States. All of a change is done before its hooks hear of it, so that they may change the widget again.

void VxUIBase::Enter(StateTypes newState)
{
    state = newState;
    isStateNew = true;
    const Phase& phase = PHASES[static_cast<int>(state)];
    PlayMotion(labels[phase.label], true);
    Fire(phase.start);
}

void VxUIBase::EnterLoop()
{
    // Unlike Enter it fires no hook. inputUpType stays as it was; the input and the marks of the
    // press are dropped.
    state = StateTypes::Loop;
    isStateNew = true;
    currentInput = nullptr;
    currentInputType = VxInputTypes::None;
    isDownInToDownOut = isLongDownLoopStart = isSwipeStart = isSwiping = false;
    currentLongDownLoopTime = 0;
    ResetMotion();
}

void VxUIBase::EnterDownIn()
{
    isSwipeStart = true;
    isSwiping = false;
    Enter(StateTypes::DownIn);
}

void VxUIBase::EnterDownLoop()
{
    // As if the finger had been outside, so that UpdateHeld fires DownLoopOn when it first finds
    // it inside.
    downLoopOnFlag = isLongDownLoopStart = true;
    Enter(StateTypes::DownLoop);
    Fire(VxUIHooks::DownInEnd);
}

void VxUIBase::EnterDownOut()
{
    // Asked for before currentInputType is cleared, while that still names who holds the widget.
    // currentInput itself stays until EnterLoop.
    VxTouchInput* touch = CurrentTouchInput();
    currentInputType = VxInputTypes::None;
    isSwiping = false;
    state = StateTypes::DownOut;
    isStateNew = true;
    // A finger that slid out may have brought the motion back to Loop already. Then the release
    // plays nothing, and UpdatePhase finds no label to wait for.
    if (motion->CurrentLabelIndex() != labels[LOOP])
        PlayMotion(labels[DOWN_OUT], true);
    bool isInRange = inputUpType == VxInputRangeTypes::InRange;
    if (touch && isInRange && EnableSelectInput(VxInputTypes::Touch))
        VxRootManager::Instance()->UIManager().SetCurrentInputUI(this, touch->InputIndex());
    Fire(isInRange ? VxUIHooks::DownOutStartOn : VxUIHooks::DownOutStartOff);
    Fire(VxUIHooks::DownOutStart);
}

// Most states play their label, and then the next one comes.
void VxUIBase::UpdatePhase()
{
    StateTypes current = state;
    const Phase& phase = PHASES[static_cast<int>(current)];
    Fire(phase.loop);
    // The hook may have pressed, reset or disabled the widget. Going on would then end a state
    // that is no longer there.
    if (state != current || !isActive)
        return;
    if (phase.next == current) {
        // At rest it doesn't force, so a label of the author's may play; the other lasting states
        // insist on theirs.
        PlayMotion(labels[phase.label], current != StateTypes::Loop);
        return;
    }
    if (!forceLoop && IsWaitingFor(labels[phase.label]))
        return;
    // Noted before the change, since a hook fired on entering the next state may begin a new
    // press. phase still means the row of the state that was left.
    bool wasPressed = current == StateTypes::DownOut, isInRange = inputUpType == VxInputRangeTypes::InRange;
    if (phase.next == StateTypes::Loop)
        EnterLoop();
    else
        Enter(phase.next);
    if (wasPressed)
        Fire(isInRange ? VxUIHooks::DownOutEndOn : VxUIHooks::DownOutEndOff);
    Fire(phase.end);
}

void VxUIBase::UpdateDownIn()
{
    Fire(VxUIHooks::DownInLoop);
    UpdateSwipe();
    if (state != StateTypes::DownIn)
        return;
    // A release this early goes straight to DownOut, without DownLoop and without DownInEnd.
    inputUpType = GetInputUpType();
    if (inputUpType != VxInputRangeTypes::None)
        EnterDownOut();
    else if (forceLoop || !IsWaitingFor(labels[DOWN_IN]))
        EnterDownLoop();
}

void VxUIBase::UpdateDownLoop()
{
    Fire(VxUIHooks::DownLoop);
    UpdateSwipe();
    UpdateHeld();
    if (state != StateTypes::DownLoop)
        return;
    // A press that ends by itself counts as released inside at its first update in DownLoop,
    // though the finger may still be down.
    inputUpType = isDownInToDownOut ? VxInputRangeTypes::InRange : GetInputUpType();
    if (inputUpType != VxInputRangeTypes::None)
        EnterDownOut();
}

void VxUIBase::UpdateSwipe()
{
    VxTouchInput* touch = isSwipeStart ? CurrentTouchInput() : nullptr;
    if (!touch || touch->GetDownLoop(*this) == VxInputRangeTypes::None ||
        !touch->GetSwipeStart(nullptr, VxUIDirectionTypes::None))
        return;
    // Cleared first, so that a press has one SwipeStart at most.
    isSwipeStart = false;
    isSwiping = true;
    Fire(VxUIHooks::SwipeStart);
}

// A finger that leaves lets the widget look free, until it comes back.
void VxUIBase::UpdateHeld()
{
    VxTouchInput* touch = CurrentTouchInput();
    VxInputRangeTypes range = touch ? touch->GetDownLoop(*this) : VxInputRangeTypes::None;
    int label = motion->CurrentLabelIndex();
    // Taken before this update's time is added. With a limit of 0.5 and steps of 0.2 the sum is
    // 0.6 after the third update, and LongDownLoopStart comes in the fourth.
    bool isLong = currentLongDownLoopTime > longDownLoopTime;
    if (range == VxInputRangeTypes::InRange) {
        // Only the label goes back to DownIn; the state remains DownLoop.
        if (label != labels[DOWN_IN] && label != labels[DOWN_LOOP])
            PlayMotion(labels[DOWN_IN], true);
        currentLongDownLoopTime += VxRootManager::Instance()->CurrentDeltaTime();
        if (std::exchange(downLoopOnFlag, false))
            Fire(VxUIHooks::DownLoopOn);
        if (isLong && std::exchange(isLongDownLoopStart, false))
            Fire(VxUIHooks::LongDownLoopStart);
        if (isLong)
            Fire(VxUIHooks::LongDownLoop);
    } else if (range == VxInputRangeTypes::OutRange) {
        if (isLoopMotionInDownLoop && label != labels[DOWN_OUT] && label != labels[LOOP])
            PlayMotion(labels[DOWN_OUT], true);
        // A short hold starts over from 0 when the finger leaves. One that is already long stays
        // long, and goes on when the finger returns.
        if (!isLong) {
            isLongDownLoopStart = true;
            currentLongDownLoopTime = 0;
        }
        if (!std::exchange(downLoopOnFlag, true))
            Fire(VxUIHooks::DownLoopOff);
    }
}

// Inputs

bool VxUIBase::IsInputDown()
{
    // The last test keeps a DownInStart hook that asks for another press from starting it inside
    // the one being entered.
    if (!isActive || !Collider() || (state == StateTypes::DownIn && isStateNew))
        return false;
    if (std::exchange(forceDownIn, false)) {
        currentInput = nullptr;
        currentInputType = VxInputTypes::Force;
        return true;
    }
    // One holder at a time: whoever comes later is ignored until this is None again.
    if (currentInputType != VxInputTypes::None)
        return false;
    VxUIManager& manager = VxRootManager::Instance()->UIManager();
    // The first input found decides. If Claim refuses it, the others aren't asked.
    for (VxInputTypes type : {VxInputTypes::Touch, VxInputTypes::Key, VxInputTypes::Ray})
        if (VxInputBase* input = Switches(type).down ? manager.GetInput(type, *this) : nullptr)
            return Claim(input);
    return enableDownLoopSelection && Switches(VxInputTypes::Touch).down && Claim(manager.GetTouchInputDownLoop(*this));
}

// One that is refused makes the widget deaf until it has come to rest.
bool VxUIBase::Claim(VxInputBase* input)
{
    if (!input)
        return false;
    const InputSwitches& may = Switches(input->Type());
    currentInput = input;
    // Set before the refusal below: a type that isn't None is what makes IsInputDown turn down
    // further inputs, until EnterLoop clears it.
    currentInputType = input->Type();
    if (IsDownState() && !may.continuous)
        return false;
    // Only added to, so a press that the program wants to end by itself does so whatever the
    // switch says.
    isDownInToDownOut |= !may.downLoop;
    return true;
}

VxInputRangeTypes VxUIBase::GetInputUpType() const
{
    // A press by the program has no input and so no release; it lasts until something else ends
    // it.
    if (!currentInput)
        return VxInputRangeTypes::None;
    // A lost input ends the press as if outside, so DownOutStartOn, the click, doesn't come.
    return currentInput->IsLost() ? VxInputRangeTypes::OutRange : currentInput->GetUp(*this);
}
