// Draws what it sees of the scene, from its object's place along +z. Cameras of a higher depth draw over the others.
#pragma once

#include "engine/render/RenderTexture.h"
#include "engine/scene/Component.h"

struct Haze;

class Camera final : public Component {
public:
    bool isOrthographic = true;
    float orthographicSize = 1;     // half the height that it sees; below 0 the picture stands on its head
    float fieldOfView = 60;         // the angle of the height, in degrees
    float nearPlane = -10000;       // a perspective sees nothing nearer than 0.1
    float farPlane = 10000;
    float depth = 0;
    int cullingMask = -1;           // sees the layers whose bits are set
    bool isClearing = false;        // paints everything in the background colour first
    Color background = BLACK;

    // What is farther away than this loses its colour to the haze, until nothing but that is seen: as far as the haze's alpha
    // allows. In units of the camera's object.
    Color haze;
    float hazeFrom = 0, hazeTo = 1000;

    float bulge = 0;                // as a fish sees: the part by which its edges are drawn inwards
    bool isMirrored = false;        // left and right
    Ref<RenderTexture> target;      // the screen when not set

    static const std::vector<Camera*>& All();   // the enabled ones on active objects, in the order in which they draw

    void Render();                              // once, now
    void Render(RenderTexture& into);

    // Pixels of the screen (or of the target) count from the lower left corner, the viewport is 1 wide and high. z is
    // the distance from the camera.
    Vector2 PixelSize() const;
    Vector3 WorldToScreen(Vector3 world) const;
    Vector3 ScreenToWorld(Vector3 pixel) const;
    Vector3 WorldToViewport(Vector3 world) const;
    Vector3 ViewportToWorld(Vector3 place) const;

    void Fields(FieldList& list) override;

private:
    void OnEnable() override;
    void OnDisable() override;

    Matrix4 ToWorld() const;                                   // without the object's scale
    Matrix4 ToScreen(float aspect) const;
    Vector2 HalfSize(float distance, float aspect) const;      // of what it sees there
    float Aspect() const;
    Haze CurrentHaze() const;
    void ApplyEffects(RenderTexture& into);
};
