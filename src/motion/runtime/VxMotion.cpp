/*
 * Moves one motion along its timeline and hands the result down to the objects on it. UpdateFirst
 * settles visibility and colour, then UpdateState runs the callbacks due at the time reached so
 * far and advances currentTime, UpdateTime derives the two times meant for the objects, and the
 * objects update last. Jumps by label, time or frame go through SetMotionPlayBase, which restarts
 * the motion at once instead of at the next update. The flags in existSingle and existList tell
 * which callbacks of the current label are still due.
 */
#include "motion/runtime/VxMotion.h"

#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"

#include <algorithm>

// As a start time it lies just before zero; UpdateTime then lifts it to the start of the label
// that was chosen for it.
static constexpr float BEFORE_THE_FIRST_LABEL = -0.00001f;
static constexpr float OBJECT_TIME_MINUS_VALUE = 0.001f;   // an object that ends with the label is still there at its end
static constexpr float SNAP = 0.001f;                      // seconds from a whole frame

// The label list must not be empty, because its first entry is taken here. Both parameter and
// label point into the asset, which therefore has to outlive the motion. There is one action slot
// per label, found by the label's index.
VxMotion::VxMotion(VxRoot& root, SceneObject& gameObject, const VxMotionParameter& parameter, VxObject* parentObject)
    : VxBase(root, gameObject), parameter(&parameter), parentObject(parentObject), label(&parameter.labelParamList[0]),
      actions(parameter.labelParamList.Count())
{
}

void VxMotion::CreateHierarchy()
{
    // Everything the root adds to its list while the objects are created falls between firstBelow
    // and endBelow, nested parts included. HideBelow later goes by these positions, so the entries
    // must keep their places.
    firstBelow = root->DataList().size();
    for (const auto& object : parameter->objectParamList)
        if (VxObjectBase* created = root->CreateObject(*object, *this))
            objectList.push_back(created);
    endBelow = root->DataList().size();
}

void VxMotion::CreateData()
{
    const VxRootParameter& asset = *root->Parameter();
    visible = true;
    isAnyBelowShown = true;
    motionSpeed = 1;
    currentTime = 0;
    // Differs from the current time on purpose: UpdateTime returns early when the two are equal,
    // and the first one has to compute the object times.
    prevTime = NO_VALUE;
    currentStateType = StateTypes::Playing;
    resetModeType = parentObject ? parentObject->ObjectParameter().motionResetModeType : ResetModeTypes::ResetAll;
    label = &parameter->labelParamList[0];
    nextLabelIndex = label->nextIndex;

    // A parent object with a layer name of its own decides name and index together; otherwise both
    // come from the asset, so they can't be mixed.
    bool hasOwnLayer = parentObject && !parentObject->LayerName().empty();
    layerName = hasOwnLayer ? parentObject->LayerName() : asset.layerName;
    layerIndex = hasOwnLayer ? parentObject->LayerIndex() : asset.LayerIndex();
    gameObject->layer = layerIndex;

    sortOrderIndex = 0;
    sortOffset = parentObject ? parentObject->SortOffset() : 0;
    localSortOffset = 0;
    sortLayerName = parentObject ? parentObject->SortLayerName() : asset.sortLayerName;
    isGrayscale = parentObject && parentObject->IsGrayscale();
    timeModeType = parentObject ? parentObject->TimeModeType() : VxTimeModeTypes::Normal;
    localStencilRefOffset = parentObject ? parentObject->LocalStencilRefOffset() : 0;
    existStencilRefCountUp = false;
    multiplyColor = WHITE;
    colorOffset = TRANSPARENT;
}

void VxMotion::FixData()
{
    UpdateSortOrder();
    UpdateSortLayer();
    UpdateStencilRef(false);
    for (VxObjectBase* object : objectList)
        object->FixData();
    // Lets the first update that finds the motion hidden pass that on to the parts below.
    isAnyBelowShown = true;
}

void VxMotion::UpdateFirst()
{
    UpdateVisible();
    if (visibleInHierarchy || root->IsInitializing())
        UpdateColor();
    // While the root initializes, the motion counts as visible even if it is switched off or
    // transparent, so that its objects get an update. This has to follow UpdateColor, which may
    // have cleared the flag.
    visibleInHierarchy |= root->IsInitializing();
    if (!visibleInHierarchy) {
        // Returning here also means that a hidden motion neither advances nor runs callbacks; it
        // goes on from the same time when it is seen again.
        HideBelow();
        return;
    }
    if (updateFlag)
        UpdateState();
    if (parentObject) {
        currentBlurValue = parentObject->CurrentBlurValue();
        currentBlurQuality = parentObject->CurrentBlurQuality();
        currentBlurPrecision = parentObject->CurrentBlurPrecision();
    }
    // Runs even when updateFlag is off, since a jump may have changed the time. It has to come
    // before the objects, which are placed by the times it computes.
    UpdateTime();
    for (VxObjectBase* object : objectList)
        if (updateFlag)
            object->Update();
        else
            object->UpdateForce();
}

