/*
 * Shows either a picture or its substitute, so that just one of the two is active after a call.
 */
#include "modes/room/layout/PartsRoomMysetIcon.h"

#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"

FIELDS(PartsRoomMysetIcon, screenShotIcon, emptyIcon)

void PartsRoomMysetIcon::SetIconByTexture(Ref<Texture> picture)
{
    screenShotIcon->SetMainTexture(picture);
    screenShotIcon->SetActive(bool(picture));
    emptyIcon->SetActive(!picture);
}
