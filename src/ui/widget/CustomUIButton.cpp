/*
 * Turns touches into clicks, press handlers and repeats, and tints the button's children to show
 * whether it is enabled. A click passes the checks for handlers, frame and screen block, then
 * sounds, and runs its handlers at once or after the corner effects. While the button is held,
 * OnPress and OnPressNow feed a press time from which the repeats are timed. Tinting starts from
 * colours recorded in Wake, which have to be recorded again when children change.
 */
#include "ui/widget/CustomUIButton.h"

#include "core/util/ColorUtil.h"
#include "engine/input/BoxCollider.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/scene/World.h"
#include "engine/ui/UILabel.h"
#include "resource/EffectManager.h"
#include "sound/SoundManager.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/TouchManager.h"

FIELDS_ON(UIButton, CustomUIButton, initEnable, buttonEffect, enabledSE, disabledSE, curBoxCollider,
          Optional(curUIButtonScale), ignoreColorList)

static constexpr int BUTTON_EFFECT_SORTORDER = 30000;
// The header starts actionInterval with the same value, so change both together.
static constexpr float LONGEST_REPEAT_INTERVAL = 0.5f;

// By CustomUIButton::eButtonEffect.
static constexpr CustomUIButton::ButtonEffectParam BUTTON_EFFECTS[] = {
    {eEffectId::NONE, eEffectId::NONE},
    {eEffectId::BUTTON_OK_LEFT, eEffectId::BUTTON_OK_RIGHT},
    {eEffectId::BUTTON_CANCEL_LEFT, eEffectId::BUTTON_CANCEL_RIGHT},
};

// By CustomUIButton::eButtonSE.
static constexpr eSE BUTTON_SOUNDS[] = {
    eSE::NONE,            // NONE
    eSE::SYS_BUTTON,      // OK
    eSE::SYS_CANCEL,      // CANCEL
    eSE::SYS_RECIEVE_GIFT,   // PRODUCT_UP
    eSE::NONE,            // SELECT
    eSE::SYS_TITLE_START,    // TITLE
    eSE::SYS_CLOSE_MENU,  // CLOSE_MENU
    eSE::SYS_OPEN_MENU,   // OPEN_MENU
    eSE::SYS_TEAM_LEVEL_UP,  // START_BUTTON_01
    eSE::SYS_BUTTON_LARGE,   // START_BUTTON_02
    eSE::SYS_BUTTON,      // ROOM_ITEM_SET
    eSE::SYS_SWIPE,       // GO_TO_NEXT_WAVE
    eSE::SYS_SWIPE,       // SWIPE
    eSE::SYS_BUTTON_SMALL,   // SMALL
    eSE::SYS_CANCEL_SMALL,   // CANCEL_SMALL
    eSE::SYS_WINDOW_CLOSE,   // WINDOW_CLOSE
    eSE::SYS_BUTTON_LARGE,   // LARGE
};

void CustomUIButton::Wake()
{
    UIButton::Wake();
    bool wasDisabled = !isEnabled;   // by a screen that prepares it before it shows it
    // SetEnabled also writes initEnable, so a state set before this point survives.
    isEnabled = initEnable;
    isAwake = true;
    disabledColor = ColorUtil::Color(eColor::BUTTON_DISABLE_COLOR);
    // Must come before any tinting, since it records the colours that tints are multiplied with.
    ResetWidgetList();
    particles = sceneObject->GetComponentsInChildren<ParticleSystem>(true);
    if (wasDisabled)
        ShowWhetherEnabled();
}

void CustomUIButton::ResetWidgetList() { UpdateWidgetColorList(); }

// Records the colours as they are now. Call it while the children show their own: a tinted colour
// would be taken for the child's own and be tinted a second time.
void CustomUIButton::UpdateWidgetColorList()
{
    children.Clear();
    outlines.Clear();
    for (const auto& widget : sceneObject->GetComponentsInChildren<UIWidget>(true)) {
        if (ignoreColorList.Contains(widget))
            continue;
        children.Add({widget, widget->GetColor()});
        if (auto* label = dynamic_cast<UILabel*>(widget.Get()))
            outlines.Add({label, label->EffectColor()});
    }
}

