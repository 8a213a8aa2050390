/*
 * Binds a motion asset's settings to their field names and, once those are read, derives the layer
 * index and the seconds per timeline frame, 1/30 by default.
 */
#include "motion/runtime/VxRootParameter.h"

#include "motion/runtime/VxCommon.h"

FIELDS(VxRootParameter, Named("layer", layerName), Named("sortLayer", sortLayerName), sortOffset, stencilRefOffset,
       depthOffset, scaleOffset, drawTextLater, baseFrameRate, baseNullSize, baseScreenSize, baseCameraSize,
       fitScreenAfterV150, isNoFitForAspect, ifWideAspectBandAreaOn, useCustomMesh, colliderThickness)

void VxRootParameter::Initialize()
{
    layerIndex = VxCommon::GetLayerIndex(layerName);
    oneFrameTime = 1 / baseFrameRate;
    motionParameterGroup.Initialize();
}
