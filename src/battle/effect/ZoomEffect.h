// How a skill moves the camera, as its author sets it: to one place after another, and back.
#pragma once

#include "core/util/CustomEasing.h"
#include "engine/base/List.h"

NAMED_ENUM(eZoomTarget, OWNER, ENEMY_TARGET, O_AND_ET, PLAYER_TARGET, O_AND_PT)   // both: the middle between them

struct ZoomEffectPlual {
    float StartDuration = 0.15f, Duration = 1.55f;   // on the way there, and how long it stays
    float To = 0.5f;                                 // the part of the usual size that is seen then
    eZoomTarget ZoomTarget{};
    float OffsetX = 0, OffsetY = 0;                  // ahead of it, and below
    CustomEasing::eType StartEasingType = CustomEasing::eType::outQuad;

    void Fields(FieldList& list);
};

struct ZoomEffect : ZoomEffectPlual {
    ZoomEffect() { To = 0.9f; }

    bool Enable = false;
    bool ConsiderScreenSize = true;   // never shows what lies beside the usual picture
    float StartDelay = 0, EndDuration = 0.1f;
    CustomEasing::eType EndEasingType = CustomEasing::eType::outQuad;
    List<ZoomEffectPlual> ZoomEffectList;   // the places after the first

    void Fields(FieldList& list);
};
