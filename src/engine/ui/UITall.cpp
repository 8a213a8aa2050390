/*
 * On waking, either shifts its object by a share of the extra screen height or adds that height to
 * the components beside it.
 */
#include "engine/ui/UITall.h"

#include "engine/ui/UIRoot.h"

FIELDS(UITall, Optional(size), side)

void UITall::Wake()
{
    float more = UIRoot::ActiveHeight() - UIRoot::HEIGHT;
    // With 100 more, a parts.y of 1 moves it up by 50, and 0 down by 50.
    if (side != Pivot::CENTER)
        sceneObject->SetLocalPosition(sceneObject->LocalPosition() + Vector3(0, more * (PartsOf(side).y - 0.5f), 0));
    else if (more > 0)
        for (Component* beside : sceneObject->Components())
            if (beside != this)
                beside->TakeSize(size + Vector2{0, more});
}
