/*
 * Switches a button between open and locked: one flag sets its touch, its collider and which of
 * the optional parts show. The state itself lives in the button, where Enable() reads it back.
 */
#include "ui/widget/WithLockButton.h"

#include "engine/ui/UISprite.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(WithLockButton, button, Optional(keySprite), Optional(detailLabel), Optional(lockDetailLabel))

void WithLockButton::SetEnable(bool isOpen)
{
    button->SetEnabled(isOpen);
    button->SetCollider(isOpen);
    SetActiveWithCheck(Ref<Component>(keySprite), !isOpen);
    SetActiveWithCheck(Ref<Component>(detailLabel), isOpen);
    SetActiveWithCheck(Ref<Component>(lockDetailLabel), !isOpen);
}

bool WithLockButton::Enable() const { return button->IsEnabled(); }
