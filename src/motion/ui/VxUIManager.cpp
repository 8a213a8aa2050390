/*
 * Runs a frame for the widgets: Update prepares them, lets the input devices look for presses,
 * lets the widgets go on, and then brings the selected and pointed-at ones into their states. Each
 * player slot keeps its selected widgets and the one under its pointer twice, as now and as last
 * seen, and a difference starts a transition. Setting a new widget blanks the remembered side and
 * compares at once, without waiting for the frame. An inputIndex must lie between 0 and 9, as it
 * indexes the array directly.
 */
#include "motion/ui/VxUIManager.h"

#include "engine/input/Input.h"
#include "engine/render/Camera.h"
#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxKeyInput.h"
#include "motion/ui/VxMouseInput.h"
#include "motion/ui/VxRayInput.h"
#include "motion/ui/VxTouchInput.h"
#include "motion/ui/VxUIBase.h"

#include <algorithm>

VxUIManager::VxUIManager()
{
    for (int i = 0; i < MAX_INPUT_COUNT; i++) {
        inputs[i].mouse = std::make_unique<VxMouseInput>(*this, i);
        inputs[i].touch = std::make_unique<VxTouchInput>(*this, i);
        inputs[i].key = std::make_unique<VxKeyInput>(*this, i);
        inputs[i].ray = std::make_unique<VxRayInput>(*this, i);
    }
    EnableMouseInput(true, 0);
    EnableTouchInput(true, 0);
}

// The destructor stands here since the header only declares VxInputBase, and unique_ptr needs the
// complete class to delete it.
VxUIManager::~VxUIManager() = default;

// A press that an input notices reaches its widget in the same frame. Widgets may come and go meanwhile.
void VxUIManager::Update()
{
    // Walks by index and reads the size anew each time, as a widget may add another meanwhile:
    // push_back can move the elements, which would break an iterator. Removed ones only turn to
    // null and are skipped.
    for (size_t i = 0; i < uiBaseList.size(); i++)
        if (VxUIBase* widget = uiBaseList[i].Get())
            widget->BeginFrame();
    for (PlayerInput& input : inputs)
        for (VxInputBase* device : {input.mouse.get(), input.touch.get(), input.key.get(), input.ray.get()})
            device->Update();
    for (size_t i = 0; i < uiBaseList.size(); i++)
        if (VxUIBase* widget = uiBaseList[i].Get())
            widget->UpdateSecond();
    for (PlayerInput& input : inputs) {
        UpdateInputUIGroup(input, false);
        UpdateOverInputUI(input, false);
        input.prevOver = input.over;
    }
    // Only now, with both walks over, may the emptied entries go; erasing earlier would shift the
    // indexes and skip a widget.
    OptimizeAll();
}

void VxUIManager::OptimizeAll() { std::erase(uiBaseList, nullptr); }

void VxUIManager::CreateWidget(VxObjectBase& object)
{
    const VxUIParameter& settings = object.Parameter().uiParameter;
    // A type named Button leads to the class VxButton. With a name that no class has, widget stays
    // null and nothing is initialized.
    const ClassInfo* kind = Classes::Find("Vx" + NameOf(settings.uiType));
    auto* widget = kind ? dynamic_cast<VxUIBase*>(object.GameObject()->AddComponent(*kind)) : nullptr;
    if (widget)
        widget->Initialize(object);
}

void VxUIManager::AddObject(VxUIBase& widget)
{
    if (std::ranges::find(uiBaseList, Ref(&widget)) == uiBaseList.end())
        uiBaseList.push_back(&widget);
}

void VxUIManager::RemoveObject(VxUIBase& widget)
{
    auto found = std::ranges::find(uiBaseList, Ref(&widget));
    if (found != uiBaseList.end())
        *found = nullptr;   // the frame may be walking the list
}

void VxUIManager::EnableTouchInput(bool enable, int inputIndex) { inputs[inputIndex].touch->SetEnable(enable); }
void VxUIManager::EnableMouseInput(bool enable, int inputIndex) { inputs[inputIndex].mouse->SetEnable(enable); }

