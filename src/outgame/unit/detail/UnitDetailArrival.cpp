// What goes on when the player comes to a unit's screen, and what is explained to him there, each thing once.
#include "data/UnitData.h"
#include "data/UnitDefine.h"
#include "data/master/MasterDataManager.h"
#include "data/master/inventory/MasterEquipmentData.h"
#include "data/master/inventory/MasterEquipmentEnhanceData.h"
#include "engine/scene/World.h"
#include "outgame/release/ReleaseDialogs.h"
#include "outgame/shop/ShopUtility.h"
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
#include "rules/OwnUnits.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/PartsStarControl.h"

using TutorialDefine::CommonTutorialStep, TutorialDefine::SceneID, TutorialDefine::UnitContentID;
using enum TutorialDefine::eCallPhaseType;

// The tab on which something is done
static eUnitDetailStatus TabOf(eUnitDetailStatus place)
{
    using enum eUnitDetailStatus;
    // Enchanting and ranking up have no tab of their own and belong to the one they are done on:
    // EQUIP_ENCHANT gives EQUIPMENTS. Other values stay as they are.
    return place == EQUIP_ENCHANT                                          ? EQUIPMENTS
           : place == UNIQUE_EQUIP_ENCHANT || place == UNIQUE_EQUIP_RANKUP ? UNIQUE_EQUIPMENT
                                                                           : place;
}

// He may have been looking for something, and come back from where it is found.
eUnitDetailStatus ViewUnitDetail::FirstTab()
{
    eViewId before = viewMgr->BeforeViewId();
    // Only on the way back from these is the stored place taken over. It is kept whole in left,
    // not cut down to its tab, because GoOnLooking has to tell enchanting from mere looking.
    if (TempData::Instance()->IsFromMainQuest || before == eViewId::SHOP || before == eViewId::TOWER_TOP)
        left = eUnitDetailStatus(TempData::Instance()->PreviousUnitDetailStatus);
    // A place whose tab this screen doesn't have is forgotten, so that GoOnLooking opens nothing
    // for it later.
    if (!parts.ContainsKey(TabOf(left)))
        left = eUnitDetailStatus::NONE;
    return left == eUnitDetailStatus::NONE ? eUnitDetailStatus::EQUIPMENTS : TabOf(left);
}

void ViewUnitDetail::FinishFadeIn()
{
    PartsStarControl::StartTiming = static_cast<float>(World::Current().UnscaledTime());
    // Only the first branch that applies is taken, so that no two of these start together. The
    // test with equipEnhanceTutorialSetting does more than ask: when it returns true, it has
    // already started that tutorial. Looking for things goes on only if there is nothing to teach
    // or tell.
    if (TutorialState::IsStartTutorial()) {
        partsEquipment->SetTutorialButton();
    } else if (TutorialState::IsSkillEnhanceTutorial()) {
        ShowTab(eUnitDetailStatus::SKILL);
        ViewRefresh();
        tutorialMgr->SetTutorialButtonInfo({SceneID::SKILL_UNIT_ENHANCE_EXEC, partsSkill->GetTutorialSkillButton()});
        // The evolution tutorial is still due, but has to wait until this one is over.
        if (isStartTutorialEvolution)
            tutorialMgr->AddEndTutorialCallback(Bind(this, [this] { StartRoutine(StartEvolutionTutorialNext()); }));
    } else if (equipEnhanceTutorialSetting()) {
        if (isStartTutorialEvolution)
            tutorialMgr->AddEndTutorialCallback(Bind(this, [this] { StartRoutine(StartEvolutionTutorialNext()); }));
    } else if (isStartTutorialEvolution) {
        startEvolutionTutorial(nullptr);
    } else if (TutorialUtility::IsStoryTutorialReserve()) {
        TempData::Instance()->IsFromMainQuest = false;
        Dialogs::CheckAndOpenContentRelease(nullptr);
    } else {
        GoOnLooking();
    }
}

// Who has fought for something, or bought it, is back where he looked for it.
void ViewUnitDetail::GoOnLooking()
{
    auto temp = TempData::Instance();
    bool isFromQuest = temp->IsFromMainQuest;
    // Cleared as it is read, so that the same dialog isn't opened again the next time.
    switch (std::exchange(left, eUnitDetailStatus::NONE)) {
        using enum eUnitDetailStatus;
    case EQUIPMENTS:
        // Crafting is opened again only after a quest. Who comes back from the shop finds just the
        // tab, whereas the enchanting cases below open their dialog either way.
        if (isFromQuest)
            partsEquipment->OpenCraft(temp->SelectedItemId);
        break;
    case EVOLUTION:
        if (isFromQuest)
            partsRarityUp->OpenDialogHowToGet();
        break;
    case EQUIP_ENCHANT:
        partsEquipment->OpenEnchant(temp->SelectedSlotId);
        break;
    case UNIQUE_EQUIPMENT:
        partsUniqueEquipment->OpenCraft();
        break;
    case UNIQUE_EQUIP_ENCHANT:
        partsUniqueEquipment->OpenEnchant();
        break;
    case UNIQUE_EQUIP_RANKUP:
        partsUniqueEquipment->OpenLvLimitUp();
        break;
    default:
        break;
    }
    temp->IsFromMainQuest = false;   // by then the dialogs have asked it
    if (isFromQuest)
        ShopUtility::OpenLimitedShopIfOpen(Bind(this, [] { Dialogs::CheckAndOpenContentRelease(nullptr); }));
}

