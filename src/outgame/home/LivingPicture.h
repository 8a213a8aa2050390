// A picture of a character that breathes. It is drawn as a grid, whose middle rises and sinks a little; the edges never
// move. The characters of all such pictures stand in the middle.
#pragma once

#include "engine/ui/UITexture.h"

class LivingPicture final : public UITexture {
public:
    void SetAlive(bool alive);   // it comes to rest by itself

private:
    void Update() override;
    void OnFill(std::vector<Vertex>& vertices) override;
    Vector2 Shift(Vector2 place) const;

    bool isAlive = false;
    float strength = 0;
    float time = 0;
};