void VxMotion::UpdateSecond()
{
    VxBase::UpdateSecond();
    // Without a change of time until the next update, UpdateTime then has nothing to do.
    prevTime = currentTime;
}

void VxMotion::UpdateVisible()
{
    visibleInHierarchy = (!parentObject || parentObject->VisibleInHierarchy()) && root->VisibleInHierarchy() && visible &&
                         gameObject->IsActive();
    isAnyBelowShown |= visibleInHierarchy;
}

void VxMotion::UpdateColor()
{
    currentColor = multiplyColor;
    currentColorOffset = colorOffset;
    if (parentObject) {
        currentColor = currentColor * parentObject->CurrentColor();
        currentColorOffset = VxCommon::AddColor(currentColorOffset, parentObject->CurrentColorOffset());
    }
    // The sum decides, so added alpha can keep a motion visible whose multiplied alpha is zero.
    if (currentColor.a + currentColorOffset.a <= VxCommon::minAlphaValue)
        visibleInHierarchy = false;
}

// Once, when it disappears
void VxMotion::HideBelow()
{
    if (!std::exchange(isAnyBelowShown, false))
        return;
    for (size_t i = firstBelow; i < endBelow; i++)
        if (!root->DataList()[i]->IsGone())
            root->DataList()[i]->HideWithMotion();
}

// A synchronized label that leads to itself takes its time from the root's clock. Both conditions
// are read anew on each call, because callbacks can change the mode or the next label.
bool VxMotion::IsSyncLoop() const { return timeModeType == VxTimeModeTypes::Sync && nextLabelIndex == label->index; }

void VxMotion::UpdateState()
{
    if (currentStateType != StateTypes::Playing)
        return;
    // Callbacks come before the step, so they see the time that was reached in the last update. A
    // label that has just been entered thus runs its start callbacks before it moves on.
    UpdateMotionTime();
    if (!IsSyncLoop())
        currentTime += root->DeltaTime() * motionSpeed;
}

// A callback that moves the motion ends this for the frame.
void VxMotion::UpdateMotionTime()
{
    if (IsSyncLoop()) {
        if (!RunActions(VxMotionActionTypes::Loop, false))
            FollowSyncTime();
        return;
    }
    if (RunActions(VxMotionActionTypes::Start, true))
        return;
    auto [start, end] = label->timeRange;
    // A label that leads to itself or to an earlier one ends one frame early. With a range of 1.0
    // to 2.0 and frames of 0.1 seconds it turns back from 1.9 on, while one that leads onwards or
    // rests goes to 2.0.
    bool leadsBack = nextLabelIndex >= 0 && nextLabelIndex <= label->index;
    if (currentTime < (leadsBack ? std::max(start, end - root->Parameter()->OneFrameTime()) : end)) {
        RunActions(VxMotionActionTypes::Loop, false);
    } else if (nextLabelIndex < 0) {
        // Paused before the callbacks run, so that one of them can start the motion again without
        // being overruled. The step that UpdateState still adds is cut off at the label's end by
        // UpdateTime.
        SetMotionPause();
        RunActions(VxMotionActionTypes::End, true);
    } else if (!RunActions(VxMotionActionTypes::End, true)) {
        // Reads nextLabelIndex afresh, so an end callback can still choose another label with
        // SetNextLabel.
        EnterNextLabel();
    }
}

void VxMotion::FollowSyncTime()
{
    float start = label->timeRange.x, length = CurrentLabelTimeLength();
    // For a label from 2 to 5 and a clock at 12, the time is 2 + fmod(10, 3) = 3, the same for all
    // motions with this range and clock. A clock that hasn't reached the label yet leaves the time
    // alone, and an empty label would make fmod return NaN.
    if (root->SyncTime() >= start && length > 0)
        SetCurrentLabel(*label, start + std::fmod(root->SyncTime() - start, length));
}

void VxMotion::EnterNextLabel()
{
    float overshoot = currentTime - label->timeRange.y;
    // A label that leads back is left before its end: at 1.95 of 2.0 the difference is -0.05,
    // which counts as zero, and the next label begins exactly at its start.
    if (overshoot < 0 || overshoot > root->Parameter()->OneFrameTime())
        overshoot = 0;
    const VxLabelParameter& next = parameter->labelParamList[nextLabelIndex];
    SetCurrentLabel(next, next.timeRange.x + overshoot);
}

