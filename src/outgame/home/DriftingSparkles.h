// Sparkles that rise slowly through the widget's area, glimmer and vanish. They are one widget, and cost next to
// nothing.
#pragma once

#include "engine/ui/UISprite.h"

class DriftingSparkles final : public UISprite {
public:
    int count = 16;
    float largest = 26;   // in units
    float rise = 22;      // units a second

    void Fields(FieldList& list) override;

private:
    void Update() override;
    void OnFill(std::vector<Vertex>& vertices) override;

    float time = 0;
};
