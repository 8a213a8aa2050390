/*
 * Shows the quests of the unique equipment area in one list and starts their tutorial once the
 * fade-in is over, unless the save data says that it has been shown. StartView marks the area in
 * TempData, gathers the quests by type and hands them sorted to the scroll controller.
 */
#include "modes/quest/training/ViewQuestUniqueEquip.h"

#include "data/QuestDefine.h"
#include "data/master/MasterDataManager.h"
#include "modes/quest/training/PartsUniqueEquipQuestList.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewQuestUniqueEquip, scrollController, helpButton, howToPlayButton)

void ViewQuestUniqueEquip::StartView()
{
    TempData::Instance()->SelectedAreaType = SystemIdDefine::AreaType::UNIQUE_EQUIP;
    TempData::Instance()->SelectedAreaId = -1;
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_UNIQUE_EQUIP_QUEST); }};
    howToPlayButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::UNIQUE_EQUIPMENT_QUEST, nullptr); }};

    List<Ref<const Master::QuestData>> quests;
    for (auto quest : masterDataMgr->masterQuestData->dictionary())
        if (quest->area_type() == SystemIdDefine::AreaType::UNIQUE_EQUIP)
            quests.Add(quest);
    // The greater id comes first, so quest 12 stands above quest 11, whatever order the table has.
    quests.Sort([](const auto& a, const auto& b) { return a->quest_id > b->quest_id; });
    scrollController->Initialize(quests);
    callbackStartView();
}

void ViewQuestUniqueEquip::FinishFadeIn()
{
    // This flag is set and saved below right after the tutorial is started, so later visits end
    // here. Without the Save it would hold only in memory.
    if (saveDataMgr->TutorialUniqueEquipQuestHowToPlay())
        return;
    tutorialMgr->UniqueEquipTutorialEntry(TutorialManager::Step::START, Bind(viewMgr, &ViewManager::PlayNaviVoice));
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    saveDataMgr->SetTutorialUniqueEquipQuestHowToPlay(true);
    saveDataMgr->Save();
}

void ViewQuestUniqueEquip::FinishView() { callbackFinishView(); }