// Answers whether one of them moved the motion.
bool VxMotion::RunActions(VxMotionActionTypes moment, bool isOnce)
{
    int index = static_cast<int>(moment);
    for (bool isList : {false, true}) {
        bool& exists = isList ? existList[index] : existSingle[index];
        if (!exists)
            continue;
        // Cleared before the call and not after it: a callback that jumps or sets actions installs
        // the flags again, and that must not be undone here.
        exists = !isOnce;
        float before = currentTime;
        // Looked up in each round, as the single callback may have changed the label before the
        // list has its turn.
        const LabelActions& own = actions[label->index];
        // Runs a copy, because the callback may replace or remove itself while it runs. The shared
        // pointer below keeps a list alive in the same way.
        if (!isList)
            Action<>(own.single[index])();
        else if (Shared<VxAction> list = own.lists[index])
            list->Run();
        if (currentTime != before)
            return true;
    }
    return false;
}

void VxMotion::UpdateTime()
{
    if (currentTime == prevTime)
        return;
    auto [start, end] = label->timeRange;
    float frame = VxRootManager::Instance()->CurrentOneFrameTime();
    // Rounding errors are taken out near whole frames. With frames of 1/30 second, both 0.1004 and
    // 0.0995 become 0.1, while 0.11 stays as it is. A frame time of zero switches this off.
    float rest = frame > 0 ? std::fmod(currentTime, frame) : 0;
    if (rest > 0 && rest < SNAP)
        currentTime -= rest;
    else if (rest > frame - SNAP && rest < frame)
        currentTime += frame - rest;
    // The start wins over the upper limit, so a label shorter than what is subtracted from its end
    // still gives a time that isn't before it.
    auto limit = [&](float last) { return std::max(std::min(currentTime, last), start); };
    currentTime = limit(end);
    objectTime = limit(end - OBJECT_TIME_MINUS_VALUE);

    // What leads on to a later label may move towards its first keys; everything else rests on its last frame.
    float oneFrameTime = root->Parameter()->OneFrameTime();
    // Take a label from 1.0 to 2.0 with frames of 0.1 seconds, at its end: objectTime is 1.999. If
    // a later label follows, fixObjectTime is 1.999 too, otherwise 1.9. Labels shorter than 0.101
    // seconds are held back as well, wherever they lead.
    bool leadsOn = nextLabelIndex > label->index && end - start >= oneFrameTime + OBJECT_TIME_MINUS_VALUE;
    fixObjectTime = leadsOn ? objectTime : limit(end - oneFrameTime);
}

void VxMotion::SetCurrentLabel(const VxLabelParameter& newLabel, float time)
{
    // The label has to change before InstallActions, which ignores names other than the current
    // one. Entering the same label again also makes its start and end callbacks due again.
    label = &newLabel;
    nextLabelIndex = newLabel.nextIndex;
    currentTime = time;
    InstallActions(newLabel.name);
}

void VxMotion::InstallActions(const std::string& labelName)
{
    // Actions of other labels need no flags yet; they get them when their label is entered.
    if (labelName != label->name)
        return;
    const LabelActions& own = actions[label->index];
    // All three moments are set anew, not just the one that changed. Removing a callback therefore
    // also makes the remaining start callbacks of the playing label due once more.
    for (int i = 0; i < 3; i++) {
        existSingle[i] = static_cast<bool>(own.single[i]);
        existList[i] = static_cast<bool>(own.lists[i]);
    }
}

void VxMotion::SetMotionPlayBase(float time, bool isPause)
{
    currentStateType = isPause ? StateTypes::Pause : StateTypes::Playing;
    Restart(time);
    Refresh();
}

void VxMotion::Restart(float time)
{
    // The label follows from the time alone, whatever label was current before.
    SetCurrentLabel(parameter->GetLabel(time), time);
    // Forces UpdateTime to compute even if the new time equals the old one. The objects are reset
    // after that, when the new times are in place.
    prevTime = NO_VALUE;
    UpdateTime();
    for (VxObjectBase* object : objectList)
        object->ResetTime();
}

void VxMotion::ResetTime()
{
    // In this mode the motion keeps its time, label and state, and its objects aren't reset from
    // here either.
    if (resetModeType == ResetModeTypes::None)
        return;
    currentStateType = StateTypes::Playing;
    Restart(resetModeType == ResetModeTypes::ResetAll ? BEFORE_THE_FIRST_LABEL : label->timeRange.x);
}

