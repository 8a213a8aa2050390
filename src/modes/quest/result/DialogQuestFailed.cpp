/*
 * Shows the defeat and offers the ways out of it. Opening the dialog fills it first, with the tip,
 * the figure and the button labels, and then shows it, which starts the animation and the voice.
 * In a shared battle the animation stops halfway for the lobby and goes on after a tap or the end
 * of the lobby; otherwise it runs through. The battle category and the tip chosen at the start are
 * kept, because the buttons decide by them where to lead.
 */
#include "modes/quest/result/DialogQuestFailed.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "data/UnitUtility.h"
#include "data/eBattleCategory.h"
#include "engine/animator/Animator.h"
#include "engine/base/Format.h"
#include "engine/ui/UIGrid.h"
#include "engine/ui/UITexture.h"
#include "modes/battle/BattleReport.h"
#include "modes/battle/DefeatAnimation.h"
#include "modes/battle/ReportDialogs.h"
#include "modes/coop/result/CoopResult.h"
#include "modes/coop/session/CoopUtility.h"
#include "modes/quest/result/DefeatTips.h"
#include "modes/battle/SavePartyButton.h"
#include "modes/tower/battle/TowerBattle.h"
#include "outgame/clan/eClanChatBattleType.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/eUnitDetailStatus.h"
#include "skeleton/UiSkeletonController.h"
#include "ui/dialog/DialogManager.h"
#include "ui/figure/FacialCharacter.h"
#include "ui/figure/LipSyncOthersData.h"
#include "ui/screen/LoadingManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/AnimatorFunction.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(DialogBase, DialogQuestFailed, resultText, animator, internalNextButton, facialCharacter, tipsPanel,
          tipsTexture, nextButton, nextButtonLabel, unitListButton, unitListButtonLabel, damageReportButton,
          savePartyButton, postToClanChatButton, additionalButtonGrid)

using SystemIdDefine::AreaType;

namespace {

// What the place is called where battles of a kind begin, and the usual way there
struct Home {
    eBattleCategory category;
    eTextId name;
    List<eViewId> way;
};

// Null for a category that is not in the table, and the callers must expect that. The table is
// static, so the pointer stays valid after the return.
const Home* HomeOf(eBattleCategory category)
{
    using enum eViewId;
    static const Home HOMES[] = {
        {eBattleCategory::QUEST, eTextId::MAIN_QUEST, {TITLE, HOME, QUEST_TOP, QUEST_MAP}},
        {eBattleCategory::TRAINING, eTextId::TRAINING_QUEST, {TITLE, HOME, QUEST_TOP, QUEST_SPECIAL, QUEST_SPECIAL_LEVEL}},
        {eBattleCategory::RIZUZUZ_BATTLE, eTextId::RIZUZUZ_TITLE_MAP, {TITLE, HOME, RIZUZUZ_TOP, RIZUZUZ_MAP}},
        {eBattleCategory::DUNGEON, eTextId::DUNGEON, {TITLE, HOME, QUEST_TOP, DUNGEON_MAP}},
        {eBattleCategory::COOP, eTextId::COOP, {TITLE, HOME, QUEST_TOP, COOP_TOP}},
        {eBattleCategory::TOWER, eTextId::TOWER, {TITLE, HOME, TOWER_TOP}},
        {eBattleCategory::TOWER_REHEARSAL, eTextId::TOWER, {TITLE, HOME, TOWER_TOP}},
    };
    for (const Home& home : HOMES)
        if (home.category == category)
            return &home;
    return nullptr;
}

}

static bool IsStoryMenu(eViewId view)
{
    using enum eViewId;
    return view == STORY_MAIN_DETAIL || view == STORY_CHARACTER_DETAIL || view == STORY_GUILD_DETAIL;
}

// The more special case wins: first the unit list as the view to return to, then the unit's
// details, then the area for unique equipment, and after these the name from the table. A category
// without a name gets the plain "next" label.
static std::string WayBack(eBattleCategory category, eViewId view)
{
    if (view == eViewId::UNIT_TOP)
        return ConstText::Name(eTextId::TO_QUEST_SELECT);
    const Home* home = HomeOf(category);
    eTextId name = home ? home->name : eTextId::NONE;
    if (view == eViewId::UNIT_DETAIL)
        name = eTextId::VIEW_CHARA_ENHANCEMENT_TITLE;
    else if (category == eBattleCategory::QUEST && TempData::Instance()->SelectedAreaType == AreaType::UNIQUE_EQUIP)
        name = eTextId::QUEST_FAILED_UNIQUE_EQUIPMENT;
    return name == eTextId::NONE ? ConstText::Name(eTextId::NEXT)
                                 : ConstText::Format(eTextId::TO_CONTENT, ConstText::Name(name));
}

