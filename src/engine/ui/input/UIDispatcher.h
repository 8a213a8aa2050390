// Finds what each finger touches in the user interface and tells it: the frontmost collider, as it is drawn. One stands
// in the scene; it looks through all cameras that draw to the screen.
#pragma once

#include "engine/scene/Component.h"

class Camera;
class Collider;
class TouchReceiver;

// One finger, from its press to its release.
struct UITouch {
    int fingerId = 0;
    Vector2 position, delta, totalDelta;   // pixels
    Ref<SceneObject> current;              // under the finger now
    Ref<SceneObject> pressed;              // where it went down
    Ref<Camera> camera;                    // that shows it
    float heldSeconds = 0;                 // real time
    bool isClickPending = false;           // receivers may take the click back
    bool isDragging = false;
    bool isDown = false;

    // Where the finger points on the object's plane, in the object's own units.
    Vector3 PointOn(const SceneObject& object) const;
};

enum class ControlScheme { POINTER, CONTROLLER };

class UIDispatcher final : public Component {
public:
    // Set by the scene. Distances are in pixels.
    float holdDelay = 0.5f;
    float dragThreshold = 10;
    float clickThreshold = 10;
    int layerMask = -1;

    // Tells the receivers what this frame's touches do: once a frame, right after Input::BeginFrame.
    static void Dispatch();

    static UITouch* CurrentTouch();                        // while receivers are told of one; null otherwise
    static bool IsHighlighted(const SceneObject& object);  // the mouse is over it
    static ControlScheme CurrentScheme() { return ControlScheme::POINTER; }   // no controller is read yet

    static Ref<SceneObject> Selected();                    // has the focus
    static void Select(Ref<SceneObject> object);           // or nothing

    // What lies in front under a finger of this frame. It stays set when the touch has destroyed it.
    static Ref<SceneObject> Touched(int fingerId);

    // For scripts: what a touch of this pixel would reach, and where on the screen an object's collider or widget lies
    // (nowhere when no camera shows it).
    static Ref<SceneObject> ObjectAt(Vector2 pixel);
    static Rect ScreenRect(const SceneObject& object);

    void Fields(FieldList& list) override;

private:
    struct Hit {
        Collider* collider = nullptr;
        Camera* camera = nullptr;
    };

    void OnEnable() override;
    void OnDisable() override;

    void Process();
    void Press(UITouch& touch);
    void Hold(UITouch& touch);
    void Drag(UITouch& touch);
    void Release(UITouch& touch, bool isCancelled);
    void UpdateHover();
    Hit Pick(Vector2 pixel) const;

    static constexpr int FINGERS = 10;
    UITouch touches[FINGERS];
    UITouch* currentTouch = nullptr;
    Ref<SceneObject> hovered, selected;
};
