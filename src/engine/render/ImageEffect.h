// A component beside a camera that changes its picture after it is drawn. Several work in the order of the components.
#pragma once

#include "engine/render/RenderTexture.h"
#include "engine/scene/Component.h"

class ImageEffect : public Component {
public:
    // Draws the source into the destination, for example destination.Fill(source, *material). Both have the same size.
    virtual void Render(RenderTexture& source, RenderTexture& destination) = 0;

    // Source and destination are the same picture, which spares a copy of it.
    virtual bool IsPaintingOver() const { return false; }
};
