/*
 * Shows a profile card, lets its owner edit it, and saves or shares a picture of it. StartView
 * requests the card, and Begin runs with the answer to draw it and bind the buttons. There is one
 * card object, which moves between the top, edit and full display panels. profileSetting is the
 * state to go back to, while edits live in editUI and are only drawn until saveEdit takes them
 * over. A picture opens the full display, waits until the card is drawn there, captures it and
 * hands the texture on.
 */
#include "outgame/profilecard/ViewProfileCard.h"

#include "core/device/SNSShare.h"
#include "core/text/ConstText.h"
#include "core/text/TextId.h"
#include "engine/app/Application.h"
#include "network/ApiManager.h"
#include "outgame/profilecard/PartsProfileCard.h"
#include "outgame/profilecard/PartsProfileCardEditWindow.h"
#include "outgame/profilecard/ProfileCardRequests.h"
#include "outgame/tutorial/TutorialDialogs.h"
#include "outgame/web/WebDialogs.h"
#include "outgame/web/WebViewManager.h"
#include "player/SaveDataManager.h"
#include "player/UserData.h"
#include "resource/ResourceId.h"
#include "resource/ResourceManager.h"
#include "ui/dialog/DialogManager.h"
#include "ui/dialog/PartsDialogDarkFilter.h"
#include "ui/screen/BlockLayerManager.h"
#include "ui/screen/ScreenCapture.h"
#include "ui/screen/ViewManager.h"
#include "ui/widget/CustomUIButton.h"

FIELDS_ON(ViewBase, ViewProfileCard, partsProfileCard, editUI, topUI, profileImagePanelTop, profileImagePanelEdit,
          fullDisplayPanel, fullDisplayFilter, screenCapture, switchButton, fullDisplayButton, editButton,
          savePictureButton, shareButton, howToButton, helpButton)

void ViewProfileCard::StartView()
{
    screenCapture->Init(viewMgr->CurCamera(),
                        resourceMgr->LoadResourceImmediately<Texture>(eResourceId::UNIT_PROFILE_CARD_MASK_ALPHA));
    RequestCard();
}

const ViewProfileCard::Kind& ViewProfileCard::CardKind() const
{
    static const Kind KIND{eTutorialId::MY_PROFILE_MAKER, eSaveTextureType::MY_PROFILE,
                           eTextId::MY_PROFILE_DEFAULT_TWITTER_TEXT, eViewId::CLAN_PROFILE_CARD};
    return KIND;
}

void ViewProfileCard::RequestCard()
{
    apiMgr->AddProfileMakerGetMyProfilePostParam({},
                                                 Bind(this, [this](const ProfileMakerGetMyProfileReceiveParam& answer) {
                                                     profileSetting = MakeShared<MyProfileSetting>(answer);
                                                 }));
    // Begin dereferences profileSetting, so it has to wait for the answer that creates it.
    apiMgr->Exec(Bind(this, &ViewProfileCard::Begin));
}

void ViewProfileCard::Begin()
{
    partsProfileCard->Initialize(*profileSetting);
    fullDisplayPanel->SetActive(false);
    // Needs the answer too, as HasOtherCard and CanChange decide here which buttons work.
    BindButtons();
    editUI->SetActive(true);
    backToTop();
    // Comes last, when the card, the buttons and the top panel are ready.
    callbackStartView();
}

