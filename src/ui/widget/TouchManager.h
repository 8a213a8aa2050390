// Reads the touch screen for the whole game: at most two fingers, and what the first one does. Screens ask; some register
// a collider to hear of taps and flicks that begin on it. All distances are in screen pixels.
#pragma once

#include "core/ManagerSingleton.h"
#include "engine/base/Callback.h"
#include "engine/input/Input.h"

class BoxCollider;
class Camera;
class Collider;

NAMED_ENUM(eTouch, None, Press, Down, Up, Stay, Max)   // Press: down and moved in this frame; Stay: down and not moved
enum class eFlick { LEFT, RIGHT };

class TouchManager final : public ManagerSingleton<TouchManager> {
public:
    struct eLayer {
        enum { None = 0, UI = 32, UI_DIALOG = 512, All = 65535 };
    };

    // Until the next change of screens. Taps and flicks are short: less than half a second.
    void AddTouch(Ref<BoxCollider> collider, Action<> callback);
    void AddFlick(Ref<BoxCollider> collider, Action<eFlick> callback);
    void ResetView();

    void Reset();
    void InitParam();                  // forgets the fingers that are down
    void SetActive(bool active);
    void SetMultiTouchOn();
    void SetMultiTouchOff();
    bool IsMultiTap() const { return Input::IsMultiTouchOn(); }

    // Touches that begin on colliders of these layers are not seen at all.
    void SetLayerMask(int mask);
    void InitLayerMask() { SetLayerMask(0); }
    int layerMask() const { return mask; }

    eTouch GetState(int slot) const { return slot < TOUCH_MAX ? touches[slot].type : eTouch::None; }
    bool IsNone() const { return touches[0].type == eTouch::None; }
    bool IsPress() const { return touches[0].type == eTouch::Press; }
    bool IsDown() const { return touches[0].type == eTouch::Down; }
    bool IsUp() const { return touches[0].type == eTouch::Up; }
    bool IsStay() const { return touches[0].type == eTouch::Stay; }

    bool IsPinch() const { return gesture.isPinch; }
    bool IsFlickLeft() const { return gesture.isFlickLeft; }
    bool IsFlickRight() const { return gesture.isFlickRight; }
    bool IsDrag() const { return gesture.isDrag; }
    bool IsPrevDrag() const { return gesture.wasDragged; }            // on release: moved, and held for some frames
    bool IsPrevDragNoTime() const { return gesture.wasMoved; }        // on release: moved, however shortly
    bool IsLongPress() const { return gesture.isLongPress; }
    int TouchCount() const { return touchCount; }
    float draggingSec() const { return heldSeconds; }

    Vector2 GetTouchPos(int slot) const { return touches[slot].position; }
    Vector2 GetVec() const { return touches[0].position - firstPosition; }
    Vector2 GetFirstTouchVec() const;      // since the finger went down; small ways count as none
    float GetFirstTouchLength() const;
    Vector2 GetTouchVec() const;           // since the last frame, with one finger
    float GetTouchLength() const;          // between two fingers
    float GetTouchLengthEx() const;        // how much they spread since the last frame
    bool GetPinchCenter(Vector3& center) const;

    void Fields(FieldList& list) override;

private:
    static constexpr int TOUCH_MAX = 2;
    static constexpr Vector2 NONE_POS{-10000, -10000};

    struct TouchData {
        eTouch type = eTouch::None;
        Vector2 position = NONE_POS, oldPosition;
        int fingerId = -1;
    };
    struct Gesture {
        bool isPinch = false, isFlickLeft = false, isFlickRight = false, isDrag = false;
        bool wasDragged = false, wasMoved = false;
        bool isLongPress = false, isNoLongPress = false;
    };
    struct TouchParam {
        Ref<BoxCollider> collider;
        Action<> callback;
        bool isTouch = false;   // the current touch began on it
    };
    struct FlickParam {
        Ref<BoxCollider> collider;
        Action<eFlick> callback;
        bool isTouch = false;
    };

    void onInit() override;
    void Update() override;

    void GatherTouches();
    void BeginTouch(const Touch& touch);
    void CheckFlickAndTap();
    void CheckDrag();
    void CheckLayerMask();
    void MarkTouched(Collider* hit);

    Ref<Camera> camera;   // through which touches are cast into the scene

    TouchData touches[TOUCH_MAX];   // the first one is the primary finger
    Gesture gesture;
    Vector2 firstPosition = NONE_POS;
    int touchCount = 0, oldTouchCount = 0;
    float heldSeconds = 0;
    int movingFrames = 0;
    int mask = 0;
    bool isMasked = false;
    List<TouchParam> touchList;
    List<FlickParam> flickList;
};