// Multiplies the recorded colours, not the current ones, so repeated calls do not add up and WHITE
// brings the originals back. Widgets that are gone by now are passed over.
void CustomUIButton::TintChildren(Color factor)
{
    for (const Tinted& child : children)
        if (child.widget)
            child.widget->SetColor(child.color * factor);
    for (const TintedOutline& outline : outlines)
        if (outline.label)
            outline.label->SetEffectColor(outline.color * factor);
}

void CustomUIButton::SetEnabled(bool enabled)
{
    initEnable = enabled;
    if (isEnabled == enabled)
        return;
    isEnabled = enabled;
    // Before Wake there are no recorded colours to tint, so the state is only stored and Wake
    // shows it.
    if (isAwake)
        ShowWhetherEnabled();
}

void CustomUIButton::ShowWhetherEnabled()
{
    Color color = isEnabled ? WHITE : disabledColor;
    SetDefaultColor(color);
    SetState(isEnabled ? ButtonState::NORMAL : ButtonState::DISABLED, false);
    TintChildren(color);
    for (const auto& system : particles)
        SetActiveWithCheck(system, isEnabled);
}

// Lasts until the enabled state next changes, which tints everything anew.
void CustomUIButton::SetButtonColor(Color color)
{
    SetDefaultColor(color);
    TintChildren(color);
}

bool CustomUIButton::IsCollider() const { return curBoxCollider->IsEnabled(); }
void CustomUIButton::SetCollider(bool on) { curBoxCollider->SetEnabled(on); }
void CustomUIButton::ChangeButtonEffect(eButtonEffect effect) { buttonEffect = effect; }

void CustomUIButton::EditorFixedParam(Ref<BoxCollider> collider, Ref<CustomUIButtonScale> buttonScale,
                                      eButtonSE enabledSound, eButtonSE disabledSound)
{
    curBoxCollider = collider;
    curUIButtonScale = buttonScale;
    enabledSE = enabledSound;
    disabledSE = disabledSound;
}

void CustomUIButton::PlayClickSound() const
{
    // The enum value is the index, so the table must keep the enum's order and length.
    if (auto sound = SoundManager::Instance())
        sound->PlaySe(BUTTON_SOUNDS[static_cast<int>(isEnabled ? enabledSE : disabledSE)]);
}

void CustomUIButton::OnClick()
{
    // Leaves before the frame is claimed, so a button without handlers does not use up the click
    // of another.
    if (onClick.IsEmpty() && onDisabledClick.IsEmpty())
        return;
    int frame = World::Current().FrameCount();
    if (clickFrameCount == frame)
        return;
    // Shared by all buttons. It is set before the block is checked, so a blocked click also counts
    // as the click of this frame.
    clickFrameCount = frame;
    if (auto block = BlockLayerManager::Instance();
        block && (block->IsColliderEnabled(BlockLayerManager::eColliderType::BUTTON) ||
                  block->IsColliderEnabled(BlockLayerManager::eColliderType::DIALOG)))
        return;

    PlayClickSound();
    if (isEnabled)
        PlayEffectThen(Bind(this, [this] { RunHandlers(onClick); }));
    else
        RunHandlers(onDisabledClick);
}