void ViewProfileCard::BindButtons()
{
    // Without another card the button is disabled but still answers a tap, with the notice bound
    // below.
    switchButton->SetEnabled(HasOtherCard());
    switchButton->onClick = {Bind(this, [this] { viewMgr->ChangeView(CardKind().otherCard); })};
    switchButton->onDisabledClick = {
        Bind(this, [this] { viewMgr->OpenNoticeWindow(eTextId::NOT_AFFILIATED_WITH_THE_CLAN); })};
    editButton->SetActive(CanChange());
    editButton->onClick = {Bind(this, &ViewProfileCard::StartEditing)};
    fullDisplayButton->onClick = {Bind(this, &ViewProfileCard::OpenFullDisplay)};
    savePictureButton->onClick = {Bind(this, &ViewProfileCard::onClickSavePicture)};
    shareButton->onClick = {Bind(this, &ViewProfileCard::onClickShare)};
    howToButton->onClick = {Bind(this, [this] { Dialogs::OpenTutorial(CardKind().howTo, nullptr); })};
    helpButton->onClick = {Bind(this, [] { Dialogs::OpenWebView(eUrlId::HELP_PROFILE_MAKER); })};
    editUI->SetOnClickFullDisplay(Bind(this, &ViewProfileCard::OpenFullDisplay));
    editUI->SetOnClickRevert(Bind(this, &ViewProfileCard::revertSetting));
    editUI->SetOnClickSave(Bind(this, &ViewProfileCard::saveEdit));
}

// Holds for the player's own card only; the clan's view overrides it, as its setting is of another
// class.
bool ViewProfileCard::HasOtherCard() const { return profileSetting.As<MyProfileSetting>()->score.ClanExist; }

bool ViewProfileCard::TakeFirstVisit()
{
    bool isFirst = !saveDataMgr->TutorialMyprofileCardHowto();
    saveDataMgr->SetTutorialMyprofileCardHowto(true);
    return isFirst;
}

void ViewProfileCard::FinishFadeIn()
{
    if (!TakeFirstVisit())
        return;
    // Saved before the tutorial opens, and only on the first visit, when the flag has changed.
    saveDataMgr->Save();
    Dialogs::OpenTutorial(CardKind().howTo, nullptr);
}

void ViewProfileCard::PlaceCard(Ref<SceneObject> parent) { partsProfileCard->sceneObject->SetParent(parent, false); }

void ViewProfileCard::backToTop()
{
    topUI->SetActive(true);
    editUI->SetActive(false);
    PlaceCard(profileImagePanelTop);
    // Leaving the editor drops what wasn't saved: the card and the editor both get profileSetting
    // again, without a notice.
    revertSetting(false);
}

void ViewProfileCard::Edit()
{
    topUI->SetActive(false);
    editUI->SetActive(true);
    PlaceCard(profileImagePanelEdit);
    // The editor starts from profileSetting and calls back on each change, which is then drawn
    // without touching profileSetting.
    editUI->InitializeSetting(*profileSetting, Bind(this, &ViewProfileCard::onSettingUpdate));
}

void ViewProfileCard::revertSetting(bool isNotice)
{
    partsProfileCard->Setting(*profileSetting);
    editUI->InitializeSetting(*profileSetting, Bind(this, &ViewProfileCard::onSettingUpdate));
    if (isNotice)
        viewMgr->OpenNoticeWindow(eTextId::REVERT_RESULT);
}

void ViewProfileCard::onSettingUpdate() { partsProfileCard->Setting(editUI->CurrentSetting()); }

void ViewProfileCard::saveEdit(const ProfileSetting& setting)
{
    // Taken over in place, so the object and its actions stay. From now on revert and back lead to
    // this state.
    profileSetting->SetAllParam(setting);
    partsProfileCard->Initialize(*profileSetting);
}

void ViewProfileCard::OnBackKey()
{
    // The full display is asked first, because it can be opened from the top and from the editor,
    // and back should lead to where it came from. An enabled revert button stands for unsaved
    // changes, and only then is the player asked before they are dropped.
    if (IsFullDisplay())
        CloseFullDisplay();
    else if (!editUI->sceneObject->IsActive())
        ViewBase::OnBackKey();
    else if (!editUI->IsRevertButtonEnabled())
        backToTop();
    else
        dialogMgr->OpenConfirm(DialogConfirm::eType::PROFILE_MAKER_VIEW_CHANGE_CONFIRM,
                               Bind(this, &ViewProfileCard::backToTop));
}

