// Shows a picture of the asset, or one that the program gives it:
//
//     player->GetPlane("PLN_get_item")->SetOuterTexture(icon);
#pragma once

#include "motion/runtime/VxMeshParameter.h"
#include "motion/runtime/VxObjectBase.h"
#include "motion/runtime/VxPlaneParameter.h"

class VxMeshRenderer;

class VxPlane final : public VxObjectBase {
public:
    VxPlane(VxMotion& motion, SceneObject& gameObject, const VxPlaneParameter& parameter);

    const VxPlaneParameter& PlaneParameter() const { return *planeParam; }
    Ref<VxMeshRenderer> MeshRenderer() const;
    bool ExistMesh() const { return existMesh; }   // a picture is missing when not; then it stays empty

    // The program's own picture. Without a size it has that of its pixels.
    struct OuterTexture {
        Ref<Texture> color, alpha;   // without an alpha picture the colour picture has its own
        bool keepUV = false;         // the part of the picture that the asset's own one shows
        bool keepSize = true;        // fills the plane as it was made; else the plane takes the picture's size,
        bool keepCenter = false;     // about its own centre,
        Vector2 size;
        Vector2 offset;              // moved by this
        Vector2 uvSize{1, 1}, uvOffset;
    };
    void SetOuterTexture(const OuterTexture& texture);
    void SetOuterTexture(Ref<Texture> color)   // without a picture, the asset's own comes back
    {
        OuterTexture texture;
        texture.color = color;
        SetOuterTexture(texture);
    }

    float FillValue() const { return fillValue; }
    VxFillType FillType() const { return fillType; }
    void SetFill(float value, VxFillType type);   // only a part of it, from 0 to 1

    enum VxUVValueTypes { Repeat, Offset, Animation };
    void SetUV(VxUVValueTypes target, Vector2 value, bool isAlpha = false);
    void SetVertexColor(int corner, Color color);   // upper left, upper right, lower right, lower left

    void CreateData() override;
    void FixData() override;
    void ResetTime() override;
    void SetBlurQuality(int quality, int precision, bool affectChildren) override;
    void HideWithMotion() override;

private:
    struct Scroll {
        VxUVInfo info;
        Vector2 current, prev;
    };

    void UpdateFirst() override;
    void UpdateSecond() override;
    void SetGrayscaleBase(bool enable) override;
    void UpdateSortOrder() override;
    void UpdateSortLayer() override;
    void UpdateStencilRefBase() override;
    void UpdateColor() override;

    VxPlaneTexture& Shown() { return textures[currentMeshIndex]; }
    bool IsBlurred() const
    {
        return currentBlurQuality >= 1 && currentBlurPrecision >= 1 && currentBlurValue != Vector2();
    }
    bool HasDefaultUV() const { return color.info == VxUVInfo() && alpha.info == VxUVInfo(); }
    void SetMaterial();
    Ref<Material> ChooseMaterial(const VxPlaneTexture& texture);
    Ref<Material> OuterMaterial(const VxPlaneTexture& texture);
    VxShaderTypes ShaderType() const;
    void SetUVParameter();
    void SetBlurParameter();
    void ChooseTexture();
    void UpdateVertexColor();
    void UpdateVertexPosition();
    void UpdateNormalMesh(VxPlaneTexture& texture);
    void UpdateNineSliceMesh();
    void UpdateUVParameter(Scroll& scroll, const char* property);
    void UpdateBlurParameter();
    Vector3 ShearPosition(Vector3 point, Vector2 factor) const;

    const VxPlaneParameter* planeParam;
    VxMeshRenderer* meshRenderer;   // there until the end of the frame in which the asset is destroyed
    bool existMesh = false;
    std::vector<VxPlaneTexture> textures;
    int currentMeshIndex = 0, meshKeyIndex = 0;
    bool isMeshChanged = true;

    Ref<Material> currentMaterial;
    bool isMaterialOwn = false;   // nobody else's, so that values may be written to it

    Scroll color, alpha;
    std::vector<Color> vertexColorList;

    OuterTexture outer;
    std::vector<Vector3> outerVertices;
    Vector2 outerScale;

    VxFillType fillType = VxFillType::None;
    float fillValue = 1;
    bool isFillChanged = false;
};
