/*
 * Declares the collider and the touch effect flag as fields.
 */
#include "ui/widget/TouchObject.h"

#include "engine/input/BoxCollider.h"

FIELDS(TouchObject, boxCollider, touchEffectFlag)
