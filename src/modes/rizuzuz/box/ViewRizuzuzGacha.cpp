/*
 * Runs the screen from which the player draws. StartView chooses the event and gets its box,
 * asking the server if the kept one won't do, and ends in initalize, which fills the labels and
 * connects the buttons. updateGachaButton and updateLineupButton work out the counts and flags
 * that the click handlers and FinishFadeIn read later, so both run again in OnReset when there is
 * a new box. The draw itself is left to ExecBoxGacha.
 */
#include "modes/rizuzuz/box/ViewRizuzuzGacha.h"

#include "core/text/TextId.h"
#include "core/time/DateTimeUtils.h"
#include "data/EventStatus.h"
#include "data/eNaviComment.h"
#include "data/master/MasterDataManager.h"
#include "data/master/event/MasterEventGachaData.h"
#include "data/master/rizuzuz/MasterRizuzuzSchedule.h"
#include "engine/particle/ParticleSystem.h"
#include "engine/render/Texture.h"
#include "engine/ui/UITexture.h"
#include "modes/rizuzuz/RizuzuzTutorials.h"
#include "modes/rizuzuz/RizuzuzUtility.h"
#include "modes/rizuzuz/box/BoxDialogs.h"
#include "modes/rizuzuz/box/BoxGachaRequests.h"
#include "modes/rizuzuz/box/RizuzuzBoxes.h"
#include "network/ApiManager.h"
#include "outgame/tutorial/TutorialManager.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/TempData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/screen/NaviCommentOfView.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"
#include "ui/widget/CustomUILabel.h"

FIELDS(BoxDrawButton, GachaButton, CountLabel, UseTicketLabel)
FIELDS_ON(ViewBase, ViewRizuzuzGacha, gachaTopTexture, thumbEffectParent, nowRewardViewButton, lineupResetButton,
          lineupResetButtonLabel, resetEffectParent, detailButton, pullOneButton, pullMultiButton, infoLabel,
          scheduleLabel, ticketCountLabel, optionButton, howToPlayButton, helpButton)

using namespace RizuzuzUtility;

void ViewRizuzuzGacha::StartView()
{
    ChooseEvent();
    int eventId = SelectedEvent().SelectedEventId;
    gachaData = GetEventGachaData(eventId);
    haveTicketCount = GetGachaTicketCount(eventId);
    // A kept box that will do saves the request. Otherwise initalize waits for the answer, and a
    // failure leads back to the home view.
    if (SelectedEvent().CheckAndLoadBoxGachaData(*gachaData, true))
        return initalize();
    apiMgr->AddEventGachaIndexPostParam({eventId, gachaData->gacha_id});
    apiMgr->Exec(Bind(this, &ViewRizuzuzGacha::initalize),
                 Bind(this, [this](int) { viewMgr->ChangeView(eViewId::HOME); }));
}

void ViewRizuzuzGacha::initalize()
{
    auto schedule = masterDataMgr->masterRizuzuzSchedule->Get(gachaData->event_id);
    gachaTopTexture->SetMainTexture(resourceMgr->LoadResourceImmediately<Texture>(
        eResourceId::RIZUZUZ_GACHA_TOP_THUMB_VER142, gachaData->event_id));
    resourceMgr->LoadImmediately(eResourceId::BOX_GACHA_TOP_EFFECT, thumbEffectParent);
    scheduleLabel->SetText(eTextId::RIZUZUZ_GACHA_OPEN_TIME,
                           DateTimeUtils::ToStringFormatDateTime(DateTime::Parse(schedule->start_time), false),
                           DateTimeUtils::ToStringFormatDateTime(DateTime::Parse(schedule->close_time), true));
    infoLabel->SetText(eTextId::RIZUZUZ_GACHA_INFO);
    ticketCountLabel->SetTextNum(haveTicketCount);
    updateGachaButton();
    updateLineupButton();
    // updateLineupButton may just have started the effect, so it is hidden again until
    // FinishFadeIn.
    ShowResetEffect(false);   // once the screen is there
    ConnectButtons();
    bool isOpen = SelectedEvent().GetSelectEventPeriod() == eEventPeriod::OPEN;
    ViewDefine::SetNaviComment(eViewId::RIZUZUZ_GACHA,
                               isOpen ? eNaviComment::RIZUZUZ_GACHA_DUARING : eNaviComment::RIZUZUZ_GACHA_RESULT);
    callbackStartView();
}

void ViewRizuzuzGacha::ConnectButtons()
{
    Action<> onReset = Bind(this, &ViewRizuzuzGacha::OnReset);
    pullOneButton.GachaButton->onClick = {Bind(this, [this] { Draw(1); })};
    // The count is read at the click, not now, so updateGachaButton can change it without
    // connecting the button again.
    pullMultiButton.GachaButton->onClick = {Bind(this, [this] { Draw(gachaMultiPullCount); })};
    for (auto button : {nowRewardViewButton, lineupResetButton})
        button->onClick = {Bind(this, [onReset] { Dialogs::OpenRizuzuzGachaRemainReward(onReset); })};
    detailButton->onClick = {Bind(this, [onReset] { OpenRizuzuzGachaLineupDialog(onReset); })};
    optionButton->onClick = {Bind(
        this, [this] { Dialogs::OpenRizuzuzGachaSetting(Bind(this, &ViewRizuzuzGacha::updateGachaButton)); })};
    howToPlayButton->onClick = {Bind(this, [] { OpenTutorialDialog(nullptr); })};
    helpButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::HELP_EVENT); })};
}

void ViewRizuzuzGacha::OnReset()
{
    dialogMgr->CloseAll();
    updateGachaButton();
    updateLineupButton();
}

