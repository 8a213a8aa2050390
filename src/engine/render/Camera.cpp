/*
 * Converts places between world, viewport and pixels, and draws the scene into a picture. The
 * conversions share ToWorld, which leaves out the object's scale, and HalfSize, whose sign carries
 * the mirroring. Render clears first, then brings the draw list up to date, draws it with haze and
 * bulge set, and lets the image effects on the same object work on the result. Enabled cameras sit
 * in one static list, which All puts in order when asked.
 */
#include "engine/render/Camera.h"

#include "engine/render/Card.h"
#include "engine/render/DrawList.h"
#include "engine/render/ImageEffect.h"
#include "engine/render/Program.h"
#include "engine/render/Renderer.h"

#include <algorithm>

FIELDS(Camera, isOrthographic, orthographicSize, fieldOfView, nearPlane, farPlane, depth, cullingMask, isClearing,
       background, haze, hazeFrom, hazeTo, bulge, isMirrored)

static std::vector<Camera*>& EnabledCameras()
{
    static std::vector<Camera*> cameras;
    return cameras;
}

void Camera::OnEnable() { EnabledCameras().push_back(this); }
void Camera::OnDisable() { std::erase(EnabledCameras(), this); }

const std::vector<Camera*>& Camera::All()
{
    auto& cameras = EnabledCameras();
    auto liesBehind = [](const Camera* a, const Camera* b) { return a->depth < b->depth; };
    // Stable, so that cameras of equal depth don't swap places. The caller gets the list itself:
    // enabling or disabling a camera while walking through it would upset the walk.
    if (!std::is_sorted(cameras.begin(), cameras.end(), liesBehind))
        std::stable_sort(cameras.begin(), cameras.end(), liesBehind);
    return cameras;
}

Matrix4 Camera::ToWorld() const { return Matrix4::Place(sceneObject->Position(), sceneObject->Rotation(), {1, 1, 1}); }

Vector2 Camera::PixelSize() const
{
    RenderTexture* picture = target.Get();
    return picture ? Vector2{static_cast<float>(picture->Width()), static_cast<float>(picture->Height())}
                   : Vector2{static_cast<float>(Renderer::Width()), static_cast<float>(Renderer::Height())};
}

float Camera::Aspect() const { return PixelSize().x / PixelSize().y; }

Vector2 Camera::HalfSize(float distance, float aspect) const
{
    // The angle spans the whole height, so half of it gives half the height: 60 degrees at
    // distance 10 make tan(30°) * 10, about 5.77.
    float height = isOrthographic ? orthographicSize : std::tan(fieldOfView / 2 / DEGREES_PER_RADIAN) * distance;
    return {height * aspect * (isMirrored ? -1 : 1), height};
}

Vector3 Camera::WorldToViewport(Vector3 world) const
{
    Vector3 seen = ToWorld().Inverse().Point(world);
    Vector2 half = HalfSize(seen.z, Aspect());
    // Where nothing has any extent, as with an orthographic size of 0, the middle is the answer
    // instead of a division by zero.
    auto part = [](float value, float size) { return size == 0 ? 0.5f : value / size / 2 + 0.5f; };
    Vector2 place{part(seen.x, half.x), part(seen.y, half.y)}, fromMiddle = place * 2 - Vector2{1, 1};
    float square = fromMiddle.x * fromMiddle.x + fromMiddle.y * fromMiddle.y;
    // With a bulge of 0.2, the middle of the right edge (1, 0.5) lies 1 from the middle and moves
    // to 0.9. Corners have a square of 2, so the limit of 3 only holds back places well outside
    // the picture.
    place = place - fromMiddle * (bulge * std::min(square, 3.0f) / 2);
    return {place.x, place.y, seen.z};
}

Vector3 Camera::ViewportToWorld(Vector3 place) const
{
    Vector2 half = HalfSize(place.z, Aspect());
    return ToWorld().Point({(2 * place.x - 1) * half.x, (2 * place.y - 1) * half.y, place.z});
}

Vector3 Camera::WorldToScreen(Vector3 world) const { return WorldToViewport(world) * Vector3(PixelSize(), 1); }

Vector3 Camera::ScreenToWorld(Vector3 pixel) const
{
    return ViewportToWorld({pixel.x / PixelSize().x, pixel.y / PixelSize().y, pixel.z});
}

// Pictures are stored with the upper row first, which the card takes for the lowest: all is drawn upside down.
Matrix4 Camera::ToScreen(float aspect) const
{
    Vector2 half = HalfSize(1, aspect);
    Matrix4 projection;
    if (isOrthographic) {
        projection = Matrix4::Orthographic(-half.x, half.x, half.y, -half.y, nearPlane, farPlane);
    } else {
        projection = Matrix4::Perspective(fieldOfView, aspect, std::max(nearPlane, 0.1f), farPlane);
        // The orthographic branch is mirrored already by the sign of half.x. Perspective is given
        // only the aspect, so its x scale has to be turned here.
        projection.m[0] *= isMirrored ? -1 : 1;
        projection.m[5] *= -1;
    }
    return projection * ToWorld().Inverse();
}

Haze Camera::CurrentHaze() const
{
    float unit = sceneObject->LossyScale().z, width = (hazeTo - hazeFrom) * unit;
    Matrix4 toView = ToWorld().Inverse();
    const float* m = toView.m;
    // These four numbers are the row that yields a point's distance along the view, rescaled to be
    // 0 at hazeFrom and 1 at hazeTo. From 100 to 300 at scale 1, a point 150 away gets (150 - 100)
    // / 200 = 0.25.
    return {haze, {m[2] / width, m[6] / width, m[10] / width, (m[14] - hazeFrom * unit) / width}};
}

void Camera::Render() { Render(target ? *target : Renderer::LastFrame()); }

void Camera::Render(RenderTexture& into)
{
    if (!Card::Context())
        return;
    if (isClearing)
        into.Clear(background);
    if (isOrthographic && orthographicSize == 0)
        return;   // on its way from one side to the other
    DrawList::Current().Update();
    into.SelectTarget(true);
    // While writing depth is off, glClear would leave the depth buffer as it was.
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    // Mirroring reverses the winding of the triangles, so what counts as their front has to change
    // with it.
    glFrontFace(isMirrored ? GL_CW : GL_CCW);
    float aspect = static_cast<float>(into.Width()) / into.Height();
    Program::SetSight(haze.a > 0 ? CurrentHaze() : Haze{}, bulge);
    DrawList::Current().Draw(ToScreen(aspect), cullingMask, into.Width(), into.Height());
    Program::SetSight({}, 0);
    ApplyEffects(into);
}

void Camera::ApplyEffects(RenderTexture& into)
{
    for (Component* component : sceneObject->Components()) {
        auto* effect = dynamic_cast<ImageEffect*>(component);
        if (!effect || !effect->IsTakingPart())
            continue;
        if (effect->IsPaintingOver()) {
            effect->Render(into, into);
            continue;
        }
        // Shared by all cameras and made anew when the size differs. It is needed because a
        // texture can't be read reliably while it is being drawn into. Each effect gets a fresh
        // copy, so it builds on what the one before it left.
        static std::unique_ptr<RenderTexture> source;
        if (!source || source->Width() != into.Width() || source->Height() != into.Height())
            source = std::make_unique<RenderTexture>(into.Width(), into.Height());
        source->Fill(into);
        effect->Render(*source, into);
    }
}
