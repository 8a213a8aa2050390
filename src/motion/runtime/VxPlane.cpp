/*
 * Draws a flat picture, nine-slice frame or solid body in a motion, and lets the program change
 * its picture, fill, UVs and colours while it runs. CreateData builds a mesh for each named
 * texture and FixData chooses the material. Each UpdateFirst then goes from texture choice over
 * colours and corners to UVs and blur, and UpdateSecond remembers the scroll for the next
 * comparison. Changes to a mesh just raise isMeshChanged, and UpdateFirst hands the mesh over;
 * changes that need another material go through SetMaterial.
 */
#include "motion/runtime/VxPlane.h"

#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxMeshRenderer.h"
#include "motion/runtime/VxMotion.h"
#include "motion/runtime/VxRoot.h"
#include "motion/runtime/VxRootManager.h"

#include <algorithm>

FIELDS_ON(VxObjectParameterBase, VxPlaneParameter, Named("textures", textureNameList), fullNineSlice,
          Named("corners", vertexColorList), Named("uvRepeat", uvColor.repeat), Named("uvOffset", uvColor.offset),
          Named("uvAnimation", uvColor.animation), Named("uvAlphaRepeat", uvAlpha.repeat),
          Named("uvAlphaOffset", uvAlpha.offset), Named("uvAlphaAnimation", uvAlpha.animation))

static constexpr int VERTEX_OF_CORNER[] = {3, 1, 2, 0};   // upper left, upper right, lower right, lower left

const char* VxPlaneParameter::Prefix() const { return VxCommon::PlanePrefix; }

std::unique_ptr<VxObjectBase> VxPlaneParameter::CreateObject(VxMotion& motion, SceneObject& object) const
{
    return std::make_unique<VxPlane>(motion, object, *this);
}

// Keeps a pointer to the parameter, not a copy, so the parameter has to outlive the plane.
VxPlane::VxPlane(VxMotion& motion, SceneObject& gameObject, const VxPlaneParameter& parameter)
    : VxObjectBase(motion, gameObject, parameter), planeParam(&parameter)
{
    meshRenderer = offsetObject->AddComponent<VxMeshRenderer>().Get();
}

Ref<VxMeshRenderer> VxPlane::MeshRenderer() const { return meshRenderer; }

void VxPlane::CreateData()
{
    VxObjectBase::CreateData();
    textures.resize(planeParam->textureNameList.Count());
    existMesh = !textures.empty();
    // Stops at the first texture that can't be made; one bad name out of three leaves the whole
    // plane empty.
    for (size_t i = 0; i < textures.size() && existMesh; i++)
        existMesh = root->MeshParameterGroup().CreateMesh(planeParam->textureNameList[static_cast<int>(i)],
                                                          planeParam->size, root->Parameter()->useCustomMesh, textures[i]);
    if (!existMesh)
        return;
    // From here on the plane has its own copies, so SetUV and SetVertexColor leave the asset's
    // values alone.
    color.info = planeParam->uvColor;
    alpha.info = planeParam->uvAlpha;
    vertexColorList = textures[0].mesh.colors;
    if (textures[0].mesh.type != VxMeshTypes::Mesh && planeParam->vertexColorList.Count() == 4)
        for (int i = 0; i < 4; i++)
            vertexColorList[VERTEX_OF_CORNER[i]] = planeParam->vertexColorList[i];

    root->CountUpSortOrder(root->SortOrderInterval());
    root->CountUpSortOrderForDrawTextLater();
    sortOrderIndex = root->SortOrderCount();
    sortOrderIndexForDrawTextLater = root->SortOrderCountForDrawTextLater();
}

void VxPlane::FixData()
{
    if (!existMesh)
        return;
    VxObjectBase::FixData();
    SetMaterial();
}

