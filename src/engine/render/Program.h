// A shader, compiled for what one draw call needs of it.
#pragma once

#include "engine/render/Material.h"
#include "engine/render/PropertyBlock.h"

struct ClipRegion;

// The colour that everything takes on from afar, as far as its alpha allows, and the part of it for each place: the sum of
// x, y and z times these, and w.
struct Haze {
    Color color;
    Vector4 part;
};

class Program {
public:
    enum Need { PICTURES = 1, LETTERS = 2, PLAIN = 4, CLIP = 8 };   // each costs time in every pixel

    // Makes everything ready to draw with this material, or with none: shader, values, textures, blending. Answers the
    // shader that must draw over it, if any.
    static const Shader* Select(const Shader& shader, const Material* material, int needs, const Matrix4& toScreen,
                                const ClipRegion* clip, const PropertyBlock& properties = {});

    // For what is selected from now on. The bulge is the part by which places at the edges are drawn inwards.
    static void SetSight(const Haze& haze, float bulge);

    static bool Reads(const Shader& shader, std::string_view property);
    static Vector4 InitialValue(std::string_view property);

    Program(const Shader& shader, int needs);
    ~Program();

private:
    struct Input {
        const struct Property* property;
        int place;
        int texture;   // the number under which the program looks for it
    };

    void Fill(const Input& input, const Material* material, const PropertyBlock& properties) const;

    unsigned program;
    int toScreen, toRegion, sharpness, haze, toHaze, bulge;
    std::vector<Input> inputs;
};
