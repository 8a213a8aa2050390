/*
 * Sets up a widget from its settings and carries the requests that other code makes of it.
 * Initialize reads the settings, finds the parts, and registers the widget with the manager only
 * if none is missing. Most requests store a flag or a state and force an update, so they take
 * effect at once instead of in the next frame. Hooks go out through Fire, which stays silent for a
 * widget that doesn't exist, isn't active or updates itself too deeply.
 */
#include "motion/ui/VxUIBase.h"

#include "engine/base/Log.h"
#include "engine/render/Camera.h"
#include "engine/scene/Template.h"
#include "motion/runtime/VxObject.h"
#include "motion/runtime/VxRootManager.h"

FIELDS(VxUIBase, Named("BaseMotion", baseMotion), Named("HitObject", hitObject))

// A hook that changes its own widget makes it update at once. From the fourth such update in a frame on, hooks are
// silent: so none goes on for ever.
static constexpr int MAX_UPDATE_DEPTH = 3;

VxUIBase::VxUIBase()
    : longDownLoopTime(VxRootManager::Exists() ? VxRootManager::Instance()->Settings().defaultLongTouchTime : 1)
{
    Switches(VxInputTypes::Touch).downLoop = true;
}

void VxUIBase::Initialize(VxObjectBase& object)
{
    root = object.Root();
    try {
        // The names of the parts are themselves settings, so these must be read before the search.
        ApplyValue();
        motion = Need<VxMotion>(*sceneObject, PathOf(VxCommon::MotionPrefix, baseMotion, ""));
        motion->SetResetModeType(VxResetModeTypes::None);
        hitAreaObject = root->Find<VxObjectBase>(*sceneObject, PathOf(VxCommon::ObjectPrefix, hitObject, "hit")).Get();
        isUILabel.resize(motion->Parameter().labelParamList.Count());
        labels = FindLabels("");
        AddUILabels(labels);
        InitializeThisData();
    } catch (const MissingPart& missing) {
        Log::Warning("the " + ClassName() + " '" + sceneObject->Path() + "' does nothing: " + missing.what());
        // A part that is missing leaves the widget unregistered and its hooks silent.
        return;
    }
    exist = true;
    VxRootManager::Instance()->UIManager().AddObject(*this);
    // The first update runs while isFirstUpdate is still set, so the initial value doesn't count
    // as a change.
    UpdateForce();
    isFirstUpdate = false;
}

void VxUIBase::OnDestroy()
{
    // No hook may fire from here on. The manager can be gone already when everything is closed
    // down.
    exist = false;
    if (VxRootManager::Exists())
        VxRootManager::Instance()->UIManager().RemoveObject(*this);
}

// A setting that makes no sense leaves the default.
void VxUIBase::ApplyValue()
{
    const VxUIParameter& settings = root->DataOf<VxObjectBase>(sceneObject)->Parameter().uiParameter;
    for (const FieldTable::Field& field : Class().Fields().fields) {
        bool isNumber = field.type->kind == ValueType::FLOAT || field.type->kind == ValueType::INTEGER;
        bool isFlag = field.type->kind == ValueType::BOOL;
        std::string text = settings.GetParameterValue(field.key, isNumber ? VxUIParameter::NUMBER
                                                                 : isFlag ? VxUIParameter::FLAG
                                                                          : VxUIParameter::TEXT);
        if (!settings.parameterTable.ContainsKey(field.key) || text.empty())
            continue;
        // An integer takes the part before the point: 12.7 becomes 12.
        if (field.type->kind == ValueType::INTEGER)
            text = text.substr(0, text.find('.'));
        float number = 0;
        // Numbers are tried as a float first, so one that is infinite or not a number is refused
        // before it reaches the field. For other kinds this stays 0 and passes.
        std::string problem = isNumber ? SetFromText(*TypeOf<float>(), &number, text) : "";
        if (problem.empty() && !std::isfinite(number))
            problem = "'" + text + "' is no number";
        if (problem.empty())
            problem = SetFromText(*field.type, field.In(this), text);
        if (!problem.empty())
            Log::Warning("the " + ClassName() + " '" + sceneObject->Path() + "' keeps its own " + field.key + ": " +
                         problem);
    }
}

std::string VxUIBase::PathOf(const char* prefix, const std::string& setting, const char* otherwise)
{
    return prefix + (setting.empty() ? otherwise : setting);
}

SceneObject* VxUIBase::NeedObject(SceneObject& from, const std::string& path) const
{
    if (SceneObject* found = VxCommon::FindGameObject(from, path))
        return found;
    // Initialize catches this and names the widget in its warning.
    throw MissingPart("there is no '" + path + "' below it");
}

SceneObject* VxUIBase::ObjectOf(const VxMotion& motion)
{
    return motion.ParentObject() ? motion.ParentObject()->GameObject() : nullptr;
}

void VxUIBase::HoldStill(VxMotion& motion)
{
    motion.SetResetModeType(VxResetModeTypes::None);
    motion.SetMotionPause(0);
}

Ref<Collider> VxUIBase::Collider() const { return hitAreaObject ? hitAreaObject->Collider() : nullptr; }

VxTouchInput* VxUIBase::CurrentTouchInput() const
{
    // The cast relies on the type being kept in step with the input it belongs to.
    return currentInputType == VxInputTypes::Touch ? static_cast<VxTouchInput*>(currentInput) : nullptr;
}

