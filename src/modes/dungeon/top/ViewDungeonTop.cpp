/*
 * Shows the dungeon's areas as a row that is scrolled by panels, and leads the player into one of
 * them. StartView first takes over what stories have released, then fills the panels, which
 * collects new unlocks and sets places, and only then scrolls, since ScrollTo needs places for its
 * limits. After the fade-in the collected locks open in an animation, and OnReleased starts the
 * tutorial that belongs to them. A tap on an open area goes through onPushArea, a confirmation,
 * EnterArea and ShowVortex to the map.
 */
#include "modes/dungeon/top/ViewDungeonTop.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "core/time/TimeUtil.h"
#include "data/DungeonTempData.h"
#include "data/QuestDefine.h"
#include "data/eSystemId.h"
#include "data/master/MasterDataManager.h"
#include "data/master/dungeon/MasterDungeonAreaData.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/scroll/UIScrollView.h"
#include "modes/dungeon/DungeonDialogs.h"
#include "modes/dungeon/DungeonUtility.h"
#include "modes/dungeon/top/DungeonTopPanel.h"
#include "outgame/home/ViewUtil.h"
#include "outgame/tutorial/TutorialDialogDefine.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "rules/QuestUtility.h"
#include "rules/StoryUtility.h"
#include "sound/SoundManager.h"
#include "ui/header/UnlockContentsAnimation.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewEffectCamera.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewDungeonTop, areas, coinNum, restReturnLabel, shopButton, tutorialButton, helpButton,
          nextPageButton, prevPageButton, effectCamera, scrollView, panelWidth)

static constexpr int PAGE_PANEL_COUNT = 4, FIRST_AREA = 31001;

// Both are defined here because the unique_ptr member needs the full type of
// UnlockContentsAnimationController, which the header only declares.
ViewDungeonTop::ViewDungeonTop() = default;
ViewDungeonTop::~ViewDungeonTop() = default;

static List<int> AreaIds()
{
    // Without an entry for NORMAL the list is empty, and ShowAreas then shows closed doors only.
    const DungeonArea* open = DungeonTempData::CreateInstance()->AreaInfoDic.TryGet(eDungeonType::NORMAL);
    return open ? open->DungeonAreaIds : List<int>();
}

static Ref<const Master::DungeonAreaData> OpenArea(int areaId)
{
    // Null means either that there is no such row or that the present time lies outside its
    // period. Callers treat both alike.
    auto area = MasterDataManager::Instance()->masterDungeonAreaData->Get(areaId);
    bool isThere = area && TimeUtil::IsWithinTheTimeLimit(UserData::Instance()->NowUnixTime(), area->start_time,
                                                          area->end_time);
    return isThere ? area : nullptr;
}

void ViewDungeonTop::StartView()
{
    coinNum->SetText(eTextId::CURRENCY, UserData::Instance()->DungeonCoin());
    restReturnLabel->SetText(DungeonUtility::GetRestChallengeText(eDungeonType::NORMAL));
    SetButtons();
    // Must come before ShowAreas, which reads the release state and would otherwise treat such an
    // area as newly opened.
    AnnounceWhatWasToldOf();
    ShowAreas();
    ScrollTo(FirstIndex(), true);
    callbackStartView();
}

void ViewDungeonTop::SetButtons()
{
    shopButton->onClick = {[] { ViewUtil::ChangeToShop(eSystemId::EXPEDITION_SHOP); }};
    tutorialButton->onClick = {[] { Dialogs::OpenTutorial(eTutorialId::DUNGEON, nullptr); }};
    helpButton->onClick = {[] { Dialogs::OpenWebView(eUrlId::HELP_DUNGEON); }};
    // A whole page further, but ScrollTo limits it: with six places, a step from 0 asks for 4 and
    // ends at 2.
    nextPageButton->onClick = {Bind(this, [this] { ScrollTo(scrollViewNowIndex + PAGE_PANEL_COUNT); })};
    prevPageButton->onClick = {Bind(this, [this] { ScrollTo(scrollViewNowIndex - PAGE_PANEL_COUNT); })};
    scrollView->onDragFinished = Bind(this, &ViewDungeonTop::OnDragFinished);
}

// A story may have told of an area already. Then it needs no key any more, nor do those before it.
void ViewDungeonTop::AnnounceWhatWasToldOf() const
{
    Ref<const Master::DungeonAreaData> newest;
    for (int areaId : AreaIds()) {
        auto area = OpenArea(areaId);
        // The newest is the one with the highest open_quest_id, not the highest area id. Story id
        // 0 stands for no story and is left out before the lookup.
        if (area && !saveDataMgr->GetDungeonContentRelease(areaId) && area->ContentReleaseStoryId != 0 &&
            StoryUtility::IsViewingUnlockStory(area->ContentReleaseStoryId) &&
            (!newest || area->open_quest_id > newest->open_quest_id))
            newest = area;
    }
    if (newest)
        DungeonUtility::UpdateDungeonOpenStatus(newest->DungeonAreaId);
}