void Dialogs::OpenQuestFailed(eBattleCategory category, int unitId, Func<int> playLoseVoice)
{
    auto& dialog = dynamic_cast<DialogQuestFailed&>(*DialogManager::Instance()->Open(eDialogId::QUEST_FAILED));
    // Must come before Show, since startShow reads the category, and the voice routine needs the
    // unit and the callback.
    dialog.Initialize(category, unitId, std::move(playLoseVoice));
    dialog.Show();
}

void DialogQuestFailed::Init()
{
    SetIsCloseBackKey(false);
    nextButton->onClick = {Bind(this, &DialogQuestFailed::OnClickNextButton)};
    unitListButton->onClick = {Bind(this, &DialogQuestFailed::OnClickUnitListButton)};
    damageReportButton->onClick = {Bind(this, &DialogQuestFailed::OnClickDamageReportButton)};
    internalNextButton->onClick = {Bind(this, &DialogQuestFailed::OnClickInternalNextButton)};
}

void DialogQuestFailed::SetDepth(int depth)
{
    DialogBase::SetDepth(depth);
    // One above the dialog, so that the sign is not covered by it; startShow passes the same depth
    // when it plays.
    resultText->SetDepth(depth + 1);
}

void DialogQuestFailed::Initialize(eBattleCategory category, int unitId, Func<int> playLoseVoice)
{
    constexpr int SAD_FACE_ID = 4;
    battleCategory = category;
    loserUnitId = unitId;
    speak = std::move(playLoseVoice);
    ShowTips();
    facialCharacter->SetUpUiSkeletonCharacter(UnitUtility::ConversionClass1UnitId(unitId), SAD_FACE_ID, false, false,
                                              eSkeletonType::SD_FULL_UI);
    // The skeleton may be missing, and then there is no depth to set.
    if (auto figure = facialCharacter->UiUnitSkeleton())
        figure->SetDepth(1);
    nextButtonLabel->SetText(WayBack(category, BattleReport::ReturnView()));
    SetUpSavePartyButton(*savePartyButton, category);
    TowerBattle::SetUpPostButton(*postToClanChatButton);
    // Comes after the set-up of the extra buttons, so that the grid arranges them in their final
    // state.
    additionalButtonGrid->Reposition();
}

void DialogQuestFailed::ShowTips()
{
    // Drawn once and kept. OnClickUnitListButton needs to know which picture is on show, and a
    // second draw could give another one.
    currentTipsImageId = DefeatTips::Choose();
    tipsPanel->SetActive(currentTipsImageId != 0);
    if (currentTipsImageId != 0)
        tipsTexture->SetMainTexture(resourceMgr->LoadDefeatTipsImmediately(currentTipsImageId));
    // The label must agree with OnClickUnitListButton, which asks for the same picture id: 16
    // names and opens the missions, another id or none the unit list.
    bool isMission = currentTipsImageId == DefeatTips::MISSION_TIPS_IMAGE_ID;
    unitListButtonLabel->SetText(eTextId::TO_CONTENT,
                                 ConstText::Name(isMission ? eTextId::MISSION : eTextId::VIEW_UNIT_TOP_TITLE));
}

void DialogQuestFailed::startShow()
{
    constexpr float LOSE_VOICE_WAIT_TIME = 2;
    resultText->Play(Depth() + 1);
    internalNextButton->SetActive(false);
    bool isShared = battleCategory == eBattleCategory::COOP;
    // A shared battle gets a callback that halts the animation, and its voice waits until the
    // player goes on. The others get an empty callback, and the voice starts here, after two
    // seconds.
    animator->Init(isShared ? Bind(this, &DialogQuestFailed::WaitForOthers) : Action<>());
    if (!isShared)
        StartRoutine(PlayLoseVoice(LOSE_VOICE_WAIT_TIME));
    viewMgr->OpenMissionNoticeWindow();
}

