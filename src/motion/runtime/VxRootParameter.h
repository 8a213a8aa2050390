// A whole motion asset: what its roots share.
#pragma once

#include "motion/runtime/VxMotionParameter.h"

class VxRootParameter {
public:
    void Initialize();
    void Fields(FieldList& list);

    int LayerIndex() const { return layerIndex; }
    float OneFrameTime() const { return oneFrameTime; }   // of the timelines, in seconds

    std::string rootMotionID;
    std::string layerName = "UI", sortLayerName = "Default";
    int sortOffset = 0, stencilRefOffset = 0;
    float depthOffset = 0, scaleOffset = 0;
    bool drawTextLater = false;      // texts lie above everything else
    float baseFrameRate = 30;
    float baseNullSize = 100;        // of an empty object, for touches
    Vector2 baseScreenSize{1280, 720};
    float baseCameraSize = 1;        // half the height that the camera sees
    bool fitScreenAfterV150 = false;        // grows with a wide screen
    bool isNoFitForAspect = false;          // keeps its size on every screen
    bool ifWideAspectBandAreaOn = false;    // bands hide what wide screens would show beside it
    bool useCustomMesh = true;
    float colliderThickness = 1;
    VxMotionParameterGroup motionParameterGroup;

private:
    int layerIndex = 0;
    float oneFrameTime = 0;
};