// A little after the frame's beginning, so that rounding never falls into the one before
float VxMotion::FrameTime(int frame, float part) const
{
    // Frame 10 at 30 frames per second gives 10.001 / 30, about 0.33337 instead of 0.33333.
    return (static_cast<float>(frame) + part) * root->Parameter()->OneFrameTime();
}

void VxMotion::SetMotionPlay(const std::string& labelName) { SetMotionPlay(labelName, 0.0f); }
void VxMotion::SetMotionPlay(const std::string& labelName, int frameOffset)
{
    SetMotionPlay(labelName, FrameTime(frameOffset));
}
void VxMotion::SetMotionPlay(float time) { SetMotionPlayBase(time, false); }
void VxMotion::SetMotionPlay(int frame) { SetMotionPlayBase(FrameTime(frame), false); }
void VxMotion::SetMotionPlay(const std::string& labelName, float timeOffset)
{
    const VxLabelParameter& wanted = parameter->GetLabel(labelName);
    SetCurrentLabel(wanted, wanted.timeRange.x);
    // Restart picks the label again from the sum, so an offset beyond the wanted label's end can
    // lead into another one. The pausing variant works alike.
    SetMotionPlayBase(wanted.timeRange.x + timeOffset, false);
}

void VxMotion::SetMotionPause(const std::string& labelName) { SetMotionPause(labelName, 0.0f); }
void VxMotion::SetMotionPause(const std::string& labelName, int frameOffset)
{
    SetMotionPause(labelName, FrameTime(frameOffset));
}
void VxMotion::SetMotionPause(float time) { SetMotionPlayBase(time, true); }
void VxMotion::SetMotionPause(int frame) { SetMotionPlayBase(FrameTime(frame, 0.002f), true); }
void VxMotion::SetMotionPause(const std::string& labelName, float timeOffset)
{
    const VxLabelParameter& wanted = parameter->GetLabel(labelName);
    SetCurrentLabel(wanted, wanted.timeRange.x);
    SetMotionPlayBase(wanted.timeRange.x + timeOffset, true);
}

void VxMotion::SetMotionReset()
{
    // Unlike ResetTime, this also refreshes the motion, as it goes through SetMotionPlayBase.
    if (resetModeType != ResetModeTypes::None)
        SetMotionPlayBase(resetModeType == ResetModeTypes::ResetAll ? BEFORE_THE_FIRST_LABEL : label->timeRange.x, false);
}
void VxMotion::SetMotionStop() { SetMotionPlayBase(0, true); }

std::string VxMotion::NextLabelName() const
{
    return nextLabelIndex < 0 ? "" : parameter->labelParamList[nextLabelIndex].name;
}
void VxMotion::SetNextLabel(const std::string& labelName) { nextLabelIndex = parameter->GetLabelIndex(labelName); }

float VxMotion::CurrentLabelTime() const
{
    // Limited to the label, while the normalized time below is not.
    return std::max(std::min(currentTime - label->timeRange.x, CurrentLabelTimeLength()), 0.0f);
}
int VxMotion::CurrentLabelFrame() const
{
    return static_cast<int>(std::floor(CurrentLabelTime() * root->Parameter()->baseFrameRate));
}
float VxMotion::CurrentLabelNormalizeTime() const
{
    float length = CurrentLabelTimeLength();
    // A label without length counts as finished, which also avoids a division by zero.
    return length > 0 ? (currentTime - label->timeRange.x) / length : 1;
}

VxMotion::LabelActions* VxMotion::ActionsOf(const std::string& labelName)
{
    // Asks for existence first, since an unknown name would otherwise stand for the first label
    // and put the action there.
    return parameter->ExistLabel(labelName) ? &actions[parameter->GetLabelIndex(labelName)] : nullptr;
}

void VxMotion::SetAction(const std::string& labelName, Action<> action, VxMotionActionTypes actionType)
{
    if (LabelActions* own = ActionsOf(labelName)) {
        own->single[static_cast<int>(actionType)] = std::move(action);
        InstallActions(labelName);
    }
}

void VxMotion::AddAction(const std::string& labelName, VxMotionActionTypes actionType, Action<const std::any&> action,
                         std::any value, int id)
{
    if (LabelActions* own = ActionsOf(labelName)) {
        Shared<VxAction>& list = own->lists[static_cast<int>(actionType)];
        // Lists are made on first use, so a null one means that nothing was added for this moment.
        if (!list)
            list = MakeShared<VxAction>();
        list->AddAction(std::move(action), std::move(value), id);
        InstallActions(labelName);
    }
}

