/*
 * Keeps a drawable in step with its scene object and fills it from a mesh. SetShown and the enable
 * hooks decide visibility, LateUpdate copies the object's layer and place, and SetMesh rebuilds
 * the vertices.
 */
#include "motion/runtime/VxMeshRenderer.h"

#include "motion/runtime/VxCommon.h"
#include "motion/runtime/VxMesh.h"

void VxMeshRenderer::SetShown(bool shown)
{
    // Set before FollowObject is called, which returns early while this is false.
    isShown = shown;
    drawable.isVisible = shown && IsTakingPart();
    FollowObject();
}

void VxMeshRenderer::OnEnable() { drawable.isVisible = isShown; }
void VxMeshRenderer::OnDisable() { drawable.isVisible = false; }
void VxMeshRenderer::LateUpdate() { FollowObject(); }

void VxMeshRenderer::FollowObject()
{
    if (!isShown)
        return;
    drawable.layer = sceneObject->layer;
    // An object that stands still costs this comparison and no new matrix.
    if (placeVersion == sceneObject->PlaceVersion())
        return;
    drawable.toWorld = sceneObject->ToWorld();
    placeVersion = sceneObject->PlaceVersion();
}

// Light that is added to the alpha makes the picture itself less transparent, not the room around it.
void VxMeshRenderer::SetMesh(const VxMesh& mesh)
{
    drawable.vertices.resize(mesh.vertices.size());
    for (size_t i = 0; i < mesh.vertices.size(); i++) {
        Color color = mesh.colors[i], offset = mesh.colorOffsets[i];
        color.a += offset.a;
        Vertex& vertex = drawable.vertices[i];
        vertex.position = mesh.vertices[i];
        // The v axis is turned over: 0.25 becomes 0.75.
        vertex.uv = {mesh.uv[i].x, 1 - mesh.uv[i].y};
        vertex.color = PackColor(color);
        vertex.colorOffset = PackOffset(offset);
    }
    drawable.indices = mesh.triangles;
    drawable.Changed();
}
