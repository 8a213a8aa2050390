// The shaders, sorting layers, text materials and blurs that motion assets share.
#include "engine/render/Shader.h"
#include "engine/scene/Assets.h"
#include "motion/runtime/VxRootManager.h"

#include <algorithm>

// In the order of VxShaderTypes
static constexpr const char* SHADER_NAMES[] = {
    "Normal",      "Add",          "Sub",        "Multiply",        "HardLight", "Invert", "Opaque",      "Mask",     "AlphaMask",
    "Grayscale",   "StencilMask",  "StencilAlphaMask", "ObjectMask", "ObjectAlphaMask", "Normal_3D", "Add_3D",
    "Normal_Blur", "Add_Blur", "Muliply_Blur", "Grayscale_Blur",
};

// The position in this list is the index that the two lookups below exchange, so a layer inserted
// between others renumbers those behind it.
static constexpr const char* SORTING_LAYERS[] = {"Default", "UI", "UI_Dialog"};   // later ones lie in front

const Shader* VxRootManager::GetShader(ShaderFamily family, VxShaderTypes type)
{
    // Indexed by ShaderFamily, so both must keep the same order.
    static constexpr const char* FAMILIES[] = {"Plane_Main_", "Plane_A8_", "Plane_NoTexAlpha_", "Text_Main_", "Text_Icon_"};
    std::vector<const Shader*>& table = shaderTables[family];
    // Filled in one go at the first request for the family. Shaders that are not found stay in the
    // table as null, which keeps each position equal to its VxShaderTypes value.
    if (table.empty())
        for (const char* name : SHADER_NAMES)
            table.push_back(Shader::Find(std::string("Prismora/") + FAMILIES[family] + name));
    const Shader* found = table[static_cast<int>(type)];
    return found ? found : table[0];
}

int VxRootManager::GetSortingLayerIndex(const std::string& name) const
{
    // Names must match exactly, including case. Texts turn the -1 for an unknown layer into 0 and
    // so end up in the first one.
    for (int i = 0; i < static_cast<int>(std::size(SORTING_LAYERS)); i++)
        if (name == SORTING_LAYERS[i])
            return i;
    return -1;
}

std::string VxRootManager::GetSortingLayerName(int index) const
{
    return index >= 0 && index < static_cast<int>(std::size(SORTING_LAYERS)) ? SORTING_LAYERS[index] : "";
}

Shared<Material> VxRootManager::TextMaterial(const std::string& name, ShaderFamily family, VxShaderTypes type,
                                             int stencilRef)
{
    // A stencil reference of 2 adds "_StencilRef_2" to the name; 0 adds nothing, so unmasked texts
    // share the plain entry.
    std::string key = name + "_" + NameOf(type) + (stencilRef ? "_StencilRef_" + std::to_string(stencilRef) : "");
    // A new key yields a null entry, which is filled through this reference; later calls with the
    // same key get the same material.
    Shared<Material>& material = fontMaterialTable[key];
    if (!material) {
        material = MakeShared<Material>(GetShader(family, type));
        material->name = key;
        material->SetFloat("_StencilRef", static_cast<float>(stencilRef));
        material->SetFloat("_StencilComp", stencilRef ? 3 : 0);
    }
    return material;
}

Shared<Material> VxRootManager::GetFontMaterial(const std::string& fontName, VxShaderTypes type, int stencilRef)
{
    return globalData ? TextMaterial(fontName, TEXT_MAIN, type, stencilRef) : nullptr;
}

Shared<Material> VxRootManager::GetFontIconMaterial(const std::string& iconName, VxShaderTypes type, int stencilRef)
{
    // No global data, an unknown icon and a colour texture that does not load all end in null,
    // before an entry is made in the table.
    const VxFontIconParameter* icon = globalData ? globalData->GetFontIconParameter(iconName) : nullptr;
    Ref<Texture> color = icon ? Assets::Load<Texture>(icon->colorTexture) : nullptr;
    if (!color)
        return nullptr;
    Shared<Material> material = TextMaterial(iconName, TEXT_ICON, type, stencilRef);
    material->SetTexture(color);
    if (!icon->alphaTexture.empty())
        material->SetTexture("_AlphaTex", Assets::Load<Texture>(icon->alphaTexture));
    return material;
}

Shared<Material> VxRootManager::CloneFontMaterial(const Shared<Material>& material, const std::string& id)
{
    if (!material)
        return nullptr;
    // The id keeps copies of one material apart. Asking again with the same id returns the earlier
    // copy with whatever was written to it since; the source is copied only the first time.
    Shared<Material>& copy = fontMaterialTable[material->name + "(Clone)" + id];
    if (!copy) {
        copy = MakeShared<Material>(*material);
        copy->name = material->name + "(Clone)" + id;
    }
    return copy;
}

// Weights for the pixels around one, which fall off with their distance. A lower precision leaves out those that lie
// neither beside it nor, from 2 on, on a diagonal.
static VxRootManager::BlurKernel ComputeGaussianBlurList(int quality, float amount, int precision)
{
    VxRootManager::BlurKernel kernel;
    // Twice the square of quality / amount. For quality 1 and amount 1 it is 2, so a direct
    // neighbour weighs exp(-0.5) = 0.607 against 1 for the centre.
    float spread = 2 * (quality / amount) * (quality / amount), sum = 0;
    for (int y = -quality; y <= quality; y++)
        for (int x = -quality; x <= quality; x++) {
            // The centre counts as straight and is kept at every precision, so the sum is never 0.
            // At quality 3 the precisions 1, 2 and 3 keep 13, 25 and 49 pixels.
            bool isStraight = x == 0 || y == 0, isDiagonal = std::abs(x) == std::abs(y);
            if (!isStraight && (precision == 1 || (precision == 2 && !isDiagonal)))
                continue;
            kernel.offsetsX.push_back(static_cast<float>(x));
            kernel.offsetsY.push_back(static_cast<float>(y));
            kernel.weights.push_back(std::exp(-static_cast<float>(x * x + y * y) / spread));
            sum += kernel.weights.back();
        }
    // Makes the weights add up to 1, so that the blur neither brightens nor darkens. With quality
    // 1 and precision 1 the sum is 3.426, which leaves 0.292 for the centre and 0.177 for each
    // neighbour.
    for (float& weight : kernel.weights)
        weight /= sum;
    constexpr int SHADER_TAPS = 49;   // those of the highest quality
    // Fills the unused places with zeros, whose weight adds nothing, so all three lists have the
    // same fixed length at every quality.
    for (auto* list : {&kernel.offsetsX, &kernel.offsetsY, &kernel.weights})
        list->resize(SHADER_TAPS);
    return kernel;
}

const VxRootManager::BlurKernel& VxRootManager::GetGaussianBlurValue(int quality, int precision)
{
    static constexpr float AMOUNTS[] = {1.0f, 1.2f, 1.4f};
    quality = std::clamp(quality, 1, 3);
    precision = std::clamp(precision, 1, 3);
    // Both are clamped to one digit first, so each pair has a key of its own, such as 23 for
    // quality 2 and precision 3. The clamp also keeps the index into AMOUNTS in range. References
    // to entries of a map stay valid when others are added.
    BlurKernel& kernel = gaussianBlurValueTable[quality * 10 + precision];
    if (kernel.weights.empty())
        kernel = ComputeGaussianBlurList(quality, AMOUNTS[quality - 1], precision);
    return kernel;
}
