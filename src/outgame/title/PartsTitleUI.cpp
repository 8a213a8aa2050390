/*
 * Shortens the prompt's blink to TWEEN_DURATION_AFTER_CLICK when asked, and lists the references
 * for FIELDS.
 */
#include "outgame/title/PartsTitleUI.h"

#include "engine/ui/tween/TweenAlpha.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsTitleUI, ViewerId, VersionId, ButtonMenu, ButtonDataMigration, LabelTween)

void PartsTitleUI::SetLabelTweenDurationAfterClick() { LabelTween->duration = TWEEN_DURATION_AFTER_CLICK; }