// The others may have something to say. The ways out follow once the player has heard enough, or the lobby is over.
void DialogQuestFailed::WaitForOthers()
{
    // Freezes the animation where it stands; OnClickInternalNextButton sets the speed back to 1.
    // Without that the ways out would not appear.
    animator->Animator()->speed = 0;
    internalNextButton->SetActive(true);
    auto goOn = Bind(this, &DialogQuestFailed::OnClickInternalNextButton);
    // Both callbacks are the same step as a tap on the button, so whichever comes first goes on.
    CoopResult::StayInLobby(this, goOn, goOn);
}

void DialogQuestFailed::OnClickInternalNextButton()
{
    constexpr float COOP_LOSE_VOICE_WAIT_TIME = 0.5f;
    // The tap and the two lobby callbacks all end here. The first one switches the button off, and
    // a later one finds it inactive and returns, so the lobby is left once and the voice is heard
    // once.
    if (!internalNextButton->sceneObject->IsActiveSelf())
        return;
    internalNextButton->SetActive(false);
    animator->Animator()->speed = 1;
    CoopResult::LeaveLobby();
    StartRoutine(PlayLoseVoice(COOP_LOSE_VOICE_WAIT_TIME));
}

Routine DialogQuestFailed::PlayLoseVoice(float delay)
{
    co_await Seconds(delay);
    std::string line = Format("{0:D6}{1:D3}", loserUnitId, speak());
    auto data = resourceMgr->LoadResourceImmediately<LipSyncOthersData>(eResourceId::LIPSYNC_OTHERS_LOSE,
                                                                        UnitUtility::GetCharaId(loserUnitId), false);
    // Without the data, without a record for this line, or with a disabled one the voice is still
    // heard, but the mouth stays still.
    if (const auto* record = data ? data->GetRecord(line) : nullptr; record && record->is_enable)
        lipSync.PlayLipSync(this, facialCharacter->UnitId(), facialCharacter->UiUnitSkeleton(), line, data);
}

void DialogQuestFailed::OnClickNextButton() const
{
    // Asked before anything else: on a new day the player gets the notice of the changed date and
    // is not led to the view he chose.
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    if (battleCategory == eBattleCategory::COOP)
        return CoopUtility::ExitCoop(false);
    eViewId view = BattleReport::ReturnView();
    const Home* home = HomeOf(battleCategory);
    // Battles with a home get its usual way as the new view stack and return to its last view:
    // after a tower battle the stack is TITLE, HOME, TOWER_TOP, and TOWER_TOP opens. An ordinary
    // quest keeps its stack and its return view, unless that view is a story menu; then it goes to
    // the quest map as well.
    if (home && (battleCategory != eBattleCategory::QUEST || IsStoryMenu(view))) {
        viewMgr->ForceChangeViewStack(home->way);
        view = home->way.Last();
    }
    LoadingManager::Instance()->DisableTips();
    viewMgr->ChangeViewReturnId(view);
}

void DialogQuestFailed::OnClickUnitListButton() const
{
    if (UserData::Instance()->TimeData.IsNextDayCheck(true))
        return viewMgr->ShowDialogDateChanged();
    if (currentTipsImageId == DefeatTips::MISSION_TIPS_IMAGE_ID) {
        LoadingManager::Instance()->DisableTips();
        const Home* home = HomeOf(battleCategory);
        // Without a known way the stack stays as it is, and the missions are simply opened on top.
        if (!home)
            return viewMgr->ChangeView(eViewId::MISSION);
        // A copy, because the table in HomeOf is shared by later calls and must not grow. For the
        // tower it becomes TITLE, HOME, TOWER_TOP, MISSION, so that going back from the missions
        // leads to the tower.
        List<eViewId> way = home->way;
        way.Add(eViewId::MISSION);
        viewMgr->ForceChangeViewStack(way);
        return viewMgr->ChangeViewReturnId(eViewId::MISSION);
    }
    auto temp = TempData::Instance();
    // Left behind for the unit views, and therefore written before the change of view.
    temp->IsFromMainQuest = false;
    temp->PreviousUnitDetailStatus = static_cast<int>(eUnitDetailStatus::EQUIPMENTS);
    viewMgr->ChangeView(eViewId::UNIT_TOP);
}

void DialogQuestFailed::OnClickDamageReportButton() const
{
    // A shared battle has a report of its own.
    if (battleCategory == eBattleCategory::COOP)
        return CoopResult::OpenDamageReport();
    Dialogs::OpenDamageRanking(eClanChatBattleType::NONE, battleCategory, true);
}