// An area that isn't there now keeps its place.
void ViewDungeonTop::ShowAreas()
{
    List<int> areaIds = AreaIds();
    for (int i = 0; i < areas.Count(); i++) {
        // Panels beyond the end of the id list get no area, and ids beyond the last panel aren't
        // shown.
        auto area = i < areaIds.Count() ? OpenArea(areaIds[i]) : nullptr;
        if (area) {
            ShowArea(*areas[i], *area);
            // The last area that is there decides, so gaps before it count: areas at 0, 1 and 3
            // give 4 places.
            places = i + 1;
        } else {
            areas[i]->ShowNothing();
            // Closed doors fill up the first page only. Further back an empty panel is hidden.
            areas[i]->SetActive(i < PAGE_PANEL_COUNT);
        }
    }
}

void ViewDungeonTop::ShowArea(DungeonTopPanel& panel, const Master::DungeonAreaData& area)
{
    int areaId = area.DungeonAreaId;
    bool isReleased = saveDataMgr->GetDungeonContentRelease(areaId);
    bool isInTutorial = TutorialState::IsFirstDungeonTutorial() && areaId == FIRST_AREA;
    if (isInTutorial) {
        tutorialMgr->SetTutorialButtonInfo({TutorialDefine::SceneID::FIRST_DUNGEON_MAP_MOVE_BUTTON, panel.areaButton});
        // In the first tutorial this area is drawn as locked even if the save data says otherwise,
        // so that its lock can open before the player's eyes.
        isReleased = false;
    }
    panel.ShowArea(area, isReleased, DungeonUtility::IsCleardArea(areaId));
    panel.areaButton->onClick = {Bind(this, &ViewDungeonTop::onPushArea, areaId)};
    panel.areaButton->onDisabledClick = {Bind(this, &ViewDungeonTop::onPushDisableArea, areaId)};
    // Nothing to animate: the area is open already, or its quest isn't cleared yet and it stays
    // locked.
    if (isReleased || !UserData::Instance()->IsConditionQuestCleared(area.open_quest_id))
        return;
    // Made only when a lock opens. FinishFadeIn takes its existence as the sign that there is
    // something to play.
    if (!unlockContentAnimationController)
        unlockContentAnimationController = std::make_unique<UnlockContentsAnimationController>(sceneObject);
    unlockContentAnimationController->AddItem({panel.areaButton, panel.keySprite, nullptr});
    // Set after the panel was drawn as locked, so the animation starts from the key. The next
    // visit finds the area released and plays nothing.
    saveDataMgr->SetDungeonContentRelease(areaId, true);
    releaseDungeonAreaId = std::max(releaseDungeonAreaId, areaId);
}

void ViewDungeonTop::FinishFadeIn()
{
    saveDataMgr->Save();   // also which locks have opened
    // When nothing was unlocked, OnReleased isn't reached from here either.
    if (unlockContentAnimationController)
        unlockContentAnimationController->StartAnimation(Bind(this, &ViewDungeonTop::OnReleased));
}

// A new one has somebody who tells of it.
void ViewDungeonTop::OnReleased()
{
    using enum TutorialDefine::eTutorial;
    using Step = TutorialDefine::DungeonTutorialStep;
    // Only the highest released id is compared with these rows. If 31002 and 31003 open together,
    // only the tutorial of 31003 is entered.
    constexpr struct {
        int areaId;
        Step step;
        TutorialDefine::eTutorial tutorial;
    } TUTORIALS[] = {{31002, Step::START_SECONDO, SECOND_DUNGEON},
                     {31003, Step::START_THIRD, THIRD_DUNGEON},
                     {31004, Step::START_FOURTH, FOURTH_DUNGEON},
                     {31005, Step::START_FIFTH, FIFTH_DUNGEON}};
    // The first tutorial is under way already and needs no entry from the table; it goes straight
    // on to the command below.
    if (!TutorialState::IsFirstDungeonTutorial()) {
        bool isKnown = false;
        for (const auto& row : TUTORIALS)
            if (row.areaId == releaseDungeonAreaId) {
                tutorialMgr->DungeonTutorialEntry(row.step, row.tutorial, nullptr);
                isKnown = true;
            }
        // An area without a row, such as 31001 outside the first tutorial, has nobody to tell of
        // it.
        if (!isKnown)
            return;
    }
    tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
}

void ViewDungeonTop::FinishView() { callbackFinishView(); }

void ViewDungeonTop::OnBackKey()
{
    // Coming from the map or a story, the usual way back isn't taken; the player goes to the quest
    // screen instead.
    eViewId before = viewMgr->BeforeViewId();
    if (before == eViewId::DUNGEON_MAP || before == eViewId::STORY_ADVENTURE)
        viewMgr->ChangeViewReturnId(eViewId::QUEST_TOP);
    else
        ViewBase::OnBackKey();
}

