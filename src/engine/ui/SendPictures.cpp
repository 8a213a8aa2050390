/*
 * Selects the textures of drawn components and widgets once, so that they are sent ahead of their
 * first drawing.
 */
#include "engine/ui/SendPictures.h"

#include "engine/render/Card.h"
#include "engine/render/DrawnComponent.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/UIWidget.h"

static void Send(Ref<Texture> picture)
{
    if (picture)
        picture->Select(0);
}

void SendPictures(const SceneObject& root)
{
    // Without a graphics context there is nothing to send to.
    if (!Card::Context())
        return;
    for (const auto& component : root.GetComponentsInChildren<DrawnComponent>(true))
        if (Ref<Material> material = component->GetMaterial())
            Send(material->GetTexture());
    // Widgets name their picture through MainTexture, not through a material.
    for (const auto& widget : root.GetComponentsInChildren<UIWidget>(true))
        Send(widget->MainTexture());
}
