// What goes on when the player comes to a unit's screen, and what is explained to him there, each thing once.
#include "data/UnitDefine.h"
#include "engine/scene/World.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/tutorial/TutorialUtility.h"
#include "outgame/unit/detail/PartsEquipment.h"
#include "outgame/unit/detail/PartsUniqueEquipment.h"
#include "outgame/unit/detail/PartsViewUnitDetailTab.h"
#include "outgame/unit/detail/UnitRarityUp.h"
#include "outgame/unit/detail/UnitSkill.h"
#include "outgame/unit/detail/ViewUnitDetail.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/PartsStarControl.h"

using TutorialDefine::CommonTutorialStep, TutorialDefine::SceneID, TutorialDefine::UnitContentID;
using enum TutorialDefine::eCallPhaseType;

// He has been looking for something, and comes back from where he has found it.
static bool IsBack()
{
    eViewId before = ViewManager::Instance()->BeforeViewId();
    return TempData::Instance()->IsFromMainQuest || before == eViewId::SHOP || before == eViewId::TOWER_TOP;
}

// The tab on which something is done
static eUnitDetailStatus TabOf(eUnitDetailStatus place)
{
    using enum eUnitDetailStatus;
    bool isUnique = place == UNIQUE_EQUIP_ENCHANT || place == UNIQUE_EQUIP_RANKUP;
    return place == EQUIP_ENCHANT ? EQUIPMENTS : isUnique ? UNIQUE_EQUIPMENT : place;
}

eUnitDetailStatus ViewUnitDetail::FirstTab()
{
    left = IsBack() ? eUnitDetailStatus(TempData::Instance()->PreviousUnitDetailStatus) : eUnitDetailStatus::NONE;
    return parts.ContainsKey(TabOf(left)) ? TabOf(left) : eUnitDetailStatus::EQUIPMENTS;
}

void ViewUnitDetail::FinishFadeIn()
{
    PartsStarControl::StartTiming = static_cast<float>(World::Current().UnscaledTime());
    if (TutorialState::IsStartTutorial()) {
        partsEquipment->SetTutorialButton();
    } else if (TutorialState::IsSkillEnhanceTutorial()) {
        ShowTab(eUnitDetailStatus::SKILL);
        ViewRefresh();
        tutorialMgr->SetTutorialButtonInfo({SceneID::SKILL_UNIT_ENHANCE_EXEC, partsSkill->GetTutorialSkillButton()});
        if (isStartTutorialEvolution)
            tutorialMgr->AddEndTutorialCallback(Bind(this, [this] { StartRoutine(StartEvolutionTutorialNext()); }));
    } else if (isStartTutorialEvolution) {
        startEvolutionTutorial(nullptr);
    } else if (TutorialUtility::IsStoryTutorialReserve()) {
        TempData::Instance()->IsFromMainQuest = false;
        Dialogs::CheckAndOpenContentRelease(nullptr);
    } else if (IsBack()) {
        GoOnLooking();
    }
}

// Who has fought for something is back where he looked for it.
void ViewUnitDetail::GoOnLooking()
{
    using enum eUnitDetailStatus;
    bool isFromQuest = TempData::Instance()->IsFromMainQuest;
    if (left == EQUIP_ENCHANT)
        partsEquipment->OpenEnchant(TempData::Instance()->SelectedSlotId);
    else if (left == UNIQUE_EQUIP_ENCHANT)
        partsUniqueEquipment->OpenEnchant();
    else if (isFromQuest && left == UNIQUE_EQUIP_RANKUP)
        partsUniqueEquipment->OpenLvLimitUp();
    else if (isFromQuest && left == EVOLUTION)
        partsRarityUp->OpenDialogHowToGet();
    else if (isFromQuest && left == EQUIPMENTS)
        partsEquipment->OpenCraft(TempData::Instance()->SelectedItemId);
    else if (isFromQuest && left == UNIQUE_EQUIPMENT)
        partsUniqueEquipment->OpenCraft();
    TempData::Instance()->IsFromMainQuest = false;   // by then the dialogs have asked it
    if (isFromQuest)
        Dialogs::CheckAndOpenContentRelease(nullptr);
}

