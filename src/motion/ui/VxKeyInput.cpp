/*
 * Turns direction and submit keys into moves of the selection and presses of the selected widget.
 * Sample reads the direction and blanks it on frames where a held key does not work, and the state
 * handlers act on what is left. The widget that is pressed is remembered in currentInputUI, and
 * RangeOf answers for it alone.
 */
#include "motion/ui/VxKeyInput.h"

#include "motion/runtime/VxMotion.h"
#include "motion/runtime/VxRootManager.h"
#include "motion/ui/VxUIBase.h"

static constexpr float SEARCH_RADIUS = 0.025f;

bool VxInputRepeater::Update(bool isHeld, float deltaTime)
{
    const VxGlobalData& settings = VxRootManager::Instance()->Settings();
    float delay = hasRepeated ? settings.keyInputChangeDelayTime : settings.keyInputChangeStartDelayTime;
    // The timer is compared before this frame is added. With a start delay of 0.25 and frames of
    // 0.1, a key works in frame 1, brings the timer to 0.3 in frame 4 and works again in frame 5;
    // from then on keyInputChangeDelayTime counts.
    bool isRepeating = wasHeld && currentRepeatTime > delay;
    bool works = isHeld && (!wasHeld || isRepeating);
    currentRepeatTime = works || !isHeld ? 0 : currentRepeatTime + deltaTime;
    hasRepeated = isHeld && (hasRepeated || isRepeating);
    wasHeld = isHeld;
    return works;
}

void VxKeyInput::Sample()
{
    const VxUIManager::Devices& devices = uiManager.OverrideInput(InputIndex());
    currentSelectDirection = devices.axis ? devices.axis() : uiManager.GetAxis(InputIndex());
    // An axis from an override skips the repeater: it stays nonzero while it is held, and
    // UpdateSelect then allows one step until it returns to zero.
    if (!devices.axis &&
        !repeater.Update(currentSelectDirection != Vector2(), VxRootManager::Instance()->CurrentDeltaTime()))
        currentSelectDirection = {};
}

void VxKeyInput::UpdateWait()
{
    if (currentSelectDirection != Vector2()) {
        UpdateSelection();
        Enter(StateTypes::Select);
    } else if (uiManager.GetSubmitButtonDown(InputIndex())) {
        currentInputUI = uiManager.CurrentInputUI(InputIndex());
        Enter(currentInputUI ? StateTypes::Down : StateTypes::Wait);
    }
}

void VxKeyInput::UpdateDown()
{
    // A selection that has moved elsewhere ends the press too. The pressed widget stays in
    // currentInputUI, so the release still reaches it.
    if (currentInputUI != uiManager.CurrentInputUI(InputIndex()) || uiManager.GetSubmitButtonUp(InputIndex())) {
        Enter(StateTypes::Wait);
    } else if (currentSelectDirection != Vector2()) {
        UpdateSelection();
        Enter(StateTypes::Select);
    }
}

void VxKeyInput::UpdateSelect()
{
    if (currentSelectDirection == Vector2())
        Enter(StateTypes::Wait);
}

VxInputRangeTypes VxKeyInput::RangeOf(const VxUIBase& widget) const
{
    return currentInputUI.Get() == &widget ? VxInputRangeTypes::InRange : VxInputRangeTypes::None;
}

// The selected widget may use the key itself, as a slider does. Else the selection goes where the widget's links lead,
// or to the next one in that direction.
void VxKeyInput::UpdateSelection()
{
    Ref<VxUIBase> selected = uiManager.CurrentInputUI(InputIndex());
    VxUIInputDirectionTypes direction = VxCommon::GetInputDirectionType(currentSelectDirection, true);
    // The order matters: UpdateUI needs a real direction, and selected is tested again after it in
    // case the widget is gone by then.
    if (!selected || direction == VxUIInputDirectionTypes::None || selected->UpdateUI(direction) || !selected)
        return;
    Ref<VxUIBase> target =
        selected->ExistNextInputUI(direction) ? selected->GetNextInputUI(direction) : FindInDirection(*selected);
    for (int i = 0; i < 2 && target && target->ParentUI(); i++)
        target = target->ParentUI();
    if (target)
        uiManager.SetCurrentInputUI(target, InputIndex());
}

Ref<VxUIBase> VxKeyInput::FindInDirection(const VxUIBase& from)
{
    const SceneObject& place = *from.Motion()->GameObject();
    Vector3 right = place.Rotation() * Vector3(1, 0, 0), up = place.Rotation() * Vector3(0, 1, 0);
    auto [x, y] = currentSelectDirection;
    // For (1, 0) way is right and side is up; for (0, 1) they change places. The direction must
    // not be zero, since both are divided by their length.
    Vector3 way = right * x + up * y, side = right * y + up * x;
    Ray ray{place.Position(), way * (1 / way.Length())};
    VxCollisionManager::GetHitObjectListWithObjectRay(ray, side * (SEARCH_RADIUS / side.Length()), 1 << place.layer,
                                                      hitObjectList);
    for (const Ref<VxObjectBase>& hit : hitObjectList) {
        Ref<VxUIBase> found = VxCollisionManager::GetUIFromHitObject(hit.Get());
        if (!found || !found->Enable())
            continue;
        // A hit on a part counts for its parent, so parts of the starting widget are passed over.
        found = found->ParentUI() ? found->ParentUI() : found;
        if (found.Get() != &from && found->Enable() && found->EnableSelectInput(VxInputTypes::Key))
            return found;
    }
    return nullptr;
}
