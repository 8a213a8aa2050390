/*
 * Finds a picture by name among the texture sets and makes the mesh and material to draw it with.
 * A set is filled from an atlas or from one picture; CreateMesh searches the sets and notes in its
 * result where the picture was found, and GetMaterial relies on that note. Materials are made on
 * first use and then shared, and CloneMaterial gives out copies that can be changed alone. Results
 * point into the sets and the custom list, so these must outlive them.
 */
#include "motion/runtime/VxMeshParameter.h"

#include "engine/render/Atlas.h"
#include "motion/runtime/VxRootManager.h"

FIELDS(VxCustomMeshInfoParameter, Named("shape", primitiveMeshType), positionOffset, rotateOffset, scaleOffset,
       uvPositionOffset, uvScaleOffset, cullingOn, invertNormal, keepMeshSize, keepMeshAspect, marginTop, marginButtom,
       marginRight, marginLeft)

VxMeshInfoParameterGroup::VxMeshInfoParameterGroup(const std::string& name, const Atlas& atlas)
    : textureSetName(name), textureSetColor(&atlas.GetTexture())
{
    for (const auto& [textureName, sprite] : atlas.All()) {
        VxMeshInfoParameter info;
        info.textureName = textureName;
        info.size = sprite.size;
        // The atlas counts from the top and regions from the bottom: y 0.1 with height 0.3 starts
        // at 0.6.
        info.region = {{sprite.uv.x, 1 - sprite.uv.y - sprite.uv.height}, {sprite.uv.width, sprite.uv.height}};
        // One border is enough to make it a nine-slice. Borders become parts of the size: 16 of 64
        // is 0.25.
        if (sprite.left || sprite.bottom || sprite.right || sprite.top) {
            info.meshType = VxMeshTypes::NineSlice;
            info.sliceRange = {sprite.left / sprite.size.x, sprite.bottom / sprite.size.y, sprite.right / sprite.size.x,
                               sprite.top / sprite.size.y};
        }
        meshInfoParameterTable[textureName] = info;
    }
}

VxMeshInfoParameterGroup::VxMeshInfoParameterGroup(const std::string& name, Texture& picture)
    : textureSetName(name), textureSetColor(&picture)
{
    VxMeshInfoParameter info;
    // The picture is found by its name without folders; a name without a slash is taken whole.
    info.textureName = name.substr(name.find_last_of('/') + 1);
    info.size = TextureSetSize();
    info.region.size = {1, 1};
    meshInfoParameterTable[info.textureName] = info;
}

Vector2 VxMeshInfoParameterGroup::TextureSetSize() const
{
    return {static_cast<float>(textureSetColor->Width()), static_cast<float>(textureSetColor->Height())};
}

const VxMeshInfoParameter* VxMeshInfoParameterGroup::Find(const std::string& textureName) const
{
    auto found = meshInfoParameterTable.find(textureName);
    return found == meshInfoParameterTable.end() ? nullptr : &found->second;
}

Ref<Material> VxMeshInfoParameterGroup::GetMaterial(VxShaderTypes type, int stencilRef)
{
    // Each pair of type and stencil value has its own material, as the value is fixed when it is
    // made.
    auto& material = materialTable[{type, stencilRef}];
    if (!material) {
        material = std::make_unique<Material>(VxRootManager::Instance()->GetShader(VxRootManager::PLANE_MAIN, type));
        // CloneMaterial builds its key from this name, so type and stencil value have to be part
        // of it.
        material->name =
            textureSetName + "_" + NameOf(type) + (stencilRef ? "_StencilRef_" + std::to_string(stencilRef) : "");
        material->SetTexture(textureSetColor);
        // Read only when the material is made; an alpha texture set later doesn't reach those that
        // exist.
        if (textureSetAlpha)
            material->SetTexture("_AlphaTex", textureSetAlpha);
        bool isMarking = type == VxShaderTypes::StencilMask || type == VxShaderTypes::StencilAlphaMask;
        material->SetFloat("_StencilRef", static_cast<float>(stencilRef));
        // The two mask types get 0 even with a stencil value, and so does everything without one.
        material->SetFloat("_StencilComp", stencilRef && !isMarking ? 3 : 0);
    }
    return material.get();
}

const VxCustomMeshInfoParameter* VxMeshParameter::GetCustomMeshInfoParam(const std::string& textureName) const
{
    for (const VxCustomMeshInfoParameter& custom : customMeshInfoParameterList)
        if (custom.textureName == textureName)
            return &custom;
    return nullptr;
}

