// Moves a large picture with one finger, and zooms it with two; it never leaves the screen's edges bare. The screen
// that shows the picture owns this, and calls Update() each frame.
#pragma once

#include "engine/scene/SceneObject.h"

class TouchManager;

class TouchScaleMove final {
public:
    // First one of these, then all that moves as one with the picture; the first of it counts.
    void InitVirtical(float height);                     // only up and down
    void InitializeForRotateBG(int width, int height);   // lies turned by 90 degrees
    void AddTransform(Ref<SceneObject> transform) { transformList.Add(transform); }

    void InitializeTransform();   // back to the middle, and to its own size
    void SetInitPosition(Vector3 position);
    void SetEnablePinch(bool enable);
    void Update();

    bool IsTopEdge() const;
    bool IsBottonEdge() const;

private:
    void Init(Vector2 size, bool isTurned);
    Vector2 MovableHalfRange(Vector3 scale) const;   // along the screen's axes

    List<Ref<SceneObject>> transformList;
    Ref<TouchManager> touchManager;
    Vector2 momentVec;     // goes on for a while after the finger has left
    Vector2 textureSize;   // as it lies on the screen; 0: doesn't move that way
    bool isEnablePinch = false;
    bool isRotate = false;
};