bool ViewProfileCard::IsFullDisplay() const { return fullDisplayPanel->IsActiveSelf(); }

void ViewProfileCard::OpenFullDisplay()
{
    // A second call would remember the full display panel itself as the parent, and the card could
    // not return. TakePicture relies on this when the card is already shown in full.
    if (IsFullDisplay())
        return;
    currentParent = partsProfileCard->sceneObject->Parent();
    fullDisplayPanel->SetActive(true);
    fullDisplayFilter->SetDark(true);
    fullDisplayFilter->SetOnClickDelegate(Bind(this, &ViewProfileCard::CloseFullDisplay), true);
    fullDisplayFilter->PlayForward();
    PlaceCard(fullDisplayPanel);
}

void ViewProfileCard::CloseFullDisplay()
{
    // Both a tap on the filter and the closing of the picture's dialog end here, so it may be
    // closed already.
    if (!IsFullDisplay())
        return;
    PlaceCard(currentParent);
    fullDisplayPanel->SetActive(false);
}

// Once the card has been drawn in its full size
Routine ViewProfileCard::TakePicture(Action<> onTaken)
{
    Application::BeginDrawing();   // in case that nobody looks
    OpenFullDisplay();
    // Off until the capture is done, so that the picture doesn't catch the character in a blink.
    partsProfileCard->SetBlinking(false);
    // A tap on the filter would close the full display, so touches are blocked while the card
    // waits to be drawn.
    TouchBlock untilTaken;
    // The card has only just moved to its new panel. It takes the next frame to be drawn there,
    // and at the end of that frame the capture can take it.
    co_await NextFrame();
    co_await EndOfFrame();
    untilTaken.Lift();
    screenCapture->Exec();
    partsProfileCard->SetBlinking(true);
    // The texture is filled by now, and onTaken reads it through Tex2D().
    onTaken();
}

void ViewProfileCard::onClickSavePicture()
{
    StartRoutine(TakePicture(Bind(this, [this] {
        SaveTexture::Exec(CardKind().picture, screenCapture->Tex2D(),
                          DateTime(UserData::Instance()->NowUnixTime()), Bind(this, &ViewProfileCard::OnPictureSaved));
    })));
}

void ViewProfileCard::onClickShare()
{
    StartRoutine(TakePicture(Bind(this, [this] {
        SaveTexture::ExecCache(
            screenCapture->Tex2D(), Bind(this, [this](const std::string&, eSaveTextureResult result) {
                // Only a failure opens a dialog, the same as for saving. After a share that works
                // the full display stays until the player closes it.
                if (result == eSaveTextureResult::FAILED)
                    return OnPictureSaved(result);
                SNSShare::TwitterShareWithImage(ConstText::Name(CardKind().shareText), "",
                                                ConstText::Name(eTextId::VIDEO_HOSTING_TAG_03));
            }));
    })));
}

void ViewProfileCard::OnPictureSaved(eSaveTextureResult result)
{
    std::string name = ConstText::Name(eTextId::SAVE_IMAGE_LABEL);
    // Each result but SUCCESS is told as an error.
    if (result == eSaveTextureResult::SUCCESS)
        TellOfPicture(ConstText::Format(eTextId::FINISH_MESSAGE_BASE, name),
                      ConstText::Name(eTextId::SUCCESS_SAVE_IMAGE_TEXT));
    else
        TellOfPicture(name, ConstText::Name(eTextId::ERROR_SAVE_IMAGE_TEXT) + "\n" +
                                ConstText::Name(eTextId::ERROR_SAVE_IMAGE_TEXT_2));
}

void ViewProfileCard::TellOfPicture(const std::string& title, const std::string& message)
{
    // Closing the dialog also ends the full display that TakePicture opened, and the card goes
    // back to the panel it came from.
    dialogMgr->OpenSubmit(
        title, message,
        {.label = DialogSubmit::eButtonLabel::CLOSE, .onClose = Bind(this, &ViewProfileCard::CloseFullDisplay)});
}