void VxPlane::UpdateFirst()
{
    if (!existMesh)
        return;
    VxObjectBase::UpdateFirst();
    // A hidden plane leaves here, so a scroll that adds up its steps stands still meanwhile; a
    // Sync one does not fall behind.
    if (!visibleInHierarchy) {
        meshRenderer->SetShown(false);
        return;
    }
    // Comes first, since it may put in a new material, and the UV and blur steps write to
    // currentMaterial.
    ChooseTexture();
    if (colorChanged || colorOffsetChanged)
        UpdateVertexColor();
    if (positionOffsetChanged || scaleChanged || shearChanged || isFillChanged || root->IsInitializing())
        UpdateVertexPosition();
    if (isMaterialOwn && !HasDefaultUV()) {
        UpdateUVParameter(color, "_uvColorOffset");
        UpdateUVParameter(alpha, "_uvAlphaOffset");
    }
    UpdateBlurParameter();
    // Handed over once, after all steps that may have touched the mesh.
    if (std::exchange(isMeshChanged, false))
        meshRenderer->SetMesh(Shown().mesh);
    meshRenderer->SetShown(!root->IsInitializing());
}

void VxPlane::UpdateSecond()
{
    VxObjectBase::UpdateSecond();
    color.prev = color.current;
    alpha.prev = alpha.current;
}

void VxPlane::UpdateColor()
{
    currentColor = baseColor;
    currentColorOffset = baseColorOffset;
    VxObjectBase::UpdateColor();
}

void VxPlane::ChooseTexture()
{
    // With one key or none the first texture stays. Otherwise the key is cut to a whole number and
    // held inside the list: with three textures 1.9 gives 1, 7 gives 2 and -3 gives 0.
    int index = 0;
    if (planeParam->textureKeyParam.keyList.Count() > 1) {
        float key = planeParam->textureKeyParam.GetValue(0, *parentMotion, meshKeyIndex);
        index = std::clamp(static_cast<int>(key), 0, static_cast<int>(textures.size()) - 1);
    }
    if (index == currentMeshIndex)
        return;
    currentMeshIndex = index;
    isMeshChanged = true;
    SetMaterial();
}

void VxPlane::UpdateVertexColor()
{
    // Colours the hidden textures' meshes too, so that a later change of texture needs no new
    // colouring.
    for (VxPlaneTexture& texture : textures) {
        // The colours come from the first texture, and another mesh may have more or fewer
        // vertices.
        size_t count = std::min(texture.mesh.colors.size(), vertexColorList.size());
        for (size_t i = 0; i < count; i++) {
            texture.mesh.colors[i] = currentColor * vertexColorList[i];
            texture.mesh.colorOffsets[i] = currentColorOffset;
        }
    }
    isMeshChanged = true;
}

// Scale and shear are worked into the corners, so that borders and fills stay right.
void VxPlane::UpdateVertexPosition()
{
    isMeshChanged = true;
    isFillChanged = false;
    switch (textures[0].mesh.type) {
    case VxMeshTypes::NineSlice:
        UpdateNineSliceMesh();
        break;
    case VxMeshTypes::Mesh:
        // A solid body keeps its vertices and is scaled by its object; depth takes the mean, so 2
        // by 4 gives 3.
        gameObject->SetLocalScale({currentScale.x, currentScale.y, (currentScale.x + currentScale.y) / 2});
        if (shearChanged)
            gameObject->SetLocalRotation(Quaternion::Euler(currentRotate));
        break;
    default:
        // The vertices carry the scale here; on the object as well it would count twice.
        gameObject->SetLocalScale({1, 1, 1});
        for (VxPlaneTexture& texture : textures)
            UpdateNormalMesh(texture);
    }
}

// Scales the point about the pivot, then turns its x part by the Y angle and its y part by the X
// angle; z stays. Without shear, an offset of (10, 0), a point (50, 20) and a factor (2, 1) give
// the pivot (-10, 0), the distance (60, 20) and the result (110, 20).
Vector3 VxPlane::ShearPosition(Vector3 point, Vector2 factor) const
{
    const ShearAngles& shear = currentShearCosSin;
    Vector3 pivot = -currentPositionOffset, d = point - pivot;
    return pivot + Vector3(d.x * factor.x * shear.cosY - d.y * factor.y * shear.sinX,
                           d.x * factor.x * shear.sinY + d.y * factor.y * shear.cosX, d.z);
}

