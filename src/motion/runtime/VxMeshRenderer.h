// Draws triangles where its object is.
#pragma once

#include "engine/render/DrawnComponent.h"

struct VxMesh;

class VxMeshRenderer : public DrawnComponent {
public:
    VxMeshRenderer() { drawable.isVisible = false; }

    // Its own switch, which costs nothing
    bool IsShown() const { return isShown; }
    void SetShown(bool shown);

    void SetMesh(const VxMesh& mesh);   // takes it as it is now

protected:
    void LateUpdate() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void FollowObject();

    bool isShown = false;
    int placeVersion = -1;
};
