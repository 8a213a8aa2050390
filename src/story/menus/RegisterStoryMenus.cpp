#include "story/menus/RegisterStoryMenus.h"

#include "core/text/TextId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/story/MasterCharaStoryStatus.h"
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
#include "story/menus/StoryMenuDialogs.h"
#include "story/menus/ViewStoryCharacter.h"
#include "story/menus/ViewStoryDetail.h"
#include "story/menus/ViewStoryGroups.h"
#include "story/menus/ViewStoryMainTop.h"
#include "story/menus/ViewStoryTop.h"
#include "ui/dialog/DialogSamples.h"
#include "ui/screen/ViewManager.h"

static List<InventoryInfo> SampleGifts(int count)
{
    List<InventoryInfo> gifts{{.Id = 91002, .Type = eInventoryType::Jewel, .Count = 50, .Received = 50},
                              {.Id = 20001, .Type = eInventoryType::Item, .Count = 3, .Received = 2},
                              {.Id = 94002, .Type = eInventoryType::Gold, .Count = 5000, .Received = 5000}};
    while (gifts.Count() > count)
        gifts.RemoveAt(gifts.Count() - 1);
    return gifts;
}

void RegisterStoryMenus()
{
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
        int id = std::stoi(text);
        auto views = ViewManager::Instance();
        if (MasterDataManager::Instance()->masterStoryDetail->Get(id))
            return StoryUtility::PlayContentOp(id, views->CurrentViewId(), nullptr);
        TempData::Instance()->StoryTemp.SetupStoryData(id, views->CurrentViewId(), false);
        views->ChangeView(eViewId::STORY_ADVENTURE);
    });
    SAMPLE_DIALOG(OpenGuildMember(1));
    SAMPLE_DIALOG(OpenStoryLocks({"Clear quest 1-3 Normal.", "Reach bond level 4 with Lissel."}));
    SAMPLE_DIALOG(OpenStoryRewardResult(SampleGifts(1)));
    SAMPLE_DIALOG(OpenStoryRewardResult(SampleGifts(3)));
    SAMPLE_DIALOG(OpenStoryRewardResult(
        SampleGifts(1), MasterDataManager::Instance()->masterCharaStoryStatus->Get(1001001)));
    SAMPLE_DIALOG(OpenStorySeasonalReward(nullptr));
    SAMPLE_DIALOG(OpenSekaiStoryList({4006002, 4006001}, true, nullptr));
    SAMPLE_DIALOG(OpenStoryChunkList(nullptr, eTextId::NONE, nullptr));
    SAMPLE_DIALOG(OpenStoryStatusBonus(1001002));
    SAMPLE_DIALOG(OpenStoryStatusBonusList(1001, 1001002));
    SAMPLE_DIALOG(OpenStoryUnlockCondition(2001002));
    SAMPLE_DIALOG(OpenTowerStoryList({7001001}, eTextId::TOWER_STORY_LIST, nullptr));
    SAMPLE_ASKING_DIALOG(OpenUnreadStoryDialog(nullptr));   // comes once a day
}
