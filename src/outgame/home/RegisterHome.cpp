/*
 * Registers the component classes of the home screen and links one question of the general screen
 * code to its answer here.
 */
#include "outgame/home/RegisterHome.h"

#include "engine/scene/Class.h"
#include "outgame/home/DriftingSparkles.h"
#include "outgame/home/HomeUtility.h"
#include "outgame/home/LivingPicture.h"
#include "outgame/home/PartsBanner.h"
#include "outgame/home/PartsContentBanner.h"
#include "outgame/home/PartsHomeBanner.h"
#include "outgame/home/PartsHomeIcon.h"
#include "outgame/home/PartsHomeViewRotate.h"
#include "outgame/home/PartsPlaceName.h"
#include "outgame/home/ViewHome.h"
#include "ui/figure/PartsCommentPanel.h"
#include "ui/screen/ScreenQuestions.h"

void RegisterHome()
{
    // Assigned as a function pointer, so ui/screen can ask about home without including anything
    // from outgame/home.
    ScreenQuestions::IsHomeNotification = &HomeUtility::IsHomeNotification;
    // A component class added to the home screen needs its own line in this list, with its header
    // included above.
    REGISTER(DriftingSparkles);
    REGISTER(LivingPicture);
    REGISTER(PartsBanner);
    REGISTER(PartsBannerPlate);
    REGISTER(PartsCommentPanel);
    REGISTER(PartsContentBanner);
    REGISTER(PartsEventBanner);
    REGISTER(PartsGlobalRaidBanner);
    REGISTER(PartsHomeCharacter);
    REGISTER(PartsHomeIcon);
    REGISTER(PartsHomeViewRotate);
    REGISTER(PartsPlaceName);
    REGISTER(ViewHome);
}
