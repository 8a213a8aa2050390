// Home: the place to which the player always returns. His favourite character greets him; around it are the ways to
// everything else, and what is new there.
#pragma once

#include "outgame/home/PartsHomeCharacter.h"
#include "ui/screen/ViewBase.h"

// A name is enough for these, as the header keeps them behind Ref or unique_ptr or names them in
// signatures. PartsHomeCharacter is included in full instead: its nested CharacterInfo is named
// below, and OnTurnButton calls into it.
class CustomUIButton;
class ParamDialogPresentFilter;
class PartsBanner;
class PartsContentBanner;
class PartsHomeIcon;
class PartsHomeViewRotate;
class TouchObject;
class UIGrid;
class UITable;
class UnlockContentsAnimationController;
// Enums can be named ahead because their size is known: a scoped enum without a written type is an
// int. The full definitions must keep the same underlying types, or the program no longer
// compiles.
enum class eFlick;
enum class eSystemId : int;
enum class eTextId : int;
struct GetLobbyInfoReceiveParam;
struct HomeIndexReceiveParam;

class ViewHome final : public ViewBase {
public:
    ViewHome();
    // Declared here and defined in a source file, because unlockAnimation is a unique_ptr to a
    // type that is incomplete in this header. A destructor defaulted in this place could not
    // delete it.
    ~ViewHome() override;

    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;

    // Currency and mission news end in the same refresh, so RefreshMissions has to cope with being
    // called repeatedly and for either reason.
    void NotifyChangeUserGameCurrency() override { RefreshMissions(); }
    void NotifyChangeMissionInfo() override { RefreshMissions(); }
    void NotifyChangePresentCount() override;

    void Fields(FieldList& list) override;

private:
    // From the server's answer to what is shown
    void ConnectButtons();
    void requestHomeIndex();
    void TakeTutorialIndex();
    void OnHomeIndex(const HomeIndexReceiveParam& answer);
    void onRequestHomeIndex();
    void joinSharedCoop();
    void OnLobbyInfo(const GetLobbyInfoReceiveParam& answer);
    void OpenSharedCoopNotice(eTextId text);
    void deleteSNSFlag();
    void setupHomeDisplay();
    void ShowLimitedShop();
    // As a Routine it can pause in the middle, so members it has read may have changed by the time
    // it goes on.
    Routine ShowCharacter();
    void setAnchorObjectActive(bool active);
    void setHomeContentsButtonState();
    void contentBannerSetting();
    bool isClanNoticeActive() const;
    bool purchasePaymentItem() const;
    void ShowMissions();
    void RefreshMissions();
    // Private here, yet still reached through the virtual call of ViewBase.
    void startSlideOut() override;
    Routine playHomeIconAnimation();

    // What the player does
    void onClickShop();
    void onClickPresent();
    void presentDialogCloseAction(Shared<ParamDialogPresentFilter> filter, bool isDescending);
    void onClickCampaignDialog();
    void onClickIconDisable(eSystemId systemId);
    void onClickRotateMode();
    void onClickViewMode();
    void onClickFavoriteParty();
    void onUpdateCharacter(const PartsHomeCharacter::CharacterInfo& charaInfo);
    // The step goes on unchanged, and partsHomeCharacter isn't tested: it has to be set before a
    // turn button can be pressed.
    void OnTurnButton(int addIndex) { partsHomeCharacter->OnClickUpdateCharacter(addIndex); }
    void OnFlick(eFlick flick);
    void OnTouchCharacter();
    bool isEnableChangeChara() const;
    void updateCharaChangeUI();

    // What the game has to tell him first: HomeNotices.cpp
    bool IsTakenOver();
    void ReleaseClan();
    bool AnnounceRelease();
    void ArrivalStep();
    void coopResume();
    void cancelCoopResume();
    void openWebInformation();
    void afterOpenInformationCallback();
    void OnPurchaseFinished(const std::string& productName, int amount, int total);
    void executeShowDialogChainProcess();
    void finishFadeInDefaultAction();
    bool StartsTutorial();
    bool isBirthDayInputEnable() const;
    // The callback comes by reference. Whoever runs it after this call has returned needs a copy
    // of his own.
    void openBirthDayInput(const Action<>& callback);
    bool isBirthDayTutorialEnable() const;
    void startBirthDayTutorial(const Action<>& callback);
    void OpenNotice(eTextId title, const std::string& text, eTextId right, Action<> onClose, Action<> onRight);
    void openDailyJewelPackExpiredDialog();
    void openGachaExchangeInfoDialog();
    void finishFadeInEndAction();
    void fadeInEndLastExecuteCallback();
    void playHomeCharacterVoice();

    Ref<PartsHomeIcon> shopIcon, clanIcon, newsIcon, missonIcon, presentIcon;
    Ref<UIGrid> topRightButtonObject;
    Ref<CustomUIButton> buttonRotateMode, buttonViewMode, buttonFavoriteParty, buttonChangeIllustMode;
    Ref<CustomUIButton> buttonNextButton, buttonBeforeButton;
    Ref<TouchObject> charaTouchObject;
    Ref<SceneObject> bannerParent, homeBannerParent;
    Ref<PartsHomeCharacter> partsHomeCharacter;
    Ref<PartsHomeViewRotate> partsHomeViewRotate;
    Ref<UITable> campaignTable;
    Ref<CustomUIButton> campaignButtion, paymentCampaignButton;
    Ref<PartsContentBanner> contentBanner;

    Ref<PartsBanner> partsBanner;
    Routine limitedShopTimeLeft;
    std::unique_ptr<UnlockContentsAnimationController> unlockAnimation;
    bool isDispExchangeAnnounce = false;   // it is due, once a day
    bool isHomeCharacterUpdate = false;    // it has just become the player's birthday
    bool isWaitingForStore = false;
    // This and isPresentDescending are the same pair that presentDialogCloseAction is given, so
    // they belong together when either is changed.
    Shared<ParamDialogPresentFilter> presentFilter;   // how the box of presents was left
    bool isPresentDescending = true;
};