void ViewUnitDetail::updateNotificationIcon()
{
    partsViewDetailTab->UpdateNoticeIcons(unitId);
    if (UserData::Instance()->IsNotificationUnitCategory(unitId, UnitDefine::UnitContentsCategory::EVOLUTION) &&
        !saveDataMgr->TutorialEvolution())
        isStartTutorialEvolution = true;
}

// Another tutorial has just ended.
Routine ViewUnitDetail::StartEvolutionTutorialNext()
{
    tutorialMgr->SetTutorialBlockObject(true);
    co_await NextFrame();
    startEvolutionTutorial(nullptr);
}

// The first unit that can have another star. The player is led to where it gets one.
void ViewUnitDetail::startEvolutionTutorial(Action<> onEnd)
{
    isStartTutorialEvolution = false;
    saveDataMgr->SetUnitContentRelease(UnitContentID::EVOLUTION, false);
    saveDataMgr->SetTutorialEvolution(true);
    saveDataMgr->Save();
    bool isThere = status == eUnitDetailStatus::EVOLUTION;
    tutorialMgr->EvolutionTutorialEntry(CommonTutorialStep::START, isThere, std::move(onEnd));
    if (!isThere) {
        partsViewDetailTab->SetRarityTabDeactive(true);
        tutorialMgr->SetTutorialButtonInfo(
            {SceneID::EVOLUTION_BUTTON, partsViewDetailTab->Button(eUnitDetailStatus::EVOLUTION),
             Bind(this, [this](SceneID) { partsViewDetailTab->SetRarityTabDeactive(false); })});
    }
    tutorialMgr->ExecTutorialCommand(SPECIFIC);
}

void ViewUnitDetail::branchEvolutionTutorial()
{
    if (isStartTutorialEvolution)
        startEvolutionTutorial(Bind(this, &ViewUnitDetail::startOpenEvolutionPlayInfo));
    else
        ExplainTab();
}

// With the gold that he has bought he may be able to give it another star.
Routine ViewUnitDetail::ExplainAfterPurchase()
{
    if (!isStartTutorialEvolution && saveDataMgr->GetUnitContentRelease(UnitContentID::EVOLUTION))
        co_return;
    while (dialogMgr->IsUse(eDialogId::GOLD_SHOP))   // he may buy more
        co_await NextFrame();
    branchEvolutionTutorial();
}

void ViewUnitDetail::startOpenEvolutionPlayInfo()
{
    if (saveDataMgr->GetUnitContentRelease(UnitContentID::EVOLUTION) ||
        !UserData::Instance()->IsNotificationUnitCategory(unitId, UnitDefine::UnitContentsCategory::EVOLUTION))
        return;
    Dialogs::OpenTutorial(eTutorialId::TALENT_BLOOMING, nullptr);
    saveDataMgr->SetUnitContentRelease(UnitContentID::EVOLUTION, true);
    saveDataMgr->Save();
}

void ViewUnitDetail::ExplainTab()
{
    if (status == eUnitDetailStatus::EVOLUTION)
        return startOpenEvolutionPlayInfo();
    if (status == eUnitDetailStatus::UNIQUE_EQUIPMENT &&
        UserData::Instance()->IsNotificationUnitCategory(unitId, UnitDefine::UnitContentsCategory::UNIQUE_EQUIP))
        return TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::UNIQUE_EQUIPMENT, nullptr);
    if (status != eUnitDetailStatus::LV || saveDataMgr->TutorialUnitLevelLimit())
        return;
    saveDataMgr->SetTutorialUnitLevelLimit(true);
    saveDataMgr->Save();
    Dialogs::OpenTutorial(eTutorialId::UNIT, nullptr);
}
