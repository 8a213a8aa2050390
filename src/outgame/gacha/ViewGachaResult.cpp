/*
 * Shows what a draw has brought and offers a way back or another draw. StartView takes the pull
 * parameter from the shared GachaTemp, makes an icon for each reward that has a place, and chooses
 * the buttons. After the fade-in, a free draw hands its icons to a presentation, while other draws
 * show them through ShowResults. Both ways run each icon through its appearance and then its
 * exchange, and the end of the last icon brings the buttons.
 */
#include "outgame/gacha/ViewGachaResult.h"

#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/tween/TweenAlpha.h"
#include "motion/presentation/DialogVexelPlayer.h"
#include "outgame/gacha/GachaDialogs.h"
#include "outgame/gacha/GachaDraw.h"
#include "outgame/gacha/PartsGachaResultIcon.h"
#include "outgame/popup/PopUpDialogs.h"
#include "outgame/tutorial/TutorialManager.h"
#include "player/TempData.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "rules/GachaRecords.h"
#include "rules/GachaUtility.h"
#include "rules/StoryUtility.h"
#include "sound/SoundManager.h"
#include "ui/header/FooterController.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ViewManager.h"
#include "ui/unit/UnitPresentation.h"
#include "ui/util/ExtensionMethods.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS_ON(ViewBase, ViewGachaResult, itemsUIPanel, gachaIconNodeList, twoButtonNode, oneButtonNode, againButton,
          cancelButton, singleOkButton, singleOkButtonLabel, allButtonTweenAlpha, alertMemoryPieceCoinMessageParentObject,
          alertSendPresentMessageParentObject, haveGachaCeilingPointObject, beforeGachaCeilingPointLabel,
          afterGachaCeilingPointLabel)

static constexpr float FRAME_OF_RESULT = 1.0f / 30;
// 47 frames at 30 a second, about 1.57 seconds between the start of an icon and its exchange step.
static constexpr float GACHA_RESULT_PARTICLE_START_BASE_TIME = 47 * FRAME_OF_RESULT;
static constexpr Vector3 ALONE{0, 30, 0};   // where a single one lies

void ViewGachaResult::StartView()
{
    auto temp = TempData::Instance();
    tutorialMgr->SetTutorialBlockObject(TutorialState::IsStartTutorial());
    gachaPullParameter = temp->GachaTemp.PullParameter;
    // Taken out and replaced by -1, so that a later result does not inherit the type of this draw.
    drawType = std::exchange(temp->GachaDrawType, -1);
    alertMemoryPieceCoinMessageParentObject->SetActive(false);
    alertSendPresentMessageParentObject->SetActive(false);
    haveGachaCeilingPointObject->SetActive(false);
    // Without a gacha there are no icons. The screen then shows only the single button, and
    // FinishFadeIn brings it at once.
    if (gachaPullParameter.GachaParameter)
        initialize();
    // Comes after initialize, which finds out whether a ceiling exchange is due; the choice of
    // buttons depends on it.
    setResultButtonNode();
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::CHARACTER);   // new characters bring theirs
    StoryUtility::UpdateStoryStatusDictionary(StoryDefine::StoryDetailType::GUILD);
    if (footerInstance && !TutorialState::IsStartTutorial())
        footerInstance->UpdateGachaBallon();
    callbackStartView();
}

void ViewGachaResult::OnDestroy()
{
    // The callbacks in GachaTemp point at this view and its panel, so they must not outlive it.
    if (auto temp = TempData::Instance())   // the game may end with it
        temp->GachaTemp.ClearCallback();
}

void ViewGachaResult::initialize()
{
    auto user = UserData::Instance();
    const GachaParameter& gacha = *gachaPullParameter.GachaParameter;
    isNormalGachaPlay = gacha.Type == eGachaType::FreeOnly;
    bool isExchanged = false, isSent = false;
    for (const GachaRewardInfo& reward : user->GachaResult->GachaResultList) {
        int index = gachaResultIconList.Count();
        // Rewards beyond the last place get no icon, and they do not count for the two messages
        // below either.
        if (index == gachaIconNodeList.Count())
            break;
        auto icon = resourceMgr->InstantiateAndGetComponent<PartsGachaResultIcon>(
            eResourceId::UI_PARTS_GACHA_RESULT_ICON, gachaIconNodeList[index]);
        icon->SetData(index, reward, isNormalGachaPlay);
        // Buttons stay dead until SlideInButtons, so that a press cannot interrupt the icons while
        // they arrive.
        icon->SetIconButtonEnable(false);
        gachaResultIconList.Add(icon);
        isExchanged |= icon->AdditionalAnimation();
        isSent |= reward.RewardReceived > reward.RewardCount;
    }
    if (gachaResultIconList.Count() == 1)
        gachaIconNodeList[0]->SetLocalPosition(ALONE);
    alertMemoryPieceCoinMessageParentObject->SetActive(!isNormalGachaPlay && isExchanged);
    alertSendPresentMessageParentObject->SetActive(isNormalGachaPlay && isSent);

    const GachaCeilingPointInfo& points = *user->CeilingPointInfo;
    isTargetGachaCeiling = points.IsTargetGachaCeiling(gacha.Id);
    isCeilingExchange = isTargetGachaCeiling && points.IsExchange();
    // CurrentPoint already contains this draw. With 120 points, 10 of them new, the first label
    // gets 110 and the second 120 followed by the added 10.
    beforeGachaCeilingPointLabel->SetTextNum(points.CurrentPoint - points.AddPoint);
    afterGachaCeilingPointLabel->SetText(std::to_string(points.CurrentPoint) +
                                         ConstText::Format(eTextId::PLUS_NUM, points.AddPoint));
}