void VxMotion::RemoveAllAction(const std::string& labelName, VxMotionActionTypes actionType)
{
    if (LabelActions* own = ActionsOf(labelName)) {
        // A list that is just running stays alive until it is done, through the pointer RunActions
        // holds.
        own->lists[static_cast<int>(actionType)] = nullptr;
        InstallActions(labelName);
    }
}

void VxMotion::RemoveAllAction()
{
    for (const VxLabelParameter& each : parameter->labelParamList)
        for (auto type : {VxMotionActionTypes::Start, VxMotionActionTypes::Loop, VxMotionActionTypes::End})
            RemoveAllAction(each.name, type);
}

void VxMotion::RemoveActionFromID(const std::string& labelName, VxMotionActionTypes actionType, int id)
{
    LabelActions* own = ActionsOf(labelName);
    if (Shared<VxAction> list = own ? own->lists[static_cast<int>(actionType)] : nullptr) {
        // The list itself stays even when its last entry goes, and InstallActions still counts it
        // as present.
        list->RemoveActionFromID(id);
        InstallActions(labelName);
    }
}

void VxMotion::RemoveActionFromIndex(const std::string& labelName, VxMotionActionTypes actionType, int index)
{
    LabelActions* own = ActionsOf(labelName);
    if (Shared<VxAction> list = own ? own->lists[static_cast<int>(actionType)] : nullptr) {
        list->RemoveActionFromIndex(index);
        InstallActions(labelName);
    }
}

void VxMotion::UpdateSortOrder() { sortOrder = sortOffset + root->DefaultSortOffset(); }

void VxMotion::SetGrayscaleBase(bool enable)
{
    for (VxObjectBase* object : objectList)
        object->SetGrayscale(enable);
}

void VxMotion::SetSortOffset(int value)
{
    // The objects get the bare offset; the root's default is added in UpdateSortOrder and isn't
    // part of what is handed on.
    sortOffset = value;
    UpdateSortOrder();
    for (VxObjectBase* object : objectList)
        object->SetSortOffset(value);
}

void VxMotion::SetSortLayer(const std::string& name)
{
    sortLayerName = name;
    UpdateSortLayer();
    for (VxObjectBase* object : objectList)
        object->SetSortLayer(name);
}

void VxMotion::SetTimeModeType(VxTimeModeTypes value, bool affectChildren)
{
    timeModeType = value;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetTimeModeType(value, true);
}

void VxMotion::SetMotionSpeed(float value, bool affectChildren)
{
    // Scales the step in UpdateState, so synchronized loops ignore it. At zero the time stands
    // still but loop callbacks go on, and a negative speed runs back no further than the label's
    // start.
    motionSpeed = value;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetMotionSpeed(value, true);
}

void VxMotion::SetColliderThrough(bool through, bool affectChildren)
{
    colliderThrough = through;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetColliderThrough(through, true);
}

void VxMotion::SetColliderThicknessOffset(float value, bool affectChildren)
{
    colliderThicknessOffset = value;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetColliderThicknessOffset(value, true);
}

void VxMotion::UpdateColliderThickness(bool affectChildren)
{
    // The motion has no thickness of its own to update here, so without affectChildren nothing
    // happens.
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->UpdateColliderThickness(true);
}

void VxMotion::SetEnableCollider(bool enable, bool affectChildren)
{
    enableCollider = enable;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetEnableCollider(enable, true);
}

void VxMotion::SetSubCollider(Ref<Collider> subCollider, bool affectChildren)
{
    // The collider is passed on and not kept, so the call has no effect without affectChildren.
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetSubCollider(subCollider, true);
}

void VxMotion::SetBlurQuality(int quality, int precision, bool affectChildren)
{
    blurQuality = quality;
    blurPrecision = precision;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetBlurQuality(quality, precision, true);
}

void VxMotion::SetBlurValue(Vector2 value, bool affectChildren)
{
    blurValue = value;
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->SetBlurValue(value, true);
}

void VxMotion::UpdateStencilRef(bool affectChildren)
{
    VxBase::UpdateStencilRef(affectChildren);
    if (affectChildren)
        for (VxObjectBase* object : objectList)
            object->UpdateStencilRef(true);
}

bool VxMotion::CheckParentVisibleInHierarchy() const
{
    // The parent object answers for itself and for what lies above it; a motion without one asks
    // the root, which ends the chain. One hidden or inactive step is enough for false.
    if (parentObject)
        return parentObject->VisibleInHierarchy() && parentObject->Visible() && parentObject->GameObject()->IsActive() &&
               parentObject->CheckParentVisibleInHierarchy();
    return root->VisibleInHierarchy() && root->Visible() && root->sceneObject->IsActive();
}
