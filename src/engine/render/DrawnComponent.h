// A component that draws into the scene by itself, outside of any panel.
#pragma once

#include "engine/render/Drawable.h"
#include "engine/render/Material.h"
#include "engine/scene/Component.h"

class DrawnComponent : public Component {
public:
    void SetSortingLayer(int layer) { drawable.sortingLayer = layer; }
    void SetSortingOrder(int order) { drawable.sortingOrder = sortingOrder = order; }
    int SortingOrder() const { return sortingOrder; }

    // Others may have the same material; the properties are this component's own.
    Ref<Material> GetMaterial() const { return drawable.material; }
    void SetMaterial(Ref<Material> material) { drawable.material = material; }
    void SetProperties(const PropertyBlock& properties) { drawable.properties = properties; }

protected:
    int sortingOrder = 0;   // the drawable's, where a template can set it
    Drawable drawable;
};
