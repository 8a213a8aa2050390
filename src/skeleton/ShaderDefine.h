// The shaders of figures, and what the ends of shaders' names tell about fading.
#pragma once

#include <string>

class Shader;

enum class eShader : int { VERTEX_COLOR_SEPARATE_UI, VERTEX_COLOR_SEPARETE_GRAY_SCALE, VERTEX_COLOR_PMA_LERP };

namespace ShaderDefine {

constexpr char SD_FULL_DEFAULT_SHADER_NAME[] = "Halvane/Custom/VertexColorPremultiplyAlphaOffset";
constexpr char MASK_TEXTURE_SHADER_NAME[] = "Halvane/Unlit/Transparent Masked";

// Particles whose shader has one of these kinds (Shader::Kind) fade by their alpha, or to black; others don't.
constexpr const char* ALPHA_FADE_TARGET_SHADER_NAME[] = {
    "TransparentDistortion", "AdditiveDistortion", "TransparentZwrite", "Alpha Blended", "Additive", "Multiply"};
constexpr const char* BLACK_FILLED_FADE_TARGET_SHADER_NAME[] = {"AdditiveMultiply", "AdditiveUVScroll"};

const Shader* GetShader(eShader shader);   // an unknown one is an error
bool DefaultShaderCheck(const std::string& shaderName);   // whether it is that of big figures in the UI

}