// The effects sparkle at the two upper corners; the click counts when they have ended.
void CustomUIButton::PlayEffectThen(Action<> complete)
{
    auto effects = EffectManager::Instance();
    if (buttonEffect == eButtonEffect::NONE || isDisableAllButtonEffect || !effects) {
        complete();
        return;
    }
    // A side of -1 is left and 1 is right: a box of 100 by 40 around the origin gives (-50, 20)
    // and (50, 20), which are then taken to world space.
    auto corner = [this](float side) {
        Vector3 center = curBoxCollider->center, size = curBoxCollider->size;
        return sceneObject->ToWorld().Point({center.x + side * size.x / 2, center.y + size.y / 2, 0});
    };
    // The lock's holder lets go, not this button: it may be gone by then, and every other one would stay blocked.
    auto block = BlockLayerManager::Instance();
    block->SetBlockButton(true);
    Action<> unblockAndComplete = Bind(block, &BlockLayerManager::SetBlockButton, false);
    // Added after the unblocking, so that the click's handlers find the buttons free again and can
    // block them anew.
    unblockAndComplete += complete;

    auto [left, right] = BUTTON_EFFECTS[static_cast<int>(buttonEffect)];
    effects->Play(left, corner(-1), BUTTON_EFFECT_SORTORDER);
    // Only the right effect carries the callback, so the click is completed once.
    effects->Play(right, corner(1), BUTTON_EFFECT_SORTORDER, unblockAndComplete);
}

void CustomUIButton::OnPress(bool isDown)
{
    UIButton::OnPress(isDown);
    isPressed = isDown;
    updateLongPressInfo();
}

void CustomUIButton::OnPressDown()
{
    if (onPressDown.IsEmpty())
        return;
    PlayClickSound();
    RunHandlers(onPressDown);
}

void CustomUIButton::OnPressNow()
{
    RunHandlers(onPressNow);
    // The time has to advance before the repeat is checked, so that the check sees this frame and
    // a finger that has just moved.
    updateLongPressInfo();
    execLongPressBarrage();
}

void CustomUIButton::OnLongPress()
{
    RunHandlers(onLongPress);
    ResetLongPressInfo();
}

void CustomUIButton::OnDisable()
{
    UIButton::OnDisable();
    // A button that is switched off while held must not come back as pressed or dragged.
    isDrag = false;
    isPressed = false;
    ResetLongPressInfo();
}

void CustomUIButton::ResetLongPressInfo()
{
    actionInterval = LONGEST_REPEAT_INTERVAL;
    buttonPressTime = 0;
    previousActionTime = 0;
}

void CustomUIButton::updateLongPressInfo()
{
    constexpr float FINGER_MOVED = 10;
    if (!onLongPressBarrage)
        return;
    if (isPressed) {
        buttonPressTime += World::Current().DeltaTime();
        // A finger that strays and returns ends here too, but isDrag stays set, so repeats stay
        // off until it is lifted.
        if (TouchManager::Instance()->GetFirstTouchLength() <= FINGER_MOVED)
            return;
    }
    ResetLongPressInfo();
    // Reached when the finger has moved too far, which sets it, or was lifted, which clears it.
    isDrag = isPressed;
}

// The second value is a divisor in getActionInterval and must be above zero.
void CustomUIButton::SetRepeats(float shortest, float after)
{
    shortestInterval = shortest;
    shortestAfter = after;
}

// The first repeat comes after half a second, and then they come faster.
float CustomUIButton::getActionInterval() const
{
    // With the default values, after 0.5 seconds t is 0.5 and its square 0.25, which gives an
    // interval of about 0.39. From one second on it stays at 0.0625.
    float t = std::min(buttonPressTime / shortestAfter, 1.0f);
    return Lerp(LONGEST_REPEAT_INTERVAL, shortestInterval, t * t);
}

void CustomUIButton::execLongPressBarrage()
{
    if (!onLongPressBarrage)
        return;
    if ((!isEnabled && isPressed) || isDrag) {
        ResetLongPressInfo();
        return;
    }
    if (buttonPressTime - previousActionTime <= actionInterval)
        return;
    // The next interval is worked out once per repeat, from the time held so far, and not in every
    // frame.
    previousActionTime = buttonPressTime;
    actionInterval = getActionInterval();
    if (onLongPressBarrage())
        PlayClickSound();
}

Vector2 CustomUIButton::MakePlain(const std::string& fieldName)
{
    Vector2 size = UIButton::MakePlain(fieldName);
    // Fetched again after the base has done its part, since the touch switch and the effect
    // corners depend on it.
    curBoxCollider = sceneObject->GetComponent<BoxCollider>();
    return size;
}
