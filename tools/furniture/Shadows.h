// What a light sees: all else lies in its shadow.
#pragma once

#include "tools/furniture/Mesh.h"

class Shadows {
public:
    // A soft one hardly darkens what touches the thing that throws it.
    Shadows(const Mesh& mesh, Vector toLight, float finest, float softness);

    float Sees(Vector at) const;   // 1: in full light
    Vector ToLight() const { return toLight; }
    float Texel() const { return texel; }

private:
    Vector toLight, across, along;
    float softness;
    float left = 1e9f, top = 1e9f, texel = 1;
    int width = 0, height = 0;
    std::vector<float> nearest;
};