void ViewUnitDetail::updateNotificationIcon()
{
    partsViewDetailTab->UpdateNoticeIcons(unitId);
    // The wish is only noted here. FinishFadeIn or branchEvolutionTutorial acts on it, and
    // startEvolutionTutorial takes it back.
    if (UserData::Instance()->IsNotificationUnitCategory(unitId, UnitDefine::UnitContentsCategory::EVOLUTION) &&
        !saveDataMgr->TutorialEvolution())
        isStartTutorialEvolution = true;
    if (!viewMgr->IsChanging())   // otherwise when it has come
        equipEnhanceTutorialSetting();
}

// The first piece that he can make better with what he was given for it. He is shown how.
bool ViewUnitDetail::equipEnhanceTutorialSetting()
{
    constexpr int PRACTICE_THREAD = 99001, POINTS_OF_A_THREAD = 10;
    // This is called again with each update of the marks, so a tutorial that is already running
    // must not be started anew.
    if (status != eUnitDetailStatus::EQUIPMENTS || TutorialState::IsActive() ||
        TutorialUtility::IsTheEndEquipEnchantTutorial())
        return false;
    auto user = UserData::Instance();
    for (int slot : user->GetTutorialEnhanceSlot(unitId)) {
        const EquipSlot& piece = UnitUtility::OwnUnit(unitId).EquipSlot[slot];
        // Rows of the table count from 0, so a piece of promotion level 3 reads row 2. The column
        // is the level the piece has now, and an entry of 30 points makes 3 threads.
        int grade = masterDataMgr->masterEquipmentData->Get(piece.Id)->PromotionLevel - 1;
        int needed = (*masterDataMgr->masterEquipmentEnhanceData)[grade][piece.EnhancementLevel] / POINTS_OF_A_THREAD;
        // Too few threads for this piece, but another slot may need less. The first that he can
        // pay for is taken.
        if (user->SearchPossession(eInventoryType::Item, PRACTICE_THREAD) < needed)
            continue;
        tutorialMgr->UnitEquipEnhanceTutorialEntry(CommonTutorialStep::START);
        tutorialMgr->EquipEnhanceTutorialUseMaterialCount = needed;
        tutorialMgr->EquipEnhanceTutorialSlotId = slot;
        partsEquipment->SetTutorialEnhanceButton(slot);
        // Comes last, when the count, the slot and the button have all been set.
        tutorialMgr->ExecTutorialCommand(SPECIFIC);
        return true;
    }
    return false;
}

// Another tutorial has just ended.
Routine ViewUnitDetail::StartEvolutionTutorialNext()
{
    // Set before the wait, so that it already holds during the frame between the two tutorials.
    tutorialMgr->SetTutorialBlockObject(true);
    co_await NextFrame();
    startEvolutionTutorial(nullptr);
}

// The first unit that can have another star. The player is led to where it gets one.
void ViewUnitDetail::startEvolutionTutorial(Action<> onEnd)
{
    // All of this is settled and saved before the tutorial begins, so updateNotificationIcon won't
    // ask for it a second time. The release is set to false because startOpenEvolutionPlayInfo
    // returns at once while it is true, and its dialog is still to come.
    isStartTutorialEvolution = false;
    saveDataMgr->SetUnitContentRelease(UnitContentID::EVOLUTION, false);
    saveDataMgr->SetTutorialEvolution(true);
    saveDataMgr->Save();
    bool isThere = status == eUnitDetailStatus::EVOLUTION;
    tutorialMgr->EvolutionTutorialEntry(CommonTutorialStep::START, isThere, std::move(onEnd));
    // On another tab the player has to be led to the evolution button first. The background
    // switched on here goes off again in the callback given along with that button.
    if (!isThere) {
        partsViewDetailTab->SetRarityTabDeactive(true);
        tutorialMgr->SetTutorialButtonInfo(
            {SceneID::EVOLUTION_BUTTON, partsViewDetailTab->Button(eUnitDetailStatus::EVOLUTION),
             Bind(this, [this](SceneID) { partsViewDetailTab->SetRarityTabDeactive(false); })});
    }
    tutorialMgr->ExecTutorialCommand(SPECIFIC);
}

// The explanation of evolution follows as the end of the tutorial. Without a tutorial, the tab
// that is open is explained right away.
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
    // With no tutorial due and evolution explained before, there is no reason to wait for the shop
    // to close.
    if (!isStartTutorialEvolution && saveDataMgr->GetUnitContentRelease(UnitContentID::EVOLUTION))
        co_return;
    while (dialogMgr->IsUse(eDialogId::GOLD_SHOP))   // he may buy more
        co_await NextFrame();
    branchEvolutionTutorial();
}

void ViewUnitDetail::startOpenEvolutionPlayInfo()
{
    // While the unit can't evolve nothing is noted as explained, so the dialog can still come for
    // another unit or later.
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
    // Without something to do there this falls through to the next test, which returns, since the
    // tab isn't LV.
    if (status == eUnitDetailStatus::UNIQUE_EQUIPMENT &&
        UserData::Instance()->IsNotificationUnitCategory(unitId, UnitDefine::UnitContentsCategory::UNIQUE_EQUIP))
        return TutorialUtility::CheckAndStartTutorialDialog(eTutorialId::UNIQUE_EQUIPMENT, nullptr);
    if (status != eUnitDetailStatus::LV || saveDataMgr->TutorialUnitLevelLimit())
        return;
    // Noted and saved before the dialog opens, so that it isn't shown again even if the game ends
    // meanwhile.
    saveDataMgr->SetTutorialUnitLevelLimit(true);
    saveDataMgr->Save();
    Dialogs::OpenTutorial(eTutorialId::UNIT, nullptr);
}
