/*
 * Writes a place name on a label and plays the plate's animation forward; the two calls are
 * independent, so set the name first.
 */
#include "outgame/home/PartsPlaceName.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsPlaceName, placeLabel, placeObjAnimation)

void PartsPlaceName::SetPlaceName(const std::string& name) { placeLabel->SetText(name); }
void PartsPlaceName::StartAnimation() { PlayForwardWithCheck(placeObjAnimation); }
