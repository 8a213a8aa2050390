/*
 * Makes the classes of the profile screens and dialogs known to the engine, and adds a script step
 * that opens a player's profile. All of it happens in one function, which does nothing but
 * register: no view or dialog is opened until a script runs the step or the game asks for one.
 */
#include "outgame/profile/RegisterProfile.h"

#include "engine/app/ScriptRunner.h"
#include "outgame/profile/PartsDialogUnitProfile.h"
#include "outgame/profile/PartsDialogUserProfile.h"
#include "outgame/profile/PartsPlayerProfileAchievement.h"
#include "outgame/profile/PartsPlayerProfileStatus.h"
#include "outgame/profile/PartsPlayerProfileSupportUnit.h"
#include "outgame/profile/PartsRankDetailPlate.h"
#include "outgame/profile/PartsUnitPortrait.h"
#include "outgame/profile/PartsUnitProfileSkills.h"
#include "outgame/profile/PartsUnitProfileStatus.h"
#include "outgame/profile/PartsUnitProfileStatusInfo.h"
#include "outgame/profile/PartsUnitprofileInformation.h"
#include "outgame/profile/ProfileDialogs.h"
#include "outgame/profile/ViewPlayerProfile.h"
#include "ui/dialog/DialogManager.h"

void RegisterProfile()
{
    // Another player's, by the ID that he tells his friends
    ScriptRunner::AddStep("profile", [](const std::string& viewerId) {
        // The dialog manager is fetched when the step runs, not when it is added. The ID must
        // begin with a number that fits an int, as std::stoi throws otherwise.
        Dialogs::OpenUserInfoDialog(DialogManager::Instance(), std::stoi(viewerId), false);
    });
    REGISTER(ViewPlayerProfile);
    REGISTER(PartsDialogUserProfile);
    REGISTER(PartsPlayerProfileAchievement);
    REGISTER(PartsPlayerProfileStatus);
    REGISTER(PartsPlayerProfileSupportUnit);
    REGISTER(PartsPlayerProfileSupportUnitPlate);
    REGISTER(PlayerProfileSupportUnitSkillData);
    REGISTER(PartsUnitPortrait);
    REGISTER(PartsDialogUnitProfile);
    REGISTER(PartsDialogNoHaveUnitProfile);
    REGISTER(PartsUnitProfileStatus);
    REGISTER(PartsUnitProfileStatusInfo);
    REGISTER(PartsUnitProfileSkillController);
    REGISTER(PartsUnitProfileSkillPlate);
    REGISTER(PartsUnitprofileInformation);
    REGISTER(PartsRankDetailPlate);
    REGISTER(PartsRankDetailPlateController);
}
