/*
 * Gives all sprites the same name, picked from a list or passed directly.
 */
#include "ui/util/ImagesController.h"

#include "engine/ui/UISprite.h"

FIELDS(ImagesController, sprites)

void ImagesController::Wake()
{
    // Replaces looks that were set before Wake; without sprites the list stays as it is.
    if (!sprites.IsEmpty())
        spriteName = {sprites[0]->SpriteName(), sprites[0]->SpriteName() + "_off"};
}

void ImagesController::SetSprite(const std::string& name)
{
    for (Ref<UISprite> sprite : sprites)
        sprite->SetSpriteName(name);
}