static VxMesh CreateCustomMesh(const VxCustomMeshInfoParameter& custom, const VxMeshInfoParameter& info, Vector2 size,
                               Vector2 textureSize)
{
    // A copy, as the primitive is shared. It is null for None, which the caller has to rule out.
    VxMesh mesh = *VxCommon::GetPrimitiveMesh(custom.primitiveMeshType);
    VxCommon::Margins margins{custom.marginTop, custom.marginButtom, custom.marginRight, custom.marginLeft};
    // Fitting moves the shape's middle to zero, so it must come before the offsets.
    if (!custom.keepMeshSize)
        VxCommon::FixMeshSize(mesh, size, margins, custom.keepMeshAspect);
    VxCommon::OffsetMesh(mesh, custom.positionOffset, custom.rotateOffset, custom.scaleOffset);
    if (custom.invertNormal)
        VxCommon::InvertMeshNormal(mesh);
    VxCommon::FixMeshUV(mesh, info.region, textureSize, info.size, margins);
    // The scale is stored as a difference from 1, so zero in both fields means no change.
    if (custom.uvPositionOffset != Vector2() || custom.uvScaleOffset != Vector2())
        VxCommon::OffsetMeshUV(mesh, custom.uvPositionOffset, custom.uvScaleOffset + Vector2(1, 1));
    return mesh;
}

// The first set that has the name wins. If none has it, the result is left as it was.
bool VxMeshParameterGroup::CreateMesh(const std::string& textureName, Vector2 size, bool useCustomMesh,
                                      VxPlaneTexture& result) const
{
    for (const auto& set : parameter->meshParameterGroupList) {
        const VxMeshInfoParameter* info = set->Find(textureName);
        if (!info)
            continue;
        result.info = info;
        result.set = set.get();
        result.size = size == Vector2() ? info->size : size;
        // Keeps borders as wide as in the picture: 0.25 of 64 is 16, and drawn 128 wide the growth
        // of 0.5 makes it 0.125, again 16.
        Vector2 growth = {info->size.x / result.size.x, info->size.y / result.size.y};
        result.sliceRange = {info->sliceRange.x * growth.x, info->sliceRange.y * growth.y, info->sliceRange.z * growth.x,
                             info->sliceRange.w * growth.y};
        result.custom = useCustomMesh ? parameter->GetCustomMeshInfoParam(textureName) : nullptr;
        // A custom shape goes before nine-slicing. An entry whose shape is None still counts as
        // custom, but gets an ordinary mesh.
        if (result.custom && result.custom->primitiveMeshType != VxPrimitiveMeshTypes::None)
            result.mesh = CreateCustomMesh(*result.custom, *info, result.size, set->TextureSetSize());
        else if (info->meshType == VxMeshTypes::NineSlice)
            result.mesh = VxCommon::CreateNinesliceMesh(result.size, {}, info->region, info->sliceRange);
        else
            result.mesh = VxCommon::CreateMesh(result.size, {}, info->region);
        result.baseVertices = result.mesh.vertices;
        return true;
    }
    return false;
}

// Needs a texture that CreateMesh has filled, as the set comes from there.
Ref<Material> VxMeshParameterGroup::GetMaterial(const VxPlaneTexture& texture, VxShaderTypes type, int stencilRef) const
{
    // With culling on, every type but Add becomes Normal3D.
    if (texture.custom && texture.custom->cullingOn)
        type = type == VxShaderTypes::Add ? VxShaderTypes::Add3D : VxShaderTypes::Normal3D;
    return texture.set->GetMaterial(type, stencilRef);
}

Ref<Material> VxMeshParameterGroup::CloneMaterial(Ref<Material> material, const std::string& id)
{
    // The same material and id give the same copy again. Another type or stencil value has another
    // name and so a copy of its own.
    std::string key = material->name + "(Clone)" + id;
    auto& copy = notSharedMaterialTable[key];
    if (!copy) {
        copy = std::make_unique<Material>(*material);
        copy->name = key;
    }
    return copy.get();
}

VxShaderTypes VxCommon::GetShaderTypeFromBlend(VxBlendModeTypes blendModeType, bool isBlurred)
{
    // The cast needs each blend mode to have the same number as its shader type, so the two lists
    // must change together.
    if (!isBlurred)
        return static_cast<VxShaderTypes>(blendModeType);   // they begin alike
    switch (blendModeType) {
    case VxBlendModeTypes::Add:
        return VxShaderTypes::AddBlur;
    case VxBlendModeTypes::Multiply:
        return VxShaderTypes::MultiplyBlur;
    // Only Add and Multiply have a blurred form of their own here.
    default:
        return VxShaderTypes::NormalBlur;
    }
}