// A due ceiling exchange comes before everything else. After that the kind of draw decides:
// one-time offers end here, campaign draws ask the campaign, and the others look at how they were
// paid for. A drawType of -1 lands in the default case.
bool ViewGachaResult::MayDrawAgain() const
{
    if (isCeilingExchange || !gachaPullParameter.GachaParameter)
        return false;
    auto user = UserData::Instance();
    const GachaParameter& gacha = *gachaPullParameter.GachaParameter;
    switch (static_cast<eGachaDrawType>(drawType)) {
    case eGachaDrawType::Free:
    case eGachaDrawType::Discount:
    case eGachaDrawType::StartDash:
    case eGachaDrawType::Legend:
        return false;
    case eGachaDrawType::CampaignSingle:
    case eGachaDrawType::Campaign10Shot:
        return user->CampaignGachaInfo->IsCheckState(gacha.Id, gachaPullParameter.PullType);
    default:
        // Draws without a ticket may be repeated whatever the player owns; this does not look at
        // the balance. With a ticket, at least one more of the same sort must be left.
        if (!gachaPullParameter.IsUseTicket && !gachaPullParameter.IsUseMultiPullTicket)
            return true;
        return user->SearchPossession(eInventoryType::Item,
                                      gachaPullParameter.IsUseTicket ? gacha.TicketId : gacha.TicketId10) > 0;
    }
}

void ViewGachaResult::setResultButtonNode()
{
    bool isAgain = MayDrawAgain();
    twoButtonNode->SetActive(isAgain);
    oneButtonNode->SetActive(!isAgain);
    singleOkButtonLabel->SetText(isCeilingExchange ? eTextId::GACHA_RESULT_EXCHANGE_BUTTON_TEXT : eTextId::OK);
    singleOkButton->ChangeEnabledSE(isCeilingExchange ? CustomUIButton::eButtonSE::OK
                                                      : CustomUIButton::eButtonSE::CANCEL);
    singleOkButton->onClick = {Bind(this, &ViewGachaResult::onClickReturn)};
    cancelButton->onClick = {Bind(this, &ViewGachaResult::onClickReturn)};
    againButton->onClick = {Bind(this, &ViewGachaResult::onClickAgain)};
    // Hidden until the icons are done; SlideInButtons turns them on.
    allButtonTweenAlpha->SetActive(false);
}

void ViewGachaResult::FinishFadeIn()
{
    blockLayerMgr->SetBlockCommon(false);
    if (gachaResultIconList.IsEmpty()) {
        SlideInButtons();
        return;
    }
    // Set on the last icon alone, and before any animation starts, since an icon with nothing to
    // exchange calls back directly from its exchange step.
    gachaResultIconList[gachaResultIconList.Count() - 1]->SetAnimationEndCallback(
        Bind(this, &ViewGachaResult::SlideInButtons));
    if (isNormalGachaPlay)
        StartNormalPresentation();
    else
        StartRoutine(ShowResults());
}

// The icons of a free draw lie before a presentation, which calls them in.
void ViewGachaResult::StartNormalPresentation()
{
    // Begin comes before the dialog opens, so that count, callbacks and depth are ready for the
    // presentation.
    presentedItems.Begin(itemsUIPanel, gachaResultIconList.Count(), Bind(this, &ViewGachaResult::StartIconAnimation));
    Dialogs::OpenGachaNormalResult(Bind(this, &ViewGachaResult::EndNormalPresentation));
}

// Whoever was in a hurry sees all of them now.
void ViewGachaResult::EndNormalPresentation()
{
    presentedItems.End();
    // StartIconAnimation raises startedIcons each time, which ends the loop. With 4 of 10 started,
    // it runs for 4 to 9.
    while (startedIcons < gachaResultIconList.Count())
        StartIconAnimation(startedIcons);
}

