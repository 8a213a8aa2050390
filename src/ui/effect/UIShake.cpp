/*
 * Moves its object to a random place near its origin in every Update while the intensity falls,
 * then puts it back. Being enabled means that a shake is running: Begin enables the component and
 * End disables it. Settings hold for one shake, after which End restores those that Wake has kept.
 */
#include "ui/effect/UIShake.h"

#include "core/util/Random.h"

FIELDS(UIShake, shakeDecay, coefShakeIntensity)

void UIShake::Wake()
{
    // Kept before anyone can change them, since End returns to these values.
    defaultShakeDecay = shakeDecay;
    defaultCoefShakeIntensity = coefShakeIntensity;
    SetEnabled(false);
}

void UIShake::SetShakeParamter(float newShakeDecay, float newCoefShakeIntensity)
{
    shakeDecay = newShakeDecay;
    coefShakeIntensity = newCoefShakeIntensity;
}

void UIShake::Shake(Action<> callback)
{
    shakeCallback = std::move(callback);
    Begin();
}

void UIShake::Shake(Action<int> callback, int param)
{
    argumentShakeCallback = std::move(callback);
    argumentCallbackParam = param;
    Begin();
}

void UIShake::Begin()
{
    originPosition = sceneObject->Position();
    shakeIntensity = coefShakeIntensity;
    SetEnabled(true);
}

// Draws points in a cube until one lies within the sphere, which spreads them evenly.
static Vector3 InsideUnitSphere()
{
    Vector3 point;
    do
        point = {Random::Global().Float(-1, 1), Random::Global().Float(-1, 1), Random::Global().Float(-1, 1)};
    while (point.Length() > 1);
    return point;
}

// The first four types start from the current place, so their steps add up to a drift. The others
// start from the origin and stay within shakeIntensity of it.
Vector3 UIShake::NextPosition() const
{
    Vector3 move = InsideUnitSphere() * shakeIntensity, origin = originPosition, current = sceneObject->Position();
    switch (shakeType) {
    case eShakeType::LEFT: return {current.x - std::abs(move.x), origin.y, origin.z};
    case eShakeType::RIGHT: return {current.x + std::abs(move.x), origin.y, origin.z};
    case eShakeType::UP: return {origin.x, current.y + std::abs(move.y), origin.z};
    case eShakeType::DOWN: return {origin.x, current.y - std::abs(move.y), origin.z};
    case eShakeType::SLIDE: return {origin.x + move.x, origin.y, origin.z};
    default: return {origin.x + move.x, origin.y + move.y, origin.z};
    }
}

void UIShake::Update()
{
    if (shakeIntensity <= 0)
        return;
    sceneObject->SetPosition(NextPosition());
    // From 0.1 with a decay of 0.002 this takes about 50 frames, at a time scale of 16 only 4.
    shakeIntensity -= shakeDecay * timeScale;
    if (shakeIntensity > 0)
        return;
    shakeType = eShakeType::NORMAL;
    // Taken out before End, whose callback may start a shake with an argument callback of its own.
    Action<int> withArgument = std::exchange(argumentShakeCallback, nullptr);
    End();
    withArgument(argumentCallbackParam);
}

void UIShake::StopShake()
{
    // At rest there is no origin to return to and no callback due.
    if (IsEnabled())
        End();
}

// It rests before the callback, which may start the next one.
void UIShake::End()
{
    sceneObject->SetPosition(originPosition);
    shakeDecay = defaultShakeDecay;
    coefShakeIntensity = defaultCoefShakeIntensity;
    timeScale = 1;
    SetEnabled(false);
    // Emptied before the call, so that a callback which starts the next shake can store its own.
    std::exchange(shakeCallback, nullptr)();
}
