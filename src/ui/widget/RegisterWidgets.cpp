/*
 * Registers the component types of this folder under their own names, so that a template can
 * create them from a line such as ".PartsTouchPopupText". It has to run before the first template
 * that names one of them is instantiated.
 */
#include "ui/widget/RegisterWidgets.h"

#include "ui/widget/AnimatorFunction.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUIInput.h"
#include "ui/widget/CustomUILabel.h"
#include "ui/widget/CustomUIRepositionPanel.h"
#include "ui/widget/CustomUIScrollContent.h"
#include "ui/widget/CustomUIScrollContentManager.h"
#include "ui/widget/DotIndicator.h"
#include "ui/widget/PartsCrossFadeLabel.h"
#include "ui/widget/PartsStarControl.h"
#include "ui/widget/PartsTouchIcon.h"
#include "ui/widget/PartsTouchPopupInformation.h"
#include "ui/widget/ScrollUISprite.h"
#include "ui/widget/TabObject.h"
#include "ui/widget/TouchControllerPanel.h"
#include "ui/widget/TouchManager.h"
#include "ui/widget/TouchObject.h"
#include "ui/widget/WithLockButton.h"
#include "ui/widget/WrapScrollManager.h"

// A new widget that templates shall name needs its header above and a line here. TabButton has
// none because it is no Component but a plain struct inside the list of TabObject.
void RegisterWidgets()
{
    REGISTER(AnimatorFunction);
    REGISTER(CustomUIButton);
    REGISTER(CustomUIButtonScale);
    REGISTER(CustomUIInput);
    REGISTER(CustomUILabel);
    REGISTER(CustomUIRepositionPanel);
    REGISTER(CustomUIScrollContent);
    REGISTER(CustomUIScrollContentManager);
    REGISTER(DotIndicator);
    REGISTER(PartsCrossFadeLabel);
    REGISTER(PartsStarControl);
    REGISTER(PartsTouchIcon);
    // The base and the derived popup are registered separately, since a template may name either.
    REGISTER(PartsTouchPopupInformation);
    REGISTER(PartsTouchPopupText);
    REGISTER(ScrollUISprite);
    REGISTER(TabObject);
    REGISTER(TouchControllerPanel);
    REGISTER(TouchManager);
    REGISTER(TouchObject);
    REGISTER(WithLockButton);
    REGISTER(WrapScrollBar);
    REGISTER(WrapScrollManager);
}
