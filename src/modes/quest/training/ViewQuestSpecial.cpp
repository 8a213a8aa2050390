/*
 * Lets the player choose one of two trainings and hands the choice on through TempData, where the
 * level screen picks it up. StartView wires the buttons, campaign tags and comments before it
 * reports the start, while the tutorial check waits for the end of the fade-in.
 */
#include "modes/quest/training/ViewQuestSpecial.h"

#include "core/text/TextId.h"
#include "data/SystemIdDefine.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "rules/CampaignData.h"
#include "rules/eCampaignCategory.h"
#include "sound/SoundManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewQuestSpecial, buttonManaQuest, buttonExpQuest, buttonHelp, buttonHowToPlay, manaQuestComment,
          expQuestComment, goldCampaignTag, expCampaignTag)

using SystemIdDefine::AreaType;

static void ChooseLevel(AreaType type)
{
    // The type has to be stored before the view changes, since the level screen reads it as it
    // starts. There RUPEE means gold, and whatever else is stored counts as experience.
    TempData::Instance()->SelectedAreaType = type;
    ViewManager::Instance()->ChangeView(eViewId::QUEST_SPECIAL_LEVEL);
}

void ViewQuestSpecial::StartView()
{
    buttonManaQuest->onClick = {[] { ChooseLevel(AreaType::RUPEE); }};
    buttonExpQuest->onClick = {[] { ChooseLevel(AreaType::EXP); }};
    buttonHelp->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_QUEST_SPECIAL); }};
    buttonHowToPlay->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::QUEST_SPECIAL, nullptr); }};

    const CampaignData& campaigns = *UserData::Instance()->CampaignData;
    // More tries help both trainings, so this one campaign lights both tags. The two drop
    // campaigns light only the tag of their own training.
    bool hasMoreTries = campaigns.IsOpenCampaign(eCampaignCategory::CHALLENGE_NUM_TRAINING);
    goldCampaignTag->SetActive(hasMoreTries ||
                               campaigns.IsOpenCampaign(eCampaignCategory::GOLD_DROP_AMOUNT_GOLD_TRAINING));
    expCampaignTag->SetActive(hasMoreTries ||
                              campaigns.IsOpenCampaign(eCampaignCategory::ITEM_DROP_AMOUNT_EXP_TRAINING));
    manaQuestComment->SetText(eTextId::GOLD_QUESDT_COMMENT);
    expQuestComment->SetText(eTextId::EXP_QUEST_COMMENT);
    callbackStartView();
}

void ViewQuestSpecial::FinishFadeIn()
{
    TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::QUEST_SPECIAL,
                                                 Bind(viewMgr, &ViewManager::PlayNaviVoice));
}

void ViewQuestSpecial::FinishView() { callbackFinishView(); }
