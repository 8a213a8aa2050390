/*
 * Turns eShader values into shaders by way of their names, and compares a name with the default
 * one.
 */
#include "skeleton/ShaderDefine.h"

#include "engine/base/List.h"
#include "engine/render/Shader.h"

const Shader* ShaderDefine::GetShader(eShader shader)
{
    // The enum value is the index here, so the order must follow eShader: VERTEX_COLOR_PMA_LERP is
    // 2 and takes the third name.
    static const List<std::string> names{SD_FULL_DEFAULT_SHADER_NAME,
                                         "Halvane/Custom/VertexColorPremultiplyAlphaOffsetGrayScale",
                                         "Halvane/Custom/VertexColorPremultiplyAlphaLerp"};
    return Shader::Find(names[static_cast<int>(shader)]);
}

bool ShaderDefine::DefaultShaderCheck(const std::string& shaderName)
{
    return shaderName == SD_FULL_DEFAULT_SHADER_NAME;
}
