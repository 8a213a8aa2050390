/*
 * Registers the colliders, the dispatcher, the input widgets and the tweens in one call.
 */
#include "engine/ui/input/RegisterUIInput.h"

#include "engine/input/BoxCollider.h"
#include "engine/input/SphereCollider.h"
#include "engine/ui/input/UIButton.h"
#include "engine/ui/input/UIDispatcher.h"
#include "engine/ui/input/UIInput.h"
#include "engine/ui/input/UISlider.h"
#include "engine/ui/input/UIToggle.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "engine/ui/tween/TweenColor.h"
#include "engine/ui/tween/TweenPosition.h"
#include "engine/ui/tween/TweenRotation.h"
#include "engine/ui/tween/TweenScale.h"
#include "engine/ui/tween/TweenSize.h"

void RegisterUIInput()
{
    REGISTER(BoxCollider);
    REGISTER(SphereCollider);
    REGISTER(UIDispatcher);

    // Registered besides UIButton, which derives from it, so that an object can have the colours
    // of a button without its click handlers.
    REGISTER(UIButtonColor);
    REGISTER(UIButton);
    REGISTER(UIToggle);
    REGISTER(UIProgressBar);
    REGISTER(UISlider);
    REGISTER(UIInput);

    REGISTER(TweenAlpha);
    REGISTER(TweenColor);
    // This one and TweenWidth come from TweenSize.h; there is no header for each.
    REGISTER(TweenHeight);
    REGISTER(TweenPosition);
    REGISTER(TweenRotation);
    REGISTER(TweenScale);
    REGISTER(TweenWidth);
}
