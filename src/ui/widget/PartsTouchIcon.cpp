/*
 * Shows the icon with the texture it is given, or hides it when there is none; the label is
 * optional.
 */
#include "ui/widget/PartsTouchIcon.h"

#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTouchIcon, curUIButton, curUITexture, Optional(curULabel))

void PartsTouchIcon::SetTexture(Ref<Texture> texture)
{
    SetActive(bool(texture));
    if (texture)
        curUITexture->SetMainTexture(texture);
}