void VxPlane::UpdateNormalMesh(VxPlaneTexture& texture)
{
    Vector2 scale = currentScale.XY();
    bool isOuter = static_cast<bool>(outer.color), hasOwnSize = isOuter && !outer.keepSize;
    // Each vertex is worked out from unscaled corners, not from its last position, so repeated
    // updates don't pile up. An outer picture with its own size starts from outerVertices, or with
    // keepCenter from the plane's own corners times outerScale.
    for (size_t i = 0; i < texture.baseVertices.size(); i++) {
        Vector3& vertex = texture.mesh.vertices[i];
        if (!hasOwnSize)
            vertex = ShearPosition(texture.baseVertices[i], scale);
        else if (outer.keepCenter)
            vertex = ShearPosition(texture.baseVertices[i], {scale.x * outerScale.x, scale.y * outerScale.y}) + outer.offset;
        else
            vertex = ShearPosition(outerVertices[i % 4], scale) + outer.offset;
    }
    VxCommon::TextureRegion whole{outer.uvOffset, outer.uvSize};
    VxCommon::FillPlane(texture.mesh, fillValue, isOuter && !outer.keepUV ? whole : texture.info->region, fillType);
}

void VxPlane::UpdateNineSliceMesh()
{
    // Set for the moment, because LossyScale below has to include it; the method's last line
    // replaces it.
    gameObject->SetLocalScale(currentScale);
    if (shearChanged)
        gameObject->SetLocalRotation(Quaternion::Euler({0, 0, currentShear.y}));
    auto part = [](float a, float b) { return b == 0 ? 0 : a / b; };
    Vector3 own = currentScale, whole = own;
    if (planeParam->fullNineSlice) {
        Vector3 world = gameObject->LossyScale(), asset = root->sceneObject->LossyScale();
        whole = {part(world.x, asset.x), part(world.y, asset.y)};
    }
    for (VxPlaneTexture& texture : textures)
        if (texture.mesh.type == VxMeshTypes::NineSlice)
            VxCommon::UpdateNinesliceVertexPositionList(texture.size, whole.XY(), texture.sliceRange,
                                                        currentPositionOffset.XY(), texture.mesh.vertices);
    // Takes off the object what the vertices already carry. With fullNineSlice, an own scale of 2
    // under a parent of 3 makes whole 6 and leaves the object 2 / 6, which the parent brings back
    // to 1, so that borders aren't stretched.
    gameObject->SetLocalScale({part(own.x, whole.x), part(own.y, whole.y), 1});
}

VxShaderTypes VxPlane::ShaderType() const
{
    // Mask kinds are settled before grayscale, blur and blend are looked at, and grayscale wins
    // over Opaque.
    switch (objectType) {
    case VxObjectTypes::Mask:
        return VxShaderTypes::Mask;
    case VxObjectTypes::AlphaMask:
        return VxShaderTypes::AlphaMask;
    case VxObjectTypes::StencilMask:
        return VxShaderTypes::StencilMask;
    case VxObjectTypes::StencilAlphaMask:
        return VxShaderTypes::StencilAlphaMask;
    case VxObjectTypes::ObjectMask:
        return VxShaderTypes::ObjectMask;
    case VxObjectTypes::ObjectAlphaMask:
        return VxShaderTypes::ObjectAlphaMask;
    default:
        if (isGrayscale)
            return IsBlurred() ? VxShaderTypes::GrayscaleBlur : VxShaderTypes::Grayscale;
        if (objectType == VxObjectTypes::Opaque)
            return VxShaderTypes::Opaque;
        return VxCommon::GetShaderTypeFromBlend(blendModeType, IsBlurred());
    }
}

// A shared one is never written to.
Ref<Material> VxPlane::ChooseMaterial(const VxPlaneTexture& texture)
{
    // An outer picture, UVs other than the default, or blur are written into the material, so each
    // of them calls for a copy. SetUVParameter and SetBlurParameter go by this flag.
    isMaterialOwn = outer.color || !HasDefaultUV() || IsBlurred();
    if (outer.color)
        return OuterMaterial(texture);
    VxMeshParameterGroup& meshes = root->MeshParameterGroup();
    Ref<Material> material = meshes.GetMaterial(texture, ShaderType(), stencilRef);
    return isMaterialOwn ? meshes.CloneMaterial(material, id) : material;
}