void ViewGachaResult::StartIconAnimation(int index)
{
    // Accepts just the next icon in line. With three started, only index 3 goes through, so a
    // repeated or late call cannot start an icon twice.
    if (index != startedIcons || index >= gachaResultIconList.Count())
        return;
    startedIcons++;
    gachaResultIconList[index]->StartResultAnimation();
    StartRoutine(Timer(GACHA_RESULT_PARTICLE_START_BASE_TIME,
                       Bind(this, &ViewGachaResult::StartExchangeAnimation, index)));
}

void ViewGachaResult::StartExchangeAnimation(int index)
{
    PartsGachaResultIcon& icon = *gachaResultIconList[index];
    // The flag is touched only by an icon that is exchanged. The first of them plays the sound,
    // and those without an exchange do not use it up.
    if (icon.AdditionalAnimation() && !std::exchange(isChangeAnimeSePlay, true))
        soundMgr->PlaySe(eSE::SYS_ICON_CHANGE_01);
    icon.StartExchangeAnimation();
}

Routine ViewGachaResult::ShowResults()
{
    // All are started at once; their own delays of two frames per index put them one after the
    // other.
    for (auto icon : gachaResultIconList)
        icon->StartResultAnimation();
    // Two frames after the last icon would follow another one: with ten icons, 2 * 11 / 30 = 0.73
    // seconds, while the last icon starts at 0.6.
    float pointsAt = 2 * static_cast<float>(gachaResultIconList.Count() + 1) * FRAME_OF_RESULT;
    co_await Seconds(pointsAt);
    haveGachaCeilingPointObject->SetActive(isTargetGachaCeiling);
    // Waits for the rest only, so the exchange begins 47 frames after the start, however many
    // icons there are.
    co_await Seconds(GACHA_RESULT_PARTICLE_START_BASE_TIME - pointsAt);
    for (int i = 0; i < gachaResultIconList.Count(); i++)
        StartExchangeAnimation(i);
}

void ViewGachaResult::SlideInButtons()
{
    // The buttons slide in once, even if an icon should call back again.
    if (std::exchange(hasButtons, true))
        return;
    allButtonTweenAlpha->SetActive(true);
    allButtonTweenAlpha->PlayForward();
    for (auto icon : gachaResultIconList)
        ExplainReward(*icon, icon->Reward());
    viewMgr->OpenMissionNoticeWindow(false);
}

void ViewGachaResult::ExplainReward(PartsGachaResultIcon& icon, const GachaRewardInfo& reward)
{
    if (TutorialState::IsStartTutorial())
        return;
    icon.SetIconButtonEnable(true);
    // A unit is looked up by its own id. For an exchanged one the type is that of the thing
    // received, so RewardId is used.
    bool isUnit = reward.RewardType == eInventoryType::Unit;
    Dialogs::TellWhenHeld(*icon.Button(), isUnit ? reward.UnitId : reward.RewardId, reward.RewardType);
}

void ViewGachaResult::onClickReturn()
{
    // While an exchange is due, the first press opens the lineup. When that is done the flag falls
    // and the label becomes OK, so the next press leaves. The back key goes to the top directly.
    if (!isCeilingExchange)
        return GoToGachaTop();
    GachaUtility::OpenCeilingExchangeLineupDialog(Bind(this, [this] {
        isCeilingExchange = false;
        singleOkButtonLabel->SetText(eTextId::OK);
    }));
}

void ViewGachaResult::GoToGachaTop()
{
    // Remembered so that ViewGachaTop can open on the tab of this gacha.
    if (gachaPullParameter.GachaParameter)
        TempData::Instance()->GachaTemp.StartGachaType =
            GachaUtility::GetGachaType(gachaPullParameter.GachaParameter->Id);
    viewMgr->ChangeView(eViewId::GACHA_TOP, true);
}

void ViewGachaResult::onClickAgain()
{
    using GachaDefine::eGachaPullType;
    eGachaPullType type = gachaPullParameter.PullType;
    // These two prices are not offered a second time, so the next draw is a single one. Other
    // types are repeated as they were.
    if (type == eGachaPullType::Limited || type == eGachaPullType::StartDash)
        type = eGachaPullType::Single;
    GachaPullParameter pull = GachaUtility::CreateGachaPullParameter(gachaPullParameter.GachaParameter, type);
    // Replaced before the dialog opens, since the next result reads its pull from here.
    TempData::Instance()->GachaTemp.PullParameter = pull;
    if (pull.GachaParameter->Type == eGachaType::Gold)
        GachaUtility::OpenGoldGachaPullDialog(pull, &GachaUtility::PlayNormalGachaAnimation, nullptr);
    else
        GachaUtility::OpenJewelGachaPullDialog(pull, &GachaUtility::PlayJewelGachaAnimation, nullptr);
}