// The ray goes off whatever enable says, so a call with false leaves the player neither keys nor
// ray.
void VxUIManager::EnableKeyInput(bool enable, int inputIndex)
{
    inputs[inputIndex].key->SetEnable(enable);
    inputs[inputIndex].ray->SetEnable(false);
}

void VxUIManager::EnableRayInput(bool enable, int inputIndex)
{
    inputs[inputIndex].ray->SetEnable(enable);
    inputs[inputIndex].key->SetEnable(false);
}

// Covers touch alone; true switches on all ten fingers, not just the first one that the
// constructor enables.
void VxUIManager::SetEnableInput(bool enable)
{
    for (int i = 0; i < MAX_INPUT_COUNT; i++)
        EnableTouchInput(enable, i);
}

static void Deselect(const Ref<VxUIBase>& widget, bool startLoop)
{
    if (widget)
        startLoop ? widget->SetLoopIn() : widget->SetSelectOut();
}

static int IndexOf(const auto& group, const Ref<VxUIBase>& widget)   // -1: none
{
    auto found = std::ranges::find(group, widget);
    return found == group.end() ? -1 : static_cast<int>(found - group.begin());
}

// Goes up one level only: a parent's own parent isn't asked.
static Ref<VxUIBase> ParentOrSelf(const Ref<VxUIBase>& widget)
{
    return widget && widget->ParentUI() ? widget->ParentUI() : widget;
}

void VxUIManager::Place(PlayerInput& input, int slot, Ref<VxUIBase> widget)
{
    input.current[slot] = widget;
    input.prev[slot] = nullptr;   // the next update sees a change
}

void VxUIManager::SetCurrentInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop, bool prevStartLoop)
{
    PlayerInput& input = inputs[inputIndex];
    targetUI = ParentOrSelf(targetUI);
    if (input.current[0] == targetUI)
        return;
    // The slot is emptied before the old widget hears of it, so whatever its transition calls
    // finds no current widget rather than the one just leaving.
    Deselect(std::exchange(input.current[0], nullptr), prevStartLoop);
    Place(input, 0, targetUI);
    if (targetUI)
        UpdateInputUIGroup(input, startLoop);
}

void VxUIManager::AddInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop)
{
    PlayerInput& input = inputs[inputIndex];
    int slot = IndexOf(input.current, Ref<VxUIBase>());
    // Slot 0 belongs to SetCurrentInputUI: while it is empty the search gives 0, and with all 20
    // taken -1, and both end here. A null target does too, as the second search finds the free
    // slot itself.
    if (slot < 1 || IndexOf(input.current, targetUI) > 0)
        return;
    Place(input, slot, ParentOrSelf(targetUI));
    UpdateInputUIGroup(input, startLoop);
}

void VxUIManager::RemoveInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop)
{
    PlayerInput& input = inputs[inputIndex];
    // Each pass empties one slot that holds the widget, until none does. The test for null keeps
    // emptied slots from matching forever. Only the first slot obeys startLoop.
    for (int slot; targetUI && (slot = IndexOf(input.current, targetUI)) >= 0;) {
        Place(input, slot, nullptr);
        Deselect(targetUI, startLoop && slot == 0);
    }
}

// One that was pressed meanwhile goes back to where it was.
void VxUIManager::UpdateInputUIGroup(PlayerInput& input, bool startLoop)
{
    for (int i = 0; i < MAX_UI_COUNT; i++) {
        Ref<VxUIBase> widget = input.current[i];
        bool isNew = widget != std::exchange(input.prev[i], widget);
        if (!widget)
            continue;
        // A new widget is left alone while it is down or already selected; otherwise it enters
        // selection, or the selected loop at once with startLoop. A known one is touched only when
        // it has fallen back to its ordinary loop.
        if (isNew ? !widget->IsDownState() && !widget->IsSelectState() : widget->IsLoopState())
            isNew && !startLoop ? widget->SetSelectIn() : widget->SetSelectLoop();
    }
}