Ref<Material> VxPlane::OuterMaterial(const VxPlaneTexture& texture)
{
    VxMeshParameterGroup& meshes = root->MeshParameterGroup();
    Ref<Material> material = meshes.CloneMaterial(
        meshes.GetMaterial(texture, VxCommon::GetShaderTypeFromBlend(blendModeType), stencilRef), "_OuterTexture_" + id);
    VxShaderTypes type = isGrayscale ? (IsBlurred() ? VxShaderTypes::GrayscaleBlur : VxShaderTypes::Grayscale)
                                     : VxCommon::GetShaderTypeFromBlend(blendModeType, IsBlurred());
    material->SetShader(VxRootManager::Instance()->GetShader(
        outer.alpha ? VxRootManager::PLANE_MAIN : VxRootManager::PLANE_NO_TEX_ALPHA, type));
    material->SetTexture(outer.color);
    material->SetTexture("_AlphaTex", outer.alpha);
    return material;
}

void VxPlane::SetMaterial()
{
    // Callers such as SetUV and UpdateStencilRefBase leave this check to SetMaterial.
    if (!existMesh)
        return;
    // The choice comes first, because the next two steps write to the new material if it is the
    // plane's own.
    currentMaterial = ChooseMaterial(Shown());
    SetUVParameter();
    SetBlurParameter();
    meshRenderer->SetMaterial(currentMaterial);
}

static Vector4 RepeatFor(const VxPlaneTexture& texture, Vector2 repeat)
{
    // A rotated region has its axes swapped: a repeat of (3, 1) becomes (1, 3).
    return texture.info->region.isRotated ? Vector4{repeat.y, repeat.x, 0, 0} : Vector4{repeat.x, repeat.y, 0, 0};
}

static Vector4 OffsetFor(const VxPlaneTexture& texture, Vector2 offset)
{
    Vector2 place = VxCommon::FixUV(texture.info->region.isRotated ? Vector2{offset.y, -offset.x} : offset);
    return {place.x, place.y, 0, 0};
}

void VxPlane::SetUVParameter()
{
    if (!isMaterialOwn)
        return;
    currentMaterial->SetVector("_uvColorRepeat", RepeatFor(Shown(), color.info.repeat));
    currentMaterial->SetVector("_uvColorOffset", OffsetFor(Shown(), color.current - color.info.offset));
    currentMaterial->SetVector("_uvAlphaRepeat", RepeatFor(Shown(), alpha.info.repeat));
    currentMaterial->SetVector("_uvAlphaOffset", OffsetFor(Shown(), alpha.current - alpha.info.offset));
}

void VxPlane::UpdateUVParameter(Scroll& scroll, const char* property)
{
    if (timeModeType == VxTimeModeTypes::Sync)
        scroll.current = -scroll.info.animation * root->SyncTime();
    else
        scroll.current = scroll.current - scroll.info.animation * (root->DeltaTime() * parentMotion->MotionSpeed());
    // ResetTime puts NO_VALUE into prev, so that the place is written again even if it hasn't
    // moved.
    if (scroll.current != scroll.prev)
        currentMaterial->SetVector(property, OffsetFor(Shown(), scroll.current - scroll.info.offset));
}

void VxPlane::SetBlurParameter()
{
    if (!isMaterialOwn || !IsBlurred())
        return;
    const auto& kernel = VxRootManager::Instance()->GetGaussianBlurValue(currentBlurQuality, currentBlurPrecision);
    currentMaterial->SetFloats("_blurOffsetListX", kernel.offsetsX);
    currentMaterial->SetFloats("_blurOffsetListY", kernel.offsetsY);
    currentMaterial->SetFloats("_blurWeightList", kernel.weights);
}

