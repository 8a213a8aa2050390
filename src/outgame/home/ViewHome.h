// Home: the place to which the player always returns. His favourite character greets him; around it are the ways to
// everything else, and what is new there.
#pragma once

#include "outgame/home/PartsHomeCharacter.h"
#include "ui/screen/ViewBase.h"

class CustomUIButton;
class PartsBanner;
class PartsContentBanner;
class PartsHomeIcon;
class PartsHomeViewRotate;
class TouchObject;
class UIGrid;
class UITable;
enum class eFlick;
enum class eSystemId : int;
struct HomeIndexReceiveParam;

class ViewHome final : public ViewBase {
public:
    void StartView() override;
    void FinishFadeIn() override;
    void FinishView() override;
    void OnBackKey() override;

    void NotifyChangeUserGameCurrency() override { RefreshMissions(); }
    void NotifyChangeMissionInfo() override { RefreshMissions(); }
    void NotifyChangePresentCount() override;

    void Fields(FieldList& list) override;

private:
    // From the server's answer to what is shown
    void ConnectButtons();
    void requestHomeIndex();
    void OnHomeIndex(const HomeIndexReceiveParam& answer);
    void onRequestHomeIndex();
    void joinSharedCoop();
    void setupHomeDisplay();
    void ShowLimitedShop();
    Routine ShowCharacter();
    void setAnchorObjectActive(bool active);
    void setHomeContentsButtonState();
    void contentBannerSetting();
    bool isClanNoticeActive() const;
    bool purchasePaymentItem() const;
    void RefreshMissions();
    Routine playHomeIconAnimation();

    // What the player does
    void onClickShop();
    void onClickPresent();
    void onClickCampaignDialog();
    void onClickIconDisable(eSystemId systemId);
    void onClickRotateMode();
    void onClickViewMode();
    void onClickFavoriteParty();
    void OnTurnButton(int addIndex) { partsHomeCharacter->OnClickUpdateCharacter(addIndex); }
    void OnFlick(eFlick flick);
    void OnTouchCharacter();
    bool isEnableChangeChara() const;
    void updateCharaChangeUI();

    // What the game has to tell him first: HomeNotices.cpp
    void ArrivalStep();
    void coopResume();
    void cancelCoopResume();
    void openWebInformation();
    void executeShowDialogChainProcess();
    void finishFadeInDefaultAction();
    void openDailyJewelPackExpiredDialog();
    void openGachaExchangeInfoDialog();
    void finishFadeInEndAction();
    void fadeInEndLastExecuteCallback();

    Ref<PartsHomeIcon> shopIcon, clanIcon, newsIcon, missonIcon, presentIcon;
    Ref<UIGrid> topRightButtonObject;
    Ref<CustomUIButton> buttonRotateMode, buttonViewMode, buttonFavoriteParty;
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
    bool isDispExchangeAnnounce = false;   // it is due, once a day
};
