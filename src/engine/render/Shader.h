// How a material turns pictures and colours into pixels. Shaders are found by their exact name and live for ever; a new
// one is a row in Shader.cpp.
#pragma once

#include <deque>
#include <string>
#include <string_view>

class Shader {
public:
    static const Shader* Find(std::string_view name);   // null when there is none
    static const Shader& Default();                     // pictures with transparency, coloured by their vertices
    static const std::deque<Shader>& All();

    const std::string& Name() const { return name; }
    std::string_view Kind() const { return std::string_view(name).substr(name.find_last_of('/') + 1); }
    bool HasProperty(std::string_view property) const;

private:
    friend class Program;
    friend struct ShaderList;

    enum Blend { COVER, MULTIPLY, SUBTRACT, INVERT, STENCIL };

    std::string name;
    std::string texel;   // what is read, as an expression of the shading language
    std::string paint;   // what becomes of it once it is coloured: of `c`, multiplied by its own alpha
    Blend blend = COVER;
    bool isSolid = false;           // only seen from its front, and hides what lies behind it
    bool isLand = false;            // its `region` is the place between two corners of a map
    const Shader* next = nullptr;   // draws over it
};