void VxPlane::UpdateBlurParameter()
{
    if (currentBlurQuality < 1 || currentBlurPrecision < 1)
        return;
    // Going from one blur to another keeps an own material; going to or from none may swap own for
    // shared.
    if (currentBlurValue != prevBlurValue && (currentBlurValue == Vector2() || !isMaterialOwn || prevBlurValue == Vector2()))
        SetMaterial();   // it begins or ends to be blurred
    // Without blur the material may be the shared one, so nothing is written.
    if (!blurChanged || currentBlurValue == Vector2())
        return;
    static constexpr float REACH[] = {0.3f, 0.25f, 0.2f};
    // Quality 3 and above share the last value: a blur of 10 at quality 5 gives 0.2 * 10 = 2.
    float reach = REACH[std::min(currentBlurQuality, 3) - 1];
    currentMaterial->SetFloat("_blurOffsetX", reach * currentBlurValue.x);
    currentMaterial->SetFloat("_blurOffsetY", reach * currentBlurValue.y);
}

void VxPlane::SetOuterTexture(const OuterTexture& texture)
{
    if (!existMesh)
        return;
    outer = texture;
    Ref<Texture> picture = outer.color;
    bool isWhole = picture && !outer.keepUV;
    // Without a picture, or with keepUV, this brings back the UVs that an earlier picture
    // replaced.
    for (VxPlaneTexture& own : textures)
        if (own.mesh.uv.size() == 4)
            own.mesh.uv = VxCommon::CornersOf(isWhole ? VxCommon::TextureRegion{outer.uvOffset, outer.uvSize}
                                                      : own.info->region);
    if (picture) {
        // A side left at 0 takes the pixels: (300, 0) for a picture of 200 by 100 becomes 300 by
        // 100. On a plane made 150 by 100, outerScale is then (2, 1).
        Vector2 size = {outer.size.x ? outer.size.x : static_cast<float>(picture->Width()),
                        outer.size.y ? outer.size.y : static_cast<float>(picture->Height())};
        Vector2 made = Shown().size;
        outerScale = {size.x / made.x, size.y / made.y};
        outerVertices = VxCommon::CreateMesh(size, {}, {}).vertices;
    }
    UpdateVertexPosition();
    SetMaterial();
    Refresh();
}

// The value is taken as it is, so the caller keeps it in range. Without a mesh, value and flag are
// just stored.
void VxPlane::SetFill(float value, VxFillType type)
{
    fillValue = value;
    fillType = type;
    isFillChanged = true;
    if (existMesh)
        UpdateVertexPosition();
    Refresh();
}

void VxPlane::SetUV(VxUVValueTypes target, Vector2 value, bool isAlpha)
{
    VxUVInfo& info = isAlpha ? alpha.info : color.info;
    (target == Repeat ? info.repeat : target == Offset ? info.offset : info.animation) = value;
    // The values also decide between a shared and an own material, so the choice is made anew.
    SetMaterial();
}

void VxPlane::SetVertexColor(int corner, Color value)
{
    if (!existMesh)
        return;
    // Another corner number changes no colour. Corner 0 is vertex 3.
    if (corner >= 0 && corner < 4)
        vertexColorList[VERTEX_OF_CORNER[corner]] = value;
    UpdateVertexColor();
    Refresh();
}

void VxPlane::ResetTime()
{
    VxObjectBase::ResetTime();
    meshKeyIndex = 0;
    color.prev = alpha.prev = {NO_VALUE, NO_VALUE};
}

void VxPlane::UpdateSortOrder()
{
    VxObjectBase::UpdateSortOrder();
    meshRenderer->SetSortingOrder(sortOrder);
}

void VxPlane::UpdateSortLayer()
{
    VxObjectBase::UpdateSortLayer();
    meshRenderer->SetSortingLayer(std::max(VxRootManager::Instance()->GetSortingLayerIndex(sortLayerName), 0));
}

// The stencil value is part of what GetMaterial is asked for, so a new one needs another material.
void VxPlane::UpdateStencilRefBase() { SetMaterial(); }
void VxPlane::SetGrayscaleBase(bool) { SetMaterial(); }

void VxPlane::SetBlurQuality(int quality, int precision, bool affectChildren)
{
    // Goes first, as SetMaterial reads the new quality and precision.
    VxObjectBase::SetBlurQuality(quality, precision, affectChildren);
    SetMaterial();
}

void VxPlane::HideWithMotion()
{
    VxObjectBase::HideWithMotion();
    meshRenderer->SetShown(false);
}
