/*
 * Shows what a draw has brought and offers the ways on from there. StartView reads the result from
 * the event data and prepares hidden icons; FinishFadeIn then opens the list at once or plays a
 * presentation that reveals them. Both ways lead to OnAllShown, which hands over to a tutorial, to
 * the dialog of an emptied box or to the buttons. In list mode only rare prizes get icons, and the
 * list follows them.
 */
#include "modes/rizuzuz/box/ViewRizuzuzGachaResult.h"

#include "core/text/TextId.h"
#include "data/QuestRecords.h"
#include "data/master/event/MasterEventGachaData.h"
#include "engine/animator/Animator.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "modes/quest/result/PartsQuestResultRewardIcon.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxDialogs.h"
#include "modes/rizuzuz/box/PartsRizuzuzGachaResultRewardPlate.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/StoryUtility.h"
#include "ui/header/FooterController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewRizuzuzGachaResult, itemsUIPanel, gachaIconNodeList, listNode, headerObject,
          buttonNode, scrollController, okButton, againButton, resetButton, nextButton, remainRewardInfoButton,
          optionButton, gachaTicketNumLabel, alertNode)

using namespace RizuzuzUtility;

void ViewRizuzuzGachaResult::StartView()
{
    const RizuzuzTempData& event = SelectedEvent();
    isListMode = event.GachaResultListMode;
    gachaRemainCount = CalcBoxGachaRemainCount(event.NowGachaStepCount);
    ticketCount = GetGachaTicketCount(event.SelectedEventId);
    // The same number again, cut down to what tickets and prizes allow: after 10 draws, with 13
    // tickets at 2 each and 30 prizes left, it is 6. At 0 the button for it is left out.
    againPullCount =
        std::min({event.GachaPullCount, CalcMaxGachaPullCount(event.SelectedEventId), gachaRemainCount});
    for (const GachaRewardInfo& reward : event.GachaRewardInfos) {
        // Takes in rewards for which no icon node is left as well, since it decides which
        // presentation is played.
        isRareItemEnable = isRareItemEnable || reward.IsRareReward;
        if (icons.Count() < gachaIconNodeList.Count() && (reward.IsRareReward || !isListMode))
            AddIcon(reward);
    }
    if (icons.Count() == 1) {   // large, in the middle
        gachaIconNodeList[0]->SetLocalPosition({0, 25, 0});
        gachaIconNodeList[0]->SetLocalScale({1.5f, 1.5f, 1});
    }
    gachaTicketNumLabel->SetTextNum(ticketCount);
    // Each comes back in its own time: the list in openItemList, the buttons in ShowButtons, the
    // header in updateButtonStatus.
    for (auto hidden : {listNode, headerObject, buttonNode})
        hidden->SetActive(false);
    ConnectButtons();
    TempData::Instance()->GachaDrawType = -1;
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::CHARACTER);   // memories may open theirs
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::GUILD);
    callbackStartView();
}

void ViewRizuzuzGachaResult::AddIcon(const GachaRewardInfo& reward)
{
    constexpr float EVERYWHERE = 1000;
    // icons.Count() is the next free node, so the caller must have checked that there is one. The
    // icon stays hidden until the presentation calls it.
    auto icon = resourceMgr->InstantiateAndGetComponent<PartsQuestResultRewardIcon>(
        reward.IsRareReward ? eResourceId::PARTS_RESULT_ICON_RARE : eResourceId::PARTS_QUEST_RESULT_REWARD,
        gachaIconNodeList[icons.Count()]);
    icon->SetPageEnd(EVERYWHERE);
    icon->SetRewardData({reward.RewardId, reward.RewardType, reward.RewardReceived, reward.IsRareReward});
    icon->SetActive(false);
    icons.Add(icon);
}

void ViewRizuzuzGachaResult::ConnectButtons()
{
    Action<> goToBox = Bind(this, &ViewRizuzuzGachaResult::GoToBox);
    auto openRest = [goToBox] { Dialogs::OpenRizuzuzGachaRemainReward(goToBox); };
    okButton->onClick = {goToBox};
    resetButton->onClick = {Bind(this, openRest)};
    remainRewardInfoButton->onClick = {Bind(this, openRest)};
    // Nothing to update afterwards: againPullCount follows the last draw, not the setting.
    optionButton->onClick = {Bind(this, [] { Dialogs::OpenRizuzuzGachaSetting(nullptr); })};
    nextButton->onClick = {Bind(this, &ViewRizuzuzGachaResult::MoveToList)};
    againButton->onClick = {Bind(this, [this] {
        ExecBoxGacha(GetEventGachaData(SelectedEvent().SelectedEventId)->gacha_id, againPullCount, ticketCount);
    })};
}

