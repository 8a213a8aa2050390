/*
 * Fills the bar over the course from the dungeon's state and master data, and opens the dialogs it
 * leads to. The floor's details are put together in ShowDungeonDetailDialog, whose right button
 * goes on to the party edit and from there into battle. The way back is not decided here: the
 * return button calls what the view passed to Initialize.
 */
#include "modes/dungeon/map/PartsDungeonUI.h"

#include "core/text/TextId.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "data/master/dungeon/MasterDungeonQuestData.h"
#include "engine/ui/UISprite.h"
#include "modes/dungeon/DungeonDialogs.h"
#include "modes/dungeon/DungeonUtility.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/UserData.h"
#include "ui/util/NumSpriteUtil.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(PartsQuestDungeonUITitle, goldLabel_10, goldLabel_1, whiteLabel_10, whiteLabel_1)
FIELDS(PartsDungeonUI, title, coinCountLabel, charengeCountLabel, howToPlayButton, helpButton, shopButton, returnButton)

void PartsQuestDungeonUITitle::SetValue(int current, int max)
{
    using enum NumSpriteUtil::NUMBER_SPRITE_TYPE;
    // Each number has two sprites, tens first, so both have to stay below 100.
    NumSpriteUtil::SetNumSprite(current, GOLD, {goldLabel_10, goldLabel_1}, false);
    NumSpriteUtil::SetNumSprite(max, WHITE, {whiteLabel_10, whiteLabel_1}, false);
}

void PartsDungeonUI::Initialize(Action<> onReset)
{
    auto dungeon = DungeonTempData::CreateInstance();
    auto quest = masterDataMgr->masterDungeonQuestData->Get(dungeon->CurrentQuestId);
    auto area = masterDataMgr->masterDungeonAreaData->Get(dungeon->EnterAreaId);
    // Without the quest or the area there are no numbers to show, so the title is hidden
    // altogether.
    title->SetActive(quest && area);
    if (quest && area)
        title->SetValue(quest->FloorNum, area->FloorNum());
    coinCountLabel->SetText(eTextId::CURRENCY, UserData::Instance()->DungeonCoin());
    // The challenges left are counted by the type of dungeon, which follows from the area.
    charengeCountLabel->SetText(
        DungeonUtility::GetRestChallengeText(DungeonUtility::GetDungeonType(dungeon->EnterAreaId)));
    // Each list of handlers is replaced, not added to, so a second Initialize doesn't make a tap
    // count twice.
    howToPlayButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::DUNGEON, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_DUNGEON); }};
    shopButton->onClick = {[] { ViewUtil::ChangeToShop(eSystemId::EXPEDITION_SHOP); }};
    returnButton->onClick = {onReset};
}

void PartsDungeonUI::ShowDungeonDetailDialog()
{
    auto dungeon = DungeonTempData::CreateInstance();
    DungeonDetailData data;
    data.DungeonEnemyData = dungeon->QuestDic.Get(dungeon->CurrentQuestId, nullptr);
    data.DungeonQuestData = masterDataMgr->masterDungeonQuestData->Get(dungeon->CurrentQuestId);
    data.DungeonAreaData = masterDataMgr->masterDungeonAreaData->Get(dungeon->EnterAreaId);
    data.RightButtonCallback = Bind(this, &PartsDungeonUI::OpenPartyEdit);
    // The dialog needs all three records; if one is missing, nothing opens and nothing is
    // reported.
    if (data.DungeonEnemyData && data.DungeonQuestData && data.DungeonAreaData)
        Dialogs::OpenDungeonQuestDetail(data);
}

// StartBattle is only handed over here; it is up to the party edit to call it.
void PartsDungeonUI::OpenPartyEdit() { DungeonUtility::OpenPartyEdit(&DungeonUtility::StartBattle); }