// The row

// The newest that is open stands at the right.
int ViewDungeonTop::FirstIndex() const
{
    // Counts areas from the left up to the first whose quest isn't cleared. Ids without a master
    // row are passed over and not counted. The period of an area plays no part here, unlike in
    // OpenArea.
    int open = 0;
    for (int areaId : AreaIds()) {
        auto area = masterDataMgr->masterDungeonAreaData->Get(areaId);
        if (area && !UserData::Instance()->IsConditionQuestCleared(area->open_quest_id))
            break;
        open += area ? 1 : 0;
    }
    // Six open areas give 2, so panels 2 to 5 are seen. Fewer than four give a negative number,
    // which ScrollTo raises to 0.
    return open - PAGE_PANEL_COUNT;
}

void ViewDungeonTop::ScrollTo(int index, bool isAtOnce)
{
    constexpr float SCROLL_VIEW_SLIDE_SPEED = 10, AT_ONCE = 1000;
    // The highest index that still fills the page: 6 places give 2. It mustn't fall below 0,
    // because std::clamp needs a lower limit that isn't above the upper one.
    int last = std::max(places - PAGE_PANEL_COUNT, 0);
    scrollViewNowIndex = std::clamp(index, 0, last);
    // The content moves left as the index grows, hence the minus: index 2 at a width of 300 gives
    // -600.
    scrollView->SpringTo({-panelWidth * static_cast<float>(scrollViewNowIndex), 0},
                         isAtOnce ? AT_ONCE : SCROLL_VIEW_SLIDE_SPEED);
    nextPageButton->SetActive(scrollViewNowIndex < last);
    prevPageButton->SetActive(scrollViewNowIndex > 0);
}

void ViewDungeonTop::OnDragFinished()
{
    // Snaps to the nearest panel: -460 at a width of 300 is 1.53 and becomes 2. ScrollTo catches a
    // drag past either end.
    ScrollTo(static_cast<int>(std::lround(-scrollView->sceneObject->LocalPosition().x / panelWidth)));
}

// The way in

void ViewDungeonTop::onPushDisableArea(int areaId) const
{
    auto area = masterDataMgr->masterDungeonAreaData->Get(areaId);
    if (!area)
        return;
    using enum SystemIdDefine::AreaType;
    // The notice names the quest by area number and quest number, both derived from its id.
    int questId = area->open_quest_id, number = QuestDefine::QuestIdToQuestNumber(questId);
    auto kind = QuestUtility::GetQuestDiffStateAreaId(QuestUtility::GetAreaId(questId));
    std::string quest = std::to_string(number);
    // Quests of other kinds are named by their number alone.
    if (kind == NORMAL || kind == HARD)
        quest += " " + ConstText::Name(kind == NORMAL ? eTextId::QUEST_DIFFICULTY_NORMAL : eTextId::QUEST_DIFFICULTY_HARD);
    viewMgr->OpenNoticeWindow(eTextId::DUNGEON_OPEN_AREA_CONDITION, QuestDefine::QuestIdToAreaNumber(questId), quest);
}

void ViewDungeonTop::onPushArea(int areaId)
{
    // The tutorial goes in at once, without the check of the remaining tries and without the
    // confirmation.
    if (TutorialState::IsFirstDungeonTutorial())
        return EnterArea(areaId);
    auto area = masterDataMgr->masterDungeonAreaData->Get(areaId);
    if (area && DungeonUtility::IsTryDungeonCount(eDungeonType::NORMAL, true))
        Dialogs::OpenDungeonAreaConfirm(area->DungeonName, Bind(this, &ViewDungeonTop::EnterArea, areaId));
}

// Nobody can touch anything any more, unless the server refuses.
void ViewDungeonTop::EnterArea(int areaId)
{
    blockLayerMgr->SetBlockCommon(true);
    // On success the block stays on while the whirl runs; only the second callback lifts it.
    DungeonUtility::RemoveSupportAndEnter(areaId, Bind(this, &ViewDungeonTop::ShowVortex, areaId),
                                          Bind(this, [this] { blockLayerMgr->SetBlockCommon(false); }));
}

void ViewDungeonTop::ShowVortex(int areaId)
{
    soundMgr->StopFadeBgm();
    soundMgr->PlaySe(eSE::SYS_TRANSITION_WHIRLPOOL);
    // Read before the whirl starts and carried along, so the change of view uses the state from
    // this moment.
    bool isTutorial = TutorialState::IsFirstDungeonTutorial();
    effectCamera->StartVortex(
        Bind(this, [areaId, isTutorial] { DungeonUtility::ChangeDungeonMapView(areaId, isTutorial); }));
}
