/*
 * Fits the range to the widget's shape where aspect asks for it, then divides pixels by the
 * picture's size to get the fractions a UV rectangle needs.
 */
#include "outgame/album/memory/UnitStillClip.h"

#include "engine/render/Texture.h"

FIELDS(UnitStillClip, thisTexture, aspect, startPoint, range)

void UnitStillClip::SetDrawRect()
{
    Ref<Texture> picture = thisTexture ? thisTexture->MainTexture() : nullptr;
    if (!picture)
        return;
    const float shape = static_cast<float>(thisTexture->Width()) / static_cast<float>(thisTexture->Height());
    // A widget of 200 by 100 with range.y = 300 gets range.x = 600.
    if (aspect == UITexture::Aspect::BY_HEIGHT)
        range.x = range.y * shape;
    else if (aspect == UITexture::Aspect::BY_WIDTH)
        range.y = range.x / shape;
    const float width = static_cast<float>(picture->Width()), height = static_cast<float>(picture->Height());
    thisTexture->SetUVRect({startPoint.x / width, startPoint.y / height, range.x / width, range.y / height});
}