void VxUIManager::SetOverInputUI(Ref<VxUIBase> targetInputUI, int inputIndex, bool startOverLoop)
{
    PlayerInput& input = inputs[inputIndex];
    targetInputUI = ParentOrSelf(targetInputUI);
    if (input.over == targetInputUI)
        return;
    if (Ref<VxUIBase> left = std::exchange(input.over, targetInputUI))
        left->SetOverOut();
    input.prevOver = nullptr;
    UpdateOverInputUI(input, startOverLoop);
}

void VxUIManager::UpdateOverInputUI(PlayerInput& input, bool startLoop)
{
    Ref<VxUIBase> widget = input.over;
    if (!widget)
        return;
    bool isNew = widget != input.prevOver;
    // A new widget enters unless it is down or over already. A known one enters again once it is
    // back in its loop or selected state.
    if (isNew ? !widget->IsDownState() && !widget->IsOverState() : widget->IsLoopState() || widget->IsSelectState())
        (isNew && startLoop) ? widget->SetOverLoop() : widget->SetOverIn();
}

VxInputBase* VxUIManager::GetInput(VxInputTypes type, const VxUIBase& widget) const
{
    for (const PlayerInput& input : inputs) {
        VxInputBase* device = (type == VxInputTypes::Touch ? input.touch
                               : type == VxInputTypes::Key ? input.key
                                                           : input.ray)
                                  .get();
        if (device->GetDown(widget) == VxInputRangeTypes::InRange)
            return device;
    }
    return nullptr;
}

VxInputBase* VxUIManager::GetTouchInputDownLoop(const VxUIBase& widget) const
{
    for (const PlayerInput& input : inputs)
        if (input.touch->GetDownLoop(widget) == VxInputRangeTypes::InRange)
            return input.touch.get();
    return nullptr;
}

static const List<std::string>& KeysOf(VxRootManager::KeyInput meaning, int player)
{
    return VxRootManager::Instance()->GetKeyInputNameList(meaning, player);
}

Vector2 VxUIManager::GetAxis(int inputIndex) const
{
    Vector2 axis;
    // A later name with a non-zero value replaces an earlier one, so 1 followed by -0.5 gives
    // -0.5, while a 0 changes nothing.
    for (auto [part, meaning] :
         {std::pair(&Vector2::x, VxRootManager::HORIZONTAL), {&Vector2::y, VxRootManager::VERTICAL}})
        for (const std::string& name : KeysOf(meaning, inputIndex))
            if (float value = Input::Axis(name); value != 0)
                axis.*part = value;
    return axis;
}

Vector2 VxUIManager::GetMousePosition(int inputIndex) const
{
    const Func<Vector2>& instead = inputs[inputIndex].devices.mouse;
    return instead ? instead() : Input::PointerPosition();
}

static bool GetButton(const Func<bool>& instead, VxRootManager::KeyInput meaning, int player,
                      bool (*isPressed)(const std::string&))
{
    // A replacement answers alone: even its false keeps the real buttons from being asked.
    if (instead)
        return instead();
    for (const std::string& name : KeysOf(meaning, player))
        if (isPressed(name))
            return true;
    return false;
}

bool VxUIManager::GetSubmitButtonDown(int i) const
{
    return GetButton(inputs[i].devices.submitDown, VxRootManager::SUBMIT, i, Input::IsButtonDown);
}
bool VxUIManager::GetSubmitButtonUp(int i) const
{
    return GetButton(inputs[i].devices.submitUp, VxRootManager::SUBMIT, i, Input::IsButtonUp);
}
bool VxUIManager::GetCancelButtonDown(int i) const
{
    return GetButton(inputs[i].devices.cancelDown, VxRootManager::CANCEL, i, Input::IsButtonDown);
}
bool VxUIManager::GetCancelButtonUp(int i) const
{
    return GetButton(inputs[i].devices.cancelUp, VxRootManager::CANCEL, i, Input::IsButtonUp);
}

Ray VxUIManager::GetRay(int inputIndex) const
{
    if (const Func<Ray>& instead = inputs[inputIndex].devices.ray)
        return instead();
    if (Camera::All().empty())
        return {{}, {}};
    const SceneObject& camera = *Camera::All().back()->sceneObject;
    return {camera.Position(), camera.Rotation() * Vector3(0, 0, 1)};
}