Vector3 VxUIBase::GetWorldPosition(Vector3 pixel) const
{
    return VxCommon::GetWorldPositionFromScreen(pixel, VxCollisionManager::GetTargetCamera(*motion->GameObject()));
}

// Forced updates can come several times in a frame, so they take no time and timers don't run
// ahead.
float VxUIBase::DeltaTime() const { return isForced ? 0 : VxRootManager::Instance()->CurrentDeltaTime(); }

void VxUIBase::Fire(VxUIHooks hook)
{
    // An earlier hook may have destroyed the widget or switched it off, so this is checked anew
    // for each hook.
    if (!exist || !GetHandle().IsAlive() || !isActive || updateDepth > MAX_UPDATE_DEPTH)
        return;
    VxUIHook& called = Hook(hook);
    if (called.action)
        called.action();
    if (called.vxAction.Count())
        called.vxAction.Run();
}

void VxUIBase::RemoveAllAction()
{
    for (VxUIHook& hook : hooks)
        hook.vxAction.RemoveAllAction();
}

void VxUIBase::Force(bool& request, bool isLoop)
{
    // The request holds only during this one update and is cleared afterwards, so a forced press
    // doesn't repeat itself.
    request = true;
    forceLoop = isLoop;
    UpdateForce();
    request = forceLoop = false;
}

void VxUIBase::SetLoopIn()
{
    UpdateForce();
    if (exist)
        EnterLoop();
}

void VxUIBase::SetDownIn() { Force(forceDownIn, false); }
void VxUIBase::SetDownLoop() { Force(forceDownIn, true); }

void VxUIBase::SetDownInToDownOut()
{
    // Set before the update is forced, so that it already sees the flag.
    isDownInToDownOut = true;
    Force(forceDownIn, false);
}

void VxUIBase::EndPress(VxInputRangeTypes upType)
{
    UpdateForce();
    if (!IsDownState())
        return;
    // Stored before the release begins, so whatever that sets off can tell how the press ended.
    inputUpType = upType;
    EnterDownOut();
}

void VxUIBase::SetSelectOut()
{
    UpdateForce();
    if (IsSelectState())
        Enter(StateTypes::SelectOut);
}

void VxUIBase::SetOverOut()
{
    UpdateForce();
    if (IsOverState())
        Enter(StateTypes::OverOut);
}

void VxUIBase::SetEnable(bool value, VxUIEnableTypes type)
{
    enable = value;
    enableType = type;
    UpdateForce();
}

void VxUIBase::SetParentEnable(bool value)
{
    parentEnable = value;
    UpdateForce();
}

float VxUIBase::SubmitDelayTimeForRayInput() const
{
    // A delay of 0 or less means the common one from the settings.
    return customSubmitDelayTime > 0 ? customSubmitDelayTime : VxRootManager::Instance()->Settings().rayInputSubmitDelay;
}

bool VxUIBase::ExistNextInputUI(VxUIInputDirectionTypes direction) const
{
    // An entry with a null target still exists, which differs from having no entry. GetNextInputUI
    // gives null for both, so this is how to tell them apart.
    return direction != VxUIInputDirectionTypes::None && nextInputUI[static_cast<int>(direction)].exists;
}

Ref<VxUIBase> VxUIBase::GetNextInputUI(VxUIInputDirectionTypes direction) const
{
    return ExistNextInputUI(direction) ? nextInputUI[static_cast<int>(direction)].target : nullptr;
}

void VxUIBase::SetNextInputUI(Ref<VxUIBase> target, VxUIInputDirectionTypes direction)
{
    if (direction != VxUIInputDirectionTypes::None)
        nextInputUI[static_cast<int>(direction)] = {true, target};
}

void VxUIBase::RemoveNextInputUI(VxUIInputDirectionTypes direction)
{
    if (direction != VxUIInputDirectionTypes::None)
        nextInputUI[static_cast<int>(direction)] = {};
}

void VxUIBase::ChangeValue(bool animation, bool executeAction)
{
    animationFlag = animation;
    initializeValueChange = true;
    // The value hooks don't fire here but in UpdateValueChangeState, and only if this is set.
    executeValueChangeAction = executeAction;
    Refresh();
}

// A change passes through Start, Loop and End. One without input or animation fires its start and
// loop hooks in one update and its end hook in the next; otherwise the loop hook goes on until
// both flags are off.
void VxUIBase::UpdateValueChangeState()
{
    if (isFirstUpdate) {
        // A request made before the first update is over is dropped, so that setting up fires
        // nothing.
        executeValueChangeAction = false;
        return;
    }
    // A new change that comes before the end hook has fired starts over, and the former change
    // gets no end of its own.
    if (std::exchange(executeValueChangeAction, false))
        valueChangeState = ChangeTypes::Start;
    if (valueChangeState == ChangeTypes::End) {
        // The next state is stored before the hook fires. A hook can cause another update at once,
        // which would otherwise fire the same hook again.
        valueChangeState = ChangeTypes::None;
        Fire(VxUIHooks::ValueChangeEnd);
    } else if (valueChangeState == ChangeTypes::Start) {
        valueChangeState = ChangeTypes::Loop;
        FireValueChangeStart();
    }
    // The start hook may have moved the state on, so it is read again.
    if (valueChangeState != ChangeTypes::Loop)
        return;
    if (!inputFlag && !animationFlag)
        valueChangeState = ChangeTypes::End;
    Fire(VxUIHooks::ValueChangeLoop);
}
