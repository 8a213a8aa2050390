/*
 * Registers the tutorial's components and adds a script step that marks explanations as already
 * given in the save data.
 */
#include "outgame/tutorial/RegisterTutorial.h"

#include "engine/app/ScriptRunner.h"
#include "outgame/tutorial/DialogTutorial.h"
#include "outgame/tutorial/DialogTutorialAdventure.h"
#include "outgame/tutorial/PartsDialogBulkUnitTutorial.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/SaveDataManager.h"

void RegisterTutorial()
{
    REGISTER(DialogTutorial);
    REGISTER(DialogTutorialAdventure);
    REGISTER(PartsDialogBulkUnitTutorial);
    REGISTER(TutorialManager);

    // "taught MEMORY_PIECE": the unit screens don't explain this any more. "taught COOP": nor is co-op presented.
    ScriptRunner::AddStep("taught", [](const std::string& text) {
        // Tested first, because co-op has a flag of its own and isn't a UnitContentID.
        if (text == "COOP")
            return SaveDataManager::Instance()->SetTutorialCoopUnExec(true);
        using TutorialDefine::UnitContentID;
        // NONE stands for unreadable text, so "taught NONE" is refused as well.
        auto content = ParseEnum(text, UnitContentID::NONE);
        if (content == UnitContentID::NONE)
            throw ScriptError("nobody teaches '" + text + "'");
        SaveDataManager::Instance()->SetUnitContentRelease(content, true);
    });
}