void ViewRizuzuzGachaResult::FinishFadeIn()
{
    blockLayerMgr->SetBlockCommon(false);
    // Even with skipping on, an icon still gets its presentation, be it for a single draw or for a
    // rare prize among many.
    if (icons.IsEmpty() && !SelectedEvent().GachaTreasureBoxEffectEnable)
        openItemList();
    else
        StartPresentation();
}

// A chest for what is rare, a bundle for everything else
void ViewRizuzuzGachaResult::StartPresentation()
{
    // At least 1 is passed even without icons; StartIconAnimation then finds none at that index
    // and does nothing.
    presentedItems.Begin(itemsUIPanel, std::max(icons.Count(), 1),
                         Bind(this, &ViewRizuzuzGachaResult::StartIconAnimation));
    Action<> onEnd = Bind(this, &ViewRizuzuzGachaResult::OnPresentationEnd);
    playVexelData =
        isRareItemEnable ? Dialogs::OpenGachaEventRizuzuzResult(onEnd) : Dialogs::OpenGachaNormalResult(onEnd);
    playVexelData->SetSkipInfo({.startSkipLabel = "start",
                                .endSkipLabel = "",
                                .skipAction = Bind(this, &ViewRizuzuzGachaResult::EndPresentation)});
}

// The bundle calls them one by one, the chest only opens.
void ViewRizuzuzGachaResult::StartIconAnimation(int index)
{
    if (isRareItemEnable)
        showing = StartRoutine(ShowIconsInTurn());
    else if (index < icons.Count())
        icons[index]->SetActive(true);
}

// Started only if something rare was drawn, which has put at least one icon into the list as long
// as there is a node for it, so icons.Last() exists. Each icon sets the pause before the next, and
// the animation of the last one is waited out.
Routine ViewRizuzuzGachaResult::ShowIconsInTurn()
{
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        co_await Seconds(icon->UntilNext());
    }
    co_await Animator::EndOf(icons.Last()->IconAnimator());
    EndPresentation();
}

void ViewRizuzuzGachaResult::EndPresentation()
{
    // Reached by skipping and from the end of ShowIconsInTurn. Both members are emptied as they
    // are read, so a second call plays no second end motion. For the routine this is its last
    // step, so stopping it here cuts nothing off.
    StopRoutine(std::exchange(showing, nullptr));
    if (auto presentation = std::exchange(playVexelData, nullptr))
        presentation->PlayEndMotion();
}

void ViewRizuzuzGachaResult::OnPresentationEnd()
{
    playVexelData = nullptr;
    presentedItems.End();
    // Skipping may leave icons that were never called, so all of them are switched on here.
    for (const Ref<PartsQuestResultRewardIcon>& icon : icons) {
        icon->SetActive(true);
        icon->TellWhenHeld();
    }
    // Without a list everything has been seen now. With one, the player looks at the rare icons
    // first and goes on with nextButton, or gets the list at once if there are no icons.
    if (!isListMode)
        OnAllShown();
    else if (icons.IsEmpty())
        openItemList();
    else
        ShowButtons({nextButton});
}

void ViewRizuzuzGachaResult::MoveToList()
{
    buttonNode->SetActive(false);
    openItemList();
}

void ViewRizuzuzGachaResult::openItemList()
{
    RizuzuzTempData& event = SelectedEvent();
    List<BoxResultItem> items;
    auto add = [&items](BoxResultItem item, bool isRare) {
        // items.Count() is read before the item is added, so it is the item's own index, and the
        // order depends on it.
        item.SortOrder = BoxGachaTempData::CalcBoxGachaRewardSortOrder(item.type, item.id, isRare, items.Count());
        items.Add(item);
    };
    EventBoxGachaStepData* box = event.SearchBoxGachaStepData(event.NowGachaStepCount);
    // A random prize is passed over, since what it turned out to be comes from
    // GachaRandomRewardInfos below. If the box isn't known, no hit can be looked up and only those
    // random rewards are listed.
    for (const EventBoxGachaHitRewardInfo& hit : event.GachaDrawResult)
        if (auto reward = box ? box->Find(hit.BoxSetId) : nullptr; reward && !reward->IsRandomReward())
            add({reward->RewardType, reward->RewardId, reward->RewardCount, hit.HitRewardCount}, reward->ResetTarget);
    for (const InventoryInfo& reward : event.GachaRandomRewardInfos)
        add({reward.Type, reward.Id, 1, reward.Received}, false);
    items.Sort([](const BoxResultItem& a, const BoxResultItem& b) { return a.SortOrder > b.SortOrder; });

    itemsUIPanel->SetActive(false);
    listNode->SetActive(true);
    listNode->ResetToBeginning();
    listNode->PlayForward();
    scrollController->Init(items);
    OnAllShown();
}

