// Brings touches, keys, the mouse and pointing rays to the widgets of motion assets, once a frame. It knows which
// widgets each player has selected and which one his mouse is over. VxAsset.h tells how an author makes a widget.
//
// One finger and the mouse work from the start. Whoever wants more switches them on:
//     VxRootManager::Instance()->UIManager().EnableKeyInput(true, 0);
#pragma once

#include "engine/base/Callback.h"
#include "engine/input/Collider.h"
#include "motion/ui/VxUITypes.h"

#include <array>
#include <memory>

class VxInputBase;
class VxObjectBase;
class VxUIBase;

class VxUIManager {
public:
    static constexpr int MAX_INPUT_COUNT = 10;   // fingers, or players with their keys, mouse and ray
    static constexpr int MAX_UI_COUNT = 20;      // that a player can have selected at a time

    VxUIManager();
    ~VxUIManager();
    void Update();        // after all roots
    void OptimizeAll();   // forgets what was destroyed

    void CreateWidget(VxObjectBase& object);   // of the kind and with the settings of its UI parameter
    void AddObject(VxUIBase& widget);
    void RemoveObject(VxUIBase& widget);
    const std::vector<Ref<VxUIBase>>& UIBaseList() const { return uiBaseList; }   // in the order of their updates

    void EnableTouchInput(bool enable, int inputIndex);
    void EnableMouseInput(bool enable, int inputIndex);
    void EnableKeyInput(bool enable, int inputIndex);   // ends the player's ray, which selects the same widgets
    void EnableRayInput(bool enable, int inputIndex);   // and his keys
    void SetEnableInput(bool enable);                   // all fingers

    // The selected widgets of a player: the first one is the one that his keys press. A widget's parent stands for it.
    // The last arguments leave out the widgets' transitions.
    Ref<VxUIBase> CurrentInputUI(int inputIndex) const { return inputs[inputIndex].current[0]; }
    Ref<VxUIBase> PrevInputUI(int inputIndex) const { return inputs[inputIndex].prev[0]; }
    void SetCurrentInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop = false, bool prevStartLoop = false);
    void AddInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop = false);   // to those of a first one
    void RemoveInputUI(Ref<VxUIBase> targetUI, int inputIndex, bool startLoop = false);
    Ref<VxUIBase> CurrentOverInputUI(int inputIndex) const { return inputs[inputIndex].over; }
    void SetOverInputUI(Ref<VxUIBase> targetInputUI, int inputIndex, bool startOverLoop = false);

    // The first enabled input of a kind that presses the widget in this frame, or that is held and came over it
    VxInputBase* GetInput(VxInputTypes type, const VxUIBase& widget) const;
    VxInputBase* GetTouchInputDownLoop(const VxUIBase& widget) const;

    // What the devices say, or whoever takes their place
    struct Devices {
        Func<Vector2> axis, mouse;
        Func<bool> submitDown, submitUp, cancelDown, cancelUp;
        Func<Ray> ray;
    };
    Devices& OverrideInput(int inputIndex) { return inputs[inputIndex].devices; }
    Vector2 GetAxis(int inputIndex) const;
    Vector2 GetMousePosition(int inputIndex) const;   // in pixels; off the screen without a mouse
    bool GetSubmitButtonDown(int inputIndex) const;
    bool GetSubmitButtonUp(int inputIndex) const;
    bool GetCancelButtonDown(int inputIndex) const;
    bool GetCancelButtonUp(int inputIndex) const;
    Ray GetRay(int inputIndex) const;   // where the frontmost camera looks

private:
    using Group = std::array<Ref<VxUIBase>, MAX_UI_COUNT>;
    struct PlayerInput {
        std::unique_ptr<VxInputBase> mouse, touch, key, ray;
        Group current, prev;   // selected now, and when they were last brought up to date
        Ref<VxUIBase> over, prevOver;
        Devices devices;
    };

    void Place(PlayerInput& input, int slot, Ref<VxUIBase> widget);
    void UpdateInputUIGroup(PlayerInput& input, bool startLoop);
    void UpdateOverInputUI(PlayerInput& input, bool startLoop);

    std::array<PlayerInput, MAX_INPUT_COUNT> inputs;
    std::vector<Ref<VxUIBase>> uiBaseList;
};
