/*
 * Keeps a material's values in a short list that is searched by name from the front. The setters
 * go through Make, which adds a missing entry; the getters go through Find, add nothing and fall
 * back to Program::InitialValue or null. One entry holds a vector, a list and a texture side by
 * side, so setting one leaves the other two alone.
 */
#include "engine/render/Material.h"

#include "engine/render/Program.h"

Material::Material(const Shader* shader) { SetShader(shader); }

Material::Material(const Material& original)
    : Object(), name(original.name), shader(original.shader), values(original.values)
{
}

// Null turns into the default shader, so the pointer can be followed without a check.
void Material::SetShader(const Shader* value) { shader = value ? value : &Shader::Default(); }

const Material::Value* Material::Find(std::string_view property) const
{
    for (const Value& value : values)
        if (value.property == property)
            return &value;
    return nullptr;
}

Material::Value& Material::Make(std::string_view property)
{
    if (const Value* value = Find(property))
        return const_cast<Value&>(*value);
    // The vector starts at its initial value, so setting only a texture doesn't zero it. The
    // returned reference holds only until another entry is added, which may move them all.
    values.push_back({std::string(property), Program::InitialValue(property), {}, nullptr});
    return values.back();
}

Vector4 Material::GetVector(std::string_view property) const
{
    const Value* value = Find(property);
    return value ? value->vector : Program::InitialValue(property);
}

Color Material::GetColor(std::string_view property) const
{
    Vector4 value = GetVector(property);
    return {value.x, value.y, value.z, value.w};
}

const std::vector<float>* Material::GetFloats(std::string_view property) const
{
    const Value* value = Find(property);
    return value ? &value->floats : nullptr;
}

Ref<Texture> Material::GetTexture(std::string_view property) const
{
    const Value* value = Find(property);
    return value ? value->texture : nullptr;
}

void Material::SetVector(std::string_view property, Vector4 value) { Make(property).vector = value; }
void Material::SetFloats(std::string_view property, std::vector<float> list)
{
    Make(property).floats = std::move(list);
}
void Material::SetTexture(std::string_view property, Ref<Texture> texture) { Make(property).texture = texture; }

static constexpr std::string_view PLACE = "_MainTex_ST";

Vector2 Material::Tiling() const
{
    Vector4 place = GetVector(PLACE);
    return {place.x, place.y};
}

Vector2 Material::Offset() const
{
    Vector4 place = GetVector(PLACE);
    return {place.z, place.w};
}

// One vector holds both, tiling in x and y, offset in z and w, so the other half is read back
// first.
void Material::SetTiling(Vector2 tiling) { SetVector(PLACE, {tiling.x, tiling.y, Offset().x, Offset().y}); }
void Material::SetOffset(Vector2 offset) { SetVector(PLACE, {Tiling().x, Tiling().y, offset.x, offset.y}); }

bool Material::IsPlain() const
{
    // A lone colour or tiling has no texture and so isn't plain.
    return shader == &Shader::Default() && (values.empty() || (values.size() == 1 && values[0].texture.IsSet()));
}
