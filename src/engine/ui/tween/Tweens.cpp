// What the kinds of tweens move.
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenColor.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenRotation.h"
#include "engine/ui/tween/TweenScale.h"
#include "engine/ui/tween/TweenSize.h"

#include "engine/ui/UIWidget.h"

FIELDS_ON(UITweener, TweenPosition, from, to, worldSpace)
FIELDS_ON(UITweener, TweenScale, from, to)
FIELDS_ON(UITweener, TweenRotation, from, to)
FIELDS_ON(UITweener, TweenAlpha, from, to)
FIELDS_ON(UITweener, TweenColor, from, to)
FIELDS_ON(UITweener, TweenWidth, from, to)
FIELDS_ON(UITweener, TweenHeight, from, to)

Vector3 TweenPosition::CurrentValue() const
{
    // Reads in the same space in which SetCurrentValue writes. BeginTween takes `from` here, so
    // `worldSpace` has to be set before it is called.
    return worldSpace ? sceneObject->Position() : sceneObject->LocalPosition();
}

void TweenPosition::SetCurrentValue(Vector3 position)
{
    // In world space each step places the object anew, so a parent that moves meanwhile doesn't
    // carry it along.
    if (worldSpace)
        sceneObject->SetPosition(position);
    else
        sceneObject->SetLocalPosition(position);
}

// The one on the object itself, else the first one below it.
template <class T>
static T* FindTarget(Ref<T>& remembered, const SceneObject& object)
{
    // Searched again as long as nothing was found or once the remembered one is gone. While that
    // one lives, a nearer one added later goes unnoticed.
    if (!remembered)
        remembered = object.GetComponentInChildren<T>(true);
    return remembered.Get();
}

UIRect* TweenAlpha::Target() const { return FindTarget(target, *sceneObject); }
float TweenAlpha::CurrentValue() const { return Target() ? Target()->Alpha() : 0; }

void TweenAlpha::SetCurrentValue(float alpha)
{
    // Without a target nothing is shown, but the tween still runs to its end and calls its
    // handlers.
    if (UIRect* rect = Target())
        rect->SetAlpha(alpha);
}

UIWidget* TweenColor::Target() const { return FindTarget(target, *sceneObject); }
Color TweenColor::CurrentValue() const { return Target() ? Target()->GetColor() : WHITE; }

void TweenColor::SetCurrentValue(Color color)
{
    if (UIWidget* widget = Target())
        widget->SetColor(color);
}

void TweenColor::Apply(float bent)
{
    // Alpha is mixed along with the colour, so ends that differ only in `a` make a fade.
    SetCurrentValue(
        {Mix(from.r, to.r, bent), Mix(from.g, to.g, bent), Mix(from.b, to.b, bent), Mix(from.a, to.a, bent)});
}

static UIWidget* WidgetOf(const UITweener& tween)
{
    // Not remembered, unlike the targets above: each call searches, so a widget that was exchanged
    // is found at once.
    return tween.sceneObject->GetComponentInChildren<UIWidget>(true).Get();
}

static int RoundedMix(int from, int to, float bent)
{
    // Mix on whole numbers would cut off the fraction. From 100 to 103, half the way is 101.5 and
    // becomes 102.
    return static_cast<int>(std::lround(static_cast<float>(from) + static_cast<float>(to - from) * bent));
}

int TweenWidth::CurrentValue() const { return WidgetOf(*this) ? WidgetOf(*this)->Width() : 0; }
void TweenWidth::Apply(float bent) { SetCurrentValue(RoundedMix(from, to, bent)); }

void TweenWidth::SetCurrentValue(int width)
{
    if (UIWidget* widget = WidgetOf(*this))
        widget->SetWidth(width);
}

int TweenHeight::CurrentValue() const { return WidgetOf(*this) ? WidgetOf(*this)->Height() : 0; }
// Rounded just as the width is, so two tweens with the same ends and timing keep a square widget
// square.
void TweenHeight::Apply(float bent) { SetCurrentValue(RoundedMix(from, to, bent)); }

void TweenHeight::SetCurrentValue(int height)
{
    if (UIWidget* widget = WidgetOf(*this))
        widget->SetHeight(height);
}
