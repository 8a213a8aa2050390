// A shader with its values: textures, colours and numbers by name. Drawables with the same material join in one draw
// call.
#pragma once

#include "engine/base/Math.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"

#include <vector>

struct Vector4 {
    float x = 0, y = 0, z = 0, w = 0;
    constexpr bool operator==(const Vector4&) const = default;
};

class Material final : public Object {
public:
    explicit Material(const Shader* shader = nullptr);   // null: the default one
    explicit Material(const Material& original);         // its name, shader and values

    std::string name;
    int Id() const { return id; }

    const Shader& GetShader() const { return *shader; }
    void SetShader(const Shader* value);   // the values stay, by their names

    // Whether the shader reads it. A value may be set all the same: the next shader may read it.
    bool HasProperty(std::string_view property) const { return shader->HasProperty(property); }

    // What was never set has the shader's own value: white for colours and textures that multiply, else 0.
    int GetInt(std::string_view property) const { return static_cast<int>(GetFloat(property)); }
    float GetFloat(std::string_view property) const { return GetVector(property).x; }
    Vector4 GetVector(std::string_view property) const;
    Color GetColor(std::string_view property) const;
    const std::vector<float>* GetFloats(std::string_view property) const;   // null when never set
    Ref<Texture> GetTexture(std::string_view property = "_MainTex") const;

    void SetInt(std::string_view property, int value) { SetFloat(property, static_cast<float>(value)); }
    void SetFloat(std::string_view property, float value) { SetVector(property, {value, 0, 0, 0}); }
    void SetVector(std::string_view property, Vector4 value);
    void SetColor(std::string_view property, Color value) { SetVector(property, {value.r, value.g, value.b, value.a}); }
    void SetFloats(std::string_view property, std::vector<float> values);
    void SetTexture(std::string_view property, Ref<Texture> texture);
    void SetTexture(Ref<Texture> texture) { SetTexture("_MainTex", texture); }

    // How often the main texture repeats, and where it starts, from its lower left corner.
    Vector2 Tiling() const;
    Vector2 Offset() const;
    void SetTiling(Vector2 tiling);
    void SetOffset(Vector2 offset);

    // Shows its texture and nothing else: then letters and plain colours may join it.
    bool IsPlain() const;

private:
    struct Value {
        std::string property;
        Vector4 vector;
        std::vector<float> floats;
        Ref<Texture> texture;
    };

    const Value* Find(std::string_view property) const;
    Value& Make(std::string_view property);

    int id = NewGraphicsId();
    const Shader* shader;
    std::vector<Value> values;
};
