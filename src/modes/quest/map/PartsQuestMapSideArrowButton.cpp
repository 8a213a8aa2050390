/*
 * Passes taps on the two arrows to their handlers, and switches each arrow on or off by itself
 * through one shared helper.
 */
#include "modes/quest/map/PartsQuestMapSideArrowButton.h"

#include "ui/widget/CustomUIButton.h"

FIELDS(PartsQuestMapSideArrowButton, leftArrowButton, rightArrowButton)

void PartsQuestMapSideArrowButton::SetOnClickLeftArrowButton(Action<> callback) { leftArrowButton->onClick = {callback}; }
void PartsQuestMapSideArrowButton::SetOnClickRightArrowButton(Action<> callback) { rightArrowButton->onClick = {callback}; }

static void SetArrowCollider(CustomUIButton& arrow, bool enabled)
{
    arrow.SetCollider(enabled);
    // A scale of zero hides the arrow while its object stays active, and full size brings it back.
    arrow.sceneObject->SetLocalScale(enabled ? Vector3{1, 1, 1} : Vector3{});
}

void PartsQuestMapSideArrowButton::SetLeftArrowButtonCollider(bool enabled) { SetArrowCollider(*leftArrowButton, enabled); }
void PartsQuestMapSideArrowButton::SetRightArrowButtonCollider(bool enabled) { SetArrowCollider(*rightArrowButton, enabled); }
