// The pictures of a motion asset: atlases, and what each picture in them becomes as a plane.
#pragma once

#include "motion/runtime/VxMesh.h"

#include <map>

class Atlas;

struct VxMeshInfoParameter {
    std::string textureName;
    Vector2 size;
    VxCommon::TextureRegion region;
    VxMeshTypes meshType = VxMeshTypes::Normal;
    Vector4 sliceRange;   // the borders that keep their size, as parts: left, bottom, right, top
};

// A body in place of a flat picture
struct VxCustomMeshInfoParameter {
    void Fields(FieldList& list);

    std::string textureName;   // which it shows
    VxPrimitiveMeshTypes primitiveMeshType = VxPrimitiveMeshTypes::None;
    Vector3 positionOffset, rotateOffset, scaleOffset;
    Vector2 uvPositionOffset, uvScaleOffset;
    bool cullingOn = false;    // its back can't be seen
    bool invertNormal = false;
    bool keepMeshSize = false, keepMeshAspect = false;
    float marginTop = 0, marginButtom = 0, marginRight = 0, marginLeft = 0;
};

// One texture and the materials that show it. Those without values of a single plane are shared by all planes.
class VxMeshInfoParameterGroup {
public:
    VxMeshInfoParameterGroup(const std::string& name, const Atlas& atlas);
    VxMeshInfoParameterGroup(const std::string& name, Texture& picture);   // a single one, by its own name
    void SetTextureSetAlpha(Ref<Texture> alpha) { textureSetAlpha = alpha; }   // says where the colours are seen

    const VxMeshInfoParameter* Find(const std::string& textureName) const;   // null: none
    Ref<Material> GetMaterial(VxShaderTypes type, int stencilRef);
    const std::string& TextureSetName() const { return textureSetName; }
    Vector2 TextureSetSize() const;   // in pixels

private:
    std::string textureSetName;
    Ref<Texture> textureSetColor, textureSetAlpha;
    std::map<std::string, VxMeshInfoParameter> meshInfoParameterTable;
    std::map<std::pair<VxShaderTypes, int>, std::unique_ptr<Material>> materialTable;
};

class VxMeshParameter {
public:
    const VxCustomMeshInfoParameter* GetCustomMeshInfoParam(const std::string& textureName) const;   // null: none

    std::vector<std::unique_ptr<VxMeshInfoParameterGroup>> meshParameterGroupList;
    List<VxCustomMeshInfoParameter> customMeshInfoParameterList;
};

// A picture as one plane shows it
struct VxPlaneTexture {
    const VxMeshInfoParameter* info = nullptr;
    VxMeshInfoParameterGroup* set = nullptr;
    const VxCustomMeshInfoParameter* custom = nullptr;   // null for flat ones
    Vector2 size;                                        // the plane's, or the picture's own
    Vector4 sliceRange;                                  // of that size
    VxMesh mesh;
    std::vector<Vector3> baseVertices;                   // before the plane scales and shears them
};

// What one root makes of its asset's pictures: planes that have values of their own get copies of the materials.
class VxMeshParameterGroup {
public:
    explicit VxMeshParameterGroup(Shared<VxMeshParameter> parameter) : parameter(std::move(parameter)) {}

    // Whether there is such a picture; the first texture that has it counts. No size stands for its own.
    bool CreateMesh(const std::string& textureName, Vector2 size, bool useCustomMesh, VxPlaneTexture& result) const;
    Ref<Material> GetMaterial(const VxPlaneTexture& texture, VxShaderTypes type, int stencilRef) const;
    Ref<Material> CloneMaterial(Ref<Material> material, const std::string& id);   // the same one for the same id

private:
    Shared<VxMeshParameter> parameter;
    std::map<std::string, std::unique_ptr<Material>> notSharedMaterialTable;
};

namespace VxCommon {

VxShaderTypes GetShaderTypeFromBlend(VxBlendModeTypes blendModeType, bool isBlurred = false);

}