void ViewRizuzuzGacha::updateGachaButton()
{
    gachaRemainCount = CalcBoxGachaRemainCount(SelectedEvent().NowGachaStepCount);
    // Writes gachaMultiPullCount either way; a refusal leaves 0 there, which CalcMultiPullCount
    // then replaces.
    bool isMaxPull = IsMaxPullEnable(gachaMultiPullCount);
    if (!isMaxPull)
        gachaMultiPullCount = CalcMultiPullCount();
    // If no more than one draw is possible, the second button shows the chosen number and is
    // disabled, because that number exceeds the count. With 3 tickets at 2 each and 10 chosen, the
    // button for 1 works and the one for 10 doesn't; with 25 tickets it shows 12.
    int shown = gachaMultiPullCount > 1 ? gachaMultiPullCount
                                        : GetGachaPullCount(saveDataMgr->EventRizuzuzGachaMultiCount());
    updateGachaCountButton(pullOneButton, 1, gachaMultiPullCount > 0, false);
    updateGachaCountButton(pullMultiButton, shown, shown <= gachaMultiPullCount, isMaxPull);
}

void ViewRizuzuzGacha::updateGachaCountButton(const BoxDrawButton& button, int pullCount, bool enable, bool isMaxPull)
{
    if (isMaxPull)
        button.CountLabel->SetText(eTextId::RIZUZUZ_GACHA_PULL_ALL);
    else
        button.CountLabel->SetText(eTextId::MULTIPLICATION_NUM, pullCount);
    button.UseTicketLabel->SetText(eTextId::RIZUZUZ_GACHA_TICKET_USE_COUNT, gachaData->cost * pullCount);
    button.GachaButton->SetEnabled(enable);
    // Bound anew on each update, so that the notice speaks of the number now on the button.
    button.GachaButton->onDisabledClick = {
        Bind(this, &ViewRizuzuzGacha::onClickGachaPullButtonDisable, pullCount)};
}

void ViewRizuzuzGacha::updateLineupButton()
{
    isGachaReset = IsBoxGachaResetEnable();
    nowRewardViewButton->SetActive(!isGachaReset);
    lineupResetButton->SetActive(isGachaReset);
    lineupResetButtonLabel->SetText(eTextId::RIZUZUZ_GACHA_RESET2, SelectedEvent().NowGachaStepCount);
    // Loaded the first time an exchange is possible and kept, so later calls only show or hide it.
    if (isGachaReset && !resetButtonEffect)
        resetButtonEffect = resourceMgr->LoadImmediately(eResourceId::FX_BOX_GACHA_BUTTON_EFFECT1, resetEffectParent)
                                ->GetComponentInChildren<ParticleSystem>(true);
    ShowResetEffect(isGachaReset);
}

void ViewRizuzuzGacha::ShowResetEffect(bool isShown)
{
    // As long as no exchange has been possible, there is no effect to switch.
    if (!resetButtonEffect)
        return;
    resetButtonEffect->SetActive(isShown);
    if (isShown)
        resetButtonEffect->Play();
}

// The particles don't slide along with the screen, so they are hidden before it moves.
void ViewRizuzuzGacha::startSlideOut() { ShowResetEffect(false); }

void ViewRizuzuzGacha::FinishFadeIn()
{
    ShowResetEffect(isGachaReset);
    // 0 means a known box that is empty, since one that isn't known counts as UNLIMITED. The
    // tutorial is ended before the check below, because it would lead to a draw button that is
    // disabled.
    if (gachaRemainCount == 0) {
        EndTutorial();
        OpenRizuzuzGachaCompleteDialog(Bind(this, &ViewRizuzuzGacha::OnReset));
    }
    if (TutorialState::IsEventBoxGachaTutorial()) {
        tutorialMgr->SetTutorialButtonInfo(
            {TutorialDefine::SceneID::EVENT_BOX_GACHA_PULL_BUTTON, pullMultiButton.GachaButton});
        tutorialMgr->SetTutorialBlockObject(false);
        tutorialMgr->ExecTutorialCommand(TutorialDefine::eCallPhaseType::SPECIFIC);
    } else {
        viewMgr->PlayNaviVoice();
    }
    ViewBase::FinishFadeIn();
}

// There is nothing that it could show.
void ViewRizuzuzGacha::EndTutorial()
{
    if (!TutorialState::IsEventBoxGachaTutorial())
        return;
    tutorialMgr->ForceProgressionNextScene();
    tutorialMgr->EndForciblyTutorial();
    saveDataMgr->SetEventRizuzuzBoxGachaTutorial(false);
    saveDataMgr->SetEventRizuzuzBoxGachaTutorialEnd(true);
    saveDataMgr->Save();
}

// Passes on the tickets held; what the draw costs is reckoned from pullCount when the answer
// comes.
void ViewRizuzuzGacha::Draw(int pullCount) { ExecBoxGacha(gachaData->gacha_id, pullCount, haveTicketCount); }

void ViewRizuzuzGacha::onClickGachaPullButtonDisable(int pullCount)
{
    // Too few prizes are reported before too few tickets: with 40 left and 50 on the button it is
    // the prizes, even if tickets are short as well. With 40 left and 10 on the button, the
    // tickets are taken to be what is missing.
    if (gachaRemainCount > 0 && gachaRemainCount < pullCount)
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_GACHA_NOT_PULL_NOTIF, pullCount);
    else if (gachaRemainCount > 0)
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_GACHA_NOT_HAVE_TICKET_NOTIF);
    else if (isGachaReset)
        viewMgr->OpenNoticeWindow(eTextId::RIZUZUZ_GACHA_RESET_NOTIF);
    // A tap on a disabled button ends the tutorial too, whichever notice was shown.
    EndTutorial();
}