void ViewRizuzuzGachaResult::OnAllShown()
{
    // ExecBoxGacha has faded the footer out for the presentation; here it comes back.
    footerInstance->RestoreFadein();
    if (checkAndStartTutorial())
        return;
    if (gachaRemainCount == 0) {
        ShowButtons({});   // only what became of the prizes
        StartRoutine(CompleteBox());
    } else {
        updateButtonStatus();
    }
}

// True only if the special boss tutorial takes over, and then no buttons are shown. The box
// tutorial returns false, so its buttons still appear.
bool ViewRizuzuzGachaResult::checkAndStartTutorial()
{
    using TutorialDefine::eCallPhaseType;
    if (TutorialState::IsEventBoxGachaTutorial()) {
        tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
        return false;
    }
    // Reading the reservation clears it, so it is used once. While the box tutorial is active, the
    // return above leaves it for later.
    if (!std::exchange(SelectedEvent().IsSpecialBossTutorialReserve, false))
        return false;
    tutorialMgr->EventSpecialBossAppearGachaResult(
        TutorialDefine::CommonTutorialStep::START, TutorialDefine::eTutorial::EVENT_SPECIAL_BOSS_APPEAR_GACHA_RESULT,
        Bind(viewMgr, [] { ViewManager::Instance()->ChangeView(eViewId::RIZUZUZ_TOP); }));
    tutorialMgr->ExecTutorialCommand(eCallPhaseType::SPECIFIC);
    return true;
}

Routine ViewRizuzuzGachaResult::CompleteBox()
{
    constexpr float LOOK_AT_ICONS = 1, READ_LIST = 2.5f;
    co_await Seconds(isListMode ? READ_LIST : LOOK_AT_ICONS);
    OpenRizuzuzGachaCompleteDialog(Bind(this, &ViewRizuzuzGachaResult::GoToBox));
}

void ViewRizuzuzGachaResult::updateButtonStatus()
{
    // The order in this list is the order on the screen from left to right.
    List<Ref<CustomUIButton>> buttons{okButton};
    if (againPullCount > 0)
        buttons.Add(againButton);
    if (IsBoxGachaResetEnable()) {
        buttons.Add(resetButton);
        if (!resetButtonEffect)
            resetButtonEffect = resourceMgr->LoadImmediately(eResourceId::FX_BOX_GACHA_BUTTON_EFFECT2,
                                                              resetButton->sceneObject)
                                    ->GetComponentInChildren<ParticleSystem>(true);
        resetButtonEffect->Play();
    }
    ShowButtons(buttons);
    headerObject->SetActive(true);
    headerObject->PlayForward();
    viewMgr->OpenMissionNoticeWindow();
}

void ViewRizuzuzGachaResult::ShowButtons(const List<Ref<CustomUIButton>>& buttons)
{
    constexpr float DISTANCE = 280;
    for (auto button : {okButton, againButton, resetButton, nextButton})
        button->SetActive(buttons.Contains(button));
    // Centred around 0: two buttons stand at -140 and 140, three at -280, 0 and 280. The halving
    // is done in float, as 1 / 2 in int would be 0 and shift a pair to the side.
    for (int i = 0; i < buttons.Count(); i++)
        buttons[i]->sceneObject->SetLocalPosition(
            {(static_cast<float>(i) - static_cast<float>(buttons.Count() - 1) / 2) * DISTANCE, 0, 0});
    alertNode->SetActive(!buttons.Contains(nextButton));
    if (buttons.IsEmpty())
        alertNode->SetLocalPosX(0);
    buttonNode->SetActive(true);
    buttonNode->ResetToBeginning();
    buttonNode->PlayForward();
}

void ViewRizuzuzGachaResult::GoToBox() { viewMgr->ChangeView(eViewId::RIZUZUZ_GACHA); }

void ViewRizuzuzGachaResult::OnBackKey() { viewMgr->ChangeViewReturnId(eViewId::RIZUZUZ_GACHA); }

void ViewRizuzuzGachaResult::startSlideOut()
{
    for (const Ref<ParticleSystem>& light : sceneObject->GetComponentsInChildren<ParticleSystem>())
        light->SetActive(false);   // it neither slides nor fades
}

void ViewRizuzuzGachaResult::FinishView()
{
    // The view can be left before OnAllShown, for instance through OnBackKey, and the footer would
    // then stay faded out.
    footerInstance->RestoreFadein();
    callbackFinishView();
}

void ViewRizuzuzGachaResult::OnDestroy()
{
    if (auto temp = TempData::Instance())   // the game may end with it
        temp->GachaTemp.ClearCallback();
}
