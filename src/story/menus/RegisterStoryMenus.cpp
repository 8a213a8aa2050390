/*
 * Makes the types of the story menus known by name and adds a script step that starts a story.
 * RegisterStoryMenus has to run before a script uses that step. The step itself looks up its
 * managers when it runs, not when it is added.
 */
#include "story/menus/RegisterStoryMenus.h"

#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterStoryDetail.h"
#include "engine/app/ScriptRunner.h"
#include "player/TempData.h"
#include "story/StoryReading.h"
#include "story/menus/DialogStorySeasonalReward.h"
#include "story/menus/PartsDialogGuildMemberList.h"
#include "story/menus/PartsDialogStoryList.h"
#include "story/menus/PartsDialogStoryRewardResult.h"
#include "story/menus/PartsDialogStoryStatusBonus.h"
#include "story/menus/PartsDialogStoryUnlockCondition.h"
#include "story/menus/PartsDialogUnreadStory.h"
#include "story/menus/PartsStoryGroupPlate.h"
#include "story/menus/PartsStoryPlateController.h"
#include "story/menus/ViewStoryCharacter.h"
#include "story/menus/ViewStoryDetail.h"
#include "story/menus/ViewStoryGroups.h"
#include "story/menus/ViewStoryMainTop.h"
#include "story/menus/ViewStoryTop.h"
#include "ui/screen/ViewManager.h"

void RegisterStoryMenus()
{
    // The entries are in alphabetical order, which makes a missing or double one easy to see. Some
    // types share a header: PartsRewardParam and PartsStoryPlate both come in through
    // PartsStoryPlateController.h.
    REGISTER(DialogStorySeasonalReward);
    REGISTER(PartsDialogGuildMemberList);
    REGISTER(PartsDialogStoryBonusDetail);
    REGISTER(PartsDialogStoryChunkList);
    REGISTER(PartsDialogStoryList);
    REGISTER(PartsDialogStoryRewardResult);
    REGISTER(PartsDialogStoryStatusBonus);
    REGISTER(PartsDialogStoryUnlockCondition);
    REGISTER(PartsDialogUnreadStory);
    REGISTER(PartsGuildMemberPlate);
    REGISTER(PartsGuildMemberScrollController);
    REGISTER(PartsRewardParam);
    REGISTER(PartsStoryGroupPlate);
    REGISTER(PartsStoryGroupPlateController);
    REGISTER(PartsStoryPlate);
    REGISTER(PartsStoryPlateController);
    REGISTER(PartsStoryRewardListController);
    REGISTER(PartsStoryRewardPlate);
    REGISTER(PartsStoryRewardStatusUpListController);
    REGISTER(PartsStoryRewardStatusUpPlate);
    REGISTER(PartsStoryStatusBonusListController);
    REGISTER(PartsStoryStatusBonusPlate);
    REGISTER(ViewStoryCharacterDetail);
    REGISTER(ViewStoryCharacterTop);
    REGISTER(ViewStoryEventDetail);
    REGISTER(ViewStoryEventTop);
    REGISTER(ViewStoryExtraDetail);
    REGISTER(ViewStoryExtraTop);
    REGISTER(ViewStoryGuildDetail);
    REGISTER(ViewStoryGuildTop);
    REGISTER(ViewStoryMainDetail);
    REGISTER(ViewStoryMainTop);
    REGISTER(ViewStoryTop);
    REGISTER(ViewStoryTowerDetail);
    REGISTER(ViewStoryTowerTop);

    // "story 2001001" reads one from wherever the game stands. One that is in no list begins without a question.
    ScriptRunner::AddStep("story", [](const std::string& text) {
        // Text that doesn't start with a number, or one too large for an int, makes stoi throw
        // before anything is opened.
        int id = std::stoi(text);
        auto views = ViewManager::Instance();
        // With a master row the usual way of playing is taken, and the view open now is passed
        // along as the one to return to.
        if (MasterDataManager::Instance()->masterStoryDetail->Get(id))
            return StoryUtility::PlayContentOp(id, views->CurrentViewId(), nullptr);
        // The story's data has to be in StoryTemp before the view changes, because the adventure
        // view is given no id of its own here.
        TempData::Instance()->StoryTemp.SetupStoryData(id, views->CurrentViewId(), false);
        views->ChangeView(eViewId::STORY_ADVENTURE);
    });
}
